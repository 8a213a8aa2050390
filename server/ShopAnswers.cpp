// What the shops offer a player, and what he buys there.
#include "data/eSystemId.h"
#include "outgame/shop/ShopRequests.h"
#include "server/Market.h"

// Even a look can change something: the trader is greeted and the market saved before the list is
// made, so the list shows the shops as they are after the greeting.
static ShopItemListReceiveParam ShowShops(Visit& visit, const ShopItemListPostParam&)
{
    Market market(visit);
    market.GreetTrader();
    market.Save();
    ShopItemListReceiveParam answer;
    answer.ShopList = market.Shops();
    return answer;
}

static ShopBuyMultipleReceiveParam BuyGoods(Visit& visit, const ShopBuyMultiplePostParam& request)
{
    Market market(visit);
    ShopBuyMultipleReceiveParam answer;
    // If this throws, Save isn't reached and the purchase isn't kept.
    market.Buy(eSystemId(request.systemId), request.slotIds, request.currentCurrencyNum, answer);
    market.Save();
    return answer;
}

static ShopBuyReceiveParam BuyMemories(Visit& visit, const ShopBuyPostParam& request)
{
    // This request carries a number and a total price, which only the memory shop deals with; the
    // other shops sell by slots through BuyGoods.
    if (eSystemId(request.systemId) != eSystemId::MEMORY_PIECE_SHOP)
        throw Refusal("There are no memories here.");
    Market market(visit);
    ShopBuyReceiveParam answer;
    market.BuyMemories(request.slotId, request.number, request.totalPrice, request.currentCurrencyNum, answer);
    market.Save();
    return answer;
}

static ShopResetReceiveParam ResetShop(Visit& visit, const ShopResetPostParam& request)
{
    Market market(visit);
    ShopResetReceiveParam answer;
    market.Reset(eSystemId(request.systemId), request.currentCurrencyNum, answer);
    market.Save();
    return answer;
}

static void SendTraderAway(Visit& visit, const ShopCloseLimitedShopPostParam& request)
{
    Market market(visit);
    // The close time comes from the client and is handed on. The request gets no answer of its
    // own.
    market.SendTraderAway(request.closeTime);
    market.Save();
}

// The functions are static, so a request reaches them only through the path given here.
void AddShopAnswers(Api& api)
{
    api.Add("shop/close_limited_shop", SendTraderAway);
    api.Add("shop/buy", BuyMemories);
    api.Add("shop/reset", ResetShop);
    api.Add("shop/item_list", ShowShops);
    api.Add("shop/buy_multiple", BuyGoods);
}
