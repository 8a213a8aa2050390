/*
 * Shows a tab for each floor of the room, two or three depending on whether the third floor is
 * released, and marks the chosen one. CheckReleasedRoom3F picks the tabs for cacheTabList, and
 * ChangeSelectedTab works on that list, so the check must run first, as in Wake.
 */
#include "modes/room/ui/PartTabActiveController.h"

#include "core/text/TextId.h"
#include "player/UserData.h"
#include "rules/RoomUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartTabActiveController::TabParam, Normal, Selected, Disable, NormalText, SelectedText, DisableText, Button)
FIELDS(PartTabActiveController, tabList, Optional(lineArray))

// The place of the ground floor's tab, so that the tabs always touch
static constexpr float FIRST_OF_TWO = 129, FIRST_OF_THREE = 64;

void PartTabActiveController::Wake()
{
    CheckReleasedRoom3F();
    ChangeSelectedTab(0);
}

void PartTabActiveController::CheckReleasedRoom3F()
{
    bool hasThree = RoomUtil::IsRoom3FContentReleased(UserData::Instance()->NowUnixTime());
    // With two floors the middle tab is left out, so tabList[2] becomes cacheTabList[1] and gets
    // the number 2. tabList must hold three tabs in either case.
    cacheTabList = hasThree ? tabList : List<TabParam>{tabList[0], tabList[2]};
    tabList[0].Button->sceneObject->SetLocalPosY(hasThree ? FIRST_OF_THREE : FIRST_OF_TWO);
    tabList[1].Button->SetActive(hasThree);
    // The lines are an optional field, so there may be none.
    if (lineArray.Count() > 1)
        lineArray[1]->SetActive(hasThree);
    for (int i = 0; i < cacheTabList.Count(); i++) {
        const TabParam& tab = cacheTabList[i];
        for (Ref<CustomUILabel> label : {tab.NormalText, tab.SelectedText, tab.DisableText})
            label->SetText(eTextId::ROOM_FLOOR_FORMAT, i + 1);
    }
}

void PartTabActiveController::ChangeSelectedTab(int index)
{
    // Each tab keeps its own enabled state; an index outside the list leaves none selected.
    for (int i = 0; i < cacheTabList.Count(); i++)
        cacheTabList[i].SetBtnEnable(cacheTabList[i].Button->IsEnabled(), i == index);
}

void PartTabActiveController::TabParam::SetBtnEnable(bool isEnabled, bool isSelected)
{
    // Exactly one of the three looks is active, and being selected wins over being disabled.
    Button->SetEnabled(isEnabled);
    Normal->SetActive(isEnabled && !isSelected);
    Disable->SetActive(!isEnabled && !isSelected);
    Selected->SetActive(isSelected);
}
