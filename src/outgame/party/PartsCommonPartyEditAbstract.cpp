/*
 * Holds the parties of an edit as lists of unit ids and keeps the plate, the unit list and the
 * decide button in step with them. A tap in the list adds a unit and a tap in the plate removes
 * one; both end in Refresh, which applies the rule on doubled characters before anything is
 * redrawn. SaveParties compares the lists with the player's stored parties, sends the differences
 * and stores them in the request's callback. The parts must be set before InitCommon, which calls
 * into the variant and then connects them.
 */
#include "outgame/party/PartsCommonPartyEditAbstract.h"

#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "network/ApiManager.h"
#include "outgame/party/DeckRequests.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/party/PartsPartyEditPaymentButton.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/UnitParty.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"

using UnitDefine::PARTY_UNIT_NUM;

// What the rule of one unit for each character means for a kind of party
struct PartsCommonPartyEditAbstract::SameCharaPartySetting {
    // Has an effect only together with IsAllPartyCheck: the check between the parties then runs
    // even if the player allows doubled characters.
    bool IsSettingIgnore;     // whatever the player has allowed
    // Doubles within the edited party are removed, unless the player allows them.
    bool IsSameCheck;
    bool IsAllPartyCheck;     // also between the parties
    // The party is sorted again after the check within it has removed units.
    bool IsChangeSort;
};

PartsCommonPartyEditAbstract::SameCharaPartySetting PartsCommonPartyEditAbstract::SettingOf(ePartyType type)
{
    switch (type) {
    case ePartyType::ROOM_GROUND_FLOOR:
    case ePartyType::ROOM_SECOND_FLOOR:
    case ePartyType::ROOM_THIRD_FLOOR:
        // Rooms are checked within the edited party, subject to the player's setting, and between
        // the parties whatever that setting is.
        return {true, true, true, false};
    case ePartyType::STORY:
    case ePartyType::FAVORITE:
    case ePartyType::REPLAY:
        // Neither check runs for these, so doubled characters stay in the party.
        return {true, false, false, false};
    default:
        return {false, true, false, true};
    }
}

PartsCommonPartyEditAbstract::PartsCommonPartyEditAbstract(ePartyEdit type)
    : PartyEditType(type), partyType(ePartyType::QUEST), disabledClickDecideText(eTextId::PARTY_EDIT_DECIDE_WARNING)
{
    FindManagers();
    // PartyUnitIdList looks parties up by key in a const method, so each of them gets an empty
    // list up front.
    for (eSelectParty party :
         {eSelectParty::PARTY_1, eSelectParty::PARTY_2, eSelectParty::PARTY_3, eSelectParty::SUPPORT})
        partyUnitIdListDic.Add(party, {});
}

void PartsCommonPartyEditAbstract::InitCommon()
{
    // The order matters. onInit lets the variant choose partyType and load its parties, which the
    // next two calls read. The callbacks have to be connected before RestoreSort, because that
    // makes the filter button run them. None of this could be done in the constructor, where the
    // variant's overrides aren't reachable yet.
    onInit();
    updateSelectMember();
    updateDecideButton();
    ConnectParts();
    RestoreSort();
    onInitAfterCommon();
}

void PartsCommonPartyEditAbstract::ConnectParts()
{
    using Self = PartsCommonPartyEditAbstract;
    // The payment button and the support list are optional and stay empty in modes without them.
    // The filter button, the plate and the main list are used unchecked, so every variant needs
    // those.
    if (paymentButton) {
        paymentButton->onClick = Bind(this, &Self::OnClickPayment);
        paymentButton->onClickDisable = Bind(this, &Self::OnClickPaymentDisable);
    }
    filterlingButton->sortCallback = Bind(this, &Self::onBaseSortScrollView);
    filterlingButton->myPartyButtonClickCallback = Bind(this, &Self::onClickMyPartyButton);
    editPlate->onClickUnitIconCallback = Bind(this, &Self::onClickEditUnitIcon);
    editPlate->onLongPressUnitIconCallback = Bind(this, &Self::onLongPressUnitIcon);
    scrollController->onClickUnitIconCallback = Bind(this, &Self::onClickScrollViewUnitIcon);
    scrollController->onUpdateUnitIconCallback = Bind(this, &Self::onUpdateUnitIcon);
    if (supportScrollController) {
        filterlingButton->supportSortCallback = Bind(this, &Self::onBaseSortSupportScrollView);
        filterlingButton->supportCallback = Bind(this, &Self::onSupport);
        supportScrollController->onClickUnitIconCallback = Bind(this, &Self::onClickSupportScrollViewUnitIcon);
        supportScrollController->onUpdateUnitIconCallback = Bind(this, &Self::onUpdateSupportUnitIcon);
    }
    for (auto list : {scrollController, supportScrollController})
        if (list) {
            list->onDisabledUnitIconCallback = Bind(this, &Self::onDisabledClickScrollViewUnitIcon);
            list->onLongPressUnitIconCallback = Bind(this, &Self::onLongPressUnitIcon);
        }
}

void PartsCommonPartyEditAbstract::RestoreSort()
{
    // The sort settings are kept for each partyType, so it must be final by now. The callbacks are
    // forced last, when type, order and priority are all in place.
    filterlingButton->InitSortType(saveDataMgr->GetPartyEditSortType(partyType));
    filterlingButton->InitSortOrder(saveDataMgr->GetPartyEditSortOrder(partyType));
    filterlingButton->InitPriorityType(saveDataMgr->GetPartyEditPriorityType(partyType));
    filterlingButton->ForceCallbackExec();
}

void PartsCommonPartyEditAbstract::SetSortOrder(int sortOrder)
{
    scrollController->SetSortOrder(sortOrder);
    if (supportScrollController)
        supportScrollController->SetSortOrder(sortOrder);
}

void PartsCommonPartyEditAbstract::DecideExec() { dialog->Decide(); }
void PartsCommonPartyEditAbstract::CancelExec() { dialog->Cancel(); }

void PartsCommonPartyEditAbstract::OnDisabledClickDecide() { viewMgr->OpenNoticeWindow(disabledClickDecideText); }

void PartsCommonPartyEditAbstract::updateDecideButton()
{
    // One unit is enough to decide. A variant with stricter conditions overrides this.
    dialog->SetDecideButtonEnable(!nowPartyUnitIdList().IsEmpty());
}

// The stored party ends at its first empty place.
void PartsCommonPartyEditAbstract::setPartyUnitIdList(ePartyType type, eSelectParty selected, bool isSort)
{
    // The type loaded last stays in partyType and selects both the rule on doubles and the saved
    // sort settings. A variant that loads several parties should mind the order.
    partyType = type;
    List<int>& party = partyUnitIdListDic[selected];
    party.Clear();
    for (int unitId : UserData::Instance()->FindPartyUnitIdArray(type)) {
        if (unitId == 0)
            return;
        party.Add(unitId);
    }
    if (isSort) {
        sortPartySearchAreaWidth(party);
        UserData::Instance()->SetPartyUnitIdArray(type, party);
    }
}

bool PartsCommonPartyEditAbstract::isSamePartyUnitList(ePartyType type, const List<int>& party) const
{
    return UserData::Instance()->CheckSameParty(type, party);
}

void PartsCommonPartyEditAbstract::sortPartySearchAreaWidth(List<int>& party)
{
    // The sorts in this class all go through this method, so an override changes the order
    // everywhere at once.
    UnitUtility::SortPartyByPosition(party);
}

bool PartsCommonPartyEditAbstract::AddMember(int unitId, bool isSort)
{
    List<int>& party = nowPartyUnitIdList();
    // A full party is refused before anything changes, so neither the lists nor the display need
    // to be restored.
    if (party.Count() >= PARTY_UNIT_NUM) {
        viewMgr->OpenNoticeWindow(eTextId::PARTY_EDIT_DECIDE_UNIT, PARTY_UNIT_NUM);
        return false;
    }
    party.Add(unitId);
    if (isSort)
        sortPartySearchAreaWidth(party);
    Refresh();
    return true;
}

void PartsCommonPartyEditAbstract::onClickScrollViewUnitIcon(UnitIcon& icon) { AddMember(icon.UnitId()); }

void PartsCommonPartyEditAbstract::onClickEditUnitIcon(UnitIcon& icon)
{
    // Taking a unit out leaves the others in their order, so no sort is needed.
    nowPartyUnitIdList().Remove(icon.UnitId());
    Refresh();
}

void PartsCommonPartyEditAbstract::UpdatePartyEdit(const List<int>& unitIds)
{
    List<int>& party = nowPartyUnitIdList();
    party = unitIds;
    // Gaps are closed here, not treated as the end: {101, 0, 102, 0, 0} becomes {101, 102}.
    // Refresh then applies the rule on doubles, so fewer units may remain than the saved party
    // had.
    party.RemoveAll([](int unitId) { return unitId == 0; });
    Refresh();
}

void PartsCommonPartyEditAbstract::Refresh()
{
    // This comes first because it may remove units, and the icons and the decide button must
    // reflect what is left.
    updateSelectMember();
    // Only the list on show is updated. The SUPPORT position therefore requires a
    // supportScrollController.
    bool isSupport = filterlingButton->Now().position == eUnitBattlePos::SUPPORT;
    (isSupport ? supportScrollController : scrollController)->ForceUpdateUnitIconParams();
    updateDecideButton();
}

void PartsCommonPartyEditAbstract::updateSelectMember()
{
    SameCharaPartySetting setting = SettingOf(partyType);
    if (UserData::Instance()->IsSameCharaHave) {
        // A clan battle party that can only be looked at is shown as it is, doubles included.
        bool isLocked = partyType == ePartyType::CLAN_BATTLE && allSelectLock;
        if (!saveDataMgr->PartySameCharaPossible() && setting.IsSameCheck && !isLocked) {
            bool isSupportRemoved = false;
            // The id 1 in the party only stands for a lent unit, so the real one is passed along
            // to have its character compared too.
            auto left = UnitUtility::CheckPartySameCharaRemove(nowPartyUnitIdList(), partyType, getSupportUnitId(),
                                                               [&](bool isRemoved) { isSupportRemoved = isRemoved; });
            if (left) {
                // The variant is told before the party is replaced, so an override can still
                // compare the old members with the new ones.
                resetAfterPartySetting(*left, isSupportRemoved);
                nowPartyUnitIdList() = *left;
                if (setting.IsChangeSort && left->Count() > 1)
                    sortPartySearchAreaWidth(nowPartyUnitIdList());
            }
        }
        // This stands outside the test of the player's setting on purpose: doubles between these
        // parties are removed even where doubles within one are allowed.
        if (setting.IsSettingIgnore && setting.IsAllPartyCheck)
            allPartyIntegrityCheck();
    }
    editPlate->SetSelectMember(nowPartyUnitIdList(), filterlingButton->Now().type);
    if (allSelectLock)
        editPlate->SetSelectMemberLock();
}

void PartsCommonPartyEditAbstract::allPartyIntegrityCheck()
{
    Dictionary<int, List<int>> parties;
    // Empty parties are left out of the check.
    for (const auto& [number, party] : partyUnitIdListDic)
        if (!party.IsEmpty())
            parties.Add(static_cast<int>(number), party);
    for (auto& [number, party] : UnitUtility::CheckAllPartySameCharaRemove(parties)) {
        List<int> left = party;
        // IsChangeSort has no say here; it governs only the check within one party. A single unit
        // needs no sorting.
        if (left.Count() > 1)
            sortPartySearchAreaWidth(left);
        partyUnitIdListDic[eSelectParty(number)] = left;
    }
}

void PartsCommonPartyEditAbstract::OfferSameCharaSetting()
{
    // The player's choice decides whether doubles may stay, so the party and its icons are
    // refreshed through the callback.
    UnitUtility::OpenFirstTimeSameCharaSettingDialog(Bind(this, &PartsCommonPartyEditAbstract::Refresh));
}

bool PartsCommonPartyEditAbstract::HasChara(const List<int>& party, const UnitIcon& icon)
{
    // Characters are compared, not unit ids: two different units of one character count as a
    // match.
    for (int unitId : party)
        if (UnitUtility::GetCharaId(unitId) == UnitUtility::GetCharaId(icon.UnitId()))
            return true;
    return false;
}

bool PartsCommonPartyEditAbstract::checkAllPartyCharaUsed(const UnitIcon& icon) const
{
    // The edited party is among these three, so a match alone doesn't mean that another party has
    // the character. Lent units under SUPPORT aren't searched.
    return HasChara(PartyUnitIdList(eSelectParty::PARTY_1), icon) ||
           HasChara(PartyUnitIdList(eSelectParty::PARTY_2), icon) ||
           HasChara(PartyUnitIdList(eSelectParty::PARTY_3), icon);
}

eUnitIconBottomLabel PartsCommonPartyEditAbstract::LabelOfSameChara(const UnitIcon& icon)
{
    // The first match wins. A character in both the edited party and another one gets
    // SAME_UNIT_ORGANIZED, and by the last test the edited party is ruled out, so a match there
    // comes from another.
    if (checkSameCharaUsed(icon))
        return eUnitIconBottomLabel::SAME_UNIT_ORGANIZED;
    if (UnitUtility::IsPartySameChara(nowPartyUnitIdList(), icon.UnitId(), getSupportUnitId()))
        return eUnitIconBottomLabel::SAME_CHARA_ORGANIZED;
    if (checkAllPartyCharaUsed(icon))
        return eUnitIconBottomLabel::OTHER_CLASS_ORGANIZED;
    return eUnitIconBottomLabel::NONE;
}

// The check mark comes first: alone it would set by itself whether the icon is disabled.
void PartsCommonPartyEditAbstract::Mark(UnitIcon& icon, eUnitIconBottomLabel label, bool isDisabled, bool isChecked)
{
    icon.SetBottomLabel(label);
    icon.SetCheck(isChecked);
    icon.SetDisable(isDisabled);
}

void PartsCommonPartyEditAbstract::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    icon.SetUnitIconForUserUnit(scrollUnitIdArray[index]);
    // Members are recognised by id before the characters are compared; otherwise each would match
    // its own character and be labelled as a double instead of checked.
    if (nowPartyUnitIdList().Contains(icon.UnitId()))
        return Mark(icon, eUnitIconBottomLabel::NONE, true, true);
    eUnitIconBottomLabel label = LabelOfSameChara(icon);
    Mark(icon, label, label != eUnitIconBottomLabel::NONE);
}

void PartsCommonPartyEditAbstract::SaveParties(const Dictionary<ePartyType, eSelectParty>& parties,
                                               Action<> onSaved)
{
    Dictionary<ePartyType, List<int>> changed;
    for (const auto& [type, number] : parties)
        if (const List<int>& party = PartyUnitIdList(number); !isSamePartyUnitList(type, party)) {
            List<int> places = party;
            // The edit keeps no empty places, but the request below reads party[0] to party[4], so
            // a party of two has to be brought to full length first.
            places.Resize(PARTY_UNIT_NUM);
            changed.Add(type, places);
        }
    // Without changes nothing is sent and the dialog closes at once; onSaved isn't called in that
    // case.
    if (changed.Count() == 0)
        return DecideExec();

    // The number of parties in the edit decides, not the number that changed: if one of three has
    // changed, it still goes out as a list with one entry.
    if (parties.Count() == 1)
        for (const auto& [type, party] : changed)
            apiMgr->AddDeckUpdatePostParam({static_cast<int>(type), party[0], party[1], party[2], party[3], party[4]});
    else {
        DeckUpdateListPostParam decks;
        for (const auto& [type, party] : changed)
            decks.deckList.Add({static_cast<int>(type), party});
        apiMgr->AddDeckUpdateListPostParam(decks);
    }
    // changed and onSaved are captured by value, as the callback can run after this method has
    // returned. The player's data is written before onSaved, which can therefore already read the
    // new parties, and the dialog closes last.
    apiMgr->Exec(Bind(this, [this, changed, onSaved] {
        for (const auto& [type, party] : changed)
            UserData::Instance()->SetPartyUnitIdArray(type, party);
        onSaved();
        DecideExec();
    }));
}
