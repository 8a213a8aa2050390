// The parties that players choose.
#include "data/UnitData.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/MyPartyRequests.h"
#include "outgame/party/MyPartyUtility.h"
#include "server/Api.h"
#include "server/Lobbies.h"

// The part of a player's saved data that holds his parties. Store leaves at most one deck for each
// DeckNumber it is given.
struct Decks {
    void Fields(FieldList& list);
    List<DeckData> deckList;
};
FIELDS(Decks, deckList)

struct Owned {
    void Fields(FieldList& list);
    List<Shared<UnitData>> unitList;
};
FIELDS(Owned, unitList)

static constexpr int LENT_UNIT = 1;

// Takes each wanted id out of a list of what the player has, so an id that is asked for twice
// isn't found the second time. With units 7 and 8, the party 7, 0, 8 passes, as 0 is an empty
// place, but 7, 7 is refused.
static void CheckOwned(Visit& visit, const List<int>& unitIds)
{
    // The lent unit may go once, though unitList needn't hold it.
    List<int> left{LENT_UNIT};
    for (const Shared<UnitData>& unit : visit.player.Read<Owned>().unitList)
        left.Add(unit->Id);
    for (int id : unitIds)
        if (id != 0 && !left.Remove(id))   // nobody goes twice
            throw Refusal("You don't have all of these characters.");
}

// Replaces the decks that have the same numbers. The changes are made on a copy that is written
// after the loop, so a Refusal for one deck leaves the saved ones as they were. Where a number
// comes twice, the later deck stays.
static void Store(Visit& visit, const List<DeckData>& changed)
{
    auto decks = visit.player.Read<Decks>();
    for (const DeckData& deck : changed) {
        CheckOwned(visit, deck.UnitIds());
        decks.deckList.RemoveAll([&](const DeckData& old) { return old.DeckNumber == deck.DeckNumber; });
        decks.deckList.Add(deck);
    }
    visit.player.Write(decks);
}

static DeckData MakeDeck(int number, List<int> units)
{
    // The line below needs five places, however many ids a list from the game has.
    units.Resize(5);
    return {static_cast<ePartyType>(number), units[0], units[1], units[2], units[3], units[4]};
}

static void DeckUpdate(Visit& visit, const DeckUpdatePostParam& deck)
{
    Store(visit, {MakeDeck(deck.deckNumber,
                           {deck.unitId1, deck.unitId2, deck.unitId3, deck.unitId4, deck.unitId5})});
    // A refused party doesn't get here, since Store throws.
    if (deck.deckNumber == static_cast<int>(ePartyType::COOP))
        Lobbies::TakeParty(visit);
}

static void ClanBattleDeck(Visit& visit, const ClanBattleUpdateDeckPostParam& deck)
{
    Store(visit, {MakeDeck(static_cast<int>(ePartyType::CLAN_BATTLE),
                           {deck.unitId1, deck.unitId2, deck.unitId3, deck.unitId4, deck.unitId5})});
}

static void DeckUpdateList(Visit& visit, const DeckUpdateListPostParam& request)
{
    // One call of Store for the whole list, so either all of these decks are saved or none.
    List<DeckData> decks;
    for (const DeckListData& deck : request.deckList)
        decks.Add(MakeDeck(deck.deckNumber, deck.unitList));
    Store(visit, decks);
}

static void FavoriteUnit(Visit& visit, const ProfileFavoriteUnitPostParam& request)
{
    CheckOwned(visit, {request.unitId});
    auto profile = visit.player.Read<Profile>();
    profile.userInfo.FavoriteUnitId = request.unitId;
    visit.player.Write(profile);
}

struct SavedParties {
    void Fields(FieldList& list);
    List<UserMyParty> userMyParty;
    List<UserMyPartyTab> userMyPartyTab;
};
FIELDS(SavedParties, userMyParty, userMyPartyTab)

static void RequirePlace(int tabNumber, int partyNumber = 1)
{
    using namespace MyPartyDefine;
    // Tabs and parties count from 1. A caller that has only a tab leaves partyNumber at 1, which
    // passes.
    if (tabNumber < 1 || tabNumber > MY_PARTY_MAX_TAB || partyNumber < 1 || partyNumber > MY_PARTY_MAX_LIST)
        throw Refusal("There is no such place for a party.");
}

static void SetMyParty(Visit& visit, const SetMyPartyPostParam& request)
{
    UserMyParty party{request.tabNumber, request.partyNumber, request.partyLabelType, request.partyName,
                      request.unitId1, request.unitId2, request.unitId3, request.unitId4, request.unitId5};
    RequirePlace(party.TabNumber, party.PartyNumber);
    CheckOwned(visit, MyPartyUtility::GetUnitIdList(party));
    auto saved = visit.player.Read<SavedParties>();
    // Tab and number together make the place, so a party in the same tab with another number
    // stays.
    saved.userMyParty.RemoveAll([&](const UserMyParty& old) {
        return old.TabNumber == party.TabNumber && old.PartyNumber == party.PartyNumber;
    });
    saved.userMyParty.Add(party);
    visit.player.Write(saved);
}

static void SetMyPartyTab(Visit& visit, const SetMyPartyTabPostParam& request)
{
    RequirePlace(request.tabNumber);
    auto saved = visit.player.Read<SavedParties>();
    // The name is kept apart from the tab's parties, so they stay as they are.
    saved.userMyPartyTab.RemoveAll([&](const UserMyPartyTab& old) { return old.TabNumber == request.tabNumber; });
    saved.userMyPartyTab.Add({request.tabNumber, request.tabName});
    visit.player.Write(saved);
}

void AddPartyAnswers(Api& api)
{
    api.Add("my_party/set_party", SetMyParty);
    api.Add("my_party/set_tab", SetMyPartyTab);
    api.Add("profile/favorite_unit", FavoriteUnit);
    api.Add("deck/update", DeckUpdate);
    api.Add("clan_battle/update_deck", ClanBattleDeck);
    api.Add("deck/update_list", DeckUpdateList);
}
