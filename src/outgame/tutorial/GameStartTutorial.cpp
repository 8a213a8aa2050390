/*
 * Feeds the game from records kept in UserData while the first tutorial runs. Apply passes each
 * stored record to the handling that a real answer gets, so screens find their data in the usual
 * places. The quest list is the exception: it is made up from the current tutorial step. One scene
 * after the gacha result gets its own action, and the others go to the base class.
 */
#include "outgame/tutorial/GameStartTutorial.h"

#include "data/TutorialRecords.h"
#include "modes/quest/QuestRequests.h"
#include "outgame/gacha/GachaAnswers.h"
#include "outgame/mission/MissionAnswers.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/UserData.h"
#include "rules/GachaRecords.h"
#include "rules/UnitAnswers.h"
#include "story/ReadingRequests.h"

using namespace TutorialDefine;

// After the first draw the story leads to the footer at once.
void GameStartTutorial::ExecTutorialAction(SceneID scene, const TutorialTask& task)
{
    if (scene != SceneID::GACHA_RESULT_ADV_8) {
        TutorialFunctionAbstract::ExecTutorialAction(scene, task);
        return;
    }
    // The footer button is looked up when this action runs, not when it is made. The dialog's
    // callback only hands it to the manager.
    Action<> showQuests = [] { getFooterButton(SceneID::QUEST_2_GACHA_QUEST); };
    tutorialManager->OpenAdventureDialog(
        task.Param, Bind(tutorialManager, &TutorialManager::SetForceTaskAction, showQuests));
}

// The record for the task must already be in UserData, because it is dereferenced without a test.
// isFirst matters for UNIT_EQUIP alone, and tasks without a case change nothing.
void GameStartTutorial::Apply(eApiTask task, bool isFirst)
{
    auto user = UserData::Instance();
    switch (task) {
    case eApiTask::HOME:
        ShopUtility::UpdateLimitedShopList(user->TutorialHomeIndex->LimitedShop);
        break;
    case eApiTask::QUEST_TOP:
        // The step decides which quests appear, and the count of training quests starts out empty.
        user->InitQuestInfo(createUserQuestInfo(TutorialUtility::GetConvertEnumCurrentTutorialStep()),
                            MakeShared<TrainingQuestCount>());
        break;
    case eApiTask::UNIT_EQUIP: {
        const auto& equipped = isFirst ? user->TutorialUnitEquip1 : user->TutorialUnitEquip2;
        TaskImplUtility::CommonUnitEquipTask({equipped->UnitData, *equipped->EquipData});
        break;
    }
    case eApiTask::GACHA_INDEX:
        TaskImplUtility::CommonGachaIndexTask({user->TutorialGachaIndex->GachaInfo}, true, false);
        break;
    case eApiTask::GACHA_EXEC:
        TaskImplUtility::CommonGachaExecTask(
            {user->TutorialGachaExec->RewardInfoList, user->TutorialGachaExec->AddPresentCount});
        break;
    case eApiTask::MISSION_INDEX:
        TaskImplUtility::CommonMissionIndexTask(
            {user->TutorialMissionIndex->Missions, user->TutorialMissionIndex->DailyResetTime, {}});
        break;
    case eApiTask::MISSION_ACCEPT:
        TaskImplUtility::CommonMissionAcceptTask(TaskImplUtility::CommonOf(*user->TutorialMissionAccept));
        break;
    case eApiTask::STORY_START:
        // The first part of this and the next two parameters stays empty; only the stored record
        // is filled in before Apply.
        StoryQuestStartReceiveParam{{}, *user->TutorialStoryQuestStart}.Apply();
        break;
    case eApiTask::QUEST_START:
        QuestStartReceiveParam{{}, *user->TutorialQuestStart}.Apply();
        break;
    case eApiTask::QUEST_FINISH:
        QuestFinishReceiveParam{{}, *user->TutorialQuestFinish}.Apply();
        break;
    default:
        break;
    }
}

// The quests that the tutorial pretends. The first one is open until it has been fought.
List<UserQuestInfo> GameStartTutorial::createUserQuestInfo(TutorialStep step)
{
    constexpr int THREE_STARS = 3, WON = 1;
    // Quests that aren't won leave stars and wins at their defaults.
    const UserQuestInfo first{TUTORIAL_QUEST_1_ID}, firstWon{TUTORIAL_QUEST_1_ID, THREE_STARS, WON},
        second{TUTORIAL_QUEST_2_ID}, secondWon{TUTORIAL_QUEST_2_ID, THREE_STARS, WON};
    switch (step) {
    case TutorialStep::QUEST_1:
        return {first};
    case TutorialStep::EQUIP:
    case TutorialStep::GACHA:
    case TutorialStep::QUEST_2:
        // At EQUIP, for example, quest 1 shows three stars and one win, and quest 2 is listed
        // without a result. At QUEST_1 the second quest is missing from the list altogether.
        return {firstWon, second};
    // Any step not named above counts as past both quests, so a new step that comes before the
    // second victory needs a case of its own.
    default:
        return {firstWon, secondWon};
    }
}
