/*
 * Hands the component classes of the shops to REGISTER, in one call and in alphabetical order.
 * Dialog parts, plates, scroll controllers and the view are listed alike, and each include above
 * brings in the class definitions that the list names.
 */
#include "outgame/shop/RegisterShop.h"

#include "engine/scene/Class.h"
#include "outgame/shop/PartsDialogLimitedShopClosed.h"
#include "outgame/shop/PartsDialogShopConfirm.h"
#include "outgame/shop/PartsDialogShopItemDetail.h"
#include "outgame/shop/PartsDialogShopMemoryPiece.h"
#include "outgame/shop/PartsDialogShopReset.h"
#include "outgame/shop/PartsDialogShopScrollConfirm.h"
#include "outgame/shop/PartsDialogShopShortage.h"
#include "outgame/shop/PartsShopTab.h"
#include "outgame/shop/PartsUnitIconShop.h"
#include "outgame/shop/ShopList.h"
#include "outgame/shop/ViewShop.h"

void RegisterShop()
{
    REGISTER(PartsBuyItemListController);
    REGISTER(PartsDialogLimitedShopClosed);
    REGISTER(PartsDialogShopConfirm);
    REGISTER(PartsDialogShopItemDetail);
    REGISTER(PartsDialogShopMemoryPieceDealConfirm);
    REGISTER(PartsDialogShopMemoryPiecePriceInfo);
    REGISTER(PartsDialogShopReset);
    REGISTER(PartsDialogShopScrollConfirm);
    REGISTER(PartsDialogShopShortage);
    REGISTER(PartsShopItemInfoPlate);
    REGISTER(PartsShopMemoryPiecePriceItem);
    REGISTER(PartsShopMemoryPiecePriceItemListController);
    REGISTER(PartsShopResetItemPlate);
    REGISTER(PartsShopResetItemScrollController);
    REGISTER(PartsShopTab);
    REGISTER(PartsShopUnitIconListController);
    REGISTER(PartsUnitIconShop);
    // The plate and the controller that fills it are two classes, and each needs its own entry:
    // ShopListController fills its contents as ShopList objects.
    REGISTER(ShopList);
    REGISTER(ShopListController);
    REGISTER(ViewShop);
}
