// Shows one reward that the player has just got, with a sparkle if wanted.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class EffectObject;
class TweenColor;
class TweenScale;
class UITexture;
class UIWidget;

class ParamDialogCommonRewardGetSingle final : public ParamDialogCommonAbstract {
public:
    ParamDialogCommonRewardGetSingle();

    eTextId HeaderTextID{};
    InventoryInfo RewardInfo;
    bool IsPlayIconEffect = false;
};

class PartsDialogCommonRewardGetSingle final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    void PlayIconEffect();

    Ref<CustomUILabel> headerText, rewardItemLabel;
    Ref<UITexture> rewardTexture;
    Ref<UIWidget> iconWhiteColor;     // flashes over the icon
    Ref<TweenScale> iconScaleTween;
    Ref<TweenColor> iconColorTween;   // of the flash

    bool isInit = false;
    Vector3 iniIconPos;               // in the world; a later opening finds the dialog scaled
    Ref<EffectObject> inventoryGetEffect;
};
