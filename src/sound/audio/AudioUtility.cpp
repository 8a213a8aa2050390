/*
 * Drives timed changes of a value and delayed calls, frame by frame, on the world's unscaled
 * clock. Do writes the first level and arms the fader; FastUpdate then carries it from Started
 * through Doing and Ended to Completed, at most one state a call. Complete and Kill cut this
 * short. The delays are coroutines that look again each frame until the time is up or the playback
 * is gone.
 */
#include "sound/audio/AudioUtility.h"

#include "engine/audio/SoundSystem.h"
#include "engine/scene/World.h"

using namespace AudioUtility;

// The dispatcher has held this pointer since the constructor, so it must let go before the object
// does.
VolumeFader::~VolumeFader() { UpdateDispatcher::RemoveItem(this); }

void VolumeFader::Do(float start, float end, float seconds, Func<float> getter, Action<float> setter, Action<> onStart,
                     Action<> onEnd, Action<> onCancel)
{
    // A fade that still runs is dropped here without its cancelCallback; call Kill first where
    // that matters.
    status = FadeStatus::None;
    if (!getter || !setter)
        return;
    startVolume = start;
    endVolume = end;
    fadeTime = seconds;
    volumeGetter = std::move(getter);
    volumeSetter = std::move(setter);
    startCallback = std::move(onStart);
    endCallback = std::move(onEnd);
    cancelCallback = std::move(onCancel);
    volumeSetter(startVolume);
    lastRealTime = World::Current().UnscaledTime();
    elapsedTime = 0;
    status = FadeStatus::Started;
}

void VolumeFader::FastUpdate()
{
    if (status == FadeStatus::Started) {
        status = FadeStatus::Doing;
        // The status is set and the member emptied before the call, so a callback may start a new
        // fade with Do without having it overwritten on return.
        std::exchange(startCallback, nullptr)();
    } else if (status == FadeStatus::Doing) {
        Move();
    } else if (status == FadeStatus::Ended) {
        status = FadeStatus::Completed;
        std::exchange(endCallback, nullptr)();
    }
}

void VolumeFader::Move()
{
    // The end is written exactly: the fade is over when it is read back.
    bool isLate = elapsedTime >= fadeTime;
    // A fadeTime of 0 counts as late at once, which also keeps it out of the division.
    volumeSetter(isLate ? endVolume : Lerp(startVolume, endVolume, elapsedTime / fadeTime));
    double now = World::Current().UnscaledTime();
    elapsedTime += static_cast<float>(now - std::exchange(lastRealTime, now));
    float volume = volumeGetter();
    // The direction decides the test: from 1 to 0.2 it ends at 0.2 or below. Equal levels end on
    // the first move, whatever the fadeTime.
    if (startVolume > endVolume ? volume <= endVolume : volume >= endVolume)
        status = FadeStatus::Ended;
}

void VolumeFader::Complete()
{
    if (status == FadeStatus::None || status == FadeStatus::Completed)
        return;
    volumeSetter(endVolume);
    status = FadeStatus::Completed;
    std::exchange(endCallback, nullptr)();
}

void VolumeFader::Kill()
{
    if (status == FadeStatus::None)
        return;
    status = FadeStatus::None;
    startCallback = endCallback = nullptr;
    std::exchange(cancelCallback, nullptr)();
}

// The action is taken by value, so it lives in the coroutine after the caller has returned.
static Routine WaitAndCall(float waitTime, Action<> process)
{
    double end = World::Current().UnscaledTime() + waitTime;
    while (World::Current().UnscaledTime() < end)
        co_await NextFrame();
    process();
}

void AudioUtility::DelayMethod(float waitTime, Action<> process)
{
    UpdateDispatcher::StartCoroutine(WaitAndCall(waitTime, std::move(process)));
}

static bool IsPlayingStill(uint32_t playbackId)
{
    // Without a sound system a playback counts as over, so nobody waits forever.
    auto system = SoundSystem::Instance();
    return system && system->Mixer().Find(playbackId);
}

static Routine CallAfter(uint32_t playbackId, Action<> completion)
{
    while (IsPlayingStill(playbackId))
        co_await NextFrame();
    completion();
}

void AudioUtility::WaitForStop(uint32_t playbackId, Action<> completion)
{
    UpdateDispatcher::StartCoroutine(CallAfter(playbackId, std::move(completion)));
}
