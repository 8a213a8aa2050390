// In which order a unit attacks and uses its skills: an opening, then a loop.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitAttackPattern {
    COLUMNS(
        int pattern_id = 0, unit_id = 0;
        int loop_start = 0, loop_end = 0;   // places, counted from 1
        // 1 is the plain attack, 1001 the first main skill, 2001 the first special skill
        List<int> COLUMN(atk_pattern_1) PatternList = List<int>(20);
    )
    PRIMARY_KEY(pattern_id)
};

}

class MasterUnitAttackPattern final : public MasterTable<Master::UnitAttackPattern> {};
