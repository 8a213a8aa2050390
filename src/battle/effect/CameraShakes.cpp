/*
 * Works out how far the running shakes move the camera in each step. StartShake adds a shake, and
 * UpdateShake advances them through Simulate, drops those that are over and keeps one offset for
 * ShakePosition.
 */
#include "battle/effect/CameraShakes.h"

#include "battle/BattleDefine.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"

using BattleDefine::DELTA_TIME;

void CameraShakes::StartShake(const ShakeEffect& shake, Ref<UnitCtrl> owner, Shared<Skill> skill)
{
    constexpr auto OUT_QUAD = CustomEasing::eType::outQuad;
    currentShake.Add({.shake = shake,
                      .owner = owner,
                      .skill = skill,
                      .amplitude = {OUT_QUAD, shake.StartAmplitude, shake.EndAmplitude, shake.Duration},
                      .frequency = {OUT_QUAD, shake.StartFrequency, shake.EndFrequency, shake.Duration}});
}

void CameraShakes::EndShakes(const Ref<UnitCtrl>& owner)
{
    currentShake.RemoveAll([&](const Shaking& shaking) { return shaking.owner == owner; });
}

bool CameraShakes::Simulate(Shaking& shaking)
{
    ShakeEffect& shake = shaking.shake;
    // Comes before the pause, so that a cancelled skill's shake goes even while its owner is
    // paused.
    if (shaking.skill && shaking.skill->Cancel)
        return false;
    if (shaking.owner && shaking.owner->Pause())
        return true;
    shaking.time += DELTA_TIME;
    shaking.size = shaking.amplitude.GetCurVal(DELTA_TIME);
    float turns = shaking.frequency.GetCurVal(DELTA_TIME) * shaking.time;
    // A new direction is drawn whenever a whole swing is completed, as from 0.9 to 1.1 turns. The
    // sine is near 0 there, so the camera doesn't jump.
    if (int whole = static_cast<int>(turns);
        whole != std::exchange(shaking.swings, whole) && shake.ShakeType == ShakeEffect::eShakeType::RANDOM)
        shake.Rotation = random.generator.Float(0, 360);
    float angle = shake.Rotation / DEGREES_PER_RADIAN, swing = shaking.size * std::sin(2 * PI * turns);
    shaking.offset = {swing * std::cos(angle), swing * std::sin(angle), 0};
    return shaking.time <= shake.Duration;
}

// The strongest one is seen; of equal ones the first.
void CameraShakes::UpdateShake()
{
    shakePosition = {};
    float strongest = 0;
    // Backwards, so that RemoveAt doesn't make the loop skip a shake; with `<=` the earliest of
    // equal ones is then the last to be taken.
    for (int i = currentShake.Count() - 1; i >= 0; i--) {
        Shaking& shaking = currentShake[i];
        if (!Simulate(shaking)) {
            currentShake.RemoveAt(i);
        } else if (strongest <= shaking.size) {
            strongest = shaking.size;
            // A paused shake keeps its last size, so it can still be the strongest and then holds
            // the camera at rest.
            shakePosition = shaking.owner && shaking.owner->Pause() ? Vector3{} : shaking.offset;
        }
    }
}
