/*
 * Switches that tolerate null, texts for amounts and times, routines that wait and then call back,
 * and helpers that restart tweens or read a curve. None of the functions keeps state of its own.
 * The routines wait first and call back as their last step.
 */
#include "ui/util/ExtensionMethods.h"

#include "core/dispatch/ParallelJob.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "engine/animator/Animator.h"
#include "engine/app/Application.h"
#include "engine/scene/World.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenScale.h"
#include "ui/util/MemoryCalculation.h"

void SetActiveWithCheck(const Ref<SceneObject>& object, bool isActive)
{
    if (object)
        object->SetActive(isActive);
}

void SetActiveWithCheck(const Ref<Component>& component, bool isActive)
{
    if (component)
        component->SetActive(isActive);
}

std::string ToStringCurrency(int64_t amount) { return Format("{0:N0}", amount); }

std::string ToRemainingTimeText(const TimeUtil::TimeLeftParam& left)
{
    // Only the largest units are shown: 3 days and 2 hours give just the days, since the first
    // case that fits returns.
    if (left.day >= 1)
        return ConstText::Format(eTextId::DAYS_FOR_FORMAT, left.day);
    if (left.hour >= 1 && left.minute > 0)
        return ConstText::Format(eTextId::HOURS_MINUTES_FOR_FORMAT, left.hour, left.minute);
    if (left.hour >= 1)
        return ConstText::Format(eTextId::HOURS_FOR_FORMAT, left.hour);
    // Seconds are dropped, so 59 seconds read as 0 minutes.
    return ConstText::Format(eTextId::MINUTES_FOR_FORMAT, left.minute);
}

Routine Timer(Action<> onComplete)
{
    co_await EndOfFrame();
    onComplete();
}

Routine Timer(float time, Action<> onComplete)
{
    co_await Seconds(time);
    onComplete();
}

// A negative delay counts as none and can't shorten the time: 2 seconds with a delay of -1 are
// still 2.
Routine Timer(float time, float delay, Action<> onComplete) { return Timer(std::max(delay, 0.0f) + time, onComplete); }

bool IsPlaying(const Animator& animator, int layer) { return animator.NormalizedTime(layer) < 1; }

Routine WaitNormalProcess(Action<> onComplete)
{
    // A frame counts as long from one and a half times its planned length, so at 30 frames a
    // second from 0.05 seconds.
    float longFrame = 1.5f / Application::TargetFrameRate();
    // Three frames pass in any case before their length is looked at.
    for (int i = 0; i < 3; i++)
        co_await NextFrame();
    for (int i = 0; i < 20 && World::Current().UnscaledDeltaTime() >= longFrame; i++)
        co_await EndOfFrame();
    co_await EndOfFrame();
    onComplete();
}

Routine GcCollectAsync(Action<> callback)
{
    // The job runs beside the frames; the callback then waits for the end of a frame.
    co_await ParallelJob::Dispatch(&MemoryCalculation::Collect);
    co_await EndOfFrame();
    callback();
}

void PlayForwardWithCheck(const Ref<UITweener>& tween)
{
    if (!tween)
        return;
    tween->ResetToBeginning();
    tween->PlayForward();
}

void PlayReverseWithCheck(const Ref<UITweener>& tween)
{
    if (tween)
        tween->PlayReverse();
}

// A tween that runs backwards is to end at the other value. Where both are the same the ends stay as they are.
template <class Tween>
static void PlayTowards(Tween& tween, bool increases, float from, float to)
{
    // Both comparisons are strict, so equal ends never count as the wrong way.
    bool isWrongWay = increases ? from > to : from < to;
    if (isWrongWay == tween.IsForward())
        std::swap(tween.from, tween.to);
    tween.ResetToBeginning();
    tween.PlayForward();
}

void PlayPingPong(TweenAlpha& tween, bool isIncreaseAlpha)
{
    PlayTowards(tween, isIncreaseAlpha, tween.from, tween.to);
}

void PlayPingPong(TweenScale& tween, bool isIncreaseScale)
{
    // Only x decides, but a swap exchanges the whole vectors.
    PlayTowards(tween, isIncreaseScale, tween.from.x, tween.to.x);
}

float Linear(const AnimationCurve& curve, float time)
{
    int next = 0;
    // Stops at the first key later than the time; a time exactly on a key starts from that key.
    while (next < curve.keys.Count() && curve.keys[next].time <= time)
        next++;
    // Outside the keys the value of the nearest end holds; nothing is extrapolated.
    if (next == 0 || next == curve.keys.Count())
        return curve.keys[std::max(next - 1, 0)].value;
    const Keyframe &from = curve.keys[next - 1], &to = curve.keys[next];
    // Between keys (1, 10) and (3, 30), time 2 gives 1 / 2 * 20 + 10 = 20. The divisor is above 0,
    // as from.time <= time < to.time.
    return (time - from.time) / (to.time - from.time) * (to.value - from.value) + from.value;
}
