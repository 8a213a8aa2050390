/*
 * Moves a factor between 0 and 1 and passes it, bent, to the kind's Apply. Update picks the clock,
 * Advance spends the delay, moves the factor and treats the end by style, and Sample applies the
 * method and then the curve.
 */
#include "engine/ui/tween/UITweener.h"

#include "engine/scene/World.h"

FIELDS(UITweener, method, animationCurve, style, duration, delay, ignoreTimeScale)

void UITweener::Play(bool forward)
{
    // A running tween that is turned round doesn't wait again.
    if (!IsEnabled())
        waited = 0;
    isInterrupted = false;
    isForward = forward;
    SetEnabled(true);
}

void UITweener::Toggle() { Play(factor > 0 ? !isForward : true); }

void UITweener::ResetToBeginning()
{
    waited = 0;
    SetFactor(style == TweenStyle::PING_PONG && !isForward ? 1 : 0);
    Sample(factor);
}

void UITweener::SetFactor(float value)
{
    factor = Clamp01(value);
    isInterrupted = false;
}

static float Ease(TweenMethod method, float factor)
{
    switch (method) {
    case TweenMethod::EASE_IN:
        return 1 - std::cos(factor * PI / 2);
    case TweenMethod::EASE_OUT:
        return std::sin(factor * PI / 2);
    case TweenMethod::EASE_IN_OUT:
        return (1 - std::cos(factor * PI)) / 2;
    default:
        return factor;
    }
}

void UITweener::Sample(float at)
{
    at = Clamp01(at);
    // The cosine of a rounded PI needn't be exactly 0.
    float bent = at == 0 || at == 1 ? at : Ease(method, at);   // both ends are exact
    Apply(animationCurve.keys.IsEmpty() ? bent : animationCurve.Evaluate(bent));
}

void UITweener::Update()
{
    const World& world = World::Current();
    if (std::exchange(isInterrupted, false)) {
        waited = 0;
        // The beginning depends on the direction: going back, it is 1.
        factor = isForward ? 0 : 1;
    }
    Advance(ignoreTimeScale ? world.UnscaledDeltaTime() : world.DeltaTime());
}

void UITweener::Advance(float seconds)
{
    float stillToWait = std::max(delay - waited, 0.0f);
    waited += seconds;
    if (seconds < stillToWait)
        return;
    // Only the time beyond the delay counts: with 0.05 still to wait, a frame of 0.1 moves it by
    // 0.05. Without a duration one step is the whole way.
    float step = duration > 0 ? (seconds - stillToWait) / duration : 1;
    factor += isForward ? step : -step;

    bool isAtEnd = isForward ? factor >= 1 : factor <= 0;
    if (isAtEnd && style == TweenStyle::LOOP) {
        // 1.25 becomes 0.25 and, going back, -0.25 becomes 0.75.
        factor -= std::floor(factor);
    } else if (isAtEnd && style == TweenStyle::PING_PONG) {
        float beyond = isForward ? factor - 1 : -factor;
        beyond -= std::floor(beyond);
        // What went beyond the end is walked back: 1.25 becomes 0.75.
        factor = isForward ? 1 - beyond : beyond;
        isForward = !isForward;
    }
    factor = Clamp01(factor);
    Sample(factor);
    if (isAtEnd && style == TweenStyle::ONCE) {
        waited = 0;
        SetEnabled(false);
        // Stays last: a handler may have destroyed the tween, and disabling it afterwards would
        // undo a restart.
        RunHandlers(onFinished);
    }
}

// Only switching off the whole object makes it begin again; a tween that is itself switched off and on goes on.
void UITweener::OnDisable() { isInterrupted = IsEnabled(); }
