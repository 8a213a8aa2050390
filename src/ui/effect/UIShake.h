// Shakes its object, weaker and weaker, and puts it back at the end.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class UIShake final : public Component {
public:
    // In the first four the object drifts off to that side; SLIDE goes to and fro, NORMAL everywhere.
    enum class eShakeType { LEFT, RIGHT, UP, DOWN, SLIDE, NORMAL, MAX };

    void Shake(Action<> callback = nullptr);
    void Shake(Action<int> callback, int param);   // not called when the shake is stopped
    void StopShake();

    // For the next shake; afterwards they are what they were. Without a decay it goes on until it is stopped.
    void SetShakeParamter(float newShakeDecay, float newCoefShakeIntensity);
    void SetShakeType(eShakeType type) { shakeType = type; }
    void SetShakeTimeScale(int scale) { timeScale = scale; }

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;

    void Begin();
    void End();
    Vector3 NextPosition() const;

    float shakeDecay = 0.002f;            // a frame
    float coefShakeIntensity = 0.1f;      // at the beginning, in units of the world
    float defaultShakeDecay = 0, defaultCoefShakeIntensity = 0;
    int timeScale = 0;
    eShakeType shakeType = eShakeType::NORMAL;

    Vector3 originPosition;
    float shakeIntensity = 0;
    Action<> shakeCallback;
    Action<int> argumentShakeCallback;
    int argumentCallbackParam = 0;
};
