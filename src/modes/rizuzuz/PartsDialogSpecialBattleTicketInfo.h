// How many tickets a try against an event's special boss costs, by how many there were before.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;

class PartsSpecialBattleTicketItem final : public CustomUIScrollContentObject {
public:
    void SetData(int from, int to, int num);   // below 0 as the last count: no end
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> labelChallengeNumFrom, labelChallengeNumTo, labelTicketNum;
    Ref<SceneObject> labelWavyLine;   // between the two counts
};

class PartsSpecialBattleTicketItemListController final : public CustomUIScrollContentController {
public:
    void InitData();

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
};

class PartsDialogSpecialBattleTicketInfo final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract>) override { partsController->InitData(); }
    void SetDepth(int depth) override { partsController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsSpecialBattleTicketItemListController> partsController;
};

namespace Dialogs {

void OpenSpecialBattleTicketInfo();

}
