// The arena asks whom the player may fight, holds the one he has chosen, begins the battle and hears how it has ended.
#pragma once

#include "data/ArenaRecords.h"
#include "data/BaseReceiveParam.h"
#include "data/DeckRecords.h"
#include "data/UnitRecords.h"
#include "modes/arena/ArenaHistoryRecords.h"

struct UserJewel;

struct ArenaInfoPostParam {};
struct ArenaInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::ArenaInfo> ArenaInfo;
    Shared<DeckData> AttackDeck, DefendDeck;
    List<Shared<::SearchOpponent>> SearchOpponent;
    Shared<InventoryInfo> RewardInfo;   // what waiting has brought
    int RewardHourNum = 0;
    bool IsTimeRewardMax = false;
};

// Other opponents
struct ArenaSearchPostParam {};
struct ArenaSearchReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<::SearchOpponent>> SearchOpponent;
};

// The opponent waits while the player chooses his party. With code 1202 he stands elsewhere by now: the answer tells
// where, and the player decides again.
struct ArenaApplyPostParam {
    void Fields(FieldList& list);

    int battleViewerId;
    int opponentRank;   // as the player was shown it
};
struct ArenaApplyReceiveParam : BaseReceiveParam {
    static constexpr int RC_ARENA_RANK_DIFF_ERROR = 1202;

    void Fields(FieldList& list);
    void Apply();

    int BattleViewerId = 0;
    int TrueRank = 0;
};

// He needn't wait any longer.
struct ArenaCancelPostParam {
    void Fields(FieldList& list);

    int battleViewerId;
};
struct ArenaCancelReceiveParam : BaseReceiveParam {};

struct ArenaStartPostParam {
    void Fields(FieldList& list);

    std::string token;   // the same one again gets the same answer again
    int battleViewerId;
    int remainBattleNumber;   // as the player was shown it
};
struct ArenaStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage, against the party that the player was shown

    int MyViewerId = 0;
    int BattleViewerId = 0;
    int BattleId = 0;
    int BattleSpeed = 0;
    List<Shared<ArenaWaveInfo>> WaveInfoList;
};

// How a battle has ended. The player's units come first, then the opponent's.
struct ArenaWaveResult {
    void Fields(FieldList& list);

    List<Shared<UnitDamageInfo>> unitDamageList;
    List<UnitHpInfo> unitHpList;
    int waveNum = 0;      // from 1
    int remainTime = 0;   // in milliseconds
};
struct ArenaFinishPostParam {
    void Fields(FieldList& list);

    int battleId;
    List<ArenaWaveResult> arenaWaveResultList;   // of the battles that were fought
};
struct ArenaFinishReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int OldRecord = 0, NewRecord = 0;   // the best rank before and after
    Shared<::ArenaInfo> ArenaInfo;
    Shared<InventoryInfo> HighestRankReward;   // lies among the presents
};

// Jewels end the waiting time between two fights,
struct ArenaIntervalCancelPostParam {};
struct ArenaIntervalCancelReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::ArenaInfo> ArenaInfo;
    Shared<::UserJewel> UserJewel;
};
// or buy the day's challenges again, and end the waiting time, too.
struct ArenaResetBattleNumberPostParam {};
struct ArenaResetBattleNumberReceiveParam : ArenaIntervalCancelReceiveParam {};

struct ArenaRankingPostParam {
    void Fields(FieldList& list);

    int limit;   // entries of a page
    int page;
};
struct ArenaRankingReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<RankingSearchOpponent>> Ranking;
};

struct ArenaHistoryPostParam {};
struct ArenaHistoryReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<VersusResult>> VersusResultList;
};

struct ArenaHistoryDetailPostParam {
    void Fields(FieldList& list);

    int logId;
};
struct ArenaHistoryDetailReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<::VersusResultDetail> VersusResultDetail;
};

struct ArenaReplayPostParam {
    void Fields(FieldList& list);

    int logId;
};
struct ArenaReplayReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage

    int Seed = 0;
    int IsChallenge = 0;   // 0: the player was attacked
    List<Shared<UnitData>> UserUnitList, OpponentUnitList;
};

struct ArenaMoveGroupPostParam {
    void Fields(FieldList& list);

    int groupId;
};
struct ArenaMoveGroupReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::ArenaInfo> ArenaInfo;
};

struct ArenaHistoryDamageRankingPostParam {
    void Fields(FieldList& list);

    int logId;
};
struct ArenaHistoryDamageRankingReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<UnitDataForView>> UserUnitList, OpponentUnitList;
    List<Shared<UnitDamageInfo>> DamageList;
};

// Fetches what waiting has brought.
struct ArenaTimeRewardAcceptPostParam {};
struct ArenaTimeRewardAcceptReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<InventoryInfo> RewardInfo;
    int AddPresentCount = 0;   // above 0: the player couldn't carry it
};
