// Which memories a shop shows, by where their units stand, and in which order.
#pragma once

#include "data/UnitUtility.h"
#include "rules/UnitSort.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;

class ParamDialogMemoryPieceSort final : public ParamDialogCommonAbstract {
public:
    ParamDialogMemoryPieceSort();
    void OnClickOkButton() { UpdateSortAction(FilterPositionType, UnitSortType); }

    eUnitBattlePos FilterPositionType{};   // NONE: nothing is chosen yet
    UnitSort::eSortType UnitSortType{};
    List<UnitSort::eSortType> UnitSortTypeList;
    Action<eUnitBattlePos, UnitSort::eSortType> UpdateSortAction;
};

class PartsDialogMemoryPieceSort final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void SelectPosition(eUnitBattlePos position);
    void SelectType(UnitSort::eSortType type);

    List<Ref<CustomUIButton>> filterPosButtons, sortTypeButtons;
    List<Ref<SceneObject>> filterPosToggles, sortTypesToggles;   // lit on the chosen one
    List<Ref<CustomUILabel>> sortTypeLabels;
    Shared<ParamDialogMemoryPieceSort> unitSortParam;
};
