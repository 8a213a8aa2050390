// Slides an object in from the left or the right edge of the screen, and out again.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/SceneObject.h"

class SyncTweenPosition;

enum class eSlide { LEFT, RIGHT };

class SlidePosition {
public:
    SlidePosition(Ref<SceneObject> object, eSlide slideType);   // puts it outside

    // Calls back once the object stands and the frames are short again.
    void SlideIn(Action<> finished = nullptr);
    void SlideOut(Action<> finished = nullptr);

    void SetInPos();
    void SetOutPos();
    bool IsInPos() const;

    void SetChildObj(SceneObject& child);   // slides along

private:
    void SetFinished(Action<> finished);

    Ref<SyncTweenPosition> tweenPosition;
    Ref<SceneObject> transform;
    eSlide slideType;
};
