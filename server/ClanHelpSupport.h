// The characters that a player lends his clan. Its people fight with them now and then: the time and each fight bring
// him gold.
#pragma once

#include "data/ClanRecords.h"
#include "server/Api.h"
#include "server/ServerTables.h"
#include "server/UnitBook.h"

namespace ClanSupport {

void CountUse(Visit& visit, int ownerId, int unitId);   // somebody has paid for it: that brings its owner gold

}

class LentUnits : ServerTables {
public:
    explicit LentUnits(Visit& visit);   // as they stand now
    const List<Shared<UnitDataForClanMember>>& All() const { return lent; }

    void Lend(int unitId, int position);
    struct Earnings {
        int byTime, byUse;
    };
    Earnings TakeBack(int unitId, int position);
    int ReturnAll();   // he is in no clan any more: the gold waits among his presents. Answers how many those are.

private:
    void CatchUp();
    int64_t SecondsOf(const UnitDataForClanMember& unit);
    Earnings EarnedBy(const UnitDataForClanMember& unit);
    const Shared<UnitData>* Owned(int unitId) const;
    void Save();

    Visit& visit;
    UnitBook book;
    List<Shared<UnitDataForClanMember>> lent;
    List<int> uses;   // by other players, each with the unit's id
    List<Shared<UnitData>> units;
    List<int> readStories;
    ClanSetting setting;
    int levelForDungeons, levelForBattles;
};
