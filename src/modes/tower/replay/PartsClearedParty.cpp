/*
 * Shows one party of a recorded clear. Show puts its units into a fixed row of places and can be
 * called again for another party, since the icons are made once and then reused. SetFate sets the
 * marks for having won or not having fought, independently of Show.
 */
#include "modes/tower/replay/PartsClearedParty.h"

#include "core/util/ColorUtil.h"
#include "data/UnitDataForView.h"
#include "data/UnitRecords.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/UnitParty.h"
#include "outgame/popup/PopUpDialogs.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClearedParty, iconPosList, positionPlateList, totalPowerLabel, winObject, absentLabel)

// Who stands in front is the last one at the right. A newer game may have sent somebody whom this one doesn't know.
void PartsClearedParty::Show(List<Shared<ReplayUnitDataForView>> units, int power)
{
    totalPowerLabel->SetTextCurrency(power, eColorGradation::ParamEmphasisOrange);
    if (icons.IsEmpty())
        icons = MyPartyUtility::CreateUnitIcons(iconPosList, eUnitIconScale::NORMAL);
    auto& known = *MasterDataManager::Instance()->masterUnitData;
    // Has to come before the places are filled: the position below is read from the master data
    // without asking whether the unit exists. The list is the method's own parameter.
    units.RemoveAll([&](const Shared<ReplayUnitDataForView>& unit) { return !known.HasKey(unit->Id); });
    UnitUtility::SortPartyByPosition(units);
    int places = icons.Count();
    // Runs over the places and not the units, so that places without a unit are emptied too.
    for (int i = 0; i < places; i++) {
        bool isUsed = i < units.Count();
        // Filled from the right: with five places and three units, these go to 4, 3 and 2, while 1
        // and 0 stay empty.
        UnitIcon& icon = *icons[places - 1 - i];
        PartsPositionPlate& position = *positionPlateList[places - 1 - i];
        auto shown = isUsed ? UnitUtility::ConvertReplayUnitData(*units[i]) : nullptr;
        icon.SetNonCharacter();
        if (isUsed)
            icon.SetUnitIconFromUnitDataForView(shown, false, true);
        // isUsed has to be asked first, as units has no entry for an empty place.
        icon.SetDisable(isUsed && !units[i]->IsAlive);
        icon.ButtonObject()->SetCollider(isUsed);
        Dialogs::TellWhenHeld(icon, shown);
        position.SetActive(isUsed);
        if (isUsed)
            position.SetPosition(UnitUtility::GetUnitPosType(known.Get(units[i]->Id)->SearchAreaWidth));
    }
}

void PartsClearedParty::SetFate(bool hasFought, bool hasWon)
{
    winObject->SetActive(hasWon);
    absentLabel->SetActive(!hasFought);
}
