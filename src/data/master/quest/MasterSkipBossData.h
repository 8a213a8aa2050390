// How a boss appears when it is defeated with tickets.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SkipBossData {
    COLUMNS(
        int boss_id = 0;
        int skip_motion_id = 0;   // the unit to show
        int skip_bg_id = 0;
        int skip_position_x = 0, skip_position_y = 0;
        double skip_scale_x = 0, skip_scale_y = 0;
    )
    PRIMARY_KEY(boss_id)
};

}

class MasterSkipBossData final : public MasterTable<Master::SkipBossData> {};
