/*
 * Turns a battle position into the sprite and the word of the plate, without keeping the position.
 */
#include "ui/unit/PartsPositionPlate.h"

#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPositionPlate, baseSprite, positionLabel)

void PartsPositionPlate::SetPosition(eUnitBattlePos position)
{
    // Sprite and word are chosen from the same two flags, so that they can't disagree. A further
    // position needs a flag here and a branch in both choices.
    bool isMiddle = position == eUnitBattlePos::MIDDLE, isBack = position == eUnitBattlePos::BACK;
    baseSprite->SetSpriteName(isMiddle ? "common_unit_icon_position_middle"
                              : isBack ? "common_unit_icon_position_back"
                                       : "common_unit_icon_position_front");
    positionLabel->SetText(isMiddle ? eTextId::DIALOG_UNIT_SORT_TYPE_MIDDLE_POS
                           : isBack ? eTextId::DIALOG_UNIT_SORT_TYPE_BACK_POS
                                    : eTextId::DIALOG_UNIT_SORT_TYPE_FRONT_POS);
}
