// The ranges of levels in which a clan looks for new members.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanInviteLevelGroup {
    COLUMNS(
        int level_group_id = 0;
        int team_level_from = 0, team_level_to = 0;
    )
    PRIMARY_KEY(level_group_id)
};

}

class MasterClanInviteLevelGroup final : public MasterTable<Master::ClanInviteLevelGroup> {};
