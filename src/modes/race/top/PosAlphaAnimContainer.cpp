#include "modes/race/top/PosAlphaAnimContainer.h"

#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"

FIELDS(PosAlphaAnimContainer, tweenPos, tweenAlpha)

void PosAlphaAnimContainer::PlayAwake()
{
    SetActive(true);
    tweenAlpha->onFinished.Clear();
    tweenPos->SetFactor(0);
    tweenAlpha->SetFactor(0);
    tweenPos->PlayForward();
    tweenAlpha->PlayForward();
}

void PosAlphaAnimContainer::PlayEndOff()
{
    tweenAlpha->SetOnFinished(Bind(this, [this] { SetActive(false); }));
    tweenPos->PlayReverse();
    tweenAlpha->PlayReverse();
}
