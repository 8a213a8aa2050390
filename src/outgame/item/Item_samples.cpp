#include "data/InventoryInfo.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemListSort.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenItemRequest(eDialogId::ITEM_REQUEST, nullptr));
SAMPLE_DIALOG(OpenItemRequestSort(nullptr, ItemListSort::eSortType::RARITY,
                                  {ItemListSort::eSortType::POSSESSION, ItemListSort::eSortType::ITEM_TYPE,
                                   ItemListSort::eSortType::RARITY}));
SAMPLE_DIALOG(OpenReturnItem({{.Id = 22001, .Type = eInventoryType::Item, .Received = 12},
                              {.Id = 22002, .Type = eInventoryType::Item, .Received = 3}},
                             true));
