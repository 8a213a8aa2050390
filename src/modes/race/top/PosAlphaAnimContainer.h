// Lets its object come in and go again, each by a place and an alpha
#pragma once

#include "engine/scene/Component.h"

class TweenAlpha;
class TweenPosition;

class PosAlphaAnimContainer final : public Component {
public:
    void PlayAwake();    // shows it, and lets it come
    void PlayEndOff();   // lets it go, and hides it

    void Fields(FieldList& list) override;

private:
    Ref<TweenPosition> tweenPos;
    Ref<TweenAlpha> tweenAlpha;
};
