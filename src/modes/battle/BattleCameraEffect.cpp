/*
 * Sets the size and place of the play camera from the screen's shape, the boss and result scales,
 * the running zoom and the shakes. Step moves shakes, zoom and blur on by one battle step, while
 * LateUpdate applies the current values to the camera and the scenery each frame. The two routines
 * change the scales over several frames, and LateUpdate picks them up from the shared fields.
 */
#include "modes/battle/BattleCameraEffect.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "ui/effect/BlurOptimized.h"
#include "ui/effect/MotionBlur.h"
#include "ui/screen/ViewManager.h"

using BattleDefine::DELTA_TIME;

// In units of the field
constexpr float HALF_WIDTH = 1104;              // of what is seen
constexpr float LEAST_HALF_HEIGHT = 590;        // wide screens show more at the sides, so that heads have room
constexpr float LANE = -73, BELOW_LANE = 416;   // the middle of the units' lanes, and how much is seen below it
constexpr float SCENERY_ABOVE_LANE = 1240, SCENERY_BELOW_LANE = 440;   // that may be seen of the picture

constexpr float ZOOM_SPAN = 0.3f, RESTORE_SPAN = 0.2f, BG_BLUR_TIME = 0.15f;
constexpr float RESULT_SIZE = 1.15f / 1.45f;
constexpr auto OUT_QUAD = CustomEasing::eType::outQuad;

FIELDS(BattleCameraEffect, playCamera, blur, motionBlur, scenery)

float BattleCameraEffect::Zoom() const { return BossBattleScale * resultZoom * view.size; }

// At 16:9 the height is 1104 / 1.78 = 621, so the full width fits exactly. At 2:1 it would be 552,
// so 590 is taken and the width grows to 1180. The zoom of skills isn't included.
Vector2 BattleCameraEffect::Reach() const
{
    float aspect = playCamera->PixelSize().x / playCamera->PixelSize().y;
    float height = std::max(HALF_WIDTH / aspect, LEAST_HALF_HEIGHT);
    return Vector2{height * aspect, height} * (BossBattleScale * resultZoom);
}

// Whatever the size, the lane stays where it is on the screen.
Vector3 BattleCameraEffect::Middle() const
{
    // At 16:9 and usual size the middle is at -73 + 621 - 416 = 132, which puts the lower edge 416
    // below the lane.
    float below = BELOW_LANE * BossBattleScale * resultZoom + resultRise;
    return {0, LANE + Reach().y - below, sceneObject->LocalPosition().z};
}

void BattleCameraEffect::LateUpdate()
{
    // The camera's size is in world units, the reach in those of the field.
    float unit = sceneObject->ToWorld().Direction({1, 0, 0}).Length();
    Vector2 reach = Reach();
    playCamera->orthographicSize = reach.y * view.size * unit;
    sceneObject->SetLocalPosition(Middle() + view.offset + ownShakes.ShakePosition() +
                                  (battle ? battle->cameraShakes.ShakePosition() : Vector3{}));

    // The picture stands on the lane. It grows with what is seen, and where the screen is higher or wider than itself.
    Vector2 usual = reach * (1 / (BossBattleScale * resultZoom));
    // At 4:3 the usual height is 828, and (1656 - 416) / 1240 is just 1; taller screens enlarge
    // the picture. At 2:1 the width decides, with 1180 / 1104 = 1.07.
    float scale = BossBattleScale *
                  std::max({1.0f, usual.x / HALF_WIDTH, (2 * usual.y - BELOW_LANE) / SCENERY_ABOVE_LANE});
    if (scenery->LocalScale().x != scale)
        scenery->SetLocalScale({scale, scale, 1});
}

void BattleCameraEffect::Step()
{
    ownShakes.UpdateShake();
    UpdateZoom();
    UpdateBlur();
}

// Another unit's takes over from where the camera is.
void BattleCameraEffect::StartZoomEffect(const ZoomEffect& effect, Ref<UnitCtrl> unit, float startTime)
{
    // While a unit's zoom is running, a further one of the same unit is ignored. The unit must
    // exist, as the course is built from it.
    if (!zooming || zooming->unit != unit)
        zooming = {unit, CameraZoom(effect, *unit, view, Middle(), Reach()), startTime};
}

void BattleCameraEffect::UpdateZoom()
{
    if (!zooming)
        return;
    // Without its unit the zoom goes on by the battle's step, so that it still ends.
    zooming->time += zooming->unit ? zooming->unit->DeltaTimeForPause() : DELTA_TIME;
    view = zooming->course.At(zooming->time);
    if (zooming->course.IsOver(zooming->time))
        zooming.reset();
}

void BattleCameraEffect::StartBlurEffect(const BlurEffectData& data)
{
    pulse = data;
    pulseTime = 0;
    motionBlur->SetEnabled(true);
}

void BattleCameraEffect::UpdateBlur()
{
    if (!pulse)
        return;
    pulseTime += DELTA_TIME;
    // Negative while the blur rises or holds, then the time since it began to fall. With 0.1
    // rising and 0.2 held, it is 0.1 at 0.4.
    float ending = pulseTime - pulse->StartDuration - pulse->Duration;
    CustomEasing rising(OUT_QUAD, 0, pulse->Value, pulse->StartDuration),
        falling(OUT_QUAD, pulse->Value, 0, pulse->EndDuration);
    motionBlur->blurAmount = ending < 0 ? rising.GetCurVal(pulseTime) : falling.GetCurVal(ending);
    if (ending <= pulse->EndDuration)
        return;
    pulse.reset();
    motionBlur->SetEnabled(false);
}

Routine BattleCameraEffect::ResetBossScale()
{
    CustomEasing scale(OUT_QUAD, BossBattleScale, 1, RESTORE_SPAN);
    // Relies on the easing to land on exactly 1.
    while (BossBattleScale != 1) {
        BossBattleScale = scale.GetCurVal(World::Current().DeltaTime());
        co_await NextFrame();
    }
}

// The winners stand on the path that lies behind them.
Routine BattleCameraEffect::ZoomToResult(float feet)
{
    // The share of half the screen by which the feet are off its middle: 0 there, -1 at the lower
    // edge. Both scales must still be 1 here, as the result size is applied on top of them.
    float fromMiddle = feet / (ViewManager::Instance()->ActiveScreenHeightInUIRoot() / 2);
    float below = Reach().y * RESULT_SIZE * (1 + fromMiddle) + LANE - BattleDefine::QUEST_WIN_POS_Y;
    // The limit keeps the lower edge on the picture: the rise is at most 440 - 416 * 0.793, about
    // 110.
    float rise = std::min(below, SCENERY_BELOW_LANE) - BELOW_LANE * RESULT_SIZE;
    CustomEasing way(OUT_QUAD, 0, 1, ZOOM_SPAN);
    while (way.IsMoving()) {
        float part = way.GetCurVal(World::Current().DeltaTime());
        resultZoom = Lerp(1, RESULT_SIZE, part);
        resultRise = rise * part;
        co_await NextFrame();
    }
}

Vector3 BattleCameraEffect::Below(const SceneObject& onScreen) const
{
    Vector3 place = ViewManager::Instance()->CurCamera()->WorldToViewport(onScreen.Position());
    Vector3 below = sceneObject->Parent()->ToLocal().Point(playCamera->ViewportToWorld(place));
    return {below.x, below.y, 0};
}

Vector3 BattleCameraEffect::OnScreen(Vector3 inField) const
{
    Vector3 place = playCamera->WorldToViewport(sceneObject->Parent()->ToWorld().Point(inField));
    Vector3 above = ViewManager::Instance()->CurCamera()->ViewportToWorld(place);
    return {above.x, above.y, 0};
}

void BattleCameraEffect::Mirror() { playCamera->isMirrored = true; }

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
    // The loop stops short of the full size, so it is set here.
    blur->blurSize = size;
}
