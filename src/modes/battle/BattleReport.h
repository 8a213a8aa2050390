// Tells the server how a battle has ended. Whatever it answers, there is a way out of the battle.
#pragma once

#include "data/UnitRecords.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"

class BattleManager;
class UnitCtrl;
struct UnitDamageInfo;
enum class eViewId : int;

namespace BattleReport {

// What everybody does is counted where the report after the battle finds it.
void ForgetDamages();
Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit);
Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit, int lentUnitId,
                                        int lentOwnerId);   // for whom it counts what the lent one does

// Where the player came from. After battles that were fought again that is where the first one began.
eViewId ReturnView();

// How everybody stands at the end, the player's first; those who were only summoned are left out.
List<UnitHpInfo> CreateUnitHpInfoList(const BattleManager& battle, int enemyViewerId = 0);

int FrameRateOf(const BattleManager& battle);   // with which it is drawn

int GetLatestClearStarNum(const BattleManager& battle);   // each who has fallen costs one, but never the last

void LeaveBattle();

// Sends what is queued then, and the battle's log; nothing at all is as good as answered. After a refusal the player
// returns to where he came from.
void ResultApiSendExec(BattleManager& battle, Action<> queueRequests, Action<> onAnswered,
                       Action<int> onRefused = [](int) { LeaveBattle(); });

void RetireBattle(BattleManager& battle);   // the player gives up, and returns there, too

}
