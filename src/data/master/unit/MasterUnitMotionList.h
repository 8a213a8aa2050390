// Which units have special motions.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitMotionList {
    COLUMNS(
        int unitId = 0, spMotion = 0;
    )
    PRIMARY_KEY(unitId)
};

}

class MasterUnitMotionList final : public MasterTable<Master::UnitMotionList> {
public:
    // Takes a unit id, not a position. A unit without a row gives false, just like one whose
    // spMotion is 0.
    bool operator[](int unitId);
};
