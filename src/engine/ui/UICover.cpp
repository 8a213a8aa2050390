/*
 * Sizes the widget from its first size and the screen's, again in each LateUpdate because the
 * screen may change.
 */
#include "engine/ui/UICover.h"

#include "engine/ui/UIRoot.h"
#include "engine/ui/UIWidget.h"

#include <algorithm>
#include <cmath>

void UICover::Wake()
{
    // Fit overwrites the widget's size, so the proportions must be kept from before.
    Ref<UIWidget> widget = GetComponent<UIWidget>();
    drawnSize = Vector2(widget->Width(), widget->Height());
}

void UICover::Fit()
{
    float enlarged = sceneObject->ToWorld().m[5] * UIRoot::ActiveHeight() / UIRoot::WORLD_HEIGHT;   // by its parents
    if (enlarged <= 0)
        return;
    // The larger ratio leaves no gap: 1000 by 500 on a screen of 1500 by 1000 needs 2, not 1.5,
    // and becomes 2000 by 1000. Dividing by the parents' scale keeps them from enlarging it twice.
    float scale = std::max(UIRoot::ActiveWidth() / drawnSize.x, UIRoot::ActiveHeight() / drawnSize.y);
    Vector2 size = drawnSize * (scale / enlarged);
    GetComponent<UIWidget>()->SetSize(static_cast<int>(std::lround(size.x)), static_cast<int>(std::lround(size.y)));
}
