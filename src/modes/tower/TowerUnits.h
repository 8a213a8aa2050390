// How everybody stands between the tower's battles: the player's units keep their wounds until he spends a full
// recovery, the enemies of a floor theirs until it is cleared.
#pragma once

#include "data/TowerRecords.h"

struct ClanDispatchUnit;
struct ContinuousUnit;
struct TowerExDispatchUnit;
struct TowerTempData;

namespace TowerUtility {

// The player's own
void UpdateUnitsDictionary(TowerTempData& tower, const List<Shared<TowerUnit>>& used);   // whom the server knows
void InitUnusedUnit(TowerTempData& tower);       // the others are unharmed
void UpdateUsedUnitMaxHp(TowerTempData& tower);   // they may have grown meanwhile
void UpdateMyUnitList(TowerTempData& tower, const List<TowerQueryUnit>& results);   // and whoever was borrowed
bool CalcCanRecover(const TowerTempData& tower);
bool IsUnusedUnit(const List<int>& usedIds, int unitId);

// The enemies of the floor that comes next, and of the extra quest that is shown
void InitializeEnemyList(TowerTempData& tower);
void InitializeExEnemyList(TowerTempData& tower);
void UpdateEnemyList(TowerTempData& tower, const List<Shared<TowerUnit>>& left);   // as the server knows them
void UpdateEnemyListByPostParam(TowerTempData& tower, const List<TowerQueryUnit>& results);
List<Shared<ContinuousUnit>> CreateInitialContinuousInfo(int questId);   // unharmed

// Units that clan mates lend. The first two are empty when nobody lends such a one.
Shared<ClanDispatchUnit> GetDispatchUnit(const List<Shared<ClanDispatchUnit>>& units, int unitId, int ownerViewerId);
Shared<TowerExDispatchUnit> GetExDispatchUnit(const List<Shared<TowerExDispatchUnit>>& units, int unitId,
                                              int ownerViewerId);
Shared<ClanDispatchUnit> GetCurrentDispatchUnit(const TowerTempData& tower);   // whom the player has rented already
Shared<TowerExDispatchUnit> GetCurrentExDispatchUnit(const TowerTempData& tower);

}
