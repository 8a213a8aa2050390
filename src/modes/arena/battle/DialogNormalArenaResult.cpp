/*
 * One dialog with two uses: the full result of a lost arena battle, with icons and buttons, and a
 * bare background for the grand arena's defeats. Which one it is gets settled by the Initialize
 * method called before Show, because startShow reads the flag set there. The next button drops the
 * chosen opponent and returns to the arena.
 */
#include "modes/arena/battle/DialogNormalArenaResult.h"

#include "data/ArenaParameters.h"
#include "data/eBattleCategory.h"
#include "data/ePartyType.h"
#include "engine/animator/Animator.h"
#include "modes/arena/battle/PostToClanButton.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogNormalArenaResult, dialogAnimator, unitIconParent, nextButton, reportButton,
          savePartyButton, postToClanChatButton)

static DialogNormalArenaResult& OpenResult()
{
    return dynamic_cast<DialogNormalArenaResult&>(*DialogManager::Instance()->Open(eDialogId::NORMAL_ARENA_RESULT));
}

void Dialogs::OpenNormalArenaResult(BattleManager& battle)
{
    DialogNormalArenaResult& dialog = OpenResult();
    dialog.InitializeArena(battle);
    dialog.Show();
}

void Dialogs::OpenArenaResultBack()
{
    DialogNormalArenaResult& dialog = OpenResult();
    dialog.InitializeBackOnly();
    dialog.Show();
}

void DialogNormalArenaResult::Init()
{
    // Leaving goes through the next button, which also clears the selection; the back key would
    // skip that.
    SetIsCloseBackKey(false);
    nextButton->onClick = {Bind(this, &DialogNormalArenaResult::OnNext)};
    reportButton->onClick = {
        [] { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::INVALID_VALUE, true); }};
}

void DialogNormalArenaResult::InitializeArena(BattleManager& battle)
{
    // Both Initialize methods set the flag and the main object, so neither depends on how the
    // dialog was used before.
    isBackOnly = false;
    MainObj()->SetActive(true);
    SetUpSavePartyButton(*savePartyButton, eBattleCategory::ARENA);
    SetUpPostToClanButton(*postToClanChatButton, battle);
    // The icons are made once and kept; a later call only gives them new data and doesn't add a
    // second row.
    if (unitIcons.IsEmpty())
        unitIcons = MyPartyUtility::CreateUnitIcons(unitIconParent, eUnitIconScale::BIG);
    MyPartyUtility::SetUnitIconData(unitIcons, UserData::Instance()->FindPartyUnitIdArray(ePartyType::ARENA));
}

void DialogNormalArenaResult::InitializeBackOnly()
{
    isBackOnly = true;
    MainObj()->SetActive(false);
}

void DialogNormalArenaResult::startShow()
{
    // The grand arena's routine plays its own defeat animation over the background, so a second
    // one mustn't start here.
    if (isBackOnly)
        return;
    dialogAnimator->Play("ArenaResult", 0, 0);
    Dialogs::OpenVexelPlayer(VexelType::BATTLE_LOSE_TOP);
}

void DialogNormalArenaResult::OnNext()
{
    // The opponent is needed until the battle has been reported, so the selection is dropped only
    // here, on the way out.
    UserData::Instance()->ArenaParameters->ClearEnemyIndex();
    LoadingManager::Instance()->DisableTips();
    viewMgr->ChangeViewReturnId(eViewId::NORMAL_ARENA_TOP);
    Hide();
}
