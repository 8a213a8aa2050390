/*
 * Shows a filter's name without remembering the filter; the list controller holds the current one.
 */
#include "outgame/emblem/PartsEmblemSortButton.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEmblemSortButton, sortLabel, button)

void PartsEmblemSortButton::ChangeObject(SortDefine::eSortFilterType filter)
{
    sortLabel->SetText(SortDefine::SortCategoryNameForEmblem[filter]);
}
