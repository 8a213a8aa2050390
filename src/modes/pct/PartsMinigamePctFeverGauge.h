// A glass heart that fills up until a fever begins, and empties during it.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UITexture;

class PartsMinigamePctFeverGauge final : public Component {
public:
    void Initialize();
    void SetGaugeValue(int current, int max);
    void SetFever(bool fever);

    void Fields(FieldList& list) override;

private:
    void Update() override;

    Ref<SceneObject> gauge;   // from 0, empty, to 1, full
    Ref<UITexture> heartTexture, rainbowHeartTexture, heartWaveTexture;
    Ref<CustomUILabel> label;
    float targetValue = 0;
};
