// Shows by what a list is sorted; a tap on it offers other ways.
#pragma once

#include "engine/scene/Component.h"
#include "rules/UnitSort.h"

class CustomUIButton;
class CustomUILabel;

class PartsSortButton final : public Component {
public:
    void ChangeObject(UnitSort::eSortType type);
    UnitSort::eSortType SortType() const { return sortType; }
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> sortLabel;
    Ref<CustomUIButton> button;
    UnitSort::eSortType sortType = UnitSort::eSortType::LV;
};
