// Chooses the party for a world raid, in which each unit fights once.
#pragma once

#include "outgame/party/PartsPartyEditWithSupport.h"

class SekaiTempData;

class PartsPartyEditGlobalRaid final : public PartsPartyEditWithSupport {
public:
    PartsPartyEditGlobalRaid();
    void Init();

protected:
    void onInit() override;
    void updateDecideButton() override;
    Choice Chosen() override;
    List<Shared<ClanDispatchUnit>> LentUnits() override;
    eUnitIconBottomLabel WhyNotLent(const ClanDispatchUnit& unit) override;
    int TimesLeft(const ClanDispatchUnit& unit) override { return LoansLeft(unit); }
    int RentalCost(const ClanDispatchUnit&) override { return 0; }   // everybody helps

private:
    Shared<SekaiTempData> sekaiTempData;
};
