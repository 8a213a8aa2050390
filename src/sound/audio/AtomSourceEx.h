// Plays one cue of a channel: after a delay, with fades, from a moving place, and tells once when it is over.
#pragma once

#include "engine/audio/SoundSource.h"
#include "sound/audio/AudioUtility.h"
#include "sound/audio/PlayParameters.h"

class AtomSourceEx final : public SoundSource {
public:
    // The id of the playback. It is 0 when there is no such cue: that one is over at once.
    uint32_t Play(const RequestCueInfo& info, const PlayParameters& param, Action<> stoppedCallback = nullptr);
    void Stop(float fadeOutTime = 0);
    void FadePause(bool isPause, float fadeTime = 0);   // a resume brings back the volume from before the pause
    void SetVolume(float toVolume, float fadeTime = 0);

    int CueId = -1;
    uint32_t PlaybackId() const { return playbackId; }
    const PlayParameters& Param() const { return param; }
    bool IsFading() const { return volumeFader && volumeFader->IsRunning(); }
    bool IsDuringFadeStop() const { return isDuringFadeStop; }

private:
    void Wake() override;
    void Update() override;
    void OnDestroy() override;

    void TakePlace(const Cue& cue);
    void Begin();
    void StopNow();
    void Hold(bool on);
    void FadeVolume(float fromVolume, float toVolume, float fadeTime, Action<> startCallback = nullptr,
                    Action<> endCallback = nullptr, Action<> cancelCallback = nullptr);

    PlayParameters param;
    uint32_t playbackId = 0;
    Ref<Voice> waiting;   // prepared, until its delay is over
    float offsetTime = 0;
    Action<> stoppedCallback;
    bool isDuringFadeStop = false;
    bool isHeld = false;   // paused, or on the way to it
    float resumeVolume = 1;
    std::unique_ptr<AudioUtility::VolumeFader> volumeFader;
};
