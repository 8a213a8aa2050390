// The small gauge over a unit's head. It shows while the unit's HP changes, names the skill that the unit begins, and carries
// the icons of its states.
#pragma once

#include "engine/scene/Component.h"

class AbromalStateIconController;
class CustomUILabel;
class UIProgressBar;
class UISprite;
class UnitCtrl;
enum class eStateIconType : int;

class LifeGaugeController final : public Component {
public:
    void Initialize(UnitCtrl& unit);
    void IndicateSkillName(const std::string& name);   // an action without a name shows nothing
    void AddIcon(eStateIconType state);
    void DeleteIcon(eStateIconType state);
    void Step();                                       // after each step of the battle

    void Fields(FieldList& list) override;

private:
    void SetNormalizedLifeAmount(float value);
    void MoveTrail();
    void FollowHead();
    void Appear();

    Ref<SceneObject> bars;
    Ref<UIProgressBar> mainSlider, subSlider;   // the second shows what was just lost
    Ref<UISprite> mainGaugeSprite;
    Ref<UISprite> skillNameBalloon;
    Ref<CustomUILabel> skillNameLabel;
    Ref<AbromalStateIconController> stateIcons;

    Ref<UnitCtrl> owner;
    enum class Trail { REST, WAIT, SLIDE, END } trail = Trail::REST;
    float trailTime = 0;   // since it does that
    float fromValue = 0, toValue = 0;
    float balloonTime = 0;   // left
};
