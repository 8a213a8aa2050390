// Enlarges the widget beside it until it covers the whole screen. It keeps its proportions; what stands over is cut off.
#pragma once

#include "engine/scene/Component.h"

class UICover final : public Component {
private:
    void Wake() override;
    void OnEnable() override { Fit(); }
    void LateUpdate() override { Fit(); }
    void Fit();

    Vector2 drawnSize;   // as the template has it
};
