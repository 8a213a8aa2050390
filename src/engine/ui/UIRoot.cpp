/*
 * Works out how many units the screen shows, and scales the root so that this height always fills
 * WORLD_HEIGHT.
 */
#include "engine/ui/UIRoot.h"

#include "engine/app/Screen.h"

#include <algorithm>

static float Aspect() { return static_cast<float>(Screen::Width()) / Screen::Height(); }

void UIRoot::FitToScreen() { sceneObject->SetLocalScale(Vector3{1, 1, 1} * (WORLD_HEIGHT / ActiveHeight())); }
// On 960 x 720 the aspect is 4:3, so the width stays 1280 and the height grows to 1280 / (4 / 3) =
// 960.
float UIRoot::ActiveWidth() { return std::max<float>(WIDTH, HEIGHT * Aspect()); }
float UIRoot::ActiveHeight() { return std::max<float>(HEIGHT, WIDTH / Aspect()); }
float UIRoot::PixelSizeAdjustment() { return ActiveHeight() / Screen::Height(); }
Rect UIRoot::ScreenRect() { return {-ActiveWidth() / 2, -ActiveHeight() / 2, ActiveWidth(), ActiveHeight()}; }

Ref<UIRoot> UIRoot::Above(const SceneObject& object) { return object.GetComponentInParent<UIRoot>(); }
