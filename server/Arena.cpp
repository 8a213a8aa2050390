/*
 * Runs ranked ladders in which a player climbs by beating those above him. An attack passes
 * through three calls: Hold reserves a rival who was offered, Begin fights the battles out in
 * advance and stores them as an open fight, and End compares the told outcome with the stored
 * verdicts before it moves ranks and pays for a new best rank. Places and fights lie in database
 * tables that the players share, while counters, offers and coins lie in the player's own account.
 * Changes to that account stay in memory until Save writes them.
 */
#include "server/Arena.h"

#include "data/CurrencyRecords.h"
#include "data/UnitData.h"
#include "data/eCurrencyId.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "player/InitSettingParameter.h"
#include "rules/UnitDamageInfo.h"
#include "server/ArenaPeople.h"
#include "server/ArenaReferee.h"
#include "server/Days.h"
#include "server/People.h"
#include "server/Presents.h"
#include "server/Replays.h"
#include "server/Rewards.h"

// The column arena means two things. In arena_place it is the ladder, arena and group in one
// number, but in arena_fight it is only the kind, 1 or 2, so fights can still be found after their
// player has moved to another group.
static const char* const ARENA_TABLES = R"(
    CREATE TABLE IF NOT EXISTS arena_place (arena INTEGER, viewer_id INTEGER, rank INTEGER, level INTEGER,
        held_by INTEGER DEFAULT 0, held_until INTEGER DEFAULT 0, PRIMARY KEY (arena, viewer_id));
    CREATE INDEX IF NOT EXISTS arena_rank ON arena_place (arena, rank);
    CREATE INDEX IF NOT EXISTS arena_guest ON arena_place (viewer_id);
    CREATE TABLE IF NOT EXISTS arena_fight (fight_id INTEGER PRIMARY KEY, arena INTEGER, attacker INTEGER,
        defender INTEGER, time INTEGER, result INTEGER, fight TEXT);
    CREATE INDEX IF NOT EXISTS arena_attacker ON arena_fight (attacker, time);
    CREATE INDEX IF NOT EXISTS arena_defender ON arena_fight (defender, time);
    CREATE TABLE IF NOT EXISTS arena_clock (arena INTEGER PRIMARY KEY, moved_until INTEGER);)";

// The times are in seconds. LONGEST_FIGHT limits both the hold on a rival and the age at which
// OpenFight still finds the fight. If the hold were the shorter one, somebody else could reserve
// the rival while his battle can still be ended.
static constexpr int OFFERS = 3, SECONDS_TO_CHOOSE = 180, SECONDS_TO_REST = 300, LONGEST_FIGHT = 1800;

namespace {

struct Fighters {
    void Fields(FieldList& list);

    List<DeckData> deckList;
    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
};
// Names the decks alone, so that MakeMissingDecks can write them back without the units whose
// Power it has recomputed.
struct Decks {
    void Fields(FieldList& list);

    List<DeckData> deckList;
};
struct ArenaCustomer {
    void Fields(FieldList& list);

    ::UserJewel userJewel;
    InitSettingParameter iniSetting;
};
// The part of ArenaCustomer that is written back after a payment. The settings are only read for
// their prices.
struct ArenaPurse {
    void Fields(FieldList& list);

    ::UserJewel userJewel;
};

}

// Fights are stored as JSON by these fields, and the accounts with their offers are read and
// written by them. A field that isn't named here is lost between two requests.
FIELDS(ArenaParty, Units)
FIELDS(ArenaOffer, ViewerId, Rank, Parties)
FIELDS(ArenaFight, Id, Attacker, Defender, Token, Battles, Verdicts)
FIELDS(Arena::Account, Best, Wins, Used, Day, RestUntil, Coins, CoinsSince, AttackedUntil, Searches,
       Optional(StaysUntil), Optional(PaidDay), Offers)
FIELDS(Arena::Accounts, Optional(arenaAccount), Optional(grandArenaAccount), Optional(arenaFights))
FIELDS(Fighters, deckList, unitList, readStoryIds)
FIELDS(Decks, deckList)
FIELDS(ArenaCustomer, userJewel, iniSetting)
FIELDS(ArenaPurse, userJewel)

void Arena::MakeTables(DBProxy& database)
{
    if (!database.Exec(ARENA_TABLES))
        throw DatabaseError("can't keep the arenas: " + database.LastError());
}

// The members are initialised in the order of the header, and some need earlier ones: IsGrand
// needs kind, own refers into accounts, and RankOf(self) asks with ladder. Moving a declaration
// there can break this.
Arena::Arena(Visit& visit, eArena kind)
    : ServerTables(visit.players.database), visit(visit), kind(kind), self(visit.player.viewerId),
      firstAttackDeck(IsGrand() ? ePartyType::GRAND_ARENA_1 : ePartyType::ARENA),
      firstDefenceDeck(IsGrand() ? ePartyType::GRAND_ARENA_DEF_1 : ePartyType::ARENA_DEF), parties(IsGrand() ? 3 : 1),
      accounts(visit.player.Read<Accounts>()), own(IsGrand() ? accounts.grandArenaAccount : accounts.arenaAccount),
      ladder(LadderOf(visit.players.database, kind, self)), rank(RankOf(self))
{
    // The first request of a new day gives the challenges back. This is done in memory and holds
    // for the request at hand, even if nothing is saved.
    if (int64_t today = DayOf(visit.time); own.Day != today) {
        own.Day = today;
        own.Used = 0;
    }
}

// Writes both arenas' accounts, as own is only a reference to one of them.
void Arena::Save() { visit.player.Write(accounts); }

void Arena::Refuse(Code code, const std::string& reason) const
{
    // In the grand arena MUST_REST, 1200, becomes 3300, while CHALLENGES_LEFT stays 1014 in both.
    constexpr int GRAND_ARENA = 2100;
    throw Refusal(code + (IsGrand() && code != CHALLENGES_LEFT ? GRAND_ARENA : 0), reason);
}

// A ladder's last digit is the kind, and the digits before it count the groups from 0. Ladder 12
// is the grand arena, 12 % 10 = 2, in group 1 + 12 / 10 = 2. This finds a player's place without
// knowing his group, unlike the member RankOf, which looks in this ladder only.
Query Arena::PlaceOf(DBProxy& database, eArena kind, int viewerId)
{
    return database.Query(Format("SELECT arena, rank FROM arena_place WHERE viewer_id = {0} AND arena % {1} = {2}",
                                 viewerId, LADDERS_OF_A_GROUP, static_cast<int>(kind)));
}

// Whoever has never been there begins in the first group.
int Arena::LadderOf(DBProxy& database, eArena kind, int viewerId)
{
    Query place = PlaceOf(database, kind, viewerId);
    return place.Step() ? place.GetInt(0) : static_cast<int>(kind);
}

int Arena::RankOf(DBProxy& database, eArena kind, int viewerId)
{
    Query place = PlaceOf(database, kind, viewerId);
    return place.Step() ? place.GetInt(1) : 0;
}

int Arena::GroupOf(DBProxy& database, eArena kind, int viewerId)
{
    Query place = PlaceOf(database, kind, viewerId);
    return place.Step() ? 1 + place.GetInt(0) / LADDERS_OF_A_GROUP : 0;
}

// The higher a rival stands, the longer he has fought.
int Arena::WinsOf(Visit& visit, int viewerId)
{
    constexpr int LONGEST_CAREER = 900;
    // Rivals of the server's own have no count of wins, so one is made from the rank: rank 100
    // gives 900 - 200 = 700, and from rank 450 on it is 0.
    if (People::IsOneOfThem(viewerId))
        return std::max(0, LONGEST_CAREER - 2 * RankOf(visit.players.database, eArena::GRAND, viewerId));
    return visit.players.FindByViewerId(viewerId)->Read<Accounts>().grandArenaAccount.Wins;
}

int Arena::RankOf(int viewerId)
{
    return NumberOf("SELECT rank FROM arena_place WHERE arena = ? AND viewer_id = ?", {ladder, viewerId});
}

int Arena::LastRank() { return NumberOf("SELECT MAX(rank) FROM arena_place WHERE arena = ?", {ladder}); }

// Results are written from the attacker's side, so LOST and LEFT are the attacks that this player
// has held off. The window takes in yesterday's midnight but not today's, so no fight counts on
// two days.
int Arena::HeldYesterday()
{
    int64_t today = BeginOfDay(visit.time);
    return NumberOf(
        "SELECT COUNT(*) FROM arena_fight WHERE arena = ? AND defender = ? AND result IN (?, ?) AND time >= ? AND time < ?",
        {static_cast<int>(kind), self, LOST, LEFT, today - TimeUtil::DAY_SECOND, today});
}

void Arena::TellStanding(ArenaStanding& standing)
{
    standing.BattleNumber = CHALLENGES - own.Used;
    standing.IntervalEndTime = own.RestUntil;
    standing.YesterdayDefendNumber = HeldYesterday();
    standing.HighestRank = standing.SeasonHighestRank = own.Best;
    standing.Rank = rank;
    standing.Group = Group();
    standing.GroupMovingReleaseTime = static_cast<int>(own.StaysUntil);
}

// Parties

static DeckData* FindDeck(List<DeckData>& decks, ePartyType type)
{
    for (DeckData& deck : decks)
        if (deck.DeckNumber == type)
            return &deck;
    return nullptr;
}

// Relies on the decks of one side having consecutive numbers in ePartyType, beginning with the
// first.
static ePartyType Next(ePartyType first, int index) { return ePartyType(static_cast<int>(first) + index); }

List<DeckData> Arena::DecksFrom(ePartyType first) const
{
    // A deck that the player doesn't have is left out, so the answer can be shorter than the
    // number of parties.
    List<DeckData> found, all = visit.player.Read<Decks>().deckList;
    for (int i = 0; i < parties; i++)
        if (const DeckData* deck = FindDeck(all, Next(first, i)))
            found.Add(*deck);
    return found;
}

// The quest's party stays together, and the strongest of the others go to the next ones in turn.
void Arena::MakeMissingDecks()
{
    constexpr int PLACES = 5;
    auto fighters = visit.player.Read<Fighters>();
    const DeckData* quest = FindDeck(fighters.deckList, ePartyType::QUEST);
    List<int> members[3] = {quest ? quest->UnitIds() : List<int>(PLACES)};
    UnitBook book;
    // The predicate also has a side effect: it sets the Power by which the remaining units are
    // sorted below. Units of the quest's party are taken out here, so that they can't appear in a
    // second party.
    fighters.unitList.RemoveAll([&](const Shared<UnitData>& unit) {
        unit->Power = book.PowerOf(*unit);
        return members[0].Contains(unit->Id);
    });
    fighters.unitList.Sort([](const auto& one, const auto& other) { return one->Power > other->Power; });
    // Units are dealt alternately: the 1st, 3rd, 5th, 7th and 9th strongest go to the second
    // party, the others up to the 10th to the third. The normal arena uses only members[0].
    for (int i = 0; i < std::min(fighters.unitList.Count(), 2 * PLACES); i++)
        members[1 + i % 2].Add(fighters.unitList[i]->Id);

    Decks decks{fighters.deckList};
    for (ePartyType first : {firstAttackDeck, firstDefenceDeck})
        for (int i = 0; i < parties; i++) {
            // Short parties are filled up to five places, because each place is read by its index
            // below.
            members[i].Resize(PLACES);
            const List<int>& party = members[i];
            // Decks that the player already has stay as they are, so running this again changes
            // nothing.
            if (!FindDeck(decks.deckList, Next(first, i)))
                decks.deckList.Add({Next(first, i), party[0], party[1], party[2], party[3], party[4]});
        }
    visit.player.Write(decks);
}

// As strong as they are now. Nobody fights twice, whatever the decks say.
static ArenaParty PartyOf(const Fighters& fighters, const DeckData* deck, UnitBook& book, List<int>& taken)
{
    ArenaParty party;
    // The order of the deck is kept. Ids without a unit of the player are skipped, and so are
    // those in taken, which the caller passes on from party to party.
    for (int unitId : deck ? deck->UnitIds() : List<int>())
        for (const Shared<UnitData>& unit : fighters.unitList)
            if (unit->Id == unitId && !taken.Contains(unitId)) {
                taken.Add(unitId);
                unit->BonusParam = book.BonusOf(unitId, fighters.readStoryIds);
                unit->Power = book.PowerOf(*unit);
                party.Units.Add(unit);
            }
    return party;
}

// Whoever has left a defence empty is defended by those who go to the quests, or by one alone.
List<ArenaParty> Arena::PartiesOf(const Player& player, ePartyType first, UnitBook& book) const
{
    auto fighters = player.Read<Fighters>();
    List<ArenaParty> all;
    // taken runs through all parties of one side, but reserve is emptied for each use. A quest
    // party that stands in for a missing defence is therefore not thinned out by units that
    // already defend elsewhere.
    List<int> taken, reserve;
    for (int i = 0; i < parties; i++) {
        ArenaParty party = PartyOf(fighters, FindDeck(fighters.deckList, Next(first, i)), book, taken);
        if (party.Units.IsEmpty() && first == firstDefenceDeck)
            party = PartyOf(fighters, FindDeck(fighters.deckList, ePartyType::QUEST), book, reserve = {});
        if (party.Units.IsEmpty() && first == firstDefenceDeck)
            party.Units.Add(fighters.unitList[0]);
        // An attacker's empty parties are dropped, which Begin notices by the count. A defence has
        // had its substitutes by now, so it has one party for each battle.
        if (!party.Units.IsEmpty())
            all.Add(party);
    }
    return all;
}

// Opponents

const List<ArenaOffer>& Arena::Offers()
{
    // Begin clears the offers, so the next look after a fight finds too few and makes new ones.
    if (own.Offers.Count() < OFFERS)
        Offer();
    return own.Offers;
}

const List<ArenaOffer>& Arena::Search()
{
    CatchUp();
    // Must come before Offer, as ChooseRanks uses the count to pick different rivals.
    own.Searches++;
    Offer();
    return own.Offers;
}

// One of each tenth above him, the farthest first. Who plays here himself is met before the others, and whoever stands
// at the top looks down.
List<int> Arena::ChooseRanks()
{
    // At rank 50 a tenth is 5 wide, and the three windows are 35 to 39, 40 to 44 and 45 to 49.
    // Without real players in them the first look, with no searches yet, gives 35, 40 and 45, and
    // the next search 37, 42 and 47.
    int last = LastRank(), width = std::max(1, rank / 10);
    List<int> ranks;
    for (int tenth = OFFERS; tenth > 0; tenth--) {
        int from = std::max(1, rank - tenth * width);
        List<int> real = NumbersOf("SELECT rank FROM arena_place WHERE arena = ? AND viewer_id >= ? AND viewer_id <> ?"
                                   " AND rank >= ? AND rank < ?",
                                   {ladder, Players::FIRST_VIEWER_ID, self, from, from + width});
        int chosen = real.IsEmpty() ? from + (own.Searches * 7 + rank) % width : real[own.Searches % real.Count()];
        // Near the top the windows overlap or hold the player himself, so a rank that is taken
        // moves down by one and wraps from the last to 1. Rank 1 gets 2, 3 and 4. The loop needs a
        // ladder of at least four places to come to an end.
        while (chosen == rank || ranks.Contains(chosen))
            chosen = chosen < last ? chosen + 1 : 1;
        ranks.Add(chosen);
    }
    ranks.Sort(std::less<int>());
    return ranks;
}

// Stores the rival's parties as they are at this moment. Begin fights against these and doesn't
// read his decks again.
ArenaOffer Arena::Show(int viewerId, int theirRank, UnitBook& book) const
{
    return {viewerId, theirRank, PartiesOf(ArenaPeople::Meet(visit.players, viewerId), firstDefenceDeck, book)};
}

void Arena::Offer()
{
    UnitBook book;
    own.Offers.Clear();
    for (int other : ChooseRanks()) {
        int viewerId = NumberOf("SELECT viewer_id FROM arena_place WHERE arena = ? AND rank = ?", {ladder, other});
        own.Offers.Add(Show(viewerId, other, book));
    }
    Save();
}

// Answers a reference into own.Offers, which is valid only until that list is changed. Refuse
// throws, so there is no way out without an offer.
ArenaOffer& Arena::OfferOf(int viewerId)
{
    for (ArenaOffer& offer : own.Offers)
        if (offer.ViewerId == viewerId)
            return offer;
    Refuse(NOT_ON_OFFER, "This player looks for somebody else by now.");
}

// Fighting

void Arena::RequireChallenge() const
{
    if (own.Used >= CHALLENGES)
        throw Refusal("You have fought often enough for today.");
    if (own.RestUntil > visit.time)
        Refuse(MUST_REST, "Your party still rests.");
}

// Nobody waits for two.
void Arena::LetGo()
{
    // Frees whomever this player holds in the ladder, without needing to know who it is.
    Do("UPDATE arena_place SET held_by = 0 WHERE arena = ? AND held_by = ?", {ladder, self});
}

int Arena::Hold(int viewerId, int shownRank)
{
    ArenaOffer& offer = OfferOf(viewerId);
    RequireChallenge();
    // RankOf looks only in this ladder, so 0 means that the rival has left the group since he was
    // offered.
    int trueRank = RankOf(viewerId);
    if (trueRank == 0)
        Refuse(NOT_ON_OFFER, "This player has gone to another group.");
    // Nobody is reserved in this case. The offer takes the true rank, so a second call with the
    // answered number gets past this check.
    if (trueRank != shownRank) {
        offer.Rank = trueRank;
        Save();
        return trueRank;
    }
    // A hold that has run out doesn't count, nor does one of this player's own, so he may ask for
    // the same rival again.
    if (NumberOf("SELECT COUNT(*) FROM arena_place WHERE arena = ? AND viewer_id = ? AND held_by NOT IN (0, ?)"
                 " AND held_until > ?",
                 {ladder, viewerId, self, visit.time}))
        Refuse(IN_BATTLE, "Somebody else fights this player just now.");
    // The old hold has to go before the new one is written, else this would free the rival just
    // chosen.
    LetGo();
    HoldUntil(viewerId, visit.time + SECONDS_TO_CHOOSE);
    UnitBook book;
    // The first number stands where Judge passes a battle's seed. Whatever comes of this call is
    // not used here; the fight that counts is judged in Begin with its own seeds.
    if (List<ArenaParty> party = PartiesOf(visit.player, firstAttackDeck, book); !party.IsEmpty())
        ArenaReferee::Call({1, self, viewerId, party[0].Units, offer.Parties[0].Units});
    return 0;
}

// Overwrites any hold without asking, so the callers check first: Hold for other players, Begin
// for his own.
void Arena::HoldUntil(int viewerId, int64_t time)
{
    Do("UPDATE arena_place SET held_by = ?, held_until = ? WHERE arena = ? AND viewer_id = ?",
       {self, time, ladder, viewerId});
}

bool Arena::IsHeld(int viewerId)
{
    return NumberOf(
        "SELECT COUNT(*) FROM arena_place WHERE arena = ? AND viewer_id = ? AND held_by = ? AND held_until >= ?",
        {ladder, viewerId, self, visit.time});
}

void Arena::Release(int viewerId)
{
    if (!IsHeld(viewerId))
        Refuse(IS_NOT_HELD, "This player doesn't wait for you any more.");
    LetGo();
}

ArenaFight Arena::Begin(const std::string& token, int viewerId, int shownChallenges)
{
    // A request that comes twice gets the same fight again and costs no second challenge. This has
    // to stand before the other checks, because the first one has cleared the offers and begun the
    // rest.
    if (std::optional<ArenaFight> begun = OpenFight(); begun && begun->Token == token && begun->Defender == viewerId)
        return *begun;   // it was sent again
    ArenaOffer& offer = OfferOf(viewerId);
    if (!IsHeld(viewerId))
        Refuse(WAITED_TOO_LONG, "This player has waited too long.");
    RequireChallenge();
    // The number that the player saw must still be true, so a request from before another fight or
    // a new day is turned away.
    if (token.empty() || shownChallenges != CHALLENGES - own.Used)
        throw Refusal("This fight was meant for another time.");
    UnitBook book;
    List<ArenaParty> party = PartiesOf(visit.player, firstAttackDeck, book);
    if (party.Count() < parties)
        throw Refusal("Somebody must be in each of your parties.");

    ArenaFight fight = Prepare(self, party, viewerId, offer.Parties);
    fight.Token = token;
    // Judging comes before anything is stored or counted. If it fails, the player keeps his
    // challenge and needn't rest.
    try {
        Judge(fight);
    } catch (const std::runtime_error& error) {
        Log::Warning(Format("server: a fight can't be judged: {0}", error.what()));
        throw Refusal("The arena is closed for a moment.");
    }
    Keep(fight, OPEN, visit.time);
    // Replaces the three minutes for choosing, so that the rival stays reserved while the battle
    // is played.
    HoldUntil(viewerId, visit.time + LONGEST_FIGHT);
    own.Used++;
    own.RestUntil = visit.time + SECONDS_TO_REST;
    // offer refers into this list and must not be used from here on. The fight has taken over the
    // parties already.
    own.Offers.Clear();
    Save();
    List<int> logs;
    for (const Shared<ArenaWaveInfo>& battle : fight.Battles)
        logs.Add(battle->BattleLogId);
    Replays::Expect(visit, logs);
    return fight;
}

// Both sides need a party for each battle, as they are read by index. Begin has counted the
// attacker's, and PartiesOf fills up a defence.
ArenaFight Arena::Prepare(int attacker, const List<ArenaParty>& party, int defender, const List<ArenaParty>& opponents)
{
    ArenaFight fight;
    fight.Id = NumberOf("SELECT MAX(fight_id) FROM arena_fight", {}) + 1;
    fight.Attacker = attacker;
    fight.Defender = defender;
    for (int i = 0; i < parties; i++) {
        auto battle = MakeShared<ArenaWaveInfo>();
        battle->UserArenaDeck = party[i].Units;
        battle->VsUserArenaDeck = opponents[i].Units;
        battle->WaveNum = i + 1;
        // One digit is left for the wave: the third battle of fight 42 gets 423. The seed is
        // derived from this number alone, so it can be found again from the id.
        battle->BattleLogId = fight.Id * 10 + battle->WaveNum;
        battle->Seed = Replays::SeedOf(battle->BattleLogId);
        fight.Battles.Add(battle);
    }
    return fight;
}

// Called twice for a fight: Begin stores it as OPEN, and End replaces the row under the same id,
// with the result and the time of the end.
void Arena::Keep(const ArenaFight& fight, int result, int64_t time)
{
    constexpr int MOST_FIGHTS = 300;
    Do("INSERT OR REPLACE INTO arena_fight VALUES (?, ?, ?, ?, ?, ?, ?)",
       {fight.Id, static_cast<int>(kind), fight.Attacker, fight.Defender, time, result, ToJson(fight)});
    // Both arenas share the ids and therefore this limit. Keeping fight 1000 deletes those up to
    // 700.
    Do("DELETE FROM arena_fight WHERE fight_id <= ?", {fight.Id - MOST_FIGHTS});
}

std::optional<ArenaFight> Arena::OpenFight()
{
    // Only a fight begun within the last half hour is found. An older one, or one whose text can't
    // be read, counts as none, and End then refuses it.
    PreparedQuery row =
        Ask("SELECT fight FROM arena_fight WHERE arena = ? AND attacker = ? AND result = ? AND time > ?",
            {static_cast<int>(kind), self, OPEN, visit.time - LONGEST_FIGHT});
    ArenaFight fight;
    if (!row.Step() || !FromJson(row.GetText(0), fight))
        return {};
    return fight;
}

// Whoever asks for something else has left his battle.
void Arena::GiveUpOpenFight()
{
    // The rival is free at once, and as LEFT the fight counts among the attacks that he has held
    // off.
    LetGo();
    Do("UPDATE arena_fight SET result = ? WHERE arena = ? AND attacker = ? AND result = ?",
       {LEFT, static_cast<int>(kind), self, OPEN});
}

// Needs more than half of the battles that there may be, not of those fought: 1 of 1, or 2 of 3.
static bool IsWon(const ArenaFight& fight, int* lost = nullptr)
{
    int wins = 0;
    for (const ArenaVerdict& verdict : fight.Verdicts)
        wins += verdict.IsWon;
    if (lost)
        *lost = fight.Verdicts.Count() - wins;
    return wins > fight.Battles.Count() / 2;
}

// Seeds and parties decide it before it begins, so nobody waits for it at the end.
bool Arena::Judge(ArenaFight& fight)
{
    for (const Shared<ArenaWaveInfo>& battle : fight.Battles) {
        fight.Verdicts.Add(ArenaReferee::Judge(
            {battle->Seed, fight.Attacker, fight.Defender, battle->UserArenaDeck, battle->VsUserArenaDeck}));
        // Stops as soon as the outcome is certain. After two wins in the grand arena the third
        // battle is not fought, and Verdicts stays shorter than Battles.
        int lost = 0;
        if (IsWon(fight, &lost))
            return true;
        if (lost > fight.Battles.Count() / 2)
            return false;
    }
    return false;
}

// As the game has told it
static bool IsWon(const ArenaWaveResult& battle, int viewerId)
{
    int standing = 0, opponents = 0;
    for (const UnitHpInfo& unit : battle.unitHpList)
        if (unit.viewerId != viewerId) {
            opponents++;
            standing += unit.hp > 0;
        }
    // Without the first condition a list that names no opponent would count as a victory.
    return opponents > 0 && standing == 0;
}

// The number of battles and the winner of each must agree with the verdicts. A different remaining
// time is only logged.
static void RequireSame(const ArenaFight& fight, const List<ArenaWaveResult>& told)
{
    bool isSame = told.Count() == fight.Verdicts.Count();
    for (int i = 0; isSame && i < told.Count(); i++)
        isSame = IsWon(told[i], fight.Attacker) == fight.Verdicts[i].IsWon;
    if (!isSame)
        throw Refusal("This fight has ended otherwise.");
    for (int i = 0; i < told.Count(); i++)
        if (told[i].remainTime != fight.Verdicts[i].RemainTime)
            Log::Warning(Format("server: battle {0} of fight {1} went otherwise than it was told", i + 1, fight.Id));
}

void Arena::TakeRank(int winner, int loser)
{
    // Trades the two places in one statement, so that no rank is doubled or left empty. With 50
    // and 35 the sum is 85, so 50 becomes 85 - 50 = 35 and 35 becomes 50. Nothing moves if the
    // loser already stands below.
    int low = RankOf(winner), high = RankOf(loser);
    if (high == 0 || high > low)   // he may have left the group
        return;
    Do("UPDATE arena_place SET rank = ? + ? - rank WHERE arena = ? AND viewer_id IN (?, ?)",
       {low, high, ladder, winner, loser});
    // The player may be either of the two, so his rank is read again.
    rank = RankOf(self);
}

ArenaRecord Arena::End(int fightId, const List<ArenaWaveResult>& told)
{
    std::optional<ArenaFight> fight = OpenFight();
    if (!fight || fight->Id != fightId)
        throw Refusal("This fight is over.");
    RequireSame(*fight, told);
    bool isWon = IsWon(*fight);
    // The rank must be taken before RaiseBest compares it, and Save comes after both.
    if (isWon) {
        TakeRank(self, fight->Defender);
        own.Wins++;
    }
    accounts.arenaFights++;
    // The bool is stored as the result: false is LOST, 0, and true is WON, 1.
    Keep(*fight, isWon, visit.time);
    LetGo();
    ArenaRecord record = RaiseBest();
    Save();
    return record;
}

// Each rank that he has jumped over pays.
ArenaRecord Arena::RaiseBest()
{
    constexpr int MESSAGE = 8;
    ArenaRecord record{own.Best, std::min(own.Best, rank), {}};
    own.Best = record.now;
    MasterBook book;
    Query rows = book.master.Query("SELECT reward_type_1, reward_id_1, reward_num_1, rank_from, rank_to FROM " +
                                   TableOf("max_rank_reward"));
    InventoryInfo sum{.Count = 0};
    while (rows.Step()) {
        // Counts the ranks of this row between the new best and the one before the old best. From
        // 50 to 35, a row for 31 to 40 pays 40 - 35 + 1 = 6 times and one for 41 to 50 pays 49 -
        // 41 + 1 = 9 times. Without a better rank no row pays.
        int ranks = std::min(rows.GetInt(4), record.before - 1) - std::max(rows.GetInt(3), record.now) + 1;
        if (ranks <= 0)
            continue;
        InventoryInfo reward = MasterBook::RewardIn(rows);
        // The rows are added up as one present, which carries the kind of item of the last row
        // that paid.
        reward.Count = sum.Count + ranks * reward.Count;
        sum = reward;
    }
    if (sum.Count > 0) {
        sum.Received = sum.Count;
        record.reward = MakeShared<InventoryInfo>(sum);
        Presents::Add(visit, sum, MESSAGE);
    }
    return record;
}

// What is paid

std::string Arena::TableOf(const std::string& name) const { return (IsGrand() ? "grand_arena_" : "arena_") + name; }

// The price is chosen by a pointer to a member, so one call fits either arena's settings. With
// null the price is 0, and the caller still gets the jewels to answer with.
Shared<UserJewel> Arena::Pay(int ArenaSetting::*price)
{
    auto customer = visit.player.Read<ArenaCustomer>();
    const ArenaSetting& prices = IsGrand() ? *customer.iniSetting.GrandArena : *customer.iniSetting.Arena;
    Rewards::PayJewels(customer.userJewel, price ? prices.*price : 0);
    visit.player.Write(ArenaPurse{customer.userJewel});
    return MakeShared<UserJewel>(customer.userJewel);
}

// Nobody pays for a rest that has just ended.
Shared<UserJewel> Arena::EndRest()
{
    // Has to be read before the next line clears it, as the price depends on it.
    bool isResting = own.RestUntil > visit.time;
    own.RestUntil = 0;
    Save();
    return Pay(isResting ? &ArenaSetting::TimeResetCost : nullptr);
}

Shared<UserJewel> Arena::RenewChallenges()
{
    // Also ends the rest, so a fight can begin at once.
    if (own.Used < CHALLENGES)
        Refuse(CHALLENGES_LEFT, "You can still fight today.");
    own.Used = 0;
    own.RestUntil = 0;
    Save();
    return Pay(&ArenaSetting::CountResetCost);
}

// For his rank on every day since the last reward, but a week at most, and for the attacks that he held off yesterday
void Arena::RewardDays()
{
    constexpr int64_t MOST_DAYS = 7;
    constexpr int FOR_THE_RANK = 12, FOR_DEFENCES = 13;
    // Paid last on day 100 and back on day 110, he gets 7 days, and the other 3 are lost because
    // PaidDay moves on to 110. All days are paid by the rank that he has now.
    int64_t days = std::min(MOST_DAYS, own.Day - own.PaidDay);
    if (days <= 0)
        return;
    own.PaidDay = own.Day;
    MasterBook book;
    // number is an SQL expression by which the row's reward is multiplied. No row, or a product of
    // 0, sends nothing.
    auto send = [&](const std::string& number, const std::string& from, int message) {
        Query row = book.master.Query("SELECT reward_type_1, reward_id_1, reward_num_1 * " + number + " FROM " + from);
        if (row.Step() && row.GetInt(2) > 0)
            Presents::Add(visit, MasterBook::RewardIn(row), message);
    };
    send(std::to_string(days), Format("{0} WHERE {1} BETWEEN rank_from AND rank_to", TableOf("daily_rank_reward"), rank),
         FOR_THE_RANK);
    // Three attacks held off with a limit of 5 pay three times, eight pay five times.
    send(Format("MIN(limit_count, {0})", HeldYesterday()), TableOf("defence_reward"), FOR_DEFENCES);
}

int Arena::CoinsAnHour() const
{
    constexpr int HOURS = 24;
    MasterBook book;
    Query row = book.master.Query("SELECT reward_num_2 FROM " + TableOf("daily_rank_reward") + " WHERE " +
                                  std::to_string(rank) + " BETWEEN rank_from AND rank_to");
    // Rounds up, so that a full day yields no less than the table says: 100 a day gives 123 / 24 =
    // 5 an hour. A rank outside the table gets 1.
    return row.Step() ? (row.GetInt(0) + HOURS - 1) / HOURS : 1;
}

bool Arena::IsPurseFull() const { return own.Coins >= HOURS_OF_COINS * CoinsAnHour(); }

void Arena::CollectCoins()
{
    int64_t hours = std::max<int64_t>(0, visit.time - own.CoinsSince) / TimeUtil::HOUR_SECOND;
    int most = HOURS_OF_COINS * CoinsAnHour();
    // Moves on by whole hours only. After two and a half hours two are paid, and the half hour
    // counts towards the next one. It moves on with a full purse too, so that time isn't paid
    // later.
    own.CoinsSince += hours * TimeUtil::HOUR_SECOND;
    // A purse that holds more than the present limit, as after a fall in rank, is not cut down.
    if (own.Coins < most)
        own.Coins = static_cast<int>(std::min<int64_t>(most, own.Coins + hours * CoinsAnHour()));
}

InventoryInfo Arena::Coins() const
{
    eCurrencyId coin = IsGrand() ? eCurrencyId::GrandArenaCoin : eCurrencyId::ArenaCoin;
    return {.Id = static_cast<int>(coin), .Type = eInventoryType::Item, .Count = own.Coins, .Received = own.Coins};
}

InventoryInfo Arena::TakeCoins(int& presents)
{
    InventoryInfo coins = Coins();
    if (coins.Count == 0)
        throw Refusal("There are no coins yet.");
    // Passes either the whole count, if there is room for all the coins, or 0, but not a part of
    // them.
    presents = Presents::Share(visit, coins, Rewards::RoomFor(visit.player, coins) >= coins.Count ? coins.Count : 0);
    own.Coins = 0;
    Save();
    return coins;
}
