// What the shops offer, buying it, and stamina for jewels.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"

struct RecoverStamina;
struct ShopInfo;
struct UserGold;
struct UserJewel;
struct UserStaminaInfo;

struct ShopItemListPostParam {};
struct ShopItemListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<ShopInfo>> ShopList;
};

// Everywhere `currentCurrencyNum` is what the player has to pay with, as he was shown.
struct ShopBuyPostParam {
    void Fields(FieldList& list);

    int systemId;
    int slotId;
    int currentCurrencyNum;
    int number;
    int totalPrice;
};
struct ShopBuyReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<InventoryInfo> PurchaseList;   // how many he has now of what he bought
    List<InventoryInfo> ItemData;       // and of the coins that he paid with
    Shared<::UserGold> UserGold;
    Shared<::UserJewel> UserJewel;
};

struct ShopBuyMultiplePostParam {
    void Fields(FieldList& list);

    int systemId;
    List<int> slotIds;   // one purchase of each
    int currentCurrencyNum;
};
struct ShopBuyMultipleReceiveParam : ShopBuyReceiveParam {};

// Other goods, for a price
struct ShopResetPostParam {
    void Fields(FieldList& list);

    int systemId;
    int currentCurrencyNum;
};
struct ShopResetReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<ShopInfo> Shop;
    List<InventoryInfo> ItemData;
    Shared<::UserGold> UserGold;
    Shared<::UserJewel> UserJewel;
};

struct ShopCloseLimitedShopPostParam {
    void Fields(FieldList& list);

    int systemId;
    int appearCount;   // how often it has come today
    int64_t closeTime;
};
struct ShopCloseLimitedShopReceiveParam : BaseReceiveParam {};

struct ShopRecoverStaminaPostParam {
    void Fields(FieldList& list);

    int currentCurrencyNum;   // the jewels that the player was shown
};
struct ShopRecoverStaminaReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::RecoverStamina> RecoverStamina;   // the next one
    Shared<::UserJewel> UserJewel;
    Shared<UserStaminaInfo> UserInfo;
};
