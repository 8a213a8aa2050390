// The chosen event's bosses. Each difficulty has one, and the special one fights in several modes.
#pragma once

#include "data/RizuzuzDefine.h"
#include "engine/base/Shared.h"

struct RizuzuzEventBossStatus;
namespace Master {
struct RizuzuzBoss;
}

namespace RizuzuzUtility {

int GetCurrentEventBossId(eRizuzuzBossDifficulity difficulty);   // -1: the event has none
eRizuzuzBossDifficulity GetCurrentEventBossDifficulity(int bossId);
Ref<const Master::RizuzuzBoss> GetRizuzuzBossInfo(int bossId);
Ref<const Master::RizuzuzBoss> GetRizuzuzBossInfoFromAreaId(int areaId);
Shared<RizuzuzEventBossStatus> GetEventBossStatusInfo(int bossId);   // null: the server tells nothing of it
bool IsBossExist(int bossId);
int GetEnemyIdFromBossId(int bossId, int specialBattleMode);         // 0: nobody
int GetEnemyPrefabIdFromBossId(int bossId, int specialBattleMode);   // how it looks

// A boss of which the server tells nothing counts as open: ask IsBossExist, too.
bool IsUnlockBoss(int bossId, bool checkChallengeLimit);
bool IsBossDailyLimit(int bossId);
bool IsBossKillLimit(int bossId);
bool IsBossAppear(const Master::RizuzuzBoss& boss);   // on the map, once its opening was shown
bool IsBossAppear(int bossId);
bool IsBossAppear();   // any
bool IsBossKill();     // any was defeated
bool IsBossFirstDefeat(int bossId);
bool IsBossSkipEnable(int bossId);
int GetUseBossTicketNum(int bossId);   // that a battle costs
bool HasReachedPoints();   // the special boss has come to a round in which points are collected, or was defeated

// Bosses that an answer has opened. Their openings are shown later.
void UnlockBosses(const List<RizuzuzEventBossStatus>& bosses);

std::string CreateRizuzuzBossName(int bossId);

}
