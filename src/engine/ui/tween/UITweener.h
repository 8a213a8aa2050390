// Moves a value from `from` to `to` while it is enabled, and disables itself at the end. An object may carry several,
// also of one kind. Kinds say what is moved.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/input/Handlers.h"
#include "engine/ui/tween/AnimationCurve.h"

NAMED_ENUM(TweenMethod, LINEAR, EASE_IN, EASE_OUT, EASE_IN_OUT)
NAMED_ENUM(TweenStyle, ONCE, LOOP, PING_PONG)

class UITweener : public Component {
public:
    TweenMethod method = TweenMethod::LINEAR;
    AnimationCurve animationCurve;   // bends the method's result, when it has keys
    TweenStyle style = TweenStyle::ONCE;
    float duration = 1;
    float delay = 0;                 // before it begins to move, in either direction
    bool ignoreTimeScale = false;

    // Run at the end, once the tween is disabled: they may start it again or destroy it.
    List<Action<>> onFinished;
    void SetOnFinished(Action<> only) { onFinished = {std::move(only)}; }

    // From where it stands. One that already stands at its end only calls its handlers.
    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }
    void Play(bool forward);
    void Toggle();                   // back to where it came from

    // To `from`; a ping-pong on its way back begins at `to`.
    void ResetToBeginning();

    bool IsForward() const { return isForward; }
    float Factor() const { return factor; }   // the part of the way that is done, from 0 to 1
    void SetFactor(float value);
    void Sample(float at);           // shows the value at that factor

    void Fields(FieldList& list) override;

protected:
    // The factor is bent by then, and may leave 0 to 1.
    virtual void Apply(float bent) = 0;

    void Update() override;
    void OnDisable() override;

    template <class T>
    static T Mix(T from, T to, float factor)
    {
        return from * (1 - factor) + to * factor;
    }

private:
    void Advance(float seconds);

    float factor = 0;
    float waited = 0;
    bool isForward = true;
    bool isInterrupted = false;      // its object was switched off meanwhile
};

// The object's tween of that kind, made when there is none, on its way to a new end from the present value.
template <class Tween, class Value>
Ref<Tween> BeginTween(const Ref<SceneObject>& object, float duration, Value to)
{
    Ref<Tween> tween = object->GetComponent<Tween>();
    if (!tween)
        tween = object->AddComponent<Tween>();
    tween->from = tween->CurrentValue();
    tween->to = to;
    tween->duration = duration;
    tween->delay = 0;
    tween->style = TweenStyle::ONCE;
    tween->method = TweenMethod::LINEAR;
    tween->animationCurve = {};
    tween->onFinished.Clear();
    tween->SetFactor(0);
    tween->PlayForward();
    return tween;
}
