/*
 * Wires the buttons shown after a won arena battle and plays their appearance. Initialize sets the
 * handlers and shows nothing yet; StartAnimation makes the part active and starts the routine that
 * plays the button animation. The way back checks for a new day before it clears anything of the
 * fight.
 */
#include "modes/arena/battle/PartsArenaWin.h"

#include "data/ArenaParameters.h"
#include "data/eBattleCategory.h"
#include "engine/animator/Animator.h"
#include "modes/arena/battle/PostToClanButton.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/UserData.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsArenaWin, buttonAnimator, nextButton, reportButton, savePartyButton, postToClanChatButton)

static void LeaveForArena()
{
    // On a new day the player gets the date dialog instead, and neither the enemy index nor the
    // view is touched.
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return ViewManager::Instance()->ShowDialogDateChanged();
    UserData::Instance()->ArenaParameters->ClearEnemyIndex();
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(eViewId::NORMAL_ARENA_TOP);
}

void PartsArenaWin::Initialize(BattleManager& battle)
{
    nextButton->onClick = {&LeaveForArena};
    reportButton->onClick = {
        [] { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::ARENA, true); }};
    SetUpSavePartyButton(*savePartyButton, eBattleCategory::ARENA);
    SetUpPostToClanButton(*postToClanChatButton, battle);
}

void PartsArenaWin::StartAnimation()
{
    SetActive(true);
    StartRoutine(ShowButtons());
}

Routine PartsArenaWin::ShowButtons()
{
    co_await NextFrame();   // where they come from
    buttonAnimator->Play("QUEST_anime_button_appear", 0, 0);
}
