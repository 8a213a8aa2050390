// Small things that nearly every screen needs and that no type of the engine has as a method.
#pragma once

#include "core/util/Random.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class AnimationCurve;
class Animator;
class TweenAlpha;
class TweenScale;
class UITweener;
namespace TimeUtil {
struct TimeLeftParam;
}

// Does nothing when the object is gone or was never set.
void SetActiveWithCheck(const Ref<SceneObject>& object, bool isActive);
void SetActiveWithCheck(const Ref<Component>& component, bool isActive);

// Those of the object's active descendants, without its own.
template <class T>
void GetAllChildren(const SceneObject& object, List<Ref<T>>& allChildren)
{
    for (const Ref<T>& component : object.GetComponentsInChildren<T>())
        if (component->sceneObject != &object)
            allChildren.Add(component);
}

std::string ToStringCurrency(int64_t amount);                           // 1,234,567
std::string ToRemainingTimeText(const TimeUtil::TimeLeftParam& left);   // the days, or hours and minutes

template <class T>
void Shuffle(List<T>& items)
{
    for (int i = 0, count = items.Count(); i < count; i++)
        std::swap(items[i], items[Random::Global().Int(i, count)]);
}

// All items of the inner lists, one after the other.
template <class T>
List<T> ArrayArrayToArray(const List<List<T>>& lists)
{
    List<T> items;
    for (const List<T>& list : lists)
        items.AddRange(list);
    return items;
}

// Routines, to be started or waited for. Each calls back at its end:
//     StartRoutine(Timer(1.5f, Bind(this, &Shop::Close)));
Routine Timer(Action<> onComplete);               // at the end of this frame
Routine Timer(float time, Action<> onComplete);   // after some seconds of game time
Routine Timer(float time, float delay, Action<> onComplete);

// Once frames are short again, a third of a second at most: entrances wait for it after a heavy load.
Routine WaitNormalProcess(Action<> onComplete = nullptr);

// Gives unused memory back to the system.
Routine GcCollectAsync(Action<> callback = nullptr);

void PlayForwardWithCheck(const Ref<UITweener>& tween);   // from its beginning; nothing when there is none
void PlayReverseWithCheck(const Ref<UITweener>& tween);   // from where it stands

bool IsPlaying(const Animator& animator, int layer = 0);

// Starts it anew towards the larger or the smaller one of its two values.
void PlayPingPong(TweenAlpha& tween, bool isIncreaseAlpha);
void PlayPingPong(TweenScale& tween, bool isIncreaseScale);

// Takes over what the other one does, and waits to be started.
template <class Tween>
void CopyComponent(Tween& tween, const Tween& source)
{
    tween.animationCurve = source.animationCurve;
    tween.from = source.from;
    tween.to = source.to;
    tween.duration = source.duration;
    tween.delay = source.delay;
    tween.SetEnabled(false);
}

// The curve as straight lines from key to key. It needs one key at least.
float Linear(const AnimationCurve& curve, float time);
