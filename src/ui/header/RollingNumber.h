// An amount that counts up or down to its new value, so that the player sees what has changed.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;

class RollingNumber final : public Component {
public:
    void SetAmount(int64_t amount);   // the first one is shown at once, as is one that changes while it can't be seen

private:
    static constexpr float SECONDS = 0.6f;

    void Update() override;
    void OnDisable() override;
    void Show(int64_t amount) const;

    int64_t from = 0, to = 0;
    float left = 0;
    bool hasAmount = false;
};
