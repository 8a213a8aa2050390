// Flies to the stamina when some of it was filled up.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class TweenAlpha;
class TweenPosition;

class PartsStaminaCharge final : public Component {
public:
    void Play(Vector3 from);

    void Fields(FieldList& list) override;

private:
    static constexpr float SLIDE_PARAM = -50;

    Ref<TweenAlpha> tweenAlpha;
    Ref<TweenPosition> tweenPosition;
};
