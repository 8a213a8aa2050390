/*
 * Plays the tweens that are set on it as one animation. Wake gathers them into a list, since each
 * is optional, and the other methods go through that list. Those that run once are also kept
 * apart, so that the end of the animation can be asked for even if others repeat.
 */
#include "ui/screen/TweenPattern.h"

#include "engine/ui/UIWidget.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenColor.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenRotation.h"
#include "engine/ui/tween/TweenScale.h"

FIELDS(TweenPattern, Optional(widget), Optional(position), Optional(scale), Optional(alpha), Optional(rotation),
       Optional(color))

void TweenPattern::Wake()
{
    for (Ref<UITweener> tween : {Ref<UITweener>(position), Ref<UITweener>(scale), Ref<UITweener>(alpha),
                                 Ref<UITweener>(rotation), Ref<UITweener>(color)})
        list.AddIfNonNull(tween);
    for (const auto& tween : list)
        if (tween->style == TweenStyle::ONCE)
            styleOncelist.Add(tween);
    // Nothing may run before PlayForward is called.
    Stop();
    if (position) {
        positionInitFrom = position->from;
        positionInitTo = position->to;
    }
}

void TweenPattern::Stop()
{
    for (const auto& tween : list)
        tween->SetEnabled(false);
}

void TweenPattern::PlayForward()
{
    for (const auto& tween : list) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

bool TweenPattern::IsPlayingStyleOnce() const
{
    for (const auto& tween : styleOncelist)
        if (tween->IsTakingPart())
            return true;
    return false;
}

void TweenPattern::AddOffsetTweenPosition(Vector3 offset)
{
    if (position) {
        // Counted from the positions stored in Wake, so offsets don't add up: from 100, an offset
        // of 50 and then one of 20 give 120, not 170.
        position->from = positionInitFrom + offset;
        position->to = positionInitTo + offset;
    }
}

void TweenPattern::ResetWidgetAlpha()
{
    if (alpha && widget)
        widget->SetAlpha(alpha->from);
}
