/*
 * SetRestTime works out from the seconds whether the countdown is on, then moves the sound mark,
 * the text, the glow and the stage icons to match. SetPause alone switches the object on or off,
 * from the countdown flag and the pause flag together.
 */
#include "modes/battle/NoMoreTimeWarning.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/tween/UITweener.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

#include <cmath>

FIELDS(NoMoreTimeWarning, timeUpFrameSprite, timeLabel2, noMoreTimeTweeners, iconTimeCounts)

void NoMoreTimeWarning::SetRestTime(float seconds, const std::string& text)
{
    constexpr float NO_MORE_NOTIFY_TIME_2 = 5, NO_MORE_NOTIFY_TIME_3 = 3;
    isNoMoreTime = seconds < NO_MORE_NOTIFY_TIME && seconds >= 0;
    SetPause(noMoreTimePause);
    if (!isNoMoreTime)
        return;
    // The mark starts at 10: at 9.9 seconds it sounds and drops to 9, so the next sound comes
    // below 9.
    if (seconds > 0 && seconds < nextSeTiming) {
        nextSeTiming--;
        SoundManager::Instance()->PlaySe(eSE::BTL_TOWER_TIMECOUNT);
    }
    timeLabel2->SetText(text);
    // The part of the second already gone: 7.25 left gives 8 - 7.25 = 0.75.
    for (const Ref<UITweener>& tween : noMoreTimeTweeners)
        tween->Sample(std::ceil(seconds) - seconds);
    int stage = seconds < NO_MORE_NOTIFY_TIME_3 ? 2 : seconds < NO_MORE_NOTIFY_TIME_2 ? 1 : 0;
    for (int i = 0; i < iconTimeCounts.Count(); i++)
        iconTimeCounts[i]->SetActive(i == stage);
}

void NoMoreTimeWarning::SetPause(bool value)
{
    noMoreTimePause = value;
    bool isSeen = isNoMoreTime && !value;
    if (isSeen && !sceneObject->IsActive()) {
        Vector2 screen = ViewManager::Instance()->ActiveScreenSizeInUIRoot();
        timeUpFrameSprite->SetSize(static_cast<int>(std::ceil(screen.x)), static_cast<int>(std::ceil(screen.y)));
    }
    sceneObject->SetActive(isSeen);
}
