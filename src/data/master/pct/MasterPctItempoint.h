// How much more points an item brings in the tap minigame.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct PctItempoint {
    COLUMNS(
        int id = 0, item_id = 0;
        int pct_point_coefficient = 0;   // in thousandths
    )
    PRIMARY_KEY(id)
};

}

class MasterPctItempoint final : public MasterTable<Master::PctItempoint> {
public:
    RowsWith<int> GetListWithItemId{this, "item_id"};
};
