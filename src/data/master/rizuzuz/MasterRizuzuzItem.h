// The items that belong to a story event.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzItem {
    COLUMNS(
        int event_id = 0, boss_ticket_id = 0, gacha_ticket_id = 0;
        List<int> unit_material_id = List<int>(10);
    )
    PRIMARY_KEY(event_id)
};

}

class MasterRizuzuzItem final : public MasterTable<Master::RizuzuzItem> {};
