// What the clan battle's screens and battles hand to each other.
#pragma once

#include "core/Singleton.h"
#include "data/ClanRecords.h"
#include "modes/clan_battle/ClanBattleDefine.h"
#include "modes/clan_battle/ClanBattleTopInfo.h"

struct ClanBattleFinishReceiveParam;

class ClanBattleTempData final : public Singleton<ClanBattleTempData> {
public:
    static Shared<ClanBattleTempData> Init();   // the only one, begun anew
    void ResetData();                           // only what stands last stays
    void InitBeforeSupport() { BeforeSupportUnitId = BeforeSupportOwnerId = 0; }

    ClanBattleDefine::eClanBattleCarryOverType GetCarryOverType() const;

    ::ClanBattleTopInfo ClanBattleTopInfo;
    List<BossReward> BeforBossRewardList;   // that another screen has left to be shown there
    Shared<::ClanPoint> ClanPoint;          // what the last quest has earned; may be empty

    List<Shared<ClanBattleSupportUnit>> SupportUnitList;      // that can be borrowed
    int SupportUnitId = 0, SupportOwnerId = 0;                // that he borrows; 0: none
    int BeforeSupportUnitId = 0, BeforeSupportOwnerId = 0;    // that has fought in the last battle

    // The battle that begins
    int BattleId = 0, BattlePeriod = 0, BattleLapNum = 0, BossOrderNum = 0;
    // and how it has ended. A rehearsal has no answer.
    int ClanBattleBossRealDamage = 0;
    Shared<ClanBattleFinishReceiveParam> BattleFinishReceiveParam;
    bool IsOverKill = false;              // more than the boss had left
    bool IsShowCarryOverDialog = false;   // time is left over, which he hasn't been told yet

    // What the map shows of fallen bosses
    bool IsShowComplete = true;         // that the lap is complete is still to be shown
    bool IsShowLastEnemyDead = false;   // its last boss still stands, to fall before his eyes

    List<int> ClanBattleUsedUnit;   // today
    bool IsRehearsal = false;
    int RecentlyAttackMemberNum = 0;   // who have just begun to fight this boss
};
