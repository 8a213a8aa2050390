// The small gauge over a unit's head. It shows while the unit's HP changes, and names the skill that the unit begins.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UIProgressBar;
class UISprite;
class UnitCtrl;

class LifeGaugeController final : public Component {
public:
    void Initialize(UnitCtrl& unit);
    void IndicateSkillName(const std::string& name);   // an action without a name shows nothing
    void Step();                                       // after each step of the battle

    void Fields(FieldList& list) override;

private:
    void SetNormalizedLifeAmount(float value);
    void MoveTrail();
    void FollowHead();

    Ref<SceneObject> bars;
    Ref<UIProgressBar> mainSlider, subSlider;   // the second shows what was just lost
    Ref<UISprite> mainGaugeSprite;
    Ref<UISprite> skillNameBalloon;
    Ref<CustomUILabel> skillNameLabel;

    Ref<UnitCtrl> owner;
    enum class Trail { REST, WAIT, SLIDE, END } trail = Trail::REST;
    float trailTime = 0;   // since it does that
    float fromValue = 0, toValue = 0;
    float balloonTime = 0;   // left
};
