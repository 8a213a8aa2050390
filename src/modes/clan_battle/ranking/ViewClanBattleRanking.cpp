/*
 * Runs the screen with the current ranking. StartView wires the help buttons and starts the
 * ranking panel, which calls Begin once it is ready. Only Begin reports the view as started,
 * because the battle's id is read from the panel there. The glow goes on after the fade-in and off
 * again when the player goes back.
 */
#include "modes/clan_battle/ranking/ViewClanBattleRanking.h"

#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "modes/clan_battle/ranking/ClanBattleRankingPanel.h"
#include "modes/clan_battle/ranking/ClanRankingDialogs.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewClanBattleRanking, rankings, howToButton, helpButton, lastMonthButton)

void ViewClanBattleRanking::StartView()
{
    howToButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::CLAN_BATTLE, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::CLAN_BATTLE); }};
    // No battle is named here, hence the -1; Begin asks the panel for the id afterwards.
    rankings->Begin(-1, ClanBattleRankingPanel::eMonth::CUR_MONTH, Bind(this, &ViewClanBattleRanking::Begin),
                    Bind(this, [this] {
                        // Id and period are read at the tap, so the rewards fit what the panel
                        // holds at that moment.
                        Dialogs::OpenClanBattleRankingReward(rankings->ClanBattleId(), rankings->Period());
                    }));
}

void ViewClanBattleRanking::Begin()
{
    int clanBattleId = rankings->ClanBattleId();
    auto season = masterDataMgr->masterClanBattleSchedule->Get(clanBattleId);
    // Hidden if the schedule has no row for this battle or names none before it.
    lastMonthButton->SetActive(season && season->last_clan_battle_id > 0);
    // Passes on the current battle's id, not last_clan_battle_id; the dialog's param expects the
    // later of the two.
    lastMonthButton->onClick = {Bind(this, [clanBattleId] { Dialogs::OpenClanBattleRanking(clanBattleId); })};
    // Comes last, so the view doesn't count as started before its button is set.
    callbackStartView();
}

void ViewClanBattleRanking::FinishFadeIn() { rankings->SetGlowing(true); }

// The battle goes on meanwhile, so its map is asked for anew.
void ViewClanBattleRanking::OnBackKey()
{
    rankings->SetGlowing(false);
    if (viewMgr->BeforeViewId() == eViewId::CLAN_BATTLE_TOP)
        ViewUtil::ChangeToClanBattle();
    else
        ViewBase::OnBackKey();
}
