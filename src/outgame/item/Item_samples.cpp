/*
 * Opens the dialogs about items with fixed sample values, one for each SAMPLE_DIALOG line.
 * Callbacks are null here, as the samples are for looking at.
 */
#include "data/InventoryInfo.h"
#include "data/UnitUtility.h"
#include "data/eCurrencyId.h"
#include "outgame/item/ItemDetailInfo.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemListSort.h"
#include "rules/UnitSort.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenItemRequest(eDialogId::ITEM_REQUEST, nullptr));
// RARITY is the third type offered, so the mark starts on the third button.
SAMPLE_DIALOG(OpenItemRequestSort(nullptr, ItemListSort::eSortType::RARITY,
                                  {ItemListSort::eSortType::POSSESSION, ItemListSort::eSortType::ITEM_TYPE,
                                   ItemListSort::eSortType::RARITY}));
SAMPLE_DIALOG(OpenReturnItem({{.Id = 22001, .Type = eInventoryType::Item, .Received = 12},
                              {.Id = 22002, .Type = eInventoryType::Item, .Received = 3}},
                             true));
SAMPLE_DIALOG(OpenItemSell({20001, eInventoryType::Item}, nullptr));
// From 3 to 1 and from 20000 to 21000: the text tells of 2 sold for 1000.
SAMPLE_DIALOG(OpenItemSellComplete("Lost Button", 3, 1, eCurrencyId::GoldIdAll, 20000, 21000));
SAMPLE_DIALOG(OpenMemoryPieceSort(eUnitBattlePos::ALL, UnitSort::eSortType::OBTAIN, nullptr));
