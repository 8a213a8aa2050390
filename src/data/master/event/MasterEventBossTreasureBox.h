// The ten treasures that the boss of a story event may leave. The server tells which, counted from 1.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventBossTreasureBox {
    COLUMNS(
        int event_boss_treasure_box_id = 0;
        List<int> COLUMN(treasure_type) treasureTypes = List<int>(10);   // an eBattleTreasureBoxType each
        List<int> event_boss_treasure_content_id = List<int>(10), each_odds = List<int>(10);
    )
    PRIMARY_KEY(event_boss_treasure_box_id)
};

}

class MasterEventBossTreasureBox final : public MasterTable<Master::EventBossTreasureBox> {};
