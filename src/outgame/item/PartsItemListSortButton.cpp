/*
 * Puts the name of the current sort type on the button that opens the choice.
 */
#include "outgame/item/PartsItemListSortButton.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsItemListSortButton, sortLabel, button)

void PartsItemListSortButton::ChangeObject(ItemListSort::eSortType type)
{
    sortLabel->SetText(ItemListSort::NameOfSortType(type));
}
