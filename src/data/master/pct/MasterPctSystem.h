// The settings of the tap minigame: its one row, with the id 1.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctSystem {
    COLUMNS(
        int id = 0, pct_base_speed = 0;
        int fever_point_max = 0, fever_time = 0;                // in seconds
        int fever_revention_time = 0;                           // how long taps are ignored after it, in milliseconds
        int pct_time = 0;                                       // of a game, in seconds
        int chara1 = 0, chara2 = 0;                             // the units that can be played
        int chara1_gauge_choice = 0, chara2_gauge_choice = 0;   // their track: 1 straight, 2 round
    )
    PRIMARY_KEY(id)
};

}

class MasterPctSystem final : public MasterTable<Master::PctSystem> {};
