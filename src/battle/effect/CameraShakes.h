// What shakes the camera at the moment. It belongs to the battle, not to the screen: shakes in random directions draw
// from the battle's numbers.
#pragma once

#include "battle/BattleRandom.h"
#include "battle/effect/ShakeEffect.h"
#include "core/util/CustomEasing.h"
#include "engine/base/Shared.h"

class Skill;
class UnitCtrl;

class CameraShakes {
public:
    explicit CameraShakes(BattleRandom& random) : random(random) {}

    // Of a skill, it ends when that is cancelled.
    void StartShake(const ShakeEffect& shake, Ref<UnitCtrl> owner, Shared<Skill> skill = nullptr);
    void EndShakes(const Ref<UnitCtrl>& owner);
    void UpdateShake();   // once a step
    Vector3 ShakePosition() const { return shakePosition; }
    void ResetPosition() { shakePosition = {}; }   // until the next step

private:
    struct Shaking {
        ShakeEffect shake;
        Ref<UnitCtrl> owner;
        Shared<Skill> skill;
        CustomEasing amplitude, frequency;
        float time = 0, size = 0;
        int swings = 0;
        Vector3 offset{};
    };
    bool Simulate(Shaking& shaking);   // false when it is over

    BattleRandom& random;
    List<Shaking> currentShake;
    Vector3 shakePosition;
};
