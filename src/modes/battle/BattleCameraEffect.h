// The play camera: it shows the width of the field on every screen, and shakes and zooms as skills want. Nothing here is
// drawn from the battle's random numbers.
#pragma once

#include "battle/effect/ShakeEffect.h"
#include "core/util/CustomEasing.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

class BlurOptimized;
class Camera;
class UnitCtrl;

class BattleCameraEffect final : public Component {
public:
    void StartShake(const ShakeEffect& shake, Ref<UnitCtrl> owner);
    void UpdateShake();   // once for each step of the battle

    float BossBattleScale = 1;       // how much more of the field is seen while a boss is there
    float Zoom() const;              // how large things must be to seem as large as usual
    Routine ResetBossScale();        // eases back to the usual size
    Routine ZoomToResult(float scale, float height);
    void SetBgBlur(bool isBlurred);
    Vector3 Below(const SceneObject& onScreen) const;   // what it hides of the field

    void Fields(FieldList& list) override;

private:
    struct Shaking {
        ShakeEffect shake;
        Ref<UnitCtrl> owner;
        CustomEasing amplitude, frequency;
        float time = 0, size = 0;
        int swings = 0;
        Vector3 offset{};
        bool Step(float seconds);   // false when it is over
    };

    void Wake() override;
    void LateUpdate() override;
    Routine FadeBlur(float size);

    Ref<Camera> playCamera;
    Ref<BlurOptimized> blur;
    List<Shaking> currentShake;
    Vector3 home, ShakePosition, resultPosition;
    float resultZoom = 1;
};
