/*
 * Sets up a row of numbered tabs with arrows between them and passes taps on to onSelect or
 * onDisable. The callbacks look these two up at the time of the tap, so an owner may set them
 * after Init.
 */
#include "outgame/party/PartsPartyEditSelectPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsPartyEditSelectPlate, partySelectButtons, partySelectArrows)

void PartsPartyEditSelectPlate::Init(eType type, int enabledCount, int shownCount, int selected)
{
    partySelectButtons->SetTabButtonCallback(Bind(this, [this](int index) { onSelect(index); }),
                                             Bind(this, [this](int index) { onDisable(index); }));
    for (int i = 0; i < partySelectButtons->Buttons().Count(); i++) {
        Ref<CustomUIButton> button = partySelectButtons->Buttons()[i].button;
        // With 2 enabled and 3 shown, the third tab is visible but disabled.
        button->SetEnabled(i < enabledCount);
        button->SetActive(i < shownCount);
        eTextId text = type == eType::PARTY ? eTextId::PARTY_PLUS_NO : eTextId::ROOM_FLOOR_NO;
        partySelectButtons->SetTabLabel(i, ConstText::Format(text, i + 1));
    }
    // One arrow fewer than tabs: three tabs need the arrows 0 and 1.
    for (int i = 0; i < partySelectArrows.Count(); i++)
        partySelectArrows[i]->SetActive(i < shownCount - 1);
    SetSelectIndex(selected);
}

void PartsPartyEditSelectPlate::SetSelectIndex(int index) { partySelectButtons->SetSelectedTab(index); }
