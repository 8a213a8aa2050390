/*
 * Turns hovering, pressing and disabling into states, and each state into a colour that a tween of
 * its own fades to. It all meets in SetState, which works from the remembered ownColor rather than
 * the colour on show, so factors don't pile up. The widget's alpha passes through unchanged.
 */
#include "engine/ui/input/UIButtonColor.h"

#include "engine/ui/UIWidget.h"
#include "engine/ui/input/UIDispatcher.h"
#include "engine/ui/tween/TweenColor.h"

FIELDS(UIButtonColor, Optional(tweenTarget), hover, pressed, disabledColor, duration)

void UIButtonColor::Wake()
{
    if (!tweenTarget)
        tweenTarget = GetComponent<UIWidget>();
    SetState(state, true);
}

// What was held when it vanished isn't when it comes back.
void UIButtonColor::OnDisable()
{
    isHeld = false;
    // A disabled button stays DISABLED, so it looks the same when it comes back.
    if (state == ButtonState::HOVER || state == ButtonState::PRESSED)
        SetState(ButtonState::NORMAL, true);
}

void UIButtonColor::SetEnabled(bool enabled)
{
    isUsable = enabled;
    SetState(enabled ? ButtonState::NORMAL : ButtonState::DISABLED, false);
}

void UIButtonColor::SetDefaultColor(Color color)
{
    defaultColor = color;
    SetState(state, true);
}

Color UIButtonColor::FactorOf(ButtonState of) const
{
    switch (of) {
    case ButtonState::HOVER:
        return defaultColor * hover;
    case ButtonState::PRESSED:
        return defaultColor * pressed;
    case ButtonState::DISABLED:
        // Doesn't depend on the default colour, unlike the other states.
        return disabledColor;
    default:
        return defaultColor;
    }
}

void UIButtonColor::SetState(ButtonState newState, bool isInstant)
{
    state = newState;
    if (!tweenTarget)
        return;
    Color present = tweenTarget->GetColor();
    bool isFading = fade && fade->IsEnabled();
    // During a fade the present colour is only a step on the way, and must not become the own one.
    // Alpha is left out of the comparison, as fading the button is no new colour. With an own red
    // of 0.8, pressed shows 0.6, and NORMAL finds its way back to 0.8.
    if (!isFading && present != shownColor.WithAlpha(present.a))
        ownColor = present;   // the first one, or another one that somebody gave it meanwhile
    shownColor = (ownColor * FactorOf(state)).WithAlpha(present.a);
    // A running fade goes on to be redirected even if it is just passing the right colour, or it
    // would run on to its old goal.
    if (present == shownColor && !isFading)
        return;
    if (!fade)
        fade = tweenTarget->sceneObject->AddComponent<TweenColor>();   // its own: the template's tweens go on
    fade->from = present;
    fade->to = shownColor;
    fade->duration = duration;
    fade->ignoreTimeScale = true;   // also while the game is paused
    // The tween is used again and again, so each fade has to be put back to its start.
    fade->SetFactor(0);
    fade->PlayForward();
    if (isInstant) {
        // Writes the final colour now; switched off, the tween can't take it back to the start.
        fade->Sample(1);
        fade->SetEnabled(false);
    }
}

void UIButtonColor::OnHover(bool isOver)
{
    if (IsTakingPart() && IsEnabled())
        SetState(!isOver ? ButtonState::NORMAL : isHeld ? ButtonState::PRESSED : ButtonState::HOVER, false);
}

void UIButtonColor::OnPress(bool isPressed)
{
    // Noted before the check, so that a release is not missed while the button is disabled.
    isHeld = isPressed;
    if (!IsTakingPart() || !IsEnabled())
        return;
    if (isPressed)
        SetState(ButtonState::PRESSED, false);
    else
        SetState(UIDispatcher::IsHighlighted(*sceneObject) ? ButtonState::HOVER : ButtonState::NORMAL, false);
}
