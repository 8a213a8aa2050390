// By what a list of items shall be sorted.
#pragma once

#include "outgame/item/ItemListSort.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;

// Holds the choice while the dialog is open. The buttons write it, and the OK callback reads it.
class ParamDialogItemRequestSort final : public ParamDialogCommonAbstract {
public:
    ParamDialogItemRequestSort();

    ItemListSort::eSortType SelectedSortType{};
    // The order here is the order of the buttons.
    List<ItemListSort::eSortType> SortTypes;   // what is offered
};

class PartsDialogItemRequestSort final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void Select(ItemListSort::eSortType type);

    // This list and the next two run in parallel: index i is the button, the mark and the label of
    // SortTypes[i].
    List<Ref<CustomUIButton>> sortButtons;
    List<Ref<SceneObject>> sortMarks;   // on the chosen one
    List<Ref<CustomUILabel>> sortLabels;
    Shared<ParamDialogItemRequestSort> sortParam;
};
