/*
 * Sifts a battle's log events by the switches that the server sends and turns the kept ones into
 * comma-separated text. Record collects the wanted types and hooks Append to the log, Append
 * stores what passes that filter, and ToCsv puts the stored events behind the text of earlier
 * battles, in the order in which they came.
 */
#include "battle/BattleLogRecorder.h"

#include "data/BattleLogType.h"

void BattleLogRecorder::Record(BattleLog& log, const BattleLogType& wanted)
{
    using enum eBattleLogType;
    const std::pair<eBattleLogType, int> switches[] = {
        {MISS, wanted.Miss},
        {SET_DAMAGE, wanted.SetDamage},
        {SET_ABNORMAL, wanted.SetAbnormal},
        {SET_RECOVERY, wanted.SetRecovery},
        {SET_BUFF_DEBUFF, wanted.SetBuffDebuff},
        {SET_STATE, wanted.SetState},
        {BUTTON_TAP, wanted.ButtonTap},
        {SET_ENERGY, wanted.SetEnergy},
        {DAMAGE_CHARGE, wanted.DamageCharge},
        {GIVE_VALUE_ADDITIONAL, wanted.GiveValueAdditional},
        {GIVE_VALUE_MULTIPLY, wanted.GiveValueMultiply},
        {WAVE_END_HP, wanted.WaveEndHp},
        {WAVE_END_DAMAGE_AMOUNT, wanted.WaveEndDamageAmount},
    };
    // Just a 1 switches a type on; 0, 2 or another number leaves it out.
    for (auto [type, value] : switches)
        if (value == 1)
            recordedTypes.Add(type);
    // Asked after the loop, which fills the list: with no type wanted, nothing is hooked to the
    // log at all.
    if (IsRecording())
        log.onAppend += Bind(this, &BattleLogRecorder::Append);
}

void BattleLogRecorder::Append(const BattleLogData& event)
{
    if (recordedTypes.Contains(event.battle_log_type))
        events.push_back(event);
}

static std::string LineOf(const BattleLogData& event)
{
    // The order is the server's. All are widened to 64 bits because value1 and current_value need
    // them.
    const int64_t columns[] = {static_cast<int>(event.battle_log_type),
                               event.type,
                               event.target_unit_id,
                               event.target_is_own_unit,
                               event.source_unit_id,
                               event.source_is_own_unit,
                               event.action_id,
                               event.frame,
                               event.value1,
                               event.value2,
                               event.value3,
                               event.duration,
                               event.current_value,
                               event.wave_count};
    std::string line;
    for (int64_t column : columns)
        line += std::to_string(column) + ',';
    // The comma behind the last column becomes the line's end, so 2,3, turns into 2,3 and a
    // newline.
    line.back() = '\n';
    return line;
}

std::string BattleLogRecorder::ToCsv() const
{
    // Nothing is put in between, so the earlier text has to end with its own newline.
    std::string csv = earlier;
    for (const BattleLogData& event : events)
        csv += LineOf(event);
    return csv;
}
