// The steps of the gauge that the points of a whole clan fill. Those of a group follow each other as in the table.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanCostGroup {
    COLUMNS(
        int id = 0, cost_group_id = 0, difficulty = 0;
        int count = 0;   // -1: the step has no end
        int cost = 0;    // the points, from the very beginning, at which the step ends
    )
    PRIMARY_KEY(id)
};

}

class MasterClanCostGroup final : public MasterTable<Master::ClanCostGroup> {
public:
    RowsWith<int> GetListWithCostGroupId{this, "cost_group_id"};
};
