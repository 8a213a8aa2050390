// The maps of story events, each for a range of areas.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzMap {
    COLUMNS(
        int course_id = 0, event_id = 0;
        std::string name;
        int map_id = 0;
        std::string sheet_id, que_id;   // the music
        int start_area_id = 0, end_area_id = 0;
    )
    PRIMARY_KEY(course_id)

    List<int> AreaIdList() const
    {
        List<int> areas;
        for (int area = start_area_id; area <= end_area_id; area++)
            areas.Add(area);
        return areas;
    }
};

}

class MasterRizuzuzMap final : public MasterTable<Master::RizuzuzMap> {};
