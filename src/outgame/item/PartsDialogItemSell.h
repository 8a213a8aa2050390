// Asks how many of an item are to be sold, and shows what that changes.
#pragma once

#include "outgame/item/ItemDetailInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class ItemIcon;
class PartsDialogPlateObjectTransaction;

class ParamDialogItemSell final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogItemSell(const ItemDetailInfo& item);
    void Sell(Action<> onFinishSell);   // asks the server. After a refusal everything stays as it is

    const ItemDetailInfo ItemInfo;
    int BridgeSellQuantity = 1;
};

class PartsDialogItemSell final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    int calcMaxQuantity() const;   // as far as there is room for the gold
    int updateUI(int quantity);

    Ref<CustomUILabel> labelConfirm, labelBeforePossession, labelAfterPossession, labelSellPriceFormula, labelSellPrice,
        labelBeforeGold, labelAfterGold;
    Ref<ItemIcon> itemIcon;
    Ref<PartsDialogPlateObjectTransaction> transactionPlate;

    Shared<ParamDialogItemSell> param;
};
