// The experience that a unit has at each level.
#pragma once

#include "data/master/exp/UnitExpTable.h"
#include "data/master/table/MasterTable.h"

namespace Master {

// Joins the table's rows with the level dictionary of ExpLevels, which stays empty until Setup has
// run.
struct ExperienceUnit {
    COLUMNS(
        int unit_level = 0, total_exp = 0;
    )
    PRIMARY_KEY(unit_level)
};

}

class MasterExperienceUnit final : public MasterTable<Master::ExperienceUnit>, public ExpLevels {
public:
    void Setup();
    // One below the number of levels: with levels 1 to 3 this is 2, while LimitMaxLevel gives 3.
    int LevelMax() const { return ExpTableDic().Count() - 1; }
    int LimitMaxLevel() const { return ExpTableDic().Count(); }
};
