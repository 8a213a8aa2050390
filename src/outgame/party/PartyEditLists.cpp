// The lists of a party edit: how they are sorted, what a tap on a unit that can't be chosen says, and the ways from a
// unit or a party to more of it.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanBattleRecords.h"
#include "data/DungeonRecords.h"
#include "data/TowerRecords.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "outgame/party/PartsCommonPartyEditAbstract.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"

// Rebuilds scrollUnitIdArray with the ids of the player's units in the new order. The count it
// returns is what the scroll controller is told.
int PartsCommonPartyEditAbstract::onSortScrollView(const UnitSort::Order& order)
{
    scrollUnitIdArray.Clear();
    for (const auto& unit : UnitSort::SortUnit(order, UserData::Instance()->UnitParameterDictionary))
        scrollUnitIdArray.Add(unit.key);
    return scrollUnitIdArray.Count();
}

void PartsCommonPartyEditAbstract::onBaseSortScrollView(const UnitSort::Order& order)
{
    // The ids are sorted while the argument is worked out, so the array is in its new order before
    // the controller starts on it.
    scrollController->SortExec(onSortScrollView(order), order.type);
    editPlate->SetSortType(order.type);
    saveSortInfo(order);
}

void PartsCommonPartyEditAbstract::onBaseSortSupportScrollView(const UnitSort::Order& order)
{
    supportScrollController->SortExec(onSortSupportScrollView(order), order.type);
    editPlate->SetSortType(order.type);
    UnitSort::Order saved = order;
    // The priority chosen for this list isn't kept. In the tower the stored one is written back
    // unchanged; other party types store DISABLE.
    saved.priority = partyType == ePartyType::TOWER ? saveDataMgr->GetPartyEditPriorityType(partyType)
                                                    : UnitSort::ePriorityType::DISABLE;
    saveSortInfo(saved);
}

// Just one of the two lists is active at a time.
void PartsCommonPartyEditAbstract::onSupport(bool isSupport)
{
    supportScrollController->SetActive(isSupport);
    scrollController->SetActive(!isSupport);
}

// The sorting is kept by partyType, so both lists of an edit share one entry, and the one sorted
// last decides the type and the order.
void PartsCommonPartyEditAbstract::saveSortInfo(const UnitSort::Order& order)
{
    saveDataMgr->SetPartyEditSortType(partyType, order.type);
    saveDataMgr->SavePartyEditSortOrder(partyType, order.order);
    saveDataMgr->SetPartyEditPriorityType(partyType, order.priority);
}

// Turns the label on an icon into the sentence that a tap on it shows. An empty string means that
// there is nothing to say, so a new label stays silent until it has a case here.
static std::string WhyDisabled(eUnitIconBottomLabel label)
{
    const InitSettingParameter& settings = *UserData::Instance()->InitSettingParameter;
    auto tooHigh = [](int band) { return ConstText::Format(eTextId::PARTY_EDIT_TEAMLV_UPPER_LIMIT_BEYOND, band); };
    // The text for too low a level names the mode as well as the level; the one for too high a
    // level takes only the band.
    auto tooLow = [](eTextId mode, int level) {
        return ConstText::Format(eTextId::PARTY_EDIT_LOWER_LIMIT_LV, ConstText::Name(mode), level);
    };
    switch (label) {
        using enum eUnitIconBottomLabel;
    case RETIRE:                        return ConstText::Name(eTextId::PARTY_EDIT_DIE);
    case OTHER_CLASS_ORGANIZED:         return ConstText::Name(eTextId::PARTY_EDIT_OTHER_CLASS);
    case SAME_UNIT_ORGANIZED:           return ConstText::Name(eTextId::PARTY_EDIT_SAME_UNIT);
    // The three share one text, which gets no number of the party.
    case PARTY_1:
    case PARTY_2:
    case PARTY_3:                       return ConstText::Name(eTextId::PARTY_EDIT_PARTY);
    case FLOOR_1:
    case FLOOR_2:
    case FLOOR_3:                       return ConstText::Name(eTextId::PARTY_EDIT_FLOOR);
    case SUPPORT_COUNT_MAX:             return ConstText::Name(eTextId::CLAN_BATTLE_ONLY_COUNT_MAX);
    case SELECT_LIMIT:
    case PRODUCTION_USED:               return ConstText::Name(eTextId::PARTY_EDIT_SUPPORT_USED);
    case UPPER_LIMIT_LEVEL:             return ConstText::Name(eTextId::PARTY_EDIT_TEAMLV);
    case UPPER_LIMIT_LEVEL_DUNGEON:     return tooHigh(settings.DungeonSetting->SupportLvBand);
    case UPPER_LIMIT_LEVEL_CLAN_BATTLE: return tooHigh(settings.ClanBattleSetting->SupportLvBand);
    case UPPER_LIMIT_LEVEL_TOWER:       return tooHigh(settings.TowerSetting->SupportLvBand);
    // The dungeon has a border level of its own, while clan battles and the tower share that of
    // ClanBattleUtil. PartyCondition compares with the same values, so the number shown is the one
    // that was tested.
    case LOWER_LIMIT_LEVEL:             return tooLow(eTextId::DUNGEON, settings.DungeonSetting->BorderUnitLevel);
    case LOWER_LIMIT_LEVEL_CLAN_BATTLE:
        return tooLow(eTextId::CLAN_BATTLE, ClanBattleUtil::BorderUnitLevel());
    case LOWER_LIMIT_LEVEL_TOWER:       return tooLow(eTextId::TOWER, ClanBattleUtil::BorderUnitLevel());
    case USED:                          return ConstText::Name(eTextId::CLAN_BATTLE__USED);
    case CLANBATTLE_RESURRECTION:
        return ConstText::Format(eTextId::CLAN_BATTLE_RECOVERY_NOTIFICATION,
                                 settings.ClanBattleSetting->CanUseHpBorder);
    case SAME_CHARA_ORGANIZED:          return ConstText::Name(eTextId::PARTY_EDIT_SAME_CHARA);
    case FLOOR_1_SAME_CHARA:
    case FLOOR_2_SAME_CHARA:
    case FLOOR_3_SAME_CHARA:            return ConstText::Name(eTextId::SAME_CHARA_OTHER_FLOOR);
    case SAME_FLOOR_CHARA:              return ConstText::Name(eTextId::PARTY_EDIT_SAME_CHARA_SELECTED);
    case USED_LIMIT:                    return ConstText::Name(eTextId::TOWER_USED_UNIT_NUM_LIMIT);
    case SUPPORT_LOCK:                  return ConstText::Name(eTextId::CLAN_BATTLE_INVALID_SUPPORT_LOCK);
    case SUPPORT_PARTY_1:
    case SUPPORT_PARTY_2:
    case SUPPORT_PARTY_3:               return ConstText::Name(eTextId::PARTY_EDIT_SUPPORT_SELECTED_PARTY);
    case TAKE_OVER_PARTY_LOCK:          return ConstText::Name(eTextId::IN_CLAN_BATTLE_CARRY_OVER_PARTY_EDIT_TEXT);
    default:                            return "";
    }
}

void PartsCommonPartyEditAbstract::onDisabledClickScrollViewUnitIcon(UnitIcon& icon)
{
    // A check mark shows a member. He has to come out by a tap even when his label would keep him
    // from being chosen again.
    if (icon.IsCheck())
        return onClickEditUnitIcon(icon);
    // Labels without a text, such as NONE, open no window.
    if (std::string reason = WhyDisabled(icon.BottomSpriteType()); !reason.empty())
        viewMgr->OpenNoticeWindow(reason);
}

void PartsCommonPartyEditAbstract::onLongPressUnitIcon(UnitIcon& icon)
{
    // The profile is opened by unit id alone, so it is only for the player's own: borrowed units
    // carry their owner's id, and an empty place has unit id 0.
    if (icon.OtherUserViewerId == 0 && icon.UnitId() != 0)
        Dialogs::OpenUnitProfileDialog(icon.UnitId());
}

void PartsCommonPartyEditAbstract::onClickMyPartyButton(eMyPartyButtonType type)
{
    // Both kinds of button end here. The plate is emptied first, so that the saved party replaces
    // the members instead of joining them.
    Action<const List<int>&> take = Bind(this, [this](const List<int>& unitIds) {
        editPlate->ClearNowMemberUnitIdList();
        UpdatePartyEdit(unitIds);
    });
    // A called party needs neither the mode nor the other parties, so it leaves before they are
    // gathered.
    if (type == eMyPartyButtonType::CALL)
        return Dialogs::OpenDialogMyPartyCall(take);
    // Who fights in one of the other parties can't come here. The party that is edited gives way.
    Dictionary<eSelectParty, List<int>> others = partyUnitIdListDic;
    // With PARTY_2 being edited, the list gets the members of PARTY_1 and PARTY_3 and an empty
    // PARTY_2. Otherwise a saved party would lose the units that it shares with the one it
    // replaces.
    others[nowSelectParty].Clear();
    Dialogs::OpenDialogMyPartyListOrganize(PartyEditType, others, towerTempData, take);
}
