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
};

}

class MasterRizuzuzMap final : public MasterTable<Master::RizuzuzMap> {
public:
    struct RizuzuzMapData {
        int MapId = 0;
        std::string Name;
        List<int> AreaIdList;
    };
    RizuzuzMapData GetRizuzuzMapData(int courseId)   // empty without a row
    {
        auto map = Get(courseId);
        if (!map)
            return {};
        RizuzuzMapData data{map->map_id, map->name, {}};
        for (int area = map->start_area_id; area <= map->end_area_id; area++)
            data.AreaIdList.Add(area);
        return data;
    }
};
