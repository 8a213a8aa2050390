// The courses of the world map, each a run of areas.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct Worldmap {
    COLUMNS(
        int course_id = 0;
        std::string name;
        int map_id = 0;
        std::string sheet_id, que_id;   // its music
        int start_area_id = 0, end_area_id = 0;
    )
    PRIMARY_KEY(course_id)
};

}

class MasterWorldmap final : public MasterTable<Master::Worldmap> {};
