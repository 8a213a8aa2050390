// A worn piece is made better. The player chooses materials; a gauge fills with their points, and with each full one
// comes a star, or a level of what belongs to one unit alone. Points cost gold. For jewels an ordinary piece goes to
// its top without any materials.
#pragma once

#include "outgame/equipment/EnchantSteps.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class EquipmentRankUpUiAnimation;
class PartsEquipEnchantItemIcon;
class PartsEquipmentIconController;
class PartsEquipmentStatusGrid;
class UIProgressBar;
struct EquipSlot;

class ParamDialogEquipEnchant final : public ParamDialogCommonAbstract {
public:
    ParamDialogEquipEnchant(int unitId, int slotIndex, bool isUnique);

    const int UnitId, SlotIndex;
    const bool IsUnique;
    EnchantSteps NeededPointList;          // as far as it can go now
    int JewelCost = 0, GoldPerPoint = 0;   // of ordinary equipment
    Action<> OnSuccessCallback;
};

class PartsDialogEquipEnchant final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    const EquipSlot& Slot() const;
    void SetUp();   // as it is now, with nothing chosen
    void pushIcon();
    int calcUseGold(int addPoint) const;
    bool checkGoldCost(int addPoint) const;

    void updateGaugeValue(int points);
    Routine AnimateGauge(int target);
    void updateEquipmentStatus(int level);
    eTextId ReasonAtTop() const;

    void onClickRunEnchant();
    void onDisableClickRunEnchant();
    void onClickStoneRunEnchant();
    void doStoneEnchantAPI();
    void OnEnhanced(bool isLevelUp);
    Routine PlayRankUpAnimation();
    void GoToShop();

    Ref<PartsEquipmentIconController> partsEquipmentIconController;
    Ref<CustomUILabel> itemNameLabel, useJewelLabel, progressPointLabel, additionalPointTotal, useGoldLabel,
        possessionGoldLabel, alertLabel, limitLevelLabel;
    Ref<UIProgressBar> additionalPointGauge;
    Ref<SceneObject> iconParentSingle, iconParentDouble;   // as it is, and beside it what it would be
    Ref<PartsEquipEnchantItemIcon> itemIcon, preLvupItemIcon, afterLvupItemIcon;
    Ref<PartsEquipmentStatusGrid> statusGrid;
    Ref<CustomUIButton> cancelButton, resetMaterialsButton, runEnchantButton, maxEnchantButton, toQuestButton;
    Ref<EquipmentRankUpUiAnimation> rankUpUiAnimation;

    Shared<ParamDialogEquipEnchant> param;
    int equipId = 0;
    int nowEnchantPoint = 0, nowEnchantLevel = 0;
    int totalPoint = 0, totalLevel = 0, useGold = 0;   // with what is chosen
    int viewEnchantPoint = 0;                          // as the gauge shows it
    Routine gaugeAnimation;
    bool isGaugeAnime = false;
};
