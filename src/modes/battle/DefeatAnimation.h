// "Defeat": a sign comes down on its threads, and one of them snaps.
#pragma once

#include "ui/util/AnimationBase.h"

class Animator;
class ParticleSystem;
class UIPanel;

class DefeatAnimation final : public AnimationBase {
public:
    void Fields(FieldList& list) override;

protected:
    void initialize() override;
    void setDepth(int depth) override;
    Routine updateAnimation() override;

private:
    Ref<UIPanel> curPanel;
    Ref<Animator> mainObject;
    Ref<ParticleSystem> smokeEffect;
};
