/*
 * Runs an animation as a routine that can be started anew at any time and tells its end once, even
 * if it fails.
 */
#include "ui/util/AnimationBase.h"

#include "engine/base/Log.h"

void AnimationBase::Play(int sortOrder, Action<> callback)
{
    // Ends the earlier routine before it can reach its callback.
    Stop();
    setDepth(sortOrder);
    SetActive(true);
    playCoroutineIE = StartRoutine(Run(std::move(callback)));
}

void AnimationBase::Stop()
{
    StopRoutine(playCoroutineIE);
    initialize();
    SetActive(false);
}

// One that fails has ended, too: somebody waits for it.
Routine AnimationBase::Run(Action<> callback)
{
    try {
        co_await updateAnimation();
    } catch (const std::exception& error) {
        Log::Error(ClassName() + ": " + error.what());
    }
    callback();
}
