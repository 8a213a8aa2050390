/*
 * Describes the fields of the quest requests and applies the replies to a start and to a recovered
 * challenge. A start goes from Apply through the look-up of the quest to a BattleStage made from
 * the master data, which the last SetStage fills with waves, rewards and seed from the reply and
 * puts into TempData. The battle is opened from that stage, and its gold and rewards are credited
 * from it at the end.
 */
#include "modes/quest/QuestRequests.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/base/Format.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitSkin.h"

FIELDS(QuestStartPostParam, questId, token, disableSkin)
FIELDS_ON(TutorialQuestStart, QuestStartReceiveParam, Seed, Optional(SkinDataForRequest))
FIELDS(QuestFinishPostParam, questId, remainTime, unitHpList, autoClear, fps)
FIELDS_ON(TutorialQuestFinish, QuestFinishReceiveParam, Optional(UnlockDungeonAreaId), Optional(ReleaseContents),
          Optional(ClanPoint))
FIELDS(QuestRetirePostParam, questId)
FIELDS(QuestRecoverChallengePostParam, questId, currentCurrencyNum)
FIELDS(QuestRecoverChallengeReceiveParam, UserJewel, UserQuest)

DEFINE_API(QuestStart)
DEFINE_API(QuestFinish)
DEFINE_API(QuestRetire)
DEFINE_API(QuestRecoverChallenge)

static Shared<BattleStage> StageOf(const Master::AreaQuest& quest, eBattleCategory category)
{
    using enum SystemIdDefine::AreaType;
    auto stage = MakeShared<BattleStage>();
    stage->CurrentBattleCategory = category;
    stage->CurrentBattleId = quest.quest_id;
    stage->CurrentBattleBackgrounds = quest.background;
    stage->CurrentBattleBGM = quest.bgm;
    stage->CurrentBattleBGMSheet = quest.bgmSheetName;
    stage->BattleName = quest.quest_name;
    // Only normal and hard quests name a difficulty; other areas get the text of NONE.
    stage->BattleLevel = ConstText::Name(quest.area_type() == NORMAL ? eTextId::QUEST_DIFFICULTY_NORMAL
                                         : quest.area_type() == HARD ? eTextId::QUEST_DIFFICULTY_HARD
                                                                     : eTextId::NONE);
    stage->BattleTimeLimit = static_cast<float>(quest.limit_time);
    return stage;
}

// A battle can't go on from a wave without enemies, so that is found out before it begins.
static void CheckWaves(const List<List<Shared<UnitParameter>>>& waves, int questId)
{
    // The loop can't notice a list without waves, so that case is caught first. Messages count
    // waves from 1: an empty second wave has i = 1 and is told as wave 2.
    if (waves.IsEmpty())
        throw std::runtime_error(Format("the quest {0} begins without a wave", questId));
    for (int i = 0; i < waves.Count(); i++)
        if (waves[i].IsEmpty())
            throw std::runtime_error(Format("wave {0} of the quest {1} has no known enemy", i + 1, questId));
}

void QuestStartReceiveParam::Apply()
{
    SetStage(MasterDataManager::Instance()->masterQuestData->Get(QuestId), eBattleCategory::QUEST);
}

// A quest missing from the master data arrives here as null and ends in an exception.
// SelectedAreaType is set last, so it changes only once the stage has been accepted.
void QuestStartReceiveParam::SetStage(Ref<const Master::AreaQuest> quest, eBattleCategory category)
{
    if (!quest)
        throw std::runtime_error(Format("nobody knows the quest {0}, which begins", QuestId));
    SetStage(StageOf(*quest, category));
    TempData::Instance()->SelectedAreaType = quest->area_type();
}

// Init comes first, because the waves, rewards and gold are all read from the parameters it fills.
// CheckWaves stands before TempData is touched, so if it throws, the former stage and the start
// token remain.
void QuestStartReceiveParam::SetStage(const Shared<BattleStage>& stage)
{
    UnitUtility::UpdateSkinData(SkinDataForRequest);
    auto user = UserData::Instance();
    QuestStageParameter& enemies = *user->QuestStageParameter;
    enemies.Init(QuestWaveInfo, QuestId, EnemyList);
    stage->CurrentBattleWaves = enemies.Waves();
    CheckWaves(stage->CurrentBattleWaves, QuestId);
    stage->CurrentBattleReward = OrganizeRewardList(enemies.ListUpAllReward());
    stage->CurrentBattleGold = enemies.CountGoldReward();
    stage->BattleLogId = BattleLogId;
    stage->Seed = Seed;

    auto temp = TempData::Instance();
    temp->BattleStageData = stage;
    temp->QuestStartToken.clear();   // it has served; the next start is another one
    // A reply may come without UserInfo; the stamina then stays as it is.
    if (UserInfo)
        user->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);
}

void QuestRecoverChallengeReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->UpdateUserJewel(UserJewel);
    // Only the count of recoveries is taken from the reply; the rest of the quest's record stays
    // as it was.
    user->QuestMapParameterDictionary[UserQuest.QuestId].DailyRecoveryCount = UserQuest.DailyRecoveryCount;
}
