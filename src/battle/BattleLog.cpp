/*
 * Turns events of the battle into records for whoever listens through onAppend. AppendBattleLog
 * adds the step, the wave and the codes of source and target, and AppendWaveEnd goes through it to
 * report the units' Hp and damage.
 */
#include "battle/BattleLog.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "rules/UnitDamageInfo.h"

constexpr int PLAYER_ID = 100, ENEMY_ID = 200;

static int SideCode(const UnitCtrl* unit)
{
    // Instance 3 becomes 103 for the player and 203 for the enemy; without a unit it is 0.
    // Instance ids have to stay below 100 to keep the sides apart.
    return unit ? unit->UnitInstanceId + (unit->IsOther ? ENEMY_ID : PLAYER_ID) : 0;
}

void BattleLog::AppendBattleLog(const Event& event, const UnitCtrl* source, const UnitCtrl* target) const
{
    if (!onAppend)
        return;
    // Waves are told from 1 on: CurrentWave 2 with no waves before gives 3.
    onAppend({.battle_log_type = event.battleLogType,
              .type = event.type,
              .target_unit_id = target ? target->UnitId : 0,
              .target_is_own_unit = SideCode(target),
              .source_unit_id = source ? source->UnitId : 0,
              .source_is_own_unit = SideCode(source),
              .action_id = event.actionId,
              .frame = battleManager.FrameCount,
              .value1 = event.value,
              .value2 = event.value2,
              .value3 = event.value3,
              .current_value = event.currentValue,
              .wave_count = wavesBefore + battleManager.CurrentWave + 1});
}

void BattleLog::AppendWaveEnd() const
{
    for (const List<Ref<UnitCtrl>>* side : {&battleManager.UnitList, &battleManager.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side) {
            if (!unit->UnitDamageInfo)
                continue;
            int damage = unit->UnitDamageInfo->damage;
            // The unit is both source and target of its own entries.
            AppendBattleLog({eBattleLogType::WAVE_END_HP, 0, unit->Hp}, unit.Get(), unit.Get());
            AppendBattleLog({eBattleLogType::WAVE_END_DAMAGE_AMOUNT, 0, damage}, unit.Get(), unit.Get());
        }
}
