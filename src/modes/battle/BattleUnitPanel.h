// One of the panels at the bottom of a battle: a unit's portrait over its HP and TP. Who falls turns grey.
#pragma once

#include "engine/scene/Component.h"

class AbromalStateIconController;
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
        bool isBorrowed = false;   // it shows the looks that its owner has chosen
        bool hasStars = true;
        bool showsPosition = false;   // front, middle or back
    };
    void Show(UnitCtrl& shown, const Look& look);
    Ref<UnitCtrl> Unit() const { return unit; }
    void ChangeStateIcon(eStateIconType icon, bool isOn);
    void Step();   // after each step of the battle

    void Fields(FieldList& list) override;

private:
    void SetUniqueEquipIcon(bool isOn);
    void SetGrey(bool isGrey);
    void ShakeIcon();

    Ref<UITexture> unitIcon;
    Ref<UISprite> frameSprite, unitTypeSprite;
    Ref<PartsStarControl> starIconCtrl, uniqueEquipmentIconCtrl;
    Ref<UIProgressBar> lifeGaugeSlider, lifeGaugeBgSlider;   // the one behind shows what was just lost
    Ref<UIProgressBar> skillGaugeSlider;
    Ref<UISprite> lifeSprite, skillSprite;   // what fills them
    Ref<TweenPosition> shakeAnimation;
    Ref<AbromalStateIconController> stateIcons;

    Ref<UnitCtrl> unit;
    bool isGrey = false;
};
