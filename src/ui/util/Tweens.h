// Tweens that keep time in ways of their own.
#pragma once

#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"

// These never advance by themselves: their owner samples them.
class ExtendedTweenAlpha final : public TweenAlpha {
    void Update() override {}
};
class ExtendedTweenScale final : public TweenScale {
    void Update() override {}
};

// Does not move in the frame in which it starts, so that all that start together stay together.
class SyncTweenPosition final : public TweenPosition {
public:
    void SyncPlayForward();

private:
    void Update() override;

    double startTime = -1;
};

// Plays all tweens of its object together, again and again with a pause between. The first one says when it is over.
class RegularlyTween final : public Component {
public:
    float intervalTime = 0;   // the pause, in seconds

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Start() override { PlayAll(); }
    void PlayAll();
    Routine Pause();

    List<Ref<UITweener>> tweener;
};
