// An effect that colours the figure at which it appears for a while.
#pragma once

#include "modes/battle/effects/SkillEffectCtrl.h"

class ChangeColorEffect final : public SkillEffectCtrl {
public:
    void Begin(BattleCameraEffect& camera) override;
    bool _Update() override;
    void Fields(FieldList& list) override;

private:
    float startDuration = 0, duration = 0, endDuration = 0;
    Color additiveColor = BLACK, multiplyColor = WHITE;
    bool setSortBack = false;   // the figure goes behind a blackout meanwhile
    bool exceptOwner = false;   // not the one whose skill it is

    Color startAdditiveColor, startMutiplyColor;
};
