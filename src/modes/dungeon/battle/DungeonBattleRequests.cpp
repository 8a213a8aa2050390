#include "modes/dungeon/battle/DungeonBattleRequests.h"

#include "data/BattleStage.h"
#include "data/DungeonTempData.h"
#include "data/UnitRecords.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"
#include "modes/dungeon/DungeonUtility.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

FIELDS(DungeonBattleStartPostParam, questId, unitList)
FIELDS(DungeonBattleStartReceiveParam, UserUnit, VersusUserUnit, BattleLogId, Optional(ItemData), Optional(UserGold), Seed)
FIELDS(DungeonBattleFinishPostParam, questId, userUnit, versusUserUnit, remainTime)
FIELDS(DungeonBattleFinishReceiveParam, QuestId, Complete, AreaQuestList, RestChallengeCount, RewardList,
       Optional(ItemData), Optional(UserGold), Optional(AddPresentCount), Optional(FirstAreaClearFlag))
FIELDS(DungeonBattleRetirePostParam, questId)
FIELDS(DungeonResetPostParam, dungeonAreaId)
FIELDS(DungeonResetReceiveParam, RestChallengeCount, DungeonArea, Optional(SeasonPackRate))

DEFINE_API(DungeonBattleStart)
DEFINE_API(DungeonBattleFinish)
DEFINE_API(DungeonBattleRetire)
DEFINE_API(DungeonReset)

void DungeonBattleStartReceiveParam::Apply()
{
    auto dungeon = DungeonTempData::CreateInstance();
    auto temp = TempData::Instance();
    auto master = MasterDataManager::Instance();
    dungeon->DungeonBattle.Begin(UserUnit, VersusUserUnit);
    Shared<DungeonQuest> floor = dungeon->QuestDic[dungeon->CurrentQuestId];
    dungeon->VersusViewerId = floor->VersusViewerId;
    temp->EnemyUserName = floor->Name;
    UserData::Instance()->UpdateCurrencyAndInventory(UserGold, ItemData);

    auto stage = MakeShared<BattleStage>();
    stage->CurrentBattleCategory = eBattleCategory::DUNGEON;
    stage->CurrentBattleId = floor->QuestId;
    stage->CurrentBattleBackgrounds = {floor->Background};
    if (auto quest = master->masterDungeonQuestData->Get(floor->QuestId)) {
        stage->CurrentBattleBGM = {quest->wave_bgm_que_id_1};
        stage->CurrentBattleBGMSheet = {quest->wave_bgm_sheet_id_1};
    }
    stage->CurrentContinuousUnit = {UnitUtility::ConvertDungeonUnitListToContinuous(floor->VersusUnitList)};
    stage->CurrentBattleWaves = {dungeon->DungeonBattle.EnemyUnitList};
    if (auto area = master->masterDungeonAreaData->Get(dungeon->EnterAreaId))
        stage->BattleName = area->DungeonName;
    stage->BattleTimeLimit = static_cast<float>(floor->LimitTime);
    stage->BattleLogId = BattleLogId;
    stage->Seed = Seed;
    temp->BattleStageData = stage;
}

static List<InventoryInfo> CoinsFirst(const List<InventoryInfo>& rewards)
{
    auto isCoins = [](const InventoryInfo& reward) {
        return reward.Type == eInventoryType::Item && reward.Id == static_cast<int>(eCurrencyId::DungeonCoin);
    };
    List<InventoryInfo> coins, others;
    for (const InventoryInfo& reward : rewards)
        (isCoins(reward) ? coins : others).Add(reward);
    coins.AddRange(others);
    return coins;
}

// The last floor stays to be seen as it was left.
static void KeepDefeated(DungeonTempData& dungeon, int questId)
{
    for (const Shared<DungeonUnit>& unit : dungeon.QuestDic[questId]->VersusUnitList)
        for (const DungeonQueryUnit& left : dungeon.DungeonEnemyUnitList)
            if (left.unitId == unit->UnitId) {
                unit->Hp = left.hp;
                unit->Energy = left.energy;
            }
    if (!dungeon.DungeonClearedAreaIdList.Contains(dungeon.EnterAreaId))
        dungeon.DungeonClearedAreaIdList.Add(dungeon.EnterAreaId);
}

void DungeonBattleFinishReceiveParam::Apply()
{
    auto dungeon = DungeonTempData::CreateInstance();
    auto user = UserData::Instance();
    dungeon->FinishQuestId = dungeon->CurrentQuestId;
    dungeon->CurrentQuestId = QuestId;
    dungeon->IsCompleted = Complete;
    dungeon->FirstAreaClearFlag = FirstAreaClearFlag;
    user->PresentInfo->AddPresentCount(AddPresentCount);
    TempData::Instance()->IsSendPresent = AddPresentCount > 0;
    dungeon->RewardInfoList = CoinsFirst(RewardList);
    user->UpdateCurrencyAndAddInventory(nullptr, {dungeon->RewardInfoList});
    user->UpdateCurrencyAndInventory(UserGold, ItemData);   // these are what he has now
    if (Complete)
        KeepDefeated(*dungeon, dungeon->FinishQuestId);
    else
        DungeonUtility::SetQuests(AreaQuestList);
}

void DungeonResetReceiveParam::Apply()
{
    auto dungeon = DungeonTempData::Init();
    dungeon->SetInfo({0, RestChallengeCount, DungeonArea});
    dungeon->SeasonPackRate = SeasonPackRate;
}
