// Fades and delays of the audio layer. They count real time, whatever the speed of the game.
#pragma once

#include "core/dispatch/UpdateDispatcher.h"

namespace AudioUtility {

// Moves a volume, or any other value, from one level to another.
class VolumeFader final : public IUpdatable {
public:
    enum class FadeStatus : int { None, Started, Doing, Ended, Completed };

    VolumeFader() { UpdateDispatcher::AddItem(this); }
    ~VolumeFader() override;

    // The first level is written at once. Each callback comes once at most.
    void Do(float startVolume, float endVolume, float fadeTime, Func<float> volumeGetter, Action<float> volumeSetter,
            Action<> startCallback = nullptr, Action<> endCallback = nullptr, Action<> cancelCallback = nullptr);
    void Complete();   // jumps to its end
    void Kill();       // leaves the volume where it is

    FadeStatus Status() const { return status; }
    bool IsRunning() const { return status == FadeStatus::Started || status == FadeStatus::Doing; }
    float EndVolume() const { return endVolume; }

private:
    void FastUpdate() override;
    void Move();

    FadeStatus status = FadeStatus::None;
    float startVolume = 0, endVolume = 0, fadeTime = 0;
    Func<float> volumeGetter;
    Action<float> volumeSetter;
    Action<> startCallback, endCallback, cancelCallback;
    double lastRealTime = 0;
    float elapsedTime = 0;
};

void DelayMethod(float waitTime, Action<> process);

// Calls as soon as a playback is over; at once when it is.
void WaitForStop(uint32_t playbackId, Action<> completion);

}
