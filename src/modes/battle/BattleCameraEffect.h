// The play camera: it shows the width of the field on every screen, with the lane always as high above the units' panels,
// and shakes, zooms and blurs as skills want.
#pragma once

#include "battle/effect/BlurEffectData.h"
#include "battle/effect/CameraShakes.h"
#include "core/util/CustomEasing.h"
#include "engine/scene/Component.h"
#include "modes/battle/effects/CameraZoom.h"

#include <optional>

class BattleManager;
class BlurOptimized;
class Camera;
class MotionBlur;
class UnitCtrl;

class BattleCameraEffect final : public Component {
public:
    Ref<BattleManager> battle;   // whose shakes it follows
    CameraShakes ownShakes{ownRandom};   // of what is only seen
    void Step();                 // once for each of the battle's

    void StartZoomEffect(const ZoomEffect& effect, Ref<UnitCtrl> unit, float startTime);
    void StartBlurEffect(const BlurEffectData& data);
    void SetBgBlur(bool isBlurred);
    void Mirror();   // so that the defenders are seen on the left

    float BossBattleScale = 1;       // how much more of the field is seen while a boss is there
    float Zoom() const;              // how large things must be to seem as large as usual
    Routine ResetBossScale();        // eases back to the usual size
    Routine ZoomToResult(float feet);   // on the winners, who stand so high on the screen
    Vector3 Below(const SceneObject& onScreen) const;   // what it hides of the field
    Vector3 OnScreen(Vector3 inField) const;            // where the user interface covers that place

    void Fields(FieldList& list) override;

private:
    struct Zooming {
        Ref<UnitCtrl> unit;
        CameraZoom course;
        float time;
    };

    void LateUpdate() override;
    Vector2 Reach() const;    // from the middle of the usual picture to its edges
    Vector3 Middle() const;   // of the usual picture
    void UpdateZoom();
    void UpdateBlur();
    Routine FadeBlur(float size);

    BattleRandom ownRandom;
    Ref<Camera> playCamera;
    Ref<BlurOptimized> blur;
    Ref<MotionBlur> motionBlur;
    Ref<SceneObject> scenery;
    std::optional<Zooming> zooming;
    std::optional<BlurEffectData> pulse;
    float pulseTime = 0;
    CameraView view;
    float resultZoom = 1, resultRise = 0;
};
