// Changes the members of a saved party.
#pragma once

#include "outgame/party/PartsCommonPartyEditAbstract.h"

class PartsPartyEditMyParty final : public PartsCommonPartyEditAbstract {
public:
    PartsPartyEditMyParty() : PartsCommonPartyEditAbstract(ePartyEdit::MY_PARTY) {}
    // Keeps the party and reads it at once, so it must not be null.
    void Init(Shared<UserMyParty> party);

    void OnStartShow() override { OfferSameCharaSetting(); }
    void OnClickDecide() override;

protected:
    void onInit() override;

private:
    // Also the base of the copy that is posted, which keeps its name and label.
    Shared<UserMyParty> userMyParty;
};
