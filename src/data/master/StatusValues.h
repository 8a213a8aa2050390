// The seventeen values of equipment and ranks that add to a unit's own.
#pragma once

#include "data/master/table/Columns.h"

enum class eParamType : int;

namespace Master {

struct StatusValues {
    COLUMNS(
        double Hp = 0, COLUMN(atk) Attack = 0, COLUMN(magic_str) MagicAttack = 0, COLUMN(def) Defense = 0;
        double COLUMN(magic_def) MagicDefense = 0, COLUMN(physical_critical) Critical = 0, MagicCritical = 0;
        double WaveHpRecovery = 0, WaveEnergyRecovery = 0, Dodge = 0;
        double COLUMN(physical_penetrate) Penetration = 0, COLUMN(magic_penetrate) MagicPenetration = 0, LifeSteal = 0;
        double HpRecoveryRate = 0, EnergyRecoveryRate = 0, EnergyReduceRate = 0, Accuracy = 0;
    )

    // 0 for what is no such value.
    double getValue(eParamType type) const;
    float GetFloatValue(eParamType type) const { return static_cast<float>(getValue(type)); }
};

}
