// The panels of a player who fights along with another one's party: his own units, each of which can come once.
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/TextId.h"
#include "modes/battle/BattleUnitPanel.h"
#include "modes/battle/UnitUiCtrl.h"
#include "modes/coop/battle/CoopBattleProcessor.h"
#include "modes/coop/battle/SupportGaugeStrip.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

static int OwnViewerId() { return UserData::Instance()->UserInfo->ViewerId; }

static float OwnGauge(const CoopBattleProcessor& coop)
{
    // A player without an entry has a gauge of 0.
    return coop.supportGauges.CoopSupportGaugeDictionary.Get(OwnViewerId(), 0);
}

// False outside coop battles, where coop is null. The methods below use coop without asking, so
// they need a battle in which it is set.
bool UnitUiCtrl::IsHelping() const { return coop && !coop->IsMainPlayer(); }

List<Ref<UnitCtrl>> UnitUiCtrl::Helpers() const
{
    return battleManager->coop.CoopUnitsDictionary.Get(OwnViewerId(), {});
}

void UnitUiCtrl::SetUpHelpers()
{
    // Replaces what a tap on a panel did before. Each handler is bound to its own panel, which
    // tells whose help is asked for.
    for (const Ref<BattleUnitPanel>& panel : panels)
        panel->Button()->onClick = {Bind(this, &UnitUiCtrl::onTapPanelForCoopPlayer, panel)};
    auto store = CoopTempData::Instance();
    supportGaugeStrip->SetUp(store->GetPartyUserInfo(store->CoopBattle->PlayingViewerId).UserName, OwnGauge(*coop));
    // Run once here, so that panels and strip show the right state before the next regular step.
    StepHelpers();
}

void UnitUiCtrl::StepHelpers()
{
    float gauge = OwnGauge(*coop);
    // The same answer for all panels: the gauge holds at least one charge and support isn't barred
    // at the moment. Whether a single unit has already come isn't part of it.
    bool mayHelp = gauge >= SupportGauges::COOP_SUPPORT_CHARGE_SINGLE_VALUE && !coop->IsSupportSkillInactive();
    for (const Ref<BattleUnitPanel>& panel : panels)
        if (panel->Unit())
            panel->StepHelper(mayHelp);
    supportGaugeStrip->Step(gauge);
}

// The charge is spent when the others have agreed.
void UnitUiCtrl::onTapPanelForCoopPlayer(Ref<BattleUnitPanel> panel)
{
    // Asked anew at the tap, since the gauge may have changed after the last step. A pause and a
    // unit that has already been used are refused here as well, without a notice.
    if (battleManager->IsPauseFrameCount || coop->IsSupportSkillInactive() ||
        panel->Unit()->SupportSkillUsed ||
        OwnGauge(*coop) < SupportGauges::COOP_SUPPORT_CHARGE_SINGLE_VALUE)
        return;
    panel->PlaySkillOn();
    // This only sends the request; neither the gauge nor SupportSkillUsed is changed here.
    coop->RequestSupportSkill(*panel->Unit());
}

// The lobby has chosen the speed for everybody. Auto mode lasts from wave to wave.
void UnitUiCtrl::TakeOverLobbySettings()
{
    auto store = CoopTempData::Instance();
    // Makes a handler that shows a notice. The reason is captured by value, because the handler is
    // called long after this method has returned.
    auto tell = [this](eTextId why) { return Bind(this, [this, why] { viewMgr->OpenNoticeWindow(why); }); };
    skillModeButton->SetEnabled(coop->IsMainPlayer());
    skillModeButton->onDisabledClick = {tell(eTextId::COOP_AUTO_DISABLED)};
    gameSpeedButton->SetEnabled(store->IsSpeedUp);
    // Whether enabled or not, a tap gives the same notice; being enabled only shows that the
    // battle runs at the higher speed.
    gameSpeedButton->onClick = gameSpeedButton->onDisabledClick = {tell(eTextId::CANNOT_CHANGE_COOP_SPEED)};
    // A helper gets false here even if the lobby chose auto mode, since it is for the main player
    // to switch it.
    SetAutoMode(store->IsAuto && coop->IsMainPlayer());
    // The false is bound in advance: when onAway is called, auto mode goes off.
    coop->onAway = Bind(this, &UnitUiCtrl::SetAutoMode, false);
    setSpeedMode(store->IsSpeedUp, false);
}
