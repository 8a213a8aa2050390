// Packs that are bought once and then give something each day. The mission list shows them as missions.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SeasonPack {
    COLUMNS(
        int id = 0;   // some are eSeasonPackId
        int mission_id = 0;
        int disp_order = 0, category_icon = 0;
        std::string receive_text, after_text;   // before and after the day's reward was taken
        int term = 0, repurchase_day = 0;       // in days
        int group_id = 0, system_id_1 = 0, add_num_1 = 0, item_record_id = 0, reward_rate_1 = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterSeasonPack final : public MasterTable<Master::SeasonPack> {
public:
    RowWith<int> GetWithMissionId{this, "mission_id"};
};
