/*
 * Turns a scene of an event's tutorial into a story id and plays that story in the adventure
 * dialog. The id comes from the event's utilities, from master data or from what TempData holds
 * about the current event. The box gacha variant uses the common behaviour except for one step,
 * which it skips when the player is already where it leads.
 */
#include "outgame/tutorial/EventTutorial.h"

#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "player/TempData.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;

static int StoryOfEventScene(TutorialDefine::SceneID scene)
{
    using enum TutorialDefine::SceneID;
    constexpr int HARD_UNLOCK_STORY = 342, HARD_BOSS_UNLOCK_STORY = 343;   // where the event has none of its own
    // If the event names a hard unlock story that doesn't exist, story 342 is played instead.
    auto existing = [](int story, int otherwise) { return IsTutorialStoryExist(story) ? story : otherwise; };
    auto master = MasterDataManager::Instance();
    const RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
    switch (scene) {
    case EVENT_BOSS_TIMELY_APPEAR_TOP:
    case EVENT_BOSS_TIMELY_APPEAR_MAP:
        return GetBossTimelyReleaseTutorialStoryId();
    case EVENT_HARD_UNLOCK_TUTORIAL_TOP:
    case EVENT_HARD_UNLOCK_TUTORIAL_MAP:
        return existing(GetHardUnlockTutorialStoryId(), HARD_UNLOCK_STORY);
    case EVENT_HARD_BOSS_UNLOCK_TUTORIAL:
        return existing(GetHardBossUnlockTutorialStoryId(), HARD_BOSS_UNLOCK_STORY);
    case EVENT_QUIZ_CLEAR_TUTORIAL:
        // Relies on the selected quiz having a row; the result isn't tested.
        return master->masterRizuzuzQuiz->Get(event.SelectedQuizId)->adv_id_quiz_end;
    case EVENT_CUSTOM_TUTORIAL_MULTI_AREA_OPEN_NEW_AREA:
        // The area's parameter is text, and std::stoi throws if it doesn't begin with a number.
        return GetCustomTutorialStoryId(std::stoi(
            master->masterRizuzuzQuestArea->Get(event.TutorialData.Param1ToInt())->tutorial_param_2));
    default:
        return GetCustomTutorialStoryId(event.TutorialAdvId);
    }
}

void EventTutorial::ExecTutorialAction(SceneID scene, const TutorialTask& task)
{
    tutorialManager->OpenAdventureDialog(StoryOfEventScene(scene), task.DialogCallback);
}

// Whoever is at the event's top already needn't be led there.
void EventBoxGachaTutorial::ExecTutorialAction(SceneID scene, const TutorialTask& task)
{
    // For this scene the task's parameter is the id of the view to be reached.
    bool isThere = scene == SceneID::EVENT_BOX_GACHA_CHANGE_EVENT_TOP &&
                   ViewManager::Instance()->CurrentViewId() == eViewId(task.Param);
    if (!isThere) {
        TutorialFunctionAbstract::ExecTutorialAction(scene, task);
        return;
    }
    // The step is passed over first, so that the command run next belongs to the scene after it.
    tutorialManager->ForceProgressionNextScene();
    tutorialManager->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}
