// Pulls a scroll view to a place, fast at first and softly at the end. The scroll view adds it when it first needs one;
// whoever wants the content to stand still disables both.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class SpringPanel final : public Component {
public:
    static constexpr float AT_ONCE = 99;   // a strength from which on there is no way to be seen

    void Begin(Vector2 position, float strength, Action<> onFinished);

private:
    void LateUpdate() override;
    void Arrive();

    Vector2 target;
    float strength = 0;
    Action<> onFinished;
};
