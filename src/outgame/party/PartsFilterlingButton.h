// The bar over the units of a party edit: which of them are listed, in what order, and the way to the saved parties.
// It tells its owner of every change, and at first when it is asked to (ForceCallbackExec).
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "outgame/party/PartyEditDefine.h"
#include "rules/UnitSort.h"

class PartsOrderButton;
class PartsPartyEditMyPartyButton;
class PartsPartyTabPlate;
class PartsSortButton;

class PartsFilterlingButton final : public Component, private ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eTabType, ALL, FRONT, MIDDLE, BACK, SUPPORT)

    void Init(const UnitSort::Order& order, bool useSupport, ePartyEdit partyType);
    void InitSortType(UnitSort::eSortType type);
    void InitSortOrder(UnitSort::eSortOrderType order);
    void InitPriorityType(UnitSort::ePriorityType type);
    void ForceCallbackExec();

    const UnitSort::Order& Now() const { return now; }   // as it was told last
    eUnitBattlePos GetPartyTabFilterlingType() const;
    void SetActiveTab(bool isActive);
    void SetEnableTab(eTabType tab, bool isEnabled);
    void SetupMyPartyButtonEnable(bool isEnabled);

    Action<const UnitSort::Order&> sortCallback, supportSortCallback;
    Action<bool> supportCallback;   // whether the units whom others lend are listed
    Action<int> disabledTabCallback;
    Action<eMyPartyButtonType> myPartyButtonClickCallback;
    Action<> myPartyButtonDisabledClickCallback;

    void Fields(FieldList& list) override;

private:
    void OnClickSort();
    void OnClickOrder();
    void OnSortChosen(UnitSort::eSortType type, UnitSort::ePriorityType priority);
    void CheckChange();

    Ref<PartsPartyTabPlate> partyTabPlate;
    Ref<PartsSortButton> sortBtn;
    Ref<PartsOrderButton> orderBtn;
    Ref<PartsPartyEditMyPartyButton> myPartyBtn;

    UnitSort::Order now{};
    UnitSort::ePriorityType selectedPriorityType = UnitSort::ePriorityType::DISABLE;
    ePartyEdit nowPartyType = ePartyEdit::QUEST;
};
