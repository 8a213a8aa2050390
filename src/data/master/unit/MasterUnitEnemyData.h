// The units that only fight as enemies. What else a unit has, they do without.
#pragma once

#include "data/master/table/MasterTable.h"

class MasterUnitData;

namespace Master {

struct UnitEnemyData {
    COLUMNS(
        int unit_id = 0;
        std::string unit_name;
        int prefab_id = 0, motion_type = 0, se_type = 0, move_speed = 0, search_area_width = 0, atk_type = 0;
        double normal_atk_cast_time = 0;
        int cutin = 0, visual_change_flag = 0;
        std::string comment;
    )
    PRIMARY_KEY(unit_id)
};

}

class MasterUnitEnemyData final : public MasterTable<Master::UnitEnemyData> {
public:
    void SetUp(MasterUnitData& units);   // adds them there
};
