/*
 * Keeps a clan's battle in database tables: the bosses with what life they have left, the fights,
 * the day's points and the rewards that wait. Building a ClanBattle finds the player's clan and
 * the period, then makes up for what the others did, so later reads see the present state. A blow
 * goes through Strike, which takes life from the boss that Current finds and, when it falls, lets
 * Reward write a row for each member. Tell hands those rows out as presents and afterwards reports
 * bosses, ranks and challenges. TellResults notes in clan_battle_member which period a player has
 * seen, and both the rank rewards and Reward depend on that row.
 */
#include "server/ClanBattle.h"

#include "core/time/DateTime.h"
#include "data/ClanBattleRecords.h"
#include "engine/base/Json.h"
#include "outgame/clan/ClanRequests.h"
#include "player/InitSettingParameter.h"
#include "rules/UnitDamageInfo.h"
#include "server/ClanRivals.h"
#include "server/Clans.h"
#include "server/Days.h"
#include "server/Presents.h"

#include <cmath>

// Existing tables stay as they are, so a column added here doesn't reach a database that already
// has its table. Strike, TellResults and Earn insert by position, without column names: the order
// of the columns must match theirs.
static const char* const CLAN_BATTLE_TABLES = R"(
    CREATE TABLE IF NOT EXISTS clan_battle_boss (clan_id INTEGER, battle_id INTEGER, lap INTEGER, place INTEGER,
        enemy_id INTEGER, life INTEGER, period INTEGER DEFAULT 0, fallen INTEGER DEFAULT 0,
        PRIMARY KEY (clan_id, battle_id, lap, place));
    CREATE TABLE IF NOT EXISTS clan_battle_fight (fight_id INTEGER PRIMARY KEY, clan_id INTEGER, battle_id INTEGER,
        period INTEGER, lap INTEGER, place INTEGER, viewer_id INTEGER, time INTEGER, state INTEGER, damage INTEGER,
        score INTEGER, is_kill INTEGER, is_carried INTEGER, left_time INTEGER, fight TEXT);
    CREATE INDEX IF NOT EXISTS clan_battle_boss_fights ON clan_battle_fight (clan_id, battle_id, lap, place);
    CREATE INDEX IF NOT EXISTS clan_battle_own_fights ON clan_battle_fight (viewer_id, battle_id);
    CREATE TABLE IF NOT EXISTS clan_battle_member (viewer_id INTEGER PRIMARY KEY, clan_id INTEGER, since INTEGER,
        battle_id INTEGER, period INTEGER);
    CREATE TABLE IF NOT EXISTS clan_battle_point (viewer_id INTEGER PRIMARY KEY, day INTEGER, points INTEGER);
    CREATE TABLE IF NOT EXISTS clan_battle_reward (reward_id INTEGER PRIMARY KEY, viewer_id INTEGER, reward TEXT);
    CREATE TABLE IF NOT EXISTS clan_battle_rehearsal (log_id INTEGER PRIMARY KEY, viewer_id INTEGER, log TEXT);
    CREATE TABLE IF NOT EXISTS clan_battle_rest (viewer_id INTEGER, time INTEGER, last_fight INTEGER);
    CREATE TABLE IF NOT EXISTS clan_battle_clock (clan_id INTEGER PRIMARY KEY, time INTEGER);)";

static constexpr int REWARDS = 5;   // in a row of any table

namespace {

struct BattleNews {
    void Fields(FieldList& list);

    // 1 while rows wait in clan_battle_reward, otherwise 0. TellAtHome writes it just when it
    // differs from what the player has.
    int haveClanBattleReward = 0;
};

struct BattleRules {
    void Fields(FieldList& list);

    InitSettingParameter iniSetting;
};

}

FIELDS(BattleNews, Optional(haveClanBattleReward))
FIELDS(BattleRules, iniSetting)

void ClanBattle::MakeTables(DBProxy& database)
{
    if (!database.Exec(CLAN_BATTLE_TABLES))
        throw DatabaseError("can't keep the clan battles: " + database.LastError());
}

// Who has no row in clan_battle_member is left out before anything is built; TellResults writes
// that row when he first looks at the battle. The ClanBattle is made for what its constructor
// does: a boss that falls while it catches up can add the very reward that the next query looks
// for.
void ClanBattle::TellAtHome(Visit& visit)
{
    std::string self = " WHERE viewer_id = " + std::to_string(visit.player.viewerId);
    if (!visit.players.database.Query("SELECT 1 FROM clan_battle_member" + self).Step())
        return;
    ClanBattle battle(visit);   // others may have defeated a boss meanwhile
    int hasReward = visit.players.database.Query("SELECT 1 FROM clan_battle_reward" + self + " LIMIT 1").Step();
    if (visit.player.Read<BattleNews>().haveClanBattleReward != hasReward)
        visit.player.Write(BattleNews{hasReward});
}

// Adds up the scores of each battle and takes the highest battle_id with a sum above 0. With 500
// in battle 2 and nothing but zeros in battle 3, the answer is (2, 500).
std::pair<int, int> ClanBattle::RecordOf(const Visit& visit)
{
    Query last = visit.players.database.Query("SELECT battle_id, SUM(score) AS sum FROM clan_battle_fight"
                                              " WHERE viewer_id = " +
                                              std::to_string(visit.player.viewerId) +
                                              " GROUP BY battle_id HAVING sum > 0 ORDER BY battle_id DESC LIMIT 1");
    return last.Step() ? std::pair(last.GetInt(0), last.GetInt(1)) : std::pair(0, 0);
}

// Members are initialised in the order of their declaration, not of this list: ClanOf needs self
// and SeasonAt needs book, so both must stay declared above clanId and season. Without a clan
// clanId is 0 and nothing is caught up.
ClanBattle::ClanBattle(Visit& visit)
    : ServerTables(visit.players.database), visit(visit), self(visit.player.viewerId),
      clanId(Clans(visit).ClanOf(self)), season(SeasonAt(visit.time))
{
    if (clanId)
        CatchUp();
}

// The period that began last, even when it is already over: between two periods the earlier one
// stays the current one, and who cares about the end must compare it himself, as Earn does. Asking
// for start - 1 gives the period before, which is how ResultsSince walks back. Before the first
// period the battle is 0.
ClanBattle::Season ClanBattle::SeasonAt(int64_t time)
{
    Query row = book.master.Query("SELECT clan_battle_id, period, start_time, end_time FROM clan_battle_period"
                                  " WHERE start_time <= " +
                                  MasterBook::Date(time) + " ORDER BY start_time DESC LIMIT 1");
    if (!row.Step())
        return {};
    return {row.GetInt(0), row.GetInt(1), TimeUtil::ToUnixTime(row.GetText(2)), TimeUtil::ToUnixTime(row.GetText(3))};
}

// Bosses

Query ClanBattle::GroupRows(const std::string& columns, int lap, int place)
{
    // Map rows cover ranges of laps, and a lap_num_to of -1 has no upper end. With rows for 1 to 3
    // and 4 to -1, lap 5 takes the second. Place 0 asks for the bosses of all places.
    std::string number = std::to_string(lap);
    return book.master.Query(
        "SELECT " + columns +
        " FROM clan_battle_map_data JOIN clan_battle_boss_group USING (clan_battle_boss_group_id)" +
        " WHERE clan_battle_id = " + std::to_string(season.battle) + " AND lap_num_from <= " + number +
        " AND (lap_num_to >= " + number + " OR lap_num_to = -1)" +
        (place ? " AND order_num = " + std::to_string(place) : "") + " ORDER BY order_num");
}

// Writes a row for each boss of the lap. It must run once per lap, since the primary key doesn't
// admit the same place twice; Current sees to that by asking for the lap after the highest one.
// The launch setting can lower a boss's life but not raise it: with 1000, a boss of 5000 comes
// with 1000 and one of 800 keeps 800.
bool ClanBattle::BeginLap(int lap)
{
    bool hasBosses = false;
    Query rows = GroupRows("order_num, (SELECT enemy_id_1 FROM wave_group_data"
                           " WHERE wave_group_data.wave_group_id = clan_battle_boss_group.wave_group_id)",
                           lap);
    while (rows.Step()) {
        hasBosses = true;
        int enemy = rows.GetInt(1), life = book.NumberOf("SELECT hp FROM enemy_parameter WHERE enemy_id = ", enemy);
        Do("INSERT INTO clan_battle_boss (clan_id, battle_id, lap, place, enemy_id, life) VALUES (?, ?, ?, ?, ?, ?)",
           {clanId, season.battle, lap, rows.GetInt(0), enemy, *bossLife ? std::min(*bossLife, life) : life});
    }
    return hasBosses;
}

// Fallen bosses are found too, with a life of 0. A lap that hasn't begun has no rows and is
// refused.
ClanBattle::Boss ClanBattle::BossAt(int lap, int place)
{
    PreparedQuery row =
        Ask("SELECT enemy_id, life FROM clan_battle_boss WHERE clan_id = ? AND battle_id = ? AND lap = ?"
            " AND place = ?",
            {clanId, season.battle, lap, place});
    if (!row.Step())
        throw Refusal("This boss isn't there.");
    return {lap, place, row.GetInt(0), row.GetInt(1)};
}

// A lap never rests with all of its bosses fallen: with the last one the next lap has begun. Nobody stands there when
// the master data have no map for it.
ClanBattle::Boss ClanBattle::Current()
{
    // Bosses are fought in order: the lowest lap with a living boss, and in it the lowest place.
    PreparedQuery row =
        Ask("SELECT lap, place, enemy_id, life FROM clan_battle_boss WHERE clan_id = ? AND battle_id = ?"
            " AND life > 0 ORDER BY lap, place LIMIT 1",
            {clanId, season.battle});
    if (row.Step())
        return {row.GetInt(0), row.GetInt(1), row.GetInt(2), row.GetInt(3)};
    // No living boss is left, so the lap after the highest one is due. Strike doesn't begin it
    // when the last boss falls; the next call of Current does. After lap 3 this writes the bosses
    // of lap 4, and the second call finds the first of them. Without a map the answer has place 0,
    // which Strike checks.
    int next = 1 + NumberOf("SELECT MAX(lap) FROM clan_battle_boss WHERE clan_id = ? AND battle_id = ?",
                            {clanId, season.battle});
    return BeginLap(next) ? Current() : Boss{.lap = next};
}

// Who has just begun to fight it
int ClanBattle::FightersOf(int lap, int place)
{
    // In seconds. A fight from exactly 120 seconds ago no longer counts. The state isn't looked
    // at, so one that ended within this time still does.
    constexpr int A_FIGHT = 120;
    return NumberOf(
        "SELECT COUNT(*) FROM clan_battle_fight WHERE clan_id = ? AND battle_id = ? AND lap = ? AND place = ?"
        " AND time > ?",
        {clanId, season.battle, lap, place, visit.time - A_FIGHT});
}

// What a member gets for his damage. The game reckons the same for rehearsals.
static int ScoreOf(int damage, double coefficient)
{
    // The float arithmetic matters because of the rounding up: 100 * 1.1 is 110 in float, but a
    // trace more than 110 in double, which would become 111.
    return static_cast<int>(std::ceil(static_cast<float>(damage) * static_cast<float>(coefficient)));
}

// Deals one blow to the current boss and keeps the fight. What exceeds the boss's life is lost and
// doesn't pass to the next one: 500 against a life of 300 counts as 300 and is a kill. When nobody
// stands there, nothing is written and the hit is empty.
ClanBattle::Hit ClanBattle::Strike(const Blow& blow, const ClanFight& fight)
{
    Boss boss = Current();
    if (!boss.place)
        return {};
    Query group = GroupRows("score_coefficient", boss.lap, boss.place);
    group.Step();
    int damage = std::clamp(blow.damage, 0, boss.life), score = ScoreOf(damage, group.GetDouble(0));
    bool isKill = damage == boss.life;
    // A fight that already has a number gets its row replaced, otherwise a new number is taken.
    // Left time is kept just for a kill in a fight that wasn't itself carried, so carried time
    // can't bring more of it. The row has to be there before Reward is called, which ranks the
    // members by these rows.
    Do("INSERT OR REPLACE INTO clan_battle_fight VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
       {blow.fightId ? blow.fightId : NextFight(), clanId, season.battle, season.period, boss.lap, boss.place,
        blow.viewerId, blow.time, COUNTED, damage, score, isKill, blow.isCarried,
        isKill && !blow.isCarried ? blow.leftTime : 0, ToJson(fight)});
    // The period is that of the latest blow, and fallen stays 0 until the blow that brings life to
    // 0.
    Do("UPDATE clan_battle_boss SET life = ?, period = ?, fallen = ? WHERE clan_id = ? AND battle_id = ? AND lap = ?"
       " AND place = ?",
       {boss.life - damage, season.period, isKill ? blow.time : 0, clanId, season.battle, boss.lap, boss.place});
    if (isKill)
        Reward(boss, blow.viewerId, blow.time);
    return {damage, score, isKill};
}

int ClanBattle::NextFight() { return 1 + NumberOf("SELECT MAX(fight_id) FROM clan_battle_fight", {}); }

// Everybody who takes part: what the boss brings, more for the last blow, and more for the damage that he has done.
void ClanBattle::Reward(const Boss& boss, int killer, int64_t time)
{
    // Rewards are only noted here, as one row per member; TakeRewards turns them into presents
    // when the member asks.
    std::string slots = MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS);
    // Without a matching row the list is empty, so a rank that the table doesn't cover simply adds
    // nothing.
    auto rewardsFrom = [&](const std::string& table, const std::string& condition) {
        Query row = book.master.Query("SELECT " + slots + " FROM " + table + " WHERE " + condition);
        return row.Step() ? MasterBook::RewardsIn(row, REWARDS) : List<InventoryInfo>();
    };
    Query group = GroupRows("fix_reward_id, last_attack_reward_id, damage_rank_id", boss.lap, boss.place);
    group.Step();
    List<InventoryInfo> forAll =
        rewardsFrom("clan_battle_boss_fix_reward", "fix_reward_id = " + std::to_string(group.GetInt(0)));
    // Several fights of one member against this boss are added up before ranking. With sums of 900
    // and 400 the two get ranks 1 and 2. Who did no damage isn't in the list, gets rank 0 below
    // and so neither rank reward nor equipment.
    List<int> ranking =
        NumbersOf("SELECT viewer_id FROM clan_battle_fight WHERE clan_id = ? AND battle_id = ? AND lap = ?"
                  " AND place = ? AND damage > 0 GROUP BY viewer_id ORDER BY SUM(damage) DESC",
                  {clanId, season.battle, boss.lap, boss.place});
    // The row in clan_battle_member must fit the present clan, so who has left gets nothing. The
    // comparison with since keeps out those who came after the boss fell, which matters when the
    // blow lies in the past. Even the killer needs such a row.
    for (int viewerId : NumbersOf("SELECT viewer_id FROM clan_battle_member JOIN clan_member USING (viewer_id, clan_id)"
                                  " WHERE clan_id = ? AND since <= ?",
                                  {clanId, time})) {
        BossReward reward{season.battle, season.period, boss.lap, boss.enemy, time, forAll};
        if (viewerId == killer)
            reward.RewardInfo.AddRange(rewardsFrom("clan_battle_last_attack_reward",
                                                   "last_attack_reward_id = " + std::to_string(group.GetInt(1))));
        if (int rank = ranking.IndexOf(viewerId) + 1) {
            std::string row = "damage_rank_id = " + std::to_string(group.GetInt(2)) + " AND " + std::to_string(rank) +
                              " BETWEEN ranking_from AND ranking_to";
            reward.RewardInfo.AddRange(rewardsFrom("clan_battle_boss_damage_rank", row));
            Query odds = book.master.Query("SELECT odds_group_id FROM clan_battle_boss_damage_rank WHERE " + row);
            if (odds.Step())
                reward.RewardInfo.AddRange(DrawRewards(odds.GetInt(0), viewerId));
        }
        reward.RewardInfo = OrganizeRewardList(reward.RewardInfo);
        Do("INSERT INTO clan_battle_reward (viewer_id, reward) VALUES (?, ?)", {viewerId, ToJson(reward)});
    }
}

// A piece from each box that the group has for his level. Large ones hold what is worn later.
List<InventoryInfo> ClanBattle::DrawRewards(int group, int viewerId)
{
    // Boxes are read from the first column on, up to the first empty name.
    constexpr int BOXES = 10;
    std::string level = std::to_string(visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo.TeamLevel);
    Query boxes = book.master.Query("SELECT " + MasterBook::Columns("odds_csv_N", BOXES) +
                                    " FROM clan_battle_odds_data WHERE odds_group_id = " + std::to_string(group) +
                                    " AND team_level_from <= " + level + " AND (team_level_to >= " + level +
                                    " OR team_level_to = -1)");
    List<InventoryInfo> rewards;
    bool hasRow = boxes.Step();
    for (int i = 0; hasRow && i < BOXES && !boxes.GetText(i).empty(); i++) {
        bool isLarge = boxes.GetText(i) == "clan_box_large";
        // For viewer 1200, a next fight of 41 and i = 2 this is (1200 + 1271 + 34) % 1000 = 505.
        // No fight is added while Reward runs, so the members differ by their ids and the boxes of
        // one member by i.
        int luck = (viewerId + NextFight() * 31 + i * 17) % 1000;   // the same whenever this happens again
        // Mixes the pieces without a random number: the one with the largest remainder wins. With
        // a luck of 505 the divisor is 512; id 10 gives 79190 % 512 = 342 and id 11 gives 87109 %
        // 512 = 69, so 10 goes before 11. The 7 keeps the divisor from being 0 when luck is 0.
        Query piece = book.master.Query(std::string("SELECT equipment_id FROM equipment_data WHERE promotion_level BETWEEN ") +
                                        (isLarge ? "4 AND 6" : "1 AND 3") + " ORDER BY equipment_id * 7919 % (" +
                                        std::to_string(luck + 7) + ") DESC LIMIT 1");
        if (piece.Step())
            rewards.Add({.Id = piece.GetInt(0), .Type = eInventoryType::Equip, .Count = 1});
    }
    return rewards;
}

// What a player is told

List<BossReward> ClanBattle::TakeRewards(int& presents)
{
    // Works by the player alone, not by his clan, and adds to presents instead of setting it. The
    // rows are read to the end before anything is given, and deleted last. One that can't be read
    // as JSON is passed over and deleted with the others.
    List<BossReward> rewards;
    PreparedQuery rows = Ask("SELECT reward FROM clan_battle_reward WHERE viewer_id = ? ORDER BY reward_id", {self});
    while (rows.Step()) {
        BossReward reward;
        if (FromJson(rows.GetText(0), reward))
            rewards.Add(reward);
    }
    for (const BossReward& reward : rewards)
        presents += Presents::Give(visit, reward.RewardInfo);
    Do("DELETE FROM clan_battle_reward WHERE viewer_id = ?", {self});
    return rewards;
}

// Rewards come before the check for a clan, so that who has left it still gets what he earned
// there. CatchUpAll has to come before the ranks, which compare this clan with others. TellResults
// adds to the same count of presents as TakeRewards.
ClanBattleTopReceiveParam ClanBattle::Tell()
{
    ClanBattleTopReceiveParam answer;
    answer.BossReward = TakeRewards(answer.AddPresentCount);
    if (!clanId || !season.battle) {
        answer.ClanBattleId = -1;   // none of his clan
        return answer;
    }
    CatchUpAll();
    Boss current = Current();
    answer.ClanBattleId = season.battle;
    answer.Period = season.period;
    answer.LapNum = current.lap;
    PreparedQuery rows = Ask("SELECT place, enemy_id, life FROM clan_battle_boss WHERE clan_id = ? AND battle_id = ?"
                             " AND lap = ? ORDER BY place",
                             {clanId, season.battle, current.lap});
    while (rows.Step()) {
        // Full life comes from the master data and what is left from the clan's row. With the
        // launch setting a new boss therefore shows less than its full life.
        int enemy = rows.GetInt(1), life = book.NumberOf("SELECT hp FROM enemy_parameter WHERE enemy_id = ", enemy);
        answer.BossInfo.Add(MakeShared<BossInfo>(BossInfo{rows.GetInt(0), enemy, life, rows.GetInt(2)}));
    }
    answer.DamageHistory = Attacks();
    answer.PeriodRank = ClanRanks(season.battle, season.period)[clanId];

    Day today = Today();
    answer.RemainingCount = ChallengesLeft(today);
    answer.UsedUnit = today.usedUnits;
    answer.CarryOverTime = today.carried;
    answer.Point = Points();
    TellResults(answer);
    return answer;
}

void ClanBattle::TellAtClan(ClanInfoReceiveParam& answer)
{
    answer.ClanPoint = Points();
    answer.RemainingCount = ChallengesLeft(Today());
}

// A clan that isn't in the standing has no entry; the callers' [] then makes it rank 0.
std::map<int, int> ClanBattle::ClanRanks(int battleId, int period)
{
    std::map<int, int> ranks;
    for (const ClanScore& clan : ClanRivals::Standing(visit.players.database, book, battleId, period, visit.time))
        ranks[clan.clanId] = clan.rank;
    return ranks;
}

// A clan's grade follows from its rank in the last battle.
void ClanBattle::AddRanks(const List<Shared<ClanInfo>>& clans)
{
    CatchUpAll();
    const std::string LAST = "SELECT last_clan_battle_id FROM clan_battle_schedule WHERE clan_battle_id = ";
    std::map<int, int> ranks = ClanRanks(season.battle, season.period);
    std::map<int, int> lastRanks = ClanRanks(book.NumberOf(LAST, season.battle), 0);
    for (const Shared<ClanInfo>& clan : clans) {
        clan->CurrentPeriodRanking = ranks[clan->ClanId];
        clan->GradeRank = lastRanks[clan->ClanId];
    }
}

// One more than the number of members with a higher sum, so equal sums share a rank: 500, 300, 300
// and 100 give 1, 2, 2 and 4. Only scores made for this clan count. Without any the query has no
// row, which ResultsSince takes as not having taken part. The cast lets a period of 0 be
// recognised even if it is bound as text, since a bare parameter has no affinity in SQLite.
int ClanBattle::RankInClan(int battleId, int period)
{
    return NumberOf("WITH scores AS (SELECT viewer_id, SUM(score) AS sum FROM clan_battle_fight WHERE clan_id = ?1 AND"
                    " battle_id = ?2 AND (period = ?3 OR CAST(?3 AS INTEGER) = 0) GROUP BY viewer_id"
                    " HAVING sum > 0)"
                    " SELECT 1 + (SELECT COUNT(*) FROM scores WHERE sum > own.sum) FROM scores AS own"
                    " WHERE viewer_id = ?4",
                    {clanId, battleId, period, self});
}

// Period 0 stands for the whole battle, whose table is asked without a period. A rank_to of -1 has
// no upper end.
List<InventoryInfo> ClanBattle::RewardsForRank(const RankResult& result)
{
    bool isWhole = result.Period == 0;
    std::string rank = std::to_string(result.ClanRank);
    Query row = book.master.Query(
        "SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS) + " FROM " +
        (isWhole ? "clan_battle_total_rank" : "clan_battle_period_rank_reward") +
        " WHERE clan_battle_id = " + std::to_string(result.ClanBattleId) +
        (isWhole ? "" : " AND period = " + std::to_string(result.Period)) + " AND rank_from <= " + rank +
        " AND (rank_to >= " + rank + " OR rank_to = -1)");
    return row.Step() ? MasterBook::RewardsIn(row, REWARDS) : List<InventoryInfo>();
}

// Of each period from that one on that is over, and of each whole battle, if he took part. The last ones come first.
List<RankResult> ClanBattle::ResultsSince(int battleId, int period)
{
    List<RankResult> results;
    auto add = [&](int battle, int term) {
        int own = RankInClan(battle, term);
        if (int rank = own ? ClanRanks(battle, term)[clanId] : 0)
            results.Add({battle, term, rank, own});
    };
    // Holds the battle of the period that was looked at before, beginning with the current one.
    // Where the battle changes on the way back, an earlier battle has ended and its whole result
    // is due. From battle 5, period 1, the walk gives 4/2, 4 as a whole, then 4/1. From 5/2 it
    // gives 5/1 without a whole result, as battle 5 still runs. Pairs compare the battle first,
    // then the period.
    int next = season.battle;
    for (Season term = SeasonAt(season.start - 1);
         term.battle && std::pair(term.battle, term.period) >= std::pair(battleId, period);
         term = SeasonAt(term.start - 1)) {
        add(term.battle, term.period);
        if (std::exchange(next, term.battle) != term.battle)
            add(term.battle, 0);
    }
    return results;
}

// How the last period has ended, and with a new battle the whole last one. Who took part finds the rewards among his
// presents when he looks for the first time, also those of periods that ended while he was away.
void ClanBattle::TellResults(ClanBattleTopReceiveParam& answer)
{
    constexpr int MESSAGE = 8;
    Season last = SeasonAt(season.start - 1);
    answer.LastRankResult = ResultsSince(last.battle, last.period);

    PreparedQuery seen =
        Ask("SELECT clan_id, since, battle_id, period FROM clan_battle_member WHERE viewer_id = ?", {self});
    // A row from another clan doesn't count: the player is then treated as new, gets no rank
    // rewards and begins again with the present time.
    bool isMember = seen.Step() && seen.GetInt(0) == clanId;
    answer.ChangeSeason = !isMember || seen.GetInt(2) != season.battle;
    answer.ChangePeriod = !answer.ChangeSeason && seen.GetInt(3) != season.period;
    if (!answer.ChangeSeason && !answer.ChangePeriod)
        return;
    // The row still names the period that he saw last, and the results are counted from there.
    // Seen at 4/2 and back at 5/1, he gets the rewards for 4/2 and for battle 4 as a whole.
    if (isMember)
        for (const RankResult& result : ResultsSince(seen.GetInt(2), seen.GetInt(3)))
            for (const InventoryInfo& reward : RewardsForRank(result)) {
                Presents::Add(visit, reward, MESSAGE);
                answer.AddPresentCount++;
            }
    // Must follow the rewards: with the new period already noted, ResultsSince would find nothing
    // to give, and on a second look nothing is given twice. The old since is kept, as Reward
    // compares it with the time of each fall.
    Do("INSERT OR REPLACE INTO clan_battle_member VALUES (?, ?, ?, ?, ?)",
       {self, clanId, isMember ? seen.GetInt(1) : visit.time, season.battle, season.period});
}

// Clan points

int ClanBattle::Points()
{
    // Each player has one row, which names its day. One from an earlier day doesn't match, so
    // nothing has to be reset.
    return NumberOf("SELECT points FROM clan_battle_point WHERE viewer_id = ? AND day = ?", {self, DayOf(visit.time)});
}

// The default number, and one more for each cost that the points have reached: with costs of 100,
// 200 and 300, 250 points bring two more.
int ClanBattle::ChallengesFor(int points)
{
    Query row = book.master.Query(
        "SELECT COUNT(*) FROM clan_cost_group JOIN clan_battle_schedule USING (cost_group_id) WHERE clan_battle_id = " +
        std::to_string(season.battle) + " AND cost <= " + std::to_string(points));
    return visit.player.Read<BattleRules>().iniSetting.ClanBattleSetting->DefaultChallengeCount +
           (row.Step() ? row.GetInt(0) : 0);
}

// Looks for a clan first, so that battles of players without one don't build a ClanBattle. The end
// must be checked since SeasonAt also answers with a period that is over; without any period the
// end is 0 and nothing is earned.
Shared<ClanPoint> ClanBattle::Earn(Visit& visit, int stamina)
{
    std::string self = std::to_string(visit.player.viewerId);
    if (!visit.players.database.Query("SELECT 1 FROM clan_member WHERE viewer_id = " + self).Step())
        return nullptr;
    ClanBattle battle(visit);
    return visit.time <= battle.season.end ? battle.Earn(stamina) : nullptr;
}

// Points stop at the highest cost: with 280 points, 5 stamina at 10 points each and a highest cost
// of 300, the result is 300, not 330. They are saved even when the answer is empty because no new
// challenge came of them.
Shared<ClanPoint> ClanBattle::Earn(int stamina)
{
    Query row = book.master.Query("SELECT point_per_stamina, (SELECT MAX(cost) FROM clan_cost_group WHERE"
                                  " clan_cost_group.cost_group_id = clan_battle_schedule.cost_group_id)"
                                  " FROM clan_battle_schedule WHERE clan_battle_id = " +
                                  std::to_string(season.battle));
    int before = Points();
    if (!row.Step() || before >= row.GetInt(1))
        return nullptr;
    Day today = Today();
    // ChallengesLeft reads the points from the table, so the count before must be taken ahead of
    // the write and the count after behind it.
    ClanPoint change{before, std::min(before + stamina * row.GetInt(0), row.GetInt(1)), ChallengesLeft(today)};
    Do("INSERT OR REPLACE INTO clan_battle_point VALUES (?, ?, ?)", {self, DayOf(visit.time), change.AfterPoint});
    change.AfterCount = ChallengesLeft(today);
    return change.AfterCount > change.BeforeCount ? MakeShared<ClanPoint>(change) : nullptr;
}
