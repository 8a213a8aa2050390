// The player hasn't got enough of a currency: how much he needs, how much he has, and where there is more.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UISprite;
enum class eCurrencyId : int;

class ParamDialogShopShortage final : public ParamDialogCommonAbstract {
public:
    ParamDialogShopShortage(eCurrencyId currencyId, int quantity);

    const eCurrencyId CurrencyId;
    const int Quantity;   // that he needs
};

class PartsDialogShopShortage final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> shortageDetail, toShop, necessaryCurrencyLabel, onesCurrencyLabel, necessaryCurrency,
        onesCurrency;
    Ref<UISprite> necessaryCoinIcon, onesCoinIcon;
};
