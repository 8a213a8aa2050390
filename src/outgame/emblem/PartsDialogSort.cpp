/*
 * Lets the player pick one filter from a set of toggles and hands it to the caller on OK.
 * OpenSortDialog puts the present filter into a ParamDialogSort, InitializeParam builds the
 * toggles from it, and Select writes a tapped type back into the same object. The OK handler reads
 * it there, so a cancelled choice doesn't reach the callback.
 */
#include "outgame/emblem/PartsDialogSort.h"

#include "core/text/TextId.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UITable.h"
#include "engine/ui/input/UIToggle.h"
#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/SortUtility.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

using SortDefine::eSortFilterType;

FIELDS(PartsSortTypeToggle, toggle, button, typeLabel)
FIELDS(PartsDialogSort, sortItemTable, gridArray)

ParamDialogSort::ParamDialogSort() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SORT) {}

void Dialogs::OpenSortDialog(eSortFilterType sortType, Action<eSortFilterType> callback, bool isShowEvent)
{
    auto param = MakeShared<ParamDialogSort>();
    param->EmblemSortType = sortType;
    param->IsShowEvent = isShowEvent;
    param->SetTitle(eTextId::SORT);
    // The handler is given to param itself, so it captures a plain pointer: a Shared copy in it
    // would make param its own owner.
    param->SetTwoButtonParam(
        eTextId::CANCEL, nullptr, eTextId::OK,
        Bind(DialogManager::Instance(), [param = param.Get(), callback] { callback(param->EmblemSortType); }));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::UNIT_SORT, param);
}

void PartsSortTypeToggle::InitializeEmblem(eSortFilterType type, Action<eSortFilterType> onClick)
{
    constexpr int SORT_TOGGLE_GROUP = 1;
    toggle->group = SORT_TOGGLE_GROUP;
    // Assigning the whole list drops the handler for an earlier type when a toggle is used again.
    button->onClick = {Bind(this, [type, onClick] { onClick(type); })};
    typeLabel->SetText(SortDefine::SortCategoryNameForEmblem[type]);
}

void PartsSortTypeToggle::SetSelected(bool on) { toggle->SetValue(on); }

void PartsDialogSort::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    constexpr int GRID_COLUMN = 4;
    param = given.As<ParamDialogSort>();
    if (!param)
        return;
    sortTypeList.Clear();
    for (auto [type, name] : SortUtility::GetSortFilterDic({}, !param->IsShowEvent))
        sortTypeList.Add(type);
    // Toggles 0 to 3 go into gridArray[0], 4 to 7 into gridArray[1]; with all eleven filters, a
    // third grid is needed.
    while (toggleSortList.Count() < sortTypeList.Count())
        toggleSortList.Add(resourceMgr->InstantiateAndGetComponent<PartsSortTypeToggle>(
            eResourceId::PARTS_SORT_TYPE_TOGGLE, gridArray[toggleSortList.Count() / GRID_COLUMN]->sceneObject));
    // Toggles left over from a longer list are hidden, not destroyed.
    for (int i = 0; i < toggleSortList.Count(); i++) {
        toggleSortList[i]->SetActive(i < sortTypeList.Count());
        if (i < sortTypeList.Count())
            toggleSortList[i]->InitializeEmblem(sortTypeList[i], Bind(this, &PartsDialogSort::Select));
    }
    for (const auto& grid : gridArray)
        grid->Reposition();
    sortItemTable->Reposition();
    // If the present filter isn't among those offered, no toggle lights up and OK returns it
    // unchanged.
    Select(param->EmblemSortType);
}

void PartsDialogSort::Select(eSortFilterType type)
{
    param->EmblemSortType = type;
    for (int i = 0; i < sortTypeList.Count(); i++)
        toggleSortList[i]->SetSelected(sortTypeList[i] == type);
}
