// A prepared animation: up to five tweens on one object, which carries the widgets that it moves.
#pragma once

#include "engine/scene/Component.h"

class TweenAlpha;
class TweenColor;
class TweenPosition;
class TweenRotation;
class TweenScale;
class UITweener;
class UIWidget;

class TweenPattern final : public Component {
public:
    void PlayForward();   // from the beginning
    void Stop();
    bool IsPlayingStyleOnce() const;   // those that repeat never count
    bool IsContainStyleOnce() const { return !styleOncelist.IsEmpty(); }

    void AddOffsetTweenPosition(Vector3 offset);   // to the positions as they were written
    void ResetWidgetAlpha();

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<UIWidget> widget;   // fades what is below it
    Ref<TweenPosition> position;
    Ref<TweenScale> scale;
    Ref<TweenAlpha> alpha;
    Ref<TweenRotation> rotation;
    Ref<TweenColor> color;

    List<Ref<UITweener>> list, styleOncelist;
    Vector3 positionInitFrom, positionInitTo;
};
