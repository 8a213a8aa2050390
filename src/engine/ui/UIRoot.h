// The top of the user interface. It scales its object so that everything below counts in units: (0, 0) is the screen's
// centre, y points up, and the screen is 720 units high, whatever its size in pixels.
#pragma once

#include "engine/scene/Component.h"

class UIRoot final : public Component {
public:
    static constexpr int HEIGHT = 720;

    // Cameras of the user interface show this much of the world from top to bottom.
    static constexpr float WORLD_HEIGHT = 2;

    static int ActiveHeight() { return HEIGHT; }
    static float ActiveWidth();
    static float PixelSizeAdjustment();   // units in one pixel of the screen
    static Rect ScreenRect();

    static Ref<UIRoot> Above(const SceneObject& object);

private:
    void Wake() override;
};
