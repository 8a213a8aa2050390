/*
 * Passes the current touch on to a scroll view. The press chooses it and held keeps it, so that
 * the drags and the release go to the same one, or to none if the press wasn't taken.
 */
#include "engine/ui/scroll/UIDragScrollView.h"

#include "engine/ui/UIRoot.h"
#include "engine/ui/input/UIDispatcher.h"
#include "engine/ui/scroll/UIScrollView.h"

FIELDS(UIDragScrollView, Optional(scrollView))

void UIDragScrollView::OnPress(bool isPressed)
{
    UITouch* touch = UIDispatcher::CurrentTouch();
    int finger = touch ? touch->fingerId : 0;
    if (isPressed)
        held = !IsTakingPart() ? nullptr : scrollView ? scrollView : sceneObject->GetComponentInParent<UIScrollView>();
    // Comes before Press, which takes the content's speed away.
    if (isPressed && held && held->IsRunningOn() && touch)
        touch->isClickPending = false;   // it stops the content, and presses nothing that runs by
    if (held)
        held->Press(isPressed, finger);
}

void UIDragScrollView::OnDrag(Vector2 pixels)
{
    const UITouch* touch = UIDispatcher::CurrentTouch();
    if (held)
        held->Drag(pixels * UIRoot::PixelSizeAdjustment(), touch ? touch->fingerId : 0);
}
