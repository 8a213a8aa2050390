/*
 * Sample hands the first widget on the ray to the manager under this input's index, and the state
 * updates compare their own widget with the one held there. Wait takes over a widget found in two
 * frames running, Select waits for the press, and Down returns to Wait on release or when the
 * selection moves.
 */
#include "motion/ui/VxRayInput.h"

#include "motion/runtime/VxRootManager.h"
#include "motion/ui/VxUIBase.h"

static constexpr float DISTANCE = 1000;

void VxRayInput::Sample()
{
    Ray ray = uiManager.GetRay(InputIndex());
    VxCollisionManager::GetHitObjectListWithCameraRay(ray.At(DISTANCE), hitObjectList);
    Ref<VxUIBase> target = VxCollisionManager::GetFirstUI(hitObjectList);
    // No target is passed on too, so pointing at nothing clears the selection. A widget that
    // refuses rays leaves the earlier one selected.
    if (!target || target->EnableSelectInput(VxInputTypes::Ray))
        uiManager.SetCurrentInputUI(target, InputIndex());
}

bool VxRayInput::IsStillSelected() const
{
    return currentInputUI && currentInputUI == uiManager.CurrentInputUI(InputIndex());
}

// A selection counts once it has lasted for a frame.
void VxRayInput::UpdateWait()
{
    Ref<VxUIBase> selected = uiManager.CurrentInputUI(InputIndex());
    if (!selected || selected != uiManager.PrevInputUI(InputIndex()))
        return;
    currentInputUI = selected;
    Enter(StateTypes::Select);
}

void VxRayInput::UpdateSelect()
{
    if (!IsStillSelected()) {
        Enter(StateTypes::Wait);
        return;
    }
    // A widget with a delay ignores the button here.
    if (currentInputUI->EnableSubmitDelayTimeForRayInput() ? stateTime > currentInputUI->SubmitDelayTimeForRayInput()
                                                           : uiManager.GetSubmitButtonDown(InputIndex()))
        Enter(StateTypes::Down);
}

void VxRayInput::UpdateDown()
{
    if (!IsStillSelected() || uiManager.GetSubmitButtonUp(InputIndex()))
        Enter(StateTypes::Wait);
}

VxInputRangeTypes VxRayInput::RangeOf(const VxUIBase& widget) const
{
    return currentInputUI.Get() == &widget ? VxInputRangeTypes::InRange : VxInputRangeTypes::None;
}
