/*
 * Tweens the target to a multiple of its resting scale on hover, press and selection. Begin
 * records that scale once, and both Start and the first ScaleTo call it, whichever comes first.
 */
#include "ui/widget/CustomUIButtonScale.h"

#include "engine/ui/input/UIDispatcher.h"
#include "engine/ui/tween/TweenScale.h"

FIELDS(CustomUIButtonScale, Optional(tweenTarget), hover, pressed, duration)

static constexpr Vector3 UNSCALED{1, 1, 1};

void CustomUIButtonScale::Begin()
{
    if (isStarted)
        return;
    isStarted = true;
    if (!tweenTarget)
        tweenTarget = sceneObject;
    // Taken only once, so factors never build on a size in mid-tween: a resting 2 pressed at 1.05
    // gives 2.1.
    scale = tweenTarget->LocalScale();
}

void CustomUIButtonScale::OnEnable()
{
    if (isStarted)
        OnHover(UIDispatcher::IsHighlighted(*sceneObject));
}

void CustomUIButtonScale::OnDisable()
{
    if (!isStarted || !tweenTarget)
        return;
    if (auto tween = tweenTarget->GetComponent<TweenScale>()) {
        // Stopped first, then set back to rest, so it does not reappear enlarged.
        tween->SetEnabled(false);
        tween->SetCurrentValue(scale);
    }
}

void CustomUIButtonScale::OnHover(bool isOver) { ScaleTo(isOver ? hover : UNSCALED); }

void CustomUIButtonScale::OnPress(bool isDown)
{
    // On release it returns to the hover size if it is still highlighted.
    ScaleTo(isDown ? pressed : UIDispatcher::IsHighlighted(*sceneObject) ? hover : UNSCALED);
}

void CustomUIButtonScale::OnSelect(bool isSelected)
{
    // Gaining selection enlarges it only with a controller, but losing it always shrinks it.
    if (!isSelected || UIDispatcher::CurrentScheme() == ControlScheme::CONTROLLER)
        OnHover(isSelected);
}

void CustomUIButtonScale::ScaleTo(Vector3 factor)
{
    if (!IsTakingPart())
        return;
    Begin();
    BeginTween<TweenScale>(tweenTarget, duration, scale * factor)->method = TweenMethod::EASE_IN_OUT;
}
