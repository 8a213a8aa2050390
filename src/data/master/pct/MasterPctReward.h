// What the points of the tap minigame give. Those of one type follow each other by the points that they take.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctReward {
    COLUMNS(
        int id = 0;
        int pct_point_type = 0;   // 0: all points that the player ever made
        int pct_point = 0;        // from which on it is given
        std::string mission_detail;
        List<int> reward_type = List<int>(5), reward_id = List<int>(5), reward_count = List<int>(5);   // id 0: none
    )
    PRIMARY_KEY(id)
};

}

class MasterPctReward final : public MasterTable<Master::PctReward> {
public:
    RowsWith<int> GetListWithPctPointType{this, "pct_point_type"};
};
