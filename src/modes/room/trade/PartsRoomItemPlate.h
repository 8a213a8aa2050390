// One kind of furniture in the warehouse or in the shop, or a gift: what can be done with it, and if not, why.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/room/trade/RoomWarehouseShopItemController.h"
#include "ui/widget/ButtonObject.h"

class CustomUILabel;
class UITexture;

namespace Master {
struct RoomItem;
}

class PartsRoomItemPlate final : public UIScrollThumbnailPlateBase, private ManagerReferences {
public:
    using ItemParam = RoomWarehouseShopItemController::ItemParam;

    // The controller's callbackContentSetData calls this with the item's place in
    // allItemParamList, after it has set ItemListIndex to -1 on each content it was handed. The
    // item refers straight into that list, so the reference is good only until the list is next
    // cleared, sorted or cut.
    void Initialize(int itemListIndex, const ItemParam& item, Ref<RoomWarehouseShopItemController> controller);
    void SetThumbnail() override;
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void updateToWarehouse();
    void MarkAlreadySet();
    void updateToShop();
    void updateToGift();
    void ShowAlert(eTextId text);
    void ShowUntil();

    void onClickInfomationButton();
    void onClickSellButton();
    void onClickSellButtonDisable();
    void onClickSetButton();
    void onClickBuyReceiptButton();
    void onClickDisableBuyReceiptButton();
    void onClickPresentButton();

    Ref<CustomUILabel> itemName;
    Ref<UITexture> itemThumbnail;
    Ref<SceneObject> untilPurchaseAvaiableDateObj;
    Ref<CustomUILabel> untilPurchaseAvaiableDateLabel;
    Ref<CustomUILabel> possessionTitle, itemNum;
    Ref<SceneObject> itemPriceRoot;
    Ref<CustomUILabel> itemPriceLabel;
    Ref<SceneObject> disableMaskSprite, alertObj;
    Ref<CustomUILabel> alertLabel;
    Ref<SceneObject> buttonRootWarehouse, buttonRootShop, buttonRootGift, shopNewSprite;
    Ref<CustomUIButton> buttonInformation;
    ButtonObject buttonSell, buttonSet, buttonBuyReceipt, buttonBuySet, buttonOnlyBuyReceipt, buttonGift;

    // Held by value, because InitCreateScroll clears and refills the list it comes from while
    // plates may still exist; a pointer into the list would dangle. For a gift, ItemId is a key of
    // masterItemData and not of masterRoomItem, so look at DialogType before looking the id up.
    ItemParam itemParam;
    Ref<const Master::RoomItem> masterItem;   // or what stands in for it
    Ref<RoomWarehouseShopItemController> itemController;
    bool needExpandWarehouse = false;
    std::string notificationAlreadySetItem;   // why it can't be sold
};
