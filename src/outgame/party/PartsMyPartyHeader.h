// Over the saved parties: their tabs, the order, and the way to another name for the tab.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "rules/UnitSort.h"

class CustomUIButton;
class PartsOrderButton;
class TabObject;

class PartsMyPartyHeader final : public Component {
public:
    Action<int> tabChangeCallback;
    Action<> editClickCallback;
    Action<UnitSort::eSortOrderType> OrderClickCallback;

    void SetupHeaderParts(int tabIndex, UnitSort::eSortOrderType order);
    void SetupCategoryEditButton(bool isShown);
    void UpdateTabInfo();   // the tabs' names

    void Fields(FieldList& list) override;

private:
    Ref<TabObject> tabButtonObject;
    Ref<CustomUIButton> editButton;
    Ref<PartsOrderButton> orderButton;
};
