// Which events of a battle the server wants to be told: those that are 1.
#pragma once

#include "engine/base/Fields.h"

struct BattleLogType {
    void Fields(FieldList& list);

    int Miss = 0, SetDamage = 0, SetAbnormal = 0, SetRecovery = 0, SetBuffDebuff = 0, SetState = 0, ButtonTap = 0,
        SetEnergy = 0, DamageCharge = 0, GiveValueAdditional = 0, GiveValueMultiply = 0, WaveEndHp = 0,
        WaveEndDamageAmount = 0;
};
