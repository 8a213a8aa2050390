/*
 * Offers a list of sort types and reports the chosen one on OK. Clicks change the choice in the
 * shared param and move the mark. The caller hears of it through setCallback, so after a cancel
 * its order stays as it was.
 */
#include "outgame/item/PartsDialogItemRequestSort.h"

#include "core/text/TextId.h"
#include "outgame/item/ItemDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogItemRequestSort, sortButtons, sortMarks, sortLabels)

ParamDialogItemRequestSort::ParamDialogItemRequestSort()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ITEM_REQUEST_SORT)
{
}

// Called on OK even if the choice is still firstSortType. sortTypes may not be longer than the
// dialog's row of marks, since Select takes marks by the index of a type.
void Dialogs::OpenItemRequestSort(Action<ItemListSort::eSortType> setCallback, ItemListSort::eSortType firstSortType,
                                  const List<ItemListSort::eSortType>& sortTypes)
{
    auto param = MakeShared<ParamDialogItemRequestSort>();
    ParamDialogItemRequestSort* content = param.Get();
    param->SelectedSortType = firstSortType;
    param->SortTypes = sortTypes;
    param->SetTitle(eTextId::SORT);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(content, [content, setCallback] { setCallback(content->SelectedSortType); }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::ITEM_REQUEST_SORT, param);
}

void PartsDialogItemRequestSort::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    sortParam = param.As<ParamDialogItemRequestSort>();
    for (int i = 0; i < sortButtons.Count(); i++) {
        // Buttons beyond the offered types are hidden: with three types, those from index 3 on.
        bool isOffered = i < sortParam->SortTypes.Count();
        sortButtons[i]->SetActive(isOffered);
        if (!isOffered)
            continue;
        ItemListSort::eSortType type = sortParam->SortTypes[i];
        sortButtons[i]->onClick = {Bind(this, &PartsDialogItemRequestSort::Select, type)};
        sortLabels[i]->SetText(ItemListSort::NameOfSortType(type));
    }
    // Goes the same way as a click, so the first mark needs no code of its own.
    Select(sortParam->SelectedSortType);
}

void PartsDialogItemRequestSort::Select(ItemListSort::eSortType type)
{
    sortParam->SelectedSortType = type;
    // A type that is not among those offered would be stored but light no mark.
    for (int i = 0; i < sortParam->SortTypes.Count(); i++)
        sortMarks[i]->SetActive(sortParam->SortTypes[i] == type);
}
