// An effect whose tweens lead it from where it appears to the middle lane.
#pragma once

#include "modes/battle/effects/SkillEffectCtrl.h"

class TweenInitEffectCtrl final : public SkillEffectCtrl {
public:
    void Begin(BattleCameraEffect& camera) override;
    void Fields(FieldList& list) override;

private:
    float toLocalX = 756, toWorldOffsetY = 756;   // how far ahead, and how high above the lane
};
