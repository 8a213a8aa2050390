// How fruits appear in the tap minigame. One row is drawn for each game, so the ids have no gaps.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctSystemFruits {
    COLUMNS(
        int id = 0;
        int last_time = 0;                // fruits appear in the last so many seconds
        int appearance = 0;               // how many at once
        int bar_split = 0;                // places along the track
        int appearance_chara_odds = 0;    // of the fruit that belongs to the character, in percent
        std::string appearance_pattern;   // for each place, "1-0-1": above 0 is a fruit; or empty: any places
        int wait_time = 0;                // until the next ones, in milliseconds
    )
    PRIMARY_KEY(id)
};

}

class MasterPctSystemFruits final : public MasterTable<Master::PctSystemFruits> {};
