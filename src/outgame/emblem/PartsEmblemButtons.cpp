/*
 * Shows the chosen order and filter on their buttons and remembers them for the getters.
 */
#include "outgame/emblem/PartsEmblemButtons.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEmblemOrderButton, orderIconSprite, orderLabel, button)
FIELDS(PartsEmblemSortButton, sortLabel, button)

void PartsEmblemOrderButton::ChangeObject(SortDefine::eSortOrder order)
{
    // Anything but ASC is shown as descending.
    bool isAscending = order == SortDefine::eSortOrder::ASC;
    sortOrderType = order;
    orderIconSprite->SetSpriteName(isAscending ? "common_icon_countup" : "common_icon_countdown");
    orderLabel->SetText(isAscending ? eTextId::ASC_ORDER : eTextId::DESC_ORDER);
}

void PartsEmblemSortButton::ChangeObject(SortDefine::eSortFilterType filter)
{
    sortType = filter;
    // The filter must have an entry in SortCategoryNameForEmblem, which is where its text comes
    // from.
    sortLabel->SetText(SortDefine::SortCategoryNameForEmblem[filter]);
}
