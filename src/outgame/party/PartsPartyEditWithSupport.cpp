/*
 * Runs party edits in which one member may be borrowed from another player. In a party's list he
 * stands as DISPATCH_UNIT_ID, while Chosen holds the real unit and its owner, so the two have to
 * change together. LoadParties restores the saved members and that choice, InitSupport then shows
 * it, and taps go through Choose and AddMember or Remove. Subclasses say where the choice is kept,
 * who is lent and why a unit can't be taken.
 */
#include "outgame/party/PartsPartyEditWithSupport.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ClanBattleRecords.h"
#include "data/ClanRecords.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/party/PartsPartyEditCost.h"
#include "outgame/party/PartsPartyEditLabel.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartyCondition.h"
#include "outgame/party/UnitParty.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "rules/UnitGrowth.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;
using UnitDefine::DISPATCH_UNIT_ID;

void PartsPartyEditWithSupport::OnStartShow()
{
    if (!allSelectLock)
        OfferSameCharaSetting();
}

void PartsPartyEditWithSupport::OnClickDecide()
{
    if (!UnitUtility::CheckPartyEdit(nowPartyUnitIdList()))
        return OnDisabledClickDecide();
    SaveParties({{partyType, eSelectParty::PARTY_1}});
}

eUnitIconBottomLabel PartsPartyEditWithSupport::WhyNot(int unitId)
{
    return PartyCondition::WhyNot(PartyEditType, unitId, nowPartyUnitIdList(), towerTempData);
}

eUnitIconBottomLabel PartsPartyEditWithSupport::WhyNotLent(const ClanDispatchUnit& unit)
{
    return unit.Enable ? NONE : SELECT_LIMIT;
}

int PartsPartyEditWithSupport::RentalCost(const ClanDispatchUnit& unit)
{
    auto user = UserData::Instance();
    // Comes before any price, so that a unit already paid for is shown and counted as free.
    if (unit.CurrentSupportUnit)
        return 0;   // paid already
    return user->IsAvailableNewRentalCost()
               ? user->ClanSupportRentalCost
               : UnitUtility::GetRentalCostSupportUnit(unit.UnitData->Power, PartyEditType == ePartyEdit::DUNGEON);
}

Shared<ClanDispatchUnit> PartsPartyEditWithSupport::FindLent(int unitId, int ownerId)
{
    for (const Shared<ClanDispatchUnit>& unit : LentUnits())
        if (unit->UnitData->Id == unitId && unit->OwnerViewerId == ownerId)
            return unit;
    return nullptr;
}

// Who is paid for already, unless he has fallen, or else the last choice if he is still to be had
Shared<ClanDispatchUnit> PartsPartyEditWithSupport::LastLent()
{
    // Looked up before Remember clears the choice, or there would be nothing left to find.
    Shared<ClanDispatchUnit> last = FindLent(Chosen().unitId, Chosen().ownerId);
    Remember(nullptr);
    for (const Shared<ClanDispatchUnit>& unit : LentUnits())
        if (unit->CurrentSupportUnit)
            return WhyNotLent(*unit) != RETIRE ? unit : nullptr;
    return last && WhyNotLent(*last) == NONE ? last : nullptr;
}

void PartsPartyEditWithSupport::LoadParties(const Dictionary<ePartyType, eSelectParty>& parties)
{
    auto user = UserData::Instance();
    Shared<ClanDispatchUnit> lent = LastLent();
    for (const auto& [type, selected] : parties) {
        partyType = type;
        List<int>& party = partyUnitIdListDic[selected];
        party.Clear();
        for (int unitId : user->FindPartyUnitIdArray(type))
            if (unitId == DISPATCH_UNIT_ID ? bool(lent) : user->IsMyUnit(unitId) && WhyNot(unitId) == NONE)
                party.Add(unitId);
        // LastLent has cleared the choice, so it comes back only if a saved party really holds the
        // borrowed unit.
        if (party.Contains(DISPATCH_UNIT_ID))
            Remember(lent);
    }
}

void PartsPartyEditWithSupport::Remember(const Shared<ClanDispatchUnit>& unit)
{
    // Chosen gives access to the stored values themselves; these assignments change the subclass's
    // data. No unit is written as 0 and 0.
    Chosen().unitId = unit ? unit->UnitData->Id : 0;
    Chosen().ownerId = unit ? unit->OwnerViewerId : 0;
}

int PartsPartyEditWithSupport::LoansLeft(const ClanDispatchUnit& unit)
{
    // The cast isn't checked, so this may be called only where LentUnits holds
    // ClanBattleSupportUnit objects.
    return static_cast<const ClanBattleSupportUnit&>(unit).RemainingCount;
}

eUnitIconBottomLabel PartsPartyEditWithSupport::WhyNotLentAgain(const ClanDispatchUnit& unit,
                                                                eUnitIconBottomLabel noneLeft)
{
    // Goes first, so even a unit already paid for is refused once its count is used up.
    if (LoansLeft(unit) < 1)
        return noneLeft;
    for (const Shared<ClanDispatchUnit>& other : LentUnits())
        if (other->CurrentSupportUnit)
            return unit.CurrentSupportUnit ? NONE : SUPPORT_LOCK;
    // With nobody paid for, a choice already made blocks further ones.
    return getSupportUnitId() ? SELECT_LIMIT : NONE;
}

void PartsPartyEditWithSupport::InitBattleParty(PartsPartyEditPlate::eType plate, bool isQuestionNext)
{
    using eButtonSE = CustomUIButton::eButtonSE;
    dialog->SetTitleText(eTextId::TEAM_EDIT_TITLE);
    dialog->SetDecideButtonText(eTextId::TEAM_EDIT_BUTTON, isQuestionNext ? eButtonSE::OK : eButtonSE::LARGE);
    if (buttonTopLabel)
        buttonTopLabel->SetText({});
    editPlate->showState = Bind(this, &PartsPartyEditWithSupport::ShowMember);
    editPlate->Init(plate);
    editPlate->SetTitle(eTextId::NOW_MEMBER);
    scrollController->isBattlePos = true;
}

void PartsPartyEditWithSupport::ShowMember(UnitIcon& icon)
{
    // ShowState may look a unit up by its id, and a borrowed one can share its id with a unit of
    // the player's.
    if (icon.OtherUserViewerId == 0)
        ShowState(icon);
}

void PartsPartyEditWithSupport::SayRehearsal()
{
    // Call it after InitBattleParty, and only where buttonTopLabel exists.
    dialog->SetDecideButtonText(eTextId::START_CLAN_BATTLE_REHEARSAL, CustomUIButton::eButtonSE::LARGE);
    buttonTopLabel->SetText({ConstText::Name(eTextId::IN_REHEARSAL_SETTING), eColorGradation::Alert, true});
}

void PartsPartyEditWithSupport::InitSupport()
{
    auto user = UserData::Instance();
    if (cost) {
        user->UpdateClanSupportRentalCost();
        cost->Init(user->TotalGold());
    }
    if (supportScrollController) {
        supportScrollController->isBattlePos = true;
        filterlingButton->SetEnableTab(PartsFilterlingButton::eTabType::SUPPORT, !LentUnits().IsEmpty());
        filterlingButton->disabledTabCallback = Bind(this, [this](int) {
            bool isInClan = UserData::Instance()->IsInClan();
            viewMgr->OpenNoticeWindow(isInClan ? eTextId::PARTY_EDIT_CLAN_SUPPORT : eTextId::PARTY_EDIT_NOT_JOIN_CLAN);
        });
    }
    // Looks the remembered unit up again: if he is no longer lent, the choice, the plate and the
    // cost are cleared. It follows the cost's Init so that the price is set on a prepared display.
    Choose(FindLent(Chosen().unitId, Chosen().ownerId));
}

void PartsPartyEditWithSupport::Choose(const Shared<ClanDispatchUnit>& unit)
{
    // Keeps memory, plate and cost in step but leaves the party's list alone; callers add or
    // remove DISPATCH_UNIT_ID themselves.
    Remember(unit);
    editPlate->SetSupportUnit(unit);
    if (cost)
        cost->SetUseGold(unit ? RentalCost(*unit) : 0);
}

void PartsPartyEditWithSupport::onClickEditUnitIcon(UnitIcon& icon)
{
    if (allSelectLock)
        return viewMgr->OpenNoticeWindow(eTextId::IN_CLAN_BATTLE_CARRY_OVER_PARTY_EDIT_TEXT);
    bool isLent = icon.OtherUserViewerId != 0;
    // Removing a borrowed unit by his real id would miss him, or hit the player's own copy.
    nowPartyUnitIdList().Remove(isLent ? DISPATCH_UNIT_ID : icon.UnitId());
    if (isLent)
        Choose(nullptr);
    Refresh();
}

void PartsPartyEditWithSupport::onClickScrollViewUnitIcon(UnitIcon& icon)
{
    // The same unit can't join twice, once borrowed and once as the player's own.
    if (icon.UnitId() == getSupportUnitId())
        viewMgr->OpenNoticeWindow(eTextId::PARTY_EDIT_SUPPORT);
    else
        AddMember(icon.UnitId());
}

void PartsPartyEditWithSupport::onClickSupportScrollViewUnitIcon(UnitIcon& icon)
{
    bool hasRoom = nowPartyUnitIdList().Count() < UnitDefine::PARTY_UNIT_NUM;
    // Somebody borrowed has to be taken out before another can come in, even if he stands in
    // another party.
    if (hasRoom && getSupportUnitId())
        return viewMgr->OpenNoticeWindow(eTextId::PARTY_EDIT_SUPPORT);
    // With a full party the old choice stays untouched, and AddMember is still called. Otherwise
    // the choice is made first, so that the id added below already has a real unit behind it.
    if (hasRoom)
        Choose(FindLent(icon.UnitId(), icon.OtherUserViewerId));
    AddMember(DISPATCH_UNIT_ID);
}

void PartsPartyEditWithSupport::UpdatePartyEdit(const List<int>& unitIds)
{
    // Releases the borrowed unit only if he is in the party being replaced; one who stands in
    // another party stays chosen.
    if (nowPartyUnitIdList().Contains(DISPATCH_UNIT_ID))
        Choose(nullptr);
    PartsCommonPartyEditAbstract::UpdatePartyEdit(unitIds);
}

void PartsPartyEditWithSupport::resetAfterPartySetting(const List<int>&, bool isRemoveSupport)
{
    if (isRemoveSupport)
        Choose(nullptr);
}

void PartsPartyEditWithSupport::sortPartySearchAreaWidth(List<int>& party)
{
    // DISPATCH_UNIT_ID says nothing about where a unit fights, so the real id is compared in its
    // place.
    auto real = [this](int unitId) { return unitId == DISPATCH_UNIT_ID ? getSupportUnitId() : unitId; };
    party.Sort([&](int a, int b) { return UnitUtility::IsInFrontOf(real(a), real(b)); });
}

int PartsPartyEditWithSupport::onSortSupportScrollView(const UnitSort::Order& order)
{
    List<Shared<ClanDispatchUnit>> lent = LentUnits();
    UnitSort::Units units;   // by their place in the list: two players may lend the same
    for (int i = 0; i < lent.Count(); i++)
        units.Add(i, MakeShared<UnitParameter>(lent[i]->UnitData));
    dispatchUnitParamList.Clear();
    // The key is the place in lent, which leads back to the right owner. The sorted list then
    // matches the icons' indices.
    for (const auto& unit : UnitSort::SortUnit(order, units))
        dispatchUnitParamList.Add(lent[unit.key]);
    return dispatchUnitParamList.Count();
}

eUnitIconBottomLabel PartsPartyEditWithSupport::LabelOfSameCharaWithLent(const UnitIcon& icon)
{
    // The choice may belong to another party, so it counts only if this one holds the borrowed
    // unit.
    bool isLentThere = nowPartyUnitIdList().Contains(DISPATCH_UNIT_ID);
    if (isLentThere && UnitUtility::GetCharaId(getSupportUnitId()) == UnitUtility::GetCharaId(icon.UnitId()))
        return SAME_UNIT_ORGANIZED;
    return LabelOfSameChara(icon);
}

void PartsPartyEditWithSupport::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    int unitId = scrollUnitIdArray[index];
    bool isMember = nowPartyUnitIdList().Contains(unitId);
    icon.SetUnitIconForUserUnit(unitId);
    ShowState(icon);
    // The lock outranks everything, yet members remain marked as such.
    if (allSelectLock)
        return Mark(icon, TAKE_OVER_PARTY_LOCK, true, isMember);
    // Members leave before the reasons are checked, so that none of those can keep them from being
    // tapped out.
    if (isMember)
        return Mark(icon, NONE, true, true);
    eUnitIconBottomLabel label = PartyCondition::Foremost(WhyNot(unitId), LabelOfSameCharaWithLent(icon));
    Mark(icon, label, label != NONE);
}

void PartsPartyEditWithSupport::onUpdateSupportUnitIcon(int index, UnitIcon& icon)
{
    const ClanDispatchUnit& unit = *dispatchUnitParamList[index];
    // Both ids must match, or the same unit from two owners would be marked twice.
    bool isChosen = unit.UnitData->Id == Chosen().unitId && unit.OwnerViewerId == Chosen().ownerId;
    icon.SetUnitIconFromClanDispatchUnit(unit, UnitSort::SortTypeToTopLeftSprite(filterlingButton->Now().type));
    icon.SetRental({unit.OwnerName, RentalCost(unit), TimesLeft(unit)});
    if (allSelectLock)
        return Mark(icon, TAKE_OVER_PARTY_LOCK, true, isChosen);
    if (isChosen)
        return Mark(icon, SUPPORT, true, true);
    // The first reason found wins: what the lender's side forbids, then the level limit, then a
    // member of the same character.
    eUnitIconBottomLabel label = WhyNotLent(unit);
    // Read only after the check below has returned true.
    eUnitIconBottomLabel tooHigh;
    ePartyType limits = partyType == ePartyType::SEKAI ? ePartyType::CLAN_BATTLE : partyType;   // they share them
    if (label == NONE && UnitUtility::IsLevelUpperLimitBeyond(limits, unit.UnitData->UnitLevel,
                                                              UserData::Instance()->UserInfo->TeamLevel, tooHigh))
        label = tooHigh;
    if (label == NONE)
        label = LabelOfSameChara(icon);
    Mark(icon, label, label != NONE);
}
