// The play camera: it shows the width of the field on every screen, with the lane always as high above the units' panels,
// and shakes, zooms and blurs as skills want. Nothing here is drawn from the battle's random numbers.
#pragma once

#include "battle/effect/BlurEffectData.h"
#include "battle/effect/ShakeEffect.h"
#include "core/util/CustomEasing.h"
#include "engine/scene/Component.h"
#include "modes/battle/effects/CameraZoom.h"

#include <optional>

class BlurOptimized;
class Camera;
class MotionBlur;
class Skill;
class UnitCtrl;

class BattleCameraEffect final : public Component {
public:
    void Step();   // once for each of the battle's

    // Of a skill, they end when it is cancelled.
    void StartShake(const ShakeEffect& shake, Ref<UnitCtrl> owner, Shared<Skill> skill = nullptr);
    void StartZoomEffect(const ZoomEffect& effect, Ref<UnitCtrl> unit, float startTime);
    void StartBlurEffect(const BlurEffectData& data);
    void SetBgBlur(bool isBlurred);

    float BossBattleScale = 1;       // how much more of the field is seen while a boss is there
    float Zoom() const;              // how large things must be to seem as large as usual
    Routine ResetBossScale();        // eases back to the usual size
    Routine ZoomToResult();          // on the winners
    Vector3 Below(const SceneObject& onScreen) const;   // what it hides of the field

    void Fields(FieldList& list) override;

private:
    struct Shaking {
        ShakeEffect shake;
        Ref<UnitCtrl> owner;
        Shared<Skill> skill;
        CustomEasing amplitude, frequency;
        float time = 0, size = 0;
        int swings = 0;
        Vector3 offset{};
        bool Step();   // false when it is over
    };
    struct Zooming {
        Ref<UnitCtrl> unit;
        CameraZoom course;
        float time;
    };

    void LateUpdate() override;
    Vector2 Reach() const;    // from the middle of the usual picture to its edges
    Vector3 Middle() const;   // of the usual picture
    void UpdateShake();
    void UpdateZoom();
    void UpdateBlur();
    Routine FadeBlur(float size);

    Ref<Camera> playCamera;
    Ref<BlurOptimized> blur;
    Ref<MotionBlur> motionBlur;
    Ref<SceneObject> scenery;
    List<Shaking> currentShake;
    std::optional<Zooming> zooming;
    std::optional<BlurEffectData> pulse;
    float pulseTime = 0;
    Vector3 ShakePosition;
    CameraView view;
    float resultZoom = 1;
};
