/*
 * Shows what the boxes of an event hold when full, with a tab for each up to the repeating one.
 * The lineup must already be in the selected event's data when the dialog opens: the tabs are set
 * up from the master data, and choosing one looks up its step there and fills the list anew.
 */
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaLineup.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/event/MasterEventGachaData.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogRizuzuzGachaLineup, tabObject, partsRewardListController, resetTitleLabel, resetInfoLabel)

using namespace RizuzuzUtility;

ParamDialogRizuzuzGachaLineup::ParamDialogRizuzuzGachaLineup(int lapNum)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RIZUZUZ_GACHA_LINEUP), LapNum(lapNum)
{
}

void PartsDialogRizuzuzGachaLineup::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogRizuzuzGachaLineup>();
    auto gacha = GetEventGachaData(SelectedEvent().SelectedEventId);
    if (!param || !gacha)
        return;
    const int last = gacha->repeat_step;   // and all that come after it
    // The repeating box decides the text: it differs when that box has a prize whose winning
    // allows the next one. With repeat_step 5 the text receives 4 and 5.
    auto lastBox = SelectedEvent().SearchBoxGachaLineupStepData(last);
    resetTitleLabel->SetText(eTextId::RIZUZUZ_GACHA_LINEUP_RESET_TITLE);
    resetInfoLabel->SetText(lastBox && IsResetTargetEnable(*lastBox) ? eTextId::RIZUZUZ_GACHA_RESET_GET_TARGET_INFO_NEW
                                                                     : eTextId::RIZUZUZ_GACHA_RESET_INFO_NEW,
                            last - 1, last);
    // Limited by the buttons that the layout has, of which there must be at least one.
    int boxes = std::clamp(last, 1, tabObject->Buttons().Count());
    ShowBoxTabs(boxes);
    // A player beyond the repeating box gets the last tab: LapNum 7 with 5 boxes gives 5 - 1 = 4.
    int first = std::clamp(param->LapNum, 1, boxes) - 1;
    tabObject->SetSelectedTab(first);
    onClickTabButtons(first);
}

void PartsDialogRizuzuzGachaLineup::ShowBoxTabs(int boxes)
{
    for (int i = 0; i < tabObject->Buttons().Count(); i++) {
        tabObject->Buttons()[i].button->SetActive(i < boxes);
        // Of three boxes, the first two have the plain label and the third the one for later
        // boxes.
        tabObject->SetTabLabel(i, ConstText::Format(i + 1 < boxes ? eTextId::RIZUZUZ_GACHA_RESET_COUNT
                                                                  : eTextId::RIZUZUZ_GACHA_RESET_COUNT_LATER,
                                                    i + 1));
    }
    tabObject->SetTabButtonCallback(Bind(this, &PartsDialogRizuzuzGachaLineup::onClickTabButtons));
}

void PartsDialogRizuzuzGachaLineup::onClickTabButtons(int tab)
{
    List<BoxRewardItemData> items;
    // A step without contents leaves the list empty, which also clears the lines of the tab
    // before.
    if (auto box = SelectedEvent().SearchBoxGachaLineupStepData(tab + 1))
        items = CreateBoxGachaStepItemList(*box, false);
    partsRewardListController->Init(items, PartsRizuzuzGachaRemainRewardPlate::CountViewType::Max);
}
