/*
 * Lists the fields of the shop requests and answers, and stores the answers in UserData. The Apply
 * methods take over the totals that the server sends for goods, coins, gold and jewels; they don't
 * subtract a price themselves. A multiple purchase inherits its fields and its Apply from the
 * single one.
 */
#include "outgame/shop/ShopRequests.h"

#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "network/Api.h"
#include "player/UserData.h"

FIELDS(ShopItemListReceiveParam, ShopList)
FIELDS(ShopBuyPostParam, systemId, slotId, currentCurrencyNum, number, totalPrice)
FIELDS(ShopBuyReceiveParam, PurchaseList, Optional(ItemData), Optional(UserGold), Optional(UserJewel))
FIELDS(ShopBuyMultiplePostParam, systemId, slotIds, currentCurrencyNum)
FIELDS(ShopResetPostParam, systemId, currentCurrencyNum)
FIELDS(ShopResetReceiveParam, Shop, Optional(ItemData), Optional(UserGold), Optional(UserJewel))
FIELDS(ShopCloseLimitedShopPostParam, systemId, appearCount, closeTime)
FIELDS(ShopRecoverStaminaPostParam, currentCurrencyNum)
FIELDS(ShopRecoverStaminaReceiveParam, RecoverStamina, UserJewel, UserInfo)

DEFINE_API(ShopItemList)
DEFINE_API(ShopBuy)
DEFINE_API(ShopBuyMultiple)
DEFINE_API(ShopReset)
DEFINE_API(ShopCloseLimitedShop)
DEFINE_API(ShopRecoverStamina)

void ShopItemListReceiveParam::Apply() { UserData::Instance()->ShopInfo = ShopList; }

// Designs and pieces count as equipment. Gold, jewels and units come in records of their own.
static void Store(const List<InventoryInfo>& goods)
{
    auto user = UserData::Instance();
    for (const InventoryInfo& good : goods) {
        bool isPart = good.Type == eInventoryType::Design || good.Type == eInventoryType::Piece;
        // Other types are skipped. The good is passed on unchanged, and just the type that it is
        // filed under differs for designs and pieces.
        if (isPart || good.Type == eInventoryType::Item || good.Type == eInventoryType::Equip)
            user->UpdateUserInventory(isPart ? eInventoryType::Equip : good.Type, good);
    }
}

void ShopBuyReceiveParam::Apply()
{
    auto user = UserData::Instance();
    Store(PurchaseList);
    // The gold and the jewels can be null in an answer and are handed on as they come.
    user->UpdateCurrencyAndInventory(UserGold, ItemData);
    user->UpdateUserJewel(UserJewel);
}

void ShopResetReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // Replaces this one shop, whereas the answer to ShopItemList replaces the whole list.
    user->SetShopInfo(Shop);
    user->UpdateCurrencyAndInventory(UserGold, ItemData);
    user->UpdateUserJewel(UserJewel);
}

void ShopRecoverStaminaReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // Needs UserData's Shop to exist already, as just its stamina offer is exchanged for the next
    // one.
    user->Shop->RecoverStamina = RecoverStamina;
    user->UpdateUserJewel(UserJewel);
    user->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);
}
