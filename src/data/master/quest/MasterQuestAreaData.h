// The areas in which quests lie, each with a map of its own.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct QuestAreaData {
    COLUMNS(
        int area_id = 0;
        std::string area_name;
        int map_type = 0;               // an eWorldMapType
        std::string sheet_id, que_id;   // the map's music
        std::string start_time, end_time;
    )
    PRIMARY_KEY(area_id)
};

}

class MasterQuestAreaData final : public MasterTable<Master::QuestAreaData> {
public:
    List<int> QuestAreaList;   // the normal areas of the main story

    void Setup();
};
