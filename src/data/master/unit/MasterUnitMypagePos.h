// Where characters stand on the home screen.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitMypagePos {
    COLUMNS(
        int id = 0;
        double pos_x = 0, pos_y = 0, scale = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterUnitMypagePos final : public MasterTable<Master::UnitMypagePos> {};
