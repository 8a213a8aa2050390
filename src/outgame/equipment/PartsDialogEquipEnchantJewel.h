// Whether a piece of equipment shall go to its top at once: what it gives then, and the jewels that it takes.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsEquipEnchantItemIcon;
class PartsEquipmentStatusGrid;

class ParamDialogEquipEnchantJewel final : public ParamDialogCommonAbstract {
public:
    ParamDialogEquipEnchantJewel();

    int EquipId = 0, BaseLevel = 0, LevelMax = 0;
    int Cost = 0;
};

class PartsDialogEquipEnchantJewel final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> itemNameLabel, useJewelLabel, possessionJewelLabel;
    Ref<PartsEquipEnchantItemIcon> beforeIcon, afterIcon;
    Ref<PartsEquipmentStatusGrid> statusGrid;
};
