// The experience that a player has at each level, and the stamina that comes with it.
#pragma once

#include "data/master/exp/UnitExpTable.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct ExperienceTeam {
    COLUMNS(
        int team_level = 0, total_exp = 0;
        int max_stamina = 0, over_limit_stamina = 0, recover_stamina_count = 0;
    )
    PRIMARY_KEY(team_level)
};

}

class MasterExperienceTeam final : public MasterTable<Master::ExperienceTeam>, public ExpLevels {
public:
    void Setup();
};
