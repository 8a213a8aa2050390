// What a try against a special boss costs, by how many there were.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzSpecialBossTicketCount {
    COLUMNS(
        int id = 0;
        int challenge_count_from = 0, challenge_count_to = 0;   // below 0: no end
        int use_ticket_num = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterRizuzuzSpecialBossTicketCount final : public MasterTable<Master::RizuzuzSpecialBossTicketCount> {};
