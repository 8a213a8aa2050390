/*
 * Opens the sort dialog and fills it with toggles, one for each way to sort and each priority that
 * the caller offers. ParamDialogUnitSort is the state that both sides share: OpenUnitSort puts the
 * present choice into it, a tap on a toggle overwrites that choice, and the OK button hands what
 * stands there to the caller's callback. Cancel is given no action, so taps made before it reach
 * nobody. The dialog keeps its toggles between openings, and each opening binds them to the new
 * parameters.
 */
#include "ui/unit/PartsDialogUnitSort.h"

#include "core/text/TextId.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UITable.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/PartsUnitSortTypeToggle.h"
#include "ui/unit/UnitDialogs.h"

FIELDS(PartsDialogUnitSort, sortItemTable, priorityObj, priorityGrid, sortGrid)

ParamDialogUnitSort::ParamDialogUnitSort() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_UNIT_SORT) {}

void Dialogs::OpenUnitSort(UnitSort::eSortType sort, const List<UnitSort::eSortType>& sortTypeList,
                           Action<UnitSort::eSortType, UnitSort::ePriorityType> callback,
                           UnitSort::ePriorityType priority, const List<UnitSort::ePriorityType>& priorityTypeList)
{
    auto param = MakeShared<ParamDialogUnitSort>();
    param->UnitSortType = sort;
    param->UnitSortTypeList = sortTypeList;
    param->UnitPriorityType = priority;
    param->UnitPriorityTypeList = priorityTypeList;
    param->UpdateSortAction = std::move(callback);
    param->SetTitle(eTextId::SORT);
    // The OK action reads the fields when it is tapped, not now, so the callback gets what the
    // toggles have written by then.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(param.Get(), &ParamDialogUnitSort::OnClickOkButton));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::UNIT_SORT, param);
}

// USE reads as On; any other value reads as Off.
static eTextId NameOfPriority(UnitSort::ePriorityType type)
{
    return type == UnitSort::ePriorityType::USE ? eTextId::ON : eTextId::OFF;
}

void PartsDialogUnitSort::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    unitSortParam = param.As<ParamDialogUnitSort>();
    if (!unitSortParam)
        return;
    // With DISABLE the whole block is hidden, yet the callback still receives DISABLE as its
    // priority.
    priorityObj->SetActive(unitSortParam->UnitPriorityType != UnitSort::ePriorityType::DISABLE);
    Offer(togglePriorityList, *priorityGrid, unitSortParam->UnitPriorityTypeList, &unitSortParam->UnitPriorityType,
          NameOfPriority);
    Offer(toggleSortList, *sortGrid, unitSortParam->UnitSortTypeList, &unitSortParam->UnitSortType,
          UnitSort::NameOfSortType);
    // Comes last, since the table arranges blocks whose visibility and grids were settled above.
    sortItemTable->Reposition();
}

// `chosen` lives in the parameters, which this dialog holds as long as the toggles can be tapped.
template <class Type>
void PartsDialogUnitSort::Offer(Toggles& toggles, UIGrid& grid, const List<Type>& types, Type* chosen,
                                eTextId (*nameOf)(Type))
{
    // The pool only grows. With 5 toggles there and 3 types, none is made and the last two are
    // hidden below; with 3 there and 5 types, two are made.
    while (toggles.Count() < types.Count())
        toggles.Add(resourceMgr->InstantiateAndGetComponent<PartsUnitSortTypeToggle>(
            eResourceId::PARTS_UNIT_SORT_TYPE_TOGGLE, grid.sceneObject));
    // The tap handler outlives this call, so it captures a pointer to the dialog's own list, and
    // the index, type and target by value.
    Toggles* all = &toggles;
    for (int i = 0; i < toggles.Count(); i++) {
        toggles[i]->SetActive(i < types.Count());
        if (i >= types.Count())
            continue;
        Type type = types[i];
        // Must be done at each opening even for an old toggle, because its former handler writes
        // to the parameters of the time before.
        toggles[i]->Initialize(nameOf(type), Bind(this, [all, i, chosen, type] {
            *chosen = type;
            for (int other = 0; other < all->Count(); other++)
                (*all)[other]->SetSelected(other == i);
        }));
        // If the present choice isn't among the types, no toggle is lit, and OK returns that
        // choice unchanged.
        toggles[i]->SetSelected(type == *chosen);
    }
    grid.Reposition();
}
