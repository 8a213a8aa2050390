// What an item is at each level, and what it takes to raise it to the next.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomItemDetail {
    COLUMNS(
        int roomItemId = 0;
        uint8_t level = 0;
        std::string item_detail;

        uint16_t COLUMN(lvup_trigger_type) levelUpType = 0;   // 201: a mission must have been done
        int COLUMN(lvup_trigger_id) levelUpId = 0;            // which one
        int COLUMN(lvup_trigger_value) levelUpValue = 0;      // the level that the player needs
        uint16_t COLUMN(lvup_trigger_type_2) levelUpType2 = 0;
        int COLUMN(lvup_trigger_id_2) levelUpId2 = 0, COLUMN(lvup_trigger_value_2) levelUpValue2 = 0;

        uint16_t COLUMN(lvup_item1_type) levelUpItemType1 = 0;
        int COLUMN(lvup_item1_num) levelUpItemNum1 = 0;   // the price
        int COLUMN(lvup_time) levelUpTime = 0;            // in seconds
    )
    PRIMARY_KEY(roomItemId, level)

    std::string name() const;   // the description, with its line breaks
};

}

class MasterRoomItemDetail final : public MasterTable<Master::RoomItemDetail> {
public:
    RowsWith<int, int> GetListWithLvupTriggerTypeAndLvupTriggerId{this, "levelUpType, levelUpId"};
    RowsWith<int, int> GetListWithLvupTriggerType2AndLvupTriggerId2{this, "levelUpType2, levelUpId2"};

    Row GetDataFromIdLevel(int id, int level) { return Get(id, static_cast<uint8_t>(level)); }
};
