/*
 * Keeps the player's parties as lists of unit ids by party type, with 0 for an empty place, and
 * his saved parties in numbered tabs. Decks are written through SetPartyUnitIdArray, which gives
 * the list its fixed length. Readers go through FindPartyUnitIdArray, which may first build grand
 * arena parties from the owned units or answer with the quest's party instead. Total power and the
 * comparison of parties use that lookup too, so they see the same substitutes as any other caller.
 */
#include "data/DeckRecords.h"
#include "data/MyPartyInfo.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "player/UserData.h"

using UnitDefine::PARTY_UNIT_NUM;

static bool HasUnit(const List<int>& unitIds)
{
    for (int unitId : unitIds)
        if (unitId)
            return true;
    return false;
}

// A stored party of nothing but zeros counts as not registered, so a cleared party gets the same
// substitutes as one that was never set.
bool UserData::IsPartyRegistered(ePartyType type) const
{
    const List<int>* party = partyDictionary.TryGet(type);
    return party && HasUnit(*party);
}

void UserData::SetPartyUnitIdArray(ePartyType type, const List<int>& unitIds)
{
    // Works on a copy, so the caller's list keeps its length. Ids beyond PARTY_UNIT_NUM are cut
    // off.
    List<int> party = unitIds;
    party.Resize(PARTY_UNIT_NUM);
    partyDictionary.Set(type, party);
}

void UserData::SetDeckData(const DeckData& deck) { SetPartyUnitIdArray(deck.DeckNumber, deck.UnitIds()); }

// Leaves a stored party alone. The key decides here and not the units, so even a cleared party is
// kept, while SetDeckData would overwrite it.
void UserData::AddDeckData(const DeckData& deck)
{
    if (!partyDictionary.ContainsKey(deck.DeckNumber))
        SetDeckData(deck);
}

void UserData::UpdateDeckList(const List<DeckData>& decks)
{
    for (const DeckData& deck : decks)
        SetDeckData(deck);
}

void UserData::ClearPartyUnitIdArray(ePartyType type) { SetPartyUnitIdArray(type, {}); }

List<int> UserData::FindPartyUnitIdArray(ePartyType type)
{
    switch (type) {
    case ePartyType::GRAND_ARENA_1:
    case ePartyType::GRAND_ARENA_2:
    case ePartyType::GRAND_ARENA_3:
        // All three parties of the group are built from its first type, whichever of them was
        // asked for.
        if (!IsPartyRegistered(type))
            initGrandArenaParty(ePartyType::GRAND_ARENA_1, type == ePartyType::GRAND_ARENA_1);
        break;
    case ePartyType::GRAND_ARENA_DEF_1:
    case ePartyType::GRAND_ARENA_DEF_2:
    case ePartyType::GRAND_ARENA_DEF_3:
        if (!IsPartyRegistered(type))
            initGrandArenaParty(ePartyType::GRAND_ARENA_DEF_1, type == ePartyType::GRAND_ARENA_DEF_1);
        break;
    case ePartyType::ARENA_DEF:
    case ePartyType::STORY:
    case ePartyType::FAVORITE:
    case ePartyType::COOP:
    case ePartyType::REPLAY:
    case ePartyType::INVALID_VALUE:
        // Only the lookup below moves to the quest's party; nothing is stored under the type that
        // was asked for.
        if (!IsPartyRegistered(type))
            type = ePartyType::QUEST;
        break;
    default:
        break;
    }
    return partyDictionary.Get(type, List<int>(PARTY_UNIT_NUM));
}

// Three parties for a player who has none for the grand arena yet. The quest's party stays together, but it is only the
// first one's when that is asked for. The others take the strongest units in turn.
void UserData::initGrandArenaParty(ePartyType first, bool isFirstWanted)
{
    List<Shared<UnitParameter>> units;
    for (const auto& [unitId, unit] : UnitParameterDictionary)
        units.Add(unit);
    // Strongest first. Both ways of sharing out below rely on this order.
    units.Sort([](const auto& a, const auto& b) { return a->UniqueData->Power > b->UniqueData->Power; });

    List<int> parties[3];
    // One or two units get a party each, whatever the quest's party holds: two units give
    // {strongest}, {second} and an empty third.
    if (units.Count() <= 2)
        for (int i = 0; i < units.Count(); i++)
            parties[i].Add(units[i]->UniqueData->Id);
    else {
        List<int> questParty = partyDictionary.Get(ePartyType::QUEST, {});
        if (isFirstWanted)
            parties[0] = questParty;
        // Taken out even if the first party stays empty, so that a unit of the quest's party never
        // turns up in the second or third.
        units.RemoveAll([&](const auto& unit) { return questParty.Contains(unit->UniqueData->Id); });
        // Places 0, 2, 4 of the remaining order go to the second party and 1, 3, 5 to the third,
        // which keeps the two about equally strong. The limit leaves neither with more than
        // PARTY_UNIT_NUM units.
        for (int i = 0; i < std::min(units.Count(), 2 * PARTY_UNIT_NUM); i++)
            parties[1 + i % 2].Add(units[i]->UniqueData->Id);
    }
    // Needs the three types of a group to have consecutive enum values, starting with first.
    for (int i = 0; i < 3; i++)
        partyDictionary.Set(ePartyType(static_cast<int>(first) + i), parties[i]);
}

// Up to the first empty place; 0 with a unit that he hasn't got.
int UserData::CalcTotalPower(ePartyType type)
{
    // With the ids {11, 12, 0, 13} and powers of 300 and 200 for the first two, the result is 500;
    // 13 comes after the gap and is not counted.
    int power = 0;
    for (int unitId : FindPartyUnitIdArray(type)) {
        if (!unitId)
            break;
        if (!IsMyUnit(unitId))
            return 0;
        power += UnitParameterDictionary[unitId]->UniqueData->Power;
    }
    return power;
}

// A unitIds that is too short is read as if zeros followed: {11, 12} matches a stored {11, 12, 0,
// 0}. Order matters, so the same units in other places are a different party.
bool UserData::CheckSameParty(ePartyType type, const List<int>& unitIds)
{
    List<int> party = FindPartyUnitIdArray(type);
    for (int i = 0; i < party.Count(); i++)
        if (party[i] != (i < unitIds.Count() ? unitIds[i] : 0))
            return false;
    return true;
}

bool UserData::IsExistDeckRoom3F() const { return partyDictionary.ContainsKey(ePartyType::ROOM_THIRD_FLOOR); }

// The server sends only those that were ever saved.
void UserData::initUserMyParty(const List<UserMyPartyTab>& tabs, const List<UserMyParty>& parties)
{
    UserMyPartyDic.Clear();
    UserMyPartyEmptyDic.Clear();
    // First every tab and place gets a blank record, so that screens find a full grid whatever the
    // server sent. Tab and party numbers start at 1, the list's indices at 0.
    for (int number = 1; number <= MyPartyDefine::MY_PARTY_MAX_TAB; number++) {
        auto tab = MakeShared<MyPartyInfo>();
        tab->Tab = MakeShared<UserMyPartyTab>();
        tab->Tab->TabNumber = number;
        for (int i = 1; i <= MyPartyDefine::MY_PARTY_MAX_LIST; i++) {
            auto blank = MakeShared<UserMyParty>();
            blank->TabNumber = number;
            blank->PartyNumber = i;
            tab->Party.Add(blank);
        }
        UserMyPartyDic.Add(number, tab);
    }
    for (const UserMyPartyTab& tab : tabs)
        if (auto known = UserMyPartyDic.TryGet(tab.TabNumber))
            *(*known)->Tab = tab;
    // Party number 3 lands at index 2. Records for an unknown tab or a number outside the list are
    // dropped.
    for (const UserMyParty& party : parties) {
        auto tab = UserMyPartyDic.TryGet(party.TabNumber);
        if (tab && party.PartyNumber >= 1 && party.PartyNumber <= MyPartyDefine::MY_PARTY_MAX_LIST)
            *(*tab)->Party[party.PartyNumber - 1] = party;
    }
    // Has to come after the server's records are in, as only places still blank are listed. A full
    // tab gets an empty list, not a missing key.
    for (const auto& [number, tab] : UserMyPartyDic) {
        List<int>& blank = UserMyPartyEmptyDic.Add(number, {});
        for (const Shared<UserMyParty>& party : tab->Party)
            if (party->IsBlankParty())
                blank.Add(party->PartyNumber);
    }
}
