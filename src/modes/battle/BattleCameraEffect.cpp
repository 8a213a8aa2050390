#include "modes/battle/BattleCameraEffect.h"

#include "battle/BattleDefine.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/Random.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "ui/effect/BlurOptimized.h"
#include "ui/screen/ViewManager.h"

#include <cmath>
#include <numbers>

constexpr float HALF_WIDTH = 1104;   // of what it sees, in units of the field
constexpr float ZOOM_SPAN = 0.3f, RESTORE_SPAN = 0.2f, BG_BLUR_TIME = 0.15f;
constexpr float BATTLE_BG_SIZE = 1.15f;
constexpr auto OUT_QUAD = CustomEasing::eType::outQuad;

FIELDS(BattleCameraEffect, playCamera, blur)

void BattleCameraEffect::Wake() { home = sceneObject->LocalPosition(); }

float BattleCameraEffect::Zoom() const { return BossBattleScale * resultZoom; }

void BattleCameraEffect::LateUpdate()
{
    Vector2 size = playCamera->PixelSize();
    float unit = sceneObject->ToWorld().Direction({1, 0, 0}).Length();
    playCamera->orthographicSize = HALF_WIDTH * unit * size.y / size.x * Zoom();
    sceneObject->SetLocalPosition(home + ShakePosition + resultPosition);
}

void BattleCameraEffect::StartShake(const ShakeEffect& shake, Ref<UnitCtrl> owner)
{
    currentShake.Add({.shake = shake,
                      .owner = owner,
                      .amplitude = {OUT_QUAD, shake.StartAmplitude, shake.EndAmplitude, shake.Duration},
                      .frequency = {OUT_QUAD, shake.StartFrequency, shake.EndFrequency, shake.Duration}});
}

bool BattleCameraEffect::Shaking::Step(float seconds)
{
    if (owner && owner->Pause())
        return true;
    time += seconds;
    size = amplitude.GetCurVal(seconds);
    float turns = frequency.GetCurVal(seconds) * time;
    if (int whole = static_cast<int>(turns); whole != std::exchange(swings, whole) &&
                                             shake.ShakeType == ShakeEffect::eShakeType::RANDOM)
        shake.Rotation = Random::Global().Float(0, 360);
    constexpr float PI = std::numbers::pi_v<float>;
    float angle = shake.Rotation * PI / 180, swing = size * std::sin(2 * PI * turns);
    offset = {swing * std::cos(angle), swing * std::sin(angle), 0};
    return time <= shake.Duration;
}

// The strongest one is seen; of equal ones the first.
void BattleCameraEffect::UpdateShake()
{
    ShakePosition = {};
    float strongest = 0;
    for (int i = currentShake.Count() - 1; i >= 0; i--) {
        Shaking& shaking = currentShake[i];
        bool goesOn = shaking.Step(BattleDefine::DELTA_TIME);
        if (goesOn && strongest <= shaking.size) {
            strongest = shaking.size;
            ShakePosition = shaking.owner && shaking.owner->Pause() ? Vector3{} : shaking.offset;
        }
        if (!goesOn)
            currentShake.RemoveAt(i);
    }
}

Routine BattleCameraEffect::ResetBossScale()
{
    CustomEasing scale(OUT_QUAD, BossBattleScale, 1, RESTORE_SPAN);
    while (BossBattleScale != 1) {
        BossBattleScale = scale.GetCurVal(World::Current().DeltaTime());
        co_await NextFrame();
    }
}

// The scenery seems to grow to `scale`, with this height in the middle.
Routine BattleCameraEffect::ZoomToResult(float scale, float height)
{
    CustomEasing size(OUT_QUAD, BATTLE_BG_SIZE, scale, ZOOM_SPAN), y(OUT_QUAD, 0, height, ZOOM_SPAN);
    while (size.IsMoving()) {
        float seconds = World::Current().DeltaTime();
        resultZoom = BATTLE_BG_SIZE / size.GetCurVal(seconds);
        resultPosition = {0, y.GetCurVal(seconds) * resultZoom, 0};
        co_await NextFrame();
    }
}

Vector3 BattleCameraEffect::Below(const SceneObject& onScreen) const
{
    Vector3 place = ViewManager::Instance()->CurCamera()->WorldToViewport(onScreen.Position());
    return sceneObject->Parent()->ToLocal().Point(playCamera->ViewportToWorld(place));
}

void BattleCameraEffect::SetBgBlur(bool isBlurred)
{
    blur->SetEnabled(isBlurred);
    if (isBlurred)
        StartRoutine(FadeBlur(BlurOptimized::FULL_SIZE));
}

Routine BattleCameraEffect::FadeBlur(float size)
{
    for (float time = 0; time < BG_BLUR_TIME; time += World::Current().DeltaTime()) {
        blur->blurSize = size * time / BG_BLUR_TIME;
        co_await NextFrame();
    }
    blur->blurSize = size;
}
