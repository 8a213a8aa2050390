// The dialogs around skipped runs: whether to skip them, what each has brought, and all of that together. What there is
// to tell stands in SkipTicketTempData.
#pragma once

#include "engine/base/Callback.h"

struct SkipCost {
    int used, held;
    bool isCampaign = false;   // one made it cheap, or gives more of it
};

namespace Dialogs {

void OpenSkipTicketConfirm(SkipCost stamina, SkipCost tickets, Action<> onOk);
void OpenSkipTicketConfirmByChallengeNum(SkipCost tries, SkipCost tickets, Action<> onOk);   // of training quests
void OpenVizevereBossSkipTicketConfirm(int skipCount, SkipCost bossTickets, SkipCost tickets, Action<> onOk);

// Calls back once the player has seen everything, also what has opened by it.
void OpenSkipTicketResultDialog(int questId, bool isChangeTrainingTop, Action<> onFinish);   // its button leads there
void OpenBossSkipTicketResultDialog(int bossId, Action<> onFinish);
void OpenSkipTicketTotalReward();

}
