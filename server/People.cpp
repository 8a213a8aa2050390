/*
 * Turns the JSON texts of content/people into rows of clan, player, clan_member and piece, so that
 * these people are read through the same Player methods as those who signed up. MoveIn compares a
 * hash of the texts with the database's user_version and, when they differ, writes the clans, then
 * the people, then the new version. Units are trained from a level and stored with their power.
 * PortraitOf goes the other way: it reads a player's pieces and sums up what others see of him.
 */
#include "server/People.h"

#include "core/time/TimeUtil.h"
#include "data/UnitData.h"
#include "data/UnitDataForView.h"
#include "data/UnitDefine.h"
#include "engine/scene/Assets.h"
#include "server/UnitBook.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {

struct Acquaintance {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<Shared<UnitData>> unitList;
    List<int> readStoryIds;
    List<Shared<UnitDataForClanMember>> dispatchUnits;
};

}

// Without a piece or a sample for dispatchUnits, PackPieces leaves the key out instead of asking
// for a file.
FIELDS(Acquaintance, userInfo, unitList, readStoryIds, Optional(dispatchUnits))

static json Parse(const std::string& text) { return json::parse(text, nullptr, true, true); }
static json Sample(const std::string& key)
{
    return Parse(Assets::ReadFile(Assets::ContentFolder() + "/player/" + key + ".json"));
}

// One statement serves many rows, so it is reset first: SQLite refuses new values for a statement
// that was stepped and not reset. The value is stored as JSON text.
static void Keep(PreparedQuery& piece, int viewerId, const std::string& key, const json& value)
{
    piece.Reset();
    piece.BindInt(1, viewerId);
    piece.BindText(2, key);
    piece.BindText(3, value.dump());
    piece.Step();
}

// As strong as somebody of this level has made it, in all that its rank wears
static json Trained(UnitBook& book, int unitId, int level, const List<int>& readStories)
{
    constexpr int LEVELS_OF_A_RANK = 10, HIGHEST_RANK = 7, LEVELS_OF_A_STAR = 25, MOST_STARS = 5;
    constexpr const char* SKILLS[] = {"main_skill_1", "main_skill_2", "ex_skill_1"};
    // By the rank reckoned below, the skills come at rank 1, 2 and 4, that is from level 0, 10 and
    // 30.
    constexpr int RANKS_OF_SKILLS[] = {1, 2, 4}, PLACES[] = {201, 202, 301};
    int stars = book.NumberOf("SELECT rarity FROM unit_data WHERE unit_id = ", unitId);
    // One more star for 25 levels, up to five: a unit of rarity 1 at level 60 has 1 + 60 / 25 = 3.
    // StartRarety keeps the 1.
    auto unit = book.Newcomer(unitId, std::min(stars + level / LEVELS_OF_A_STAR, MOST_STARS), 0);
    unit->StartRarety = stars;
    unit->UnitLevel = level;
    unit->UnitExp = book.NumberOf("SELECT total_exp FROM experience_unit WHERE unit_level = ", level);
    // Level 9 gives rank 1, level 10 rank 2, and from level 60 on it stays at 7. The equipment and
    // the skills below depend on it, so it must be set before them.
    unit->PromotionLevel = std::min(1 + level / LEVELS_OF_A_RANK, HIGHEST_RANK);
    unit->EquipSlot = book.EquipmentOf(unitId, unit->PromotionLevel);
    int places = unit->EquipSlot.Count();
    // Multiplied before it is divided, or the integer division would give 0. With six places,
    // level 5 fills 5 * 6 / 10 = 3 of them.
    int found = level < LEVELS_OF_A_RANK ? level * places / LEVELS_OF_A_RANK : places;   // beginners still look for it
    for (int i = 0; i < found; i++)
        unit->EquipSlot[i].IsSlot = unit->EquipSlot[i].Id != UnitDefine::UNKNOWN_EQUIPMENT_ID;
    unit->UnionBurst[0].SkillLevel = level;
    unit->MainSkill.Clear();
    for (int i = 0; i < 3; i++)
        if (unit->PromotionLevel >= RANKS_OF_SKILLS[i])
            (i == 2 ? unit->ExSkill : unit->MainSkill)
                .Add({book.NumberOf(std::string("SELECT ") + SKILLS[i] + " FROM unit_skill_data WHERE unit_id = ",
                                    unitId),
                      level, PLACES[i]});
    // Needed while the power is reckoned and dropped afterwards, so the stored unit has its power
    // but not the bonus behind it. Whoever changes the training must keep these three steps in
    // this order.
    unit->BonusParam = book.BonusOf(unitId, readStories);
    unit->Power = book.PowerOf(*unit);
    unit->BonusParam = nullptr;
    return ReadPlain(Pack(*unit));
}

// All his parties, and who lives in his room, are his own characters.
static json PartiesOf(json decks, const json& characters)
{
    constexpr int PLACES = 5;
    // The decks are a copy of the sample's, and each gets the same party. Three characters fill
    // unit_id_1 to unit_id_3, and the other two places get 0.
    for (json& deck : decks)
        for (int i = 0; i < PLACES; i++)
            deck["unit_id_" + std::to_string(i + 1)] = i < int(characters.size()) ? characters[i] : json(0);
    return decks;
}

// The user comes by value, so each person starts from the unchanged sample; what isn't set here
// stays the sample's.
static json ProfileOf(json user, const json& person, int viewerId, UnitBook& book)
{
    int level = person["level"];
    user["viewer_id"] = viewerId;
    user["user_name"] = person["name"];
    user["user_comment"] = person["comment"];
    user["emblem"]["emblem_id"] = person["emblem"];
    user["team_level"] = level;
    user["team_exp"] = book.NumberOf("SELECT total_exp FROM experience_team WHERE team_level = ", level);
    user["user_stamina"] = book.MaxStamina(level);
    // The first character is the favourite, so a person needs at least one. PortraitOf finds the
    // unit again by this ID.
    user["favorite_unit_id"] = person["characters"][0];
    user["invite_accept_flag"] = 0;
    return user;
}

// What he lends his clan: for dungeons and towers, and for clan battles
static json AsLent(const json& units)
{
    constexpr int PLACES = 4;
    json lent = json::array();
    // The first four units are lent, at positions 1 to 4: the size is read before the entry is
    // added.
    for (const json& unit : units)
        if (lent.size() < PLACES)
            lent.push_back({{"unit_id", unit["id"]},
                            {"position", lent.size() + 1},
                            {"evolution", unit["unit_rarity"]},
                            {"level", unit["unit_level"]},
                            {"promotion_level", unit["promotion_level"]},
                            {"dispatch_count", 0},
                            {"dispatch_status", 1},
                            {"dispatch_start_time", 0},
                            {"current_dispatch_bonus", 0}});
    return lent;
}

// A clan that is known already stays what it has become, also when it is gone.
static void Found(DBProxy& database, const json& clans)
{
    PreparedQuery made = database.PreparedQuery(
        "INSERT OR IGNORE INTO clan (clan_id, name, description, join_condition, activity, from_level, invitation)"
        " VALUES (?, ?, ?, ?, ?, ?, ?)");
    for (const json& clan : clans) {
        made.Reset();
        made.BindInt(1, clan["clan_id"]);
        made.BindText(2, clan["name"]);
        made.BindText(3, clan["description"]);
        made.BindInt(4, clan["join"]);
        made.BindInt(5, clan["activity"]);
        // These two may be missing in the text, the other keys may not.
        made.BindInt(6, clan.value("from_level", 0));
        made.BindText(7, clan.value("invitation", ""));
        made.Step();
    }
}

// Only who is new begins in the clan that the text names.
static void MoveIn(DBProxy& database, const json& people)
{
    UnitBook book;
    List<int> readStories;
    for (int id : Sample("read_story_ids"))
        readStories.Add(id);
    json user = Sample("user_info"), decks = Sample("deck_list");
    PreparedQuery piece = database.PreparedQuery("INSERT OR REPLACE INTO piece VALUES (?, ?, ?)");
    for (const json& person : people) {
        // The IDs in the text count from 1, which becomes 90'000'001. Above 10'000'000 they would
        // reach the IDs of those who sign up, and IsOneOfThem would no longer know them.
        int viewerId = People::FIRST_VIEWER_ID - 1 + person["id"].get<int>();
        std::string row = std::to_string(viewerId);
        // Asked before the row is inserted, since the clan below depends on it too.
        bool isNew = !database.Query("SELECT 1 FROM player WHERE viewer_id = " + row).Step();
        if (isNew)
            database.Exec("INSERT INTO player VALUES (" + row + ", NULL, NULL, '');");
        if (int clan = person.value("clan", 0); isNew && clan)
            database.Exec("INSERT INTO clan_member VALUES (" + row + ", " + std::to_string(clan) + ", " +
                          std::to_string(person["role"].get<int>()) + ");");
        json units = json::array();
        for (int unitId : person["characters"])
            units.push_back(Trained(book, unitId, person["level"], readStories));
        // Pieces are replaced for known people too, so a changed text reaches them, while their
        // clan stays as it is.
        Keep(piece, viewerId, "user_info", ProfileOf(user, person, viewerId, book));
        Keep(piece, viewerId, "unit_list", units);
        Keep(piece, viewerId, "deck_list", PartiesOf(decks, person["characters"]));
        Keep(piece, viewerId, "dispatch_units", AsLent(units));
    }
}

void People::MoveIn(DBProxy& database)
{
    // Read once for the life of the process; a changed text is noticed after a restart.
    static const std::string folder = Assets::ContentFolder() + "/people/",
                             people = Assets::ReadFile(folder + "people.json"),
                             clans = Assets::ReadFile(folder + "clans.json");
    // The mask keeps 31 bits, so the number is positive and fits SQLite's signed 32-bit
    // user_version. Should another library hash differently, the people are just written again.
    static const int version = static_cast<int>(std::hash<std::string>()(people + clans) & 0x7fffffff);
    if (Query known = database.Query("PRAGMA user_version"); known.Step() && known.GetInt(0) == version)
        return;
    Found(database, Parse(clans));
    ::MoveIn(database, Parse(people));
    // Comes last: if an exception ends the work halfway, the old version remains and the next call
    // begins again.
    database.Exec("PRAGMA user_version = " + std::to_string(version) + ";");
}

// Has no version check: the people are written at each call, and no clans with them.
void People::MoveIn(DBProxy& database, const std::string& people) { ::MoveIn(database, Parse(people)); }

int64_t People::LastLogin(int viewerId, int64_t now)
{
    constexpr int64_t LONGEST_AWAY = 20 * TimeUtil::HOUR_SECOND;
    // The product needs 64 bits, and the remainder is taken before the subtraction. With 3600
    // seconds to the hour, 90'000'001 was here 7919 seconds ago and 90'000'002 twice as long. The
    // result moves along with now and stays less than 20 hours behind it.
    return now - viewerId * 7919LL % LONGEST_AWAY;
}

// The power of their units is known; players make theirs grow.
People::Portrait People::PortraitOf(const Player& player)
{
    auto known = player.Read<Acquaintance>();
    Portrait portrait{known.userInfo, {}, 0, known.dispatchUnits};
    // Opened just for those who signed up; for the others the power that Trained stored is used.
    std::optional<UnitBook> book;
    if (!IsOneOfThem(player.viewerId))
        book.emplace();
    // The new bonus and power go into the units just read and aren't written back.
    for (const Shared<UnitData>& unit : known.unitList) {
        if (book) {
            unit->BonusParam = book->BonusOf(unit->Id, known.readStoryIds);
            unit->Power = book->PowerOf(*unit);
        }
        portrait.totalPower += unit->Power;
        if (unit->Id == known.userInfo.FavoriteUnitId)
            portrait.favorite = unit->CreateUnitDataForView();
    }
    return portrait;
}
