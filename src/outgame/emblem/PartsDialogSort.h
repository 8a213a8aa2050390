// Asks by what to filter a list of emblems or their missions.
#pragma once

#include "outgame/emblem/SortDefine.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;
class UIGrid;
class UITable;
class UIToggle;

class ParamDialogSort final : public ParamDialogCommonAbstract {
public:
    ParamDialogSort();

    SortDefine::eSortFilterType EmblemSortType = SortDefine::eSortFilterType::NONE;   // changes with each tap
    bool IsShowEvent = false;
};

// One of the filters, of which only one is on
class PartsSortTypeToggle final : public Component {
public:
    void InitializeEmblem(SortDefine::eSortFilterType type, Action<SortDefine::eSortFilterType> onClick);
    void SetSelected(bool on);

    void Fields(FieldList& list) override;

private:
    Ref<UIToggle> toggle;
    Ref<CustomUIButton> button;
    Ref<CustomUILabel> typeLabel;
};

class PartsDialogSort final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void Select(SortDefine::eSortFilterType type);

    Ref<UITable> sortItemTable;
    List<Ref<UIGrid>> gridArray;   // a line of filters each
    Shared<ParamDialogSort> param;
    List<Ref<PartsSortTypeToggle>> toggleSortList;
    List<SortDefine::eSortFilterType> sortTypeList;
};
