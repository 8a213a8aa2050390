/*
 * Keeps a boss that everybody fights together, the fights against it and what they earn. Its life
 * isn't stored: LifeAt() works it out from the clock, less the damage in raid_fight. Begin()
 * writes a fight down with its party, End() counts it and makes the player a member, and
 * GiveBoxes() and GiveForRank() read his row in raid_member to see what he has yet to get. The
 * methods share the season, whose start is the key of a raid in both tables. What the server's own
 * people do is in no table; it is computed from their level and the day.
 */
#include "server/Raid.h"

#include "core/time/TimeUtil.h"
#include "data/DeckRecords.h"
#include "data/UnitDataForView.h"
#include "data/UnitDefine.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "modes/sekai/ranking/PartsGlobalRaidRankingHub.h"
#include "rules/UnitDamageInfo.h"
#include "server/Clans.h"
#include "server/Days.h"
#include "server/Lenders.h"
#include "server/People.h"
#include "server/Presents.h"
#include "server/Replays.h"

// In raid_fight, time is first the moment of the beginning and then, once is_counted is 1, that of
// the end. In raid_member, boxes says how many boxes the player has been given already, and
// is_ranked that his reward for the rank is settled.
static const char* const RAID_TABLES = R"(
    CREATE TABLE IF NOT EXISTS raid_fight (fight_id INTEGER PRIMARY KEY, start INTEGER, viewer_id INTEGER, time INTEGER,
        is_counted INTEGER, damage INTEGER, is_kill INTEGER, fight TEXT);
    CREATE INDEX IF NOT EXISTS raid_fights ON raid_fight (start, viewer_id);
    CREATE TABLE IF NOT EXISTS raid_member (viewer_id INTEGER, start INTEGER, end INTEGER, boxes INTEGER, is_ranked INTEGER,
        PRIMARY KEY (viewer_id, start));)";

static constexpr int FOR_A_BOX = 30, FOR_A_RANK = 31;   // messages on presents

namespace {

// The part of a player's records that the raid reads: Party() takes the decks and the units,
// Begin() the units alone for its answer.
struct RaidParties {
    void Fields(FieldList& list);

    List<DeckData> deckList;
    List<Shared<UnitData>> unitList;
};

}

FIELDS(RaidParties, deckList, unitList)

void Raid::MakeTables(DBProxy& database)
{
    if (!database.Exec(RAID_TABLES))
        throw DatabaseError("can't keep the world raids: " + database.LastError());
}

void Raid::TellAtHome(Visit& visit)
{
    // A player without an unsettled raid is let go here, before any life or ranking is computed.
    Query fought = visit.players.database.Query("SELECT 1 FROM raid_member WHERE is_ranked = 0 AND viewer_id = " +
                                                std::to_string(visit.player.viewerId));
    if (!fought.Step())
        return;
    // This constructor doesn't refuse when no raid is shown, so rewards of an old raid can still
    // be handed out between two raids.
    Raid raid(visit, visit.time);
    raid.GiveBoxes();
    raid.GiveForRank();
}

Raid::Raid(Visit& visit, int64_t time)
    : ServerTables(visit.players.database), visit(visit), self(visit.player.viewerId), season(SeasonAt(time))
{
    People::MoveIn(visit.players.database);
}

Raid::Raid(Visit& visit) : Raid(visit, visit.time)
{
    if (!season.raid)
        throw Refusal("There is no raid at the moment.");
}

// A new raid takes the place of the last one's results.
Raid::Season Raid::SeasonAt(int64_t time)
{
    // The span runs to result_end and not to end_time, so a raid is still found while its results
    // are shown. Begin() has to check the end for itself. Where two spans overlap, the later start
    // wins.
    Query row = book.master.Query("SELECT sekai_id, start_time, end_time FROM sekai_schedule WHERE " +
                                  MasterBook::Date(time) + " BETWEEN start_time AND result_end ORDER BY start_time DESC LIMIT 1");
    // A season with raid 0 stands for none; the public constructor refuses it.
    if (!row.Step())
        return {};
    return {row.GetInt(0), TimeUtil::ToUnixTime(row.GetText(1)), TimeUtil::ToUnixTime(row.GetText(2))};
}

void Raid::Require(int sekaiId) const
{
    if (sekaiId != season.raid)
        throw Refusal("This raid is over.");
}

// The boss

static int64_t LongOf(const Query& row, int column = 0) { return ParseLong(row.GetText(column)).value_or(0); }

int64_t Raid::FullLife()
{
    // The numbers are cast because text would be compared letter by letter, with "9" above "10".
    // The highest stage begins with the full life.
    Query row = book.master.Query("SELECT MAX(CAST(boss_hp_from AS INTEGER)) FROM sekai_top_data WHERE sekai_id = " +
                                  std::to_string(season.raid));
    return row.Step() ? LongOf(row) : 0;
}

// It falls when four fifths of the time are over. Then the results rest as they were at the end.
int64_t Raid::LifeAt(int64_t time)
{
    constexpr double UNTIL_IT_FALLS = 0.8;
    // After the end the time stands still at season.end. GiveForRank() relies on it to see an old
    // raid as it finished.
    time = std::clamp(time, season.start, season.end);
    double passed = static_cast<double>(time - season.start) / (UNTIL_IT_FALLS * static_cast<double>(season.end - season.start));
    int64_t full = FullLife();
    // With a full life of 300 and a raid of 100 hours, 40 hours are half of the 80 until it falls,
    // so 150 are left. A setting of 0 or more replaces the clock, but can't exceed the full life.
    // In both cases the players' own damage is still taken off below.
    int64_t left = *life >= 0 ? std::min(*life, full) : full - static_cast<int64_t>(std::min(1.0, passed) * static_cast<double>(full));
    PreparedQuery ours = Ask("SELECT COALESCE(SUM(damage), 0) FROM raid_fight WHERE start = ? AND is_counted = 1 AND time <= ?",
                             {season.start, time});
    return std::max<int64_t>(0, left - (ours.Step() ? LongOf(ours) : 0));
}

// Finds the stage whose span holds this life. Both ends of a span belong to it, so where two
// stages share a number the lower id is taken. A life that fits no stage is an error of the data,
// not a refusal.
int Raid::EnemyAt(int64_t life)
{
    std::string hp = std::to_string(life);
    Query row = book.master.Query("SELECT sekai_enemy_id FROM sekai_top_data JOIN sekai_boss_mode USING (sekai_boss_mode_id)"
                                  " WHERE sekai_id = " +
                                  std::to_string(season.raid) + " AND " + hp +
                                  " BETWEEN CAST(boss_hp_to AS INTEGER) AND CAST(boss_hp_from AS INTEGER) ORDER BY id LIMIT 1");
    if (!row.Step())
        throw DatabaseError("the master data have no stage of raid " + std::to_string(season.raid) + " with " + hp + " HP");
    return row.GetInt(0);
}

// Tries

// Each period of the timetable brings some, and sets how many can be kept. A fight costs one when it is over.
int Raid::TriesLeft()
{
    // End() has set these times to the end of the fight, so a try is taken from the period in
    // which the fight finished, not from the one in which it began.
    List<int> fights = NumbersOf("SELECT time FROM raid_fight WHERE start = ? AND viewer_id = ? AND is_counted = 1 ORDER BY time",
                                 {season.start, self});
    // A row joins two neighbours of the timetable: the time of the earlier one begins the period,
    // that of the next one ends it. The join needs ids without gaps. Periods that haven't begun
    // yet are left out.
    Query rows = book.master.Query(
        "SELECT earlier.add_times_time, period.add_times_time, period.add_times, period.add_times_limit"
        " FROM sekai_add_times_data AS period JOIN sekai_add_times_data AS earlier ON earlier.id = period.id - 1"
        " WHERE earlier.add_times_time BETWEEN " +
        MasterBook::Date(season.start) + " AND " + MasterBook::Date(visit.time) + " ORDER BY period.id");
    int tries = 0;
    while (rows.Step()) {
        int64_t begin = TimeUtil::ToUnixTime(rows.GetText(0)), end = TimeUtil::ToUnixTime(rows.GetText(1));
        // What is left is carried over, and the limit is applied before the fights of the period
        // are taken off. If each period brings 3 and 6 can be kept, a player with 2 left goes to 5
        // and then, unless he fights, to 6 instead of 8.
        tries = std::min(tries + rows.GetInt(2), rows.GetInt(3));
        for (int time : fights)
            tries -= time >= begin && time < end;
    }
    return std::max(0, tries);
}

List<Shared<ClanBattleSupportUnit>> Raid::SupportUnits()
{
    List<Shared<ClanBattleSupportUnit>> units;
    for (const Shared<ClanDispatchUnit>& lent : Lenders::Of(visit, Lenders::Purpose::BATTLES))
        units.Add(MakeShared<ClanBattleSupportUnit>(ClanBattleSupportUnit{*lent, 1}));
    return units;
}

// Gathers the units of the raid's deck as they fight now, in the order of the unit list and not of
// the deck. A lent unit joins if the request names one and the deck keeps the place with
// DISPATCH_UNIT_ID for it.
List<MyLogUnitData> Raid::Party(const SekaiStartPostParam& request)
{
    auto own = visit.player.Read<RaidParties>();
    List<int> places;
    for (const DeckData& deck : own.deckList)
        if (deck.DeckNumber == ePartyType::SEKAI)
            places = deck.UnitIds();
    List<MyLogUnitData> party;
    for (const Shared<UnitData>& unit : own.unitList)
        if (places.Contains(unit->Id))
            party.Add(AsItFights(*unit, self));
    if (request.supportUnitId && places.Contains(UnitDefine::DISPATCH_UNIT_ID)) {
        // Both the owner and the unit must match one of the units lent at this moment. If the
        // count hasn't grown, the offer is gone, and the fight is refused rather than begun with
        // one fighter less.
        int before = party.Count();
        for (const Shared<ClanBattleSupportUnit>& unit : SupportUnits())
            if (unit->OwnerViewerId == request.ownerViewerId && unit->UnitData->Id == request.supportUnitId)
                party.Add(AsItFights(*unit->UnitData, unit->OwnerViewerId));
        if (party.Count() == before)
            throw Refusal("You can't borrow this character now.");
    }
    if (party.IsEmpty())
        throw Refusal("Nobody is in your party.");
    return party;
}

// Begins a fight without spending a try: the row goes in with is_counted 0, and LifeAt(),
// TriesLeft() and Standings() pass over such rows until End() counts it.
SekaiStartReceiveParam Raid::Begin(const SekaiStartPostParam& request)
{
    Require(request.sekaiId);
    if (visit.time > season.end)
        throw Refusal("The raid is over. Its results are being counted.");
    if (TriesLeft() == 0)
        throw Refusal("You have no tries left.");
    ClanFight fight;
    fight.Units = Party(request);
    int id = 1 + NumberOf("SELECT MAX(fight_id) FROM raid_fight", {});
    // The party is kept with the fight because End() takes the units from here; the request at the
    // end adds just their damage.
    Do("INSERT INTO raid_fight VALUES (?, ?, ?, ?, 0, 0, 0, ?)", {id, season.start, self, visit.time, ToJson(fight)});
    SekaiStartReceiveParam answer;
    answer.CurrentHp = Life();
    // The subselect offers the raid's own table of enemies with its key under the name enemy_id.
    answer.EnemyData =
        book.Enemy(EnemyAt(answer.CurrentHp), "(SELECT *, sekai_enemy_id AS enemy_id FROM sekai_enemy_parameter)");
    answer.BattleLogId = id;
    answer.Seed = Replays::SeedOf(id);
    for (const Shared<UnitData>& unit : visit.player.Read<RaidParties>().unitList)
        for (const MyLogUnitData& sent : fight.Units)
            if (sent.UnitId == unit->Id && sent.ViewerId == self)
                answer.UserUnit.Add(unit);
    Replays::Expect(visit, {id});
    return answer;
}

// An answer that was lost on its way is told again.
void Raid::End(const SekaiFinishPostParam& request)
{
    constexpr int GRACE = 600;   // for who has begun before the end
    // The fight must be the player's own and of the raid that is shown now. Once the next raid has
    // begun, the start no longer matches.
    PreparedQuery row = Ask("SELECT is_counted, fight FROM raid_fight WHERE fight_id = ? AND viewer_id = ? AND start = ?",
                            {request.battleLogId, self, season.start});
    ClanFight fight;
    if (!row.Step() || !FromJson(row.GetText(1), fight))
        throw Refusal("Your fight came too late: the raid is over.");
    // Were the tries checked first, a repeated answer for the last try would be refused although
    // the fight had counted.
    if (row.GetInt(0))
        return;
    if (visit.time > season.end + GRACE)
        throw Refusal("Your fight came too late: the raid is over.");
    // Begin() has checked this too, but several fights can be begun while one try is left. This
    // check lets just one of them count.
    if (TriesLeft() == 0)
        throw Refusal("You have no tries left.");
    for (MyLogUnitData& unit : fight.Units)
        unit.Damage = DamageOf(unit, request.userUnit.unitDamageList);
    fight.BossDamage = request.bossDamage;
    // This fight isn't counted yet, so the life is what the others have left for it. Damage below
    // zero counts as none.
    int64_t left = Life(), damage = std::max<int64_t>(0, request.totalDamage);
    bool isKill = left > 0 && damage >= left;
    // A blow at a living boss counts for no more than the life it had: 5000 against 300 is written
    // as 300 and is a kill. Once the boss has fallen, the whole damage is written, so the ranking
    // goes on. The time is cut to the end of the raid, or LifeAt() and Standings() would disagree
    // on a fight from the time of grace.
    Do("UPDATE raid_fight SET time = ?, is_counted = 1, damage = ?, is_kill = ?, fight = ? WHERE fight_id = ?",
       {std::min(visit.time, season.end), left > 0 ? std::min(damage, left) : damage, isKill, ToJson(fight), request.battleLogId});
    // A member's row that is there already stays as it is, with the number of boxes he has been
    // given.
    Do("INSERT OR IGNORE INTO raid_member VALUES (?, ?, ?, 0, 0)", {self, season.start, season.end});
    GiveBoxes();
}

// Rewards

// Whoever has fought gets all that everybody has opened, each box once.
void Raid::GiveBoxes()
{
    constexpr int REWARDS = 10;
    PreparedQuery member = Ask("SELECT boxes FROM raid_member WHERE viewer_id = ? AND start = ?", {self, season.start});
    if (!member.Step())
        return;
    // The rows are the boxes that are open, the cheapest first. Their order is what makes the bare
    // count in raid_member enough to know which ones were given.
    Query rows = book.master.Query("SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS) +
                                   " FROM sekai_boss_fix_reward WHERE sekai_id = " + std::to_string(season.raid) +
                                   " AND CAST(boss_total_damage AS INTEGER) <= " + std::to_string(FullLife() - Life()) +
                                   " ORDER BY CAST(boss_total_damage AS INTEGER)");
    int given = member.GetInt(0), reached = 0;
    // With 2 given and 4 open, the first two rows are passed over, the third and fourth become
    // presents, and 4 is stored.
    while (rows.Step())
        if (++reached > given)
            for (const InventoryInfo& reward : MasterBook::RewardsIn(rows, REWARDS))
                Presents::Add(visit, reward, FOR_A_BOX);
    // The greater number is kept because the setting can raise the life again. Fewer boxes would
    // then be open, and a smaller count would give some of them twice.
    Do("UPDATE raid_member SET boxes = ? WHERE viewer_id = ? AND start = ?", {std::max(given, reached), self, season.start});
}

// Once a raid is over, also if he comes much later
void Raid::GiveForRank()
{
    constexpr int REWARDS = 5;
    // The methods called in the loop work on the member season, so it is exchanged for each old
    // raid and put back afterwards. Tell() goes on with the current one right after this.
    Season now = season;
    for (int start : NumbersOf("SELECT start FROM raid_member WHERE viewer_id = ? AND is_ranked = 0 AND end < ?",
                               {self, visit.time})) {
        season = SeasonAt(start);
        // Boxes that opened after his last visit come first; Life() now gives the life at that
        // raid's end.
        GiveBoxes();
        std::string place = std::to_string(Describe(Standings(), 0, 0).MyRank);   // 0: he has done no damage
        // A ranking_to of -1 leaves the last span open below.
        Query row = book.master.Query(
            "SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS) +
            " FROM sekai_boss_damage_rank_reward JOIN sekai_schedule USING (damage_rank_id) WHERE start_time = " +
            MasterBook::Date(season.start) + " AND ranking_from <= " + place + " AND (ranking_to >= " + place +
            " OR ranking_to = -1)");
        if (row.Step())
            for (const InventoryInfo& reward : MasterBook::RewardsIn(row, REWARDS))
                Presents::Add(visit, reward, FOR_A_RANK);
        // Marked even if his rank brings nothing, so that this raid isn't looked at again with
        // each visit.
        Do("UPDATE raid_member SET is_ranked = 1 WHERE viewer_id = ? AND start = ?", {self, start});
    }
    season = now;
}

// Hands out what is due and then describes the raid as it stands now. The rank is 0 for a player
// without damage.
SekaiTopReceiveParam Raid::Tell()
{
    GiveBoxes();
    GiveForRank();
    SekaiTopReceiveParam answer;
    answer.SekaiId = season.raid;
    answer.CurrentHp = Life();
    answer.DamageHistory = Attacks();
    answer.Rank = Describe(Standings(), 0, 0).MyRank;
    answer.RemainingCount = TriesLeft();
    return answer;
}

// Who else fights

List<int> Raid::Others()
{
    // The server's own people have viewer ids from the first bound up to, but not including, the
    // first id of the players.
    return NumbersOf("SELECT viewer_id FROM player WHERE viewer_id >= ? AND viewer_id < ?",
                     {People::FIRST_VIEWER_ID, Players::FIRST_VIEWER_ID});
}

// The viewer must exist, for the result of the search isn't checked here. ReportOf() looks before
// it asks.
int Raid::LevelOf(int viewerId) { return visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo.TeamLevel; }

// Puts the server's own people and the players into one list. The former get the usual damage of
// each day whose fight lies between the start and now, or the end if that has passed. This damage
// counts for the ranks alone and takes nothing from the boss, since LifeAt() sums raid_fight.
List<Raid::Standing> Raid::Standings()
{
    int64_t until = std::min(visit.time, season.end);
    List<Standing> all;
    for (int viewerId : Others()) {
        int level = LevelOf(viewerId);
        int64_t damage = 0;
        for (int64_t day = DayOf(season.start); day <= DayOf(until); day++)
            if (int64_t time = TimeOfFight(viewerId, day); time >= season.start && time <= until)
                damage += UsualDamage(level, LuckOf(viewerId, day));
        if (damage > 0)
            all.Add({viewerId, damage});
    }
    PreparedQuery ours = Ask("SELECT viewer_id, SUM(damage) AS sum FROM raid_fight WHERE start = ? AND is_counted = 1"
                             " GROUP BY viewer_id HAVING sum > 0",
                             {season.start});
    while (ours.Step())
        all.Add({ours.GetInt(0), LongOf(ours, 1)});
    // Equal damage is ordered by viewer id, so that a rank doesn't change from one request to the
    // next.
    all.Sort([](const Standing& one, const Standing& other) {
        return one.damage != other.damage ? one.damage > other.damage : one.viewerId < other.viewerId;
    });
    return all;
}

// Looks through the whole list for the player's own rank, but makes portraits just for the places
// from first on, count of them. A count of 0 is therefore the cheap way to ask for MyRank alone.
SekaiRankingReceiveParam Raid::Describe(const List<Standing>& all, int first, int count)
{
    SekaiRankingReceiveParam answer;
    answer.SekaiId = season.raid;
    for (int i = 0; i < all.Count(); i++) {
        if (all[i].viewerId == self) {
            answer.MyRank = i + 1;
            answer.MyDamage = all[i].damage;
        }
        if (i < first || i >= first + count)
            continue;
        People::Portrait person = People::PortraitOf(*visit.players.FindByViewerId(all[i].viewerId));
        answer.Ranking.Add({person.user.UserName, person.favorite, i + 1, all[i].damage, person.totalPower});
    }
    return answer;
}

SekaiRankingReceiveParam Raid::Ranking(int page, bool isMine)
{
    using namespace GlobalRaidDefine;
    // Pages count from 0. One beyond the end has no places in it but still tells the player's own
    // rank.
    List<Standing> all = Standings();
    if (isMine)
        page = PageOf(Describe(all, 0, 0).MyRank);
    return Describe(all, page * RANKING_REQUEST_NUM_PER_ONCE, RANKING_REQUEST_NUM_PER_ONCE);
}

SekaiRankingReceiveParam Raid::RankingInClan()
{
    Clans clans(visit);
    List<int> members = clans.MembersOf(clans.ClanOf(self));
    List<Standing> all = Standings();
    // Removed before the ranks are counted, so these are places within the clan: the best of it is
    // first, whatever his place in the world.
    all.RemoveAll([&members](const Standing& one) { return !members.Contains(one.viewerId); });
    return Describe(all, 0, all.Count());
}

List<DamageHistory> Raid::Attacks()
{
    // Today and the two days before it are looked at for the server's own people.
    constexpr int MOST = 30, DAYS = 2;
    int64_t until = std::min(visit.time, season.end);
    List<DamageHistory> attacks;
    for (int viewerId : Others())
        for (int64_t day = DayOf(until) - DAYS; day <= DayOf(until); day++)
            if (int64_t time = TimeOfFight(viewerId, day); time >= season.start && time <= until)
                attacks.Add({viewerId, 0, "", 0, 0, time, static_cast<int>(day)});
    PreparedQuery ours = Ask("SELECT viewer_id, damage, is_kill, time, fight_id FROM raid_fight WHERE start = ?"
                             " AND is_counted = 1 ORDER BY time DESC LIMIT ?",
                             {season.start, MOST});
    while (ours.Step())
        attacks.Add({ours.GetInt(0), 0, "", LongOf(ours, 1), ours.GetInt(2), LongOf(ours, 3), ours.GetInt(4)});
    attacks.Sort([](const DamageHistory& one, const DamageHistory& other) { return one.CreateTime > other.CreateTime; });
    while (attacks.Count() > MOST)
        attacks.RemoveAt(attacks.Count() - 1);
    // The entries share the stage that the boss has reached by now.
    int enemy = EnemyAt(Life());
    for (DamageHistory& attack : attacks) {
        auto profile = visit.players.FindByViewerId(attack.ViewerId)->Read<Profile>();
        attack.Name = profile.userInfo.UserName;
        attack.EnemyId = enemy;
        if (People::IsOneOfThem(attack.ViewerId))
            attack.Damage = UsualDamage(profile.userInfo.TeamLevel, LuckOf(attack.ViewerId, attack.HistoryId));
    }
    return attacks;
}

// Reads the id as Attacks() gave it out: a day for one of the server's own people, whose fight is
// made up again from it, and a fight_id for a player, whose fight was stored by End().
List<HistoryReport> Raid::ReportOf(int historyId, int viewerId)
{
    ClanFight fight;
    if (People::IsOneOfThem(viewerId) && visit.players.FindByViewerId(viewerId)) {
        fight = UsualFight(visit.players, viewerId, UsualDamage(LevelOf(viewerId), LuckOf(viewerId, historyId)));
    } else {
        PreparedQuery row = Ask("SELECT fight FROM raid_fight WHERE fight_id = ? AND viewer_id = ? AND is_counted = 1",
                                {historyId, viewerId});
        if (!row.Step() || !FromJson(row.GetText(0), fight))
            throw Refusal("This fight isn't known any more.");
    }
    // The colons reach the free function; without them the method of the same name would hide it.
    return ::ReportOf(fight, EnemyAt(Life()));
}
