/*
 * Brings the title onto the screen and answers its two buttons. A single routine first clears what
 * an earlier run has left, then chooses the season's looks, builds the parts, loads the movie and
 * reports the view as started; only then does it begin to wait for the player. The looks chosen in
 * Setup steer the parts, the movie and the spoken call, so they must be settled before all three.
 * Steps that may fail are started through Go.
 */
#include "outgame/title/ViewTitle.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/save/SavedataManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "network/BootNetwork.h"
#include "network/Certification.h"
#include "outgame/account/AccountLink.h"
#include "outgame/title/PartsTitleUI.h"
#include "outgame/title/TitleDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/AssetManager.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

void ViewTitle::StartView()
{
    // ViewSplash reads this flag to pass over its movie. Cleared here, it holds for one start and
    // not for the next.
    Toolbox::BootSystem->SetSkipBoot(false);
    StartRoutine(coroutineStartView());
}

Routine ViewTitle::coroutineStartView()
{
    Answer<> isComicGone;
    loadingMgr->StartFadeOutInfoOrComic(isComicGone);
    co_await isComicGone;

    viewMgr->DestroyResidentObjects();
    resourceMgr->ClearForViewTitle();   // the lists of downloads are read anew
    viewMgr->CreateNoticeWindow();
    isNextDayReset = UserData::DeleteInstanceAndCreateInstance()->IsNextDayReset;
    TempData::DeleteInstanceAndCreateInstance();
    ConstTextData::DeleteInstance();
    // Has to come before SetupUI and setupMovie, which read the prefab and movie numbers that it
    // chooses.
    visualCustomizeManager.Setup();
    SetupUI();
    co_await setupMovie();
    callbackStartView();
    StartRoutine(downloadPolling());
    Go(waitOnClickOrFinishFadein());
}

// A step on the way into the game. An error in it leads back here, after a message.
void ViewTitle::Go(Routine step) { StartRoutine(Toolbox::AssetManager->ExceptionStopper(std::move(step))); }

// While the menu downloads everything, nobody is asked to tap.
Routine ViewTitle::downloadPolling()
{
    // Runs beside the wait for a tap, looking once a frame. It ends after stopping the prompt's
    // tween and doesn't start it again.
    while (!Toolbox::AssetManager->ObserveManager.isStillInProcess)
        co_await NextFrame();
    partsTitleUI->LabelTween->SetActive(false);
}

void ViewTitle::SetupUI()
{
    partsTitleUI = visualCustomizeManager.LoadPartsTitleUI(sceneObject);
    // Kept as soon as the parts exist, before anything can change the tween's duration.
    tweenDurationAtFirstKeep = partsTitleUI->LabelTween->duration;
    partsTitleUI->VersionId->SetText(eTextId::VERSION, Application::Version());
    ShowViewerId();
    partsTitleUI->ButtonMenu->onClick = {Bind(this, &ViewTitle::onClickMenu)};
    partsTitleUI->ButtonDataMigration->onClick = {Bind(this, &ViewTitle::onClickDataMigration)};
}

// It is 0 before the sign-up.
void ViewTitle::ShowViewerId()
{
    partsTitleUI->ViewerId->SetText(eTextId::VIEWER_ID, UserUtil::GetSeparatedViewerId(Certification::ViewerId()));
}

Routine ViewTitle::setupMovie()
{
    int customized = visualCustomizeManager.TitleCustomizeParameter.MovieId;
    // The season's number serves both as switch and as index: 7 gives VIEW_TITLE_CUSTOMIZE with
    // index 7, and 0 gives VIEW_TITLE with index 0.
    movie = {customized ? eMovieType::VIEW_TITLE_CUSTOMIZE : eMovieType::VIEW_TITLE, customized};
    Answer<> isLoaded;
    movieMgr->Load(movie.MovieType, movie.Index, false, isLoaded);
    // A tap on the movie just sets a flag; it is up to the waiting routine to act on it.
    movieMgr->SetOnClickCallback(Bind(this, [this] { onMovieClick = true; }));
    co_await isLoaded;
    movieMgr->SetLoop(movie.MovieType, movie.Index, true);
    FitMovie();
    movieMgr->Play(movie.MovieType, movie.Index);
}

// It covers the whole screen, and what doesn't fit is cut off.
void ViewTitle::FitMovie()
{
    Vector2 size = viewMgr->ActiveScreenSizeInUIRoot();
    // One side is kept and the other grows to the base ratio. If that ratio were 1.5, a screen of
    // 1800 by 1000 would get a movie of 1800 by 1200, and one of 1200 by 1000 a movie of 1500 by
    // 1000.
    if (ScreenWrapper::IsLongerThanBaseWidth())
        size.y = size.x / ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO;
    else
        size.x = size.y * ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO;
    movieMgr->SetMoviePlayerLocalPosition(movie.MovieType, movie.Index, ScreenWrapper::GetRestoreUiOffsetYVector3());
    movieMgr->SetScreenScale(movie.MovieType, movie.Index, size, true);
}

void ViewTitle::FinishFadeIn()
{
    fadeInFinished = true;
    if (int voice = visualCustomizeManager.TitleCustomizeParameter.VoiceId)
        soundMgr->PlayVoiceTitleCallCustomize(voice);
    else
        soundMgr->PlayVoiceTitleCall();
}

void ViewTitle::FinishView()
{
    movieMgr->Clear();
    callbackFinishView();
}

void ViewTitle::OnBackKey() { dialogMgr->OpenGameExit(); }

void ViewTitle::onClickMenu() { Dialogs::OpenTitleMenu(); }

// The other device's data takes the place of this player's, who may be one only by this.
void ViewTitle::onClickDataMigration()
{
    // The save data must be readable and writable before an identity is replaced; otherwise the
    // player gets the window about it and no migration starts.
    if (Toolbox::SavedataManager->ReadWriteCheck())
        Go(MigrateData());
    else
        SaveDataCheckWindow();
}

Routine ViewTitle::MigrateData()
{
    // The certification has to be finished before the check below means anything. If the game
    // start check isn't done by then, no dialog opens and the title stays as it is.
    co_await quendoCertification();
    if (Toolbox::BootNetwork->IsDoneGameStartCheck)
        AccountLink::OpenDataMigration();
}
