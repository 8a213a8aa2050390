// What the player does in the market: buying, having other goods brought, and sending the trader away.
#include "core/text/TextId.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "engine/ui/UISprite.h"
#include "network/ApiManager.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "outgame/shop/ShopList.h"
#include "outgame/shop/ShopRequests.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/shop/ViewShop.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

void ViewShop::onClickExchangeItem(Shared<ShopItem> item)
{
    if (systemId != eSystemId::MEMORY_PIECE_SHOP)
        return Dialogs::OpenShopConfirm(*item, Bind(this, &ViewShop::Buy, List<Shared<ShopItem>>{item}));
    // Noted before the dialog opens, because TellPurchase reads the present amounts itself and
    // needs these to set against them.
    int heldBefore = ShopUtility::GetItemPossessionNum(item->Type, item->ItemId);
    int64_t coinsBefore = UserUtil::Num(eCurrencyId::MemoryPieceCoin);
    // The counter is redrawn before the result dialog opens over it. What the confirmation wants
    // done next is handed on to that dialog.
    Dialogs::OpenShopMemoryPieceConfirm(item, Bind(this, [this, item, heldBefore, coinsBefore](Action<> next) {
                                            Refresh();
                                            TellPurchase(*item, heldBefore, coinsBefore, next);
                                        }),
                                        Bind(this, &ViewShop::OnRefused));
}

// Takes the old amounts from the caller and reads the new ones here, so the user data must already
// contain the purchase. With 3 held before and 4 now, the dialog gets 3 and 4.
void ViewShop::TellPurchase(const ShopItem& item, int heldBefore, int64_t currencyBefore, Action<> next)
{
    auto currency = eCurrencyId(item.Price->CurrencyId);
    Dialogs::OpenShopBuyComplete({RewardUtility::GetRewardName(item.ItemId, item.Type), heldBefore,
                                  ShopUtility::GetItemPossessionNum(item.Type, item.ItemId), currency, currencyBefore,
                                  UserUtil::Num(currency)},
                                 std::move(next));
}

void ViewShop::onChangedCheckboxesState()
{
    const ShopBasket& basket = shopList->Basket();
    // The footer is laid out afresh first, and an empty basket leaves it at that. Otherwise the
    // release and buy buttons take the place of the three that are switched off below.
    ShowFooter();
    if (basket.items.IsEmpty())
        return;
    for (const Ref<CustomUIButton>& button : {resetButton, toOtherContentsButton, nowCloseButton})
        button->SetActive(false);
    releaseAllButton->SetActive(true);
    buyAllButton->SetActive(true);
    buyAllLabel->SetText(eTextId::PURCHASE_SOME_GOODS_AT_ONCE, ToStringCurrency(basket.price));
    // The first item's currency stands for the whole basket. The check for an empty basket above
    // is what makes items[0] valid.
    buyAllIcon->SetSpriteName(ShopUtility::CoinSprite(eCurrencyId(basket.items[0]->Price->CurrencyId)));
}

// Needs at least one item, whose currency counts for all. The confirmation and the result both use
// it, so ownBefore comes from the caller: after a purchase it can't be looked up any more.
static Dialogs::ShopBulkPurchase Together(const List<Shared<ShopItem>>& goods, const Dictionary<int, int>& ownBefore)
{
    return {ShopUtility::CalcSumItemPrice(goods), eCurrencyId(goods[0]->Price->CurrencyId),
            ShopUtility::GroupTogetherSameItem(goods), ownBefore};
}

void ViewShop::onClickAllBuyButton()
{
    const List<Shared<ShopItem>> goods = shopList->Basket().items;
    Dialogs::OpenShopScrollConfirm(Together(goods, ShopUtility::SearchOwnItemNum(goods)),
                                   Bind(this, &ViewShop::Buy, goods));
}

void ViewShop::Buy(List<Shared<ShopItem>> goods)
{
    // Both amounts are read before the request, since OnBought enters the purchase in the user
    // data and the result dialogs need the earlier state. The list must not be empty.
    int64_t before = UserUtil::Num(eCurrencyId(goods[0]->Price->CurrencyId));
    Dictionary<int, int> ownBefore = ShopUtility::SearchOwnItemNum(goods);
    List<int> slots;
    for (const Shared<ShopItem>& item : goods)
        slots.Add(item->SlotId);
    apiMgr->AddShopBuyMultiplePostParam(
        {.systemId = static_cast<int>(systemId), .slotIds = slots, .currentCurrencyNum = static_cast<int>(before)});
    apiMgr->Exec(Bind(this, [this, goods, before, ownBefore] { OnBought(goods, before, ownBefore); }),
                 Bind(this, [this](int) { OnRefused(); }));
}

void ViewShop::OnBought(const List<Shared<ShopItem>>& goods, int64_t before, const Dictionary<int, int>& ownBefore)
{
    // Refresh draws from the user data, so the purchases are entered there first, one piece for
    // each slot.
    for (const Shared<ShopItem>& item : goods)
        UserData::Instance()->BuyShopItem(systemId, item->SlotId, 1);
    // The confirmation is closed before the result opens; closing one dialog afterwards could take
    // the result instead.
    dialogMgr->CloseOne();
    Refresh();
    if (goods.Count() > 1)
        return Dialogs::OpenShopBuyScrollComplete(Together(goods, ownBefore));
    TellPurchase(*goods[0], ownBefore[goods[0]->ItemId], before, nullptr);
}

// There may be other goods by now, or another device has bought them.
void ViewShop::OnRefused()
{
    // Open dialogs may speak of goods that are gone, so they are closed before the list is asked
    // for again. Refresh waits for the answer.
    dialogMgr->CloseAll();
    apiMgr->AddShopItemListPostParam({});
    apiMgr->Exec(Bind(this, &ViewShop::Refresh));
}

void ViewShop::onClickReset()
{
    Shared<ShopInfo> shop = UserData::Instance()->findShopInfo(systemId);
    if (systemId == eSystemId::COUNTER_STOP_SHOP)
        Dialogs::OpenShopResetItemConfirm(*shop, Bind(this, &ViewShop::requestReset));
    else
        Dialogs::OpenShopReset(*shop, Bind(this, &ViewShop::requestReset), Bind(this, &ViewShop::Refresh));
}

void ViewShop::requestReset()
{
    // The currency of the reset is taken from the shop itself, and the amount held of it goes
    // along with the request.
    auto currency = eCurrencyId(UserData::Instance()->findShopInfo(systemId)->ResetCostId);
    apiMgr->AddShopResetPostParam(
        {.systemId = static_cast<int>(systemId),
         .currentCurrencyNum = static_cast<int>(ShopUtility::HoldingOf(currency))});
    // The goods are new, so the scroll position isn't kept, unlike in Refresh.
    apiMgr->Exec(Bind(this, [this] { InitParam(systemId, false); }), Bind(this, [this](int) { OnRefused(); }));
}

void ViewShop::onClickNowCloseShop()
{
    if (Shared<ShopInfo> shop = UserData::Instance()->findShopInfo(eSystemId::LIMITED_SHOP))
        Dialogs::OpenLimitedShopNowClose(shop->CloseTime, Bind(this, &ViewShop::CloseTrader, shop));
}

void ViewShop::CloseTrader(const Shared<ShopInfo>& shop)
{
    // The visit's number is worked out from what remains: with 5 visits at most and 3 remaining, 2
    // is sent.
    apiMgr->AddShopCloseLimitedShopPostParam({.systemId = shop->SystemId,
                                              .appearCount = shop->MaxAppearNum - shop->RemainingAppearCount,
                                              .closeTime = shop->CloseTime});
    apiMgr->Exec(Bind(this, [this, shop] {
        auto user = UserData::Instance();
        // One less than the present time, so the visit counts as already over: at 1000 it ends at
        // 999. The old close time is copied first because both setters are given it beside the new
        // one.
        int64_t end = user->NowUnixTime() - 1, closeTime = shop->CloseTime;
        user->SetLimitedShopCloseTime(eSystemId::LIMITED_SHOP, closeTime, end);
        user->SetShopInfoCloseTime(eSystemId::LIMITED_SHOP, closeTime, end);
        ShopUtility::UpdateLimitedShopList({});
        // The new end has to be in the user data before the view is redrawn and the timer started
        // again, or both would still go by the old close time.
        Refresh();
        StartLimitedShopTimer();
        Dialogs::OpenLimitedShopClosed();
    }));
}
