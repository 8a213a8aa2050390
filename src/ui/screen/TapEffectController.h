// Lets something sparkle where a finger touches the screen, and follow it. Buttons have a sparkle of their own.
#pragma once

#include "core/Singleton.h"

class Camera;
class EffectObject;
enum class eEffectId : int;

class TapEffectController final : public SingletonComponent<TapEffectController> {
public:
    void Enable() { SetEnabled(true); }
    void Disable();   // for web pages, which lie over everything

    void Fields(FieldList& list) override;

private:
    void Update() override;
    bool FollowTouch();
    bool IsButtonTouched() const;
    Ref<EffectObject> Play(eEffectId id);

    static constexpr int INVALID_VALUE = -1;

    Ref<Camera> tapEffectCamera;
    Ref<EffectObject> trailEfffectObj;
    Vector2 touchPos;
    Vector3 effectPos;
    bool isPress = false;
    int lastTouchFingerId = INVALID_VALUE;
};
