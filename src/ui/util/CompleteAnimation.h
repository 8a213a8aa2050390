// "Clear!", over whatever has been completed: a plate darkens the screen, the letters fly in one after the other with a
// flash for each, lights come up behind them, and the letters fade again. How each piece moves is said by the tweens that
// it carries. The small one plays a single clip.
#pragma once

#include "engine/animator/ClipEvent.h"
#include "ui/util/AnimationBase.h"

class Animator;
class ParticleSystem;
class TweenAlpha;
class UIPanel;

class CompleteAnimation final : public AnimationBase {
public:
    void Fields(FieldList& list) override;

private:
    void initialize() override;
    void setDepth(int depth) override;
    Routine updateAnimation() override;
    Routine ShowTexts();
    Routine ShowLights();

    Ref<UIPanel> curPanel;
    Ref<SceneObject> txtAddObjC;           // the letter in the middle comes first
    List<Ref<SceneObject>> txtAddObj;      // then the others, in this order
    Ref<SceneObject> txtLightC;
    List<Ref<SceneObject>> txtLights;      // one for each of them
    Ref<SceneObject> frontObj;
    Ref<Animator> decoAnime;               // on it
    Ref<ParticleSystem> stars;
    Ref<SceneObject> backLightWhite, backLightYellow, blackBlur, blackPlate;
};

class CompleteSmallAnimation final : public AnimationBase, public ClipReceiver {
public:
    void onEndAnimation() { isPlay = false; }   // called by the clip

    bool OnClipEvent(const ClipEvent& event) override;
    void Fields(FieldList& list) override;

private:
    void initialize() override;
    void setDepth(int depth) override;
    Routine updateAnimation() override;

    Ref<UIPanel> curPanel;
    Ref<Animator> animator;
    bool isPlay = false;
};
