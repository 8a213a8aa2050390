// The levels of the cake in the tap minigame. Any one of the numbers raises it from this level to the next.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctGamingMotion {
    COLUMNS(
        int motion_id = 0;   // the level
        int perfect_count = 0, good_count = 0, nice_count = 0, point = 0;
    )
    PRIMARY_KEY(motion_id)
};

}

class MasterPctGamingMotion final : public MasterTable<Master::PctGamingMotion> {};
