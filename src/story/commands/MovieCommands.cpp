/*
 * Plays a movie in the middle of a story, in steps that call each other: the text window fades
 * out, missing assets are checked for new players, the movie starts, and its end brings the music
 * back and leads on. The members carry the state between these steps. movieId is 0 once the movie
 * has ended, which is how late callbacks notice; stopped holds the music to restore, and missing
 * is filled only while a download goes on beside the movie. If that download isn't done at the
 * end, the story leaves for the download view.
 */
#include "story/commands/MovieCommands.h"

#include "core/Toolbox.h"
#include "data/StoryDefine.h"
#include "data/TutorialDefine.h"
#include "engine/base/Text.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/AssetBundleEditorTag.h"
#include "resource/AssetManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "story/commands/SoundCommands.h"
#include "story/commands/StoryCommands.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryScene.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

#include <cmath>

// Text that isn't a number gives 0, the same value that marks a movie as ended in
// MoviePlayEndCallBack().
int64_t StoryCommandMovie::GetMovieId(const List<std::string>& args) { return ParseLong(args[0]).value_or(0); }

std::string StoryCommandMovie::GetSubTitleBundleFilename(const List<std::string>& args)
{
    return ResourceDefineData::GetBundleFilename(eResourceId::SUBTITLE, GetMovieId(args));
}

void StoryCommandMovie::ExecCommand()
{
    movieId = GetMovieId(args);
    // A movie can be skipped unless the third argument is 0; leaving it out counts as 1.
    isSkippable = Int(2, 1) != 0;
    pausesMusic = !AdvUtility::IsMainStoryEndingMovie(movieId);
    HoldTouch();
    DialogManager::Instance()->ForceCloseOne(eDialogId::STORY_SKIP);
    storyManager->IsMovieSkip = false;

    // Emptied first, or the end of this movie would bring back music stopped by an earlier run.
    stopped = {};
    if (Int(1) == 1)
        StopMusic();
    // The music is paused here already, so a tap on the movie must not pause it again.
    if (AdvUtility::IsNextNoticeMovie(movieId)) {
        soundManager->PauseBgmAll(true, 0);
        pausesMusic = false;
    }
    // Both ways lead to PlayOrDownload(), either now or when the window has faded out.
    if (storyManager->TextFrameState == AdvDefine::eTextFrameState::FADE_OUT)
        PlayOrDownload();
    else
        FadeOutWindow();
}

void StoryCommandMovie::StopMusic()
{
    Ref<StoryCommandBgm> bgm = player->Command<StoryCommandBgm>("bgm");
    // Read before the fade stops the music: the end of the movie starts the same piece on the same
    // channel from the stored time.
    stopped = {bgm->PlayingBgm(), bgm->PlayingChannel(), bgm->Loop(), bgm->PlayingTime()};
    soundManager->StopFadeBgm(stopped.channel, 0.5f);
}

void StoryCommandMovie::FadeOutWindow()
{
    player->ObjectFadeOut(StoryFindHelper::Instance()->TextWindowAll(), AdvDefine::WINDOW_PANEL_FADE_OUT_TIME,
                          Bind(this, &StoryCommandMovie::PlayOrDownload));
    // Runs beside the window's fade; only the window's end leads on to the movie.
    Stage().FadeOutTalkUnit(AdvDefine::BUSTUP_FADE_OUT_TIME);
    // The state says faded out from here on, so a movie command that follows skips this fade and
    // goes straight to PlayOrDownload().
    if (IsStay())
        storyManager->TextFrameState = AdvDefine::eTextFrameState::FADE_OUT;
}

void StoryCommandMovie::PlayOrDownload()
{
    // New players read the first chapters while the game still comes in, and what follows these two movies needs it.
    missing = {};
    bool isTutorialOver =
        UserData::Instance()->UserInfo->TutorialFlag == static_cast<int>(TutorialDefine::TutorialStep::END);
    if (!isTutorialOver && movieId == StoryDefine::GUIDE_MOVIE)
        missing = AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_TUTORIAL1;
    else if (!isTutorialOver && movieId == StoryDefine::OPENING_MOVIE)
        missing = AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_TUTORIAL2;
    if (!missing.IsEmpty()) {
        Ref<DownloadManager> downloads = DownloadManager::Instance();
        downloads->CheckAssetDiffList(missing);
        // Play() isn't called on this path; StartDownload() does it after the dialog.
        if (downloads->IsNeedDownload())
            return DownloadUtil::OpenDialogDataDownload(Bind(this, &StoryCommandMovie::StartDownload));
        // The end of the movie takes a filled list as a sign that a download was started, so it is
        // emptied when everything is there.
        missing = {};
    }
    Play();
}

// It goes on while the movie plays, and longer if it must.
void StoryCommandMovie::StartDownload()
{
    auto& observer = Toolbox::AssetManager->ObserveManager;
    observer.InitializeDownloadStatus();
    observer.StartParallelController(false);
    Ref<LoadingManager> loading = LoadingManager::Instance();
    loading->SetActiveStatusOnLoadingBarTitle(true, false);
    // Lifted when the download ends, or by GoOnAfterDownload() if the movie ends first.
    BlockLayerManager::Instance()->SetBlockCommon(true);
    // The screen may be gone when it ends.
    loading->StartRoutine(DownloadManager::Instance()->DifferentalDownload(Bind(loading, [loading] {
        Toolbox::AssetManager->ObserveManager.download.SetForceComplete(true);
        loading->SetActiveStatusOnLoadingBarTitle(false, false);
        BlockLayerManager::Instance()->SetBlockCommon(false);
    })));
    Play();
}

void StoryCommandMovie::Play()
{
    using PlayEndType = MovieManager::PlayEndType;
    Ref<MovieManager> movies = MovieManager::Instance();
    movies->Clear();
    movies->Load(eMovieType::STORY, movieId, true);
    // The x scale serves width and height alike, which keeps the proportions. Rounding up turns
    // 1000.2 into 1001, so no edge falls short.
    float scale = ScreenWrapper::GetUiScaleVector3().x;
    movies->SetScreenScale(eMovieType::STORY, movieId,
                           {std::ceil(AdvDefine::MOVIE_SCREEN_SIZE.x * scale),
                            std::ceil(AdvDefine::MOVIE_SCREEN_SIZE.y * scale)}, true);
    movies->SetMoviePlayerLocalPosition(eMovieType::STORY, movieId, ScreenWrapper::GetUiOffsetYVector3());

    Action<> onEnd = Bind(this, &StoryCommandMovie::MoviePlayEndCallBack);
    storyManager->StoryScene->IsMoviePlay = true;
    // A staying movie pauses at its end instead of stopping, and its id is kept in the story
    // manager.
    if (IsStay()) {
        storyManager->StayCommandMovieID = movieId;
        movies->Play(eMovieType::STORY, movieId, eMoviePlayType::NORMAL, onEnd, PlayEndType::Pause);
    } else {
        movies->Play(eMovieType::STORY, movieId, onEnd, PlayEndType::Stop);
    }
    // The id is bound by value, so that the timer can tell whether its own movie is still the
    // current one.
    After(AdvDefine::MOVIE_TOUCH_CALLBACK_ACTIVE_WAIT, Bind(this, &StoryCommandMovie::AllowTaps, movieId));

    // The exchange clears the flag, so the font size is applied once and not at each later movie.
    if (std::exchange(storyManager->StorySkipChangeTextSizeToMovieCommand, false)) {
        Stage().TextLabel()->SetFontSize(storyManager->StorySkipChangeTextSize);
        Stage().DoubleLabel()->SetFontSize(storyManager->StorySkipChangeTextSize);
    }
}

void StoryCommandMovie::AllowTaps(int64_t playing)
{
    // The movie has ended, which sets the id to 0, or another one has started: this timer came too
    // late.
    if (movieId != playing)
        return;
    if (isSkippable)
        MovieManager::Instance()->SetOnClickCallback(Bind(this, &StoryCommandMovie::OnClickPlayMovie));
    // The still is cleared for movies that can't be skipped too.
    storyManager->StoryScene->ClearStill(false);
}

void StoryCommandMovie::OnClickPlayMovie()
{
    MovieManager::Instance()->Pause(eMovieType::STORY, movieId, true);
    // The same flag goes on to the dialog, which thereby learns whether the music was paused here.
    if (pausesMusic)
        storyManager->MovieSkipCheckExecutionBgmPause(true, 0);
    storyManager->StoryScene->OpenMovieSkipDialog(movieId, pausesMusic, IsStay(), nullptr);
}

void StoryCommandMovie::MoviePlayEndCallBack()
{
    if (movieId == 0)   // skipping it stops it as well
        return;
    Ref<MovieManager> movies = MovieManager::Instance();
    movies->ExitSubTitle();
    movies->SetOnClickCallback(nullptr);
    // From here on a second end call returns at the top and a late AllowTaps() does nothing.
    movieId = 0;
    storyManager->StoryScene->IsMoviePlay = false;
    // The name is empty when this command stopped no music.
    if (!stopped.name.empty()) {
        auto [cueSheet, cueName] = AdvUtility::SetCueSheetAndCueName(stopped.name);
        soundManager->PlayBGM(cueSheet, cueName, 0, stopped.channel, stopped.isLoop, stopped.playTime);
    }
    AdvUtility::MovieDesignatedBGMChange();

    player->TouchDelegateListClear();
    auto& observer = Toolbox::AssetManager->ObserveManager;
    observer.StopParallelController();
    // The exchange stands first so that the list is emptied in every case. With a download at 0.6
    // the story leaves for the download view; at 1 it goes on with the next command.
    bool isDownloading = !std::exchange(missing, {}).IsEmpty() && observer.GetProgress() < 1;
    if (isDownloading)
        GoOnAfterDownload();
    else
        player->ExecNextCommand();
}

void StoryCommandMovie::GoOnAfterDownload()
{
    // The movie at index 7 stores 8, so that it doesn't play again when the story returns.
    TempData::Instance()->StoryTemp.CurrentCommandIndex = index + 1;
    storyManager->IgnoreDeleteInstance = true;
    Toolbox::AssetManager->ObserveManager.isStillInProcess = true;
    // The download's own callback may come much later, and the next view must not open under the
    // block.
    BlockLayerManager::Instance()->SetBlockCommon(false);
    Ref<LoadingManager> loading = LoadingManager::Instance();
    loading->DisableTips();
    loading->SetActiveStatusOnLoadingBarTitle(false, false);
    ViewManager::Instance()->ChangeView(eViewId::ASSETS_DOWNLOAD);
}

namespace {

// Differs in IsStay() alone. The base class asks it for the text frame's state, for how the movie
// ends and for the skip dialog.
class StoryCommandMovieStay final : public StoryCommandMovie {
    bool IsStay() const override { return true; }
};

}

const StoryCommandClasses& MovieCommands()
{
    // Both commands share the code above, but each needs its own entry here.
    static const StoryCommandClasses classes{STORY_COMMAND(StoryCommandMovie), STORY_COMMAND(StoryCommandMovieStay)};
    return classes;
}
