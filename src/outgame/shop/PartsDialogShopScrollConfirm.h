// Several goods that are bought at once: before it to confirm them, and after it to tell.
#pragma once

#include "outgame/shop/ShopDialogs.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UISprite;
class UITexture;

// One row of the list, for one item of the purchase.
class PartsShopItemInfoPlate final : public CustomUIScrollContentObject {
public:
    // ownItemNum is the number before the purchase; the number after it is derived by adding
    // item.Num.
    void Initialize(const ShopItemShort& item, int ownItemNum);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> iconTexture;
    Ref<CustomUILabel> itemInfoLabel;
    List<Ref<CustomUILabel>> ownItemNumLabels;   // before and after
};

// Copies the goods and the owned numbers out of the purchase, so its callback can still read them
// after InitBuyItems has returned.
class PartsBuyItemListController final : public CustomUIScrollContentController {
public:
    void InitBuyItems(const Dialogs::ShopBulkPurchase& purchase);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<ShopItemShort> items;
    // Item id to the number owned before the purchase.
    Dictionary<int, int> ownBefore;
};

class ParamDialogShopScrollConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogShopScrollConfirm(const Dialogs::ShopBulkPurchase& purchase, bool isConfirmDialog);

    // A copy, so the caller's purchase needn't outlive the dialog.
    const Dialogs::ShopBulkPurchase Purchase;
    const bool IsConfirmDialog;   // it is still to be bought
};

class PartsDialogShopScrollConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    // The list goes one above the dialog, so that it isn't drawn behind it. It needs
    // partsBuyItemListController to be set.
    void SetDepth(int depth) override { partsBuyItemListController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> shopConfirmMessage, coinName;
    Ref<UISprite> coinSprite;
    List<Ref<CustomUILabel>> coinNum;   // before and after
    Ref<PartsBuyItemListController> partsBuyItemListController;
};
