/*
 * Registers the component types for items, equipment and their dialogs in one call. A type belongs
 * here even if it declares no fields of its own, as PartsDialogReturnItemScrollController does
 * not. Parameter objects such as ParamDialogReturnItem, which is made with MakeShared, are left
 * out.
 */
#include "outgame/item/RegisterItem.h"

#include "outgame/item/ItemIcon.h"
#include "outgame/item/ItemListIcon.h"
#include "outgame/item/ItemPlates.h"
#include "outgame/item/PartsDialogItemRequest.h"
#include "outgame/item/PartsDialogItemRequestSort.h"
#include "outgame/item/PartsDialogItemSell.h"
#include "outgame/item/PartsDialogMemoryPieceSort.h"
#include "outgame/item/PartsDialogReturnItem.h"
#include "outgame/item/PartsItemDetail.h"
#include "outgame/item/PartsItemListScrollController.h"
#include "outgame/item/PartsItemListSortButton.h"
#include "outgame/item/PartsTouchPopup.h"
#include "outgame/item/ViewSharedItemList.h"

void RegisterItem()
{
    // The names stand in alphabetical order, which makes a forgotten or doubled entry easy to
    // spot.
    REGISTER(ItemIcon);
    REGISTER(ItemListIcon);
    REGISTER(ItemListScrollContentObject);
    REGISTER(PartsDialogItemRequest);
    REGISTER(PartsDialogItemRequestSort);
    REGISTER(PartsDialogItemSell);
    REGISTER(PartsDialogMemoryPieceSort);
    REGISTER(PartsDialogReturnItem);
    REGISTER(PartsDialogReturnItemScrollController);
    REGISTER(PartsDialogReturnItemScrollPlate);
    REGISTER(PartsItemDetail);
    REGISTER(PartsItemListScrollController);
    REGISTER(PartsItemListSortButton);
    REGISTER(PartsItemPlate);
    REGISTER(PartsTouchPopup);
    REGISTER(UseItemPlate);
    REGISTER(ViewSharedItemList);
}
