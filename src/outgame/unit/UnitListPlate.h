// A unit in the list of all of them: who it is, and the value by which the list is sorted.
#pragma once

#include "engine/base/Callback.h"
#include "rules/UnitSort.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UnitIcon;

class UnitListPlate final : public CustomUIScrollContentObject {
public:
    void SetUpPlate(int newUnitId, UnitSort::eSortType sortType, Action<int> onTap);
    Ref<CustomUIButton> UIButton() const { return uiButton; }
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> iconParent;
    Ref<CustomUILabel> unitNameLabel, unitParameter;
    Ref<SceneObject> notificationObject;   // there is something to do for it
    Ref<CustomUIButton> uiButton;
    Ref<UnitIcon> icon;
};

class PartsUnitPlateController final : public CustomUIScrollContentController {
public:
    void Sort(const UnitSort::Order& order);
    Ref<CustomUIButton> TutorialUnitButton() const;   // the first tutorial's unit is the first in the list
    void Fields(FieldList& list) override;

    Action<int> onTapUnit;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<int> unitIds;
    UnitSort::eSortType sortType{};
};
