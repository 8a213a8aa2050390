/*
 * Switches its collider, if it has one, along with itself, and runs its handlers only while it
 * takes part and is enabled.
 */
#include "engine/ui/input/UIButton.h"

#include "engine/input/Collider.h"

void UIButton::SetEnabled(bool enabled)
{
    UIButtonColor::SetEnabled(enabled);
    if (Ref<Collider> collider = GetComponent<Collider>())
        collider->SetEnabled(enabled);
}

void UIButton::OnClick()
{
    if (IsTakingPart() && IsEnabled())
        RunHandlers(onClick);
}
