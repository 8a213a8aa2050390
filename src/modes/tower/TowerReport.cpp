/*
 * Turns the units of a finished battle into the records that go to the server.
 * CreateTowerQueryUnitList takes each unit's HP and energy, changes them through AfterTimeUp,
 * AfterVictory or EnemyEnergyLeft where the outcome and the side call for it, and only then scales
 * the HP to the maximum with which the unit started. After a defeat that isn't a time-out the
 * player's units are reported as they stand.
 */
#include "modes/tower/TowerReport.h"

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "modes/tower/TowerTempData.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "rules/UnitGrowth.h"

TowerReport::Condition TowerReport::AfterTimeUp(Condition unit, int64_t maxHp, const TowerSetting& setting)
{
    // Counted in thousandths: a penalty of 50 with a maximum of 10000 costs 500 HP. Both costs are
    // capped by what is left, so neither value falls below zero.
    int64_t cost = BattleUtil::Truncate(static_cast<float>(maxHp * setting.TimeupHpPenalty) / 1000);
    unit.hp -= std::min(cost, unit.hp);
    unit.energy -= std::min(static_cast<float>(setting.TimeupEnergyPenalty), unit.energy);
    return unit;
}

float TowerReport::EnemyEnergyLeft(float energy, const TowerSetting& setting)
{
    float limit = static_cast<float>(setting.ReduceEnemyEnergyLowerLimit);
    // Energy above the limit stops at it: 300 less 200 becomes 150 when the limit is 150. Energy
    // at or under the limit may fall to 0.
    return std::max(energy - static_cast<float>(setting.ReduceEnemyEnergyValue), energy > limit ? limit : 0);
}

// What a victory gives comes while the winners walk; the report can't wait for it.
static TowerReport::Condition AfterVictory(UnitCtrl& unit, float energy, int questId)
{
    int percent = MasterDataManager::Instance()->masterTowerQuestData->Get(questId)->recovery_tp_rate;
    int gain = unit.WaveEnergyRecoveryZero() * (100 + unit.EnergyRecoveryRateZero()) / 100;
    // The HP is read after this call, so that the report has what the recovery leaves; the energy
    // is worked out from the value passed in.
    unit.Battle().Processor().BattleRecovery(unit);
    energy += static_cast<float>(gain) * (static_cast<float>(percent) / 100);
    return {unit.Hp, std::min(energy, static_cast<float>(UnitDefine::MAX_ENERGY))};
}

static int OwnerOf(const UnitCtrl& unit, const TowerTempData& tower)
{
    // Units marked IsOther are reported with owner 0, a borrowed one with its lender's id instead
    // of the player's.
    if (unit.IsOther)
        return 0;
    return unit.UnitId == tower.DispatchUnitId ? tower.DispatchOwnerId : UserData::Instance()->UserInfo->ViewerId;
}

List<TowerQueryUnit> TowerReport::CreateTowerQueryUnitList(BattleManager& battle, const TowerTempData& tower, int questId,
                                                           bool isEx, bool isPlayer)
{
    const TowerSetting& setting = *UserData::Instance()->InitSettingParameter->TowerSetting;
    List<TowerQueryUnit> report;
    for (const Ref<UnitCtrl>& unit : isPlayer ? battle.UnitList : battle.EnemyList) {
        if (unit->IsSummonOrPhantom())
            continue;
        Condition left{unit->Hp, unit->Energy()};
        if (isPlayer && battle.BattleResult == eBattleResult::TIME_OVER)
            left = AfterTimeUp(left, unit->MaxHp, setting);
        if (isPlayer && battle.BattleResult == eBattleResult::WIN)
            left = AfterVictory(*unit, left.energy, questId);
        // This loss doesn't depend on the outcome; on extra floors the enemies keep their energy.
        if (!isPlayer && !isEx)
            left.energy = EnemyEnergyLeft(left.energy, setting);
        // HP is scaled after the penalty, since that was reckoned from the maximum at the battle's
        // end: 6000 of 12000 is sent as 5000 for a unit that began with 10000.
        report.Add({.ownerViewerId = OwnerOf(*unit, tower),
                    .unitId = unit->UnitId,
                    .identifyNum = isPlayer ? 0 : unit->UnitParameter->UniqueData->IdentifyNum,
                    .damage = unit->UnitDamageInfo->damage,
                    .hp = BattleUtil::ScaleToStart(left.hp, unit->MaxHp, unit->Start.MaxHp),
                    .energy = static_cast<int>(left.energy),
                    .skillLimitCounter = UnitUtility::CalcSkillLimitCount(unit->SkillUseCount)});
    }
    return report;
}
