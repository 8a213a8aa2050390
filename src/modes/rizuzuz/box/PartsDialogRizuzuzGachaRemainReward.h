// What is left in the player's box.
#pragma once

#include "modes/rizuzuz/box/PartsRizuzuzGachaRemainRewardPlate.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Carries the finished lines to the dialog, so whoever opens it has to build them beforehand.
class ParamDialogRizuzuzGachaRemainReward final : public ParamDialogCommonAbstract {
public:
    ParamDialogRizuzuzGachaRemainReward(int lapNum, const List<BoxRewardItemData>& items);

    const int LapNum;
    // Held by value: the list given may go away, and later changes to the box do not reach an open
    // dialog.
    const List<BoxRewardItemData> ItemList;
};

class PartsDialogRizuzuzGachaRemainReward final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list has a sort order of its own, which must follow the dialog's depth.
    void SetDepth(int depth) override { partsRewardListController->SetSortOrder(depth); }
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> lapInfoLabel;
    Ref<PartsRizuzuzGachaRemainRewardListController> partsRewardListController;
};
