// An effect that blurs what moves fast while it begins.
#pragma once

#include "battle/effect/BlurEffectData.h"
#include "modes/battle/effects/SkillEffectCtrl.h"

class BlurEffect final : public SkillEffectCtrl {
public:
    void Begin(BattleCameraEffect& camera) override;
    void Fields(FieldList& list) override;

private:
    BlurEffectData blueEffectData;
};
