#include "outgame/item/RegisterItem.h"

#include "outgame/item/ItemIcon.h"
#include "outgame/item/ItemListIcon.h"
#include "outgame/item/PartsDialogItemRequest.h"
#include "outgame/item/PartsDialogItemRequestSort.h"
#include "outgame/item/PartsDialogReturnItem.h"
#include "outgame/item/PartsTouchPopup.h"

void RegisterItem()
{
    REGISTER(ItemIcon);
    REGISTER(ItemListIcon);
    REGISTER(ItemRequestListScrollContentObject);
    REGISTER(PartsDialogItemRequest);
    REGISTER(PartsDialogItemRequestSort);
    REGISTER(PartsDialogReturnItem);
    REGISTER(PartsDialogReturnItemScrollController);
    REGISTER(PartsDialogReturnItemScrollPlate);
    REGISTER(PartsItemRequestListScrollController);
    REGISTER(PartsTouchPopup);
}
