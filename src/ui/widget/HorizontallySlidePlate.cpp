/*
 * Moves a plate between the middle and a place 1500 units to one side. Both directions share one
 * position tween, so a slide sets both ends anew before it restarts the tween.
 */
#include "ui/widget/HorizontallySlidePlate.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/tween/TweenPosition.h"

FIELDS(HorizontallySlidePlate, tweenPosition)

constexpr float OUTSIDE = 1500;

void HorizontallySlidePlate::Init()
{
    tweenPosition->duration = POS_ANIME_TIME;
    tweenPosition->SetEnabled(false);
    sceneObject->SetLocalPosition({});
}

void HorizontallySlidePlate::SetInitAnimePosition() { sceneObject->SetLocalPosition({OUTSIDE, 0, 0}); }

void HorizontallySlidePlate::SlideIn(int side)
{
    SetActive(true);
    // A side of 1 starts at x = 1500 and -1 at x = -1500.
    tweenPosition->from = {OUTSIDE * static_cast<float>(side), 0, 0};
    tweenPosition->to = {};
    tweenPosition->ResetToBeginning();
    tweenPosition->PlayForward();
}

void HorizontallySlidePlate::SlideOut(int side)
{
    // The plate stays active once it is outside, so hiding it is left to the owner, for instance
    // in the callback at the end.
    tweenPosition->from = {};
    tweenPosition->to = {OUTSIDE * static_cast<float>(side), 0, 0};
    tweenPosition->ResetToBeginning();
    tweenPosition->PlayForward();
}

void HorizontallySlidePlate::SetAnimeCallBack(Action<> onEnd) { tweenPosition->SetOnFinished(std::move(onEnd)); }
