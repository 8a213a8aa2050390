// The background behind a character, and how the character stands before it.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitBackground {
    COLUMNS(
        int unitId = 0;
        std::string unit_name;
        int bgId = 0;
        std::string bgName;
        double position = 0;
        int faceType = 0;
    )
    PRIMARY_KEY(unitId)
};

}

class MasterUnitBackground final : public MasterTable<Master::UnitBackground> {};
