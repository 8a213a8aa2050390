/*
 * Works out the whole result in the constructor, in a fixed order. The pieces on the floor and in
 * the store are listed first; then those that can't be taken away are set, the remaining places on
 * floor and wall are filled, and the themes are looked up. Meanwhile mapCtrl keeps the cells that
 * are taken, and errorStatus the kinds that failed. A piece that is placed leaves its list, so it
 * isn't used twice.
 */
#include "modes/room/layout/RoomMysetCurrentData.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomSetup.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRules.h"

using enum eRoomMysetError;

RoomMysetCurrentData::RoomMysetCurrentData(const RoomAllDataManager& house, const RoomWholeLayoutForMyset& mysetLayout)
{
    const RoomCurrentData& floor = *house.CurrentRoomData;
    // Starts with all that stands on the floor and shrinks as pieces stay or are used again.
    for (const auto& [serialId, item] : floor.ItemSetDataDic)
        ReceiptList.Add(item);
    house.FetchEachWarehouseDataList(
        [this](int, const RoomAllDataManager::Stored& stored, int) { storedList.AddRange(stored); });

    const RoomFloorLayoutForMyset& layout = *mysetLayout.floorLayout;
    // Copies, because places are struck off as they are served while the saved layout must remain
    // whole.
    Places floorPlaces = layout.floor, wallPlaces = layout.wall;
    // Has to come before the filling: otherwise movable pieces could take the cells of those that
    // can't go, and a second piece would be sought for places already served.
    KeepWhatStays(floor, floorPlaces, wallPlaces);
    SetupItems(floorPlaces, eItemType::Floor);
    SetupItems(wallPlaces, eItemType::Wall);

    using enum eRoomItemDefaultThemeId;
    RoomTheme theme = layout.theme ? *layout.theme : RoomTheme();
    FloorTheme = FindTheme(theme.floorTheme, Floor, eItemType::FloorTheme, *floor.FloorTheme);
    WallTheme = FindTheme(theme.wallTheme, Wall, eItemType::WallTheme, *floor.WallTheme);
    BgTheme = FindTheme(mysetLayout.backgroundTheme, Bg, eItemType::BgTheme, *house.BgData);
}

bool RoomMysetCurrentData::CheckStay(const RoomCurrentData& floor, const RoomItemSetData& item)
{
    return !item.MasterItem->enableRemove || item.LevelUpEndTime > 0 || floor.CalcProductItemNum(item.SerialID) > 0;
}

// They go where the layout has such a thing, as soon as nothing else that stays is in the way.
void RoomMysetCurrentData::KeepWhatStays(const RoomCurrentData& floor, Places& floorPlaces, Places& wallPlaces)
{
    List<Shared<RoomItemSetData>> staying;
    ReceiptList.RemoveAll([&](const Shared<RoomItemSetData>& item) {
        if (!CheckStay(floor, *item))
            return false;
        // The dictionary and the list share one copy, so moving it changes the result but not the
        // piece in the room.
        staying.Add(ItemSetDataDic.Add(item->SerialID, MakeShared<RoomItemSetData>(*item)));
        return RoomCurrentData::TakePlace(mapCtrl, *item, item->MasterItem->ItemType());
    });
    auto placesOf = [&](const RoomItemSetData& item) -> Places& {
        return item.MasterItem->ItemType() == eItemType::Wall ? wallPlaces : floorPlaces;
    };
    // Repeated until a round moves nothing, since each move may free cells for another piece. A
    // safe that wants 3, 3 fails while a lamp is there, and succeeds in the next round if the lamp
    // has gone to 1, 1. It ends because each move uses up a piece.
    while (staying.RemoveAll([&](auto& item) { return MoveToPlaceOf(*item, placesOf(*item)); }) > 0)
        ;
    // Each piece that couldn't move uses up one place of its kind, so SetupItems doesn't look for
    // another. If the layout has no such place, the piece stays without an error.
    for (const Shared<RoomItemSetData>& item : staying) {
        Places& places = placesOf(*item);
        for (int i = 0; i < places.Count(); i++)
            if (places[i].roomItemId == item->ItemID) {
                SetError(AlreadySetDisableReceipt, item->ItemID);
                places.RemoveAt(i);
                break;
            }
    }
}

bool RoomMysetCurrentData::MoveToPlaceOf(RoomItemSetData& item, Places& places)
{
    eItemType type = item.MasterItem->ItemType();
    int width = item.MasterSetup->gridWidth, height = item.MasterSetup->gridHeight;
    // Its own cells are freed first, so a piece may move by less than its width: a table on x 2
    // and 3 can go to 3 and 4.
    if (type == eItemType::Wall)
        mapCtrl.RemoveWallFlag(item.Pos, width, height);
    else
        mapCtrl.RemoveFloorFlag(item.Pos, width, height, item.DirType);
    RoomItemSetData moved = item;
    for (int i = 0; i < places.Count(); i++) {
        moved.Pos = {places[i].x, places[i].y};
        moved.DirType = RoomDefine::DirType(places[i].direction);
        // The kind is compared first, because TakePlace marks the cells when it succeeds.
        if (places[i].roomItemId != item.ItemID || !RoomCurrentData::TakePlace(mapCtrl, moved, type))
            continue;
        item = moved;
        places.RemoveAt(i);
        return true;
    }
    // Nothing fitted, so the old cells are taken again; otherwise another piece could be put on
    // top of this one.
    RoomCurrentData::TakePlace(mapCtrl, item, type);
    return false;
}

// Whatever finds no piece, or no room, remains in the list.
void RoomMysetCurrentData::SetupItems(Places& places, eItemType type)
{
    // Goes backwards, so that RemoveAt doesn't shift places still to be visited. It also means
    // that the last places are served first when pieces are short.
    for (int i = places.Count() - 1; i >= 0; i--)
        if (SetupItem(places[i], type))
            places.RemoveAt(i);
    // This reason is added even where SetupItem noted a closer one; the text then shows the one
    // that comes first in the order of errors.
    for (const RoomItemPositionForMyset& place : places)
        SetError(NotFoundFromWarehouse, place.roomItemId);
}

// Searches from the end and returns -1 when there is none, also for an empty list.
template <class Item>
static int FindLast(const List<Shared<Item>>& items, int itemId)
{
    int last = items.Count() - 1;
    while (last >= 0 && items[last]->ItemID != itemId)
        last--;
    return last;
}

bool RoomMysetCurrentData::SetupItem(const RoomItemPositionForMyset& place, eItemType type)
{
    int inStore = FindLast(storedList, place.roomItemId);
    // The floor is searched only if the store has none, so pieces on the floor are used last.
    int onFloor = inStore < 0 ? FindLast(ReceiptList, place.roomItemId) : -1;
    if (inStore < 0 && onFloor < 0)
        return false;
    // Checked after the search, so a kind that the player lacks is reported as missing even when
    // the floor is full. Pieces that stay count towards the limit.
    if (ItemSetDataDic.Count() >= RoomDefine::SET_ROOM_ITEM_MAX) {
        SetError(SetMax, place.roomItemId);
        return false;
    }
    const RoomItemWarehouseData& piece = inStore < 0 ? *ReceiptList[onFloor] : *storedList[inStore];
    auto item = MakeShared<RoomItemSetData>(piece.SerialID, piece.ItemID, piece.Level, RoomPos{place.x, place.y},
                                            RoomDefine::DirType(place.direction), 0);
    // Up to here no list has changed, so a piece that doesn't fit here is still there for another
    // place of its kind.
    if (!RoomCurrentData::TakePlace(mapCtrl, *item, type)) {
        SetError(AlreadySetDisableReceipt, place.roomItemId);
        return false;
    }
    ItemSetDataDic.Add(item->SerialID, item);
    if (inStore < 0)
        ReceiptList.RemoveAt(onFloor);
    else
        storedList.RemoveAt(inStore);
    return true;
}

// Instead of one that is gone comes the one with which rooms begin, or none at all.
Shared<RoomItemWarehouseData> RoomMysetCurrentData::FindTheme(int itemId, eRoomItemDefaultThemeId otherwise,
                                                              eItemType type, const RoomItemWarehouseData& now)
{
    // The theme in use needs no search in the store and gives no error.
    if (now.ItemID == itemId)
        return MakeShared<RoomItemWarehouseData>(now);
    // The wanted theme is tried first, then the default. A miss records the wanted id in both
    // rounds, so the message names what the layout asked for: if 60011 is gone and 24 is in the
    // store, 24 is returned with an error for 60011.
    for (int wanted : {itemId, static_cast<int>(otherwise)}) {
        int found = FindLast(storedList, wanted);
        if (found >= 0 && storedList[found]->MasterItem->ItemType() == type)
            return storedList[found];
        SetError(NotFoundFromWarehouse, itemId);
    }
    return MakeShared<RoomItemWarehouseData>(now);
}

std::string RoomMysetCurrentData::GetMysetErrorStatusText() const
{
    // The index is the value of eRoomMysetError, so the order here must follow that enum.
    constexpr eTextId REASONS[] = {eTextId::ROOM_MYSET_SETMAX_ERROR, eTextId::ROOM_MYSET_ALREADY_SET_ERROR,
                                   eTextId::ROOM_MYSET_EXIST_NOTSET_ITEM};
    for (int error = 0; error < errorStatus.Count(); error++) {
        const List<int>& items = errorStatus[error];
        if (items.IsEmpty())
            continue;
        auto first = RoomUtil::GetRoomItemConsiderationChangeItem(items[0]);
        std::string name = first ? first->name : "?";
        // The lists hold kinds without duplicates, so two missing stools still give the plain
        // name. With several kinds only the first is named, in a text of its own.
        return ConstText::Format(
            REASONS[error], items.Count() == 1 ? name : ConstText::Format(eTextId::ROOM_EFFECT_DESCRIPTION_ELSE, name));
    }
    return "";
}
