// The fights of both arenas that are over: who it was, how it went, and once more.
#include "data/ArenaParameters.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "modes/arena/GrandArenaRequests.h"
#include "server/Arena.h"
#include "server/ArenaPeople.h"
#include "server/People.h"

// For the lists and details only. The replays hand out the UnitData itself, because the battle has
// to be fought again from it.
static List<Shared<UnitDataForView>> View(const List<Shared<UnitData>>& party)
{
    List<Shared<UnitDataForView>> units;
    for (const Shared<UnitData>& unit : party)
        units.Add(unit->CreateUnitDataForView());
    return units;
}

// The last argument is OwnParty or OtherParty, so one function serves both sides. It needs a fight
// of three battles, which ReadFights has made sure of by comparing their number with the parties
// of the arena.
static GrandArenaDeck View(const PastFight& past, const List<Shared<UnitData>>& (PastFight::*party)(int) const)
{
    return {View((past.*party)(0)), View((past.*party)(1)), View((past.*party)(2))};
}

// As he is now, and as strong as he was then
template <class Opponent>
static Shared<Opponent> Describe(Visit& visit, const PastFight& past)
{
    // The opponent may be a rival whom nobody has met yet. Meet makes a player of him first, so
    // that there is a portrait to show.
    People::Portrait person = People::PortraitOf(ArenaPeople::Meet(visit.players, past.Opponent()));
    auto opponent = MakeShared<Opponent>();
    opponent->ViewerId = past.Opponent();
    opponent->UserName = person.user.UserName;
    opponent->TeamLevel = person.user.TeamLevel;
    opponent->FavoriteUnit = person.favorite;
    opponent->Emblem = person.user.Emblem;
    // The power is summed from the units kept in the fight, not from those he has today. In the
    // grand arena all his parties are added up, in the other one there is a single party.
    for (int i = 0; i < past.fight.Battles.Count(); i++)
        for (const Shared<UnitData>& unit : past.OtherParty(i))
            opponent->TotalPower += unit->Power;
    return opponent;
}

static ArenaHistoryReceiveParam TellHistory(Visit& visit, const ArenaHistoryPostParam&)
{
    ArenaHistoryReceiveParam answer;
    // The Arena is only a temporary here. That is enough, since History returns its list by value
    // and the loop keeps this list alive. The order is that of the query, the latest fight first.
    for (const PastFight& past : Arena(visit, eArena::NORMAL).History())
        answer.VersusResultList.Add(MakeShared<VersusResult>(VersusResult{
            past.fight.Id, past.time, past.result, past.IsChallenge(), Describe<OpponentUser>(visit, past)}));
    return answer;
}

static GrandArenaHistoryReceiveParam TellGrandHistory(Visit& visit, const GrandArenaHistoryPostParam&)
{
    GrandArenaHistoryReceiveParam answer;
    for (const PastFight& past : Arena(visit, eArena::GRAND).History()) {
        auto row = MakeShared<GrandArenaHistoryInfo>();
        row->LogId = past.fight.Id;
        row->VersusTime = past.time;
        row->IsChallenge = past.IsChallenge();
        // The result of the whole fight, as it was stored. It isn't worked out from the battles
        // counted below.
        row->WinOrLose = past.result;
        for (int i = 0; i < past.fight.Battles.Count(); i++) {
            // Each comparison adds 0 or 1. If he has won, lost and won, the row says 2 and 1. A
            // battle without a verdict is NO_GAME and counts on neither side, so the sum may be
            // less than the number of battles.
            row->WinNumber += past.ResultOf(i) == ArenaDefine::RESULT_WIN;
            row->LoseNumber += past.ResultOf(i) == ArenaDefine::RESULT_LOSE;
        }
        row->OpponentUser = Describe<GrandArenaOppnentUserInfo>(visit, past);
        row->Emblem = row->OpponentUser->Emblem;
        answer.GrandArenaHistoryList.Add(row);
    }
    return answer;
}

// Fills what the details of both arenas have in common. Results, parties and damages have other
// types in each of them, so the callers add those themselves.
template <class Detail>
static Shared<Detail> DescribeFight(Visit& visit, const PastFight& past)
{
    People::Portrait person = People::PortraitOf(ArenaPeople::Meet(visit.players, past.Opponent()));
    auto detail = MakeShared<Detail>();
    detail->LogId = past.fight.Id;
    detail->IsChallenge = past.IsChallenge();
    detail->VsUserName = person.user.UserName;
    detail->VsUserTeamLevel = person.user.TeamLevel;
    detail->Emblem = person.user.Emblem;
    return detail;
}

static ArenaHistoryDetailReceiveParam TellFight(Visit& visit, const ArenaHistoryDetailPostParam& request)
{
    // Recall also refuses a fight in which this player was neither attacker nor defender, so an id
    // from the request can't show him the fights of others.
    PastFight past = Arena(visit, eArena::NORMAL).Recall(request.logId);
    ArenaHistoryDetailReceiveParam answer;
    answer.VersusResultDetail = DescribeFight<VersusResultDetail>(visit, past);
    answer.VersusResultDetail->WinOrLose = past.result;
    answer.VersusResultDetail->UserArenaDeck = View(past.OwnParty(0));
    answer.VersusResultDetail->VsUserArenaDeck = View(past.OtherParty(0));
    answer.VersusResultDetail->DamageList = past.fight.Verdicts[0].Damages;
    return answer;
}

static GrandArenaHistoryDetailReceiveParam TellGrandFight(Visit& visit, const GrandArenaHistoryDetailPostParam& request)
{
    PastFight past = Arena(visit, eArena::GRAND).Recall(request.logId);
    GrandArenaHistoryDetailReceiveParam answer;
    answer.GrandArenaHistoryDetail = DescribeFight<GrandArenaHistoryDetailInfo>(visit, past);
    GrandArenaHistoryDetailInfo& detail = *answer.GrandArenaHistoryDetail;
    detail.VsUserViewerId = past.Opponent();
    detail.UserGrandArenaDeck = MakeShared<GrandArenaDeck>(View(past, &PastFight::OwnParty));
    detail.VsUserGrandArenaDeck = MakeShared<GrandArenaDeck>(View(past, &PastFight::OtherParty));
    detail.DamageList = MakeShared<GrandArenaDamageInfo>();
    // Leads from the number of a battle to its own field: battle 0 fills FirstResult, battle 2
    // fills ThirdResult. The order here must stay that of the battles.
    List<Shared<UnitDamageInfo>>* damages[] = {&detail.DamageList->FirstResult, &detail.DamageList->SecondResult,
                                               &detail.DamageList->ThirdResult};
    for (int i = 0; i < past.fight.Battles.Count(); i++) {
        // Each battle gets an entry, even without a verdict, so that the place in the list is
        // still the number of the battle. The damages of a battle without a verdict stay as they
        // were made.
        detail.WinOrLose.Add(past.ResultOf(i));
        if (i < past.fight.Verdicts.Count())
            *damages[i] = past.fight.Verdicts[i].Damages;
    }
    return answer;
}

// Finds the fight as TellFight does, but says nothing about the opponent himself, and so needn't
// meet him.
static ArenaHistoryDamageRankingReceiveParam TellDamages(Visit& visit,
                                                         const ArenaHistoryDamageRankingPostParam& request)
{
    PastFight past = Arena(visit, eArena::NORMAL).Recall(request.logId);
    ArenaHistoryDamageRankingReceiveParam answer;
    answer.UserUnitList = View(past.OwnParty(0));
    answer.OpponentUnitList = View(past.OtherParty(0));
    answer.DamageList = past.fight.Verdicts[0].Damages;
    return answer;
}

static ArenaReplayReceiveParam Replay(Visit& visit, const ArenaReplayPostParam& request)
{
    Arena arena(visit, eArena::NORMAL);
    PastFight past = arena.Recall(request.logId);
    // The answer holds only the seed and the parties, not the result. So it must be certain
    // beforehand that they still lead to the same end. This waits for the referee to fight the
    // battle once more.
    arena.RequireSameEnd(past, 0);
    ArenaReplayReceiveParam answer;
    answer.Seed = past.fight.Battles[0]->Seed;
    // The parties are sent as own and other, which doesn't tell who attacked. This does.
    answer.IsChallenge = past.IsChallenge();
    answer.UserUnitList = past.OwnParty(0);
    answer.OpponentUnitList = past.OtherParty(0);
    return answer;
}

static GrandArenaReplayReceiveParam ReplayGrand(Visit& visit, const GrandArenaReplayPostParam& request)
{
    Arena arena(visit, eArena::GRAND);
    PastFight past = arena.Recall(request.logId);
    // Rounds are counted from 1, battles from 0. A round of 0 becomes -1, which RequireSameEnd
    // refuses before Battles is read with it below.
    int battle = request.round - 1;
    arena.RequireSameEnd(past, battle);
    GrandArenaReplayReceiveParam answer;
    answer.Seed = past.fight.Battles[battle]->Seed;
    answer.IsChallenge = past.IsChallenge();
    answer.UserUnitList = past.OwnParty(battle);
    answer.VsUserUnitList = past.OtherParty(battle);
    return answer;
}

// Only the arena has an answer for the ranking of damages. The grand arena sends the damages of
// its battles along with the detail.
void AddArenaHistoryAnswers(Api& api)
{
    api.Add("arena/history", TellHistory);
    api.Add("arena/history_detail", TellFight);
    api.Add("arena/history_damage_ranking", TellDamages);
    api.Add("arena/replay", Replay);
    api.Add("grand_arena/history", TellGrandHistory);
    api.Add("grand_arena/history_detail", TellGrandFight);
    api.Add("grand_arena/replay", ReplayGrand);
}
