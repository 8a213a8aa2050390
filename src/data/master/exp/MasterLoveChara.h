// The bond points that a character has at each level of its bond.
#pragma once

#include "data/master/exp/UnitExpTable.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct LoveChara {
    COLUMNS(
        int love_level = 0, total_love = 0;
        int unlocked_class = 0, rarity = 0;   // the level opens once this form of the character has that many stars
    )
    PRIMARY_KEY(love_level)
};

}

class MasterLoveChara final : public MasterTable<Master::LoveChara>, public ExpLevels {
public:
    void Setup();
};
