// Gold that a skill costs on its way to a level.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SkillCost {
    COLUMNS(
        int target_level = 0, cost = 0;
    )
    PRIMARY_KEY(target_level)
};

}

class MasterSkillCost final : public MasterTable<Master::SkillCost> {
public:
    // 0 for a level that the table doesn't reach.
    int GetUseCost(int beforeLevel, int afterLevel);
};
