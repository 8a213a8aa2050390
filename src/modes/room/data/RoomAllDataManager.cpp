/*
 * Keeps the floors of the player's house and of the one he visits, together with a warehouse
 * sorted by item and level. An answer from the server goes through UpdateRoomItemDataByRoomTask,
 * which fills the floors and stores what is left over; InitCurrentData must follow, since it
 * points CurrentRoomData and BgData at the new objects. OtherRoomViewerId decides which house
 * counts as shown, while most searches and counts look at the player's own floors. Changes to what
 * items produce also renew the local notification.
 */
#include "modes/room/data/RoomAllDataManager.h"

#include "core/util/Random.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomItem.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/layout/RoomMysetUIData.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "ui/screen/ViewManager.h"
#include "ui/setting/LocalPushManager.h"

static Ref<const Master::RoomItem> MasterItemOf(int itemId)
{
    return MasterDataManager::Instance()->masterRoomItem->Get(itemId);
}

static bool IsTheme(int itemId)
{
    auto item = MasterItemOf(itemId);
    return item && RoomUtil::IsThemeItem(item->ItemCategory());
}

// One such item on one floor is enough for the whole house.
static bool HasVudireItem(const Dictionary<int, Shared<RoomCurrentData>>& floors)
{
    for (const auto& [floorId, floor] : floors)
        for (const auto& [serialId, item] : floor->ItemSetDataDic)
            if (item->MasterEffect1 && item->MasterEffect1->vudire)
                return true;
    return false;
}

void RoomAllDataManager::Init()
{
    // This stands before the guard so that each call takes over the selected floor, while the
    // settings below are made once.
    FloorID = TempData::Instance()->SelectedRoomFloor;
    if (isInit)
        return;
    isInit = true;
    SetRoomItemMax = RoomDefine::SET_ROOM_ITEM_MAX;
    MysetUIData = MakeShared<RoomMysetUIData>();
    SetIsViewCache(false);
}

void RoomAllDataManager::InitCurrentData()
{
    // The floor chosen before may not exist in this house: with FloorID 3 and a house of two
    // floors, floor 1 is shown. Floor 1 itself must be there, so the layout has to be loaded
    // first.
    if (!ShownFloors().ContainsKey(FloorID))
        FloorID = 1;
    CurrentRoomData = ShownFloors()[FloorID];
    // The pointer is shared, not the data copied, so AddBGData changes MyBgData as well while the
    // own room is shown.
    BgData = IsOtherRoom() ? OtherBgData : MyBgData;
    FloorMax = ShownFloors().Count();
    LocalPushManager::Instance()->RequestRoomLocalNotification();
    // During this tutorial UpdateRoomItemDataByRoomTask draws no floor for the own house, so the
    // mascot is given floor 3 here.
    if (TutorialState::IsRoom3FTutorial() && FloorID == 3 && IsSetVudireItemNowHouse())
        UpdateMyApperVudireFloorID();
}

void RoomAllDataManager::SetIsViewCache(bool value)
{
    isViewCache = value;
    ViewManager::Instance()->SetIsCacheView(value);
}

// What the last answer stored stays: a second one may be about a part of it only.
void RoomAllDataManager::UpdateRoomItemDataByRoomTask(const RoomWholeLayout& layout, const List<RoomUserItem>& items,
                                                      bool isMine)
{
    // An answer about the own house also drops the visited one, but a visit leaves the own floors
    // as they are.
    if (isMine) {
        myRoomDataDic.Clear();
        myAppearVudireFloorID = -1;
    }
    otherRoomDataDic.Clear();
    otherAppearVudireFloorID = -1;

    // Begins with all items of the answer. Each floor built below takes out what it places, and
    // what remains of the own items goes to the warehouse.
    RoomCurrentData::Warehouse left;
    for (const RoomUserItem& item : items)
        left.Set(item.SerialId, MakeShared<RoomItemWarehouseData>(item.SerialId, item.RoomItemId, item.RoomItemLevel));
    // If the layout names no usable background, the one known before stays. The default with
    // serial 0 is made only when there is none at all.
    auto& background = isMine ? MyBgData : OtherBgData;
    if (auto theme = left.TryGet(layout.backgroundTheme); theme && (*theme)->MasterItem)
        background = MakeShared<RoomItemWarehouseData>(**theme);
    else if (!background)
        background = MakeShared<RoomItemWarehouseData>(0, static_cast<int>(eRoomItemDefaultThemeId::Bg),
                                                       RoomDefine::ITEM_DEFAULT_LEVEL);

    auto& floors = isMine ? myRoomDataDic : otherRoomDataDic;
    // Floors get the numbers 1, 2, 3 in the order of the layout. They share one supply, so an item
    // that is listed on two floors stands on the first that accepts it.
    for (const RoomFloorLayout& floor : layout.floorLayout)
        floors.Add(floors.Count() + 1, MakeShared<RoomCurrentData>(floor, items, left));
    if (isMine)
        for (const auto& [serialId, item] : left)
            AddWarehouseData(serialId, item->ItemID, item->Level);
    // The floor is drawn from the whole house, not just from the floors that have the item.
    // Without such an item the number stays -1, which matches no floor.
    if (HasVudireItem(floors) && !(isMine && TutorialState::IsRoom3FTutorial()))
        (isMine ? myAppearVudireFloorID : otherAppearVudireFloorID) = Random::Global().Int(1, floors.Count() + 1);
}

void RoomAllDataManager::AddWarehouseData(int serialId, int itemId, int level)
{
    // Items that the master data doesn't know are not stored.
    if (!MasterItemOf(itemId))
        return;
    if (!itemWarehouseDataDic.ContainsKey(itemId))
        itemWarehouseDataDic.Add(itemId, {});
    auto& levels = itemWarehouseDataDic[itemId];
    if (!levels.ContainsKey(level))
        levels.Add(level, {});
    Stored& stored = levels[level];
    // For a theme, one entry in the list of this level is enough, whatever its serial number.
    if (IsTheme(itemId) && !stored.IsEmpty())
        return;
    // The warehouse isn't emptied between answers, so the same serial number can arrive again and
    // must not be counted twice.
    for (const auto& known : stored)
        if (known->SerialID == serialId)
            return;
    stored.Add(MakeShared<RoomItemWarehouseData>(serialId, itemId, level));
}

// Only the entry goes. A list that becomes empty keeps its place under item and level, and
// CountWarehouseAllItemTotal needs these empty lists to find themes in use.
static bool RemoveFirst(RoomAllDataManager::Stored& stored, int serialId)
{
    for (int i = 0; i < stored.Count(); i++)
        if (stored[i]->SerialID == serialId) {
            stored.RemoveAt(i);
            return true;
        }
    return false;
}

RoomAllDataManager::Stored* RoomAllDataManager::FindRemovable(int itemId, int level, bool forceRemove)
{
    // Null means that there is nothing to take: the item or level is unknown, or it is a theme and
    // forceRemove isn't set.
    auto levels = forceRemove || !IsTheme(itemId) ? itemWarehouseDataDic.TryGet(itemId) : nullptr;
    return levels ? levels->TryGet(level) : nullptr;
}

void RoomAllDataManager::RemoveWarehouseDataBySerialId(int serialId, int itemId, int level, bool forceRemove)
{
    if (Stored* stored = FindRemovable(itemId, level, forceRemove))
        RemoveFirst(*stored, serialId);
}

void RoomAllDataManager::RemoveWarehouseDataByItemId(int itemId, int level, bool forceRemove)
{
    if (Stored* stored = FindRemovable(itemId, level, forceRemove); stored && !stored->IsEmpty())
        stored->RemoveAt(0);
}

void RoomAllDataManager::RemoveWarehouseBySell(int serialId)
{
    // Only the serial number is known here, so all lists are searched up to the first match. The
    // rule that protects themes doesn't apply on this way.
    for (auto& [itemId, levels] : itemWarehouseDataDic)
        for (auto& [level, stored] : levels)
            if (RemoveFirst(stored, serialId))
                return;
}

const RoomAllDataManager::Stored* RoomAllDataManager::FetchWarehouseDataList(int itemId, int level) const
{
    auto levels = itemWarehouseDataDic.TryGet(itemId);
    return levels ? levels->TryGet(level) : nullptr;
}

void RoomAllDataManager::FetchEachWarehouseDataList(
    const std::function<void(int itemId, const Stored& list, int level)>& callback) const
{
    for (const auto& [itemId, levels] : itemWarehouseDataDic)
        for (const auto& [level, stored] : levels)
            callback(itemId, stored, level);
}

int RoomAllDataManager::StoreHouseItemMax() const { return UserData::Instance()->MaxStorageNum; }

bool RoomAllDataManager::IsThemeInUse(int itemId) const
{
    if (BgData && BgData->ItemID == itemId)
        return true;
    for (const auto& [floorId, floor] : myRoomDataDic)
        if (floor->FloorTheme->ItemID == itemId || floor->WallTheme->ItemID == itemId)
            return true;
    return false;
}

// A theme that is in use counts, too, though the warehouse may not have it.
int RoomAllDataManager::CountWarehouseAllItemTotal() const
{
    int count = 0;
    for (const auto& [itemId, levels] : itemWarehouseDataDic) {
        bool isCounted = false;
        for (const auto& [level, stored] : levels) {
            count += stored.Count();
            // A theme whose list is empty but which is in use adds one, and only once per item:
            // with empty lists for levels 1 and 2 it adds 1, not 2.
            if (stored.IsEmpty() && !isCounted && IsTheme(itemId) && IsThemeInUse(itemId)) {
                isCounted = true;
                count++;
            }
        }
    }
    return count;
}

int RoomAllDataManager::CountTargetItemWarehouseTotal(int itemId) const
{
    int count = 0;
    if (auto levels = itemWarehouseDataDic.TryGet(itemId))
        for (const auto& [level, stored] : *levels)
            count += stored.Count();
    return count;
}

static int CountOn(const RoomCurrentData& floor, int itemId)
{
    int count = 0;
    // The comparison adds 0 or 1. Things from the shop that are put up on trial share the reserved
    // serial number and don't belong to the player yet.
    for (const auto& [serialId, item] : floor.ItemSetDataDic)
        count += item->ItemID == itemId && serialId != RoomDefine::RESERVED_SETBUY_SERIAL_ID;
    return count;
}

// With considerThemeItemPossessNum a theme counts as one piece however many floors show it. A wall
// theme on floors 1 and 3 gives 1 with the flag and 2 without it. Other items are counted piece by
// piece either way.
int RoomAllDataManager::CountTargetItemAreaSetTotal(int itemId, bool considerThemeItemPossessNum) const
{
    if (BgData && BgData->ItemID == itemId)
        return 1;
    int themes = 0, items = 0;
    for (const auto& [floorId, floor] : myRoomDataDic) {
        themes += floor->FloorTheme->ItemID == itemId || floor->WallTheme->ItemID == itemId;
        items += CountOn(*floor, itemId);
    }
    return considerThemeItemPossessNum && themes > 0 ? 1 : themes + items;
}

int RoomAllDataManager::CountTargetItemPossesionTotal(int itemId) const
{
    return CountTargetItemAreaSetTotal(itemId, true) + CountTargetItemWarehouseTotal(itemId);
}

List<int> RoomAllDataManager::SearchAlreadySetThemeItem(int itemId) const
{
    if (MyBgData && MyBgData->ItemID == itemId)
        return {0};
    List<int> floors;
    for (const auto& [floorId, floor] : myRoomDataDic)
        if (floor->FloorTheme->ItemID == itemId || floor->WallTheme->ItemID == itemId)
            floors.Add(floorId);
    return floors;
}

// Searches the player's own floors, even during a visit. If nothing is found, floorNumber isn't
// written, so the caller has to give it a value beforehand.
Shared<RoomItemSetData> RoomAllDataManager::SearchRoomItemSetDataBySerialId(int serialId, int* floorNumber) const
{
    for (const auto& [floorId, floor] : myRoomDataDic)
        if (auto item = floor->ItemSetDataDic.TryGet(serialId)) {
            if (floorNumber)
                *floorNumber = floorId;
            return *item;
        }
    return nullptr;
}

Shared<RoomItemSetData> RoomAllDataManager::SearchNowLvUpItem(int* floorNumber) const
{
    for (const auto& [floorId, floor] : myRoomDataDic)
        if (auto item = floor->SearchNowLvUpItem()) {
            if (floorNumber)
                *floorNumber = floorId;
            return item;
        }
    return nullptr;
}

void RoomAllDataManager::UpdateLevel(const RoomUserItem& item)
{
    // The floor and this pointer share the same object, so the changes show in the room at once.
    // The level is set before the master data is refreshed.
    if (auto placed = SearchRoomItemSetDataBySerialId(item.SerialId)) {
        placed->LevelUpEndTime = item.LevelUpEndTime;
        placed->Level = item.RoomItemLevel;
        placed->UpdateMasterData();
    }
    // Runs for items that aren't placed, too: StoreProduct ignores those, but the notification is
    // still renewed.
    AddProductItemData(item.SerialId, item.ItemCount, 0, item.ItemBaseTime);
}

void RoomAllDataManager::FetchEachFloorData(const std::function<void(RoomCurrentData&)>& callback) const
{
    for (const auto& [floorId, floor] : myRoomDataDic)
        callback(*floor);
}

// Passes on items that yield rewards or bring the mascot. The callback runs inside the loops over
// the floors, so it must not add or remove items there.
void RoomAllDataManager::FetchEachEffectItemData(const std::function<void(RoomItemSetData&)>& callback) const
{
    for (const auto& [floorId, floor] : myRoomDataDic)
        for (const auto& [serialId, item] : floor->ItemSetDataDic)
            if (auto effect = item->MasterEffect1; effect && (effect->rewardGet != 0 || effect->vudire))
                callback(*item);
}

bool RoomAllDataManager::CheckJukeboxItem() const
{
    auto isJukebox = [](Ref<const Master::RoomItem> item) {
        auto effect = item ? item->EffectParam() : nullptr;
        return effect && effect->jukebox;
    };
    for (const auto& [floorId, floor] : myRoomDataDic)
        for (const auto& [serialId, item] : floor->ItemSetDataDic)
            if (isJukebox(item->MasterItem))
                return true;
    for (const auto& [itemId, levels] : itemWarehouseDataDic)
        if (isJukebox(MasterItemOf(itemId)))
            return true;
    return false;
}

// Const holds for the map only; the floor behind the shared pointer does change. Data is accepted
// just for placed items with a function, because the floor later looks up the item of each product
// entry by its serial number.
void RoomAllDataManager::StoreProduct(int serialId, int deliveredNum, int stockSec, int64_t lastCalcTime) const
{
    int floorId = 0;
    auto item = SearchRoomItemSetDataBySerialId(serialId, &floorId);
    if (item && item->FuncType != eRoomItemFunc::Normal)
        myRoomDataDic[floorId]->AddProductItemData(serialId, deliveredNum, stockSec, lastCalcTime);
}

void RoomAllDataManager::AddProductItemData(int serialId, int deliveredNum, int stockSec, int64_t lastCalcTime)
{
    StoreProduct(serialId, deliveredNum, stockSec, lastCalcTime);
    LocalPushManager::Instance()->RequestRoomLocalNotification();
}

// Goes through StoreProduct rather than the other overload, so five items lead to one renewal of
// the notification instead of five.
void RoomAllDataManager::AddProductItemData(const List<RoomUserItem>& items)
{
    for (const RoomUserItem& item : items)
        StoreProduct(item.SerialId, item.ItemCount, 0, item.ItemBaseTime);
    LocalPushManager::Instance()->RequestRoomLocalNotification();
}

int RoomAllDataManager::CalcProductItemNum() const
{
    int count = 0;
    for (const auto& [floorId, floor] : myRoomDataDic)
        count += floor->CalcProductItemNum();
    return count;
}

// Of several on one floor the first counts, and of several floors the last one that has it.
int64_t RoomAllDataManager::CalcProductPushTime(int rewardId) const
{
    int64_t time = 0;
    for (const auto& [floorId, floor] : myRoomDataDic)
        if (int64_t own = floor->CalcProductPushTime(rewardId))
            time = own;
    return time;
}

// BgData must be set, so InitCurrentData comes first. A default background has serial 0 and isn't
// stored; if the item stays the same, only its serial number and level are replaced.
void RoomAllDataManager::AddBGData(int serialId, int itemId, int level)
{
    if (BgData->SerialID > 0 && BgData->ItemID != itemId)
        AddWarehouseData(BgData->SerialID, BgData->ItemID, BgData->Level);
    BgData->Set(serialId, itemId, level);
}

RoomFloorLayout RoomAllDataManager::GenerateRoomFloorLayout(int floorId) const
{
    return myRoomDataDic[floorId]->GenerateRoomFloorLayout(MyBgData->SerialID);
}

// A myset names items by their kind, so the background goes in with its item id, whereas the
// layout above uses serial numbers.
RoomFloorLayoutForMyset RoomAllDataManager::GenerateRoomFloorLayoutForMyset(int floorId) const
{
    return myRoomDataDic[floorId]->GenerateRoomFloorLayoutForMyset(MyBgData->ItemID);
}

void RoomAllDataManager::KeepUnsentFloor(int floorId, bool hasNewBackground)
{
    // Once true, the mark stays: a floor kept with a new background and then again without one is
    // still true.
    UnsentFloors.Set(floorId, hasNewBackground || UnsentFloors.Get(floorId, false));
}

// His own room is still known, unless the program has begun with a visit.
void RoomAllDataManager::ResetOtherUserInfo()
{
    // From here on the own floors count as shown, but CurrentRoomData and BgData keep pointing at
    // the visited room until InitCurrentData runs.
    OtherRoomViewerId = -1;
    OtherUserInfo = nullptr;
    IsConnect = IsMyRoomConnect();
}

// A known list is passed on at once, before this returns; otherwise the callback waits for the
// server. An empty list counts as known. If no list has arrived, the callback isn't called, and
// the next call asks again.
void RoomAllDataManager::FetchClanMemberList(Action<const List<RoomUserInfo>&> callback)
{
    if (clanMemberList)
        return callback(*clanMemberList);
    auto apis = ApiManager::Instance();
    apis->AddRoomClanMemberPostParam({}, Bind(apis, [](const RoomClanMemberReceiveParam& answer) {
                                         if (auto all = Instance())
                                             all->clanMemberList = answer.ClanMembers;
                                     }));
    apis->Exec(Bind(apis, [callback] {
        if (auto all = Instance(); all && all->clanMemberList)
            callback(*all->clanMemberList);
    }));
}

bool RoomAllDataManager::IsSetVudireItemNowHouse() const { return HasVudireItem(ShownFloors()); }

void RoomAllDataManager::UpdateMyApperVudireFloorID()
{
    // A floor that has already been chosen is kept.
    if (myAppearVudireFloorID == -1)
        myAppearVudireFloorID = FloorID;
}
