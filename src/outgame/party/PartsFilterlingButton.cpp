/*
 * Watches the tab, sort and order controls over a unit list and tells the owner when their
 * combined state has changed. now holds what was told last, while the tab plate, the two buttons
 * and selectedPriorityType hold what is chosen at present. The click handlers change the latter
 * and call CheckChange, which compares the two and leaves the telling to ForceCallbackExec.
 */
#include "outgame/party/PartsFilterlingButton.h"

#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "outgame/party/PartsPartyEditMyPartyButton.h"
#include "outgame/party/PartsPartyTabPlate.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/unit/PartsSortButton.h"
#include "ui/unit/UnitDialogs.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsFilterlingButton, partyTabPlate, sortBtn, orderBtn, myPartyBtn)

using UnitSort::ePriorityType;

// The two buttons move up when the one for the saved parties needs room.
static constexpr float MY_PARTY_USE_SORT_POS_X = 185, MY_PARTY_NO_USE_SORT_POS_X = 325.5f;
static constexpr float MY_PARTY_USE_ORDER_POS_X = 372.4f, MY_PARTY_NO_USE_ORDER_POS_X = 513;

// A type that isn't named here gets the button, a newly added one included.
static bool isUseMyPartyButton(ePartyEdit type)
{
    switch (type) {
    case ePartyEdit::MY_PAGE:
    case ePartyEdit::UNIT:
    case ePartyEdit::ROOM:
    case ePartyEdit::GLOBAL_RAID:
        return false;
    default:
        return true;
    }
}

void PartsFilterlingButton::Init(const UnitSort::Order& order, bool useSupport, ePartyEdit partyType)
{
    FindManagers();
    now.position = order.position;
    nowPartyType = partyType;
    // order.priority isn't read: TOWER keeps what an earlier InitPriorityType has set, and the
    // other types get DISABLE.
    InitPriorityType(partyType == ePartyEdit::TOWER ? now.priority : ePriorityType::DISABLE);
    sortBtn->Button()->onClick = {Bind(this, &PartsFilterlingButton::OnClickSort)};
    orderBtn->Button()->onClick = {Bind(this, &PartsFilterlingButton::OnClickOrder)};

    bool useMyParty = isUseMyPartyButton(partyType);
    myPartyBtn->SetActive(useMyParty);
    // Both buttons shift by about 140 and so keep their distance: 372.4 - 185 is 187.4, and 513 -
    // 325.5 is 187.5.
    sortBtn->sceneObject->SetLocalPosX(useMyParty ? MY_PARTY_USE_SORT_POS_X : MY_PARTY_NO_USE_SORT_POS_X);
    orderBtn->sceneObject->SetLocalPosX(useMyParty ? MY_PARTY_USE_ORDER_POS_X : MY_PARTY_NO_USE_ORDER_POS_X);
    if (useMyParty) {
        myPartyBtn->SetupButtonLabel(partyType == ePartyEdit::MY_PARTY ? eMyPartyButtonType::CALL
                                                                       : eMyPartyButtonType::MY_PARTY);
        // The callback is looked up at the press, so the owner may also set it after Init.
        myPartyBtn->Button()->onClick = {Bind(this, [this] { myPartyButtonClickCallback(myPartyBtn->ButtonType()); })};
        myPartyBtn->Button()->onDisabledClick = {Bind(this, [this] { myPartyButtonDisabledClickCallback(); })};
    }
    InitSortType(order.type);
    InitSortOrder(order.order);
    // Comes last, so that now and both buttons are already set should the plate call CheckChange.
    partyTabPlate->Init(order.position, Bind(this, &PartsFilterlingButton::CheckChange),
                        Bind(this, [this](int tab) { disabledTabCallback(tab); }), useSupport);
}

// Sets now and the button together, so CheckChange finds no difference and the owner isn't told.
// OnSortChosen changes only the button, so that the difference is noticed.
void PartsFilterlingButton::InitSortType(UnitSort::eSortType type)
{
    now.type = type;
    sortBtn->ChangeObject(type);
}
void PartsFilterlingButton::InitSortOrder(UnitSort::eSortOrderType order)
{
    now.order = order;
    orderBtn->ChangeObject(order);
}
void PartsFilterlingButton::InitPriorityType(ePriorityType type) { now.priority = selectedPriorityType = type; }

eUnitBattlePos PartsFilterlingButton::GetPartyTabFilterlingType() const { return partyTabPlate->FilterlingType(); }
void PartsFilterlingButton::SetActiveTab(bool isActive) { partyTabPlate->SetActive(isActive); }
void PartsFilterlingButton::SetEnableTab(eTabType tab, bool isEnabled)
{
    // The enum value is used as the tab index, so its order must stay that of the plate's tabs.
    partyTabPlate->SetEnableTab(static_cast<int>(tab), isEnabled);
}
void PartsFilterlingButton::SetupMyPartyButtonEnable(bool isEnabled) { myPartyBtn->Button()->SetEnabled(isEnabled); }

void PartsFilterlingButton::OnClickSort()
{
    bool isSupport = GetPartyTabFilterlingType() == eUnitBattlePos::SUPPORT;
    // A priority is asked for in a TOWER edit only, and not on its support tab.
    bool hasPriority = !isSupport && nowPartyType == ePartyEdit::TOWER;
    Dialogs::OpenUnitSort(sortBtn->SortType(), UnitSort::SortTypes(isSupport),
                          Bind(this, &PartsFilterlingButton::OnSortChosen),
                          hasPriority ? now.priority : ePriorityType::DISABLE, UnitSort::PrioritySortTypes());
}

void PartsFilterlingButton::OnSortChosen(UnitSort::eSortType type, ePriorityType priority)
{
    bool isSupport = GetPartyTabFilterlingType() == eUnitBattlePos::SUPPORT;
    if (isSupport && nowPartyType == ePartyEdit::TOWER)   // where it wasn't asked, the player's choice stays
        priority = saveDataMgr->GetPartyEditPriorityType(ePartyType::TOWER);
    // Set before CheckChange, which compares it too: a new priority with the same sort type is
    // still told.
    selectedPriorityType = priority;
    sortBtn->ChangeObject(type);
    CheckChange();
}

void PartsFilterlingButton::OnClickOrder()
{
    orderBtn->ChangeObject(UnitSort::Opposite(orderBtn->SortOrderType()));
    CheckChange();
}

void PartsFilterlingButton::CheckChange()
{
    if (GetPartyTabFilterlingType() != now.position || sortBtn->SortType() != now.type ||
        orderBtn->SortOrderType() != now.order || selectedPriorityType != now.priority)
        ForceCallbackExec();
}

void PartsFilterlingButton::ForceCallbackExec()
{
    // Updated before the callbacks, so that an owner who calls Now() in one of them gets the new
    // state.
    now = {GetPartyTabFilterlingType(), sortBtn->SortType(), orderBtn->SortOrderType(), selectedPriorityType};
    bool isSupport = now.position == eUnitBattlePos::SUPPORT;
    supportCallback(isSupport);
    if (!isSupport) {
        sortCallback(now);
        return;
    }
    // InitSortType changes now and the button alike, so LV stays when the player leaves the
    // support tab: from AFFECTION_RANK to SUPPORT and back, the units are sorted by LV.
    if (now.type == UnitSort::eSortType::AFFECTION_RANK)   // nobody has a bond with lent units
        InitSortType(UnitSort::eSortType::LV);
    // The owner gets ALL as the position, while now keeps SUPPORT for CheckChange to compare with
    // the tab.
    supportSortCallback({eUnitBattlePos::ALL, now.type, now.order});
}
