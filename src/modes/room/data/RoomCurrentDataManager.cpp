/*
 * Edits the floor that the data store shows: the object is shared, so the store sees a change at
 * once, and items move between this floor and the store's warehouse. Init has to run before
 * SetCurrentRoomData, and that before anything that touches the floor. Editing marks nothing for
 * the server; the flags change through SetUpdateApiEnable and ClearUpdateApiEnable alone.
 */
#include "modes/room/data/RoomCurrentDataManager.h"

#include "data/master/room/MasterRoomItem.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "player/UserData.h"
#include "ui/setting/LocalPushManager.h"

void RoomCurrentDataManager::Init()
{
    allDataManager = RoomAllDataManager::Instance();
    FloorID = 1;
    ClearUpdateApiEnable();
}

void RoomCurrentDataManager::SetCurrentRoomData()
{
    // The number is a copy and the floor a shared pointer, so both stay with this floor until the
    // next call, even if the store turns to another.
    FloorID = allDataManager->FloorID;
    currentData = allDataManager->CurrentRoomData;
}

void RoomCurrentDataManager::SetUpdateApiEnable(RoomDefine::eItemType itemType)
{
    using enum RoomDefine::eItemType;
    auto set = [this](eRoomUpdateFlag flag) { updateFlag[static_cast<int>(flag)] = true; };
    switch (itemType) {
    case Floor: return set(eRoomUpdateFlag::Floor);
    case Wall: return set(eRoomUpdateFlag::Wall);
    case FloorTheme:
    case WallTheme:
    case BgTheme: return set(eRoomUpdateFlag::Theme);
    default: return;
    }
}

bool RoomCurrentDataManager::IsUpdateApiAny() const { return updateFlag.Contains(true); }
void RoomCurrentDataManager::ClearUpdateApiEnable() { updateFlag = List<bool>(updateFlag.Count()); }

static void ReplaceTheme(RoomItemWarehouseData& theme, RoomAllDataManager& allData, int serialID, int itemID, int level)
{
    // Has to precede Set, which overwrites the old values in place. The same kind under another
    // serial id puts nothing into the warehouse.
    if (theme.SerialID > 0 && theme.ItemID != itemID)   // neither nobody's nor unpaid
        allData.AddWarehouseData(theme.SerialID, theme.ItemID, theme.Level);
    theme.Set(serialID, itemID, level);
}

void RoomCurrentDataManager::AddFloorThemeData(int serialID, int itemID, int level)
{
    ReplaceTheme(*currentData->FloorTheme, *allDataManager, serialID, itemID, level);
}

void RoomCurrentDataManager::AddWallThemeData(int serialID, int itemID, int level)
{
    ReplaceTheme(*currentData->WallTheme, *allDataManager, serialID, itemID, level);
}

Shared<RoomItemSetData> RoomCurrentDataManager::AddSetUpData(int serialID, int itemID, int level, RoomPos pos,
                                                             DirType dirType, int64_t levelUpEndTime)
{
    // A known item is changed in place, so whoever holds its pointer sees the new place and level.
    if (auto known = ItemSetDataDic().TryGet(serialID)) {
        (*known)->Set(serialID, itemID, level, pos, dirType, levelUpEndTime);
        return *known;
    }
    return ItemSetDataDic().Add(serialID,
                                MakeShared<RoomItemSetData>(serialID, itemID, level, pos, dirType, levelUpEndTime));
}

Shared<RoomItemSetData> RoomCurrentDataManager::SetupItem(int serialId, int itemId, int itemLevel, RoomPos pos,
                                                          DirType dirType, int64_t levelUpEndTime)
{
    auto placed = AddSetUpData(serialId, itemId, itemLevel, pos, dirType, levelUpEndTime);
    allDataManager->RemoveWarehouseDataBySerialId(serialId, itemId, itemLevel, false);
    // No product entry is made here: null means that nothing was recorded for this serial id.
    auto product = GetProductItemData(serialId);
    if (product && placed->FuncType == eRoomItemFunc::ProductItem)
        product->LastCalcTime = UserData::Instance()->NowUnixTime();   // it begins anew
    return placed;
}

void RoomCurrentDataManager::DeleteSetUpItem(int deleteSerialID)
{
    ProductItemDataDic().Remove(deleteSerialID);
    ItemSetDataDic().Remove(deleteSerialID);
    // Comes last, so what it reads already lacks the item.
    LocalPushManager::Instance()->RequestRoomLocalNotification();
}

void RoomCurrentDataManager::ReceiptItem(int serialId, int itemId, int level)
{
    DeleteSetUpItem(serialId);
    allDataManager->AddWarehouseData(serialId, itemId, level);
}

void RoomCurrentDataManager::UpdateSetData(Shared<RoomItemSetData> updateData)
{
    ItemSetDataDic().Set(updateData->SerialID, updateData);
}

void RoomCurrentDataManager::UpdateTempSetItemDataToNewSerialId(int newSerialId)
{
    // The reserved entry must exist. Its kind, cell and direction pass to the paid serial id;
    // level and level-up time start anew.
    auto bought = ItemSetDataDic()[RoomDefine::RESERVED_SETBUY_SERIAL_ID];
    AddSetUpData(newSerialId, bought->ItemID, RoomDefine::ITEM_DEFAULT_LEVEL, bought->Pos, bought->DirType, 0);
    ItemSetDataDic().Remove(RoomDefine::RESERVED_SETBUY_SERIAL_ID);
}

bool RoomCurrentDataManager::CheckEnableSetItemSpace() const
{
    // Counts this floor alone, an unpaid item included: with a limit of 50, the 50th still fits
    // and the 51st doesn't.
    return CountAreaSetItemTotal() < allDataManager->SetRoomItemMax;
}

Shared<RoomItemProductData> RoomCurrentDataManager::GetProductItemData(int serialID) const
{
    return ProductItemDataDic().Get(serialID, nullptr);
}
