// The memories that bring a unit its next star: how many there are, and where more of them are found.
#pragma once

#include "outgame/unit/detail/UnitDetailPart.h"

class CustomUIButton;
class CustomUILabel;
class ItemIcon;
class UIProgressBar;

class UnitRarityUp final : public UnitDetailPart {
public:
    void ShowUnit(int unitId) override;
    void OpenDialogHowToGet();
    void Fields(FieldList& list) override;

private:
    Ref<ItemIcon> unitMaterialIcon;
    Ref<CustomUILabel> unitMaterialName, useMaterialNumLabel, alertLabel;
    Ref<UIProgressBar> materialProgressBar;
    Ref<CustomUIButton> howtoGetUnitMaterialButton;

    int selectedUnitId = 0;
    int necessaryMaterialId = 0, necessaryMaterialNum = 0;
};
