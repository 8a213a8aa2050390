// One of the panels at the bottom of a battle: a unit's portrait over its HP and TP. It rises and shines when a tap on it can
// begin the unit's union burst. Who falls turns grey.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class AbromalStateIconController;
class CustomUIButton;
class CustomUILabel;
class EffectObject;
class PartsStarControl;
class TweenPosition;
class UIProgressBar;
class UISprite;
class UITexture;
class UnitCtrl;
enum class eStateIconType : int;

class BattleUnitPanel final : public Component {
public:
    struct Look {
        bool hasStars = true;
        bool showsPosition = false;   // front, middle or back
        bool canBeTapped = true;
        bool isHelper = false;   // waits beside the battle of another player, and can come once
    };
    void Show(UnitCtrl& shown, const Look& look);
    Ref<UnitCtrl> Unit() const { return unit; }
    void ChangeStateIcon(eStateIconType icon, bool isOn);
    void Step(bool mayBurst = true);         // after each step of the battle
    void StepHelper(bool mayBurst);          // the same for one who waits
    void PlaySkillOn();

    Action<> onSkillReady;
    Ref<CustomUIButton> Button() const { return button; }

    void Fields(FieldList& list) override;

private:
    void SetUniqueEquipIcon(bool isOn);
    void SetGrey(bool isGrey);
    void turnSkillReady(bool isOn);
    void ShakeIcon();

    Ref<UITexture> unitIcon;
    Ref<UISprite> frameSprite, unitTypeSprite;
    Ref<PartsStarControl> starIconCtrl, uniqueEquipmentIconCtrl;
    Ref<UIProgressBar> lifeGaugeSlider, lifeGaugeBgSlider;   // the one behind shows what was just lost
    Ref<UIProgressBar> skillGaugeSlider;
    Ref<CustomUILabel> supportUsedLabel;   // in their place
    Ref<UISprite> lifeSprite, skillSprite;   // what fills them
    Ref<TweenPosition> shakeAnimation, rising;
    Ref<AbromalStateIconController> stateIcons;
    Ref<CustomUIButton> button;
    Ref<EffectObject> skillEnableEffect, skillOnObj;   // while it is ready; when it begins

    Ref<UnitCtrl> unit;
    bool isGrey = false, isSkillReady = false;
};
