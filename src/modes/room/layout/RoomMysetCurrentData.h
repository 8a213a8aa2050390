// What a saved layout makes of the floor on the screen. It names kinds of furniture; this finds the player's own pieces
// for them, in his store and on that floor, and says what is wrong. Nothing in the room changes.
#pragma once

#include "modes/room/data/RoomCurrentData.h"
#include "modes/room/data/RoomMapDataController.h"

class RoomAllDataManager;

class RoomMysetCurrentData {
public:
    RoomMysetCurrentData(const RoomAllDataManager& house, const RoomWholeLayoutForMyset& mysetLayout);

    Dictionary<int, Shared<RoomItemSetData>> ItemSetDataDic;   // all that stands on the floor then, by serial id
    List<Shared<RoomItemSetData>> ReceiptList;                 // what stands there now, and goes to the store
    Shared<RoomItemWarehouseData> FloorTheme, WallTheme, BgTheme;
    int CountStored() const { return storedList.Count() + ReceiptList.Count(); }   // then

    bool HasError(eRoomMysetError error) const { return !errorStatus[static_cast<int>(error)].IsEmpty(); }
    std::string GetMysetErrorStatusText() const;   // what has no place, and why; of several reasons the first

    // It can't be taken away: it is fixed, rises in level, or has something to collect.
    static bool CheckStay(const RoomCurrentData& floor, const RoomItemSetData& item);

private:
    using Places = List<RoomItemPositionForMyset>;
    using eItemType = RoomDefine::eItemType;

    void KeepWhatStays(const RoomCurrentData& floor, Places& floorPlaces, Places& wallPlaces);
    bool MoveToPlaceOf(RoomItemSetData& item, Places& places);
    void SetupItems(Places& places, eItemType type);
    bool SetupItem(const RoomItemPositionForMyset& place, eItemType type);
    Shared<RoomItemWarehouseData> FindTheme(int itemId, eRoomItemDefaultThemeId otherwise, eItemType type,
                                            const RoomItemWarehouseData& now);
    void SetError(eRoomMysetError error, int itemId) { errorStatus[static_cast<int>(error)].AddIfNoContains(itemId); }

    List<List<int>> errorStatus = List<List<int>>(static_cast<int>(eRoomMysetError::Max));   // the kinds of things
    List<Shared<RoomItemWarehouseData>> storedList;
    RoomMapDataController mapCtrl;
};
