/*
 * Works out each rival from nothing but his index: name, level, characters and parties all follow
 * from the rules in rivals.json, which are read once. The index counts from 0 through all groups,
 * Count() to a group; All turns it into a viewer id, and IndexOf turns that back. Expect makes
 * players of those who aren't any yet: Describe writes them down for People::MoveIn, and then
 * LineUp gives them their decks for the defence.
 */
#include "server/ArenaPeople.h"

#include "data/DeckRecords.h"
#include "engine/scene/Assets.h"
#include "server/People.h"

#include <cmath>
#include <nlohmann/json.hpp>

using nlohmann::json;

static constexpr int FIRST_ID = 1001;   // in the form of people.json; the others have the smaller ones

namespace {

struct Parties {
    void Fields(FieldList& list);

    List<DeckData> deckList;
};

}

FIELDS(Parties, deckList)

static const json& Rules()
{
    // The last two arguments make bad JSON throw, and allow comments in the file.
    static const json rules =
        json::parse(Assets::ReadFile(Assets::ContentFolder() + "/people/rivals.json"), nullptr, true, true);
    return rules;
}

static int Count() { return Rules()["count"]; }   // of a group

// Falls from levels[0] for the first of a group to levels[1] for the last. With a count of 101,
// levels 100 and 20 and a steepness of 2, place 50 gets 20 + 80 * 0.25 = 40. As place is a double,
// the division keeps its fraction; a group needs at least two people.
static int LevelOf(int index)
{
    double highest = Rules()["levels"][0], lowest = Rules()["levels"][1], place = index % Count();
    return static_cast<int>(lowest + (highest - lowest) *
                                         std::pow(1 - place / (Count() - 1), Rules()["steepness"].get<double>()));
}

// Each group has its own list of last names, so their number is that of the groups.
int ArenaPeople::Groups() { return static_cast<int>(Rules()["last_names"].size()); }

List<ArenaPeople::Rival> ArenaPeople::All(int group)
{
    List<Rival> rivals;
    for (int i = (group - 1) * Count(); i < group * Count(); i++)
        rivals.Add({People::FIRST_VIEWER_ID - 1 + FIRST_ID + i, LevelOf(i)});
    return rivals;
}

static const json& Pick(const char* list, int index) { return Rules()[list][index % Rules()[list].size()]; }

// Round keeps names apart when the first names begin again. With 10 first and 5 last names, places
// 0 and 10 share the first name, but get the last names 0 and (10 + 1) % 5 = 1.
static std::string NameOf(int index)
{
    const json& lastNames = Rules()["last_names"][index / Count()];
    int place = index % Count(), round = place / static_cast<int>(Rules()["first_names"].size());
    return Pick("first_names", place).get<std::string>() + " " +
           lastNames[(place + round) % lastNames.size()].get<std::string>();
}

// All three, and another one in front from one rival to the next who has the same
static json LineUpOf(int index)
{
    json parties = Pick("line_ups", index);
    // With 8 line-ups of 3 parties, the rivals 2, 10 and 18 share a line-up, and begin with its
    // parties 0, 1 and 2.
    int first = index / static_cast<int>(Rules()["line_ups"].size()) % static_cast<int>(parties.size());
    std::rotate(parties.begin(), parties.begin() + first, parties.end());
    return parties;
}

static DeckData Deck(ePartyType type, const json& party)
{
    return {type, party[0], party[1], party[2], party[3], party[4]};
}

static int IndexOf(int viewerId) { return viewerId - People::FIRST_VIEWER_ID + 1 - FIRST_ID; }

// As in people.json
static json Describe(int index)
{
    json characters = json::array();
    for (const json& party : LineUpOf(index))
        characters.insert(characters.end(), party.begin(), party.end());
    // With 15 characters, rival 3 begins with number 21 % 15 = 6. As 7 and 15 have no common
    // factor, 15 rivals in a row begin at 15 different places.
    auto favorite = characters.begin() + index * 7 % static_cast<int>(characters.size());   // who comes first
    std::rotate(characters.begin(), favorite, characters.end());
    return {{"id", FIRST_ID + index},         {"name", NameOf(index)},    {"level", LevelOf(index)},
            {"emblem", 10000001 + index % 6}, {"characters", characters}, {"comment", Pick("comments", index)}};
}

static void LineUp(Player rival)
{
    constexpr int LEVEL_OF_FIVE = 4;   // whoever has hardly begun has only three characters
    json parties = LineUpOf(IndexOf(rival.viewerId));
    auto decks = rival.Read<Parties>();
    // A copy, so that the zeros below leave the party for the grand arena whole.
    json first = parties[0];
    if (LevelOf(IndexOf(rival.viewerId)) < LEVEL_OF_FIVE)
        first[3] = first[4] = 0;
    decks.deckList.Add(Deck(ePartyType::ARENA_DEF, first));
    for (int i = 0; i < 3; i++)
        decks.deckList.Add(Deck(ePartyType(static_cast<int>(ePartyType::GRAND_ARENA_DEF_1) + i), parties[i]));
    rival.Write(decks);
}

void ArenaPeople::Expect(Players& players, List<int> viewerIds)
{
    // Leaves only those who have still to become players. LineUp adds to the decks, so doing it
    // twice for somebody would give him each deck twice.
    viewerIds.RemoveAll(
        [&](int viewerId) { return !People::IsOneOfThem(viewerId) || players.FindByViewerId(viewerId); });
    if (viewerIds.IsEmpty())
        return;
    json people = json::array();
    for (int viewerId : viewerIds)
        people.push_back(Describe(IndexOf(viewerId)));
    People::MoveIn(players.database, people.dump());
    // Only after MoveIn is there a player to give decks to.
    for (int viewerId : viewerIds)
        LineUp(*players.FindByViewerId(viewerId));
}

Player ArenaPeople::Meet(Players& players, int viewerId)
{
    Expect(players, {viewerId});
    return *players.FindByViewerId(viewerId);
}
