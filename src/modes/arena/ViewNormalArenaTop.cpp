/*
 * Supplies ViewArenaTop with the ordinary arena's side of things, where a single party attacks.
 * What the base reads comes from ArenaParameters in the player's data, and what it asks for goes
 * out as arena requests or opens an arena dialog. Nothing is cached here, so after an answer has
 * changed that data the next call sees it. The order of steps lies in the base: it runs Exec after
 * an Ask method and Save after setting a flag.
 */
#include "modes/arena/ViewNormalArenaTop.h"

#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "modes/arena/ArenaDialogs.h"
#include "modes/arena/ArenaRequests.h"
#include "network/ApiManager.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/PartyEditDefine.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/eCampaignCategory.h"

// Dereferenced without a test, so the player's data must hold the arena's parameters before the
// screen starts.
static ArenaParameters& NormalParameters() { return *UserData::Instance()->ArenaParameters; }

const ViewArenaTop::Kind& ViewNormalArenaTop::Arena() const
{
    // One constant for all calls. The base takes its isGrand = false for the codes of refusals,
    // too, which then stay as the enum has them.
    static const Kind kind{
        .isGrand = false,
        .view = eViewId::NORMAL_ARENA_TOP,
        .shop = eSystemId::ARENA_SHOP,
        .tutorial = eTutorialId::ARENA,
        .help = eUrlId::HELP_ARENA,
        .challengeNum = eCampaignCategory::CHALLENGE_NUM_ARENA,
        .coolTime = eCampaignCategory::COOL_TIME_ARENA,
        .attackParties = {ePartyType::ARENA},
    };
    return kind;
}

ArenaParametersBase& ViewNormalArenaTop::Parameters() const { return NormalParameters(); }
// Refers to the live standing: after a reset or a fight the base reads the new numbers without
// fetching them from here again.
const ArenaStanding& ViewNormalArenaTop::Standing() const { return *NormalParameters().ArenaInfo; }
int ViewNormalArenaTop::MaxBattleNumber() const
{
    // Cast to the int that the base's signature asks for.
    return static_cast<int>(NormalParameters().ArenaInfo->MaxBattleNumber);
}
int ViewNormalArenaTop::Coins() const { return UserData::Instance()->ArenaCoin(); }

List<RankingInfo> ViewNormalArenaTop::Opponents() const
{
    // Copied afresh in the order of the search, so that a plate, its opponent and
    // SelectedEnemyIndex agree. An empty search gives an empty list, and the base then shows its
    // label for nobody.
    List<RankingInfo> opponents;
    for (const auto& opponent : NormalParameters().SearchOpponent)
        opponents.Add(RankingInfo(*opponent));
    return opponents;
}

void ViewNormalArenaTop::AskInfo() { apiMgr->AddArenaInfoPostParam({}); }
void ViewNormalArenaTop::AskSearch() { apiMgr->AddArenaSearchPostParam({}); }
// The viewer id alone names the challenge to give up; the base sends this only while the time
// limit has not passed.
void ViewNormalArenaTop::AskCancel(int viewerId) { apiMgr->AddArenaCancelPostParam({viewerId}); }

void ViewNormalArenaTop::AskApply(const RankingInfo& opponent)
{
    // An opponent shown at rank 30 is asked for as 30, which lets the server notice that he has
    // moved since.
    apiMgr->AddArenaApplyPostParam({.battleViewerId = opponent.ViewerId, .opponentRank = opponent.Rank});
}

void ViewNormalArenaTop::AskStart(const std::string& token, int viewerId)
{
    // The token is made anew for each start, and the count tells how many battles the player had
    // left when he started.
    apiMgr->AddArenaStartPostParam(
        {.token = token, .battleViewerId = viewerId, .remainBattleNumber = Standing().BattleNumber});
}

void ViewNormalArenaTop::AskTimeReward(Action<const InventoryInfo&, int> callback)
{
    // The lambda keeps its own copy of the callback for when the answer arrives. It passes on the
    // reward and the number of presents, of which the base uses only whether it is above 0.
    apiMgr->AddArenaTimeRewardAcceptPostParam({},
                                              Bind(this, [callback](const ArenaTimeRewardAcceptReceiveParam& answer) {
                                                  if (answer.RewardInfo)
                                                      callback(*answer.RewardInfo, answer.AddPresentCount);
                                              }));
}

void ViewNormalArenaTop::OpenPartyEdit(Action<> decide, Action<> cancel)
{
    // Both ways out come from RequestApply: one starts the battle, the other gives the opponent
    // back.
    Dialogs::OpenPartyEditArena(NormalParameters().GetSelectedSearchOpponent(), decide, cancel);
}

void ViewNormalArenaTop::OpenDefenceEdit()
{
    // The defending party is edited in the quest dialog, not in the one for an attack, so the
    // chosen opponent need not be dropped first. No callbacks: nothing follows here.
    Dialogs::OpenPartyEditQuest(ePartyEditQuest::ARENA_DEF, nullptr, nullptr);
}

void ViewNormalArenaTop::OpenChallengeReset(Action<> onReset, Action<int> onRefused)
{
    // On success onReset goes straight on to the opponent who was tapped; a refusal with 1014
    // makes the base open the screen again.
    Dialogs::OpenNormalArenaChallengeCountReset(onReset, onRefused);
}

void ViewNormalArenaTop::OpenIntervalCancel(Action<> onCancelled)
{
    // Reached only after the player has agreed in the base's confirm dialog.
    Dialogs::OpenNormalArenaIntervalCancel(onCancelled);
}

bool ViewNormalArenaTop::IsTutorialSeen() const { return saveDataMgr->TutorialNormalArena(); }
void ViewNormalArenaTop::SetTutorialSeen() { saveDataMgr->SetTutorialNormalArena(true); }
bool ViewNormalArenaTop::IsYesterdayTold() const { return saveDataMgr->ArenaYesterdayResult(); }
// Set before the result is shown, and also on the first visit, where the result follows the
// tutorial.
void ViewNormalArenaTop::SetYesterdayTold() { saveDataMgr->SetArenaYesterdayResult(true); }
bool ViewNormalArenaTop::IsNewRecord() const { return saveDataMgr->IsArenaNewRecord(); }
// The base clears this when the rank is no longer the best and sets it after a rise; the emblem
// reads it afterwards.
void ViewNormalArenaTop::SetNewRecord(bool isNew) { saveDataMgr->SetIsArenaNewRecord(isNew); }
// Each arena has a victory flag of its own, so telling a rise here leaves the grand arena's news
// untold.
bool& ViewNormalArenaTop::IsVictory() const { return TempData::Instance()->IsArenaVictory; }
