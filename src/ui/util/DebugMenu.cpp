/*
 * Flips one flag and hands it to every CustomUILabel found in the current world.
 */
#include "ui/util/DebugMenu.h"

#include "engine/scene/World.h"
#include "ui/widget/CustomUILabel.h"

void DebugMenu::onClickSwitchLabelText()
{
    isShowTextId = !isShowTextId;
    for (const Ref<CustomUILabel>& label : World::Current().FindComponents<CustomUILabel>())
        label->SwitchText(isShowTextId);
}
