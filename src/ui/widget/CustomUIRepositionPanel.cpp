#include "ui/widget/CustomUIRepositionPanel.h"

#include "engine/app/Screen.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>

FIELDS_ON(UIPanel, CustomUIRepositionPanel, panelSize, Optional(curTrgUIRoot))

// The nearer edge wins when the window is larger than the screen: its upper right corner stays in sight.
static float KeepInside(float wanted, float screen, float window, float origin)
{
    float least = (window - screen) / 2 - origin, most = (screen - window) / 2 - origin;
    return wanted < least ? least : std::min(wanted, most);
}

void CustomUIRepositionPanel::SetPosition(Vector2 wanted)
{
    Vector2 origin;   // of the parent on the screen
    for (auto above = sceneObject->Parent(); above && above->Parent(); above = above->Parent())
        origin = origin + above->LocalPosition().XY();
    float unitsPerPixel = curTrgUIRoot->PixelSizeAdjustment();
    float width = Screen::Width() * unitsPerPixel, height = Screen::Height() * unitsPerPixel;
    sceneObject->SetLocalPosition({KeepInside(wanted.x, width, panelSize.x, origin.x),
                                   KeepInside(wanted.y, height, panelSize.y, origin.y), 0});
}
