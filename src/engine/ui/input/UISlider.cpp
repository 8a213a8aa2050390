/*
 * Turns the place of the current touch into the bar's value, at the press and at each drag, as
 * long as the slider takes part.
 */
#include "engine/ui/input/UISlider.h"

#include "engine/ui/UIWidget.h"
#include "engine/ui/input/UIDispatcher.h"

void UISlider::OnPress(bool isPressed)
{
    if (!IsTakingPart())
        return;
    if (isPressed)
        FollowFinger();
    else
        RunHandlers(onDragFinished);
}

void UISlider::OnDrag(Vector2)
{
    if (IsTakingPart())
        FollowFinger();
}

void UISlider::FollowFinger()
{
    const UITouch* touch = UIDispatcher::CurrentTouch();
    Rect full = FullRect();
    if (!touch || !foreground || full.width == 0 || full.height == 0)
        return;
    Vector3 point = touch->PointOn(*foreground->sceneObject->Parent());
    // Beyond the ends these leave the range from 0 to 1, and SetValue clamps them. On a bar from
    // -100, 200 wide, 43 gives 0.715.
    float right = (point.x - full.x) / full.width, up = (point.y - full.y) / full.height;
    float parts[] = {right, 1 - right, up, 1 - up};   // as FillFrom counts
    SetValue(parts[static_cast<int>(fillFrom)]);
}
