/*
 * Slides its object 50 units to the left of the given point while the alpha tween runs along, and
 * hides it when the slide ends.
 */
#include "ui/header/PartsStaminaCharge.h"

#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "ui/util/ExtensionMethods.h"

FIELDS(PartsStaminaCharge, tweenAlpha, tweenPosition)

void PartsStaminaCharge::Play(Vector3 from)
{
    tweenPosition->from = from;
    tweenPosition->to = from + Vector3{SLIDE_PARAM, 0, 0};
    tweenPosition->SetOnFinished(Bind(this, [this] { SetActive(false); }));
    SetActive(true);
    PlayForwardWithCheck(tweenAlpha);
    PlayForwardWithCheck(tweenPosition);
}
