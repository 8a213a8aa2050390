// What the clan battle tells the player, and what he can ask it.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

struct ClanPoint;
struct DamageReport;

namespace Dialogs {

// A new period begins, or with it a new season.
void OpenClanBattleNotice(int clanBattleId, int period, bool isNewSeason, Action<> finishHide);

// A quest has earned him clan points. Who hasn't been led to the clan battle yet isn't shown the way there.
void OpenDialogClanBattleChallengeRecovery(const ClanPoint& clanPoint, bool isContentRelease, Action<> finishHide,
                                           Action<> clanTopAction);
void OpenDialogClanBattlePointConfirm();   // how to get more challenges

// What each member has done to a boss. The first one asks the server.
void AskForClanBattleDamage(int enemyId, int period, int lapNum, int orderNum);
void OpenClanBattleDamageRanking(int clanBattleId, int enemyId, int period, int lapCount, int maxHp,
                                 const List<DamageReport>& damageReport, int orderNum);
void OpenClanBattleDamageRankingReward(int damageRankId, int clanBattleId);   // what it brings them

}
