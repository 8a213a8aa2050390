/*
 * Keeps the button's type and derives the text from it: MY_PARTY has its own, and any other type
 * gets the call text.
 */
#include "outgame/party/PartsPartyEditMyPartyButton.h"

#include "core/text/TextId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPartyEditMyPartyButton, myPartyLabel, button)

void PartsPartyEditMyPartyButton::SetupButtonLabel(eMyPartyButtonType type)
{
    buttonType = type;
    myPartyLabel->SetText(type == eMyPartyButtonType::MY_PARTY ? eTextId::PARTY_EDIT_DIALOG_MY_PARTY_BUTTON
                                                               : eTextId::PARTY_EDIT_DIALOG_CALL_BUTTON);
}
