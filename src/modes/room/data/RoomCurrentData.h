// One floor of a room: what stands and hangs there, its floor and its walls, and what was made on it.
#pragma once

#include "data/RoomRecords.h"
#include "modes/room/data/RoomItemData.h"

class RoomMapDataController;

class RoomCurrentData {
public:
    using Warehouse = Dictionary<int, Shared<RoomItemWarehouseData>>;   // by serial ids

    // Takes what it places out of the items that are left. What the player doesn't have, what lies off the grid and
    // what would stand on something else isn't placed.
    RoomCurrentData(const RoomFloorLayout& layout, const List<RoomUserItem>& possessItemList,
                    Warehouse& refUseRoomItemDic);

    void AddProductItemData(int serialId, int productNum, int stockSec, int64_t lastCalcTime);
    int CalcProductItemNum() const;   // all that can be collected
    int CalcProductItemNum(int serialId) const;
    int64_t CalcProductPushTime(int rewardId) const;   // when the first item that makes it is full; 0: none does

    Shared<RoomItemSetData> SearchNowLvUpItem() const;   // or null

    // Whether it fits where its data says. Then its cells are taken.
    static bool TakePlace(RoomMapDataController& grid, const RoomItemSetData& item, RoomDefine::eItemType itemType);

    // As the server takes it; saved layouts name kinds of items instead of single ones
    RoomFloorLayout GenerateRoomFloorLayout(int bgSerialId) const;
    RoomFloorLayoutForMyset GenerateRoomFloorLayoutForMyset(int bgItemId) const;

    // Never null: a floor without one has an item of the default kind that nobody owns (serial id 0).
    Shared<RoomItemWarehouseData> FloorTheme, WallTheme;
    Dictionary<int, Shared<RoomItemSetData>> ItemSetDataDic;   // by serial id
    Dictionary<int, Shared<RoomItemProductData>> ProductItemDataDic;

private:
    void initRoomItemLayout(const List<RoomItemPosition>& layoutArray, RoomDefine::eItemType itemType,
                            Warehouse& useItemDic);
};
