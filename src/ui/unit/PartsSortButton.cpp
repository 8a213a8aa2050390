/*
 * Keeps the sort type it is given and shows its name; the owner sets the tap action.
 */
#include "ui/unit/PartsSortButton.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsSortButton, sortLabel, button)

void PartsSortButton::ChangeObject(UnitSort::eSortType type)
{
    sortType = type;
    sortLabel->SetText(UnitSort::NameOfSortType(type));
}
