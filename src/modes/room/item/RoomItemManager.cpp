/*
 * Keeps the room's furniture in a fixed array of slots and answers which piece or icon was
 * touched. CreateItems fills the slots from the stored data; the shop and the warehouse add single
 * pieces to the first empty slot, and Destroy empties a slot without moving the others, so an
 * index stays valid while its piece exists. The floor, wall and background themes are held apart
 * from the slots, and decide together which parts of the house are seen.
 */
#include "modes/room/item/RoomItemManager.h"

#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomItemFloorProductItem.h"
#include "modes/room/item/RoomItemIconBase.h"
#include "modes/room/item/RoomItemWall.h"
#include "modes/room/item/RoomSortOrderManager.h"
#include "ui/screen/LayerDefine.h"

void RoomItemManager::Init()
{
    EachUsingItemId([](RoomItemBase& item) { item.sceneObject->Destroy(); });
    roomItemArray = List<Ref<RoomItemBase>>(RoomDefine::ITEM_MAX);
}

void RoomItemManager::Create()
{
    auto floor = RoomCurrentDataManager::Instance();
    ChangeSpriteBg(RoomAllDataManager::Instance()->BgData->MasterItem);
    ChangeSpriteFloor(floor->FloorTheme()->MasterItem);
    ChangeSpriteWall(floor->WallTheme()->MasterItem);
    RoomResourceManager::Instance()->MapGameObj()->SetActive(true);
    CreateItems(floor->ItemSetDataDic());
}

// Slots, map and sort order are cleared before anything is created. The index advances only for
// records that yield furniture: if the second of three is a theme, the others get slots 0 and 1.
void RoomItemManager::CreateItems(const Dictionary<int, Shared<RoomItemSetData>>& items)
{
    Init();
    RoomMapDataManager::Instance()->Reset();
    RoomSortOrderManager::Instance()->Init();
    int index = 0;
    for (const auto& [serialId, item] : items)
        if (auto created = registRoomItem(index, *item)) {
            created->Create(index, item);
            index++;
        }
}

static Ref<RoomItemBase> createItem(const RoomItemSetData& setData)
{
    using enum RoomDefine::eItemType;
    auto type = setData.MasterItem->ItemType();
    if (type != Floor && type != Wall)
        return nullptr;
    Ref<SceneObject> object = SceneObject::Create("RoomItem" + std::to_string(setData.ItemID),
                                                  RoomResourceManager::Instance()->ItemMgrObj());
    object->layer = LayerDefine::LAYER_ROOM;
    if (type == Wall)
        return object->AddComponent<RoomItemWall>();
    // Tested before EnableLevelUp, since the product class also covers levelling; the other way
    // round, a producer that can rise in level would lose its product icon.
    if (setData.FuncType != eRoomItemFunc::Normal)
        return object->AddComponent<RoomItemFloorProductItem>();
    if (setData.MasterItem->EnableLevelUp())
        return object->AddComponent<RoomItemFloorLevelUp>();
    return object->AddComponent<RoomItemFloor>();
}

// The piece is in its slot before the caller runs Create or CreateWarehouseShop on it. Null, with
// the slot left as it was, for types other than Floor and Wall.
Ref<RoomItemBase> RoomItemManager::registRoomItem(int index, const RoomItemSetData& setData)
{
    auto item = createItem(setData);
    if (item)
        roomItemArray[index] = item;
    return item;
}

void RoomItemManager::ChangeSpriteBg(Ref<const Master::RoomItem> item)
{
    themeBackground.Change(item);
    changeActive();
}

void RoomItemManager::ChangeSpriteFloor(Ref<const Master::RoomItem> item)
{
    themeFloor.Change(item);
    changeActive();
}

void RoomItemManager::ChangeSpriteWall(Ref<const Master::RoomItem> item)
{
    themeWall.Change(item);
    changeActive();
}

// Through a floor or walls that one sees through, the house isn't seen either.
void RoomItemManager::changeActive()
{
    // Depends on both themes at once, so each theme change works out all the visibility again.
    bool isFloor = !RoomUtil::IsTransparentItem(themeFloor.RoomItemId());
    bool isWall = !RoomUtil::IsTransparentItem(themeWall.RoomItemId());
    themeFloor.SetActive(isFloor);
    themeBackground.SetActiveOuterWall(isFloor);
    themeWall.SetActive(isWall);
    themeBackground.SetActivePoleRoof(isWall);
    themeBackground.SetActive(true);
}

// Out of range gives null, so the ITEM_MAX that a failed creation returns can be passed in.
Ref<RoomItemBase> RoomItemManager::GetRoomItem(int itemIndex) const
{
    return itemIndex >= 0 && itemIndex < roomItemArray.Count() ? roomItemArray[itemIndex] : nullptr;
}

Ref<RoomItemBase> RoomItemManager::GetRoomItemBySerialId(int serialId) const
{
    for (const auto& item : roomItemArray)
        if (item && item->SerialID() == serialId)
            return item;
    return nullptr;
}

Ref<RoomItemBase> RoomItemManager::GetTouchedItem(Vector2 posTouch) const
{
    Ref<RoomItemBase> foremost;
    // At equal depths the lower slot wins, as only a greater depth replaces the one found.
    for (const auto& item : roomItemArray)
        if (item && !item->IsCulling() && (!foremost || item->NowDepth() > foremost->NowDepth()) &&
            item->ItemScal().PointInCollider(posTouch))
            foremost = item;
    return foremost;
}

Ref<RoomItemIconBase> RoomItemManager::GetTouchedIcon(Vector2 posTouch) const
{
    Ref<RoomItemIconBase> foremost;
    int depth = 0;
    for (const auto& item : roomItemArray) {
        // Compares the depth of the furniture, not of its icon. Starting from 0, a piece at depth
        // 0 or below never offers its icon. After a hit at depth 30, a piece at 20 isn't asked any
        // more.
        bool isNearer = item && !item->IsCulling() && item->NowDepth() > depth;
        if (auto icon = isNearer ? item->TouchedIcon(posTouch) : nullptr) {
            foremost = icon;
            depth = item->NowDepth();
        }
    }
    return foremost;
}

bool RoomItemManager::IsItemAnimation(int itemIndex) const
{
    // An empty slot counts as animated. The index isn't checked here, so it must lie within the
    // array.
    return !roomItemArray[itemIndex] || roomItemArray[itemIndex]->IsNowLevelUp();
}

void RoomItemManager::EachUsingItemId(const std::function<void(RoomItemBase&)>& action) const
{
    for (const auto& item : roomItemArray)
        if (item)
            action(*item);
}

// With all slots taken the loop ends at the array's length, which is ITEM_MAX.
int RoomItemManager::EmptySlot() const
{
    int slot = 0;
    while (slot < roomItemArray.Count() && roomItemArray[slot])
        slot++;
    return slot;
}

int RoomItemManager::CreateItemByWarehouse(int itemId, int itemLevel, RoomPos pos, DirType dirType)
{
    auto stored = RoomAllDataManager::Instance()->FetchWarehouseDataList(itemId, itemLevel);
    int slot = EmptySlot();
    // Checked before SetupItem, so a failure leaves the room data untouched.
    if (slot == RoomDefine::ITEM_MAX || !stored || stored->IsEmpty())
        return RoomDefine::ITEM_MAX;
    // Takes the first stored piece of this id and level. It is recorded facing Right; the wanted
    // direction is handed to CreateWarehouseShop.
    auto data = RoomCurrentDataManager::Instance()->SetupItem((*stored)[0]->SerialID, itemId, itemLevel, pos,
                                                              DirType::Right, 0);
    registRoomItem(slot, *data)->CreateWarehouseShop(slot, data, dirType);
    return slot;
}

int RoomItemManager::CreateItemByShop(int itemId, RoomPos pos)
{
    int slot = EmptySlot();
    if (slot == RoomDefine::ITEM_MAX)
        return slot;
    // The piece bears a reserved serial id until it is bought, and EntrySerialID finds it by that.
    // With two such pieces it would find only the one in the lower slot.
    auto data = RoomCurrentDataManager::Instance()->AddSetUpData(
        RoomDefine::RESERVED_SETBUY_SERIAL_ID, itemId, RoomDefine::ITEM_DEFAULT_LEVEL, pos, DirType::Right, 0);
    registRoomItem(slot, *data)->CreateWarehouseShop(slot, data, DirType::Right);
    return slot;
}

void RoomItemManager::EntrySerialID(int serialId)
{
    auto bought = GetRoomItemBySerialId(RoomDefine::RESERVED_SETBUY_SERIAL_ID);
    if (!bought)
        return;
    bought->UpdateSerialID(serialId);
    // Puts the piece down where it already is, then ends the move and the selection.
    bought->ChangePos(bought->Pos(), bought->DirType(), false);
    bought->MoveOff();
    bought->SelectOff();
    RoomCurrentDataManager::Instance()->SetUpdateApiEnable(bought->ItemType());
}

void RoomItemManager::Destroy(int itemIndex)
{
    RoomItemBase& item = *roomItemArray[itemIndex];
    item.CharaForceWaitAI(false);
    // The sort entry is found by slot and base depth, so it is removed while the piece can still
    // be asked for them.
    RoomSortOrderManager::Instance()->Remove(itemIndex, item.BaseDepth());
    item.sceneObject->Destroy();
    roomItemArray[itemIndex] = nullptr;
}

void RoomItemManager::ReceiptItem(int itemIndex, bool floorFlag, bool unloadResource)
{
    RoomItemBase& item = *roomItemArray[itemIndex];
    // The record and the floor cells are dealt with first, as both need the piece's id, position
    // and direction, which are lost with Destroy.
    RoomCurrentDataManager::Instance()->ReceiptItem(item.SerialID(), item.ItemID(), item.Level());
    if (floorFlag)
        item.RemoveFlag(item.Pos(), item.DirType());
    Destroy(itemIndex);
    if (unloadResource)
        RoomResourceManager::Instance()->UnloadByReceiptItem();
}

void RoomItemManager::DeleteItemForShop(int itemIndex)
{
    if (auto item = GetRoomItem(itemIndex)) {
        RoomCurrentDataManager::Instance()->DeleteSetUpItem(item->SerialID());
        Destroy(itemIndex);
    }
    // Runs even if the slot was empty.
    RoomResourceManager::Instance()->UnloadUnusedRoomItemResource();
}

void RoomItemManager::CullingFloor(const List<RoomPos>& selectedPosList)
{
    Culling(RoomDefine::eItemType::Floor, selectedPosList);
}

void RoomItemManager::CullingWall(const List<RoomPos>& selectedPosList)
{
    Culling(RoomDefine::eItemType::Wall, selectedPosList);
}

void RoomItemManager::Culling(RoomDefine::eItemType itemType, const List<RoomPos>& selectedPosList)
{
    EachUsingItemId([&](RoomItemBase& item) {
        // The piece in the player's hand is left out, so it stays fully visible while the others
        // are culled.
        if (item.ItemType() == itemType && item.BaseDepth() != RoomItemBase::CARRIED_DEPTH)
            item.SetCulling(selectedPosList);
    });
}

void RoomItemManager::SetCulling(bool culling)
{
    EachUsingItemId([&](RoomItemBase& item) { item.SetCullingMode(culling); });
}
