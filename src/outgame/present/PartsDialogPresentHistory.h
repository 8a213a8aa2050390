// The presents that were received. More of them come as the player scrolls.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsPresentHistoryPlateController final : public CustomUIScrollContentController {
public:
    void Init();

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void requestNextPageHistory();

    int pageIndex = 0;   // the last one that was asked for
};

class PartsDialogPresentHistory final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override { presentController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsPresentHistoryPlateController> presentController;
    Ref<SceneObject> alertObject;   // there are none
};
