// The grand arena asks the same as the arena. A fight has up to three battles, each with a party of its own.
#pragma once

#include "modes/arena/ArenaRequests.h"

struct GrandArenaInfoPostParam {};
// Apply overwrites the opponents and the reward each time, but the standing only if one came.
struct GrandArenaInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    // The leading :: is needed because the member has the same name as its type and hides it
    // inside the struct.
    Shared<::GrandArenaInfo> GrandArenaInfo;
    List<DeckData> AttackDeckList, DefendDeckList;
    List<Shared<GrandArenaSearchOpponent>> SearchOpponent;
    Shared<InventoryInfo> RewardInfo;
    int RewardHourNum = 0;
    bool IsTimeRewardMax = false;
};

struct GrandArenaSearchPostParam {};
struct GrandArenaSearchReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<Shared<GrandArenaSearchOpponent>> SearchOpponent;
};

struct GrandArenaApplyPostParam {
    void Fields(FieldList& list);

    int battleViewerId;
    int opponentRank;
};
// An answer to picking an opponent. Its two fields may both be absent, and they matter only with
// the result code below.
struct GrandArenaApplyReceiveParam : BaseReceiveParam {
    // With another result code Apply leaves the stored BattleViewerId and TrueRank alone.
    static constexpr int RC_GRAND_ARENA_RANK_DIFF_ERROR = 3302;

    void Fields(FieldList& list);
    void Apply();

    int BattleViewerId = 0;
    // 0 stands for no rank given; otherwise it replaces the rank shown for the selected opponent.
    int TrueRank = 0;
};

struct GrandArenaCancelPostParam {
    void Fields(FieldList& list);

    int battleViewerId;
};
struct GrandArenaCancelReceiveParam : BaseReceiveParam {};

struct GrandArenaStartPostParam {
    void Fields(FieldList& list);

    std::string token;
    int battleViewerId;
    int remainBattleNumber;
};
// Its Apply throws away the results, damage and remaining hit points of the fight before, so it
// must not run in the middle of a fight.
struct GrandArenaStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();   // sets the stage for the first battle

    int BattleId = 0;
    int MyViewerId = 0;
    int BattleViewerId = 0;
    int BattleSpeed = 0;
    // Kept in the player's parameters, as the later battles come after this answer has gone.
    List<Shared<ArenaWaveInfo>> WaveInfoList;
};

struct GrandArenaFinishPostParam {
    void Fields(FieldList& list);

    int battleId;
    List<ArenaWaveResult> arenaWaveResultList;
};
struct GrandArenaFinishReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int OldRecord = 0, NewRecord = 0;
    Shared<::GrandArenaInfo> GrandArenaInfo;
    // Null when no reward came; the present count then stays as it is.
    Shared<InventoryInfo> HighestRankReward;
};

struct GrandArenaCancelIntervalPostParam {};
// Either field may be absent. A missing standing leaves the old one in place.
struct GrandArenaCancelIntervalReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::GrandArenaInfo> GrandArenaInfo;
    Shared<::UserJewel> UserJewel;
};
struct GrandArenaResetBattleNumberPostParam {};
// Takes over the fields and the Apply of the answer above, so a change there also changes what a
// reset of the battle number does.
struct GrandArenaResetBattleNumberReceiveParam : GrandArenaCancelIntervalReceiveParam {};

struct GrandArenaRankingPostParam {
    void Fields(FieldList& list);

    int limit;
    int page;
};
struct GrandArenaRankingReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    // One page only. Apply appends it to the ranking list, so asking for the same page twice
    // passes it on twice.
    List<Shared<GrandArenaSearchOpponent>> Ranking;
};

struct GrandArenaHistoryPostParam {};
// Declares no Apply of its own, so nothing here copies the list to TempData; the same goes for the
// detail below.
struct GrandArenaHistoryReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<Shared<GrandArenaHistoryInfo>> GrandArenaHistoryList;
};

struct GrandArenaHistoryDetailPostParam {
    void Fields(FieldList& list);

    int logId;
};
struct GrandArenaHistoryDetailReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<GrandArenaHistoryDetailInfo> GrandArenaHistoryDetail;
};

struct GrandArenaReplayPostParam {
    void Fields(FieldList& list);

    int logId;
    int round;   // from 1
};
struct GrandArenaReplayReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    // Apply copies it both to the arena's parameters and to the stage data.
    int Seed = 0;
    int IsChallenge = 0;
    List<Shared<UnitData>> UserUnitList, VsUserUnitList;
};

// Where the player may go, in both arenas
struct GrandArenaGetDestinationGroupPostParam {};
// Only carries the groups and changes no stored state; the move itself is a request of its own.
struct GrandArenaGetDestinationGroupReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<RankingGroupInfo> GroupList;
};

struct GrandArenaMoveGroupPostParam {
    void Fields(FieldList& list);

    int groupId;
};
// After a move the standing is replaced by the one in the answer, if there is one.
struct GrandArenaMoveGroupReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::GrandArenaInfo> GrandArenaInfo;
};

struct GrandArenaTimeRewardAcceptPostParam {};
// Both arenas handle an accepted time reward alike, so the fields and the handling come from the
// arena's answer.
struct GrandArenaTimeRewardAcceptReceiveParam : ArenaTimeRewardAcceptReceiveParam {};
