// Slides an object in from beside its place while it fades in, and out again.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/SceneObject.h"

class SyncTweenPosition;
class TweenAlpha;

class SlideInWithFade {
public:
    SlideInWithFade(Ref<SceneObject> target, Vector3 from, Vector3 to);   // puts it outside

    void SlideIn(Action<> finishCallback);
    void SlideOut(Action<> finishCallback);
    void SetStartPos();
    void SetEndPos();

private:
    void Play(bool isIn, Action<> finishCallback);

    Ref<SceneObject> target;
    Ref<SyncTweenPosition> tweenPosition;
    Ref<TweenAlpha> tweenAlpha;
};
