// The rank at which each of a unit's skills opens.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnlockSkillData {
    COLUMNS(
        int promotion_level = 0, unlock_skill = 0;   // the place of the skill: 201 is the first main skill
    )
    PRIMARY_KEY(unlock_skill)
};

}

class MasterUnlockSkillData final : public MasterTable<Master::UnlockSkillData> {};
