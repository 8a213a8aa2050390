/*
 * Decides whether a rise in level opens the third floor, and if so gives it a party. OpenBetween
 * compares the levels with the master data, replaces any party that the floor already had, and
 * writes the decks back to the player. PartyBesides picks units who aren't in the parties of the
 * two lower floors.
 */
#include "server/ThirdFloor.h"

#include "data/DeckRecords.h"
#include "data/UnitData.h"
#include "data/eSystemId.h"
#include "server/MasterBook.h"

namespace {

struct RoomParties {
    void Fields(FieldList& list);

    List<DeckData> deckList;
};

struct Housemates {
    void Fields(FieldList& list);

    List<UnitData> unitList;
};

}

FIELDS(RoomParties, deckList)
FIELDS(Housemates, unitList)

// Those who live on no other floor have moved in before the player.
static DeckData PartyBesides(const List<DeckData>& others, const Player& player)
{
    List<int> housed, units;
    for (const DeckData& other : others)
        if (other.DeckNumber == ePartyType::ROOM_GROUND_FLOOR || other.DeckNumber == ePartyType::ROOM_SECOND_FLOOR)
            housed.AddRange(other.UnitIds());
    for (const UnitData& unit : player.Read<Housemates>().unitList)
        if (!housed.Contains(unit.Id))
            units.Add(unit.Id);
    // Five places are needed below: of seven free units the first five move in, and with three the
    // last two places are filled up by Resize.
    units.Resize(5);
    return {ePartyType::ROOM_THIRD_FLOOR, units[0], units[1], units[2], units[3], units[4]};
}

List<ReleaseContentData> ThirdFloor::OpenBetween(int levelBefore, int level, Visit& visit)
{
    constexpr int FLOOR = static_cast<int>(eSystemId::ROOM_3F);
    int opening = MasterBook().NumberOf("SELECT team_level FROM content_release_data WHERE system_id = ", FLOOR);
    // Opens only on the step across the level: if it opens at 20, going from 19 to 21 opens it,
    // but from 20 to 21 doesn't, so it happens once.
    if (opening <= levelBefore || opening > level)
        return {};
    auto parties = visit.player.Read<RoomParties>();
    // Without this the player would have two parties for the same floor.
    parties.deckList.RemoveAll([](const DeckData& party) { return party.DeckNumber == ePartyType::ROOM_THIRD_FLOOR; });
    DeckData party = PartyBesides(parties.deckList, visit.player);
    parties.deckList.Add(party);
    visit.player.Write(parties);
    return {{FLOOR, {party}}};
}
