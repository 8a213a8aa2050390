// Sweets for a unit. Each one shows at once how far it brings it, with a spark that flies there.
#pragma once

#include "outgame/unit/detail/UnitGrowthTab.h"
#include "rules/UnitGrowth.h"

class Animator;
class CustomUILabel;
class UIProgressBar;
class UnitLvUpPlateScrollContentsController;

class UnitLvup final : public UnitGrowthTab {
public:
    void ShowUnit(int newUnitId) override;

    const UnitUtility::Materials& UseItemDictionary() const { return useItemDictionary; }
    int CurrentLv() const { return currentLv; }   // with them

    void ForgetChosen() override { useItemDictionary.Clear(); }
    void Fields(FieldList& list) override;

private:
    bool HasChosen() const override { return useItemDictionary.Count() > 0; }
    void AddRequest() override;

    void UpdateExpItemList();
    int CountLeft(int itemId) const;
    void onPlateCallBack(int itemId, Vector3 from);
    int calculationLvup() const;   // the level that what is chosen gives it
    void ShowLevel(int level, int exp);
    void ShowRise(int from, int to, int exp);
    void LimitPlates();

    Ref<Animator> animator;
    Ref<CustomUILabel> unitLevelKeyLabel, unitLevelValueLabel, nextExpLastLabel, nextExpLabel;
    Ref<UIProgressBar> nextExpBar;
    Ref<SceneObject> noItemCautionNode;
    Ref<UnitLvUpPlateScrollContentsController> scrollController;

    int unitId = 0;
    UnitUtility::Materials useItemDictionary;
    int currentLv = 0;
};
