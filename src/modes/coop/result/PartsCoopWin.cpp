/*
 * Runs the page after a co-op win, where the player can look at the damage report or save the
 * party. Initialize must come before StartAnimation, as GoOn needs the battle it keeps. The next
 * button, the lobby's time-up and its break-up all end in GoOn, which leaves the lobby and then
 * calls onNext.
 */
#include "modes/coop/result/PartsCoopWin.h"

#include "battle/BattleManager.h"
#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "modes/battle/SavePartyButton.h"
#include "modes/coop/result/CoopResult.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsCoopWin, buttonAnimator, nextButton, reportButton, savePartyButton)

void PartsCoopWin::Initialize(BattleManager& battle)
{
    battleManager = &battle;
    nextButton->onClick = {Bind(this, &PartsCoopWin::GoOn)};
    reportButton->onClick = {&CoopResult::OpenDamageReport};
    SetUpSavePartyButton(*savePartyButton, battle.BattleCategory);
}

void PartsCoopWin::StartAnimation()
{
    SetActive(true);
    CoopResult::StayInLobby(this, Bind(this, &PartsCoopWin::GoOn), Bind(this, [this] {
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DIALOG_BREAKUP_COOP_GUEST_DETAIL);
        GoOn();
    }));
    StartRoutine(ShowButtons());
}

Routine PartsCoopWin::ShowButtons()
{
    co_await NextFrame();   // where they come from
    buttonAnimator->Play("QUEST_anime_button_appear", 0, 0);
}

void PartsCoopWin::GoOn()
{
    // More than one of the ways here may fire, such as a tap and then the time-up. The first hides
    // the page, so a later one returns here and onNext is not called twice.
    if (!sceneObject->IsActiveSelf())
        return;
    SetActive(false);
    battleManager->RunOutBattleResult();
    SoundManager::Instance()->PlaySe(eSE::BTL_RESULT_TRANSITION);
    CoopResult::LeaveLobby();
    onNext();
}
