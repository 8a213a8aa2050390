// One way in or out for the details of a floor. Whatever shall move hangs below the object of the alpha.
#pragma once

#include "engine/scene/Component.h"

class TweenAlpha;
class TweenPosition;
class TweenScale;

class FloorMovingTweenContainer final : public Component {
public:
    void Play(SceneObject& passenger);   // takes it on board; who was there before is gone
    bool HasArrived() const;

    void Fields(FieldList& list) override;

private:
    Ref<TweenPosition> tweenPos;
    Ref<TweenAlpha> tweenAlpha;
    Ref<TweenScale> tweenScale;
};
