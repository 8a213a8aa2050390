// Party edits for fights of three parties, one after the other: the buttons lead from party to party, and the last one
// saves them all. A unit fights in one of them.
#pragma once

#include "outgame/party/PartsPartyEditWithSupport.h"

class PartsPartyEditThreeParties : public PartsPartyEditWithSupport {
public:
    void OnClickDecide() override;
    void OnClickCancel() override;

protected:
    using PartsPartyEditWithSupport::PartsPartyEditWithSupport;

    void InitParties(eTextId decideText);   // a step of onInit
    void onUpdateUnitIcon(int index, UnitIcon& icon) override;
    void updateDecideButton() override;
    bool IsLast() const { return IsSingle() || nowSelectParty == eSelectParty::PARTY_3; }

    Dictionary<ePartyType, eSelectParty> parties;   // one, or three

private:
    bool IsSingle() const { return parties.Count() == 1; }
    void onSelectPlate(eSelectParty party);
    void Step(int by);
    eTextId WhichAreEmpty() const;

    eTextId lastDecideText{};
};
