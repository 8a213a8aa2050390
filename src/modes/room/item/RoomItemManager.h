// All furniture of the floor on the screen, and its floor, walls and background.
#pragma once

#include "core/Singleton.h"
#include "modes/room/data/RoomCurrentData.h"
#include "modes/room/item/RoomItemBase.h"
#include "modes/room/item/RoomItemThemeBackground.h"

class RoomItemManager final : public Singleton<RoomItemManager> {
public:
    using DirType = RoomDefine::DirType;

    void Init();     // destroys what the last floor left
    void Create();   // the floor that RoomCurrentDataManager shows
    void CreateItems(const Dictionary<int, Shared<RoomItemSetData>>& items);   // in place of those that are there

    void ChangeSpriteBg(Ref<const Master::RoomItem> item);
    void ChangeSpriteFloor(Ref<const Master::RoomItem> item);
    void ChangeSpriteWall(Ref<const Master::RoomItem> item);

    // By their slots, 0 to 383; null for an empty one
    Ref<RoomItemBase> GetRoomItem(int itemIndex) const;
    Ref<RoomItemBase> GetRoomItemBySerialId(int serialId) const;
    Ref<RoomItemBase> GetTouchedItem(Vector2 posTouch) const;       // the foremost one there; in the world
    Ref<RoomItemIconBase> GetTouchedIcon(Vector2 posTouch) const;   // and what floats above one
    bool IsItemAnimation(int itemIndex) const;
    void EachUsingItemId(const std::function<void(RoomItemBase&)>& action) const;

    // Answer the slot, or ITEM_MAX when all are taken. The item is in the player's hand.
    int CreateItemByWarehouse(int itemId, int itemLevel, RoomPos pos, DirType dirType);
    int CreateItemByShop(int itemId, RoomPos pos);
    void EntrySerialID(int serialId);   // what was placed from the shop is bought

    void ReceiptItem(int itemIndex, bool floorFlag, bool unloadResource);   // into the warehouse
    void DeleteItemForShop(int itemIndex);                                  // it wasn't bought

    // What the player doesn't look at shows only its cells.
    void CullingFloor(const List<RoomPos>& selectedPosList);
    void CullingWall(const List<RoomPos>& selectedPosList);
    void SetCulling(bool culling);

private:
    Ref<RoomItemBase> registRoomItem(int index, const RoomItemSetData& setData);
    int EmptySlot() const;   // ITEM_MAX: there is none
    void Destroy(int itemIndex);
    void Culling(RoomDefine::eItemType itemType, const List<RoomPos>& selectedPosList);
    void changeActive();

    List<Ref<RoomItemBase>> roomItemArray = List<Ref<RoomItemBase>>(RoomDefine::ITEM_MAX);
    RoomItemTheme themeFloor{RoomDefine::eItemType::FloorTheme}, themeWall{RoomDefine::eItemType::WallTheme};
    RoomItemThemeBackground themeBackground;
};
