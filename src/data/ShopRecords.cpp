/*
 * Lists the members that make up the records of shops, their goods and prices.
 */
#include "data/ShopRecords.h"

#include "data/CurrencyRecords.h"

// A ShopItem sent without EndTime and RenewalTime keeps -1 in both: it has no end and IsStockItem
// is false.
FIELDS(Price, CurrencyId, CurrencyNum)
FIELDS(ShopItem, Type, SlotId, ItemId, Num, Sold, Optional(EndTime), Price, Optional(ExchangeCount),
       Optional(AvailableNum), Optional(PriceGroup), Optional(SeqId), Optional(StockCount), Optional(PurchaseCount),
       Optional(RenewalTime))
FIELDS(ShopInfo, SystemId, ResetCount, NextRenewalTime, ResetCost, Optional(ResetCostId), CloseTime,
       RemainingAppearCount, MaxAppearNum, ItemList)
FIELDS(LimitedShop, SystemId, CloseTime)
FIELDS(ShopBuyInfo, systemId, slotId, currentCurrencyNum, number)
FIELDS(Alchemy, MaxCount, ExecCount)
FIELDS(Shop, Alchemy, RecoverStamina)
