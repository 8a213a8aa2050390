/*
 * Keeps the picture, movie, navigator and small figure behind the screens in step with the current
 * screen. A change runs through SlideOut, UnloadNaviCharacter, FinishView, StartView and SlideIn;
 * the early steps remove what the next screen doesn't share, and StartView loads the rest and
 * blends it in. The members for the current movie, background and comment type remember what is
 * already there, so that equal things carry on untouched. Movies can also be changed from outside
 * through ChangeMovie, at any time, which is why nowMovieData is compared again after each wait.
 */
#include "ui/screen/ViewBackgroundController.h"

#include "core/dispatch/Answer.h"
#include "core/time/TimeUtil.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterBgData.h"
#include "data/master/etc/MasterEventBgData.h"
#include "data/master/unit/MasterNaviComment.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/GachaUtility.h"
#include "rules/NaviComment.h"
#include "rules/TutorialState.h"
#include "rules/UnitSkin.h"
#include "sound/SoundManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/figure/PartsNaviCharacter.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/NaviCommentOfView.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/screen/ViewAnimationManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

FIELDS(ViewBackgroundController, partsBackground)

static constexpr int UNIT_BG_ID = 530010;
static constexpr int TEMPORARY_UNIT_BG_ID = 530011;   // the same, with a part in front of the figure

// Movies lie before the pictures, a new one behind the one that it replaces.
static constexpr int FRONT_MOVIE_ORDER = -29998, BACK_MOVIE_ORDER = -29999;

void ViewBackgroundController::Init() { FindManagers(); }

void ViewBackgroundController::InstantiateParts(Ref<SceneObject> viewArea)
{
    naviCharacter =
        resourceMgr->InstantiateAndGetComponent<PartsNaviCharacter>(eResourceId::PARTS_NAVI_CHARA, viewArea);
    unitSkeleton =
        resourceMgr->InstantiateAndGetComponent<PartsUnitSkeleton>(eResourceId::PARTS_UNIT_SKELETON, viewArea);
    // Either part may fail to be created, so the other methods check for it before use.
    if (naviCharacter)
        naviCharacter->Init();
    if (unitSkeleton)
        unitSkeleton->Init();
}

void ViewBackgroundController::DestroyParts()
{
    if (naviCharacter)
        naviCharacter->sceneObject->Destroy();
    if (unitSkeleton)
        unitSkeleton->sceneObject->Destroy();
}

// The caller must have made sure that there is a navigator.
void ViewBackgroundController::SlideNaviOut()
{
    naviCharacter->SlideOut();
    viewAnimationMgr->Play(ViewAnimationManager::eStartTiming::ON_START_NAVI_CHARA_SLIDE_OUT);
}

void ViewBackgroundController::SlideOut(eViewId next)
{
    // The navigator stays, and goes on speaking, if the next screen has the same comment type.
    // SlideIn makes the matching check on the way in.
    if (naviCharacter && naviCharacter->WhereType() != ViewDefine::NaviCommentOf(next)) {
        SlideNaviOut();
        soundMgr->StopVoice();
    }
    if (unitSkeleton && !ViewDefine::viewDataDic[next].isSdUnitSkeleton)
        unitSkeleton->Destroy();
}

void ViewBackgroundController::UnloadNaviCharacter()
{
    if (naviCharacter)
        naviCharacter->Unload();
    // Comes after Unload because Clear asks the navigator whether it is staying, and starts its
    // waiting animation if not.
    viewAnimationMgr->Clear(naviCharacter);
}

void ViewBackgroundController::FinishView(eViewId next, bool isForced)
{
    // A forced change removes the navigator even if the next screen would share it.
    if (naviCharacter && isForced) {
        SlideNaviOut();
        naviCharacter->Unload();
    }
    if (unitSkeleton && !ViewDefine::viewDataDic[next].isSdUnitSkeleton)
        unitSkeleton->Destroy();
}

Routine ViewBackgroundController::StartView(eViewId next)
{
    MovieData movie = SearchMovie(next);
    // Loaded before the picture and while input is still blocked, so that the movie is ready when
    // the screen appears.
    if (movie != nowMovieData)
        co_await LoadMovie(movie);
    // Chooses the comment that Load is given next; for an unchanged type the earlier choice is
    // still in place.
    SetNaviCharaParam(ViewDefine::NaviCommentOf(next));
    if (naviCharacter)
        naviCharacter->Load(loadRequestNaviComment);
    // Also sets nowBackgroundId, which the cross-fade and the check for the front part below rely
    // on.
    bool isOtherPicture = LoadBackground(next);
    if (next != eViewId::SPLASH)
        co_await WaitNormalProcess();
    // The blocks are lifted only now, after the wait for loading, so nobody can tap on a screen
    // that isn't ready.
    blockLayerMgr->SetBlockCommon(false);
    blockLayerMgr->SetBlockCommonSub(false);
    blockLayerMgr->SetBlockDialog(false);
    if (isOtherPicture)
        partsBackground->ExecBgCrossFade(nowBackgroundId);
    // searchBgId puts this id in place of the plain unit background, which makes it the sign that
    // the front part is needed.
    if (unitSkeleton && nowBackgroundId == TEMPORARY_UNIT_BG_ID)
        unitSkeleton->CreateBgFront();
    if (movie != nowMovieData)   // the screen itself may have begun it meanwhile
        PlayMovieCrossFade(movie, PartsBackGround::BG_MOVIE_FADE_DURATION, nullptr, nullptr);
}

void ViewBackgroundController::SlideIn(eViewId current, eViewId previous)
{
    eNaviComment comment = ViewDefine::NaviCommentOf(current);
    // A navigator shared with the previous screen never left, so it neither slides in nor speaks
    // again.
    if (!naviCharacter || comment == eNaviComment::NONE || comment == ViewDefine::NaviCommentOf(previous))
        return;
    naviCharacter->SlideIn();
    viewAnimationMgr->Play(ViewAnimationManager::eStartTiming::ON_START_NAVI_CHARA_SLIDE_IN);
    if (isNaviVoicePlayable(current))
        PlayNaviVoice(current);
}

// Answers 0 where a screen has no picture, or before the master data is there.
int ViewBackgroundController::searchBgId(eViewId view) const
{
    // Relies on the order of eViewId: a value placed before ASSETS_DOWNLOAD gets no background.
    bool isWithout = view <= eViewId::ASSETS_DOWNLOAD || view == eViewId::ROOM_TOP;
    if (isWithout || !masterDataMgr->IsSetupFinished())
        return 0;
    // The row is looked up by the enumerator's name, so renaming a screen in the code alone loses
    // its picture.
    auto background = masterDataMgr->masterBgData->Get(NameOf(view));
    if (!background)
        return 0;
    if (background->eventId > 0 && TutorialState::IsStartTutorial())
        if (auto event = masterDataMgr->masterEventBgData->Get(background->eventId);
            event &&
            TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), event->startDate, event->endDate))
            return event->bgId;
    // Only the screen's own picture is swapped, 530010 becoming 530011; an event's picture has
    // been returned above as it stands.
    return background->bgId == UNIT_BG_ID ? TEMPORARY_UNIT_BG_ID : background->bgId;
}

// These screens see to it themselves.
static bool HasOwnBackground(eViewId view)
{
    return view == eViewId::HOME || view == eViewId::CLAN_BATTLE_TOP || view == eViewId::RIZUZUZ_TOP ||
           view == eViewId::EVENT_ROBO_LLAMA;
}

bool ViewBackgroundController::LoadBackground(eViewId view)
{
    nowBackgroundId = searchBgId(view);
    // For a screen with its own background the id is still noted, but nothing is loaded and the
    // answer is false, so StartView doesn't cross-fade.
    return !HasOwnBackground(view) && partsBackground->LoadBgTextureLoadOnly(eResourceId::BG, nowBackgroundId);
}

static constexpr int TUTORIAL_GACHA_MOVIE = 100001;
static constexpr int CHARACTER_MOVIE_INDEX = 2;

// At home the favourite character moves, where there is such a movie. Each gacha has its own, but the free one.
MovieData ViewBackgroundController::SearchMovie(eViewId view) const
{
    MovieData movie{ViewDefine::viewDataDic[view].movieType};
    // A movie of the season goes before everything below, even before the favourite character at
    // home.
    if (MovieData ofSeason = ScreenQuestions::ChangeMovie(movie.Type); !ofSeason.IsNone())
        return ofSeason;
    auto user = UserData::Instance();
    if (view == eViewId::HOME) {
        List<int> favorites = user ? user->FindPartyUnitIdArray(ePartyType::FAVORITE) : List<int>();
        // An empty party, or a 0 in its first place, means that no favourite is chosen, hence no
        // movie.
        if (favorites.IsEmpty() || favorites[0] == 0)
            return {};
        movie.Id = UnitUtility::GetSkinId(favorites[0], UnitDefine::eSkinType::Still);
        movie.Index = CHARACTER_MOVIE_INDEX;
        // Only here is the movie checked before a download. The others are returned unchecked, and
        // PlayMovieCrossFade drops them if they are still absent after it.
        return IsExist(movie) ? movie : MovieData();
    }
    if (view == eViewId::GACHA_TOP) {
        auto gacha = GachaUtility::GetGachaType(TempData::Instance()->GachaTemp.StartGachaType);
        // Checked before the tutorial, so the free gacha has no movie there either. An empty
        // result makes a running movie fade out.
        if (gacha == GachaDefine::eGachaType::NORMAL || GachaUtility::IsOnlyNormalGacha())
            return {};
        if (TutorialState::IsStartTutorial())
            return {eMovieType::VIEW_GACHA_TUTORIAL, TUTORIAL_GACHA_MOVIE};
        return {GachaUtility::GachaTypeMovies[gacha], GachaUtility::GetMovieId(gacha)};
    }
    if (view == eViewId::STORY_MAIN_TOP && user)
        movie.Id = user->LatestViewingMainId();
    if (view == eViewId::STORY_MAIN_DETAIL)
        movie.Id = TempData::Instance()->SelectStoryCategoryID;
    return movie;
}

bool ViewBackgroundController::IsExist(const MovieData& movie) const
{
    return !movie.IsNone() && movieMgr->IsExist(movie.Type, movie.Id, movie.Index);
}

Routine ViewBackgroundController::LoadMovie(MovieData movie)
{
    if (movie.IsNone())
        co_return;
    Answer<> isThere;
    downloadMgr->AddDownloadMovie(movie.Type, movie.Id, movie.Index);
    downloadMgr->ExecuteDownloadAssetBundle(isThere, true, true);
    co_await isThere;
    // During the download somebody else may have begun this very movie, and then it mustn't be
    // loaded a second time. One that is still absent is left to PlayMovieCrossFade.
    if (!IsExist(movie) || movie == nowMovieData)
        co_return;
    Answer<> isLoaded;
    movieMgr->Load(movie.Type, movie.Id, false, isLoaded, false, true, movie.Index);
    co_await isLoaded;
}

void ViewBackgroundController::ChangeMovie(eMovieType type, int64_t id, int64_t index, float fadeTime,
                                           Action<> startCallback, Action<> finishCallback)
{
    StartRoutine(LoadAndFade({type, id, index}, fadeTime, std::move(startCallback), std::move(finishCallback)));
}

Routine ViewBackgroundController::LoadAndFade(MovieData movie, float fadeTime, Action<> startCallback,
                                              Action<> finishCallback)
{
    if (movie != nowMovieData)
        co_await LoadMovie(movie);
    // Compared once more because loading takes time. If the movie is already the current one, only
    // finishCallback is called, not startCallback.
    if (movie == nowMovieData)
        finishCallback();
    else
        PlayMovieCrossFade(movie, fadeTime, startCallback, finishCallback);
}

void ViewBackgroundController::PlayMovieCrossFade(MovieData movie, float fadeTime, Action<> startCallback,
                                                  Action<> finishCallback)
{
    if (!IsExist(movie))
        movie = {};   // the server hasn't got it either
    // The new movie counts as current from here, before it is visible, so that a request for the
    // same one in the meantime finds it and doesn't start it again.
    MovieData old = std::exchange(nowMovieData, movie);
    if (movie.IsNone()) {
        // Without a new movie the old one just fades out, and finishCallback follows its end.
        StopMovie(old, fadeTime, std::move(finishCallback));
        return;
    }
    constexpr float SOFT_SIDES = 0.5f;
    // Runs when the new movie starts. Until then the old one covers it from -29998 while the new
    // one lies at -29999; now they change places, and the old one fades out behind. That way no
    // gap shows while the new movie gets going.
    Action<> onStart = Bind(this, [=, this] {
        movieMgr->SetSortOrder(movie.Type, movie.Id, FRONT_MOVIE_ORDER, movie.Index);
        if (!old.IsNone())
            StopMovie(old, fadeTime, finishCallback);
        startCallback();
    });
    // finishCallback belongs to one side only: to the old movie's end if there was one, otherwise
    // to the end of this fade-in. Calling it in both places would answer the caller twice.
    Action<> onShown = Bind(this, [=] {
        if (old.IsNone())
            finishCallback();
    });
    movieMgr->PlayFadeIn(movie.Type, movie.Id, eMoviePlayType::NORMAL, onStart, nullptr, onShown,
                         MovieManager::PlayEndType::Destroy, fadeTime,
                         movie.Type == eMovieType::CHARACTER ? 0 : SOFT_SIDES, movie.Index);
    movieMgr->SetLoop(movie.Type, movie.Id, true, movie.Index);
    movieMgr->SetCollider(movie.Type, movie.Id, false, movie.Index);
    MovieUtility::FitBG(movie, false);
    // With nothing to replace, the movie takes the front place straight away.
    movieMgr->SetSortOrder(movie.Type, movie.Id, old.IsNone() ? FRONT_MOVIE_ORDER : BACK_MOVIE_ORDER, movie.Index);
}

// One that has ended already would never answer.
void ViewBackgroundController::StopMovie(MovieData movie, float fadeTime, Action<> finishCallback)
{
    if (movie.IsNone() || !movieMgr->IsPlay(movie.Type, movie.Id, movie.Index)) {
        finishCallback();
        return;
    }
    movieMgr->SetSortOrder(movie.Type, movie.Id, BACK_MOVIE_ORDER, movie.Index);
    movieMgr->Stop(movie.Type, movie.Id, fadeTime, std::move(finishCallback), movie.Index);
}

void ViewBackgroundController::StopMovie()
{
    ChangeMovie(eMovieType::NONE, 0, 0, PartsBackGround::BG_MOVIE_STOP_FADE_DURATION);
    movieMgr->Clear();
}

void ViewBackgroundController::ClearMovie()
{
    // Forgetting the movie matters as much as clearing it: StartView would otherwise take it for
    // still running and not load it again.
    nowMovieData = {};
    movieMgr->Clear();
}

bool ViewBackgroundController::isNaviVoicePlayable(eViewId view) const
{
    // On the screens listed here the navigator may come in without speaking. Some are silent for
    // good, the others until their tutorial is over or its flag is set in the save data; a new
    // screen speaks unless it is added.
    switch (view) {
    case eViewId::SHOP:
    case eViewId::RIZUZUZ_TOP:
    case eViewId::RIZUZUZ_GACHA:
    case eViewId::COOP_TOP:
        return false;
    case eViewId::MISSION:
        return !TutorialState::IsStartTutorial() && !TutorialState::IsLogin2DayTutorial();
    case eViewId::QUEST_SPECIAL:
        return saveDataMgr->TutorialQuestSpecial();
    case eViewId::QUEST_UNIQUE_EQUIP:
        return saveDataMgr->TutorialUniqueEquipQuestHowToPlay();
    case eViewId::CLAN_JOIN:
        return saveDataMgr->TutorialClan();
    default:
        return true;
    }
}

// Screens with the same comments share one, so that he doesn't begin anew.
void ViewBackgroundController::SetNaviCharaParam(eNaviComment whereType)
{
    // NONE is let through even if it was the last type, so that a voice still running is stopped.
    // Without master data nothing changes.
    if (!masterDataMgr->IsSetupFinished() || (whereType != eNaviComment::NONE && whereType == beforNaviCharaWhereType))
        return;
    loadRequestNaviComment = nullptr;
    if (whereType == eNaviComment::NONE)
        soundMgr->StopVoice();
    else
        loadRequestNaviComment = GetNaviComment(whereType);
    // If no comment was found, NONE is remembered instead of the type, so the next screen of that
    // type searches again.
    beforNaviCharaWhereType = loadRequestNaviComment ? whereType : eNaviComment::NONE;
}

void ViewBackgroundController::PlayNaviVoice(eViewId view)
{
    if (!naviCharacter)
        return;
    // The former voice ends first; the new cue sheet's name is then kept for NowNaviVoiceCueSheet
    // and handed to the view manager.
    soundMgr->StopVoice();
    nowNaviVoiceCueSheet = naviCharacter->PlayVoice(view).CueSheetName;
    viewMgr->AddIgnoreRemoveCueSheet(nowNaviVoiceCueSheet);
}

void ViewBackgroundController::StopNaviVoice()
{
    soundMgr->StopVoice();
    // The lips are stopped separately, since ending the sound goes through the sound manager and
    // not through the figure.
    if (naviCharacter)
        naviCharacter->StopLipsync();
}
