// When the tower is open.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct TowerSchedule {
    COLUMNS(
        int tower_schedule_id = 0;
        int max_tower_area_id = 0;   // the highest that is open
        int opening_story_id = 0;
        std::string start_time, end_time, count_start_time, recovery_disable_time;
    )
    PRIMARY_KEY(tower_schedule_id)
};

}

class MasterTowerSchedule final : public MasterTable<Master::TowerSchedule> {
public:
    RowWith<int> GetWithOpeningStoryId{this, "opening_story_id"};
};
