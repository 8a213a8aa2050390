#include "engine/ui/UIRoot.h"

#include "engine/app/Screen.h"

void UIRoot::Wake() { sceneObject->SetLocalScale(Vector3{1, 1, 1} * (WORLD_HEIGHT / HEIGHT)); }

float UIRoot::ActiveWidth() { return Screen::Width() * PixelSizeAdjustment(); }
float UIRoot::PixelSizeAdjustment() { return static_cast<float>(HEIGHT) / Screen::Height(); }
Rect UIRoot::ScreenRect() { return {-ActiveWidth() / 2, -HEIGHT / 2.0f, ActiveWidth(), HEIGHT}; }

Ref<UIRoot> UIRoot::Above(const SceneObject& object) { return object.GetComponentInParent<UIRoot>(); }
