/*
 * Supplies ViewArenaTop with the grand arena's data, requests, dialogs and saved flags. The base
 * decides when each is called; these methods hold no state and reach into UserData, TempData and
 * the save data each time. The Ask methods only queue a request, and the base sends it with
 * apiMgr->Exec right after. The same holds for the flags: the setters change them, and the base
 * then calls Save.
 */
#include "modes/arena/ViewGrandArenaTop.h"

#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "modes/arena/ArenaDialogs.h"
#include "modes/arena/GrandArenaRequests.h"
#include "network/ApiManager.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/PartyEditDefine.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/eCampaignCategory.h"

// A reference into the player's data, so what the base writes through Parameters() is kept there.
// The parameters must exist before any method here is called.
static GrandArenaParameters& GrandParameters() { return *UserData::Instance()->GrandArenaParameters; }

const ViewArenaTop::Kind& ViewGrandArenaTop::Arena() const
{
    // Built at the first call and then shared, so the reference that is returned stays valid.
    static const Kind kind{
        .isGrand = true,
        .view = eViewId::GRAND_ARENA_TOP,
        .shop = eSystemId::GRAND_ARENA_SHOP,
        .tutorial = eTutorialId::GRAND_ARENA,
        .help = eUrlId::HELP_GRAND_ARENA,
        .challengeNum = eCampaignCategory::CHALLENGE_NUM_GRAND_ARENA,
        .coolTime = eCampaignCategory::COOL_TIME_GRAND_ARENA,
        .attackParties = {ePartyType::GRAND_ARENA_1, ePartyType::GRAND_ARENA_2, ePartyType::GRAND_ARENA_3},
    };
    return kind;
}

ArenaParametersBase& ViewGrandArenaTop::Parameters() const { return GrandParameters(); }
// Info is dereferenced as well, so it has to be filled before the screen is drawn.
const ArenaStanding& ViewGrandArenaTop::Standing() const { return *GrandParameters().Info; }
int ViewGrandArenaTop::MaxBattleNumber() const { return GrandParameters().Info->MaxBattleNumber; }
int ViewGrandArenaTop::Coins() const { return UserData::Instance()->GrandArenaCoin(); }

List<RankingInfo> ViewGrandArenaTop::Opponents() const
{
    // A new list on each call, in the order of the search: SelectedEnemyIndex counts by it, and
    // leaving one out would shift the plates against the index.
    List<RankingInfo> opponents;
    for (const auto& opponent : GrandParameters().SearchOpponent)
        opponents.Add(RankingInfo(*opponent));
    return opponents;
}

void ViewGrandArenaTop::AskInfo() { apiMgr->AddGrandArenaInfoPostParam({}); }
void ViewGrandArenaTop::AskSearch() { apiMgr->AddGrandArenaSearchPostParam({}); }
void ViewGrandArenaTop::AskCancel(int viewerId) { apiMgr->AddGrandArenaCancelPostParam({viewerId}); }

void ViewGrandArenaTop::AskApply(const RankingInfo& opponent)
{
    // The rank goes along as the player knows it; if it has changed, the refusal leads to
    // OpenRankChanged.
    apiMgr->AddGrandArenaApplyPostParam({.battleViewerId = opponent.ViewerId, .opponentRank = opponent.Rank});
}

void ViewGrandArenaTop::AskStart(const std::string& token, int viewerId)
{
    // The number of battles is read when the request is queued, so it is the one left before this
    // fight.
    apiMgr->AddGrandArenaStartPostParam(
        {.token = token, .battleViewerId = viewerId, .remainBattleNumber = Standing().BattleNumber});
}

void ViewGrandArenaTop::AskTimeReward(Action<const InventoryInfo&, int> callback)
{
    // The callback is captured by value, as the answer comes after this method has returned. An
    // answer without a reward opens no dialog.
    apiMgr->AddGrandArenaTimeRewardAcceptPostParam(
        {}, Bind(this, [callback](const GrandArenaTimeRewardAcceptReceiveParam& answer) {
            if (answer.RewardInfo)
                callback(*answer.RewardInfo, answer.AddPresentCount);
        }));
}

void ViewGrandArenaTop::OpenPartyEdit(Action<> decide, Action<> cancel)
{
    // The dialog gets the opponent himself besides the two ways out: decide goes on to
    // RequestStart, cancel to RequestCancel.
    Dialogs::OpenPartyEditGrandArena(GrandParameters().GetSelectedSearchOpponent(), decide, cancel);
}

void ViewGrandArenaTop::OpenDefenceEdit()
{
    // The same dialog as for an attack, but with no opponent and no ways out to call. The chosen
    // opponent is dropped first, since none belongs to a defence.
    GrandParameters().ClearEnemyIndex();
    Dialogs::OpenPartyEditGrandArena(nullptr, nullptr, nullptr);
}

void ViewGrandArenaTop::OpenChallengeReset(Action<> onReset, Action<int> onRefused)
{
    // A refusal hands its code to onRefused, where the base looks for RC_EXEC_COUNT_LEFT_ERROR.
    Dialogs::OpenGrandArenaChallengeCountReset(onReset, onRefused);
}

void ViewGrandArenaTop::OpenIntervalCancel(Action<> onCancelled) { Dialogs::OpenGrandArenaIntervalCancel(onCancelled); }

bool ViewGrandArenaTop::IsTutorialSeen() const { return saveDataMgr->TutorialGrandArena(); }
// FinishFadeIn sets this together with the flag for yesterday's result and saves both at once.
void ViewGrandArenaTop::SetTutorialSeen() { saveDataMgr->SetTutorialGrandArena(true); }
bool ViewGrandArenaTop::IsYesterdayTold() const { return saveDataMgr->GrandArenaYesterdayResult(); }
void ViewGrandArenaTop::SetYesterdayTold() { saveDataMgr->SetGrandArenaYesterdayResult(true); }
bool ViewGrandArenaTop::IsNewRecord() const { return saveDataMgr->IsGrandArenaNewRecord(); }
void ViewGrandArenaTop::SetNewRecord(bool isNew) { saveDataMgr->SetIsGrandArenaNewRecord(isNew); }
// Unlike the flags above, this one lives in TempData and is no part of the save data. It is
// returned by reference so that TellRise can clear it.
bool& ViewGrandArenaTop::IsVictory() const { return TempData::Instance()->IsGrandArenaVictory; }
