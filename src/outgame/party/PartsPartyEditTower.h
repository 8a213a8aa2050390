// Chooses the party for a floor of the tower. Units keep their HP and TP there, and a season has room for only so many.
#pragma once

#include "outgame/party/PartsPartyEditWithSupport.h"

class PartsPartyEditTower final : public PartsPartyEditWithSupport {
public:
    PartsPartyEditTower();
    void Init(bool isNeedConfirm);

protected:
    void onInit() override;
    int onSortScrollView(const UnitSort::Order& order) override;
    Choice Chosen() override;
    List<Shared<ClanDispatchUnit>> LentUnits() override;
    eUnitIconBottomLabel WhyNotLent(const ClanDispatchUnit& unit) override;
    void ShowState(UnitIcon& icon) override;
    void updateDecideButton() override;

private:
    bool isNeedConfirm = false;
};
