/*
 * Plays the position and alpha tweens forward to show the object and backward to hide it,
 * switching it off once the alpha has finished.
 */
#include "modes/race/top/PosAlphaAnimContainer.h"

#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"

void PosAlphaAnimContainer::PlayAwake()
{
    auto place = GetComponent<TweenPosition>();
    auto alpha = GetComponent<TweenAlpha>();
    SetActive(true);
    // A callback left by PlayEndOff would hide the object as soon as it has appeared.
    alpha->onFinished.Clear();
    for (Ref<UITweener> tween : {Ref<UITweener>(place), Ref<UITweener>(alpha)}) {
        tween->SetFactor(0);
        tween->PlayForward();
    }
}

void PosAlphaAnimContainer::PlayEndOff()
{
    auto alpha = GetComponent<TweenAlpha>();
    alpha->SetOnFinished(Bind(this, [this] { SetActive(false); }));
    alpha->PlayReverse();
    GetComponent<TweenPosition>()->PlayReverse();
}
