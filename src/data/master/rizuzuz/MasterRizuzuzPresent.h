// What players are given in a story event: a scene, then a dialog with up to five gifts.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzPresent {
    COLUMNS(
        int id = 0, event_id = 0;
        std::string dialog_title, dialog_text;
        int condition_quest_id = 0, condition_boss_id = 0, condition_mission_id = 0;
        int adv_id = 0;   // the scene
        List<int> item_type = List<int>(5), item_id = List<int>(5), item_num = List<int>(5);
    )
    PRIMARY_KEY(id)

    List<InventoryInfo> PresentInfoList() const { return RewardSlots::RewardsOf(item_type, item_id, item_num); }
};

}

class MasterRizuzuzPresent final : public MasterTable<Master::RizuzuzPresent> {
public:
    RowsWith<int> GetListWithEventId{this, "event_id"};
};
