/*
 * Defines the requests for the battles of an extra floor and carries the answers into the shared
 * player, tower and stage data. The start answer empties what the last chain has gathered, keeps
 * the logs and seeds of all parties and builds the stage for the first. The finish answer notes
 * the floor in any case, but goes on to levels, stamina and gold only after a victory, and to the
 * floor's rewards only after the first one. Both read CurrentExQuestId from the tower data, and
 * the second IsClearExQuest as well, so these must be set before the answers arrive.
 */
#include "modes/tower/extra/TowerExRequests.h"

#include "core/SingletonTree.h"
#include "data/TowerDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestFixRewardGroup.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/TaskImplUtility.h"
#include "modes/tower/TowerStage.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "network/Api.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

class TowerTask;

FIELDS(TowerExBattleStartReceiveParam, BattleLogIds, SeedList, UserPartyList, VersusUserUnit, UserInfo,
       Optional(UserGold))
FIELDS(TowerExBattleFinishPostParam, questId, totalDamage, waveResultList, versusUserUnit, fps, autoClear)

DEFINE_API(TowerExBattleStart)
DEFINE_API(TowerExBattleFinish)
DEFINE_API(TowerExBattleRetire)

static TowerTempData& TowerState() { return *CreateSingletonTree<TowerTask>().Get<TowerTempData>(); }

// Answers may come without this info; the stamina then stays as it was.
static void UpdateStamina(const Shared<UserStaminaInfo>& info)
{
    if (info)
        UserData::Instance()->UpdateStaminaInfo(info->UserStamina, info->StaminaFullRecoveryTime);
}

// The battles append to these lists and add to the total, so anything left over would be reported
// with the new floor. One old false in AutoClearFlagList, for instance, would make its autoClear
// 0.
static void ForgetLastChain(TowerTempData& tower)
{
    auto temp = TempData::Instance();
    temp->UnitDamageHistoryList.Clear();
    temp->EnemyDamageHistoryList.Clear();
    temp->EnemyColorHistoryList.Clear();
    tower.CurrentExPartyIndex = 0;
    tower.ExWaveResultInfoList.Clear();
    tower.ExEnemyLifeList.Clear();
    tower.ExTotalDamage = 0;
    tower.AlreadyDeadExEnemyList.Clear();
    tower.AutoClearFlagList.Clear();
    tower.IsClearExQuest = false;
}

void TowerExBattleStartReceiveParam::Apply()
{
    // The index counts from 0: if the highest is 2, three logs and three seeds are needed. The
    // shorter list decides, and nothing has been changed yet when this throws.
    if (std::min(BattleLogIds.Count(), SeedList.Count()) <= TowerDefine::MAX_EX_PARTY_INDEX)
        throw std::runtime_error("the extra floor hasn't a battle for each party");
    UserData::Instance()->UpdateCurrencyAndInventory(UserGold, {});
    UpdateStamina(UserInfo);

    TowerTempData& tower = TowerState();
    ForgetLastChain(tower);
    tower.ExPartyInfo = UserPartyList;
    tower.BattleLogIdList = BattleLogIds;
    tower.BattleSeedList = SeedList;
    // Read once for the whole chain: each battle runs with this rate and the finish request
    // reports it, even if the player changes the setting in between.
    tower.ExFrameRate = SaveDataManager::Instance()->BattleFrameRate();
    // Must come before the stage is filled, which takes the colours and the state of the enemies
    // from this list.
    TowerUtility::InitializeExEnemyList(tower);

    Shared<BattleStage> stage = TowerUtility::CreateStage(eBattleCategory::TOWER_EX, tower.CurrentExQuestId);
    // One empty wave, which the loop then fills with all enemies.
    stage->CurrentBattleWaves = {{}};
    for (const Shared<UnitData>& enemy : VersusUserUnit) {
        stage->CurrentBattleWaves[0].Add(MakeShared<UnitParameter>(enemy));
        // The colour comes from the tower's own list. An enemy without a match there keeps what
        // its UnitParameter began with.
        for (const Shared<TowerUnit>& known : tower.ExEnemyUnitList)
            if (known->IdentifyNum == enemy->IdentifyNum)
                stage->CurrentBattleWaves[0].Last()->EnemyColor = known->EnemyColor;
    }
    stage->CurrentContinuousUnit = {UnitUtility::ConvertTowerUnitListToContinuous(tower.ExEnemyUnitList)};
    // The stage takes the log and seed of the first party; those of the others wait in
    // BattleLogIdList and BattleSeedList.
    stage->BattleLogId = BattleLogIds[0];
    stage->Seed = SeedList[0];
    TempData::Instance()->BattleStageData = stage;
}

// An unknown quest or reward group gives an empty list. A reward id of 0 marks an unused slot and
// is skipped, while the slots after it still count.
static List<InventoryInfo> ClearRewardsOf(int exQuestId)
{
    auto master = MasterDataManager::Instance();
    auto quest = master->masterTowerExQuestData->Get(exQuestId);
    auto group = quest ? master->masterTowerQuestFixRewardGroup->Get(quest->fix_reward_group_id) : nullptr;
    List<InventoryInfo> rewards;
    for (int i = 0; group && i < group->reward_id.Count(); i++)
        if (group->reward_id[i] != 0)
            rewards.Add({.Id = group->reward_id[i],
                         .Type = static_cast<eInventoryType>(group->reward_type[i]),
                         .Count = group->reward_num[i],
                         .Received = group->reward_num[i]});
    return rewards;
}

void TowerExBattleFinishReceiveParam::Apply()
{
    TowerTempData& tower = TowerState();
    auto user = UserData::Instance();
    // This and the next line run after a defeat too; what follows the return is for a victory.
    TowerClanAnswer::Apply();
    tower.LastChallengedExQuestId = tower.CurrentExQuestId;
    if (!tower.IsClearExQuest)
        return;
    // Emptied on each victory, so that a repeated one doesn't show the rewards of the floor
    // before.
    tower.RewardInfoList.Clear();
    // The old levels have to be kept before the next line replaces them.
    TaskImplUtility::RememberLevels();
    TaskImplUtility::UpdateLevelInfo(LevelInfo);
    UpdateStamina(UserInfo);
    user->PresentInfo->AddPresentCount(AddPresentCount);
    TempData::Instance()->IsSendPresent = AddPresentCount > 0;
    // The list of cleared floors decides what a first victory is. With the floor added, the next
    // victory on it skips this block and leaves RewardInfoList empty.
    if (!tower.ClearedExQuestIdList.Contains(tower.CurrentExQuestId)) {
        tower.ClearedExQuestIdList.Add(tower.CurrentExQuestId);
        tower.RewardInfoList = ClearRewardsOf(tower.CurrentExQuestId);
        user->UpdateCurrencyAndAddInventory(nullptr, {tower.RewardInfoList});
        tower.IsPlayExClearAnim = true;
    }
    user->UpdateCurrencyAndInventory(UserGold, {});
    TaskImplUtility::UpdateReleaseContent();
    if (ClanPoint)
        UpdateClanPoint(ClanPoint);
}
