// Chooses the party for a clan battle, in which each unit fights once a day. For a rehearsal everybody can come, as
// often as he likes and for nothing.
#pragma once

#include "outgame/party/PartsPartyEditWithSupport.h"

class ClanBattleTempData;

class PartsPartyEditClanBattle final : public PartsPartyEditWithSupport {
public:
    PartsPartyEditClanBattle();
    void Init(int carryOverType, bool isNeedConfirm);   // an eClanBattleCarryOverType; other than 0 the party is fixed
    void OnClickDecide() override;                      // only stores the party: it is sent when the battle begins

protected:
    void onInit() override;
    void updateDecideButton() override;
    void onUpdateUnitIcon(int index, UnitIcon& icon) override;
    void onUpdateSupportUnitIcon(int index, UnitIcon& icon) override;

    void ShowMember(UnitIcon& icon) override;

    Choice Chosen() override;
    List<Shared<ClanDispatchUnit>> LentUnits() override;
    eUnitIconBottomLabel WhyNotLent(const ClanDispatchUnit& unit) override;
    int RentalCost(const ClanDispatchUnit& unit) override;
    int TimesLeft(const ClanDispatchUnit& unit) override { return LoansLeft(unit); }

private:
    void RecallSupport();
    bool HasLentFought(const UnitIcon& lent) const;

    Shared<ClanBattleTempData> clanBattleTempData;
    bool isRehearsal = false;
    bool isNeedConfirm = false;    // a question follows
    bool isSupportEmpty = false;   // he hasn't paid for anybody today
};
