/*
 * Builds the list behind the warehouse, shop and gift dialogs and feeds it to the scroll.
 * InitCreateScroll refills allItemParamList through one of three listing methods, sets up the
 * thumbnails and creates the scroll; callbackContentSetData then fills the plates by their index
 * in that list. Thumbnails, plates and the scroll's count all rest on this one list, so whoever
 * changes it must renew them as well. Sort order and key outlast a refill and apply to the
 * warehouse alone.
 */
#include "modes/room/trade/RoomWarehouseShopItemController.h"

#include "core/time/TimeUtil.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomItem.h"
#include "modes/room/RoomController.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/trade/PartsRoomItemPlate.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

#include <tuple>

static constexpr int WAREHOUSE_NEW_MAX_DISPLAY_NUM = 12;

void RoomWarehouseShopItemController::InitCreateScroll(eRoomDialogType dialogType, eRoomItemCategory category,
                                                       bool isResetPos)
{
    // Has to be read before the type is overwritten and the list cleared. Another dialog type
    // counts as 0 before, so changing to a list that isn't empty starts at the top.
    int previous = dialogType == currentDialogType ? allItemParamList.Count() : 0;
    currentDialogType = dialogType;
    itemCategory = category;
    allItemParamList.Clear();
    if (dialogType == eRoomDialogType::Shop)
        ListShop();
    else if (dialogType == eRoomDialogType::Gift)
        ListGifts();
    else
        ListWarehouse();
    SetupThumbnails();
    // Called before the early return below, so that the dialog hears of an empty list too.
    CallbackUpdateDialogInfo();
    // No scroll is created until there is something to show for the first time. After that an
    // empty list goes through Create as well, with a count of 0.
    if (isFirstCreate && allItemParamList.IsEmpty())
        return;
    isFirstCreate = false;
    // The position is kept only if the count is the same: 8 kinds before and after stay where they
    // were, but selling the last piece of one leaves 7 and resets the scroll. When it is kept,
    // ForceItemUpdate makes the plates take the new values.
    bool isReset = isResetPos || previous != allItemParamList.Count();
    Create(eResourceId::SCROLL_ITEM_PARTS_ROOM_COMMON_ITEM_LIST, allItemParamList.Count(), isReset);
    if (!isReset)
        ForceItemUpdate();
}

// The themes with which a room begins are always there.
void RoomWarehouseShopItemController::ListWarehouse()
{
    auto master = MasterDataManager::Instance()->masterRoomItem;
    RoomAllDataManager::Instance()->FetchEachWarehouseDataList(
        [&](int itemId, const RoomAllDataManager::Stored& stored, int level) {
            auto item = master->Get(itemId);
            bool isListed = itemCategory == eRoomItemCategory::None || item->ItemCategory() == itemCategory;
            if (!isListed || (stored.IsEmpty() && !RoomUtil::IsDefaultThema(itemId)))
                return;
            // The highest serial id of a kind serves as its time of arrival. It stays 0 for a
            // starting theme of which nothing is stored, so that counts as the oldest.
            int last = 0;
            for (const auto& piece : stored)
                last = std::max(last, piece->SerialID);
            allItemParamList.Add({.DialogType = eRoomDialogType::Warehouse,
                                  .ItemId = itemId,
                                  .ItemType = item->ItemType(),
                                  .ItemNum = RoomUtil::IsThemeItem(item->ItemCategory()) ? 1 : stored.Count(),
                                  .ItemLevel = level,
                                  .Price = item->soldPrice,
                                  .ReleaseTime = TimeUtil::ToUnixTime(item->shopStart),
                                  .BuyOrder = last});
        });
    // Always newest first here, whatever order the player has chosen, because Resize cuts off the
    // end: of 15 kinds the three with the lowest BuyOrder go. SortWarehouse then puts the other 12
    // into the chosen order.
    if (itemCategory == eRoomItemCategory::None && allItemParamList.Count() > WAREHOUSE_NEW_MAX_DISPLAY_NUM) {
        allItemParamList.Sort([](const ItemParam& a, const ItemParam& b) { return a.BuyOrder > b.BuyOrder; });
        allItemParamList.Resize(WAREHOUSE_NEW_MAX_DISPLAY_NUM);
    }
    SortWarehouse();
}

void RoomWarehouseShopItemController::SortWarehouse()
{
    // The item id decides between equal keys, so the order does not change from one refill to the
    // next.
    auto place = [this](const ItemParam& item) {
        return std::tuple(sortKey == eSortKey::BuyDay ? item.BuyOrder : item.SortId, item.ItemId);
    };
    // Descending swaps the two sides instead of negating the result; a negated comparison would
    // call equal items less than each other, which a sort does not allow.
    allItemParamList.Sort([&](const ItemParam& a, const ItemParam& b) {
        return sortOrder == eSortOrder::Asc ? place(a) < place(b) : place(b) < place(a);
    });
}

void RoomWarehouseShopItemController::ListShop()
{
    auto all = RoomAllDataManager::Instance();
    auto master = MasterDataManager::Instance()->masterRoomItem;
    int64_t now = UserData::Instance()->NowUnixTime(), latest = master->CalcLatestShopStartUnixTime(now);
    for (auto item : master->dictionary()) {
        int64_t start = TimeUtil::ToUnixTime(item->shopStart);
        // Without a category the shop shows what has an end date, an effect, or a start no earlier
        // than the latest one. With a category this plays no part, and all of that category passes
        // on to the checks below.
        bool isInWindow = !item->shopEnd.empty() || item->effectID1 > 0 || start >= latest;
        bool isListed = itemCategory == eRoomItemCategory::None ? isInWindow : item->ItemCategory() == itemCategory;
        if (!isListed || item->costItemNum < 0 || !TimeUtil::IsWithinTheTimeLimit(now, item->shopStart, item->shopEnd))
            continue;
        int owned = all->CountTargetItemPossesionTotal(item->id);
        // A kind leaves the shop once the player owns as many as he may have: with a limit of 5 it
        // is still listed at 4 and gone at 5.
        if (owned >= item->maxPossessionNum ||
            (item->effectID1 == RoomDefine::VUDIRE_EFFECT_ID && !all->IsVudireReleased()))
            continue;
        allItemParamList.Add({.DialogType = eRoomDialogType::Shop,
                              .ItemId = item->id,
                              .ItemType = item->ItemType(),
                              .ItemNum = owned,
                              .Price = item->costItemNum,
                              .ReleaseTime = start,
                              .SortId = item->sort});
    }
    // Negating the first two keys lets one tuple comparison mix directions: latest release first,
    // then the higher SortId, then the lower item id. Of two items released together with SortId
    // 20 and 10, the one with 20 comes first.
    allItemParamList.Sort([](const ItemParam& a, const ItemParam& b) {
        return std::tuple(-a.ReleaseTime, -a.SortId, a.ItemId) < std::tuple(-b.ReleaseTime, -b.SortId, b.ItemId);
    });
}

void RoomWarehouseShopItemController::ListGifts()
{
    auto master = MasterDataManager::Instance()->masterItemData;
    // The item is tested before its Type is read, as an id may have no master entry. Things with a
    // count of 0 are left out.
    for (const auto& [itemId, count] : UserData::Instance()->ListUpPossession(eInventoryType::Item))
        if (auto item = master->Get(itemId); count > 0 && item && item->Type == static_cast<int>(eItemType::Gift))
            allItemParamList.Add({.DialogType = eRoomDialogType::Gift, .ItemId = itemId, .ItemNum = count});
}

void RoomWarehouseShopItemController::SetupThumbnails()
{
    // A gift's icon goes by its bare item id, while a furniture thumbnail is found by id and level
    // together. The indices keep the order of the list, so this must run after any sorting.
    bool isGift = currentDialogType == eRoomDialogType::Gift;
    List<int64_t> indices;
    for (const ItemParam& item : allItemParamList)
        indices.Add(isGift ? item.ItemId : ResourceManager::CreateIndex(item.ItemId, item.ItemLevel));
    thumbnails.Setup(curUIScrollContent, isGift ? eResourceId::ICON_ITEM : eResourceId::ROOM_ITEM_THUMBNAIL, indices);
}

void RoomWarehouseShopItemController::OnDialogFinishHide()
{
    thumbnails.UnloadAll();
    // The exchange puts giftItemId back to -1 before the state changes, so hiding the dialog again
    // does not give the same gift twice.
    if (int gift = std::exchange(giftItemId, -1); gift != -1)
        RoomController::Instance()->ChangeToGiveGiftCharaSelectState(gift);
}

void RoomWarehouseShopItemController::UpdateByWarehouseSort(eSortOrder order, eSortKey key, bool initScroll)
{
    sortOrder = order;
    sortKey = key;
    // Without initScroll the choice is just kept for the next ListWarehouse. With it the present
    // list is sorted as it stands, so the warehouse must be the one shown, and kinds that were cut
    // off before do not come back.
    if (!initScroll)
        return;
    SortWarehouse();
    SetupThumbnails();
    Create(eResourceId::SCROLL_ITEM_PARTS_ROOM_COMMON_ITEM_LIST, allItemParamList.Count(), true);
}

void RoomWarehouseShopItemController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // All plates lose their index first, so one that gets no item below is not left with that of
    // an earlier item.
    for (const auto& content : contents)
        dynamic_cast<PartsRoomItemPlate&>(*content).ItemListIndex = -1;
    FillContents<PartsRoomItemPlate>(
        contents, dataIndex, allItemParamList.Count(),
        [this](PartsRoomItemPlate& plate, int index) { plate.Initialize(index, allItemParamList[index], this); });
}
