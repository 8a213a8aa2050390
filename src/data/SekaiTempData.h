// What the screens and battles of a world raid hand to each other; it begins when the player first goes there.
#pragma once

#include "core/Singleton.h"
#include "data/ClanRecords.h"

namespace Master {
struct SekaiTopData;
}

class SekaiTempData final : public Singleton<SekaiTempData> {
public:
    void ResetData();                             // another look at the raid begins; his last fight stays known
    void UpdateChallengeCount(int64_t unixTime);   // by the timetable of the tries

    int GlobalRaidId = 0;
    int CurrentTopId = 0;        // the stage that is shown
    int64_t CurrentBossHp = 0;   // as the last answer told

    int RemainingCount = 0;                      // how often he may still fight
    int ChallengeMaxCount = 0;                   // more than that he doesn't get
    int64_t RecoveryTimeOfChallengeCount = -1;   // when there are more; -1: never again
    int RecoveryCount = 0;                       // how many then
    List<int> GlobalRaidUsedUnit;

    List<Shared<ClanBattleSupportUnit>> SupportUnitList;   // that can be borrowed
    int SupportUnitId = 0, SupportOwnerId = 0;             // that he borrows; 0: none

    // The fight
    Ref<const Master::SekaiTopData> CurrentSekaiTopData;   // its stage
    int64_t BossDamage = 0;    // what the boss has lost in it
    int64_t TotalDamage = 0;   // the same with all that it has called
};
