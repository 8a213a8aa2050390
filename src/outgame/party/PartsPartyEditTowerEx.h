// Chooses the three parties that fight on an extra floor of the tower. Somebody may be borrowed for one of them.
#pragma once

#include "outgame/party/PartsPartyEditThreeParties.h"

class PartsPartyEditTowerEx final : public PartsPartyEditThreeParties {
public:
    PartsPartyEditTowerEx() : PartsPartyEditThreeParties(ePartyEdit::TOWER_EX) {}
    void Init();

protected:
    void onInit() override;
    Choice Chosen() override;
    List<Shared<ClanDispatchUnit>> LentUnits() override;
    int TimesLeft(const ClanDispatchUnit&) override { return 1; }
    void onUpdateSupportUnitIcon(int index, UnitIcon& icon) override;
    void updateDecideButton() override;
};
