/*
 * Shows the past fights of either arena as a scrolling list, or a label if there are none. The
 * dialog passes its param to the list controller, which keeps it and fills a row from HistoryList
 * whenever the scroll view asks for an index. Each row shows outcome, direction, time and
 * opponent, and its buttons call the param's actions with the fight's log id. What a press leads
 * to is thus decided by whoever built the param.
 */
#include "modes/arena/history/PartsDialogArenaBattleHistory.h"

#include "core/text/TextId.h"
#include "data/ArenaParameters.h"
#include "engine/ui/UISprite.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// The fields marked Optional may be missing from a row's layout, which is why InitParam tests
// battles and damageRankButton before using them.
FIELDS(PartsArenaBattleHistoryList, mark, markLabel, challenge, battleTime, favoriteIconParent, opponentInfo,
       power, Optional(battles), detailButton, Optional(damageRankButton))
FIELDS(PartsDialogArenaBattleHistory, historyList, emptyLabel)

ParamDialogArenaBattleHistory::ParamDialogArenaBattleHistory(bool isGrand)
    : ParamDialogCommonAbstract(isGrand ? eResourceId::PARTS_DIALOG_GRAND_ARENA_BATTLE_HISTORY
                                        : eResourceId::PARTS_DIALOG_ARENA_BATTLE_HISTORY),
      IsGrand(isGrand)
{
    SetTitle(eTextId::BATTLE_HISTORY);
    SetOneButtonParam(eTextId::OK, false);
}

namespace {

// What a row shows for one result: the sprite of the mark and the text beside it.
struct Outcome {
    const char* mark;
    eTextId name;
};

}

// Values other than a win or a loss, RESULT_NO_GAME among them, count as not fought. The returned
// reference stays valid because the three outcomes are static.
static const Outcome& OutcomeOf(int winOrLose)
{
    static constexpr Outcome LOST{"result_lost", eTextId::ARENA_LOST},
        WON{"result_won", eTextId::ARENA_WON}, LEFT{"result_left", eTextId::ARENA_NOT_FOUGHT};
    return winOrLose == ArenaDefine::RESULT_WIN ? WON : winOrLose == ArenaDefine::RESULT_LOSE ? LOST : LEFT;
}

void PartsArenaBattleHistoryList::InitParam(const GrandArenaHistoryInfo& historyInfo,
                                            const ParamDialogArenaBattleHistory& dialog)
{
    const Outcome& outcome = OutcomeOf(historyInfo.WinOrLose);
    mark->SetSpriteName(outcome.mark);
    markLabel->SetText(outcome.name);
    // A negative value hides the label. Otherwise 0 means that the player defended, and any other
    // value that he attacked.
    challenge->SetActive(historyInfo.IsChallenge >= 0);
    challenge->SetText(historyInfo.IsChallenge ? eTextId::ARENA_ATTACK : eTextId::ARENA_DEFENCE);
    battleTime->SetText(UserUtil::CalcTimeExpression(DateTime(historyInfo.VersusTime)));
    if (battles)
        battles->SetText(eTextId::WIN_LOSE_NUM, historyInfo.WinNumber, historyInfo.LoseNumber);
    if (historyInfo.OpponentUser)
        ShowOpponent(*historyInfo.OpponentUser);
    SetUpButton(detailButton, dialog.OnPushDetailButton, historyInfo);
    if (damageRankButton)
        SetUpButton(damageRankButton, dialog.OnPushDamageRankButton, historyInfo);
}

void PartsArenaBattleHistoryList::ShowOpponent(const OpponentUser& opponent)
{
    opponentInfo->SetEmblemAndUserName(opponent.UserName, opponent.Emblem);
    opponentInfo->SetUserLevel(opponent.TeamLevel);
    power->SetTextCurrency(opponent.TotalPower);
    // This has to come first: it is given favoriteIcon to set up, and the lines below use the
    // icon.
    ShowFavoriteUnit(favoriteIcon, favoriteIconParent, opponent.FavoriteUnit, opponent.ViewerId);
    favoriteIcon->SetScale(eUnitIconScale::SMALL);
    favoriteIcon->ButtonObject()->onClick = {
        Bind(this, [this, viewerId = opponent.ViewerId] { Dialogs::OpenUserInfoDialog(this, viewerId, false); })};
}

// Whoever has left a battle has nothing to show of it.
void PartsArenaBattleHistoryList::SetUpButton(Ref<CustomUIButton> button, const Action<int>& onPush,
                                              const GrandArenaHistoryInfo& historyInfo)
{
    button->SetEnabled(historyInfo.WinOrLose != ArenaDefine::RESULT_NO_GAME);
    // The log id is copied into the action, so the button doesn't depend on the history record.
    button->onClick = {Bind(this, [onPush, logId = historyInfo.LogId] { onPush(logId); })};
}

void PartsArenaBattleHistoryListController::HistoryListCreate(Shared<ParamDialogArenaBattleHistory> dialog)
{
    param = dialog;
    // Finds the row to scroll to. With log ids 30, 20, 10 and LastFight 20, last becomes 1 and
    // that row is centred; if no id matches, it stays 0 and the list begins at its top.
    int last = 0;
    for (int i = 0; i < param->HistoryList.Count(); i++)
        if (param->HistoryList[i]->LogId == param->LastFight)
            last = i;
    CreateIndex(param->IsGrand ? eResourceId::SCROLL_ITEM_PARTS_GRAND_ARENA_BATTLE_HISTORY
                               : eResourceId::SCROLL_ITEM_PARTS_ARENA_BATTLE_HISTORY,
                param->HistoryList.Count(), last, eIndexPos::CENTER);
}

void PartsArenaBattleHistoryListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // Passes the number of fights along with the index, and the row is filled from the param kept
    // by HistoryListCreate, which therefore has to be set before CreateIndex.
    FillContents<PartsArenaBattleHistoryList>(
        contents, dataIndex, param->HistoryList.Count(),
        [this](auto& row, int index) { row.InitParam(*param->HistoryList[index], *param); });
}

void PartsDialogArenaBattleHistory::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogArenaBattleHistory>();
    // A param of another type leaves the dialog as it is.
    if (!param)
        return;
    // Either the label or the list is active, never both. The list is set up even when empty, with
    // a count of 0.
    emptyLabel->SetActive(param->HistoryList.IsEmpty());
    historyList->SetActive(!param->HistoryList.IsEmpty());
    historyList->HistoryListCreate(param);
}
