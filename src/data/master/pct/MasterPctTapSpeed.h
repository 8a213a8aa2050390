// How fast the tap minigame runs from a combo on.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctTapSpeed {
    COLUMNS(
        int id = 0, combo_count = 0;
        int speed_magnification = 0;   // in thousandths of the base speed
    )
    PRIMARY_KEY(id)
};

}

class MasterPctTapSpeed final : public MasterTable<Master::PctTapSpeed> {};
