// The server tells how the world raid stands, begins the player's fights in it, and hears how they have ended.
#pragma once

#include "data/BaseReceiveParam.h"
#include "modes/clan_battle/ClanBattleRequests.h"

struct UnitDataForView;

struct SekaiTopPostParam {};
struct SekaiTopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // all that is known of the raid begins anew with it

    int SekaiId = 0;
    int64_t CurrentHp = 0;   // that all players have left of the boss
    List<::DamageHistory> DamageHistory;
    int Rank = 0;            // 0: none
    int RemainingCount = 0;
};

struct SekaiBossInfoPostParam {
    void Fields(FieldList& list);

    int sekaiId;
};
struct SekaiBossInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<::DamageHistory> DamageHistory;   // the last one; may be empty
    int64_t CurrentHp = 0;
};

struct SekaiStartPostParam {
    void Fields(FieldList& list);

    int sekaiId;
    int ownerViewerId, supportUnitId;   // a character that he borrows; 0: none
    std::string token;
};
struct SekaiStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<UnitData> EnemyData;
    int BattleLogId = 0;
    int64_t CurrentHp = 0;
    List<Shared<UnitData>> UserUnit;
    int Seed = 0;
};

struct SekaiFinishPostParam {
    void Fields(FieldList& list);

    int sekaiId;
    ClanBattleFinishUnit userUnit;
    int64_t bossHp;        // that is left; 0 once it has fallen
    int bossDamage;        // that the boss has done
    int remainTime;        // in milliseconds
    int64_t totalDamage;   // what the boss has lost
    int64_t score;         // the same with all that it has called
    int battleLogId;
};
struct SekaiFinishReceiveParam : BaseReceiveParam {};

struct SekaiHistoryReportPostParam {
    void Fields(FieldList& list);

    int sekaiId, historyId, historyViewerId;
};
struct SekaiHistoryReportReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::HistoryReport> HistoryReport;
};

// Somebody in the ranking
struct SekaiRanking {
    void Fields(FieldList& list);

    std::string Name;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty
    int Rank = 0;
    int64_t Damage = 0;
    int TotalPower = 0;
};

struct SekaiRankingPostParam {
    void Fields(FieldList& list);

    int sekaiId;
    int page;     // from 0 on
    int isMine;   // 1: the one on which he stands
};
struct SekaiRankingReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    int SekaiId = 0;
    int MyRank = 0;   // 0: none
    int64_t MyDamage = 0;
    List<SekaiRanking> Ranking;
};

struct SekaiRankingInClanPostParam {
    void Fields(FieldList& list);

    int clanId, sekaiId;
};
struct SekaiRankingInClanReceiveParam : SekaiRankingReceiveParam {};

struct SekaiRetirePostParam {
    void Fields(FieldList& list);

    int clanId, sekaiId;
};
struct SekaiRetireReceiveParam : SekaiRankingReceiveParam {};
