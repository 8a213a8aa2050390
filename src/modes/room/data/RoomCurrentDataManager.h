// The floor on the screen while the player changes it, and what of it the server must hear when he leaves.
#pragma once

#include "core/Singleton.h"
#include "modes/room/data/RoomCurrentData.h"

class RoomAllDataManager;

class RoomCurrentDataManager final : public Singleton<RoomCurrentDataManager> {
public:
    using DirType = RoomDefine::DirType;

    void Init();
    void SetCurrentRoomData();   // the floor that the data store shows; there is no copy

    void SetUpdateApiEnable(RoomDefine::eItemType itemType);   // something of that kind has changed
    bool IsUpdateApi(eRoomUpdateFlag type) const { return updateFlag[static_cast<int>(type)]; }
    bool IsUpdateApiAny() const;
    void ClearUpdateApiEnable();

    Shared<RoomItemWarehouseData> FloorTheme() const { return currentData->FloorTheme; }
    Shared<RoomItemWarehouseData> WallTheme() const { return currentData->WallTheme; }
    Dictionary<int, Shared<RoomItemSetData>>& ItemSetDataDic() const { return currentData->ItemSetDataDic; }
    Dictionary<int, Shared<RoomItemProductData>>& ProductItemDataDic() const { return currentData->ProductItemDataDic; }

    void AddFloorThemeData(int serialID, int itemID, int level);   // the old one goes to the warehouse
    void AddWallThemeData(int serialID, int itemID, int level);

    Shared<RoomItemSetData> AddSetUpData(int serialID, int itemID, int level, RoomPos pos, DirType dirType,
                                         int64_t levelUpEndTime);
    Shared<RoomItemSetData> SetupItem(int serialId, int itemId, int itemLevel, RoomPos pos, DirType dirType,
                                      int64_t levelUpEndTime);   // from the warehouse
    void DeleteSetUpItem(int deleteSerialID);
    void ReceiptItem(int serialId, int itemId, int level);       // into the warehouse
    void UpdateSetData(Shared<RoomItemSetData> updateData);
    void UpdateTempSetItemDataToNewSerialId(int newSerialId);    // what was placed from the shop is bought

    int CountAreaSetItemTotal() const { return currentData->ItemSetDataDic.Count(); }
    bool CheckEnableSetItemSpace() const;
    Shared<RoomItemProductData> GetProductItemData(int serialID) const;   // or null

    int FloorID = 1;   // of this floor; the data store may be on its way to another

private:
    Shared<RoomAllDataManager> allDataManager;
    List<bool> updateFlag = List<bool>(static_cast<int>(eRoomUpdateFlag::Max));
    Shared<RoomCurrentData> currentData;
};
