// From the tap on an opponent to the battle.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/arena/ViewArenaTop.h"
#include "modes/arena/battle/ArenaBattle.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

// Gives the number to compare a refusal with: RC_ARENA_RANK_DIFF_ERROR stays 1202 in the arena and
// becomes 1202 + 2100 = 3302 in the grand one.
int ViewArenaTop::CodeOf(eResultCode code) const
{
    constexpr int GRAND_ARENA_CODES = 2100;
    return code + (Arena().isGrand && code != RC_EXEC_COUNT_LEFT_ERROR ? GRAND_ARENA_CODES : 0);
}

void ViewArenaTop::OnClickOpponent(int index)
{
    // Runs after a reset or a cancelled interval. The count and the countdown on the screen are
    // out of date by then, so they are set again before the opponent is asked for.
    Action<> apply = Bind(this, [this, index] {
        SetChallengeCount();
        Apply(index);
    });
    // The count is tested before the interval: with 0 battles left only the reset is offered, with
    // 2 left and the countdown running the interval dialog comes, and otherwise the request goes
    // out at once.
    if (Standing().BattleNumber < 1)
        OpenChallengeReset(apply, Bind(this, [this](int code) {
                               if (code == RC_EXEC_COUNT_LEFT_ERROR)   // he has some: the screen is out of date
                                   viewMgr->ChangeView(Arena().view);
                           }));
    else if (intervalFlag)
        dialogMgr->OpenConfirm(DialogConfirm::eType::ARENA_INTERVAL_CANCEL_PREAPPROVE,
                               Bind(this, [this, apply] { OpenIntervalCancel(apply); }));
    else
        Apply(index);
}

void ViewArenaTop::Apply(int index)
{
    // Selected() looks the opponent up by this index, so it has to be set before any of the
    // requests.
    Parameters().SelectedEnemyIndex = index;
    RequestApply();
}

void ViewArenaTop::RequestApply()
{
    // Also the way to try again after OpenRankChanged, where Selected() then yields the rank as it
    // stands by now.
    AskApply(Selected());
    apiMgr->Exec(Bind(this,
                      [this] {
                          OpenPartyEdit(Bind(this, &ViewArenaTop::RequestStart),
                                        Bind(this, &ViewArenaTop::RequestCancel));
                      }),
                 Bind(this, &ViewArenaTop::OnRefused));
}

void ViewArenaTop::RequestStart()
{
    soundMgr->StopVoice();
    // One copy serves the whole method, as each call of Selected() builds the list of opponents
    // anew.
    RankingInfo opponent = Selected();
    Parameters().BattleViewerId = opponent.ViewerId;
    TempData::Instance()->EnemyUserName = opponent.Name;
    // A reference, so that the exchange below takes what is in TempData after the token was
    // created, and leaves an empty string behind.
    std::string& token = TempData::Instance()->QuestStartToken;
    token.clear();   // a fight of its own, also after one that was refused
    QuestUtility::CreateQuestStartToken();
    AskStart(std::exchange(token, ""), opponent.ViewerId);
    apiMgr->Exec(&ArenaBattle::Open, Bind(this, &ViewArenaTop::OnRefused));
}

void ViewArenaTop::RequestCancel()
{
    // Only the grand arena drops the chosen index; the other keeps it until the next tap.
    Action<> forget = Bind(this, [this] {
        if (Arena().isGrand)
            Parameters().ClearEnemyIndex();
    });
    // From the very second of the limit on, no request is sent: with a limit of 1000, a time of
    // 1000 already ends here.
    if (UserData::Instance()->NowUnixTime() >= Parameters().ArenaApplyLimitTime)
        return forget();   // the opponent has gone by himself
    AskCancel(Selected().ViewerId);
    // The index is dropped only once the server has agreed; after a refusal it stays.
    apiMgr->Exec(forget, Bind(this, [this](int code) {
                     if (code == CodeOf(RC_ARENA_BATTLE_VIEWER_ID_ERROR))
                         dialogMgr->OpenFrontSubmit(ConstText::Name(eTextId::CANCEL),
                                                    ConstText::Name(eTextId::SERVER_ERROR_0555));
                 }));
}

// The request's own message has told what is wrong, but for the first.
void ViewArenaTop::OnRefused(int code)
{
    // A changed rank leaves the choice to the player, while a lost search or a lock that ran out
    // fetches new opponents without asking.
    if (code == CodeOf(RC_ARENA_RANK_DIFF_ERROR))
        OpenRankChanged();
    else if (code == CodeOf(RC_ARENA_SEARCH_CACHE_DELETED_ERROR) || code == CodeOf(RC_ARENA_LOCK_TIME_OUT_ERROR))
        Reload();
    else if (code == RC_ARENA_IN_BATTLE_ERROR)
        dialogMgr->OpenSubmit(DialogSubmit::eType::SEARCH_LOCK);
}

// The opponent has won or lost meanwhile: the answer has told where he stands.
void ViewArenaTop::OpenRankChanged()
{
    int rank = Selected().Rank;
    // The smaller number is the better rank: for a player at 50, an opponent now at 40 brings the
    // first text, one at 50 or 60 the second.
    eTextId message =
        rank < Standing().Rank ? eTextId::DIALOG_APPLY_CHANGE_RANK_TEXT : eTextId::DIALOG_APPLY_NO_CHANGE_RANK_TEXT;
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::DIALOG_APLLY_TITLE), ConstText::Format(message, rank),
                           Bind(this, &ViewArenaTop::RequestApply), {.onCancel = Bind(this, &ViewArenaTop::Reload)});
}

void ViewArenaTop::Reload()
{
    AskSearch();
    // If the search fails, the empty handler leaves the old plates and status as they are.
    apiMgr->Exec(Bind(this,
                      [this] {
                          SetPlayerStatus();   // his party may have changed for a fight that was refused
                          UpdateEnemyPlate();
                      }),
                 [](int) {});
}
