// The event's game of timing: who bakes, what the taps were worth, and what all points together have earned.
#include "modes/pct/PctRequests.h"
#include "server/EventBook.h"
#include "server/Household.h"
#include "server/Presents.h"
#include "server/Rewards.h"

#include <algorithm>

namespace {

// What a player's record keeps between the three requests: Begin opens the round, Finish turns it
// into points, TellPoints only reads.
struct Cakes {
    struct Round {
        void Fields(FieldList& list);

        // Finish accepts only this id, so beginning again makes an abandoned round worthless.
        int id = 0;       // counts up; the last one
        int unitId = 0;   // 0: it is over
        int itemId = 0;
    };
    void Fields(FieldList& list);

    int eventId = 0;   // whose points these are
    int points = 0;
    // In the order of Bakers: the entry at index i has point type i + 1 in pct_reward, so the
    // order must not change.
    List<PctUnitPointInfo> unitPoints;
    Round round;
};

struct CakeBook {
    void Fields(FieldList& list);

    Cakes cakes;
};

// What of a round is rewarded with stars
enum eBonus { COMBO = 1, FRUIT, WHISK };

}

FIELDS(Cakes::Round, id, unitId, itemId)
FIELDS(Cakes, eventId, points, unitPoints, round)
FIELDS(CakeBook, cakes)

static constexpr int THOUSAND = 1000;

// The two who can bake, in the order of their point types from 1 on
static List<int> Bakers(MasterBook& book)
{
    // Without the row nobody can bake, as Begin then finds no unit in the empty list.
    Query row = book.master.Query("SELECT chara1, chara2 FROM pct_system WHERE id = 1");
    return row.Step() ? List<int>{row.GetInt(0), row.GetInt(1)} : List<int>();
}

// His points of the running event. He may look before he can bake.
static CakeBook OpenBook(Visit& visit, MasterBook& master, bool isBaking)
{
    auto book = visit.player.Read<CakeBook>();
    Cakes& cakes = book.cakes;
    // Takes the first event that fits. Baking also needs the minigame to be open, which is checked
    // only for events that are open themselves.
    for (const EventStatus& event : EventBook::Running(visit.time)) {
        if (event.Period != eEventPeriod::OPEN || (isBaking && !EventBook(visit, event.EventId).IsMinigameOpen()))
            continue;
        // The exchange stores the new id and yields the old one. If they differ, the points start
        // again at 0, while the round stays, so its ids go on counting. The change lasts only if
        // the caller writes the book: Begin does, TellPoints doesn't.
        if (std::exchange(cakes.eventId, event.EventId) != event.EventId) {
            cakes.points = 0;
            cakes.unitPoints.Clear();
            for (int unitId : Bakers(master))
                cakes.unitPoints.Add({unitId, 0});
        }
        return book;
    }
    throw Refusal("Nobody bakes at the moment.");
}

static PctTopReceiveParam TellPoints(Visit& visit, const PctTopPostParam&)
{
    MasterBook master;
    Cakes cakes = OpenBook(visit, master, false).cakes;
    PctTopReceiveParam answer;
    answer.PctPoint = cakes.points;
    answer.UnitPctPointList = cakes.unitPoints;
    return answer;
}

static int StockOf(const Visit& visit, int itemId)
{
    return Rewards::StockOf(visit.player, {.Id = itemId, .Type = eInventoryType::Item});
}

// The first whisk never runs out.
static bool IsEndless(MasterBook& master, int itemId)
{
    return itemId == 0 || master.NumberOf("SELECT id FROM pct_itempoint WHERE item_id = ", itemId) == 1;
}

static PctStartReceiveParam Begin(Visit& visit, const PctStartPostParam& request)
{
    MasterBook master;
    CakeBook book = OpenBook(visit, master, true);
    if (!Bakers(master).Contains(request.unitId))
        throw Refusal("Somebody else bakes here.");
    // The comparison turns into 0 or 1, so an item needs a count of exactly 1 and no item a count
    // of 0. An id with the count 2 is refused, and so is a count of 1 without an id.
    if (request.useItemCount != (request.useItemId != 0) ||
        (request.useItemId != 0 &&
         master.NumberOf("SELECT id FROM pct_itempoint WHERE item_id = ", request.useItemId) == 0))
        throw Refusal("Nobody bakes with that.");
    // Only a look at the stock. Finish takes the item, so a round that is never finished costs
    // nothing.
    if (!IsEndless(master, request.useItemId) && StockOf(visit, request.useItemId) < 1)
        throw Refusal("You have none of these.");
    Cakes::Round& round = book.cakes.round;
    // Replaces a round that is still open, without an error. The new id is worked out from the old
    // one before it is overwritten.
    round = {round.id + 1, request.unitId, request.useItemId};
    visit.player.Write(book);
    PctStartReceiveParam answer;
    answer.PctPlayId = round.id;
    // The product wraps at 32 bits, which unsigned numbers may do, and the shift then leaves 31
    // bits, so the seed is never negative. Round 1 gives 1327217880, round 2 gives 506952113.
    answer.Seed = static_cast<int>(static_cast<uint32_t>(answer.PctPlayId) * 2654435761U >> 1);
    return answer;
}

// The most that such taps can bring: each at the rate that the longest combo reaches.
static int64_t MostPoints(MasterBook& master, const PctFinishPostParam& round)
{
    constexpr int BEST_GRADE = 4;
    // In thousandths and at least 1000, so a combo too short for any row still counts its hits in
    // full.
    int rate = std::max(THOUSAND, master.NumberOf("SELECT MAX(combo_coefficient) FROM pct_combo_coefficient WHERE "
                                                  "combo_min <= ",
                                                  round.maxComboCount));
    int64_t most = 0;
    for (const PctGradeInfo& grade : round.gradeList) {
        // Grades and evaluation ids run in opposite directions: grade 4 is evaluation 1, grade 1
        // is evaluation 4.
        int points = master.NumberOf("SELECT evaluation_point FROM pct_evaluation WHERE evaluation_id = ",
                                     BEST_GRADE + 1 - grade.gradeType);
        // Rounded up for each hit, so that rounding can't make an honest result look too high: 33
        // points at 1100 are 36.3 and count as 37. The 64 bits keep large counts from overflowing.
        most += int64_t{grade.gradeCount} * ((int64_t{points} * rate + THOUSAND - 1) / THOUSAND);
    }
    return most;
}

// Outside of fevers the heart must turn before the next hit counts. Only such hits bring a fever, and it has only so
// many moments.
static bool AreHitsPossible(MasterBook& master, const PctFinishPostParam& round, int64_t hits)
{
    constexpr int TRACK = 720, TAPS_A_SECOND = 60;
    Query row = master.master.Query(
        "SELECT pct_time, pct_base_speed, fever_time, fever_point_max FROM pct_system WHERE id = 1");
    if (!row.Step())
        return false;
    int fastest =
        std::max(THOUSAND, master.NumberOf("SELECT MAX(speed_magnification) FROM pct_tap_speed WHERE id > ", 0));
    // Multiplies first and divides last, as dividing earlier would lose whole turns.
    int64_t turns = int64_t{row.GetInt(0)} * row.GetInt(1) * fastest / THOUSAND / TRACK;
    // Hits in a barrage don't wait for a turn. If more of them are claimed than hits, slowHits is
    // negative and the test of fevers below fails.
    int64_t fevers = round.feverCount, slowHits = hits - round.barrageCount;
    int bestHit = master.NumberOf("SELECT MAX(fever_point) FROM pct_evaluation WHERE evaluation_id > ", 0);
    // Each fever allows one slow hit beyond the turns, needs a slow hit of its own and enough
    // fever points, even if all hits were the best. Without a fever the barrage must be 0.
    return slowHits <= turns + 1 + fevers && fevers <= slowHits && fevers * row.GetInt(3) <= slowHits * bestHit &&
           round.barrageCount <= fevers * (int64_t{row.GetInt(2)} * TAPS_A_SECOND + 1);
}

static bool IsFruitPossible(MasterBook& master, const PctFinishPostParam& round)
{
    // The inner MAX keeps the divisor at 1 or more. A row with appearance 2, last_time 10 and
    // wait_time 500 gives 2 * (1 + 20) = 42. The best row counts, not the sum of all.
    int most = master.NumberOf("SELECT MAX(appearance * (1 + last_time * 1000 / MAX(wait_time, 1))) FROM "
                               "pct_system_fruits WHERE id > ",
                               0);
    return round.specialItemCount <= 1 && round.fruitsCount <= most;
}

// Throws before Finish has changed anything, so a refused round stays open and can be sent again.
static void RequirePossible(MasterBook& master, const PctFinishPostParam& round)
{
    constexpr int GRADES = 4, MISSED = 1;
    int64_t hits = 0;
    bool isPossible = round.gradeList.Count() == GRADES;
    for (int i = 0; i < round.gradeList.Count(); i++) {
        const PctGradeInfo& grade = round.gradeList[i];
        // The grades must come as 4, 3, 2, 1, each once. A negative count is refused, as it could
        // hide other hits in the sum.
        isPossible = isPossible && grade.gradeType == GRADES - i && grade.gradeCount >= 0;
        hits += grade.gradeType == MISSED ? 0 : grade.gradeCount;
    }
    for (int count : {round.basePctPoint, round.maxComboCount, round.barrageCount, round.fruitsCount,
                      round.specialItemCount, round.feverCount})
        isPossible = isPossible && count >= 0;
    // The checks with the tables run only once the counts are known to be complete and not
    // negative. Fruit prolongs a combo too, so it is added to the hits.
    isPossible = isPossible && AreHitsPossible(master, round, hits) && IsFruitPossible(master, round) &&
                 round.maxComboCount <= hits + round.fruitsCount + round.specialItemCount &&
                 round.basePctPoint <= MostPoints(master, round);
    if (!isPossible)
        throw Refusal("Nobody bakes like that.");
}

// Counts the steps that are reached: 50 with the steps 20, 50 and 100 gives 2.
static int StarsFor(int count, std::initializer_list<int> steps)
{
    return static_cast<int>(std::ranges::count_if(steps, [count](int step) { return count >= step; }));
}

static List<PctBonusInfo> BonusesOf(const PctFinishPostParam& round, int rate)
{
    constexpr int POINTS_OF_STAR = 300, LESS_OF_WHISK = 100;
    int combo = StarsFor(round.maxComboCount, {20, 50, 100});
    // A special item is worth three fruits: with two others it makes 5, which is two stars.
    int fruit = StarsFor(round.fruitsCount + 3 * round.specialItemCount, {2, 5, 9});
    // A rate of 1000 gives 0 stars, 1100 gives 1, 1300 gives 2, and 1500 or more gives 3.
    int whisk = std::min(3, (rate - THOUSAND + LESS_OF_WHISK) / 200);
    return {{COMBO, combo, combo * POINTS_OF_STAR},
            {FRUIT, fruit, fruit * POINTS_OF_STAR},
            {WHISK, whisk, static_cast<int>(int64_t{round.basePctPoint} * (rate - THOUSAND) / THOUSAND)}};
}

// Answers how many presents the points have brought that he had not reached before.
static int GiveRewards(Visit& visit, MasterBook& master, int pointType, int before, int after)
{
    constexpr int REWARDS = 5, FOR_CAKES = 10;
    // Excludes the old points and includes the new ones, so that a threshold is paid once: going
    // from 0 to 1060 pays the one at 1000, going on to 1260 doesn't.
    Query rows = master.master.Query(
        "SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_count_N", REWARDS) +
        " FROM pct_reward WHERE pct_point_type = " + std::to_string(pointType) + " AND pct_point > " +
        std::to_string(before) + " AND pct_point <= " + std::to_string(after) + " ORDER BY id");
    int presents = 0;
    while (rows.Step())
        for (const InventoryInfo& reward : MasterBook::RewardsIn(rows, REWARDS)) {
            Presents::Add(visit, reward, FOR_CAKES);
            presents++;
        }
    return presents;
}

// Adds in 64 bits and stops at the largest int instead of wrapping into negative points.
static int Raise(int points, int64_t by)
{
    return static_cast<int>(std::min<int64_t>(points + by, std::numeric_limits<int>::max()));
}

// Counts also when the event has ended meanwhile.
static PctFinishReceiveParam Finish(Visit& visit, const PctFinishPostParam& request)
{
    MasterBook master;
    auto book = visit.player.Read<CakeBook>();
    Cakes& cakes = book.cakes;
    Cakes::Round& round = cakes.round;
    // A finished round has unit 0, so sending the same result twice is refused.
    if (round.unitId == 0 || round.id != request.pctPlayId)
        throw Refusal("This cake isn't in the oven.");
    RequirePossible(master, request);

    PctFinishReceiveParam answer;
    int rate = THOUSAND;
    // The stock may have changed since Begin. If the item is gone, the round still counts, at the
    // plain rate. An endless whisk is neither taken nor gives a bonus.
    if (!IsEndless(master, round.itemId) && StockOf(visit, round.itemId) > 0) {
        rate = master.NumberOf("SELECT pct_point_coefficient FROM pct_itempoint WHERE item_id = ", round.itemId);
        Household home(visit);
        home.TakeItem(round.itemId, 1);
        home.Tell(answer);
    }
    answer.BonusList = BonusesOf(request, rate);
    int64_t points = request.basePctPoint;
    for (const PctBonusInfo& bonus : answer.BonusList)
        points += bonus.AddPoint;
    answer.FinalPctPoint = Raise(0, points);

    // Yields the points from before the round, which GiveRewards needs as its lower end. Type 0
    // stands for the points of both bakers together.
    int before = std::exchange(cakes.points, Raise(cakes.points, points));
    answer.AfterPctPoint = cakes.points;
    answer.AddPresentCount = GiveRewards(visit, master, 0, before, cakes.points);
    for (int i = 0; i < cakes.unitPoints.Count(); i++) {
        PctUnitPointInfo& unit = cakes.unitPoints[i];
        if (unit.UnitId != round.unitId)
            continue;
        before = std::exchange(unit.PctPoint, Raise(unit.PctPoint, points));
        answer.AddPresentCount += GiveRewards(visit, master, i + 1, before, unit.PctPoint);
        answer.AfterPctUnitPoint = MakeShared<PctUnitPointInfo>(unit);
    }
    // Closes the round but keeps its id, from which the next one counts on.
    round.unitId = 0;
    visit.player.Write(book);
    return answer;
}

void AddCakeAnswers(Api& api)
{
    api.Add("pct/top", TellPoints);
    api.Add("pct/start", Begin);
    api.Add("pct/finish", Finish);
}
