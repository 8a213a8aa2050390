/*
 * Fills the event data with two made-up bosses and opens the boss dialogs on them, so that these
 * can be looked at without a server.
 */
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "player/TempData.h"
#include "ui/dialog/DialogSamples.h"

// The Lantern Fair as the server tells of it: a wounded boss, and the special one in his second round
static void MeetSampleBosses()
{
    constexpr int FAIR = 10023, KING = 1002301, COURT = 1002304;
    RizuzuzTempData& event = RizuzuzUtility::SelectedEvent();
    event.InitializeRizuzuzData(FAIR);
    event.SetBosses({{.BossId = KING, .Hp = 9000, .IsUnlocked = 1, .AppearNum = 1, .AttackNum = 2},
                     {.BossId = COURT, .Hp = 30000, .IsUnlocked = 1, .AppearNum = 1, .AttackNum = 1}});
    auto top = MakeShared<RizuzuzTopReceiveParam>();
    top->BossTicketInfo = MakeShared<InventoryInfo>();
    top->BossTicketInfo->Stock = 40;
    top->SpecialBattleInfo = MakeShared<SpecialBattleInfo>();
    top->SpecialBattleInfo->Mode = 2;
    event.TopReceiveParam = top;
    // The retry dialog takes no boss id and asks the price of the selected one, so a boss has to
    // be selected here.
    event.SetSelectedBoss(KING);
}

SAMPLE_DIALOG(MeetSampleBosses(); OpenEventBossQuestDetail(1002301, nullptr, nullptr));
SAMPLE_DIALOG(MeetSampleBosses(); OpenEventBossQuestDetail(1002304, nullptr, nullptr));
SAMPLE_DIALOG(MeetSampleBosses(); OpenRizuzuzBossRetryConfirm(nullptr));
// Needs no event data, since this dialog shows fixed texts only.
SAMPLE_DIALOG(OpenRizuzuzBossSkipRelease(nullptr));
