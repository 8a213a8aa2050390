// Beside the panels of who isn't fighting himself: whose party fights, how many units he can send now, and how soon the
// next one.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class Animator;
class CustomUILabel;
class TweenAlpha;
class UIProgressBar;

class SupportGaugeStrip final : public Component {
public:
    void SetUp(const std::string& fighterName, float gauge);   // in charges
    void Step(float gauge);                                    // after each step of the battle

    void Fields(FieldList& list) override;

private:
    enum class Charge { NONE, FILLED, WAITING, SPENT };
    void Show(int index, Charge charge);
    Charge Next(int index, bool isThere) const;
    void PulseTogether();

    Ref<CustomUILabel> fighterLabel;
    Ref<UIProgressBar> coopSkillSlider;           // towards the next charge
    Ref<TweenAlpha> coopSkillOverlayTweenAlpha;   // one has just filled
    List<Ref<Animator>> coopSkillChargeIcons;
    List<Ref<TweenAlpha>> coopSkillChargeOverlayIcons;   // pulse over those that wait

    List<Charge> charges;
    int lastCount = 0;
};
