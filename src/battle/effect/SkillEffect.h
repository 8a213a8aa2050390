// An effect of a skill that appears, for whoever shows it.
#pragma once

#include "battle/effect/FirearmCtrl.h"
#include "engine/base/Shared.h"

#include <optional>

class Skill;
struct NormalSkillEffect;

struct SkillEffect {
    const NormalSkillEffect& effect;
    const Shared<Skill>& skill;
    UnitCtrl& owner;
    UnitCtrl& target;                 // at whom it appears
    float startTime = 0;              // what is over of it already
    std::optional<Vector3> place{};   // on the field, in place of where its target is
    Shared<FirearmCtrl> flight{};     // of a projectile
    Ref<UnitCtrl> fireTarget{};       // at whom that flies
};
