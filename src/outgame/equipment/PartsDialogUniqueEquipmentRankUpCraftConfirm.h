// Asks whether a material that is missing for a rank-up shall be made: out of what, and how many.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class ItemIcon;

class ParamUniqueEquipmentRankUpCraftConfirm final : public ParamDialogCommonAbstract {
public:
    ParamUniqueEquipmentRankUpCraftConfirm();

    int MaterialItemId = 0, MaterialItemCount = 0;
    int CraftItemId = 0, CraftItemCount = 0;
};

class PartsDialogUniqueEquipmentRankUpCraftConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<ItemIcon> materialItemIcon, craftItemicon;
    Ref<CustomUILabel> infoLabel;
};
