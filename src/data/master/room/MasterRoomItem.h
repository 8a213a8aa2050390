// The furniture and the themes of rooms.
#pragma once

#include "data/RoomDefine.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomChange;
struct RoomEffect;
struct RoomSetup;

struct RoomItem {
    COLUMNS(
        int id = 0;
        uint8_t itemType = 0;
        uint16_t category = 0;
        std::string name;
        int maxLevel = 0;
        bool enableRemove = false;   // the player can take it away
        uint16_t maxPossessionNum = 0;
        int COLUMN(effect_id_1) effectID1 = 0;   // in room_effect, or 0
        std::string shopStart, shopEnd, shopNewDispEnd;
        int costItemNum = 0, soldPrice = 0;   // a price below 0: it isn't sold
        uint8_t shopOpenType = 0;
        int shopOpenId = 0, shopOpenValue = 0;
        int sort = 0;   // its place in the shop
    )
    PRIMARY_KEY(id)

    RoomDefine::eItemType ItemType() const { return RoomDefine::eItemType(itemType); }
    eRoomItemCategory ItemCategory() const { return eRoomItemCategory(category); }
    bool EnableLevelUp() const { return maxLevel != 1; }
    bool IsShowRestItemNum() const { return maxPossessionNum > 1; }

    // The rows of other tables that belong to it, if there are any.
    Ref<const RoomSetup> SetupParam() const;
    Ref<const RoomEffect> EffectParam() const;

    // For a time another item stands in for it: 0 and empty texts if none ever does.
    int ChangeId() const;
    std::string ChangeStart() const;
    std::string ChangeEnd() const;

private:
    Ref<const RoomChange> ChangeParam() const;
};

}

class MasterRoomItem final : public MasterTable<Master::RoomItem> {
public:
    struct ShopInfo {
        int64_t StartUnixTime, EndUnixTime;   // an end of 0 is none
        int CostItemNum;                      // of its first item, which speaks for all
    };

    int64_t CalcLatestShopStartUnixTime(int64_t nowUnixTime);   // when the newest of the open sales began, or 0

private:
    Dictionary<std::string, ShopInfo> shopInfoDict;   // by the texts of its times
};
