/*
 * Ties the requests of the raid's screens to the methods of Raid. Each handler makes a Raid for
 * this one visit, which refuses at once if none is shown, and turns the result into the answer.
 * Where a request names its raid, Require() turns away one that is out of date; for a start
 * Begin() does so itself, and End() finds out by the fight.
 */
#include "data/UnitDataForView.h"
#include "outgame/party/SupportRequests.h"
#include "rules/UnitDamageInfo.h"
#include "server/Raid.h"

static SekaiTopReceiveParam TellTop(Visit& visit, const SekaiTopPostParam&) { return Raid(visit).Tell(); }

static SekaiBossInfoReceiveParam TellBoss(Visit& visit, const SekaiBossInfoPostParam& request)
{
    Raid raid(visit);
    raid.Require(request.sekaiId);
    SekaiBossInfoReceiveParam answer;
    answer.CurrentHp = raid.Life();
    // Attacks() puts the newest first, so this is the last blow. Without any attack the field
    // stays unset.
    if (List<DamageHistory> attacks = raid.Attacks(); !attacks.IsEmpty())
        answer.DamageHistory = MakeShared<DamageHistory>(attacks[0]);
    return answer;
}

static SekaiSupportUnitListReceiveParam TellLentUnits(Visit& visit, const SekaiSupportUnitListPostParam&)
{
    SekaiSupportUnitListReceiveParam answer;
    answer.SupportUnitList = Raid(visit).SupportUnits();
    return answer;
}

static SekaiStartReceiveParam Start(Visit& visit, const SekaiStartPostParam& request) { return Raid(visit).Begin(request); }

static void Finish(Visit& visit, const SekaiFinishPostParam& request) { Raid(visit).End(request); }

static SekaiHistoryReportReceiveParam TellFight(Visit& visit, const SekaiHistoryReportPostParam& request)
{
    Raid raid(visit);
    SekaiHistoryReportReceiveParam answer;
    answer.HistoryReport = raid.ReportOf(request.historyId, request.historyViewerId);
    return answer;
}

static SekaiRankingReceiveParam TellRanking(Visit& visit, const SekaiRankingPostParam& request)
{
    Raid raid(visit);
    raid.Require(request.sekaiId);
    // A page below 0 becomes the first one, since Ranking() multiplies it into a place in the
    // list. With isMine the page is replaced anyway.
    return raid.Ranking(std::max(0, request.page), request.isMine == 1);
}

static SekaiRankingInClanReceiveParam TellClansRanking(Visit& visit, const SekaiRankingInClanPostParam& request)
{
    Raid raid(visit);
    // RankingInClan() works on the raid that is shown now and can't notice that another was meant.
    raid.Require(request.sekaiId);
    return {raid.RankingInClan()};
}

// It costs nothing: only a fight that is over has counted.
static SekaiRetireReceiveParam Retire(Visit& visit, const SekaiRetirePostParam&) { return {Raid(visit).Ranking(0, false)}; }

void AddRaidAnswers(Api& api)
{
    api.Add("sekai/top", TellTop);
    api.Add("sekai/boss_info", TellBoss);
    api.Add("sekai/support_unit_list", TellLentUnits);
    api.Add("sekai/start", Start);
    api.Add("sekai/finish", Finish);
    api.Add("sekai/retire", Retire);
    api.Add("sekai/history_report", TellFight);
    api.Add("sekai/ranking", TellRanking);
    api.Add("sekai/ranking_in_clan", TellClansRanking);
}
