// What the rivals do while nobody looks: they pass each other, and now and then one of them attacks. It follows from
// the arena and the time, never from chance.
#include "core/time/TimeUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "server/Arena.h"
#include "server/ArenaPeople.h"
#include "server/People.h"

// Time is cut into slots of this length, numbered by division: with 600 seconds, the times 1200 to
// 1799 are slot 2.
static constexpr int SECONDS_BETWEEN_MOVES = 600, SECONDS_BETWEEN_ATTACKS = 4 * TimeUtil::HOUR_SECOND;

// Gives the same number for the same two inputs, and quite another one for their neighbours. The
// upper bits of a product are mixed best, so those are kept: 31 of them, which also fit into an
// int.
static uint32_t Mixed(int64_t one, int64_t other)
{
    auto mixed = static_cast<uint64_t>(one * 1'000'003 + other) * 0x9e3779b97f4a7c15ULL;
    return static_cast<uint32_t>(mixed >> 33);
}

// The order matters. The rivals must be there before he enters behind the last of them, and all
// the rest needs his rank. The rivals move before the attacks, so an attacker is looked up by the
// new ranks.
void Arena::CatchUp()
{
    if (LastRank() == 0)
        Open();
    if (rank == 0)
        Enter();
    GiveUpOpenFight();
    CollectCoins();
    MoveRivals();
    SufferAttacks();
    RewardDays();
    Save();
}

// The people of the clans have too few characters for three parties.
void Arena::Open()
{
    People::MoveIn(visit.players.database);
    List<ArenaPeople::Rival> all = ArenaPeople::All(Group());
    // Everybody with a smaller id than the first rival joins the first group of the ordinary
    // arena, with the level from his profile.
    if (!IsGrand() && Group() == 1)
        for (int viewerId : NumbersOf("SELECT viewer_id FROM player WHERE viewer_id < ?", {all[0].viewerId}))
            all.Add({viewerId, visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo.TeamLevel});
    all.Sort([](const auto& one, const auto& other) { return one.level > other.level; });
    for (int i = 0; i < all.Count(); i++)
        Do("INSERT INTO arena_place (arena, viewer_id, rank, level) VALUES (?, ?, ?, ?)",
           {ladder, all[i].viewerId, i + 1, all[i].level});
    // The clock starts now, so MoveRivals has no moves to make up for the time before.
    Do("INSERT OR REPLACE INTO arena_clock VALUES (?, ?)", {ladder, visit.time});
}

void Arena::Enter()
{
    rank = own.Best = LastRank() + 1;
    // As AttackedUntil is now, SufferAttacks finds no slot of the time before he came.
    own.CoinsSince = own.AttackedUntil = visit.time;
    own.PaidDay = own.Day;
    Do("INSERT INTO arena_place (arena, viewer_id, rank, level) VALUES (?, ?, ?, 0)",
       {ladder, self, rank});
    MakeMissingDecks();
}

namespace {

// The rank is the one read from the table. It travels with its owner when places are swapped,
// which shows MoveRivals afterwards who has moved.
struct Place {
    int viewerId, level, rank;
    bool isFree;
};

}

// Whoever is about as strong as the next one above him may pass him. Those who fell far come back so, too.
static void Pass(List<Place>& places, int64_t slot)
{
    constexpr int ONE_OF = 12, LEVELS = 2;
    // Goes from the top down, so in one slot somebody may fall several places, but climb only one.
    // Below a level of 50, somebody with 48 may pass, and with 47 not.
    for (int i = 0; i + 1 < places.Count(); i++) {
        Place &high = places[i], &low = places[i + 1];
        bool isAble = low.level >= high.level - LEVELS && People::IsOneOfThem(high.viewerId) &&
                      People::IsOneOfThem(low.viewerId) && high.isFree && low.isFree;
        if (isAble && Mixed(slot, high.rank) % ONE_OF == 0)
            std::swap(high, low);
    }
}

void Arena::MoveRivals()
{
    constexpr int MOST_MOVES = 12;
    int64_t since = NumberOf("SELECT moved_until FROM arena_clock WHERE arena = ?", {ladder});
    // If the clock stands at 1000 and it is 2500 now, the slots 2, 3 and 4 are due. The clock
    // belongs to the ladder, so a slot isn't played again for the next visitor.
    int64_t first = since / SECONDS_BETWEEN_MOVES + 1, last = visit.time / SECONDS_BETWEEN_MOVES;
    if (last < first)
        return;
    List<Place> places;
    PreparedQuery rows =
        Ask("SELECT viewer_id, level, rank, held_until < ? FROM arena_place WHERE arena = ? ORDER BY rank",
            {visit.time, ladder});
    while (rows.Step())
        places.Add({rows.GetInt(0), rows.GetInt(1), rows.GetInt(2), rows.GetInt(3) != 0});
    // At most the last 12 slots, which are two hours, however long nobody has come.
    for (int64_t slot = std::max(first, last - MOST_MOVES + 1); slot <= last; slot++)
        Pass(places, slot);
    for (int i = 0; i < places.Count(); i++)
        if (places[i].rank != i + 1)
            Do("UPDATE arena_place SET rank = ? WHERE arena = ? AND viewer_id = ?",
               {i + 1, ladder, places[i].viewerId});
    Do("UPDATE arena_clock SET moved_until = ? WHERE arena = ?", {visit.time, ladder});
}

// After a long absence only the last ones are fought.
void Arena::SufferAttacks()
{
    constexpr int MOST_ATTACKS = 3;
    int64_t first = own.AttackedUntil / SECONDS_BETWEEN_ATTACKS + 1, last = visit.time / SECONDS_BETWEEN_ATTACKS;
    // Three slots are the last twelve hours. Each attack gets the time at which its slot begins,
    // not that of the visit.
    for (int64_t slot = std::max(first, last - MOST_ATTACKS + 1); slot <= last; slot++)
        SufferAttack(slot * SECONDS_BETWEEN_ATTACKS);
    own.AttackedUntil = visit.time;
}

// By somebody a little below him. A battle that can't be fought hasn't happened.
void Arena::SufferAttack(int64_t time)
{
    constexpr int SHARE = 20;
    // Somebody of rank 100 is attacked from one of the ranks 101 to 106, as 1 + 100 / 20 = 6.
    // Above rank 20 it is the next one below.
    int from = rank + 1 + static_cast<int>(Mixed(time, self) % static_cast<uint32_t>(1 + rank / SHARE));
    int attacker =
        NumberOf("SELECT viewer_id FROM arena_place WHERE arena = ? AND rank = ?", {ladder, from});
    // Nobody stands there, or it is a player who decides about his attacks himself.
    if (attacker == 0 || !People::IsOneOfThem(attacker))
        return;
    UnitBook book;
    // This own is his list of parties, and hides the member of that name until the end of the
    // method.
    List<ArenaParty> own = PartiesOf(visit.player, firstDefenceDeck, book),
                     others = PartiesOf(ArenaPeople::Meet(visit.players, attacker), firstDefenceDeck, book);
    if (own.Count() < parties)
        return;
    try {
        ArenaFight fight = Prepare(attacker, others, self, own);
        // Judges for the attacker, so true is a defeat here. It comes before TakeRank and Keep:
        // when the referee fails, ranks and history are still untouched.
        bool isLost = Judge(fight);
        if (isLost)
            TakeRank(attacker, self);
        Keep(fight, isLost, time);
    } catch (const std::runtime_error& error) {
        Log::Warning(Format("server: nobody was attacked in the arena: {0}", error.what()));
    }
}
