// The dialogs that a story opens: skip it, skip its movie, read it again.
#include "resource/ResourceId.h"
#include "sound/movie/MovieManager.h"
#include "story/commands/MovieCommands.h"
#include "story/player/ParamDialogStoryLog.h"
#include "story/player/ParamDialogStoryMoiveSkip.h"
#include "story/player/ParamDialogStorySkip.h"
#include "story/player/StoryManager.h"
#include "ui/screen/ViewDefine.h"

ParamDialogStoryLog::ParamDialogStoryLog() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_LOG) {}
ParamDialogStorySkip::ParamDialogStorySkip() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_SKIP) {}
ParamDialogStoryMoiveSkip::ParamDialogStoryMoiveSkip()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_MOVIE_SKIP)
{
}

// Skipping has to end the story command that waits for the movie. The flag is raised first, then
// the end callback is called on the command that started it, "movie_stay" or "movie". FinishAction
// comes last, in a story or elsewhere.
void ParamDialogStoryMoiveSkip::DialogClickOKButtonAction()
{
    movieMgr->Stop(eMovieType::STORY, MovieId);
    if (ViewId == eViewId::STORY_ADVENTURE) {
        auto manager = StoryManager::Instance();
        manager->IsMovieSkip = true;
        manager->Command<StoryCommandMovie>(IsMovieStayCommand ? "movie_stay" : "movie")->MoviePlayEndCallBack();
        if (ApprovalPauseBgm)
            manager->MovieSkipCheckExecutionBgmPause(false, 0);
    }
    FinishAction();
}

// Lets the movie run on. Only music that the movie had paused is resumed here; in every other
// case, including a story whose music was not paused, MoviePauseReleaseAction is called.
void ParamDialogStoryMoiveSkip::DialogClickCancelButtonAction()
{
    movieMgr->Pause(eMovieType::STORY, MovieId, false);
    if (ViewId == eViewId::STORY_ADVENTURE && ApprovalPauseBgm)
        StoryManager::Instance()->MovieSkipCheckExecutionBgmPause(false, 0);
    else
        MoviePauseReleaseAction();
}
