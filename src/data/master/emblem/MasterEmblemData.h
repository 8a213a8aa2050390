// The emblems that a player can earn and show.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EmblemData {
    COLUMNS(
        int emblem_id = 0, disp_oder = 0, type = 0;
        std::string emblem_name;
        int description_mission_id = 0;   // the mission that tells how it is earned, or 0
        int event_emblem = 0;             // 1: that one is a rizuzuz_emblem_mission
        std::string start_time, end_time;
    )
    PRIMARY_KEY(emblem_id)
};

}

class MasterEmblemData final : public MasterTable<Master::EmblemData> {};
