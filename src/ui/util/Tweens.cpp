/*
 * Holds a tween that skips the frame it is started in, and a component that replays the tweens of
 * its object after a pause.
 */
#include "ui/util/Tweens.h"

#include "engine/scene/World.h"

FIELDS(RegularlyTween, intervalTime)

void SyncTweenPosition::SyncPlayForward()
{
    startTime = World::Current().Time();
    PlayForward();
}

void SyncTweenPosition::Update()
{
    if (World::Current().Time() != startTime)
        TweenPosition::Update();
}

void RegularlyTween::Wake()
{
    // Tweens added later aren't collected.
    for (Component* component : sceneObject->Components())
        if (auto* tween = dynamic_cast<UITweener*>(component))
            tweener.Add(tween);
    // The end of the first tween sets the rhythm for them all.
    if (!tweener.IsEmpty())
        tweener[0]->onFinished.Add(Bind(this, [this] { StartRoutine(Pause()); }));
}

void RegularlyTween::PlayAll()
{
    for (Ref<UITweener> tween : tweener) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

Routine RegularlyTween::Pause()
{
    // Stops longer tweens midway, too.
    for (Ref<UITweener> tween : tweener)
        tween->SetEnabled(false);
    co_await Seconds(intervalTime);
    // Playing the first tween again leads to the next pause, and so on.
    PlayAll();
}
