// How clan battles have ended, and what ranks bring.
#pragma once

#include "engine/base/Callback.h"

struct RankResult;

namespace Dialogs {

void OpenClanBattleRanking(int clanBattleId);   // of the battle before this one
void OpenClanBattleRankingReward(int clanBattleId, int period);
void OpenParamDialogClanBattleRankingRelease(const RankResult& result, Action<> finishHide);   // a result that is new

}
