// What each box of an event holds while it is full, a tab for each, and when the next one comes.
#pragma once

#include "modes/rizuzuz/box/PartsRizuzuzGachaRemainRewardPlate.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class TabObject;

class ParamDialogRizuzuzGachaLineup final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogRizuzuzGachaLineup(int lapNum);

    const int LapNum;   // that is shown first
};

class PartsDialogRizuzuzGachaLineup final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override { partsRewardListController->SetSortOrder(depth); }
    void Fields(FieldList& list) override;

private:
    void ShowBoxTabs(int boxes);
    void onClickTabButtons(int tab);

    Ref<TabObject> tabObject;   // as many as there may be
    Ref<PartsRizuzuzGachaRemainRewardListController> partsRewardListController;
    Ref<CustomUILabel> resetTitleLabel, resetInfoLabel;
};
