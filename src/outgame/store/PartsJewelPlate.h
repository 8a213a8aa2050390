// One product of the jewel store: what it is, what it costs, how often it can still be had, and its button.
#pragma once

#include "outgame/store/PaymentImpl.h"
#include "outgame/store/SeasonPackState.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class PartsJewelPlate final : public CustomUIScrollContentObject {
public:
    void SetData(const PaymentProduct& newProduct, PaymentImpl::SuccessCallback newSuccessCallback);
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void ShowLimit();
    void ShowSeason();
    void OpenInformation();
    void OnBuy();
    void execPurchase();
    void OnBought(const std::string& name, int amount, int total);

    Ref<CustomUILabel> itemNameLabel, itemTextLabel, itemPriceLabel;
    Ref<CustomUIButton> runButton;
    Ref<CustomUILabel> runLabel;
    Ref<SceneObject> purchaseNumberResetDateObj;   // when purchases are counted anew
    Ref<CustomUILabel> labelPurchaseNumberResetDate;
    Ref<SceneObject> limitedCountObj;
    Ref<CustomUILabel> labelLimitedCount, labelLimitedRemainCount;
    Ref<SceneObject> validDaysObj, validReservedSprite;
    Ref<CustomUILabel> labelValidDays;
    Ref<CustomUIButton> buttonInfo;
    Ref<SceneObject> flashPanel;   // around a season pack
    Ref<UITexture> textureIcon;

    PaymentProduct product;
    PaymentImpl::SuccessCallback successCallback;
};

class PartsJewelPlateController final : public CustomUIScrollContentController {
public:
    void Init(PaymentImpl::SuccessCallback newSuccessCallback);
    void UpdatePurchaseContents();   // some may be sold out
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    Ref<SceneObject> emptyLabel;
    JewelProducts::List products;
    PaymentImpl::SuccessCallback successCallback;
};
