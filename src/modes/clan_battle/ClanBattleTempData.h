// What the clan battle's screens and battles hand to each other.
#pragma once

#include "core/Singleton.h"
#include "data/ClanRecords.h"
#include "modes/clan_battle/ClanBattleTopInfo.h"

class ClanBattleTempData final : public Singleton<ClanBattleTempData> {
public:
    // The only one. What he has used today and whether he rehearses stays, all else begins anew.
    static Shared<ClanBattleTempData> Init()
    {
        auto store = CreateInstance();
        ClanBattleTempData fresh;
        fresh.IsRehearsal = store->IsRehearsal;
        fresh.ClanBattleUsedUnit = store->ClanBattleUsedUnit;
        *store = fresh;
        return store;
    }

    ::ClanBattleTopInfo ClanBattleTopInfo;
    List<BossReward> BeforBossRewardList;   // that another screen has left to be shown there

    Shared<::ClanPoint> ClanPoint;                  // what the last quest has earned; may be empty

    bool IsRehearsal = false;
    List<int> ClanBattleUsedUnit;   // today

    List<Shared<ClanBattleSupportUnit>> SupportUnitList;   // that can be borrowed
    int SupportUnitId = 0, SupportOwnerId = 0;             // that he borrows; 0: none
};
