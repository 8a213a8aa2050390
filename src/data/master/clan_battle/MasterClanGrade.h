// The grade that a clan has by its rank.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanGrade {
    COLUMNS(
        int clan_grade_id = 0;
        int rank_from = 0, rank_to = 0;   // -1: no end
    )
    PRIMARY_KEY(clan_grade_id)
};

}

class MasterClanGrade final : public MasterTable<Master::ClanGrade> {};
