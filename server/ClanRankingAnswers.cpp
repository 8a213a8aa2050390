// How all clans stand in a clan battle, and who does most for his own. Whose clan that is, follows from who asks.
#include "data/UnitDataForView.h"
#include "server/ClanBattle.h"
#include "server/ClanRivals.h"
#include "server/Clans.h"
#include "server/People.h"

using ClanBattleDefine::eClanBattleRankingMonth, ClanBattleDefine::PERIOD_TOTAL_NUMBER;

namespace {

// Made anew for each request. The constructor settles clan, battle and grades, and the Tell
// methods build on these; it refuses whoever is in no clan, so they can rely on clanId.
class ClanRanking : ServerTables {
public:
    ClanRanking(Visit& visit, int askedBattle, int month);

    int Period(int asked);   // -1 is the one that is on, or was the last
    template <class Row>
    void Tell(int period, int page, bool isOwnPage, List<Row>& rows, Shared<Row>& own);
    ClanBattleRankingInClanReceiveParam TellMembers(int period);
    ClanBattleBossRankingInClanReceiveParam TellBosses();

    // Fixed once the constructor is through. It can differ from the battle asked for, so
    // TellPeriod sends it back to the client.
    int battleId;

private:
    // A stretch of laps that belong to one phase, both ends included. If to is below 0, the
    // stretch has no end.
    struct Lap {
        int from, to, phase;
    };
    using Scores = std::map<int, int64_t>;   // by member

    template <class Row>
    Row Describe(const ClanScore& clan);
    const People::Portrait& PortraitOf(int viewerId);
    List<int> Members();
    static List<int> Ordered(const List<int>& members, const Scores& scores);
    static int RankOf(int64_t score, const Scores& scores);
    std::map<int, std::map<int, Scores>> ScoresByPhase(int& latestPhase);
    BossRankingInClanPhase Rank(int phase, int enemy, const List<int>& members, const Scores& scores);

    Visit& visit;
    MasterBook book;
    const int self;
    int clanId;
    // Rank of each clan in the battle before this one; a clan that wasn't in it reads as 0.
    std::map<int, int> grades;
    // By period, then by clan. Tell fills it for the total ranking only, and Describe reads it.
    std::map<int, std::map<int, int>> periodRanks;
    std::map<int, People::Portrait> portraits;
};

}

// self is declared before clanId and thus set first, which the lookup of the clan needs.
ClanRanking::ClanRanking(Visit& visit, int askedBattle, int month)
    : ServerTables(visit.players.database), visit(visit), self(visit.player.viewerId), clanId(Clans(visit).ClanOf(self))
{
    if (!clanId)
        throw Refusal("You are in no clan.");
    // Stands before the first reading of standings and fights, so that all numbers of one answer
    // are taken from the same state.
    ClanBattle(visit).CatchUpAll();
    // Leads from a battle to the one before it. It is used for the last month and once more for
    // the grades.
    const std::string LAST = "SELECT last_clan_battle_id FROM clan_battle_schedule WHERE clan_battle_id = ";
    Query current = book.master.Query("SELECT clan_battle_id FROM clan_battle_schedule WHERE start_time <= " +
                                      MasterBook::Date(visit.time) + " ORDER BY start_time DESC LIMIT 1");
    int now = current.Step() ? current.GetInt(0) : 0;
    // With 1003 as the latest begun, asking for 1005 gives 1003, asking for 1002 gives 1002, and 0
    // gives 1003. This relies on later battles having higher ids.
    battleId = askedBattle > 0 ? std::min(askedBattle, now) : now;   // none is told before it begins
    // Has to come before the grades, which belong to the battle before the one that is told: for
    // the last month that is two battles back from the present one.
    if (month == static_cast<int>(eClanBattleRankingMonth::LAST_MONTH))
        battleId = book.NumberOf(LAST, battleId);
    for (const ClanScore& clan :
         ClanRivals::Standing(visit.players.database, book, book.NumberOf(LAST, battleId), PERIOD_TOTAL_NUMBER, visit.time))
        grades[clan.clanId] = clan.rank;
}

// Only a negative number is replaced, by the latest period that has begun; for a past battle that
// is its last one. Others are passed on as they are.
int ClanRanking::Period(int asked)
{
    Query last = book.master.Query("SELECT MAX(period) FROM clan_battle_period WHERE clan_battle_id = " +
                                   std::to_string(battleId) + " AND start_time <= " + MasterBook::Date(visit.time));
    int latest = last.Step() ? last.GetInt(0) : 1;
    return asked < 0 ? latest : asked;
}

// Fills the row from one of two sources: ClanRivals for its own clans, the database for clans of
// players. A clan that has been dissolved matches neither and keeps the default name and leader,
// yet still has its rank and score.
template <class Row>
Row ClanRanking::Describe(const ClanScore& clan)
{
    Row row;
    if (ClanRivals::IsOneOfThem(clan.clanId)) {
        static_cast<ClanStanding&>(row) = ClanRivals::Describe(clan.clanId);
    } else if (NumberOf("SELECT COUNT(*) FROM clan WHERE clan_id = ? AND is_gone = 0", {clan.clanId})) {
        Shared<ClanInfo> info = Clans(visit).Describe(clan.clanId);
        // The cast assigns the shared base of the row alone, so one piece of code serves both
        // kinds of rows.
        static_cast<ClanStanding&>(row) = {info->ClanName,           info->MemberNum, info->LeaderViewerId, info->LeaderName,
                                           info->LeaderFavoriteUnit, 0,               0};
    }
    row.Rank = clan.rank;
    row.GradeRank = grades[clan.clanId];
    // The kind of row decides at compile time. One with Damage gets the score; the other gets its
    // ranks by period in rising order, with 0 where the clan has none. A clan that was fourth,
    // absent and then seventh gets 4, 0, 7.
    if constexpr (requires { row.Damage; })
        row.Damage = clan.score;
    else
        for (const auto& [number, ranks] : periodRanks)
            row.PeriodRank.Add(ranks.contains(clan.clanId) ? ranks.at(clan.clanId) : 0);
    return row;
}

// His own clan is always told, also when it hasn't fought.
template <class Row>
void ClanRanking::Tell(int period, int page, bool isOwnPage, List<Row>& rows, Shared<Row>& own)
{
    constexpr int OF_A_PAGE = ClanBattleDefine::RANKING_REQUEST_NUM_PER_ONCE;
    auto standingIn = [&](int term) {
        return ClanRivals::Standing(visit.players.database, book, battleId, term, visit.time, clanId);
    };
    // Must be done before the first call of Describe, which copies these ranks into the rows. For
    // a single period they aren't needed.
    if (period == PERIOD_TOTAL_NUMBER)
        for (int number = 1; number <= Period(-1); number++)
            for (const ClanScore& clan : standingIn(number))
                periodRanks[number][clan.clanId] = clan.rank;
    List<ClanScore> clans = standingIn(period);
    // Rank and score 0 stand for a clan without a fight, and remain if the loop doesn't find it.
    ClanScore ownScore{clanId, 0, 0};
    for (const ClanScore& clan : clans)
        if (clan.clanId == clanId)
            ownScore = clan;
    own = MakeShared<Row>(Describe<Row>(ownScore));
    // Ranks begin at 1 and pages at 0. If 10 went on a page, ranks 1 to 10 would lead to page 0
    // and rank 11 to page 1. Rank 0 would give -1 and is raised to 0, the first page.
    if (isOwnPage)
        page = std::max(0, ownScore.rank - 1) / OF_A_PAGE;
    // The bound also keeps the product small for any page a client sends. With 3 clans, page 9
    // becomes 3, and 3 full pages lie behind the last clan, so the loop adds nothing.
    int first = std::clamp(page, 0, clans.Count()) * OF_A_PAGE;   // behind the last page there are none
    for (int i = first; i < std::min(clans.Count(), first + OF_A_PAGE); i++)
        rows.Add(Describe<Row>(clans[i]));
}

// Members

const People::Portrait& ClanRanking::PortraitOf(int viewerId)
{
    // Loaded once for each player, as TellBosses asks for the same people again for every phase
    // and boss. The reference stays valid while more are added, because a std::map doesn't move
    // its entries. The player must exist.
    if (!portraits.contains(viewerId))
        portraits[viewerId] = People::PortraitOf(*visit.players.FindByViewerId(viewerId));
    return portraits[viewerId];
}

static RankedMember Named(const People::Portrait& person)
{
    return {person.user.UserName, person.favorite, person.user.Emblem};
}

// With those who have fought for it and gone since
List<int> ClanRanking::Members()
{
    // UNION drops duplicates, so a member who has fought is listed once. Whoever has left counts
    // only with a score above 0 in this battle.
    return NumbersOf("SELECT viewer_id FROM clan_member WHERE clan_id = ?1 UNION SELECT viewer_id FROM clan_battle_fight"
                     " WHERE clan_id = ?1 AND battle_id = ?2 AND score > 0",
                     {clanId, battleId});
}

// Members who haven't fought have no entry in the scores, so a missing one counts as 0 instead of
// being an error.
static int64_t ScoreOf(int viewerId, const std::map<int, int64_t>& scores)
{
    auto found = scores.find(viewerId);
    return found == scores.end() ? 0 : found->second;
}

// Highest first, and those without a score at the end. Equal scores get no order of their own
// here.
List<int> ClanRanking::Ordered(const List<int>& members, const Scores& scores)
{
    List<int> ordered = members;
    ordered.Sort([&](int one, int other) { return ScoreOf(one, scores) > ScoreOf(other, scores); });
    return ordered;
}

// One more than the number of those who are strictly better, so equals share a rank: 500, 300, 300
// and 100 give 1, 2, 2 and 4. Without a score the rank is 0, which means none.
int ClanRanking::RankOf(int64_t score, const Scores& scores)
{
    int better = 0;
    for (const auto& [viewerId, other] : scores)
        better += other > score;
    return score > 0 ? better + 1 : 0;
}

ClanBattleRankingInClanReceiveParam ClanRanking::TellMembers(int period)
{
    Scores scores;
    // Period 0 lifts the condition and sums up the whole battle.
    PreparedQuery rows = Ask("SELECT viewer_id, SUM(score) FROM clan_battle_fight WHERE clan_id = ?1 AND battle_id = ?2"
                             " AND (period = ?3 OR ?3 = 0) GROUP BY viewer_id",
                             {clanId, battleId, period});
    while (rows.Step())
        scores[rows.GetInt(0)] = static_cast<int64_t>(rows.GetDouble(1));
    ClanBattleRankingInClanReceiveParam answer;
    // The list comes from Members and not from the scores, so that those who haven't fought appear
    // too, with rank 0.
    for (int viewerId : Ordered(Members(), scores)) {
        const People::Portrait& person = PortraitOf(viewerId);
        int64_t score = ScoreOf(viewerId, scores);
        answer.RankingInClan.Add({Named(person), RankOf(score, scores), score, person.totalPower});
    }
    answer.MyDamage = ScoreOf(self, scores);
    answer.MyRank = RankOf(answer.MyDamage, scores);
    return answer;
}

// By phase and boss. The entry after the last phase has all of them together.
std::map<int, std::map<int, ClanRanking::Scores>> ClanRanking::ScoresByPhase(int& latestPhase)
{
    List<Lap> laps;
    Query stretches = book.master.Query("SELECT lap_num_from, lap_num_to, phase FROM clan_battle_map_data"
                                        " WHERE clan_battle_id = " +
                                        std::to_string(battleId) + " ORDER BY lap_num_from");
    while (stretches.Step())
        laps.Add({stretches.GetInt(0), stretches.GetInt(1), stretches.GetInt(2)});
    // With stretches 1 to 3, 4 to 10 and 11 to -1, lap 10 is in the second and lap 12 in the
    // third. A lap outside all stretches counts as phase 1.
    auto phaseOf = [&](int lap) {
        for (const Lap& stretch : laps)
            if (stretch.from <= lap && (lap <= stretch.to || stretch.to < 0))
                return stretch.phase;
        return 1;
    };
    std::map<int, std::map<int, Scores>> scores;
    // Stays 0 if nobody has scored, which TellBosses takes as a sign that there is nothing to
    // tell.
    latestPhase = 0;
    PreparedQuery rows = Ask("SELECT viewer_id, lap, place, SUM(score) FROM clan_battle_fight WHERE clan_id = ? AND"
                             " battle_id = ? AND score > 0 GROUP BY viewer_id, lap, place",
                             {clanId, battleId});
    while (rows.Step()) {
        int phase = phaseOf(rows.GetInt(1));
        latestPhase = std::max(latestPhase, phase);
        // Added and not set, since several laps of one phase fall into the same entry.
        scores[phase][rows.GetInt(2)][rows.GetInt(0)] += static_cast<int64_t>(rows.GetDouble(3));
    }
    // The sums go to an entry behind those being read. Adding it during the loop is possible
    // because insertion into a std::map leaves references and iterators to other entries valid.
    for (int phase = 1; phase <= latestPhase; phase++)
        for (const auto& [place, ofBoss] : scores[phase])
            for (const auto& [viewerId, score] : ofBoss)
                scores[latestPhase + 1][place][viewerId] += score;
    return scores;
}

BossRankingInClanPhase ClanRanking::Rank(int phase, int enemy, const List<int>& members, const Scores& scores)
{
    BossRankingInClanPhase told{phase, enemy, 0, {}};
    for (int viewerId : Ordered(members, scores)) {
        const People::Portrait& person = PortraitOf(viewerId);
        int64_t score = ScoreOf(viewerId, scores);
        told.Ranking.Add({Named(person), RankOf(score, scores), score, person.totalPower, viewerId});
        // The place in the list, counted from 1, and not the rank: two equals share a rank but
        // have different places, and without a score he has a place but rank 0.
        if (viewerId == self)
            told.MyRankPos = told.Ranking.Count();
    }
    return told;
}

ClanBattleBossRankingInClanReceiveParam ClanRanking::TellBosses()
{
    ClanBattleBossRankingInClanReceiveParam answer;
    int latestPhase;
    std::map<int, std::map<int, Scores>> scores = ScoresByPhase(latestPhase);
    // Leaves the answer without a Summary as long as the clan has no score in this battle.
    if (latestPhase == 0)
        return answer;
    List<int> members = Members();
    answer.Summary = MakeShared<BossRankingInClanSummary>();
    answer.Summary->LatestPhaseNum = latestPhase;
    // One round more than there are phases: the last one tells the sums that ScoresByPhase has put
    // behind the latest phase.
    for (int phase = 1; phase <= latestPhase + 1; phase++) {
        // The round for the sums has no phase of its own in the tables, so it takes the bosses of
        // the latest one. With 2 phases, rounds 1, 2 and 3 read phases 1, 2 and 2.
        Query bosses = book.master.Query(
            "SELECT order_num, (SELECT enemy_id_1 FROM wave_group_data WHERE wave_group_data.wave_group_id ="
            " clan_battle_boss_group.wave_group_id) FROM clan_battle_map_data JOIN clan_battle_boss_group USING"
            " (clan_battle_boss_group_id) WHERE clan_battle_id = " +
            std::to_string(battleId) + " AND phase = " + std::to_string(std::min(phase, latestPhase)) + " ORDER BY order_num");
        // The position of the asking player in Members, counted from 1. The entries of
        // summary.Members are added in that same order, so it points at his own.
        BossRankingInClanSummaryPhase summary{phase, members.IndexOf(self) + 1, {}};
        for (int viewerId : members)
            summary.Members.Add({Named(PortraitOf(viewerId)), {}, viewerId});
        for (int place = 0; bosses.Step(); place++) {
            int order = bosses.GetInt(0), enemy = bosses.GetInt(1);
            // The first round creates the entries of the bosses, and later rounds add their phase
            // to the entry at the same place. That works because each round reads them sorted by
            // order_num.
            if (place == answer.Bosses.Count())
                answer.Bosses.Add({order, latestPhase, {}});
            // For a boss that nobody has fought in this phase an empty entry is made, and all
            // members get rank 0.
            const Scores& ofBoss = scores[phase][order];
            answer.Bosses[place].Phases.Add(Rank(phase, enemy, members, ofBoss));
            // One entry for each boss, in the order of the bosses, so that the ranks of a member
            // line up with answer.Bosses.
            for (MemberBossRanks& member : summary.Members)
                member.Bosses.Add({enemy, RankOf(ScoreOf(member.ViewerId, ofBoss), ofBoss)});
        }
        answer.Summary->Phases.Add(summary);
    }
    return answer;
}

// Requests

static ClanBattleTotalRankingReceiveParam TellTotal(Visit& visit, const ClanBattleTotalRankingPostParam& request)
{
    ClanRanking ranking(visit, request.clanBattleId, request.month);
    ClanBattleTotalRankingReceiveParam answer;
    ranking.Tell(PERIOD_TOTAL_NUMBER, request.page, request.isMyClan, answer.TotalRanking, answer.MyClanData);
    return answer;
}

static ClanBattlePeriodRankingReceiveParam TellPeriod(Visit& visit, const ClanBattlePeriodRankingPostParam& request)
{
    ClanRanking ranking(visit, request.clanBattleId, request.month);
    ClanBattlePeriodRankingReceiveParam answer;
    answer.ClanBattleId = ranking.battleId;
    // Settled before Tell, which takes the number as it is and doesn't know -1. The client learns
    // from the answer which period it got.
    answer.Period = ranking.Period(request.period);
    ranking.Tell(answer.Period, request.page, request.isMyClan, answer.PeriodRanking, answer.MyClanData);
    return answer;
}

static ClanBattleRankingInClanReceiveParam TellMembers(Visit& visit, const ClanBattleRankingInClanPostParam& request)
{
    ClanRanking ranking(visit, request.clanBattleId, request.month);
    // Here, too, Period turns -1 into a real number first, as the query would find no fight with a
    // negative one.
    return ranking.TellMembers(ranking.Period(request.period));
}

static ClanBattleBossRankingInClanReceiveParam TellBosses(Visit& visit, const ClanBattleBossRankingInClanPostParam& request)
{
    return ClanRanking(visit, request.clanBattleId, request.month).TellBosses();
}

// The four requests share ClanRanking: the first two compare clans with each other, the last two
// the members of one clan.
void AddClanRankingAnswers(Api& api)
{
    api.Add("clan_battle/total_ranking", TellTotal);
    api.Add("clan_battle/period_ranking", TellPeriod);
    api.Add("clan_battle/ranking_in_clan", TellMembers);
    api.Add("clan_battle/boss_ranking_in_clan", TellBosses);
}
