// An effect that stays until its owner begins a certain motion.
#pragma once

#include "modes/battle/effects/SkillEffectCtrl.h"

class DadaSwordEffectCtrl final : public SkillEffectCtrl {
public:
    bool _Update() override;
    void Fields(FieldList& list) override;

private:
    std::string stopAnimationName;
};
