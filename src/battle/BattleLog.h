// What happens in a battle, event by event. The server may want to be told, and a battle without a screen prints it.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"

class BattleManager;
class UnitCtrl;

NAMED_ENUM(eBattleLogType,
    INVALID_VALUE = -1, MISS = 1, SET_DAMAGE, SET_ABNORMAL, SET_RECOVERY, SET_BUFF_DEBUFF, SET_STATE, BUTTON_TAP,
    SET_ENERGY, DAMAGE_CHARGE, GIVE_VALUE_ADDITIONAL, GIVE_VALUE_MULTIPLY, WAVE_END_HP, WAVE_END_DAMAGE_AMOUNT)

// The columns as the server reads them. What the values mean depends on the type.
struct BattleLogData {
    eBattleLogType battle_log_type{};
    int type = 0;
    int target_unit_id = 0, target_is_own_unit = 0;   // 0 for nobody; then the unit's instance id, from 100 or, for
    int source_unit_id = 0, source_is_own_unit = 0;   // enemies, from 200 on
    int action_id = 0;
    int frame = 0;
    int64_t value1 = 0;
    int value2 = 1, value3 = 1;
    int duration = 0;
    int64_t current_value = 0;
    int wave_count = 0;   // from 1
};

class BattleLog {
public:
    explicit BattleLog(const BattleManager& battle) : battleManager(battle) {}

    struct Event {
        eBattleLogType battleLogType;
        int type = 0;
        int64_t value = 0, currentValue = 0;
        int actionId = 0;
        int value2 = 1, value3 = 1;
    };
    void AppendBattleLog(const Event& event, const UnitCtrl* source, const UnitCtrl* target) const;

    void AppendWaveEnd() const;   // how everybody stands, and what he has done
    int wavesBefore = 0;          // in battles that this one continues

    Action<const BattleLogData&> onAppend;

private:
    const BattleManager& battleManager;
};
