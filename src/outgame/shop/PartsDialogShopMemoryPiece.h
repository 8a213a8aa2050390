// Buying memories: how many, at a price that rises with each purchase; how it rises; and that it has risen.
#pragma once

#include "data/ShopRecords.h"
#include "outgame/shop/MemoryPieces.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class PartsDialogPlateObjectTransaction;
class UITexture;

// Carries one offer from its opener to the dialog. The offer itself is const and held by value, so
// it can't change while the dialog is open; Step and TransactionNum are the parts that may still
// move.
class ParamDialogShopMemoryPieceConfirm final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogShopMemoryPieceConfirm(const ShopItem& item);
    int PriceOf(int purchases) const;   // all at the present step

    const ShopItem Item;
    const ShopUtility::PriceSteps Steps;
    Ref<const Master::ShopStaticPriceGroup> Step;   // of the next purchase; null: it can't be bought
    // Starts at 1, so the dialog has a valid number before the player touches anything.
    int TransactionNum = 1;                         // how many purchases the player wants
};

class PartsDialogShopMemoryPieceDealConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    int updateTransactionNum(int number);
    void OpenPrices();

    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> itemName, possession, unitPriceTitle, unitPrice, totalPrice, currency;
    Ref<PartsDialogPlateObjectTransaction> transactionGroup;
    Ref<CustomUIButton> priceButton;
    // Kept as a member because the chosen number lives in it, not in the dialog. Shared ownership
    // keeps it alive for as long as the dialog holds it.
    Shared<ParamDialogShopMemoryPieceConfirm> param;
};

class PartsShopMemoryPiecePriceItem final : public CustomUIScrollContentObject {
public:
    void SetData(int from, int to, int price);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> labelExchangeNumFrom, labelExchangeNumTo, labelPrice;
};

// Keeps its own copy of the price steps, so callbackContentSetData can read them by data index
// long after InitData has returned.
class PartsShopMemoryPiecePriceItemListController final : public CustomUIScrollContentController {
public:
    void InitData(const ShopUtility::PriceSteps& steps, int unit);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    ShopUtility::PriceSteps listPrice;
    // Stays 1 until InitData gives the real unit.
    int purchaseUnit = 1;
};

// Both values are const copies, so the price list doesn't depend on the dialog that opened it.
class ParamDialogShopMemoryPiecePriceInfo final : public ParamDialogCommonAbstract {
public:
    ParamDialogShopMemoryPiecePriceInfo(const ShopUtility::PriceSteps& steps, int purchaseUnit);

    const ShopUtility::PriceSteps ListPrice;
    const int PurchaseUnit;
};

class PartsDialogShopMemoryPiecePriceInfo final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    // The list is sorted one above the dialog's own depth, so that it isn't drawn behind it: depth
    // 10 gives 11. It needs partsController to be set.
    void SetDepth(int depth) override { partsController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsShopMemoryPiecePriceItemListController> partsController;
    Ref<CustomUILabel> labelInfo;
};
