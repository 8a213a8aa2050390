#include "outgame/item/RegisterItem.h"

#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/item/ItemListIcon.h"
#include "outgame/item/PartsDialogItemRequest.h"
#include "outgame/item/PartsDialogItemRequestSort.h"
#include "ui/dialog/DialogSamples.h"

void RegisterItem()
{
    REGISTER(ItemIcon);
    REGISTER(ItemListIcon);
    REGISTER(ItemRequestListScrollContentObject);
    REGISTER(PartsDialogItemRequest);
    REGISTER(PartsDialogItemRequestSort);
    REGISTER(PartsItemRequestListScrollController);
    SAMPLE_DIALOG(OpenItemRequest(eDialogId::ITEM_REQUEST, nullptr));
    SAMPLE_DIALOG(OpenItemRequestSort(
        nullptr, ItemListSort::eSortType::RARITY,
        {ItemListSort::eSortType::POSSESSION, ItemListSort::eSortType::ITEM_TYPE, ItemListSort::eSortType::RARITY}));
}
