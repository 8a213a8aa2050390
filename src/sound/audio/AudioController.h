// The channels of one sound group: chooses one for a sound, and reaches those that play. An index without a channel is
// ignored.
#pragma once

#include "sound/AudioPlayback.h"
#include "sound/audio/QuendoAudioSource.h"

class AudioController final : public Object {
public:
    AudioController(SoundGroup group, int sourceCount, Ref<SceneObject> parent);
    ~AudioController() override { EndLife(); }

    void SetSourceCountMax(int sourceCountMax);
    void RefreshInUse();

    // Each answers the error record when no channel is free, or when there is no such cue. Without an index a channel
    // is chosen: the last one of that cue, a free one, or one with something less important.
    AudioPlayback Play(int index, const RequestCueInfo& info, const PlayParameters& param = {},
                       Action<> stoppedCallback = nullptr);
    AudioPlayback Play(const RequestCueInfo& info, const PlayParameters& param = {},
                       Action<> stoppedCallback = nullptr);
    AudioPlayback PlayCrossFade(const RequestCueInfo& info, const PlayParameters& param,
                                Action<> stoppedCallback = nullptr);
    AudioPlayback ResumeCrossFade(const PlayParameters& param);
    AudioPlayback PlayActionCue(const AudioPlayback& playback, const RequestCueInfo& info);

    // The callback comes when what plays now is over; at once where nothing does.
    void Stop(int index, float fadeOutTime = 0, Action<> stoppedCallback = nullptr);
    void Stop(const AudioPlayback& playback, float fadeOutTime = 0, Action<> stoppedCallback = nullptr);
    void Stop(const std::string& cueName, float fadeOutTime = 0, Action<> stoppedCallback = nullptr);
    void StopSpecifiedCueName(const List<std::string>& cueNames, float fadeOutTime = 0);
    void AllStopSpecifyIgnoreCueName(const List<std::string>& keptCueNames, float fadeOutTime = 0);
    void StopAll(float fadeOutTime = 0, Action<> stoppedCallback = nullptr);   // it comes for each channel

    void Pause(int index, bool isPause, float fadeTime = 0);
    void PauseAll(bool isPause, float fadeTime = 0);

    int FindSourceIndex(const std::string& cueName) const;   // -1: none
    int FindSourceIndex(const RequestCueInfo& info) const;
    int FindSourceIndex(const AudioPlayback& playback) const;
    bool IsPlaying(int index) const;
    bool IsPaused(int index) const;
    bool IsFading(int index) const;
    bool IsDuringFadeStop(int index) const;
    bool IsPlayingAll() const;
    bool IsPausedAll() const;

    void SetSourceVolume(int index, float volume, float fadeTime = 0);
    void SetSourceVolume(const std::string& cueName, float volume, float fadeTime = 0);
    void SetAllSourceVolume(float volume, float fadeTime = 0);
    void SetPan2d(int index, float angleRatio);   // from -1, to the left, to 1
    void SetAisacControl(int index, const std::string& controlName, float value);
    void SetAisacControlAll(const std::string& controlName, float value);
    void SetNextBlockIndex(const AudioPlayback& playback, int block);   // which of the cue's parts follows
    void SetSelectorLabel(int index, const std::string& selector, const std::string& label);

    // What was started last, until it is told to stop. One that ended by itself stays.
    const AudioPlayback& LastPlayback() const { return lastPlayback; }

private:
    QuendoAudioSource* At(int index) const;
    int Find(const std::function<bool(const QuendoAudioSource&)>& isWanted) const;
    int GetSourceIndex(const RequestCueInfo& info, const PlayParameters& param);
    bool HasCue(const RequestCueInfo& info) const;
    AudioPlayback Record(uint32_t playbackId, int index, bool is3dSound);

    const SoundGroup group;
    Ref<SceneObject> parent;
    std::vector<std::unique_ptr<QuendoAudioSource>> sources;
    AudioPlayback lastPlayback;
};
