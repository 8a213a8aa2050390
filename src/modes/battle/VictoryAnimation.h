// "Victory": its letters fly in one after the other and flash, and then the whole word shines.
#pragma once

#include "ui/util/AnimationBase.h"

class Animator;
class ParticleSystem;
class TweenAlpha;
class TweenScale;
class UIPanel;

class VictoryAnimation final : public AnimationBase {
public:
    void Fields(FieldList& list) override;

private:
    void initialize() override;
    void setDepth(int depth) override;
    Routine updateAnimation() override;
    Routine ShowTexts();
    Routine LightTexts();

    Ref<UIPanel> curPanel;
    Ref<SceneObject> txtAddObjV;           // the first letter, with the tweens that bring it and fade it
    List<Ref<SceneObject>> txtAddObj;      // the others
    Ref<TweenScale> txtObjVscale;          // how they land
    List<Ref<TweenScale>> txtObjscale;
    Ref<SceneObject> txtLightV;            // their flashes
    List<Ref<SceneObject>> txtLights;
    Ref<Animator> frontObj;                // what stays once the letters have gone
    Ref<TweenAlpha> blackBlur;
    Ref<SceneObject> backLightWhite, backLightYellow;
    List<Ref<TweenAlpha>> additiveAnime;   // the last flashes
    Ref<ParticleSystem> kirakira;
};
