// What the screens and battles of a world raid hand to each other; it begins when the player first goes there.
#pragma once

#include "core/Singleton.h"
#include "data/ClanRecords.h"

class SekaiTempData final : public Singleton<SekaiTempData> {
public:
    int64_t CurrentBossHp = 0;   // as the last answer told
    int RemainingCount = 0;      // how often he may still fight
    List<int> GlobalRaidUsedUnit;

    List<Shared<ClanBattleSupportUnit>> SupportUnitList;   // that can be borrowed
    int SupportUnitId = 0, SupportOwnerId = 0;             // that he borrows; 0: none
};
