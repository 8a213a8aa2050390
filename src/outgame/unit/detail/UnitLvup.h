// Sweets for a unit. Each one shows at once how far it brings it, with a spark that flies there.
#pragma once

#include "outgame/unit/detail/UnitGrowthTab.h"
#include "rules/UnitGrowth.h"

class Animator;
class CustomUILabel;
class DelayExecManager;
class UIProgressBar;
class UnitDetailEffectManager;
class UnitLvUpPlateScrollContentsController;

class UnitLvup final : public UnitGrowthTab {
public:
    struct LevelUpAnimationParam {
        Ref<UnitDetailEffectManager> EffectManager;
        Action<int> UpdateUiCallback;   // with the level that was reached by what is chosen
    };
    void Initialize(Action<> callbackRequestLvUp, const LevelUpAnimationParam& param);

    void ShowUnit(int newUnitId) override;
    void UpdateExpItemList();   // what there is of sweets

    const UnitUtility::Materials& UseItemDictionary() const { return useItemDictionary; }
    int CurrentLv() const { return currentLv; }

    void ForgetChosen() override;
    void Fields(FieldList& list) override;

private:
    bool HasChosen() const override { return useItemDictionary.Count() > 0; }
    void AddRequest() override;
    void OnAnswered() override;
    void OnDisable() override;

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
    Ref<DelayExecManager> delayExecManager;
    float levelUpAnimationStartWaitTime = 0.2f;

    int unitId = 0;
    UnitUtility::Materials useItemDictionary;
    int totalAddExp = 0;
    int currentLv = 0;
    Action<> callbackRequestLvUp;
    LevelUpAnimationParam levelUpAnimationParam;
};
