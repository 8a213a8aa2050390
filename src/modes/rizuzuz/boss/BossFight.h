// The way to a boss of the chosen event: his panel, the party, the server's word, the battle. RizuzuzTempData knows
// which boss was chosen.
#pragma once

#include "engine/base/Callback.h"

namespace RizuzuzUtility {

int BossTickets();   // that the player has

// After a battle he chooses anew for the next one. Whoever fights again with the same party begins at once.
void OpenBossBattleParthEditDialog();
void StartBossBattle();

// Two parts of that, for a screen with a farewell of its own
void ChooseBossParty(Action<> onAgreed);   // by the server
void EnterBossBattle();

}

namespace Dialogs {

// What there is to know of him, and the ways to fight him. Calls back when short cuts have ended battles there.
void OpenEventBossQuestDetail(int bossId, Action<> editCallback, Action<> skipCallback);

void OpenRizuzuzBossRetryConfirm(Action<> setCallback);   // a notice if there aren't enough tickets
void OpenRizuzuzBossSkipRelease(Action<> callback);       // short cuts are open from now on

}
