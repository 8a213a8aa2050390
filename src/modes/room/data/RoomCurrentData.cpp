/*
 * Builds one floor from the server's layout and turns it back into a layout for sending or for a
 * myset. The constructor places items from a supply shared with the other floors and removes each
 * one it has placed, so the caller can see what is left. Product data hangs on the serial numbers
 * of placed items, and the sums and times are worked out from it on demand. Themes are kept apart
 * from the items, with defaults where none is usable.
 */
#include "modes/room/data/RoomCurrentData.h"

#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomSetup.h"
#include "modes/room/data/RoomMapDataController.h"
#include "modes/room/data/RoomRules.h"
#include "player/UserData.h"

using RoomDefine::DirType;

// The theme is copied and stays in the supply, so several floors can show the same one. The
// default gets serial 0, which AddBGData, for one, treats as not owned.
static Shared<RoomItemWarehouseData> ThemeOr(eRoomItemDefaultThemeId otherwise, int serialId,
                                             const RoomCurrentData::Warehouse& items)
{
    if (auto theme = items.TryGet(serialId); theme && (*theme)->MasterItem)
        return MakeShared<RoomItemWarehouseData>(serialId, (*theme)->ItemID, (*theme)->Level);
    return MakeShared<RoomItemWarehouseData>(0, static_cast<int>(otherwise), RoomDefine::ITEM_DEFAULT_LEVEL);
}

RoomCurrentData::RoomCurrentData(const RoomFloorLayout& layout, const List<RoomUserItem>& possessItemList,
                                 Warehouse& refUseRoomItemDic)
{
    initRoomItemLayout(layout.floor, RoomDefine::eItemType::Floor, refUseRoomItemDic);
    initRoomItemLayout(layout.wall, RoomDefine::eItemType::Wall, refUseRoomItemDic);
    // Comes after the placing, because only items that found a place get their level-up time and
    // product data.
    for (const RoomUserItem& item : possessItemList)
        if (auto placed = ItemSetDataDic.TryGet(item.SerialId)) {
            (*placed)->LevelUpEndTime = item.LevelUpEndTime;
            // Without a base time there is nothing to reckon from, so no product entry is made.
            if (item.ItemBaseTime > 0 && (*placed)->FuncType != eRoomItemFunc::Normal)
                AddProductItemData(item.SerialId, item.ItemCount, 0, item.ItemBaseTime);
        }

    // A layout without a theme is looked up as serial 0.
    FloorTheme =
        ThemeOr(eRoomItemDefaultThemeId::Floor, layout.theme ? layout.theme->floorTheme : 0, refUseRoomItemDic);
    WallTheme = ThemeOr(eRoomItemDefaultThemeId::Wall, layout.theme ? layout.theme->wallTheme : 0, refUseRoomItemDic);
}

bool RoomCurrentData::TakePlace(RoomMapDataController& grid, const RoomItemSetData& item,
                                RoomDefine::eItemType itemType)
{
    // The item must be known to the master data and belong to the list it came in: a wall item
    // among the floor items is refused. The direction was cast from the server's number, so it is
    // checked before the grid uses it.
    bool isKnown = item.MasterItem && item.MasterSetup && item.MasterItem->ItemType() == itemType;
    if (!isKnown || (item.DirType != DirType::Right && item.DirType != DirType::Left))
        return false;
    int width = item.MasterSetup->gridWidth, height = item.MasterSetup->gridHeight;
    if (itemType == RoomDefine::eItemType::Wall) {
        if (!grid.IsFreeOnOneWall(item.Pos, width, height))
            return false;
        // Marking the cells right after the check is what makes a later item on the same cells
        // fail.
        grid.AddWallFlag(item.Pos, width, height, item.SerialID);
    } else {
        if (!grid.CheckEnableFloorMovePos(item.Pos, width, height, item.DirType))
            return false;
        grid.AddFloorFlag(item.Pos, width, height, item.DirType, item.SerialID, false);
    }
    return true;
}

void RoomCurrentData::initRoomItemLayout(const List<RoomItemPosition>& layoutArray, RoomDefine::eItemType itemType,
                                         Warehouse& useItemDic)
{
    // Each call starts with an empty grid, so floor and wall items never block each other. Where
    // two items of a list overlap, the earlier one wins.
    RoomMapDataController grid;
    for (const RoomItemPosition& place : layoutArray) {
        auto found = useItemDic.TryGet(place.serialId);
        if (!found)
            continue;
        auto item = MakeShared<RoomItemSetData>(place.serialId, (*found)->ItemID, (*found)->Level,
                                                RoomPos{place.x, place.y}, static_cast<DirType>(place.direction), 0);
        if (!TakePlace(grid, *item, itemType))
            continue;
        ItemSetDataDic.Set(place.serialId, item);
        // Taking it out keeps a serial number from being placed twice, here or on a later floor.
        useItemDic.Remove(place.serialId);
    }
}

void RoomCurrentData::AddProductItemData(int serialId, int productNum, int stockSec, int64_t lastCalcTime)
{
    if (auto known = ProductItemDataDic.TryGet(serialId))
        (*known)->Set(serialId, productNum, stockSec, lastCalcTime);
    else
        ProductItemDataDic.Add(serialId, MakeShared<RoomItemProductData>(serialId, productNum, stockSec, lastCalcTime));
}

int RoomCurrentData::CalcProductItemNum() const
{
    int sum = 0;
    for (const auto& [serialId, product] : ProductItemDataDic)
        sum += CalcProductItemNum(serialId);
    return sum;
}

// Gives 0 if the item has no product data or no reward effect. Each product entry needs its item
// in ItemSetDataDic.
int RoomCurrentData::CalcProductItemNum(int serialId) const
{
    auto product = ProductItemDataDic.TryGet(serialId);
    auto reward = product ? RoomUtil::SearchEffectRewardGet(*ItemSetDataDic[serialId]) : nullptr;
    return reward ? (*product)->CalcProductItemNum(reward->intervalSecond, reward->maxCount, reward->incStep) : 0;
}

// What rises in level makes nothing, and so it doesn't get full.
int64_t RoomCurrentData::CalcProductPushTime(int rewardId) const
{
    for (const auto& [serialId, product] : ProductItemDataDic) {
        // Entries that make another reward, or lack a start time or a usable interval, are passed
        // over; the first that fits decides.
        auto reward = RoomUtil::SearchEffectRewardGet(*ItemSetDataDic[serialId]);
        if (!reward || reward->id != rewardId || product->LastCalcTime == 0 || reward->intervalSecond < 1)
            continue;
        int made = product->DeliveredNumByServer +
                   product->CalcProductItemNumByClientCreate(reward->intervalSecond, reward->incStep);
        // With room for 10, 4 made, 2 per step and 600 seconds a step, 3 steps are missing. If
        // 1500 seconds have passed, 300 of the current step are over, so the result is now + 1800
        // - 300. The lower bound of 1 avoids a division by zero.
        int64_t steps = (reward->maxCount - made) / std::max(1, reward->incStep);
        return UserData::Instance()->NowUnixTime() + steps * reward->intervalSecond -
               product->CalcElapsedTime() % reward->intervalSecond;
    }
    return 0;
}

Shared<RoomItemSetData> RoomCurrentData::SearchNowLvUpItem() const
{
    for (const auto& [serialId, item] : ItemSetDataDic)
        if (item->LevelUpStartTime() > 0)
            return item;
    return nullptr;
}

// The member pointer chooses which number is written, SerialID or ItemID, so both kinds of layout
// follow the same rules.
template <class Layout, class Position>
static Layout Generate(const RoomCurrentData& floor, int RoomItemWarehouseData::*id, int background)
{
    Layout layout;
    for (const auto& [serialId, item] : floor.ItemSetDataDic) {
        if (item->Pos.IsInvalid() || serialId == RoomDefine::INVALID_VALUE)
            continue;
        auto type = item->MasterItem->ItemType();
        // Wall items go to the wall list and other touchable ones to the floor list; the remaining
        // types are left out.
        if (RoomUtil::IsTouchItem(type))
            (type == RoomDefine::eItemType::Wall ? layout.wall : layout.floor)
                .Add(Position{(*item).*id, static_cast<int>(item->DirType), item->Pos.x, item->Pos.y});
    }
    layout.theme = MakeShared<RoomTheme>((*floor.FloorTheme).*id, (*floor.WallTheme).*id, background);
    return layout;
}

RoomFloorLayout RoomCurrentData::GenerateRoomFloorLayout(int bgSerialId) const
{
    return Generate<RoomFloorLayout, RoomItemPosition>(*this, &RoomItemWarehouseData::SerialID, bgSerialId);
}

RoomFloorLayoutForMyset RoomCurrentData::GenerateRoomFloorLayoutForMyset(int bgItemId) const
{
    return Generate<RoomFloorLayoutForMyset, RoomItemPositionForMyset>(*this, &RoomItemWarehouseData::ItemID, bgItemId);
}
