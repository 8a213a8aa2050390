// Lets the player choose by what a list of units is sorted and, in some modes, whether those that he has used there
// come first.
#pragma once

#include "rules/UnitSort.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsUnitSortTypeToggle;
class UIGrid;
class UITable;

class ParamDialogUnitSort final : public ParamDialogCommonAbstract {
public:
    ParamDialogUnitSort();
    void OnClickOkButton() { UpdateSortAction(UnitSortType, UnitPriorityType); }

    UnitSort::eSortType UnitSortType{};
    List<UnitSort::eSortType> UnitSortTypeList;                                          // that are offered
    UnitSort::ePriorityType UnitPriorityType = UnitSort::ePriorityType::DISABLE;         // DISABLE: isn't asked
    List<UnitSort::ePriorityType> UnitPriorityTypeList;
    Action<UnitSort::eSortType, UnitSort::ePriorityType> UpdateSortAction;
};

class PartsDialogUnitSort final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    using Toggles = List<Ref<PartsUnitSortTypeToggle>>;

    template <class Type>
    void Offer(Toggles& toggles, UIGrid& grid, const List<Type>& types, Type* chosen, eTextId (*nameOf)(Type));

    Ref<UITable> sortItemTable;
    Ref<SceneObject> priorityObj;
    Ref<UIGrid> priorityGrid, sortGrid;

    Shared<ParamDialogUnitSort> unitSortParam;
    Toggles toggleSortList, togglePriorityList;   // serve again the next time
};
