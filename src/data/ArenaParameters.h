// What the arenas' answers leave for their screens and battles.
#pragma once

#include "data/ArenaRecords.h"

namespace ArenaDefine {

constexpr int NON_SELECT_ARENA_ENEMY = -1;
constexpr int OPPONENT_NUM = 3;                // are on offer at once
constexpr int GRAND_ARENA_PARTY_NUM = 3;       // on each side
constexpr int GRAND_ARENA_VICTORY_COUNT = 2;   // battles that win a fight
constexpr int MASK_ID = 2;                     // the unit of an opponent who hides his party

// How a battle of the history has ended
enum eArenaResult { RESULT_LOSE, RESULT_WIN, RESULT_NO_GAME };

}

struct ArenaParametersBase {
    void ClearEnemyIndex() { SelectedEnemyIndex = ArenaDefine::NON_SELECT_ARENA_ENEMY; }

    int BattleViewerId = 0;   // whom the player fights
    int TrueRank = 0;         // where the chosen opponent really stands, if the last answer has told; or 0
    int OldRecord = 0, NewRecord = 0;   // the player's best rank before the last fight, and after it
    int SelectedEnemyIndex = ArenaDefine::NON_SELECT_ARENA_ENEMY;   // of the opponents on offer
    Shared<InventoryInfo> HighestRankReward;   // for a new best rank
    int Seed = 0;   // of the battle that comes next
    Shared<InventoryInfo> RewardInfo;   // what waiting has brought and nobody has fetched yet
    int RewardHourNum = 0;              // what an hour brings
    bool IsTimeRewardMax = false;       // it grows no further
    int64_t ArenaApplyLimitTime = 0;    // until then the chosen opponent waits
    List<Shared<ArenaWaveInfo>> WaveInfoList;
};

struct ArenaParameters : ArenaParametersBase {
    const Shared<::SearchOpponent>& GetSelectedSearchOpponent() const { return SearchOpponent[SelectedEnemyIndex]; }

    Shared<::ArenaInfo> ArenaInfo = MakeShared<::ArenaInfo>();
    List<Shared<::SearchOpponent>> SearchOpponent;   // on offer
    List<Shared<RankingSearchOpponent>> RankingList;   // the pages that have come so far
};

struct GrandArenaParameters : ArenaParametersBase {
    const Shared<GrandArenaSearchOpponent>& GetSelectedSearchOpponent() const
    {
        return SearchOpponent[SelectedEnemyIndex];
    }

    Shared<GrandArenaInfo> Info = MakeShared<GrandArenaInfo>();
    List<Shared<GrandArenaSearchOpponent>> SearchOpponent, RankingList;
};
