// The units that can be chosen for a party, as a grid of icons. It knows no units: its owner draws each icon by its
// number.
#pragma once

#include "rules/UnitSort.h"
#include "ui/widget/CustomUIScrollContentController.h"

class UnitIcon;

class PartsPartyEditScrollController final : public CustomUIScrollContentController {
public:
    eResourceId resourceId{};   // a row of icons
    bool isBattlePos = false;   // whether they show where each unit fights
    Action<UnitIcon&> onClickUnitIconCallback, onDisabledUnitIconCallback, onLongPressUnitIconCallback;
    Action<int, UnitIcon&> onUpdateUnitIconCallback;

    void SortExec(int count, UnitSort::eSortType type);              // other units, from the top
    void ForceUpdateUnitIconParams() { ForceItemUpdate(); }          // the same ones, drawn anew

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Show(UnitIcon& icon, int index);

    int dataMax = 0;
    UnitSort::eSortType sortType = UnitSort::eSortType::LV;
};
