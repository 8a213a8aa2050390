// Quests earn the player points while a clan battle runs. Each threshold that they reach gives him one more challenge.
#pragma once

#include "engine/base/Callback.h"

struct ClanPointData {
    int TotalCost = 0;   // what he has
    int NeedCost = 0;    // the next threshold; the last one when he has reached them all
};

// How full the gauge is. Its end is the last threshold.
struct ClanPointGauge {
    int NowGaugeCp = 0, MaxGaugeCp = 0;
    float SliderValue() const { return MaxGaugeCp ? float(NowGaugeCp) / float(MaxGaugeCp) : 0; }
};

namespace ClanBattleUtil {

ClanPointData GetCurrentCp(int clanBattleId, int totalCp);
bool CanAddChallengeCount();   // there is a threshold that he can still reach
ClanPointGauge UpdateClanPointGaugeParam(int clanBattleId, int clanPoint);

// Whatever has earned points tells of a new challenge, once; then, or at once without any, it goes on. The second
// callback runs when the player leaves for the clan battle.
void OpenClanPointDialog(Action<> finishDialog, Action<> clanTopAction = nullptr);

}
