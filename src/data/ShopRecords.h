// What the server tells of the shops.
#pragma once

#include "data/eInventoryType.h"

struct RecoverStamina;

namespace ShopDefine {

constexpr int RESET_ITEM_DATA_SIZE = 5;   // items in a row of the dialog that confirms a reset
constexpr int VESSA_HEART_ID = 140000;    // materials that are shown as items, though they are equipment
constexpr int VESSA_HEART_FRAGMENT_ID = 140001;
constexpr int INVALID_SHOP_ITEM_SEQ_ID = -1;

NAMED_ENUM(eTypeItemStatus, AVAILABLE, PURCHASED)

// The rows of the dialog that confirms a reset
NAMED_ENUM(ResetDialogDispType, NONE, EXCLUDED_HEADER, EXCLUDED_ITEM, RESET_HEADER, RESET_ITME)

}

struct Price {
    void Fields(FieldList& list);

    int CurrencyId = 0;   // an eCurrencyId
    int CurrencyNum = 0;
};

struct ShopItem {
    void Fields(FieldList& list);

    bool IsSold() const { return Sold == static_cast<int>(ShopDefine::eTypeItemStatus::PURCHASED); }
    bool IsStockItem() const { return RenewalTime > 0; }   // comes back after a while

    eInventoryType Type = eInventoryType::INVALID_VALUE;
    int SlotId = 0;   // by which it is bought
    int ItemId = 0;
    int Num = 0;
    int Sold = 0;       // an eTypeItemStatus
    int EndTime = -1;   // negative: no end
    Shared<::Price> Price = {};

    // Where the price rises with each exchange
    int ExchangeCount = -1;   // how many there were
    int AvailableNum = -1;    // how many may follow
    int PriceGroup = -1;

    // Of a stock item
    int SeqId = ShopDefine::INVALID_SHOP_ITEM_SEQ_ID;   // its place in the list
    int StockCount = -1;
    int PurchaseCount = -1;
    int RenewalTime = -1;
};

namespace ShopDefine {

// One row of that dialog
struct ResetItemData {
    ResetDialogDispType Type = ResetDialogDispType::NONE;
    List<Shared<ShopItem>> ShopItemList;   // none in a header
};

}

struct ShopInfo {
    void Fields(FieldList& list);

    int SystemId = 0;   // an eSystemId
    int ResetCount = 0;
    int64_t NextRenewalTime = 0;
    int ResetCost = 0;
    int ResetCostId = -1;   // an eCurrencyId; -1: the player can't have new goods
    int64_t CloseTime = 0;
    int RemainingAppearCount = 0;   // of a limited shop, today
    int MaxAppearNum = 0;
    List<Shared<ShopItem>> ItemList;
};

// A shop that has appeared for a while
struct LimitedShop {
    void Fields(FieldList& list);

    int SystemId = 0;
    int64_t CloseTime = 0;
};

// A purchase that goes along with another request
struct ShopBuyInfo {
    void Fields(FieldList& list);

    int systemId = 0;
    int slotId = 0;
    int currentCurrencyNum = 0;
    int number = 0;
};

// Gold for jewels, today
struct Alchemy {
    void Fields(FieldList& list);

    int MaxCount = 0;
    int ExecCount = 0;
};

struct Shop {
    void Fields(FieldList& list);

    Shared<::Alchemy> Alchemy;
    Shared<::RecoverStamina> RecoverStamina;
};

// The items of a purchase, added up
struct ShopItemShort {
    explicit ShopItemShort(const ShopItem& item) : Type(item.Type), ItemId(item.ItemId), Num(item.Num) {}

    void AddNum(int number) { Num += number; }

    eInventoryType Type;
    int ItemId;
    int Num;
};
