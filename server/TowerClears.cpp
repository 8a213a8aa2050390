/*
 * Keeps cleared floors in the database and gives them out to be listed, watched and reported. Keep
 * passes a clear through KeepOf to Archive, which stores a summary for the list and the battles
 * with their seeds side by side as JSON. ListOf reads the summaries, and when a floor is asked for
 * the first time, it first lets some of the server's own people try it before the referee. Fetch
 * takes a key from that list and turns the stored battles into what the game replays. What the
 * requests share lies in the three tables Archive creates.
 */
#include "server/TowerClears.h"

#include "core/util/Cryptographer.h"
#include "core/util/Random.h"
#include "data/UnitRecords.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "server/Api.h"
#include "server/ArenaReferee.h"
#include "server/People.h"
#include "server/ServerTables.h"
#include "server/UnitBook.h"

FIELDS(TowerClears::Battle, seed, isAuto, party, states, Optional(fallen))

namespace {

// The battles really fought, as they go into the column of the same name. Parties that were merely
// shown are missing here.
struct Fought {
    void Fields(FieldList& list);

    List<TowerClears::Battle> battles;
};

// The parts of a stored player that Climb needs. The order of unitList matters, as the first five
// become the party.
struct Climber {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
};

class Archive : ServerTables {
public:
    explicit Archive(Visit& visit) : ServerTables(visit.players.database)
    {
        // The pair of floor and player is unique, and Add relies on it to put a new clear in place
        // of the player's old one.
        Do("CREATE TABLE IF NOT EXISTS tower_clear (enc_key TEXT PRIMARY KEY, quest_id INTEGER, viewer_id INTEGER,"
           " team_level INTEGER, is_auto INTEGER, shown TEXT, fought TEXT, UNIQUE (quest_id, viewer_id))",
           {});
        Do("CREATE TABLE IF NOT EXISTS tower_report (enc_key TEXT, viewer_id INTEGER,"
           " PRIMARY KEY (enc_key, viewer_id))",
           {});
        Do("CREATE TABLE IF NOT EXISTS tower_visited (quest_id INTEGER PRIMARY KEY)", {});
    }

    // Of each player the last clear of a floor, and of a floor only the newest ones
    void Add(int viewerId, int questId, const TowerReplaySummary& shown, bool isAuto, const Fought& fought)
    {
        constexpr int CLEARS_OF_A_FLOOR = 30;
        // REPLACE deletes the row that clashes and inserts a new one with the highest rowid. A
        // player who clears a floor again thus counts among the newest.
        Do("INSERT OR REPLACE INTO tower_clear VALUES (?, ?, ?, ?, ?, ?, ?)",
           {shown.EncKey, questId, viewerId, shown.TeamLevel, isAuto, ToJson(shown), ToJson(fought)});
        // With 31 clears of a floor, the one with the lowest rowid goes. Other floors aren't
        // touched, which is why the floor is asked for twice.
        Do("DELETE FROM tower_clear WHERE quest_id = ? AND rowid NOT IN"
           " (SELECT rowid FROM tower_clear WHERE quest_id = ? ORDER BY rowid DESC LIMIT ?)",
           {questId, questId, CLEARS_OF_A_FLOOR});
    }

    // Only clears in auto mode go again as they went.
    List<TowerReplaySummary> ClearsOf(int questId, int teamLevel, int viewerId)
    {
        List<TowerReplaySummary> clears;
        // The nearest team level comes first, and among equals the newest. For a player of level
        // 50, clears at 48 and 52 both come before one at 53. What he has reported himself is left
        // out.
        PreparedQuery rows = Ask("SELECT shown, is_auto FROM tower_clear WHERE quest_id = ? AND enc_key NOT IN"
                                 " (SELECT enc_key FROM tower_report WHERE viewer_id = ?)"
                                 " ORDER BY abs(team_level - CAST(? AS INTEGER)), rowid DESC",
                                 {questId, viewerId, teamLevel});
        while (rows.Step()) {
            TowerReplaySummary clear;
            // A summary that can't be read is passed over, and the rest of the list still arrives.
            if (!FromJson(rows.GetText(0), clear))
                continue;
            // A clear played by hand is still listed with its parties, but without the key that
            // Fetch would need.
            if (!rows.GetInt(1))
                clear.EncKey.clear();
            clears.Add(clear);
        }
        return clears;
    }

    bool Find(int questId, const std::string& key, TowerReplaySummary& shown, Fought& fought)
    {
        // The condition on is_auto repeats the rule of ClearsOf, so a key known from elsewhere
        // doesn't open a clear played by hand. Step must come first below, as there is nothing to
        // read without a row.
        PreparedQuery row = Ask("SELECT shown, fought FROM tower_clear WHERE enc_key = ? AND quest_id = ? AND is_auto",
                                {key, questId});
        return row.Step() && FromJson(row.GetText(0), shown) && FromJson(row.GetText(1), fought);
    }

    void Report(const std::string& key, int viewerId)
    {
        // The primary key is the pair of clear and player, so reporting the same clear twice
        // leaves one row.
        Do("INSERT OR IGNORE INTO tower_report VALUES (?, ?)", {key, viewerId});
    }

    bool IsNewToPeople(int questId)   // the first time it is asked
    {
        if (NumberOf("SELECT 1 FROM tower_visited WHERE quest_id = ?", {questId}))
            return false;
        // The floor is marked before anybody has climbed it. If the climbing fails, it isn't tried
        // again at the next request.
        Do("INSERT INTO tower_visited VALUES (?)", {questId});
        return true;
    }
    List<int> PeopleFrom(int teamLevel)   // the weakest first
    {
        // Ids below FIRST_VIEWER_ID belong to the server's own people. The cast makes sure that
        // numbers are compared: SQLite holds any number to be less than any text.
        return NumbersOf("SELECT viewer_id FROM piece WHERE key = 'user_info' AND viewer_id < ?"
                         " AND json_extract(value, '$.team_level') >= CAST(? AS INTEGER)"
                         " ORDER BY json_extract(value, '$.team_level')",
                         {Players::FIRST_VIEWER_ID, teamLevel});
    }
};

}

FIELDS(Fought, battles)
FIELDS(Climber, userInfo, unitList, readStoryIds)

static TowerReplayPartyInfo Describe(const TowerClears::Battle& battle)
{
    TowerReplayPartyInfo party;
    UnitBook book;
    // The power is added up over the party, and the last value of each unit tells whether he was
    // still standing at the end.
    for (const Shared<UnitData>& unit : battle.party) {
        party.Power += book.PowerOf(*unit);
        party.UnitInfo.Add(MakeShared<ReplayUnitDataForView>(
            ReplayUnitDataForView{unit->Id, unit->UnitLevel, unit->UnitRarity, unit->PromotionLevel, unit->SkinData,
                                  unit->UniqueEquipSlot, !battle.fallen.Contains(unit->Id)}));
    }
    return party;
}

static void KeepOf(Visit& visit, const Player& player, int questId, const List<TowerClears::Battle>& parties,
                   int fought)
{
    // The last party that fought is the one that won, so the number of battles is also the number
    // of the winner.
    TowerReplaySummary shown{.TeamLevel = player.Read<Profile>().userInfo.TeamLevel,
                             .WinParty = fought,
                             .EncKey = Cryptographer::generateGuid(),
                             .PartyList = {}};
    bool isAuto = true;
    List<TowerClears::Battle> battles = parties;
    for (int i = 0; i < parties.Count(); i++) {
        shown.PartyList.Add(Describe(parties[i]));
        // Parties that didn't have to fight can't spoil the auto mode. With fought = 2, the third
        // still has isAuto = false, and it isn't looked at.
        isAuto &= i >= fought || parties[i].isAuto;
    }
    // The summary above shows the whole list of parties, but a replay needs just the battles that
    // took place: two of three when the second party has won.
    battles.Resize(fought);
    Archive(visit).Add(player.viewerId, questId, shown, isAuto, {battles});
}

void TowerClears::Keep(Visit& visit, int questId, const List<Battle>& parties, int fought)
{
    // Clears that took more than MOST_BATTLES are dropped without a word, since a replay has room
    // for three parties.
    if (fought > 0 && parties.Count() <= MOST_BATTLES)
        KeepOf(visit, visit.player, questId, parties, fought);
}

List<Shared<UnitData>> TowerClears::EnemiesOf(int questId)
{
    constexpr int MOST = 5;
    UnitBook book;
    std::string id = std::to_string(questId);
    List<Shared<UnitData>> enemies;
    // The id may be that of a floor or of an extra floor; UNION looks in both tables and takes
    // whichever wave is found.
    Query wave = book.master.Query("SELECT " + MasterBook::Columns("enemy_id_N", MOST) +
                                   " FROM tower_wave_group_data WHERE wave_group_id IN"
                                   " (SELECT wave_group_id FROM tower_quest_data WHERE tower_quest_id = " + id +
                                   " UNION SELECT wave_group_id FROM tower_ex_quest_data WHERE tower_ex_quest_id = " +
                                   id + ")");
    // An unknown floor gives a count of 0 and so an empty list. The first enemy id of 0 ends the
    // wave.
    for (int i = 0, count = wave.Step() ? MOST : 0; i < count && wave.GetInt(i) != 0; i++)
        if (book.NumberOf("SELECT hp FROM tower_enemy_parameter WHERE enemy_id = ", wave.GetInt(i))) {
            enemies.Add(book.Enemy(wave.GetInt(i), "tower_enemy_parameter"));
            // The number is the place in the wave, not in the list. If the second enemy is left
            // out, the third still has 3, and HasFallen finds the reported enemies by it.
            enemies.Last()->IdentifyNum = i + 1;
        }
    return enemies;
}

// As the game gets it to watch, and the referee to judge
static TowerReplayReceiveParam Recorded(int questId, const List<TowerClears::Battle>& battles)
{
    TowerReplayReceiveParam clear;
    // The answer has three separate fields instead of a list. These pointers let the loop fill
    // them by index, and its limit keeps i below 3.
    List<Shared<UnitData>>* parties[] = {&clear.PartyList.Party1, &clear.PartyList.Party2, &clear.PartyList.Party3};
    List<Shared<TowerUnit>>* states[] = {&clear.PartyStatusList.PartyStatus1, &clear.PartyStatusList.PartyStatus2,
                                         &clear.PartyStatusList.PartyStatus3};
    for (int i = 0; i < battles.Count() && i < TowerClears::MOST_BATTLES; i++) {
        clear.SeedList.Add(battles[i].seed);
        *parties[i] = battles[i].party;
        *states[i] = battles[i].states;
    }
    clear.VersusUserUnit = TowerClears::EnemiesOf(questId);
    return clear;
}

static bool Climb(Visit& visit, int viewerId, int questId)
{
    constexpr int PLACES = 5;
    // The id has to be that of a stored player; SendPeople takes it from PeopleFrom, which reads
    // it from the database.
    Player person = *visit.players.FindByViewerId(viewerId);
    auto climber = person.Read<Climber>();
    UnitBook book;
    TowerClears::Battle battle{.seed = Random::Global().Int(1, std::numeric_limits<int>::max()),
                               .isAuto = true,
                               .party = climber.unitList,
                               .states = {}};
    // The minimum keeps Resize from ever lengthening the list: somebody with three characters
    // brings three, not two empty places more.
    battle.party.Resize(std::min(battle.party.Count(), PLACES));
    // The bonus has to be there before the referee gets the party, and the same units are stored
    // afterwards, so a replay reckons with it as well.
    for (const Shared<UnitData>& unit : battle.party)
        unit->BonusParam = book.BonusOf(unit->Id, climber.readStoryIds);
    TowerVerdict verdict = ArenaReferee::Judge(TowerCase{questId, Recorded(questId, {battle})});
    // Set before KeepOf, whose summary tells who fell.
    battle.fallen = verdict.Fallen;
    if (verdict.IsWon)
        KeepOf(visit, person, questId, {battle}, 1);
    return verdict.IsWon;
}

// Those who live on this server have been here, too: whoever is just strong enough, by himself, in a battle that
// really goes so. Without a referee nobody has.
static void SendPeople(Visit& visit, int questId)
{
    // No more than four people try, and two wins are enough. Against a first enemy of level 50,
    // those from level 58 on are asked.
    constexpr int CLEARS = 2, TRIES = 4, LEVELS_ABOVE = 8;
    People::MoveIn(visit.players.database);
    List<Shared<UnitData>> enemies = TowerClears::EnemiesOf(questId);
    // The level of enemies[0] is needed below, so a floor without known enemies ends here.
    if (enemies.IsEmpty())
        return;
    List<int> people = Archive(visit).PeopleFrom(enemies[0]->UnitLevel + LEVELS_ABOVE);
    // The first error ends the remaining tries, too. Clears kept before it stay, and the player
    // still gets his list.
    try {
        for (int i = 0, clears = 0; i < people.Count() && i < TRIES && clears < CLEARS; i++)
            clears += Climb(visit, people[i], questId);
    } catch (const std::runtime_error& error) {
        Log::Warning("nobody climbs the tower: " + std::string(error.what()));
    }
}

TowerReplayListReceiveParam TowerClears::ListOf(Visit& visit, const TowerReplayListPostParam& request)
{
    // This comes before the list is read, so that the first to ask already sees the new clears.
    if (Archive(visit).IsNewToPeople(request.questId))
        SendPeople(visit, request.questId);
    TowerReplayListReceiveParam answer;
    answer.ReplayList = Archive(visit).ClearsOf(request.questId, request.teamLevel, visit.player.viewerId);
    return answer;
}

TowerReplayReceiveParam TowerClears::Fetch(Visit& visit, const TowerReplayPostParam& request)
{
    TowerReplaySummary shown;
    Fought fought;
    // This happens when newer clears have pushed it out, when the player has cleared the floor
    // again, or when key and floor don't belong together.
    if (!Archive(visit).Find(request.questId, request.encKey, shown, fought))
        throw Refusal("This clear isn't kept any more.");
    return Recorded(request.questId, fought.battles);
}

void TowerClears::Report(Visit& visit, const TowerReplayReportPostParam& request)
{
    Archive(visit).Report(request.encKey, visit.player.viewerId);
}
