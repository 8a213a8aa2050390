// Places on the area maps that lead to other features than quests.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ContentMapData {
    COLUMNS(
        int content_map_id = 0;
        std::string name;
        int map_type = 0, area_id = 0;
        int condition_quest_id = 0;   // that opens it
        int quest_position_x = 0, quest_position_y = 0, icon_id = 0;
        int system_id = 0;   // the feature, an eSystemId
        std::string start_time, end_time;
    )
    PRIMARY_KEY(content_map_id)
};

}

class MasterContentMapData final : public MasterTable<Master::ContentMapData> {};
