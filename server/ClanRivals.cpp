/*
 * Builds the ranking of a clan battle from two sources: the summed fights in the database, and
 * rivals whose score is computed from their index, the battle and the hours run so far. No rival
 * is stored, so the same question at the same time gives the same answer. Standing merges, sorts
 * and ranks both kinds, and Describe turns a rival's negative number back into a name, a size and
 * a leader.
 */
#include "server/ClanRivals.h"

#include "core/time/TimeUtil.h"
#include "data/UnitDataForView.h"
#include "engine/scene/Assets.h"

#include <cmath>
#include <nlohmann/json.hpp>

using nlohmann::json;

// Parsed at the first call and kept. The last argument lets the file have comments; a syntax error
// throws, and the next call tries again.
static const json& Rules()
{
    static const json rules =
        json::parse(Assets::ReadFile(Assets::ContentFolder() + "/people/rival_clans.json"), nullptr, true, true);
    return rules;
}

// One rival for each pair of names, so 20 first and 15 second names make 300. There must be at
// least two, because DamageOfADay divides by Count() - 1.
static int Count() { return static_cast<int>(Rules()["first_names"].size() * Rules()["second_names"].size()); }

// Unsigned arithmetic may wrap here without harm. The shift leaves 31 bits, so the result also
// fits a positive int.
static uint32_t Mix(int one, int other)
{
    auto mixed = static_cast<uint64_t>(int64_t{one} * 1'000'003 + other) * 0x9e3779b97f4a7c15ULL;
    return static_cast<uint32_t>(mixed >> 33);
}

// Falls geometrically from the highest to the lowest damage: with 1000, 10 and 101 rivals, index
// 50 gets 100. Luck then multiplies it by 0.7 to about 1.3, differently in each battle, so
// neighbours can change places.
static double DamageOfADay(int index, int battleId)
{
    double highest = Rules()["damage"][0], lowest = Rules()["damage"][1];
    double luck = 0.7 + Mix(index, battleId) % 1000 / 1667.0;
    return highest * std::pow(lowest / highest, double(index) / (Count() - 1)) * luck;
}

// Rounds down per period: two periods of 90 minutes give 2 hours, not 3. A period still to come
// has a negative length and counts as 0.
static int HoursOf(MasterBook& book, int battleId, int period, int64_t now)
{
    Query terms = book.master.Query("SELECT start_time, end_time FROM clan_battle_period WHERE clan_battle_id = " +
                                    std::to_string(battleId) + (period ? " AND period = " + std::to_string(period) : ""));
    int64_t hours = 0;
    while (terms.Step()) {
        int64_t start = TimeUtil::ToUnixTime(terms.GetText(0)), end = std::min(now, TimeUtil::ToUnixTime(terms.GetText(1)));
        hours += std::max<int64_t>(0, end - start) / TimeUtil::HOUR_SECOND;
    }
    return static_cast<int>(hours);
}

List<ClanScore> ClanRivals::Standing(DBProxy& database, MasterBook& book, int battleId, int period, int64_t now, int first)
{
    constexpr double HOURS_OF_A_DAY = 24;
    List<ClanScore> clans;
    Query fought = database.Query("SELECT clan_id, SUM(score) AS sum FROM clan_battle_fight WHERE battle_id = " +
                                  std::to_string(battleId) + (period ? " AND period = " + std::to_string(period) : "") +
                                  " GROUP BY clan_id HAVING sum > 0");
    while (fought.Step())
        clans.Add({fought.GetInt(0), static_cast<int64_t>(fought.GetDouble(1)), 0});
    // Before the first full hour the rivals are left out, so none is listed with 0.
    if (int hours = HoursOf(book, battleId, period, now))
        for (int i = 0; i < Count(); i++)
            clans.Add({-1 - i, static_cast<int64_t>(DamageOfADay(i, battleId) * hours / HOURS_OF_A_DAY), 0});
    // The test of other.clanId keeps `first` from sorting before itself, which a valid order
    // forbids.
    clans.Sort([first](const ClanScore& one, const ClanScore& other) {
        return one.score != other.score ? one.score > other.score : one.clanId == first && other.clanId != first;
    });
    // Scores 900, 700, 700, 500 get the ranks 1, 2, 2, 4.
    for (int i = 0; i < clans.Count(); i++)
        clans[i].rank = i > 0 && clans[i].score == clans[i - 1].score ? clans[i - 1].rank : i + 1;
    return clans;
}

static const json& Pick(const char* list, uint32_t index) { return Rules()[list][index % Rules()[list].size()]; }

ClanStanding ClanRivals::Describe(int clanId)
{
    constexpr int FEWEST = 8, MOST = 30, CLANS_WITH_ONE_LESS = 10;
    int index = -1 - clanId;
    auto place = static_cast<uint32_t>(index), words = static_cast<uint32_t>(Rules()["first_names"].size());
    // Mixed with 0 instead of the battle, so size and leader stay the same from one battle to the
    // next.
    uint32_t character = Mix(index, 0);
    ClanStanding clan;
    clan.ClanName = Pick("first_names", place).get<std::string>() + " " +
                    Pick("second_names", place / words * 3 + place).get<std::string>();
    // Index 45 with a remainder of 1 has 30 - 4 - 1 = 25 members; from index 220 on it is 8.
    clan.MemberNum = std::max(FEWEST, MOST - index / CLANS_WITH_ONE_LESS - static_cast<int>(character % 3));
    clan.LeaderName = Pick("leaders", character);
    clan.LeaderFavoriteUnit = MakeShared<UnitDataForView>();
    clan.LeaderFavoriteUnit->Id = Pick("favorites", character / 32);
    clan.LeaderFavoriteUnit->UnitRarity = 3;
    clan.LeaderFavoriteUnit->PromotionLevel = 4;
    return clan;
}
