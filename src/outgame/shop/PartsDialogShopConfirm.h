// Asks whether one good is to be bought: what it is, and what the player has before and after. For equipment it also shows
// who can wear it.
#pragma once

#include "data/ShopRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsShopUnitIconListController;
class UISprite;
class UITexture;

class ParamDialogShopConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogShopConfirm(eResourceId layout, const ShopItem& item) : ParamDialogCommonAbstract(layout), Item(item) {}

    const ShopItem Item;
};

class PartsDialogShopConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void ShowGood(const ShopItem& item);
    void ShowPrice(const Price& price);

    Ref<PartsShopUnitIconListController> scrollController;   // of equipment
    Ref<UITexture> itemTexture;
    Ref<CustomUILabel> itemName, buyItemNum, coinName, shopConfirmMessage;
    List<Ref<CustomUILabel>> itemNum, coinNum, remainingNum;   // before and after
    Ref<UISprite> coinSprite;
    Ref<SceneObject> remainingObj;   // of goods that come back
};
