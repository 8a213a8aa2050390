/*
 * Counts down to the limit of the chosen arena, shrinks both gauge bars and opens the time-over
 * dialog at the end. Init resets everything and starts the ticks; isRunning decides whether a tick
 * still counts.
 */
#include "outgame/party/PartsPartyEditTimer.h"

#include "data/ArenaParameters.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenColor.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsPartyEditTimer, gaugeBarNormal, gaugeBarNearLimit, alphaAnimation, colorAnimation)

static constexpr float ARENA_ENEMY_LOCK_TIME = 180, NEAR_LIMIT_TIME = 80, NEAREST_LIMIT_TIME = 10;   // in seconds

void PartsPartyEditTimer::Init(ePartyEditArena type, Action<> onCancel)
{
    FindManagers();
    // Ends an earlier countdown, so that two never tick at once.
    Stop();
    isPlayedAlpha = false;
    alphaAnimation->ResetToBeginning();
    colorAnimation->ResetToBeginning();
    alphaAnimation->SetEnabled(false);
    colorAnimation->SetEnabled(false);
    // For this type nothing counts down, and the timer stays inactive.
    if (type == ePartyEditArena::GRAND_ARENA_DEF)
        return;
    auto user = UserData::Instance();
    int64_t limitTime = type == ePartyEditArena::ARENA ? user->ArenaParameters->ArenaApplyLimitTime
                                                       : user->GrandArenaParameters->ArenaApplyLimitTime;
    cancelCallback = std::move(onCancel);
    isRunning = true;
    countDown = user->TimeData.StartTimeLeft(this, limitTime, Bind(this, &PartsPartyEditTimer::OnTick));
}

void PartsPartyEditTimer::Stop()
{
    isRunning = false;
    StopRoutine(countDown);
}

void PartsPartyEditTimer::OnTick(const TimeUtil::TimeLeftParam& left)
{
    if (!isRunning)
        return;
    auto seconds = static_cast<float>(left.TotalSecond());
    // The bars stay full above 180 seconds; at 90 they are half as wide.
    for (const Ref<SceneObject>& bar : {gaugeBarNormal, gaugeBarNearLimit})
        bar->SetLocalScale({std::min(1.0f, seconds / ARENA_ENEMY_LOCK_TIME), 1, 1});
    // The exchange is reached only below the limit, so the fade starts once for each Init.
    if (seconds < NEAR_LIMIT_TIME && !std::exchange(isPlayedAlpha, true))
        alphaAnimation->PlayForward();
    colorAnimation->SetEnabled(seconds < NEAREST_LIMIT_TIME);
    if (left.isEnd || seconds < 1) {
        // Cleared before the dialog opens, so that later ticks can't open it again.
        isRunning = false;
        dialogMgr->OpenSubmit(DialogSubmit::eType::TIME_OVER, cancelCallback);
    }
}
