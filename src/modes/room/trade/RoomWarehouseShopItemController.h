// The list of the warehouse, of the furniture shop and of the player's gifts. Without a category it shows what came
// last, or what the shop puts into its window.
#pragma once

#include "data/RoomDefine.h"
#include "modes/room/data/RoomConstants.h"
#include "ui/screen/UIScrollThumbnailLoadManager.h"
#include "ui/widget/CustomUIScrollContentController.h"

class RoomWarehouseShopItemController final : public CustomUIScrollContentController {
public:
    enum class eSortOrder { Desc, Asc };
    enum class eSortKey { BuyDay, ReleaseDay };

    struct ItemParam {
        eRoomDialogType DialogType = eRoomDialogType::INVALID;
        int ItemId = -1;
        RoomDefine::eItemType ItemType = RoomDefine::eItemType::None;
        int ItemNum = 1;   // in store, or owned
        int ItemLevel = 1;
        int Price = 0;
        int64_t ReleaseTime = 0;
        int BuyOrder = 0;   // the last that came
        int SortId = 0;
    };

    void InitCreateScroll(eRoomDialogType dialogType, eRoomItemCategory itemCategory, bool isResetPos);
    void UpdateScrollList(bool isResetPos) { InitCreateScroll(currentDialogType, itemCategory, isResetPos); }
    void UpdateByWarehouseSort(eSortOrder order, eSortKey key, bool initScroll);
    void OnDialogFinishHide();
    void SetGiftItemId(int itemId) { giftItemId = itemId; }   // it is given once the dialog has gone

    int ItemParamCount() const { return allItemParamList.Count(); }
    const List<ItemParam>& Items() const { return allItemParamList; }
    eSortOrder SortOrder() const { return sortOrder; }
    eSortKey SortKey() const { return sortKey; }

    Action<> CallbackUpdateDialogInfo;   // after each change of the list

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Update() override { thumbnails.UpdateProcess(); }
    void ListWarehouse();
    void ListShop();
    void ListGifts();
    void SortWarehouse();
    void SetupThumbnails();

    eRoomDialogType currentDialogType = eRoomDialogType::INVALID;
    eRoomItemCategory itemCategory = eRoomItemCategory::None;
    bool isFirstCreate = true;
    List<ItemParam> allItemParamList;
    eSortOrder sortOrder = eSortOrder::Desc;
    eSortKey sortKey = eSortKey::BuyDay;
    int giftItemId = -1;
    UIScrollThumbnailLoadManager thumbnails;
};
