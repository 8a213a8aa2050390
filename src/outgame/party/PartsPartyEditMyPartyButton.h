// Leads from a party edit to the saved parties.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/party/PartyEditDefine.h"

class CustomUIButton;
class CustomUILabel;

class PartsPartyEditMyPartyButton final : public Component {
public:
    void SetupButtonLabel(eMyPartyButtonType type);
    eMyPartyButtonType ButtonType() const { return buttonType; }
    // Handed out because no click handler is set here; the owner attaches its own.
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> myPartyLabel;
    Ref<CustomUIButton> button;
    // Holds before SetupButtonLabel is called, but the label gets its text only by that call.
    eMyPartyButtonType buttonType = eMyPartyButtonType::MY_PARTY;
};
