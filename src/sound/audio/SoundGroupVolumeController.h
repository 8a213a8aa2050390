// The volume and mute of each sound group, applied to its buses or to its categories at the mixer.
#pragma once

#include "sound/AudioPlayback.h"
#include "sound/audio/AudioUtility.h"

// A second volume and mute for each group, beside the player's.
class UserOptionVolumeHolder {
public:
    static float GetVolume(SoundGroup group) { return volumes[static_cast<int>(group)]; }
    static bool GetMute(SoundGroup group) { return mutes[static_cast<int>(group)]; }
    static void SetVolume(SoundGroup group, float volume)
    {
        volumes[static_cast<int>(group)] = volume;
        onChange(group);
    }
    static void SetMute(SoundGroup group, bool mute)
    {
        mutes[static_cast<int>(group)] = mute;
        onChange(group);
    }
    static inline Action<SoundGroup> onChange;   // whoever applies them

private:
    static inline float volumes[3] = {1, 1, 1};
    static inline bool mutes[3] = {};
};

class SoundGroupVolumeController final : public Object {
public:
    enum class ControlType : int { AtomExCategory, AtomExAsrBus };
    using Names = Dictionary<SoundGroup, List<std::string>>;

    ~SoundGroupVolumeController() override { EndLife(); }

    // Until then nothing is applied, and all answers are 0 and false. Only the first call counts.
    void Initialize(ControlType type, const Names& relateDataDict);
    bool IsInitialized() const { return isInitialized; }

    float GetVolume(const std::string& name) const;
    float GetVolume(SoundGroup group) const;
    bool GetMute(SoundGroup group) const;
    void SetVolume(SoundGroup group, float volume);   // of a muted group, from the moment that it is heard again
    void SetMute(SoundGroup group, bool isMute);
    void FadeVolume(SoundGroup group, float toVolume, float fadeTime);   // ends the fade of another group where it is

private:
    struct ControlData {
        std::string name;
        SoundGroup soundGroup;
        float volume = 1;
        bool mute = false;
    };

    void Apply(const ControlData& data) const;
    void ApplyAll(SoundGroup group) const;

    bool isInitialized = false;
    ControlType type{};
    List<ControlData> controlDataList;
    std::unique_ptr<AudioUtility::VolumeFader> volumeFader;
};
