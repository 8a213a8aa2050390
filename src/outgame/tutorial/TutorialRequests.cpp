/*
 * Describes the request and the answer for a tutorial step, and carries the answer over into the
 * user's data. The answer names a step and brings a section for it. Apply first has
 * tutorialStepSetUp store that section, then updates the stamina, if it was sent, and the tutorial
 * flag. Sections of other steps are ignored, and a step without a case of its own stores none.
 */
#include "outgame/tutorial/TutorialRequests.h"

#include "data/GachaInfo.h"
#include "data/TutorialDefine.h"
#include "network/Api.h"
#include "outgame/mission/MissionData.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/header/FooterController.h"

FIELDS(TutorialUpdatePostParam, step, skip, userName)
FIELDS(PrologueStep, StoryQuestStart)
FIELDS(QuestOneStep, HomeIndex, QuestStart, QuestFinish)
FIELDS(EquipStep, Named("unit_equip_1", UnitEquip1), Named("unit_equip_2", UnitEquip2))
FIELDS(GachaStep, GachaIndex)
FIELDS(QuestTwoStep, Optional(GachaExec), Optional(HomeIndex), QuestStart, QuestFinish)
FIELDS(MissionStep, MissionIndex, MissionAccept)
FIELDS(TutorialUpdateReceiveParam, Step, Optional(RewardInfoList), Optional(DeckList), Optional(StaminaInfo),
       Optional(PrologueFirst), Optional(PrologueLatterD), Optional(QuestOne), Optional(Equip), Optional(Gacha),
       Optional(QuestTwo), Optional(Mission))

DEFINE_API(TutorialUpdate)

void TutorialUpdateReceiveParam::Apply()
{
    auto user = UserData::Instance();
    tutorialStepSetUp();
    if (StaminaInfo)
        user->UpdateStaminaInfo(StaminaInfo->UserStamina, StaminaInfo->StaminaFullRecoveryTime);
    user->UserInfo->TutorialFlag = Step;
    if (auto footer = FooterController::Instance())
        footer->SetFooterBalloonIcon(eViewCategory::GACHA, false);
}

void TutorialUpdateReceiveParam::tutorialStepSetUp() const
{
    using enum TutorialDefine::TutorialStep;
    auto user = UserData::Instance();
    // Each case reads the section of its own step and relies on it being there, although the
    // answer declares them optional; only PROLOGUE_LATTER_D can do without.
    switch (TutorialDefine::TutorialStep(Step)) {
    case PROLOGUE_FIRST:
        user->TutorialStoryQuestStart = PrologueFirst->StoryQuestStart;
        break;
    case PROLOGUE_LATTER_D:
        // Without the section, the quest start stored earlier stays.
        if (PrologueLatterD)
            user->TutorialStoryQuestStart = PrologueLatterD->StoryQuestStart;
        break;
    case QUEST_1:
        user->TutorialHomeIndex = QuestOne->HomeIndex;
        user->TutorialQuestStart = QuestOne->QuestStart;
        user->TutorialQuestFinish = QuestOne->QuestFinish;
        break;
    case EQUIP:
        user->TutorialUnitEquip1 = Equip->UnitEquip1;
        user->TutorialUnitEquip2 = Equip->UnitEquip2;
        break;
    case GACHA:
        user->TutorialGachaIndex = Gacha->GachaIndex;
        break;
    case QUEST_2:
        if (QuestTwo->GachaExec) {
            user->TutorialGachaExec = QuestTwo->GachaExec;
            // A draw that was sent must hold at least one reward, as the first is taken for the
            // unit drawn.
            int drawn = QuestTwo->GachaExec->RewardInfoList[0].Id;
            TempData::Instance()->TutorialGachaGetUnitId = drawn;
            TutorialUtility::TemporarilyAddUnit(drawn);
        }
        // If it is missing, the home data stored earlier, as by QUEST_1, stays; the quest's start
        // and finish below are replaced in either case.
        if (QuestTwo->HomeIndex) {
            user->TutorialHomeIndex = QuestTwo->HomeIndex;
            user->UsualMissionData->SetEnableReceiveMissionCount(QuestTwo->HomeIndex->MissionCount);
        }
        user->TutorialQuestStart = QuestTwo->QuestStart;
        user->TutorialQuestFinish = QuestTwo->QuestFinish;
        break;
    case MISSION: {
        user->TutorialMissionIndex = Mission->MissionIndex;
        user->TutorialMissionAccept = Mission->MissionAccept;
        int receivable = 0;
        // Each comparison adds 1 or 0, so three missions of which two are EnableReceive give 2.
        // The count is made from the list here, while QUEST_2 takes it ready from the home data.
        for (const Shared<UserMissionInfo>& mission : Mission->MissionIndex->Missions)
            receivable += eMissionStatusType(mission->MissionStatus) == eMissionStatusType::EnableReceive;
        user->UsualMissionData->SetEnableReceiveMissionCount(receivable);
        break;
    }
    default:
        break;
    }
}
