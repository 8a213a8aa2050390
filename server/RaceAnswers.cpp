/*
 * Offers the yearly race and pays its prize. Today finds a race that is running and gives the
 * player a ticket with his place, a seed and the runners, which stays in his data until another
 * race replaces it. ChooseRunner checks the choice against that ticket, not against the calendar,
 * and pays by the place that was drawn; which runner he picks changes nothing about the prize.
 */
#include "core/util/Random.h"
#include "outgame/login_bonus/LoginBonusRequests.h"
#include "server/Days.h"
#include "server/LoginBonuses.h"
#include "server/MasterBook.h"
#include "server/Presents.h"
#include "server/Race.h"

// How many of a hundred players reach the first places; the others come in last.
static constexpr int SHARES[] = {15, 25, 30};

namespace {

struct RaceBook {
    struct Ticket {
        void Fields(FieldList& list);

        int64_t raceBegan = 0;   // whose ticket it is; 0: he never had one
        // 0 until he has chosen. From then on Today no longer offers him this race.
        int chosenUnit = 0;
        AnniversaryLoginBonusInfo info;
    };
    void Fields(FieldList& list);

    Ticket raceTicket;
};

}

FIELDS(RaceBook::Ticket, raceBegan, chosenUnit, info)
FIELDS(RaceBook, raceTicket)

static int DrawRank(Random& luck, int lowest)
{
    // Takes the shares off a number from 0 to 99 until it fits into one. 20 is past the first 15,
    // leaves 5 and gives place 2; 80 passes all three and gives place 4. With fewer places the
    // loop stops at the lowest.
    int rank = 1;
    for (int rest = luck.Int(0, 100); rank < lowest && rank <= std::ssize(SHARES) && rest >= SHARES[rank - 1]; rank++)
        rest -= SHARES[rank - 1];
    return rank;
}

static List<int> DrawRunners(Random& luck, MasterBook& book, int64_t now, int count)
{
    // The order matters: the draw picks by position, so the same luck finds the same runners only
    // in a list that is always sorted alike.
    Query rows = book.master.Query("SELECT unit_id FROM unit_data WHERE unit_id % 100 = 1 AND start_time <= " +
                                   MasterBook::Date(now) + " ORDER BY unit_id");
    List<int> units, runners;
    while (rows.Step())
        units.Add(rows.GetInt(0));
    while (runners.Count() < count && !units.IsEmpty()) {
        int drawn = luck.Int(0, units.Count());
        runners.Add(units[drawn]);
        // Nobody runs twice. If there are fewer units than places, the list is shorter.
        units.RemoveAt(drawn);
    }
    return runners;
}

static RaceBook::Ticket DrawTicket(const Visit& visit, MasterBook& book, int fortuneId, int64_t began)
{
    // The player and the day of the race make the seed, so drawing again gives the same place.
    // Rank, seed and runners take their numbers from luck in turn, and another order would change
    // them.
    Random luck(visit.player.viewerId + static_cast<int>(DayOf(began)));
    // The reward table has a row for each place, and there are as many runners as places.
    int places = book.NumberOf("SELECT COUNT(*) FROM chara_fortune_reward WHERE fortune_id = ", fortuneId);
    RaceBook::Ticket ticket;
    ticket.raceBegan = began;
    ticket.info.FortuneId = fortuneId;
    ticket.info.Rank = DrawRank(luck, places);
    ticket.info.Seed = luck.Int(1, 1'000'000);
    ticket.info.UnitList = DrawRunners(luck, book, visit.time, places);
    return ticket;
}

// Who came today for the first time has enough to see.
Shared<AnniversaryLoginBonusInfo> Race::Today(Visit& visit)
{
    MasterBook book;
    Query row = book.master.Query("SELECT fortune_id, start_time, end_time FROM chara_fortune_schedule");
    while (LoginBonuses::HasComeBefore(visit.player) && row.Step()) {
        DateTime first = DateTime::Parse(row.GetText(1)), end = DateTime::Parse(row.GetText(2));
        int64_t began = BeginningBefore(visit.time, first);
        // The schedule only lends its length, which is counted from the latest beginning. The
        // moment of the end is already outside.
        if (visit.time >= began + (end - first))
            continue;
        auto own = visit.player.Read<RaceBook>();
        // A ticket from another race, or none at all, is replaced. Otherwise he gets the one he
        // has seen before.
        if (own.raceTicket.raceBegan != began) {
            own.raceTicket = DrawTicket(visit, book, row.GetInt(0), began);
            visit.player.Write(own);
        }
        if (own.raceTicket.chosenUnit == 0)
            return MakeShared<AnniversaryLoginBonusInfo>(own.raceTicket.info);
    }
    return nullptr;
}

static List<InventoryInfo> PrizesOf(const AnniversaryLoginBonusInfo& race)
{
    constexpr int PRIZES = 5;
    MasterBook book;
    Query row = book.master.Query("SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, count_N", PRIZES) +
                                  " FROM chara_fortune_reward WHERE fortune_id = " + std::to_string(race.FortuneId) +
                                  " AND rank = " + std::to_string(race.Rank));
    // A place without a row has no prize, and the list is empty.
    return row.Step() ? MasterBook::RewardsIn(row, PRIZES) : List<InventoryInfo>();
}

// He may still choose when the last day is over. Who asks again, since the answer got lost, hears the same.
static AnniversaryLoginBonusCharaSelectDataReceiveParam
ChooseRunner(Visit& visit, const AnniversaryLoginBonusCharaSelectDataPostParam& request)
{
    constexpr int PRIZE_OF_A_RACE = 9;
    auto own = visit.player.Read<RaceBook>();
    const AnniversaryLoginBonusInfo& race = own.raceTicket.info;
    // A reference into own, so that setting it below is enough for Write to keep the choice.
    int& chosen = own.raceTicket.chosenUnit;
    if (own.raceTicket.raceBegan == 0 || race.FortuneId != request.fortuneId ||
        !race.UnitList.Contains(request.unitId) || (chosen != 0 && chosen != request.unitId))
        throw Refusal("That runner isn't waiting for you.");
    AnniversaryLoginBonusCharaSelectDataReceiveParam answer;
    answer.RewardList = PrizesOf(race);
    // Has to stand before chosen is set. Who repeats his choice gets the same list in the answer,
    // but no second present.
    if (chosen == 0)
        for (const InventoryInfo& prize : answer.RewardList)
            Presents::Add(visit, prize, PRIZE_OF_A_RACE, race.FortuneId);
    chosen = request.unitId;
    visit.player.Write(own);
    return answer;
}

void AddRaceAnswers(Api& api) { api.Add("chara_fortune/draw", ChooseRunner); }
