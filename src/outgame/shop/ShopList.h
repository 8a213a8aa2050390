// One good of a shop: its picture, how many the player has, and the price on a button. It can be ticked, too, and bought
// together with others.
#pragma once

#include "data/ShopRecords.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;
enum class eSystemId : int;

// What the player has ticked
struct ShopBasket {
    List<Shared<ShopItem>> items;
    int price = 0;
};

class ShopList final : public CustomUIScrollContentObject {
public:
    enum class State {
        AVAILABLE,
        SOLD,
        ENOUGH,     // he can't have, or needn't have, any more
        TOO_DEAR,   // shows where to get more money
        LOCKED      // by what is ticked: it would be too much together
    };
    static State StateOf(ShopItem& item, eSystemId shop, const ShopBasket& basket);

    void Initialize(const Shared<ShopItem>& item, eSystemId shop, const ShopBasket& basket);
    const Shared<ShopItem>& ItemInfo() const { return itemInfo; }
    void Fields(FieldList& list) override;

    Action<ShopList&> OnExchange, OnDetail, OnCheckbox;   // never for what can't be had
    Action<> OnCharge;                                    // he has bought money

private:
    void Wake() override;
    void ShowGood();
    void ShowState(State newState);
    void onClickExchange();
    void onClickCheckbox();
    void OpenShortage();

    Ref<UITexture> itemTexture;
    Ref<CustomUIButton> itemButton, exchangeButton, checkboxButton;
    Ref<UISprite> currencyIcon;
    Ref<SceneObject> selectedFrame, checkMark, badge, warningMask, warningPlate;
    Ref<CustomUILabel> itemName, itemNum, possession, price, warning, limit, remaining;

    Shared<ShopItem> itemInfo;
    eSystemId contentsId{};
    State state{};
};

class ShopListController final : public CustomUIScrollContentController {
public:
    void ShopListCreate(const List<Shared<ShopItem>>& goods, eSystemId shop, bool retainScrollPos);
    const ShopBasket& Basket() const { return basket; }   // in the order in which they are shown
    void ReleaseAllCheckbox();
    void Fields(FieldList& list) override;

    Action<Shared<ShopItem>> OnExchange;
    Action<> OnCharge, OnChangeCheckboxesState;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Toggle(ShopList& plate);

    List<Shared<ShopItem>> itemLists;
    eSystemId contentsId{};
    ShopBasket basket;
};
