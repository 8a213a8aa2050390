// Another star for a unit, for memories of it and gold: how much that takes, and where more memories are found.
#pragma once

#include "outgame/unit/detail/UnitDetailPart.h"

class CustomUIButton;
class CustomUILabel;
class ItemIcon;
class PartsUnitDetailStatusEvolution;
class UIProgressBar;
class UnitDetailEffectManager;

// Fills one tab of ViewUnitDetail, which loads it, calls Initialize and then shows units through
// ShowUnit.
class UnitRarityUp final : public UnitDetailPart {
public:
    // The screen passes OnRarityUpUpdate as the first callback and its ViewRefresh as the second.
    // It calls this as soon as the part has been instantiated.
    void Initialize(Ref<UnitDetailEffectManager> effects, Action<> onRarityUp, Action<> onStockChanged);

    // Comes again with each ViewRefresh while this tab is in front, so the same unit may arrive
    // several times in a row.
    void ShowUnit(int unitId) override;
    void OpenDialogHowToGet();
    void Fields(FieldList& list) override;

private:
    void ShowMaterial(int unitId, bool isRarityMax, bool isShort);
    void onClickRarityUpButton();
    void RaiseRarity();

    Ref<PartsUnitDetailStatusEvolution> statusEvolution;
    Ref<ItemIcon> unitMaterialIcon;
    Ref<CustomUILabel> unitMaterialName, useMaterialNumLabel, useGoldNumLabel, currentGoldNumLabel, alertLabel;
    Ref<UIProgressBar> materialProgressBar;
    Ref<SceneObject> canRarityUpObject, alert;
    Ref<CustomUIButton> howtoGetUnitMaterialButton, rarityUpButton;

    Ref<UnitDetailEffectManager> effectManager;
    Action<> callbackRarityUp, callbackStockChanged;
    int selectedUnitId = 0;
    int necessaryMaterialId = 0, necessaryMaterialNum = 0;
};
