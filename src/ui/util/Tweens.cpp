#include "ui/util/Tweens.h"

#include "engine/scene/World.h"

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
