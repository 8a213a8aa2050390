// How much more points a combo brings in the tap minigame.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctComboCoefficient {
    COLUMNS(
        int id = 0, combo_min = 0, combo_max = 0;
        int combo_coefficient = 0;   // in thousandths
    )
    PRIMARY_KEY(id)
};

}

class MasterPctComboCoefficient final : public MasterTable<Master::PctComboCoefficient> {};
