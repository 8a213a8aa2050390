/*
 * Leads the player through the opening of a vote or of its results: a movie, then a story if there
 * is one, then the matching view. Control passes from StartView to Prepare, Download and
 * callbackStartView, then from FinishFadeIn to PlayMovie and movieEndProcess. Prepare settles
 * playMovieId, currentPeriod and movieType, and the later steps go by them.
 */
#include "outgame/vote/ViewCharacterVoteOpenning.h"

#include "core/dispatch/Answer.h"
#include "data/eMovieType.h"
#include "engine/scene/World.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/vote/VoteUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieUtility.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/ViewManager.h"

using enum VoteDefine::eVotePeriodType;

static constexpr int INTRO = 1, LOOP = 2;

void ViewCharacterVoteOpenning::StartView()
{
    constexpr float BGM_FADE_TIME = 0.2f;
    soundMgr->StopBgm(BGM_FADE_TIME);
    VoteUtility::CheckAndExecHomeIndex(Bind(this, &ViewCharacterVoteOpenning::Prepare));
}

void ViewCharacterVoteOpenning::Prepare()
{
    playMovieId = TempData::Instance()->CharacterVoteOpenningId;
    currentPeriod = VoteUtility::GetVotePeriod(playMovieId, UserData::Instance()->NowUnixTime());
    // Outside these two periods there is nothing to show. Past this check, a period that isn't
    // RESULT is VOTE.
    if (currentPeriod != VOTE && currentPeriod != RESULT)
        return viewMgr->ChangeView(eViewId::HOME);
    movieType = currentPeriod == RESULT ? eMovieType::VOTE_RESULT : eMovieType::VOTE_TOP;
    StartRoutine(Download());
}

Routine ViewCharacterVoteOpenning::Download()
{
    for (int part : {INTRO, LOOP})
        downloadMgr->AddDownloadMovie(movieType, playMovieId, part);
    Answer<> isThere;
    downloadMgr->ExecuteDownloadAssetBundle(isThere);   // after what is under way
    co_await isThere;
    // The view starts once the download has been answered, so PlayMovie looks for the movies after
    // that.
    callbackStartView();
}

void ViewCharacterVoteOpenning::FinishFadeIn()
{
    ViewBase::FinishFadeIn();
    if (movieType != eMovieType::NONE)
        StartRoutine(PlayMovie());
}

Routine ViewCharacterVoteOpenning::PlayMovie()
{
    constexpr float UNTIL_TAPS_COUNT = 1.5f;
    // The movie needs both parts; if one is missing, it is left out and the way goes on to the
    // story.
    for (int part : {INTRO, LOOP})
        if (!movieMgr->IsExist(movieType, playMovieId, part)) {
            movieEndProcess();
            co_return;
        }
    Answer<> isLoaded, isOver;
    movieMgr->LoadRepeatMovie(movieType, playMovieId, INTRO, LOOP, isLoaded);
    co_await isLoaded;
    MovieUtility::FitWhole({movieType, playMovieId});
    movieMgr->Play(movieType, playMovieId, isOver);
    // For the first 1.5 seconds no tap handler is set, so a tap made too soon does nothing. A
    // movie that ends earlier also ends the wait.
    for (float passed = 0; passed < UNTIL_TAPS_COUNT && !isOver.IsThere(); passed += World::Current().DeltaTime())
        co_await NextFrame();

    Answer<> isTapped;
    movieMgr->SetOnClickCallback(isTapped);
    while (!isOver.IsThere() && !isTapped.IsThere()) {
        co_await NextFrame();
        // A tap during the intro is thrown away, and the emptied answer is set as the handler
        // again to catch the next one.
        if (isTapped.IsThere() && movieMgr->IsPlayingIntroSection(movieType, playMovieId)) {
            isTapped = {};   // its beginning is seen whole
            movieMgr->SetOnClickCallback(isTapped);
        }
    }
    // isTapped lives in this routine, so the handler has to go before the routine ends.
    movieMgr->SetOnClickCallback(nullptr);
    movieMgr->Stop(movieType, playMovieId);
    movieEndProcess();
}

eViewId ViewCharacterVoteOpenning::ReturnView() const
{
    if (TutorialUtility::IsHomeViewNeedToBack())
        return eViewId::HOME;
    return currentPeriod == VOTE ? eViewId::CHARACTER_VOTE_TOP : eViewId::CHARACTER_VOTE_RESULT;
}

void ViewCharacterVoteOpenning::movieEndProcess()
{
    viewMgr->ShowBand(false);
    auto temp = TempData::Instance();
    int storyId = VoteUtility::CreateVoteStoryId(playMovieId, currentPeriod);
    temp->IsLoginHomeAccess = true;
    // Without a story the next view opens at once; with one, the story is told where to go when it
    // is over.
    if (!ResourceManager::IsExistResource(eResourceId::STORY_DATA, storyId))
        return viewMgr->ChangeView(ReturnView());
    temp->StoryTemp.SetupStoryData(storyId, ReturnView(), false);
    temp->SelectStoryID = storyId;
    temp->IsIgoreStoryMaintenanceCheckAPI = true;
    viewMgr->ChangeView(eViewId::STORY_ADVENTURE);
}
