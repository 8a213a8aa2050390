// What the clan battle's screens and battles hand to each other.
#pragma once

#include "core/Singleton.h"
#include "outgame/clan/ClanRecords.h"

class ClanBattleTempData final : public Singleton<ClanBattleTempData> {
public:
    bool IsRehearsal = false;
    List<int> ClanBattleUsedUnit;   // today

    List<Shared<ClanBattleSupportUnit>> SupportUnitList;   // that can be borrowed
    int SupportUnitId = 0, SupportOwnerId = 0;             // that he borrows; 0: none
};
