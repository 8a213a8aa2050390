// Chooses the party for a clan battle, in which each unit fights once a day.
#pragma once

#include "outgame/party/PartsPartyEditWithSupport.h"

class ClanBattleTempData;

class PartsPartyEditClanBattle final : public PartsPartyEditWithSupport {
public:
    PartsPartyEditClanBattle();
    void Init(int carryOverType, bool isNeedConfirm);   // an eClanBattleCarryOverType; other than 0 the party is fixed

protected:
    void onInit() override;
    Choice Chosen() override;
    List<Shared<ClanDispatchUnit>> LentUnits() override;
    eUnitIconBottomLabel WhyNotLent(const ClanDispatchUnit& unit) override;
    int TimesLeft(const ClanDispatchUnit& unit) override { return LoansLeft(unit); }

private:
    Shared<ClanBattleTempData> clanBattleTempData;
    bool isNeedConfirm = false;   // a question follows
};
