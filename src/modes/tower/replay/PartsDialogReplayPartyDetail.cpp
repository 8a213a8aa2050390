/*
 * Fills the dialog about a watched replay. The parameter's constructor chooses the layout for one
 * or for several parties; InitializeParam then takes the parties from ReplayTempData, which must
 * have been filled before, and sets up the button for reporting.
 */
#include "modes/tower/replay/PartsDialogReplayPartyDetail.h"

#include "battle/BattleManager.h"
#include "battle/ReplayTempData.h"
#include "core/SingletonTree.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "modes/tower/replay/PartsClearedParty.h"
#include "modes/tower/replay/TowerReplay.h"
#include "resource/ResourceId.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogReplayPartyDetail, parties, playerLvLabel, reportButton)

ParamDialogReplayPartyDetail::ParamDialogReplayPartyDetail(bool isForceDispAll, bool hasSeveral)
    : ParamDialogCommonAbstract(hasSeveral ? eResourceId::PARTS_DIALOG_REPLAY_MULTI_PARTY_DETAIL
                                           : eResourceId::PARTS_DIALOG_REPLAY_SINGLE_PARTY_DETAIL),
      IsForceDispAll(isForceDispAll), HasSeveral(hasSeveral)
{
    SetOneButtonParam(eTextId::CLOSE, false);
}

void PartsDialogReplayPartyDetail::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogReplayPartyDetail>();
    if (!param)
        return;
    auto replay = CreateSingletonTree<BattleManager>().Get<ReplayTempData>();
    // Each battle fought has a seed. With three parties and two seeds, the third didn't have to
    // fight.
    int fought = replay->seedList.Count();
    for (int i = 0; i < parties.Count(); i++) {
        // A party needs both its units and its power; without either, its part stays hidden and
        // isn't filled.
        bool isKnown = i < replay->replayPartyListForView.Count() && i < replay->powerList.Count();
        parties[i]->SetActive(isKnown && (i < fought || param->IsForceDispAll));
        if (isKnown)
            parties[i]->Show(replay->replayPartyListForView[i], replay->powerList[i]);
        // The last to fight is the one that won: with two seeds, the party at index 1. A single
        // party gets no such mark.
        parties[i]->SetFate(i < fought, param->HasSeveral && i == fought - 1);
    }
    playerLvLabel->SetTextNum(replay->TeamLevel, eColorGradation::ParamEmphasisGreen);
    reportButton->onClick = {Bind(this, [this] { TowerReplay::Report(*reportButton); })};
    // Clicks on the disabled button are answered as well, with the notice that the clear has been
    // reported already.
    reportButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::ALREADY_REPORTED); })};
}
