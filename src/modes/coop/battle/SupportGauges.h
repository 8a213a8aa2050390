// How soon the members who aren't fighting can help: a charge fills with the battle's time, and calls one of their units.
// Every device counts all of them, since whoever reports the wave reports these, too.
#pragma once

#include "engine/base/Dictionary.h"

class BattleManager;

class SupportGauges {
public:
    static constexpr float COOP_SUPPORT_CHARGE_MAX_VALUE = 3, COOP_SUPPORT_CHARGE_SINGLE_VALUE = 1;

    Dictionary<int, float> CoopSupportGaugeDictionary;   // by the member's viewer id

    void UpdateSupportGaugeDictionary(const Dictionary<int, float>& values) { CoopSupportGaugeDictionary = values; }
    void Charge(const BattleManager& battle);             // a step of the battle's clock
    void ConsumeSupportGauge(int viewerId, int unitId);   // this unit's skill begins
};
