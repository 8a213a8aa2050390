/*
 * Collects what a replay of several parties needs and gives it back to the units. Parties and
 * their starting HP and energy are appended, one entry for each party, while the enemies and their
 * state are replaced each time. ApplyHpTp and ApplySkillUseCount read the entry at
 * CurrentPartyIndex, so the order of appending must be that of the fights.
 */
#include "battle/ReplayTempData.h"

#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"
#include "data/TowerRecords.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerEnemyParameter.h"

void ReplayTempData::AppendPartyInfo(const List<Shared<UnitData>>& party)
{
    // An empty party gets no entry.
    if (party.IsEmpty())
        return;
    replayPartyList.Add({});
    for (const Shared<UnitData>& unit : party)
        replayPartyList.Last().Add(MakeShared<UnitParameter>(unit));
}

void ReplayTempData::UpdateEnemyInfo(const List<Shared<UnitData>>& enemies, bool isCheckEnemyColor)
{
    replayEnemyList.Clear();
    for (const Shared<UnitData>& enemy : enemies) {
        replayEnemyList.Add(MakeShared<UnitParameter>(enemy));
        auto row = MasterDataManager::Instance()->masterTowerEnemyParameter->Get(enemy->Id);
        // Without a row in the table the enemy keeps the colour it has.
        if (isCheckEnemyColor && row)
            replayEnemyList.Last()->EnemyColor = row->enemy_color;
    }
}

// They stand there up to the first that is missing.
void ReplayTempData::AppendHpTpDataSet(const TowerReplayPartyStatusList& statuses)
{
    for (const List<Shared<TowerUnit>>* party :
         {&statuses.PartyStatus1, &statuses.PartyStatus2, &statuses.PartyStatus3}) {
        // The first party gets an entry even when empty. If the second is empty, the third isn't
        // looked at.
        if (party->IsEmpty() && party != &statuses.PartyStatus1)
            return;
        unitHpTpDataSet.Add({});
        // Copies, so that the replay doesn't share its entries with the statuses.
        for (const Shared<TowerUnit>& unit : *party)
            unitHpTpDataSet.Last().Add(MakeShared<ContinuousUnit>(*unit));
    }
}

// How often they have used their skills isn't handed on: in the tower, too, they began anew with each party.
void ReplayTempData::AppendContinuousWaveData(const List<Ref<UnitCtrl>>& enemies)
{
    enemyHpTpDataList.Clear();
    for (const Ref<UnitCtrl>& enemy : enemies) {
        if (enemy->IsSummonOrPhantom())
            continue;
        auto carried = MakeShared<ContinuousUnit>();
        carried->UnitId = enemy->UnitId;
        carried->IdentifyNum = enemy->UnitParameter->UniqueData->IdentifyNum;
        // 1500 HP of 6000 with a start of 3000 are carried as 750; a fallen enemy stays in the
        // list with 0.
        carried->Hp = BattleUtil::ScaleToStart(enemy->Hp, enemy->MaxHp, enemy->Start.MaxHp);
        carried->Energy = static_cast<int>(enemy->Energy());
        enemyHpTpDataList.Add(carried);
    }
}

void ReplayTempData::ApplyHpTp(UnitCtrl& unit) const
{
    // Beyond the last entry the unit keeps the HP and energy it has.
    if (CurrentPartyIndex >= unitHpTpDataSet.Count())
        return;
    for (const Shared<ContinuousUnit>& start : unitHpTpDataSet[CurrentPartyIndex])
        if (start->UnitId == unit.UnitId && start->IdentifyNum == unit.UnitParameter->UniqueData->IdentifyNum) {
            unit.SetCurrentHp(start->Hp);
            return unit.SetEnergy(static_cast<float>(start->Energy), eSetEnergyType::INITIALIZE);
        }
}

void ReplayTempData::ApplySkillUseCount(Dictionary<int, int>& useCounts, int unitId) const
{
    if (CurrentPartyIndex >= unitHpTpDataSet.Count())
        return;
    for (const Shared<ContinuousUnit>& start : unitHpTpDataSet[CurrentPartyIndex])
        for (const SkillLimitCounter& skill : start->SkillLimitCounter)
            if (start->UnitId == unitId)
                useCounts.Add(skill.skillId, skill.counter);
}
