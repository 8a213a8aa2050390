// What the tower's screens and battles ask.
#include "outgame/party/SupportRequests.h"
#include "server/Tower.h"

// Enter comes first, and the clan mates are asked for from the state it leaves behind. Save stands
// after both, so a refusal thrown on the way skips it and nobody gets half an entry.
static TowerTopReceiveParam Top(Visit& visit, const TowerTopPostParam& request)
{
    Tower tower(visit);
    TowerTopReceiveParam answer = tower.Enter();
    answer.ClanMemberInfo = tower.ClanMates(request.returnClearedExQuest);
    tower.Save();
    return answer;
}

static TowerSupportUnitListReceiveParam SupportUnits(Visit& visit, const TowerSupportUnitListPostParam&)
{
    // Unlike the handlers that start or finish something, this one asks without calling Save. The
    // temporary Tower below lives just until Lenders has returned its list.
    TowerSupportUnitListReceiveParam answer;
    answer.SupportUnitList = Tower(visit).Lenders();
    return answer;
}

static TowerBattleStartReceiveParam Begin(Visit& visit, const TowerBattleStartPostParam& request)
{
    Tower tower(visit);
    // A real battle and a rehearsal share Tower::Begin. The flag tells them apart: false here,
    // true in BeginRehearsal.
    TowerBattleStartReceiveParam answer = tower.Begin(request, false);
    tower.Save();
    return answer;
}

static TowerRehearsalStartReceiveParam BeginRehearsal(Visit& visit, const TowerRehearsalStartPostParam& request)
{
    Tower tower(visit);
    TowerRehearsalStartReceiveParam answer = tower.Begin(request, true);
    tower.Save();
    return answer;
}

static TowerBattleFinishReceiveParam Finish(Visit& visit, const TowerBattleFinishPostParam& request)
{
    Tower tower(visit);
    // Finish has to be saved before the answer goes out, or the next request would still find the
    // battle open.
    TowerBattleFinishReceiveParam answer = tower.Finish(request);
    tower.Save();
    return answer;
}

// It leaves everything as it was.
template <class Answer, class Request>
static Answer GiveUp(Visit& visit, const Request&)
{
    // This serves a lost battle and both ends of a rehearsal. The request is ignored, so whatever
    // result a rehearsal reports changes nothing.
    Tower tower(visit);
    tower.GiveUp();
    tower.Save();
    Answer answer;
    answer.IsJoinedClan = tower.IsInClan();
    answer.ClanMemberInfo = tower.ClanMates(false);
    return answer;
}

static TowerResetReceiveParam Recover(Visit& visit, const TowerResetPostParam&)
{
    Tower tower(visit);
    TowerResetReceiveParam answer;
    // What Recover returns is the number of resets still left today: 2 after the first of three.
    answer.RemainResetCount = tower.Recover();
    tower.Save();
    return answer;
}

// Extra floors

static TowerExSupportUnitListReceiveParam ExtraSupportUnits(Visit& visit, const TowerExSupportUnitListPostParam&)
{
    TowerExSupportUnitListReceiveParam answer;
    answer.SupportUnitList = Tower(visit).LendersOfExtra();
    return answer;
}

static TowerExBattleStartReceiveParam BeginExtra(Visit& visit, const TowerExBattleStartPostParam& request)
{
    Tower tower(visit);
    TowerExBattleStartReceiveParam answer = tower.BeginExtra(request);
    tower.Save();
    return answer;
}

static TowerExBattleFinishReceiveParam FinishExtra(Visit& visit, const TowerExBattleFinishPostParam& request)
{
    Tower tower(visit);
    // FinishExtra keeps its answer in the books. Once that is saved, the same report sent again
    // gets the same answer and no second reward.
    TowerExBattleFinishReceiveParam answer = tower.FinishExtra(request);
    tower.Save();
    return answer;
}

// The game gets no clan data back here, unlike in GiveUp, so this handler returns nothing.
static void RetireFromExtra(Visit& visit, const TowerExBattleRetirePostParam&)
{
    Tower tower(visit);
    tower.GiveUpExtra();
    tower.Save();
}

void AddTowerAnswers(Api& api)
{
    api.Add("tower/top", Top);
    api.Add("tower/support_unit_list", SupportUnits);
    api.Add("tower/battle_start", Begin);
    api.Add("tower/battle_finish", Finish);
    // The template's types can't be deduced from its bare name, so they are spelled out, the
    // answer before the request.
    api.Add("tower/battle_retire", GiveUp<TowerBattleRetireReceiveParam, TowerBattleRetirePostParam>);
    api.Add("tower/rehearsal_start", BeginRehearsal);
    api.Add("tower/rehearsal_finish", GiveUp<TowerRehearsalFinishReceiveParam, TowerRehearsalFinishPostParam>);
    api.Add("tower/rehearsal_retire", GiveUp<TowerRehearsalRetireReceiveParam, TowerRehearsalRetirePostParam>);
    api.Add("tower/reset", Recover);
    api.Add("tower/ex_support_unit_list", ExtraSupportUnits);
    api.Add("tower/ex_battle_start", BeginExtra);
    api.Add("tower/ex_battle_finish", FinishExtra);
    api.Add("tower/ex_battle_retire", RetireFromExtra);
    // The replay handlers work on the kept clears and need no Tower, so they are added directly.
    api.Add("tower/replay_list", TowerClears::ListOf);
    api.Add("tower/replay", TowerClears::Fetch);
    api.Add("tower/replay_report", TowerClears::Report);
}
