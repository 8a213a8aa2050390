/*
 * Tells the manager which widget the pointer is over, but only when the pointer has moved and
 * there are widgets at all.
 */
#include "motion/ui/VxMouseInput.h"

#include "engine/ui/input/UIDispatcher.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/ui/VxUIBase.h"

void VxMouseInput::Sample()
{
    Vector2 position = uiManager.GetMousePosition(InputIndex());
    if (position == std::exchange(prevScreenPosition, position) || uiManager.UIBaseList().empty())
        return;
    FindHits(position, UIDispatcher::ObjectAt(position));
    Ref<VxUIBase> over = VxCollisionManager::GetFirstUI(hitObjectList);
    // Null is passed on too, while a widget without over input leaves the former one in place.
    if (!over || over->EnableOverInput())
        uiManager.SetOverInputUI(over, InputIndex());
}
