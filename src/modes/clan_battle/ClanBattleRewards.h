// What fallen bosses give, and how the map shows it.
#pragma once

#include "engine/base/Callback.h"
#include "modes/clan_battle/ClanBattleTopInfo.h"

namespace Master {
struct ClanBattleMapData;
}

// The oldest reward that he hasn't been shown yet, and the map on which its boss fell.
struct ClanBattleRewardEffectData {
    explicit ClanBattleRewardEffectData(const BossReward& reward);

    BossReward BossRewardData;
    Ref<const Master::ClanBattleMapData> OldClanBattleMapData;   // empty when its lap has none
    bool IsMapChange = false;                                    // the clan has gone on to another lap since
};

// Where the bosses have fallen whose rewards he hasn't been shown yet
struct BossRewardCondition {
    bool IsCurrentMapRewardExist = false, IsBeforeMapRewardExist = false;   // in this clan battle, in an earlier one
    bool IsCurrentLapRewardExist = false, IsBeforLapRewardExist = false;
};

namespace ClanBattleUtil {

bool IsRewardExist();
Shared<ClanBattleRewardEffectData> GetClanBattleRewardEffectData();   // empty without a reward
BossRewardCondition CheckBossRewardCondition();

// What the last answer has brought for defeated bosses, each with its name. Without any it goes on at once.
void ShowRewardDialog(Action<> callback);
void PlayTreasureBoxAnim(int chestId, Action<> callback);

// What the clan has won for the player waits there, also when he has left it since.
void GoToClanBattle();

// Empty for a row that isn't there.
List<InventoryInfo> GetBossWinFixRewardList(int fixRewardId);
List<InventoryInfo> GetLastAttackRewardList(int lastAttackRewardId);
List<InventoryInfo> GetPeriodRankRewardList(int clanBattleId, int period, int rank);
List<InventoryInfo> GetTotalRankRewardList(int clanBattleId, int rank);

}
