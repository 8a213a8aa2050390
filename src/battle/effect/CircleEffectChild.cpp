/*
 * Carries a piece around a unit on a tilted circle and changes its drawing order as it passes from
 * one half to the other. Initialize sets the orbit and the first angle, and UpdatePosition then
 * builds on both, so it has to come first.
 */
#include "battle/effect/CircleEffectChild.h"

#include "engine/particle/ParticleSystem.h"
#include "skeleton/BattleSkeletonController.h"

FIELDS(CircleEffectChild, Optional(Renderers), Optional(StartPitch), Optional(execEffect), Optional(EndTime))

void CircleEffectChild::Initialize(const CircleEffectOrbit& newOrbit, Ref<BattleSkeletonOwner>)
{
    orbit = newOrbit;
    currentPitch = StartPitch;
    initialExecRenderer =
        execEffect ? execEffect->GetComponentsInChildren<ParticleSystem>(true) : List<Ref<ParticleSystem>>();
}

void CircleEffectChild::SetSortOder(int order)
{
    for (Ref<DrawnComponent> renderer : Renderers)
        renderer->SetSortingOrder(order);
}

void CircleEffectChild::UpdatePosition(float deltaAngle, int order)
{
    currentPitch += deltaAngle;
    // 360 is added just once, so a single step back must be smaller than a full turn. Forwards,
    // 350 + 20 becomes 10.
    if (currentPitch < 0)
        currentPitch += 360;
    currentPitch = std::fmod(currentPitch, 360.0f);
    // The order is set only when the half changes; at exactly 180 it stays as it was.
    if (currentPitch < 180 ? !isFront : isFront && currentPitch > 180)
        UpdateSortOrder(order);
    float angle = currentPitch / DEGREES_PER_RADIAN;
    Quaternion tilt = Quaternion::Euler({-orbit.Roll, 0, 0}) * Quaternion::Euler({0, 0, orbit.Yaw});
    sceneObject->SetLocalPosition(tilt * Vector3{orbit.Radius * std::cos(angle), 0, orbit.Radius * std::sin(angle)});
}

void CircleEffectChild::UpdateSortOrder(int order)
{
    isFront = currentPitch <= 180;
    // For a unit at order 100 the piece gets 99 on the half up to 180 and 101 on the other.
    SetSortOder(isFront ? order - 1 : order + 1);
}

void CircleEffectChild::SetExecEffectDisable()
{
    constexpr int BEHIND_EVERYTHING = -11500;
    for (Ref<ParticleSystem> renderer : initialExecRenderer)
        renderer->SetSortingOrder(BEHIND_EVERYTHING);
}

void CircleEffectChild::StartEffect()
{
    isEnding = false;
    SetActive(true);
    for (const Ref<ParticleSystem>& particles : sceneObject->GetComponentsInChildren<ParticleSystem>())
        particles->Play(false);   // those of its use before went with it
}

void CircleEffectChild::EndEffect(Action<> callback)
{
    // The piece is gone at once, so isEnding isn't set and the callback runs before this returns.
    SetActive(false);
    callback();
}
