/*
 * Runs what both arena top screens share: it gets the player's standing, draws it with the
 * opponents, and tells the news once the screen has faded in. StartView goes to Begin, by way of a
 * request unless a replay was watched; Begin wires the buttons, draws everything and reports
 * through callbackStartView. FinishFadeIn then opens the tutorial or the news. The virtual
 * Arena(), Parameters() and Standing() supply the data, so the same code serves either arena. The
 * victory flag links the drawing to the news: UpdateNewRecordFlag reads it through HasRisen, and
 * TellRise clears it after showing the rise.
 */
#include "modes/arena/ViewArenaTop.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "modes/arena/ArenaDialogs.h"
#include "modes/arena/ArenaUtility.h"
#include "modes/arena/PartsArenaOwnInfo.h"
#include "modes/arena/PartsRankingEmblem.h"
#include "modes/arena/history/ArenaHistory.h"
#include "modes/arena/ranking/PartsDialogArenaRanking.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewArenaTop, rankingEmblem, own, lastCount, intervalTime, timeReward, receivableReward,
          receivableRewardMax, receiptButton, arenaCoin, detailButton, battleHistoryButton, defenseUnitButton,
          shopButton, reloadButton, helpButton, tutorialButton, opponentPlates, nobodyLabel)

void ViewArenaTop::StartView()
{
    if (TempData::Instance()->IsReplayArenaBattle)   // nothing has changed meanwhile
        return Begin();
    AskInfo();
    apiMgr->Exec(Bind(this, &ViewArenaTop::Begin));
}

void ViewArenaTop::Begin()
{
    SetUpButtons();
    UpdateArenaView();
    if (TempData::Instance()->IsReplayArenaBattle)
        ArenaHistory::OpenAgain(Arena().isGrand);
    callbackStartView();
}

void ViewArenaTop::SetUpButtons()
{
    detailButton->onClick = {
        Bind(this, [this] { Dialogs::OpenArenaRanking(Arena().isGrand, Bind(this, &ViewArenaTop::Refresh)); })};
    battleHistoryButton->onClick = {Bind(this, [this] { ArenaHistory::Open(Arena().isGrand); })};
    defenseUnitButton->onClick = {Bind(this, [this] { OpenDefenceEdit(); })};
    shopButton->onClick = {Bind(this, [this] { ViewUtil::ChangeToShop(Arena().shop); })};
    helpButton->onClick = {Bind(this, [this] { Dialogs::OpenWebView(Arena().help); })};
    tutorialButton->onClick = {Bind(this, [this] { OpenTutorial(false); })};
    reloadButton->onClick = {Bind(this, &ViewArenaTop::Reload)};
    receiptButton->onClick = {Bind(this, &ViewArenaTop::OnTimeReward)};
    // ShowTimeReward disables this button at a count of 0, and a tap then explains why nothing
    // happens.
    receiptButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::RECEIVABLE_COMPENSATION_EMPTY); })};
    // The index is captured by value and is the same one UpdateEnemyPlate fills the plates by, so
    // the third plate, index 2, challenges opponents[2].
    for (int i = 0; i < opponentPlates.Count(); i++)
        opponentPlates[i]->SetButtonActionAll(Bind(this, [this, i] { OnClickOpponent(i); }));
}

void ViewArenaTop::UpdateArenaView()
{
    // Must come before the emblem, which reads the flag through IsNewRecord().
    UpdateNewRecordFlag();
    // The emblem asks whether this is the ordinary arena, hence the negation; as it is no ranking,
    // the line with the best rank stays hidden.
    rankingEmblem->Initialize(!Arena().isGrand, false, Standing().Rank, IsNewRecord());
    SetPlayerStatus();
    SetChallengeCount();
    arenaCoin->SetText(eTextId::CURRENCY_NORMAL, Coins());
    UpdateEnemyPlate();
}

// In another group he stands elsewhere, among others.
void ViewArenaTop::Refresh()
{
    AskInfo();
    apiMgr->Exec(Bind(this, &ViewArenaTop::UpdateArenaView));
}

void ViewArenaTop::SetPlayerStatus()
{
    own->Show(Arena().attackParties);
    const ArenaParametersBase& arena = Parameters();
    timeReward->SetText(eTextId::TIME_REWARD_TEXT, arena.RewardHourNum);
    // Without reward info the count is 0, and a negative count is raised to 0 too, which disables
    // the button.
    ShowTimeReward(arena.RewardInfo ? std::max(0, arena.RewardInfo->Count) : 0, arena.IsTimeRewardMax);
}

void ViewArenaTop::ShowTimeReward(int count, bool isMax)
{
    receivableRewardMax->SetActive(isMax);
    if (isMax)
        receivableReward->SetTextCurrency(count, eColorGradation::Alert);
    else
        receivableReward->SetTextCurrency(count);
    receiptButton->SetEnabled(count > 0);
}

int ViewArenaTop::HighestRank() const
{
    // Once there are seasons, the best of the season counts instead of the best ever. The check
    // takes true for the ordinary arena, hence the negation.
    return UserData::Instance()->IsReleaseArenaShuffle(!Arena().isGrand) ? Standing().SeasonHighestRank
                                                                         : Standing().HighestRank;
}

bool ViewArenaTop::HasRisen() const
{
    const ArenaParametersBase& arena = Parameters();
    // All three must hold: a victory not yet told, a record that changed, and a reward. TellRise
    // dereferences the reward and relies on this test.
    return IsVictory() && arena.OldRecord != arena.NewRecord && arena.HighestRankReward;
}

void ViewArenaTop::UpdateNewRecordFlag()
{
    // There is a third case: at the best rank without a new rise, the saved flag stays. After a
    // rise to 12 it is set, a later visit at 12 keeps it, and a fall to 15 clears it.
    if (Standing().Rank != HighestRank())
        SetNewRecord(false);
    else if (HasRisen())
        SetNewRecord(true);
    saveDataMgr->Save();
}

void ViewArenaTop::SetChallengeCount()
{
    lastCount->SetText(
        ArenaUtility::GetRestChallengeText(Standing().BattleNumber, MaxBattleNumber(), Arena().challengeNum));
    // The wait is assumed until the first tick corrects it. The old countdown is stopped first, or
    // two of them would write the same label and flag.
    intervalFlag = true;
    StopRoutine(intervalIE);
    intervalIE = UserData::Instance()->TimeData.StartTimeLeft(this, Standing().IntervalEndTime,
                                                              Bind(this, &ViewArenaTop::OnIntervalTick));
}

void ViewArenaTop::OnIntervalTick(const TimeUtil::TimeLeftParam& left)
{
    // Without battles left there is nothing to wait for, so the label shows no time even while the
    // interval runs.
    intervalFlag = !left.isEnd && Standing().BattleNumber > 0;
    if (intervalFlag)
        intervalTime->SetText(ArenaUtility::GetLastTimeText(left.minute, left.second, Arena().coolTime));
    else
        intervalTime->SetText(eTextId::UNSET_TIME);
}

void ViewArenaTop::UpdateEnemyPlate()
{
    // One total for each attacking party, in the order of the Kind: one in the arena, three in the
    // grand one. Every plate gets the same list.
    List<int> ownPower;
    for (ePartyType party : Arena().attackParties)
        ownPower.Add(UserData::Instance()->CalcTotalPower(party));
    List<RankingInfo> opponents = Opponents();
    for (int i = 0; i < opponentPlates.Count(); i++) {
        // With three plates and two opponents the third plate is hidden; the second test keeps its
        // index from reaching past the list.
        opponentPlates[i]->SetActive(i < opponents.Count());
        if (i < opponents.Count())
            opponentPlates[i]->SetParam(opponents[i], false, ownPower);
    }
    nobodyLabel->SetActive(opponents.IsEmpty());
}

void ViewArenaTop::FinishFadeIn()
{
    rankingEmblem->SetParticleActive(true);
    // On the first visit both flags are saved before the tutorial opens, so it does not come again
    // if the player leaves halfway. The return skips TellRise, whose victory flag is left as it
    // was.
    if (!IsTutorialSeen()) {
        SetTutorialSeen();
        SetYesterdayTold();   // it follows the tutorial
        saveDataMgr->Save();
        return OpenTutorial(true);
    }
    if (!IsYesterdayTold()) {
        SetYesterdayTold();
        saveDataMgr->Save();
        TellDefence();
    }
    TellRise();
}

void ViewArenaTop::TellDefence()
{
    if (Standing().YesterdayDefendNumber == 0)
        return;
    Dialogs::OpenArenaYesterdayResult(Arena().isGrand, Standing().YesterdayDefendNumber,
                                      Bind(this, [this] { OpenDefenceEdit(); }));
}

void ViewArenaTop::TellRise()
{
    if (!HasRisen())
        return;
    const ArenaParametersBase& arena = Parameters();
    // The rise is told in records, old and new, while the flag at the end says which arena it was.
    Dialogs::OpenRankingUp(arena.OldRecord, arena.NewRecord, HighestRank(), Standing().Group,
                           {*arena.HighestRankReward}, !Arena().isGrand);
    // IsVictory() returns a reference, so this writes the flag itself; HasRisen is false from here
    // on and the rise is told once.
    IsVictory() = false;
}

void ViewArenaTop::OpenTutorial(bool isDefenceTold)
{
    // The defence result waits for the tutorial's callback, and only on the first visit; from the
    // button the tutorial stands alone.
    Dialogs::OpenTutorial(Arena().tutorial, Bind(this, [this, isDefenceTold] {
                              if (isDefenceTold)
                                  TellDefence();
                          }));
}

void ViewArenaTop::OnTimeReward()
{
    AskTimeReward(Bind(this, [](const InventoryInfo& reward, int addPresentCount) {
        Dialogs::OpenArenaGetTimeReward(reward, addPresentCount > 0);
    }));
    // Count and mark are cleared in the player's data as well as on the screen, or the next
    // SetPlayerStatus, say after Reload, would show the reward again.
    apiMgr->Exec(Bind(this, [this] {
        if (Parameters().RewardInfo)
            Parameters().RewardInfo->Count = 0;
        Parameters().IsTimeRewardMax = false;
        ShowTimeReward(0, false);
        arenaCoin->SetText(eTextId::CURRENCY, Coins());
    }));
}
