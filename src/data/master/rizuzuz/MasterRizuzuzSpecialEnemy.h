// The enemies in the battles against special bosses.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzSpecialEnemy {
    COLUMNS(
        int enemy_id = 0;                        // a unit
        int event_id = 0, mode = 0, order = 0;   // the phase, and the place in it
        int initial_position = 0;
        int enemy_point = 0;
    )
    PRIMARY_KEY(enemy_id)
};

}

class MasterRizuzuzSpecialEnemy final : public MasterTable<Master::RizuzuzSpecialEnemy> {};
