/*
 * Keeps the order it is given and shows it by an icon and a word; what a tap does is set from
 * outside through Button().
 */
#include "ui/unit/PartsOrderButton.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsOrderButton, orderIconSprite, orderLabel, button)

void PartsOrderButton::ChangeObject(UnitSort::eSortOrderType order)
{
    bool isAscending = order == UnitSort::eSortOrderType::ASC;
    sortOrderType = order;
    orderIconSprite->SetSpriteName(isAscending ? "common_icon_countup" : "common_icon_countdown");
    orderLabel->SetText(isAscending ? eTextId::ASC_ORDER : eTextId::DESC_ORDER);
}
