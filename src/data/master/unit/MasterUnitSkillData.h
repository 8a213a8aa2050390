// The skills of each unit. 0 is an empty place.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// A list's COLUMN names the first of its numbered columns: main_skill_1 with ten places reads up
// to main_skill_10, so the length must match the table.
struct UnitSkillData {
    COLUMNS(
        int unit_id = 0;
        int union_burst = 0, union_burst_evolution = 0;
        List<int> COLUMN(main_skill_1) MainSkillIds = List<int>(10);
        List<int> COLUMN(main_skill_evolution_1) MainSkillEvolutionIds = List<int>(2);
        List<int> COLUMN(ex_skill_1) ExSkillIds = List<int>(5);
        List<int> COLUMN(ex_skill_evolution_1) ExSkillEvolutionIds = List<int>(5);
        List<int> COLUMN(sp_skill_1) SpSkillIds = List<int>(5);
    )
    PRIMARY_KEY(unit_id)

    List<int> UnionBurstIds() const { return {union_burst}; }
    // The list has one entry even if the id is 0, so check the entry, not the count.
    List<int> UnionBurstEvolutionIds() const { return {union_burst_evolution}; }
};

}

class MasterUnitSkillData final : public MasterTable<Master::UnitSkillData> {};
