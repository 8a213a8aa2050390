// The top of the user interface. It scales its object so that everything below counts in units: (0, 0) is the screen's
// centre, y points up, and 1280 x 720 units fit on every screen. Wide ones show more at the sides, narrow ones above and
// below.
#pragma once

#include "engine/scene/Component.h"

class UIRoot final : public Component {
public:
    static constexpr int WIDTH = 1280, HEIGHT = 720;   // what always fits

    // Cameras of the user interface show this much of the world from top to bottom.
    static constexpr float WORLD_HEIGHT = 2;

    static float ActiveWidth();
    static float ActiveHeight();
    static float PixelSizeAdjustment();   // units in one pixel of the screen
    static Rect ScreenRect();

    static Ref<UIRoot> Above(const SceneObject& object);

private:
    void Wake() override { FitToScreen(); }
    void Update() override { FitToScreen(); }
    void FitToScreen();
};
