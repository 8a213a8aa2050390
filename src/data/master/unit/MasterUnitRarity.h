// How strong a unit is with each number of stars, how it grows, and what the star costs.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// Nearly every value comes as a pair, a base and its _growth, and the last three columns hold the
// cost. The key needs the rarity too, because a unit has a row for each number of stars.
struct UnitRarity {
    COLUMNS(
        int unit_id = 0, rarity = 0;
        double hp = 0, hp_growth = 0;
        double atk = 0, atk_growth = 0;
        double magic_str = 0, magic_str_growth = 0;
        double def = 0, def_growth = 0;
        double magic_def = 0, magic_def_growth = 0;
        double physical_critical = 0, physical_critical_growth = 0;
        double magic_critical = 0, magic_critical_growth = 0;
        double wave_hp_recovery = 0, wave_hp_recovery_growth = 0;
        double wave_energy_recovery = 0, wave_energy_recovery_growth = 0;
        double dodge = 0, dodge_growth = 0;
        double physical_penetrate = 0, physical_penetrate_growth = 0;
        double magic_penetrate = 0, magic_penetrate_growth = 0;
        double life_steal = 0, life_steal_growth = 0;
        double hp_recovery_rate = 0, hp_recovery_rate_growth = 0;
        double energy_recovery_rate = 0, energy_recovery_rate_growth = 0;
        double energy_reduce_rate = 0, energy_reduce_rate_growth = 0;
        double accuracy = 0, accuracy_growth = 0;
        int unit_material_id = 0, consume_num = 0, consume_gold = 0;
    )
    PRIMARY_KEY(unit_id, rarity)
};

}

class MasterUnitRarity final : public MasterTable<Master::UnitRarity> {
public:
    // Looks up by the first half of the key, so the result holds one row for each rarity of the
    // unit.
    RowsWith<int> GetListWithUnitId{this, "unit_id"};   // from one star upwards
    // The material is not part of the key, so several rows may carry the same one, while this
    // yields a single row. Don't rely on it for the values of a particular rarity.
    RowWith<int> GetWithUnitMaterialId{this, "unit_material_id"};
};
