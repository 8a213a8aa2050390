// Party edits in which one member may be borrowed from the player's clan. A second list shows who can be. The mode says
// whom it has to lend, who is too weak or too tired for it, and remembers the choice.
#pragma once

#include "outgame/party/PartsCommonPartyEditAbstract.h"
#include "outgame/party/PartsPartyEditPlate.h"

struct ClanDispatchUnit;

class PartsPartyEditWithSupport : public PartsCommonPartyEditAbstract {
public:
    void OnStartShow() override;
    void OnClickDecide() override;
    void UpdatePartyEdit(const List<int>& unitIds) override;

protected:
    using PartsCommonPartyEditAbstract::PartsCommonPartyEditAbstract;

    struct Choice {
        int &unitId, &ownerId;   // 0: nobody is borrowed
    };
    virtual Choice Chosen() = 0;
    virtual List<Shared<ClanDispatchUnit>> LentUnits() = 0;
    virtual eUnitIconBottomLabel WhyNotLent(const ClanDispatchUnit& unit);   // NONE: he can
    virtual int RentalCost(const ClanDispatchUnit& unit);
    virtual int TimesLeft(const ClanDispatchUnit&) { return -1; }   // that he can be borrowed; -1: always
    virtual void ShowState(UnitIcon&) {}     // HP and TP of the player's own, in modes where they stay
    virtual void ShowMember(UnitIcon& icon);   // in the party above the list

    void LoadParties(const Dictionary<ePartyType, eSelectParty>& parties);   // without who can't take part now
    // Steps of onInit. The last one is InitSupport.
    void InitBattleParty(PartsPartyEditPlate::eType plate, bool isQuestionNext = false);
    void SayRehearsal();
    void InitSupport();

    void onClickEditUnitIcon(UnitIcon& icon) override;
    void onClickScrollViewUnitIcon(UnitIcon& icon) override;
    void onClickSupportScrollViewUnitIcon(UnitIcon& icon) override;
    void onUpdateUnitIcon(int index, UnitIcon& icon) override;
    void onUpdateSupportUnitIcon(int index, UnitIcon& icon) override;
    int onSortSupportScrollView(const UnitSort::Order& order) override;
    void sortPartySearchAreaWidth(List<int>& party) override;
    int getSupportUnitId() override { return Chosen().unitId; }
    void resetAfterPartySetting(const List<int>& party, bool isRemoveSupport) override;

    template <class Unit>   // a ClanDispatchUnit with more about it
    static List<Shared<ClanDispatchUnit>> AsDispatchUnits(const List<Shared<Unit>>& units)
    {
        List<Shared<ClanDispatchUnit>> result;
        for (const Shared<Unit>& unit : units)
            result.Add(unit);
        return result;
    }
    eUnitIconBottomLabel LabelOfSameCharaWithLent(const UnitIcon& icon);
    // In modes where whom he has borrowed once fights for him until it is over
    eUnitIconBottomLabel WhyNotLentAgain(const ClanDispatchUnit& unit, eUnitIconBottomLabel noneLeft);
    static int LoansLeft(const ClanDispatchUnit& unit);

private:
    eUnitIconBottomLabel WhyNot(int unitId);   // of the player's own
    void Choose(const Shared<ClanDispatchUnit>& unit);   // null: nobody
    void Remember(const Shared<ClanDispatchUnit>& unit);
    Shared<ClanDispatchUnit> LastLent();
    Shared<ClanDispatchUnit> FindLent(int unitId, int ownerId);

    List<Shared<ClanDispatchUnit>> dispatchUnitParamList;   // as the list shows them
};
