// One channel of a sound group. It plays one cue at a time, and has two sources to fade from one cue to another and
// back.
#pragma once

#include "sound/audio/AtomSourceEx.h"

class QuendoAudioSource final : public Object {
public:
    explicit QuendoAudioSource(Ref<SceneObject> parent);
    ~QuendoAudioSource() override;

    uint32_t Play(const RequestCueInfo& info, const PlayParameters& param, Action<> stoppedCallback = nullptr);

    // The cue that plays fades into a pause, from where ResumeCrossFade brings it back. That answers 0 when nothing
    // waits there.
    uint32_t PlayCrossFade(const RequestCueInfo& info, const PlayParameters& param, Action<> stoppedCallback = nullptr);
    uint32_t ResumeCrossFade(const PlayParameters& param);

    void Stop(float fadeOutTime = 0) { Current().Stop(fadeOutTime); }
    void Pause(bool isPause, float fadeTime = 0) { Current().FadePause(isPause, fadeTime); }
    void SetVolume(float volume, float fadeTime = 0) { Current().SetVolume(volume, fadeTime); }
    void SetPan(float degrees);
    void SetAisacControl(const std::string& name, float value);
    void SetSelectorLabel(const std::string& selector, const std::string& label);

    // From its start until everything has been quiet for a frame
    bool IsInUse = false;
    void RefreshInUse();

    const std::string& CueSheet() const { return Current().cueSheet; }
    const std::string& CueName() const { return Current().cueName; }
    int CueId() const { return Current().CueId; }
    uint32_t PlaybackId() const { return Current().PlaybackId(); }
    const PlayParameters& Param() const { return Current().Param(); }
    bool IsSameCue(const RequestCueInfo& info) const { return info.IsSameCue(CueSheet(), CueName(), CueId()); }
    bool IsPlaying() const;
    bool IsPaused() const;
    bool IsFading() const { return Current().IsFading(); }
    bool IsDuringFadeStop() const { return Current().IsDuringFadeStop(); }

private:
    AtomSourceEx& Current() const { return *sourceList[usingIndex]; }
    void Switch() { usingIndex ^= 1; }
    void Clear();
    void FadeIn(float fadeTime) { Current().FadePause(false, fadeTime); }

    Ref<SceneObject> quendoAudioSourceObj;
    Ref<AtomSourceEx> sourceList[2];
    int usingIndex = 0;
};
