/*
 * A tap replaces the whole member list by one id and refreshes; icons are then marked by comparing
 * their unit with ChosenUnitId.
 */
#include "outgame/party/PartsPartyEditOneUnit.h"

#include "ui/unit/UnitIcon.h"

void PartsPartyEditOneUnit::onClickScrollViewUnitIcon(UnitIcon& icon)
{
    nowPartyUnitIdList() = {icon.UnitId()};
    Refresh();
}

void PartsPartyEditOneUnit::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    icon.SetUnitIconForUserUnit(scrollUnitIdArray[index]);
    bool isChosen = icon.UnitId() == ChosenUnitId();
    Mark(icon, eUnitIconBottomLabel::NONE, isChosen, isChosen);
}
