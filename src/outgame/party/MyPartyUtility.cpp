/*
 * Reads, converts and checks saved parties, and makes the icons that show them. The parties live
 * in UserData: UserMyPartyDic has tabs and parties by tab number, and UserMyPartyEmptyDic has the
 * numbers of the blank parties of each tab. A party keeps its members in five separate fields,
 * which GetUnitIdList and SetUnitIdList turn into a list and back, with 0 for an empty place.
 * Other functions translate a battle category into a label, or decide whether a party may be saved
 * and, if not, why.
 */
#include "outgame/party/MyPartyUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/eBattleCategory.h"
#include "data/ePartyType.h"
#include "engine/text/Unicode.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/UnitDamageInfo.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"

using namespace MyPartyDefine;

static std::string NumberedName(eTextId name, int number)
{
    return ConstText::Format(eTextId::QUEST_FULL_NAME_FORMAT, ConstText::Name(name), number);
}

std::string MyPartyUtility::DefaultPartyName(int partyNumber) { return NumberedName(eTextId::PARTY_KANA, partyNumber); }

// Has to run after UserMyPartyDic has been filled. Only empty names are replaced, so running it
// again leaves the player's own names alone. The default names are set here without being sent to
// the server.
void MyPartyUtility::InitUserMyPartyName()
{
    for (const auto& [number, info] : UserData::Instance()->UserMyPartyDic) {
        if (info->Tab->TabName.empty())
            info->Tab->TabName = NumberedName(eTextId::EDIT, number);
        for (const Shared<UserMyParty>& party : info->Party)
            if (party->PartyName.empty())
                party->PartyName = DefaultPartyName(party->PartyNumber);
    }
}

// The label and the units are left as a new UserMyParty has them.
UserMyParty MyPartyUtility::GetBlankMyPartyData(int tabNumber, int partyNumber, const std::string& name)
{
    UserMyParty party;
    party.TabNumber = tabNumber;
    party.PartyNumber = partyNumber;
    party.PartyName = name;
    return party;
}

// Everything is copied first and the place and name are then written over it, so units and label
// come from the given party.
UserMyParty MyPartyUtility::MakeParty(int tabNumber, int partyNumber, const std::string& name, const UserMyParty& from)
{
    UserMyParty party = from;
    party.TabNumber = tabNumber;
    party.PartyNumber = partyNumber;
    party.PartyName = name;
    return party;
}

int MyPartyUtility::GetSetupPartyCount(const UserMyParty& party)
{
    int count = 0;
    // Empty places hold 0 and aren't counted: 11, 0, 12, 0, 0 gives 2.
    for (int unitId : GetUnitIdList(party))
        count += unitId > 0;
    return count;
}

List<int> MyPartyUtility::GetUnitIdList(const UserMyParty& party)
{
    return {party.UnitId1, party.UnitId2, party.UnitId3, party.UnitId4, party.UnitId5};
}

void MyPartyUtility::SetUnitIdList(UserMyParty& party, const List<int>& unitIds)
{
    int* places[] = {&party.UnitId1, &party.UnitId2, &party.UnitId3, &party.UnitId4, &party.UnitId5};
    // All five places are written, so no earlier member stays behind: the list 11, 12 gives 11,
    // 12, 0, 0, 0. Ids after the fifth are ignored.
    for (int i = 0; i < MY_PARTY_MAX_UNIT; i++)
        *places[i] = i < unitIds.Count() ? unitIds[i] : 0;
}

List<int> MyPartyUtility::CreateIdListFromMyPartyData(const UserMyParty& party, const Restrictions& restrictions)
{
    List<int> unitIds = GetUnitIdList(party);
    // Gaps close and the order stays: 11, 0, 12, 13, 0 with 12 restricted gives 11, 13.
    unitIds.RemoveAll([&](int unitId) { return unitId == 0 || restrictions.ContainsKey(unitId); });
    return unitIds;
}

Shared<UserMyPartyTab> MyPartyUtility::GetMyPartyTabFromTabIndex(int index)
{
    // The index counts from 0 and the dictionary from 1, so index 0 finds tab 1. The index must be
    // that of an existing tab, since any other is looked up as 0.
    return UserData::Instance()->UserMyPartyDic[GetFromTabIndex(index)]->Tab;
}

bool MyPartyUtility::IsMyPartyEmptyDataExist() { return !GetEmptyTabNameDic().IsEmpty(); }

List<UserMyPartyTab> MyPartyUtility::GetEmptyTabNameDic()
{
    List<UserMyPartyTab> tabs;
    // A tab is listed if at least one of its parties is blank; a full tab is left out, and with no
    // tab left IsMyPartyEmptyDataExist is false.
    for (const auto& [number, blank] : UserData::Instance()->UserMyPartyEmptyDic)
        if (!blank.IsEmpty())
            tabs.Add(*UserData::Instance()->UserMyPartyDic[number]->Tab);
    return tabs;
}

List<PartyNameParam> MyPartyUtility::GetEmptyPartyNameDic(int tabNumber)
{
    List<PartyNameParam> parties;
    auto user = UserData::Instance();
    // An unknown tab gives an empty list. The result follows the order of the blank numbers, which
    // are sorted upwards after each save.
    for (int number : user->UserMyPartyEmptyDic.Get(tabNumber, {}))
        for (const Shared<UserMyParty>& party : user->UserMyPartyDic[tabNumber]->Party)
            if (party->PartyNumber == number)
                parties.Add({number, party->PartyName});
    return parties;
}

eTextId MyPartyUtility::GetPlateButtonText(eMyPartyPlateType plate, eFunctionType function)
{
    switch (function) {
    case eFunctionType::ORGANIZE: return eTextId::MY_PARTY_ORGANIZE_BUTTON_TEXT;
    case eFunctionType::CLEAR:    return eTextId::MY_PARTY_CLEAR_BUTTON_TEXT;
    case eFunctionType::CALL:     return eTextId::MY_PARTY_CALL_THIS_BUTTON_TEXT;
    case eFunctionType::SELECT:   return eTextId::MY_PARTY_SELECT_BUTTON_TEXT;
    case eFunctionType::SAVE:     return eTextId::MY_PARTY_SAVE_THIS_BUTTON_TEXT;
    // The only text that depends on the plate: on COPY_PLATE the button picks where the copy goes,
    // elsewhere it starts the copying.
    case eFunctionType::COPY:
        return plate == eMyPartyPlateType::COPY_PLATE ? eTextId::MY_PARTY_COPY_HERE_BUTTON_TEXT
                                                      : eTextId::MY_PARTY_COPY_BUTTON_TEXT;
    default:                      return eTextId::NONE;
    }
}

// Replays and the tower rehearsal get the label of the content they belong to. A category that
// isn't listed gives NONE.
eContentType MyPartyUtility::GetLabelTypeFromBattleCategory(eBattleCategory category)
{
    switch (category) {
        using enum eBattleCategory;
    case QUEST:
    case TRAINING:
    case QUEST_REPLAY:
        return eContentType::QUEST;
    case RIZUZUZ_BATTLE:
    case RIZUZUZ_BOSS_BATTLE:
    case RIZUZUZ_SPECIAL_BATTLE:
        return eContentType::EVENT;
    case ARENA:
    case ARENA_REPLAY:
    case GRAND_ARENA:
    case GRAND_ARENA_REPLAY:
        return eContentType::ARENA;
    case CLAN_BATTLE:
        return eContentType::CLAN;
    case DUNGEON:
        return eContentType::DUNGEON;
    case TOWER:
    case TOWER_EX:
    case TOWER_REPLAY:
    case TOWER_EX_REPLAY:
    case TOWER_REHEARSAL:
        return eContentType::TOWER;
    default:
        return eContentType::NONE;
    }
}

// The result can be passed to GetLabelTypeFromBattleCategory: EVENT_BOSS becomes
// RIZUZUZ_BOSS_BATTLE and then the EVENT label, while an unknown type ends as NONE.
eBattleCategory MyPartyUtility::GetBattleCategoryFromClanChatType(eClanChatBattleType type)
{
    switch (type) {
        using enum eClanChatBattleType;
    case QUEST:         return eBattleCategory::QUEST;
    case ARENA:         return eBattleCategory::ARENA;
    case GRAND_ARENA:   return eBattleCategory::GRAND_ARENA;
    case DUNGEON:       return eBattleCategory::DUNGEON;
    case CLAN_BATTLE:   return eBattleCategory::CLAN_BATTLE;
    case EVENT_BOSS:    return eBattleCategory::RIZUZUZ_BOSS_BATTLE;
    case EVENT_SPECIAL: return eBattleCategory::RIZUZUZ_SPECIAL_BATTLE;
    case TOWER:         return eBattleCategory::TOWER;
    case TOWER_EX:      return eBattleCategory::TOWER_EX;
    default:            return eBattleCategory::INVALID_VALUE;
    }
}

int MyPartyUtility::MaxNameLength(eMyPartyNameEditType type)
{
    return type == eMyPartyNameEditType::MY_PARTY ? MAXIMUM_TEXT_NUM_PARTY : MAXIMUM_TEXT_NUM_CATEGORY;
}

bool MyPartyUtility::IsSubmitMyPartyInput(CustomUIInput& input, eMyPartyNameEditType type)
{
    // The check also sets the limit of the input, so the field and the test below use the same
    // maximum.
    input.SetCharacterLimit(MaxNameLength(type));
    // Taken with Utf16Length, not from the bytes of the string. A party name passes with 2 to 10,
    // a tab name with 2 to 6.
    int length = Utf16Length(input.Value());
    return length >= MINIMUM_TEXT_NUM && length <= MaxNameLength(type);
}

void MyPartyUtility::NotifyNameLimit(eMyPartyNameEditType type)
{
    ViewManager::Instance()->OpenNoticeWindow(
        eTextId::MY_PARTY_NAME_INPUT,
        ConstText::Format(eTextId::MY_PARTY_NAME_INPUT_LIMIT, MINIMUM_TEXT_NUM, MaxNameLength(type)));
}

// One unit of the player's own is enough; an empty list counts as not possessed.
static eMyPartySaveButtonStatus HasOwnUnit(const List<int>& unitIds)
{
    for (int unitId : unitIds)
        if (UserData::Instance()->IsMyUnit(unitId))
            return eMyPartySaveButtonStatus::ENABLE;
    return eMyPartySaveButtonStatus::NOT_POSSESSION;
}

eMyPartySaveButtonStatus MyPartyUtility::IsMyPartyButtonEnable(eBattleCategory category,
                                                               const List<Shared<UnitDamageInfo>>& damages,
                                                               const List<int>& unitIds, bool isPossessionCheck)
{
    // Here it matters whether the player has the units now, so they are compared by unit id and
    // not by who brought them into the battle.
    if (isPossessionCheck || IsReplay(category)) {
        // unitIds serve only when there are no damage entries; otherwise the list starts empty and
        // takes the units from the entries.
        List<int> fighters = damages.IsEmpty() ? unitIds : List<int>();
        for (const Shared<UnitDamageInfo>& damage : damages)
            fighters.Add(damage->unitId);
        return HasOwnUnit(fighters);
    }
    // Outside replays an entry with the player's own viewer id shows that not all the fighters
    // were lent. Without any entry the answer is SUPPORT_ONLY, whatever unitIds holds.
    for (const Shared<UnitDamageInfo>& damage : damages)
        if (damage && damage->viewerId == UserData::Instance()->UserInfo->ViewerId)
            return eMyPartySaveButtonStatus::ENABLE;
    return eMyPartySaveButtonStatus::SUPPORT_ONLY;
}

eMyPartySaveButtonStatus MyPartyUtility::CheckSaveButtonStatus(ePartyType type)
{
    // Neither an empty place nor the dispatched unit counts, so a party of nothing else can't be
    // saved.
    for (int unitId : UserData::Instance()->FindPartyUnitIdArray(type))
        if (unitId != 0 && unitId != UnitDefine::DISPATCH_UNIT_ID)
            return eMyPartySaveButtonStatus::ENABLE;
    return eMyPartySaveButtonStatus::SUPPORT_ONLY;
}

List<Ref<UnitIcon>> MyPartyUtility::CreateUnitIcons(const List<Ref<SceneObject>>& nodes, eUnitIconScale scale)
{
    List<Ref<UnitIcon>> icons;
    for (const Ref<SceneObject>& node : nodes) {
        icons.Add(
            ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, node));
        icons.Last()->SetNonCharacter();
        icons.Last()->SetScale(scale);
        // These icons are for display, so their buttons mustn't catch taps.
        icons.Last()->ButtonObject()->SetCollider(false);
    }
    return icons;
}

void MyPartyUtility::SetUnitIconData(const List<Ref<UnitIcon>>& icons, const List<int>& unitIds)
{
    // There must be at least as many icons as ids. Icons beyond the list keep what they showed, so
    // callers pass all five places, including the zeros.
    for (int i = 0; i < unitIds.Count(); i++)
        icons[i]->SetUnitIconForUserUnit(unitIds[i]);
}
