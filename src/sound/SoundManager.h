// The game's one entry point for sound. Everybody asks in terms of the game: by a key of the sound tables, or by a cue.
//
// There is no mixer yet, and this is what screens and buttons call until then. Nothing is heard or ever counts as playing,
// every play answers the error record, as it will for a missing cue, and whoever waits for a sound's end is called at once.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "sound/AudioPlayback.h"
#include "sound/SoundTables.h"

class SoundManager final : public ManagerSingleton<SoundManager>, public SoundTables {
public:
    using eVoiceType = ::eVoiceType;

    // Music. Channel 0 is the one of the screens.
    AudioPlayback PlayViewBGM(eBGM type);
    AudioPlayback PlayBGM(const std::string& cueSheet, const std::string& cueName, float fadeTime = 0, int channel = 0,
                          bool loop = true, float offsetTime = 0, bool isSameBgmPlay = false, float startTime = 0);
    void StopBgm(float fadeOutTime = 0) { StopFadeBgm(0, fadeOutTime); }
    void StopFadeBgm(int channel = 0, float fadeTime = 0.5f, Action<> callback = nullptr);
    void StopFadeAllBgm(float fadeTime = 0.5f);
    bool IsPlayBgm(int channel) const;
    static bool IsSameBgmSoundParam(const std::string& cueSheet1, const std::string& cueName1,
                                    const std::string& cueSheet2, const std::string& cueName2);
    static bool IsSameBgmSoundParam(eBGM bgm, const std::string& cueSheet, const std::string& cueName);
    static bool IsSameBgmSoundParam(eBGM bgm1, eBGM bgm2);

    // Effects
    AudioPlayback PlaySe(eSE type, bool loop = false);
    void PlayToggleSe(bool on) { PlaySe(on ? eSE::SYS_BUTTON_SMALL : eSE::SYS_CANCEL_SMALL); }
    void StopSe(const AudioPlayback& playback, float fadeTime = 0);
    void StopAllSe(float fadeTime = 0);
    bool IsPlaySE(int channel) const;

    // Voices. The id is what the type's formats expect: a unit, a character or a group of voices.
    AudioPlayback PlayVoice(int id, eVoiceType type, int index = 0);
    void PlayVoiceTitleCall();
    void PlayVoiceTitleCallCustomize(int customizeId);
    bool IsExistCustomizeVoiceData(int customizeId) const;
    void StopVoice(float fadeTime = 0, int channel = 0);
    bool IsPlayVoice(int channel = 0) const;

    // Cue sheets that nobody needs any more
    void RemoveAllCueSheet(const List<std::string>& kept = {});
    void RemoveAllVoiceCueSheet();

    // The player's settings, as they were saved on the device: steps from 0 to 10
    int VolumeBgm = 0, VolumeSe = 0, VolumeVoice = 0;
    bool IsMuteBgm = false, IsMuteSe = false, IsMuteVoice = false;

    static constexpr float QUENDO_RATE = 10;   // steps at full volume
    static constexpr int DEFAULT_RATE = 7;     // until one is saved

private:
    void onInit() override;
};
