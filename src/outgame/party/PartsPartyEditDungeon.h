// Chooses the party for the dungeon, in which units keep their HP and TP until the area is left.
#pragma once

#include "outgame/party/PartsPartyEditWithSupport.h"

class DungeonTempData;

class PartsPartyEditDungeon final : public PartsPartyEditWithSupport {
public:
    PartsPartyEditDungeon();
    void Init();

protected:
    void onInit() override;
    Choice Chosen() override;
    List<Shared<ClanDispatchUnit>> LentUnits() override;
    eUnitIconBottomLabel WhyNotLent(const ClanDispatchUnit& unit) override;
    void ShowState(UnitIcon& icon) override;
    void updateDecideButton() override;

private:
    Shared<DungeonTempData> dungeonTempData;
};
