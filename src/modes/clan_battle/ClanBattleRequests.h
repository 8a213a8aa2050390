// The server tells how the clan's battle stands, begins the player's fights in it, and hears how they have ended.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/UnitRecords.h"
#include "data/UnitRequests.h"
#include "modes/clan_battle/ClanBattleTopInfo.h"

struct UnitDamageInfo;
struct UnitData;
struct UserGold;
struct UserJewel;

struct ClanBattleTopPostParam {
    void Fields(FieldList& list);

    int clanId;
    int isFirst;   // 1: since a new day or new results
    int currentClanBattleCoin;
};
struct ClanBattleTopReceiveParam : BaseReceiveParam, ClanBattleTopInfo {
    void Fields(FieldList& list);
    void Apply();

    List<int> UsedUnit;   // whom the player has sent into it already
    int HpResetCount = 0;
};

// One of the bosses of a lap
struct ClanBattleBossPostParam {
    void Fields(FieldList& list);

    int clanId;
    int clanBattleId;
    int lapNum, orderNum;
};

struct ClanBattleBossInfoPostParam : ClanBattleBossPostParam {};
struct ClanBattleBossInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::DamageHistory> DamageHistory;
    int CurrentHp = 0;
};

struct ClanBattleReloadDetailInfoPostParam : ClanBattleBossPostParam {};
struct ClanBattleReloadDetailInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    int FighterNum = 0;   // who have just begun to fight it
    int CurrentHp = 0;
};

// The party of the next fight; 0: nobody
struct ClanBattleUpdateDeckPostParam {
    void Fields(FieldList& list);

    int unitId1, unitId2, unitId3, unitId4, unitId5;
};
struct ClanBattleUpdateDeckReceiveParam : BaseReceiveParam {};

// He pays for who has fought to recover.
struct ClanBattleResetHpPostParam {
    void Fields(FieldList& list);

    int hpResetCount;         // that he has paid for before
    int currentCurrencyNum;
};
struct ClanBattleResetHpReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UserJewel> UserJewel;
    List<int> UsedUnit;   // who still can't go
};

// A rehearsal changes nothing in the clan's battle.
struct ClanBattleRehearsalStartPostParam {
    void Fields(FieldList& list);

    int clanId;
    int clanBattleId, period;
    int lapNum, orderNum;
    int ownerViewerId, supportUnitId;   // a character that he borrows; 0: none
};
struct ClanBattleRehearsalStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int LimitTime = 0;   // in seconds
    Shared<UnitData> EnemyData;
    int BattleLogId = 0;
    List<::SkinDataForRequest> SkinDataForRequest;
    int Seed = 0;
};

struct ClanBattleStartPostParam : ClanBattleRehearsalStartPostParam {
    void Fields(FieldList& list);

    int remainingCount;   // of his challenges, as he was shown them
};
struct ClanBattleStartReceiveParam : ClanBattleRehearsalStartReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // his party has fought now

    int CurrentHp = 0;
    Shared<::UserGold> UserGold;   // after what he has paid for a borrowed character
};

// What the player's party has done, and what is left of it
struct ClanBattleFinishUnit {
    void Fields(FieldList& list);

    List<Shared<UnitDamageInfo>> unitDamageList;
    List<UnitHpInfo> unitHpList;
};

struct ClanBattleRehearsalFinishPostParam {
    void Fields(FieldList& list);

    int clanId, clanBattleId;
    int lapNum, orderNum;
    ClanBattleFinishUnit userUnit;
    int bossHp;        // that is left
    int bossDamage;    // that the boss has done
    int remainTime;    // in milliseconds
    int totalDamage;   // what the party has taken off the boss
    int battleLogId;
};
struct ClanBattleRehearsalFinishReceiveParam : BaseReceiveParam {};

struct ClanBattleFinishPostParam : ClanBattleRehearsalFinishPostParam {
    void Fields(FieldList& list);

    int isAuto;   // 1: the player never interfered
};
struct ClanBattleFinishReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // with time left over, or when the fight doesn't count, his party can fight again

    int AcquiredGold = 0;
    Shared<::UserGold> UserGold;
    int DamageResult = 0;    // his score
    int Dead = 0;            // 1: the boss had fallen before, so this fight doesn't count
    int CarryOverTime = 0;   // in seconds, for his next fight
    int IsOverKill = 0;
};
