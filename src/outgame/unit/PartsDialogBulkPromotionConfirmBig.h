// Shows all that a unit's growth would use up before it is done: gold, items, and equipment.
#pragma once

#include "outgame/item/ItemIconRow.h"
#include "rules/UnitCraft.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

class ParamDialogBulkPromotionConfirmBig final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogBulkPromotionConfirmBig(const UnitUtility::CraftPlan& needed);

    UnitUtility::CraftPlan Needed;
    DialogText HeaderText = "";
};

class PartsDialogBulkPromotionConfirmBig final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerLabel, goldCostLabel, goldTotalLabel;
    List<Ref<SceneObject>> lines;   // of icons
    List<ItemIconRow> icons;
};
