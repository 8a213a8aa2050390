/*
 * Moves an object between two local positions while its alpha runs between 0 and 1, using two
 * tweeners added to the object itself. The constructor leaves it at `from` and invisible, with
 * both tweeners off. SlideIn and SlideOut go through Play, which runs the pair over the same 0.25
 * seconds.
 */
#include "modes/room/ui/SlideInWithFade.h"

#include "engine/ui/UIWidget.h"
#include "ui/util/Tweens.h"

static constexpr float TWEEN_DURATION = 0.25f;

SlideInWithFade::SlideInWithFade(Ref<SceneObject> target, Vector3 from, Vector3 to) : target(target)
{
    if (!target->GetComponent<UIWidget>())
        target->AddComponent<UIWidget>();
    tweenPosition = target->AddComponent<SyncTweenPosition>();
    tweenPosition->from = from;
    tweenPosition->to = to;
    tweenAlpha = target->AddComponent<TweenAlpha>();
    tweenAlpha->from = 0;
    tweenAlpha->to = 1;
    tweenAlpha->animationCurve = {{0, 0, 0, 0}, {1, 1, 2, 0}};
    tweenPosition->duration = tweenAlpha->duration = TWEEN_DURATION;
    tweenPosition->SetEnabled(false);
    tweenAlpha->SetEnabled(false);
    SetStartPos();
}

void SlideInWithFade::SetStartPos()
{
    target->SetLocalPosition(tweenPosition->from);
    tweenAlpha->SetCurrentValue(0);
}

void SlideInWithFade::SetEndPos()
{
    target->SetLocalPosition(tweenPosition->to);
    tweenAlpha->SetCurrentValue(1);
}

void SlideInWithFade::SlideIn(Action<> finishCallback)
{
    SetStartPos();
    Play(true, std::move(finishCallback));
}

void SlideInWithFade::SlideOut(Action<> finishCallback) { Play(false, std::move(finishCallback)); }

void SlideInWithFade::Play(bool isIn, Action<> finishCallback)
{
    // The position tween alone gets the callback; the durations are equal, so one notice stands
    // for both.
    tweenPosition->SetOnFinished(std::move(finishCallback));
    for (Ref<UITweener> tween : {Ref<UITweener>(tweenPosition), Ref<UITweener>(tweenAlpha)}) {
        // Factor 0 is the start, 1 the end: a slide out begins at `to` with full alpha, even if
        // the slide in was cut short.
        tween->SetFactor(isIn ? 0 : 1);
        tween->Play(isIn);
    }
}
