// The areas of the tower, from the ground up.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct TowerAreaData {
    COLUMNS(
        int tower_area_id = 0;
        int max_floor_num = 0;   // its highest floor; floors are counted through all areas
        int area_bg = 0;
        std::string tower_bgm;
    )
    PRIMARY_KEY(tower_area_id)
};

}

class MasterTowerAreaData final : public MasterTable<Master::TowerAreaData> {};
