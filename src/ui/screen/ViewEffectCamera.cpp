/*
 * Plays the whirl as a routine that works out the camera's size and the vortex's angle and
 * strength from the time gone by, frame after frame, and then calls finished. It leaves the camera
 * on.
 */
#include "ui/screen/ViewEffectCamera.h"

#include "core/util/FrameRateUtil.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "ui/screen/VortexEffect.h"

FIELDS(ViewEffectCamera, effectCamera, vortex, cameraSizeDuration, cameraSizeTo, shaderAngleDuration, angleTo,
       fadeOutDuration, fadeOutEndTime, changeViewTime)

void ViewEffectCamera::SetCameraOff() { effectCamera->SetActive(false); }
void ViewEffectCamera::StartVortex(Action<> finished) { StartRoutine(StartVortexCoroutine(std::move(finished))); }

Routine ViewEffectCamera::StartVortexCoroutine(Action<> finished)
{
    FrameRateUtil::ChangeToMaxRate();
    float sizeAtFirst = effectCamera->orthographicSize;
    effectCamera->SetActive(true);
    for (float time = 0; time <= std::max(cameraSizeDuration, changeViewTime); co_await NextFrame()) {
        time += World::Current().DeltaTime();
        effectCamera->orthographicSize = sizeAtFirst + (cameraSizeTo - sizeAtFirst) * time / cameraSizeDuration;
        vortex->angle = std::min(angleTo, angleTo * time / shaderAngleDuration);
        // With the defaults the strength is 0 until 0.4 s, -0.5 at 1.0 s, and stays at -1 from 1.6
        // s on.
        vortex->intensity = -Clamp01((time - fadeOutEndTime) / fadeOutDuration + 1);
    }
    finished();
}
