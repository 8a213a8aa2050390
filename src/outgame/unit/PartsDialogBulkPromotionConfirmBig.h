// Shows all that a unit's growth would use up before it is done: gold, items, and equipment.
#pragma once

#include "rules/UnitCraft.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsPromotionItemScrollController;
class Texture;
class UITexture;

class ParamDialogBulkPromotionConfirmBig final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogBulkPromotionConfirmBig(const UnitUtility::CraftPlan& needed);

    UnitUtility::CraftPlan Needed;
    DialogText HeaderText = "";
    Ref<Texture> Subject;   // whom it is for, or which piece; may be empty
    int NewRank = 0;        // 0: it stays
};

class PartsDialogBulkPromotionConfirmBig final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerLabel, beforeRank, afterRank;
    Ref<UITexture> subjectTexture;
    Ref<SceneObject> rankObject;
    Ref<PartsPromotionItemScrollController> promotionItemController;
};
