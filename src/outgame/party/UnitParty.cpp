/*
 * Keeps the rules for parties of units: their order, the ban on having a character twice, the
 * removal and price of a lent unit, and the test for an empty party. A lent unit stands in a party
 * as DISPATCH_UNIT_ID, so IsPartySameChara and CheckPartySameCharaRemove take its real id
 * separately. Removing a lent unit changes the party in UserData first and then sends that same
 * list to the server. The same-character checks only return new lists, and storing them is up to
 * the caller.
 */
#include "outgame/party/UnitParty.h"

#include "data/ClanBattleRecords.h"
#include "data/CoopPartyRecords.h"
#include "data/DungeonRecords.h"
#include "data/MissionDefine.h"
#include "data/TowerRecords.h"
#include "data/UnitDataForView.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterCharaIdentity.h"
#include "data/master/unit/MasterUnitData.h"
#include "network/ApiManager.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/PartyDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "rules/UnitSort.h"
#include "ui/dialog/DialogManager.h"

using UnitDefine::DISPATCH_UNIT_ID;

static MasterCharaIdentity& Characters() { return *MasterDataManager::Instance()->masterCharaIdentity; }

// Both ids need master data, as the records are dereferenced at once. The overloads that sort by
// id come through here, so the same holds for their units.
bool UnitUtility::IsInFrontOf(int unitId, int otherId)
{
    auto& units = *MasterDataManager::Instance()->masterUnitData;
    return UnitSort::IsBefore(*units.Get(unitId), *units.Get(otherId));
}

void UnitUtility::SortPartyByPosition(List<int>& unitIds) { unitIds.Sort(IsInFrontOf); }
void UnitUtility::SortPartyByPosition(List<Shared<UnitParameter>>& units)
{
    units.Sort([](const auto& a, const auto& b) { return UnitSort::IsBefore(*a->MasterData, *b->MasterData); });
}

// The member pointer says where a type keeps its unit id, which lets one comparison serve types
// that call it Id or UnitId.
template <class Unit>
static void SortById(List<Shared<Unit>>& units, int Unit::* id)
{
    units.Sort([id](const auto& a, const auto& b) { return UnitUtility::IsInFrontOf((*a).*id, (*b).*id); });
}

void UnitUtility::SortPartyByPosition(List<Shared<UnitDataForView>>& units) { SortById(units, &UnitDataForView::Id); }
void UnitUtility::SortPartyByPosition(List<Shared<DungeonUnit>>& units) { SortById(units, &DungeonUnit::UnitId); }
void UnitUtility::SortPartyByPosition(List<Shared<TowerUnit>>& units) { SortById(units, &TowerUnit::UnitId); }
void UnitUtility::SortPartyByPosition(List<Shared<ReplayUnitDataForView>>& units)
{
    SortById(units, &ReplayUnitDataForView::Id);
}
void UnitUtility::SortPartyByPosition(List<Shared<UserCoopUnitParam>>& units)
{
    // Naming the type keeps it from being deduced from the member pointer as well, which would
    // disagree with the list if UnitId came from a base class.
    SortById<UserCoopUnitParam>(units, &UserCoopUnitParam::UnitId);
}

// The others move up.
static List<int> StoreWithoutSupport(ePartyType type)
{
    List<int> party = UserData::Instance()->FindPartyUnitIdArray(type);
    party.RemoveAll([](int unitId) { return unitId == DISPATCH_UNIT_ID; });
    // Removal shortens the list, while the caller reads party[0] to party[4], so the full length
    // is restored before storing.
    party.Resize(UnitDefine::PARTY_UNIT_NUM);
    UserData::Instance()->SetPartyUnitIdArray(type, party);
    return party;
}

void UnitUtility::RemoveSupportUnitFromParty(ePartyType type)
{
    List<int> party = StoreWithoutSupport(type);
    if (type == ePartyType::CLAN_BATTLE)
        return;   // its server forgets the lent unit by itself
    // The value of the party type doubles as the deck number, so changing the enum's values would
    // write to other decks.
    ApiManager::Instance()->AddDeckUpdatePostParam(
        {static_cast<int>(type), party[0], party[1], party[2], party[3], party[4]});
    ApiManager::Instance()->Exec();
}

void UnitUtility::RemoveSupportUnitFromParty(const List<ePartyType>& types)
{
    // Collects the parties into one request instead of sending one for each. There is no exception
    // for CLAN_BATTLE here: if it is among the types, it is sent too.
    List<DeckListData> decks;
    for (ePartyType type : types)
        decks.Add({static_cast<int>(type), StoreWithoutSupport(type)});
    ApiManager::Instance()->AddDeckUpdateListPostParam({decks});
    ApiManager::Instance()->Exec();
}

// With a coefficient of 2, a power of 15000 costs 30000.
int UnitUtility::GetRentalCostSupportUnit(int power, bool isDungeon)
{
    const InitSettingParameter& settings = *UserData::Instance()->InitSettingParameter;
    return power * (isDungeon ? settings.DungeonSetting->SupportRentalCostCoefficient
                              : settings.ClanBattleSetting->SupportRentalCostCoefficient);
}

// Tells whether adding addUnitId would put a character into the party twice. The player's setting
// may allow that, and isSettingIgnore makes the check strict regardless. Choosing the lent unit
// itself is no conflict.
bool UnitUtility::IsPartySameChara(const List<int>& party, int addUnitId, int supportUnitId, bool isSettingIgnore)
{
    bool isAllowed = SaveDataManager::Instance()->PartySameCharaPossible() && !isSettingIgnore;
    if (!UserData::Instance()->IsSameCharaHave || isAllowed || addUnitId == supportUnitId)
        return false;
    // The placeholder is swapped for the lent unit's real id, as the comparison needs an actual
    // character.
    for (int unitId : party)
        if (Characters().IsSameChara(unitId == DISPATCH_UNIT_ID ? supportUnitId : unitId, addUnitId))
            return true;
    return false;
}

static bool IsCharacterOnce(ePartyType type)
{
    switch (type) {
    case ePartyType::COOP:
    case ePartyType::CLAN_BATTLE:
    case ePartyType::RIZUZUZ:
    case ePartyType::TOWER:
    case ePartyType::TOWER_EX_1:
    case ePartyType::TOWER_EX_2:
    case ePartyType::TOWER_EX_3:
    case ePartyType::MY_PARTY_EDIT:
        return true;
    default:
        // A range over the enum's numeric values: a type inserted between these two falls under
        // the rule without being named here.
        return type >= ePartyType::QUEST && type <= ePartyType::GRAND_ARENA_DEF_3;
    }
}

static List<int> Without(List<int> party, const List<int>& removed)
{
    party.RemoveAll([&](int unitId) { return removed.Contains(unitId); });
    return party;
}

// No value means that the rule does not apply to this type, in which case the callback is not
// called. Otherwise a list comes back even if nothing was removed, and the callback hears whether
// the lent unit was among those taken out.
std::optional<List<int>> UnitUtility::CheckPartySameCharaRemove(const List<int>& party, ePartyType type,
                                                                int supportUnitId,
                                                                const std::function<void(bool)>& callback)
{
    if (!IsCharacterOnce(type))
        return std::nullopt;
    List<int> doubled = Characters().GetSameCharaList(party, supportUnitId);
    if (callback)
        callback(doubled.Contains(DISPATCH_UNIT_ID));
    return Without(party, doubled);
}

// Works in two steps: first doubles within a party go, then a character that also stands in a
// party with a lower number. If parties 1, 2 and 3 all hold the same character, party 1 keeps it
// and the other two lose it.
Dictionary<int, List<int>> UnitUtility::CheckAllPartySameCharaRemove(const Dictionary<int, List<int>>& parties)
{
    List<int> numbers;
    Dictionary<int, List<int>> single, result;
    for (const auto& [number, party] : parties) {
        numbers.Add(number);
        single.Add(number, Without(party, Characters().GetSameCharaList(party, 0)));
    }
    for (int i = numbers.Count() - 1; i >= 0; i--) {
        List<int> usedBefore;
        for (const auto& [charaType, unitId] : Characters().GetCharaTypeToUnitId(single[numbers[i]]))
            for (const auto& [number, party] : single)
                if (number < numbers[i] && Characters().GetCharaTypeToUnitId(party).ContainsKey(charaType))
                    usedBefore.AddIfNoContains(unitId);
        result.Add(numbers[i], Without(single[numbers[i]], usedBefore));
    }
    return result;
}

// isForceExec only lifts the tutorial condition; the other two still hold. When the dialog is not
// opened, closeCallback is not called, so a caller must not wait for it.
void UnitUtility::OpenFirstTimeSameCharaSettingDialog(const Action<>& closeCallback, bool isForceExec)
{
    auto save = SaveDataManager::Instance();
    if ((!isForceExec && TutorialState::IsActive()) || !UserData::Instance()->IsSameCharaHave ||
        !save->IsFirstTimeSameCharaSetting())
        return;
    // Cleared and saved before the dialog opens, so the question is not repeated if the game is
    // closed while it is showing.
    save->SetIsFirstTimeSameCharaSetting(false);
    save->Save();
    Dialogs::OpenSameSettingCharaDialog(closeCallback);
}

// True as soon as one slot holds a unit. A list of zeros counts as empty, as does one without
// slots.
bool UnitUtility::CheckPartyEdit(const List<int>& party)
{
    for (int unitId : party)
        if (unitId > 0)
            return true;
    return false;
}

// Returns the numbers of the parties without units: {1: [100101, 0], 2: [0, 0]} gives [2]. An
// empty result means that all are filled.
List<int> UnitUtility::CheckPartyListEdit(const Dictionary<int, List<int>>& parties)
{
    List<int> empty;
    for (const auto& [number, party] : parties)
        if (!CheckPartyEdit(party))
            empty.Add(number);
    return empty;
}

// Counts up to unitCount and then stops, so with 3 wanted and 10 fitting the answer is 3. It tells
// whether the goal is met, not how many units fit.
int UnitUtility::GetTargetConditionUnitCount(MissionDefine::UnitParameterType type, int condition, int unitCount)
{
    int count = 0;
    for (const auto& [unitId, unit] : UserData::Instance()->UnitParameterDictionary) {
        const UnitData& data = *unit->UniqueData;
        bool isRank = type == MissionDefine::UnitParameterType::PROMOTION;
        // The value must match exactly: a unit of rank 8 does not count for condition 7. Any type
        // but PROMOTION is judged by rarity.
        if ((isRank ? data.PromotionLevel : data.UnitRarity) == condition && ++count >= unitCount)
            break;
    }
    return count;
}
