// A plate of a row that shows one at a time: the next comes in from one side while this one leaves to the other.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class TweenPosition;

class HorizontallySlidePlate : public Component {
public:
    static constexpr float POS_ANIME_TIME = 0.3f;

    void Init();   // in the middle, at rest
    void SetInitAnimePosition();   // waits at the right
    void PlayRightInAnimation() { SlideIn(1); }
    void PlayLeftInAnimation() { SlideIn(-1); }
    void PlayRightOutAnimation() { SlideOut(1); }
    void PlayLeftOutAnimation() { SlideOut(-1); }
    void SetAnimeCallBack(Action<> onEnd);   // of each slide

    void Fields(FieldList& list) override;

protected:
    void SlideIn(int side);
    void SlideOut(int side);

    Ref<TweenPosition> tweenPosition;
};
