// The market, one counter at a time: what it offers, what the player has to pay with, and when there are new goods. After
// each purchase it shows anew what the player's state says.
#pragma once

#include "core/time/TimeUtil.h"
#include "data/ShopRecords.h"
#include "engine/base/Dictionary.h"
#include "rules/UnitSort.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsOrderButton;
class PartsShopTab;
class PartsSortButton;
class ShopListController;
class UISprite;
enum class eCurrencyId : int;
enum class eSystemId : int;

class ViewShop final : public ViewBase {
public:
    // What the player has of a currency, and a way to more of it
    struct Purse {
        void Fields(FieldList& list);
        void Show(eCurrencyId currency, bool isSold);

        Ref<CustomUIButton> button;
        Ref<UISprite> icon;
        Ref<CustomUILabel> label;
        Ref<SceneObject> plus;
    };

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void NotifyChangeUserGameCurrency() override { ShowPurses(); }
    void NotifyChangeJewel() override { ShowPurses(); }
    void Fields(FieldList& list) override;

private:
    struct Counter;
    static const Counter COUNTERS[];

    void BindButtons();
    void Begin();   // the server has told what there is
    void BeginTutorial();
    void ExplainChips();   // at the first visit to their counter
    void InitParam(eSystemId shop, bool retainScrollPos);
    void ShowPurses();
    void ShowContents(bool retainScrollPos);
    List<Shared<ShopItem>> Memories(const ShopInfo& shop);
    void ShowWhereTraderIs(const Shared<ShopInfo>& shop);
    void ShowFooter();
    void ShowReset(const ShopInfo& shop);
    void StartLimitedShopTimer();
    void OnTraderLeft();
    void onClickDisabledTab(eSystemId shop);
    void onClickToOtherContents();

    // ViewShopActions.cpp
    void onClickExchangeItem(Shared<ShopItem> item);
    void onChangedCheckboxesState();
    void onClickAllBuyButton();
    void Buy(List<Shared<ShopItem>> goods);
    void OnBought(const List<Shared<ShopItem>>& goods, int64_t before, const Dictionary<int, int>& ownBefore);
    void TellPurchase(const ShopItem& item, int heldBefore, int64_t currencyBefore, Action<> next);
    void OnRefused();
    void onClickReset();
    void requestReset();
    void onClickNowCloseShop();
    void CloseTrader(const Shared<ShopInfo>& shop);
    void Refresh();   // as it is, where the player has scrolled to

    Ref<PartsShopTab> shopTab;
    List<Purse> purse;             // those of coins only have the last place
    List<Ref<UISprite>> inColourOfShop;
    Ref<ShopListController> shopList;
    Ref<SceneObject> emptyLabel, lockMask;
    Ref<CustomUILabel> lockLabel;
    Ref<SceneObject> limitedShopPanel, limitedShopToQuest, limitedShopClosed;
    Ref<CustomUILabel> limitedShopClosedLabel;
    Ref<CustomUIButton> toQuestButton;
    Ref<PartsSortButton> sortButton;
    Ref<PartsOrderButton> orderButton;

    Ref<CustomUILabel> renewalLabel;
    Ref<CustomUIButton> resetButton, toOtherContentsButton, nowCloseButton, releaseAllButton, buyAllButton;
    Ref<CustomUILabel> resetLabel, toOtherContentsLabel, buyAllLabel;
    Ref<UISprite> resetIcon, buyAllIcon;

    eSystemId systemId{};
    eUnitBattlePos filterUnitPosType{};
    UnitSort::eSortType sortState{};
    UnitSort::eSortOrderType sortOrderState{};
    Routine remainingIE;   // until the trader leaves
};
