// The end of a co-op quest. The members may still send each other stamps, until each goes on by himself.
#pragma once

#include "engine/base/Callback.h"
#include "modes/quest/result/PartsResultRewardController.h"

class BattleManager;
class Component;
enum class eBattleResult : int;

namespace CoopResult {

void Show(BattleManager& battle, eBattleResult result);

// For its pages
void StayInLobby(Ref<Component> page, Action<> onTimeUp, Action<> onBreakUp);   // one of them
void LeaveLobby();   // from here on the player is alone
PartsResultRewardController::Rewards Rewards();
void OpenDamageReport();

}
