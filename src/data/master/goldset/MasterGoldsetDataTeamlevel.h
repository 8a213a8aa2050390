// The gold that every purchase gives at each level of the player.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct GoldsetDataTeamlevel {
    COLUMNS(
        int TeamLevel = 0, InitialGetGoldCount = 0;
    )
    PRIMARY_KEY(TeamLevel)
};

}

class MasterGoldsetDataTeamlevel final : public MasterTable<Master::GoldsetDataTeamlevel> {};
