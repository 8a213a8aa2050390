/*
 * Carries an object in or out by three tweens at once; it has arrived only when the slowest is
 * through.
 */
#include "modes/tower/top/FloorMovingTweenContainer.h"

#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"

FIELDS(FloorMovingTweenContainer, tweenPos, tweenAlpha, tweenScale)

void FloorMovingTweenContainer::Play(SceneObject& passenger)
{
    SceneObject& carrier = *tweenAlpha->sceneObject;
    // Runs backwards so that a removed child doesn't shift those still to be visited. The
    // passenger may already hang here and is spared.
    for (int i = carrier.ChildCount() - 1; i >= 0; i--)
        if (carrier.Child(i) != &passenger)
            carrier.Child(i)->Destroy();
    passenger.SetParent(&carrier, false);
    passenger.InitTransform();
    for (Ref<UITweener> tween : {Ref<UITweener>(tweenPos), Ref<UITweener>(tweenAlpha), Ref<UITweener>(tweenScale)}) {
        tween->SetEnabled(true);
        // Without the reset a second ride would begin where the last one ended.
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

bool FloorMovingTweenContainer::HasArrived() const
{
    return tweenPos->Factor() >= 1 && tweenAlpha->Factor() >= 1 && tweenScale->Factor() >= 1;
}
