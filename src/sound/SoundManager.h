// The game's one entry point for sound. Everybody asks in terms of the game: by a key of the sound tables, or by a cue.
//
// A sound that can't be played answers the error record and is silent. Whoever waits for an end is always called, at
// once when nothing plays. Fades are in seconds of real time. A channel is one of the places of a sound group at which
// one sound plays at a time.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "sound/AudioPlayback.h"
#include "sound/SoundTables.h"

class AudioController;
class AudioManager;
class SoundSource;

class SoundManager final : public ManagerSingleton<SoundManager>, public SoundTables {
public:
    using eVoiceType = ::eVoiceType;

    // Music. Channel 0 is the one of the screens. What plays already goes on, which answers the error record too.
    AudioPlayback PlayViewBGM(eBGM type);
    AudioPlayback PlayBGM(const std::string& cueSheet, const std::string& cueName, float fadeTime = 0, int channel = 0,
                          bool loop = true, float offsetTime = 0, bool isSameBgmPlay = false, float startTime = 0);
    AudioPlayback PlayBGM(const std::string& name) { return PlayBGM(name, name); }   // of a sheet that is named like it
    void StopBgm(float fadeOutTime = 0) { StopFadeBgm(0, fadeOutTime); }
    void StopBgm(const AudioPlayback& playback, Action<> callback);
    void StopFadeBgm(int channel = 0, float fadeTime = 0.5f, Action<> callback = nullptr);
    void StopFadeAllBgm(float fadeTime = 0.5f);
    void PauseBgm(bool isPause = true, int channel = 0, float fadeTime = 0);
    void PauseBgmAll(bool isPause = true, float fadeTime = 0);
    void UpdateBgmChannelVolume(float volume, int channel = -1);   // -1: all
    bool IsPlayBgm(int channel) const;
    const AudioPlayback& LastPlayedBgm() const { return lastPlayedBgm; }

    // The music that plays waits in a pause, until it is resumed.
    AudioPlayback PlayBGMCrossFade(const std::string& cueSheet, const std::string& cueName, float fadeOutTime,
                                   float fadeInTime = 0, float offsetTime = 0, bool loop = true);
    AudioPlayback ResumeBGMCrossFade(float fadeOutTime, float fadeInTime = 0, float offsetTime = 0);
    AudioPlayback PlayActionCue(const AudioPlayback& playback, const std::string& cueSheet, const std::string& cueName);

    static bool IsSameBgmSoundParam(const std::string& cueSheet1, const std::string& cueName1,
                                    const std::string& cueSheet2, const std::string& cueName2);
    static bool IsSameBgmSoundParam(eBGM bgm, const std::string& cueSheet, const std::string& cueName);
    static bool IsSameBgmSoundParam(eBGM bgm1, eBGM bgm2);

    // Jingles
    void PlayJingle(eJINGLE type, bool loop = false);
    void PlayJingleCrossFade(eJINGLE type, bool loop = false, float fadeTime = 0);
    AudioPlayback PlayJingleFromName(const std::string& cueSheet, const std::string& cueName);
    static constexpr float BGM_COMMON_FADE_TIME = 0.7f;   // of the music before a jingle
    static constexpr float BGM_JINGLE_WAIT_TIME = 0.5f;   // from there to the jingle

    // Effects
    AudioPlayback PlaySe(eSE type, bool loop = false);
    AudioPlayback PlaySe(const std::string& cueName, bool loop = false);   // one of the tables
    AudioPlayback PlaySeFromName(const std::string& cueSheet, const std::string& cueName, bool loop = false);
    AudioPlayback PlaySe3D(eSE type, Vector3 position, bool loop = false);
    bool HasSe(const SoundParam& sound) const;   // for what may be silent: a missing one is told otherwise
    void PlayToggleSe(bool on) { PlaySe(on ? eSE::SYS_BUTTON_SMALL : eSE::SYS_CANCEL_SMALL); }
    void StopSe(const AudioPlayback& playback, float fadeTime = 0);
    void StopSe(const List<std::string>& cueNames, float fadeTime = 0);
    void StopAllSe(float fadeTime = 0);
    bool IsPlaySE(int channel) const;

    // What surrounds a scene, such as wind
    AudioPlayback PlayEnv(const std::string& name, bool loop = false) { return PlayEnv(name, name, loop); }
    AudioPlayback PlayEnv(const std::string& cueSheet, const std::string& cueName, bool loop = false);
    void StopEnv(int channel, float fadeTime = 0);
    void PauseEnv(bool isPause = true, int channel = 0, float fadeTime = 0);
    void UpdateEnvChannelVolume(float volume, int channel, float fadeTime = 0);
    bool IsPlayEnv(const std::string& cueSheet, const std::string& cueName) const;

    // Voices. The id is what the type's formats expect: a unit, a character or a group of voices.
    AudioPlayback PlayVoice(int id, eVoiceType type, int index = 0) { return PlayVoice(id, type, 0, index); }
    AudioPlayback PlayVoice(int id, eVoiceType type, int channel, int index);
    AudioPlayback PlayVoice(const std::string& cueSheet, const std::string& cueName, int channel = 0,
                            float timeStretchRatio = 1);
    AudioPlayback PlayVoiceTwoParam(eVoiceType type, int unitId, int index) { return PlayVoice(unitId, type, index); }
    AudioPlayback PlayVoiceLove(int charaId, int level, int index);
    AudioPlayback PlaySpecialVoiceByOuterSource(int groupId, int groupUnitId, eVoiceType type, int index);
    void StopVoice(float fadeTime = 0, int channel = 0);
    bool IsPlayVoice(int channel = 0) const;

    // A random character of the player's calls the title, or the publisher's name; an empty action when none can.
    void PlayVoiceTitleCall();
    Action<> GetVoiceSplashCallAction();
    void PlayVoiceTitleCallCustomize(int customizeId);
    bool IsExistCustomizeVoiceData(int customizeId) const;

    // Sounds of a scene object's own source. Empty names keep those that it has.
    void PlaySeByOuterSource(Ref<SoundSource> source, bool loop = false, const std::string& cueSheet = "",
                             const std::string& cueName = "");
    void PlaySeByOuterSource(Ref<SoundSource> source, eSE type, bool loop = false);
    void PlayVoiceByOuterSource(Ref<SoundSource> source, const std::string& cueSheet = "",
                                const std::string& cueName = "");
    void PlayVoiceByOuterSource(Ref<SoundSource> source, int unitId, eVoiceType type, int index = 0);
    void PlaySpecialVoiceByOuterSource(Ref<SoundSource> source, int groupId, int groupUnitId, eVoiceType type,
                                       int index);
    void PlaySkillVoice(Ref<SoundSource> source, int unitId, eVoiceType type, int index, int index2);
    static bool IsPlayVocieByOuterSource(Ref<SoundSource> source);

    // Story voices: one at a time, and its end is told some moments after it. A voice that stops early has ended, too.
    void LoadStoryVoice(const std::string& cueSheet);
    bool IsLoadStoryCueSheet(const std::string& cueSheet) const;
    void PlayStoryVoice(const std::string& cueSheet, const std::string& cueName, int timeScale, Action<> playEnd,
                        float timeStretchRatio = 1);   // 2: it lasts twice as long
    void StopStory();
    bool IsPlayingStory() const { return IsPlayVoice(); }
    void ResetPlayStoryCroutine();   // its end is only told by StopStory
    void SetStoryVoiceEffect(const std::string& control, float value);
    void SetStorySeEffect(const std::string& control, float value);

    // Cue sheets that nobody needs any more. Names that contain one of the kept stay, like the resident ones.
    static bool CheckIsResidentCueSheet(const std::string& cueSheet);
    void RemoveCueSheet(const std::string& cueSheet);   // in any case
    void RemoveAllCueSheet(const List<std::string>& kept = {});
    void RemoveAllCueSheetIgnoreLastPlayed(const List<std::string>& kept = {});   // of music and voice
    void RemoveAllVoiceCueSheet();

    // The player's settings: steps from 0 to 10, levels from 0 to 1. An update is heard at once; SaveSoundParam makes
    // it last.
    int VolumeBgm = 0, VolumeSe = 0, VolumeVoice = 0;
    bool IsMuteBgm = false, IsMuteSe = false, IsMuteVoice = false;
    float VolumeLevelBgm() const { return static_cast<float>(VolumeBgm) / QUENDO_RATE; }
    float VolumeLevelSe() const { return static_cast<float>(VolumeSe) / QUENDO_RATE; }
    float VolumeLevelVoice() const { return static_cast<float>(VolumeVoice) / QUENDO_RATE; }
    void UpdateVolume_Bgm(float level, bool mute);
    void UpdateVolume_Se(float level, bool mute);
    void UpdateVolume_Voice(float level, bool mute);
    void SaveSoundParam();

    static constexpr float QUENDO_RATE = 10;   // steps at full volume
    static constexpr int DEFAULT_RATE = 7;     // until one is saved

    void SetSoundSpeed(float speed);   // of battle sounds, from 1 to 4

    // From where effects with a place are heard. Without a listener they are as loud everywhere.
    void EnableSoundListener(Vector3 position);
    void DisableSoundListener();
    void Set3dListenerPos(Vector3 position);

private:
    void onInit() override;
    void onDestroy() override;
    void Start() override;
    Routine WaitForFramework();

    AudioController* Channels(SoundGroup group) const;   // null until the framework stands
    AudioPlayback PlayMusic(const SoundParam* param, bool loop);
    AudioPlayback Remember(AudioPlayback& last, const AudioPlayback& playback);
    AudioPlayback PlayEffect(const SoundParam* param, bool loop);
    void PlayOuterSource(Ref<SoundSource> source, const std::string& cueSheet, const std::string& cueName,
                         SoundGroup group, bool loop);
    Action<> GetRandomCharacterCall(const std::string& prefix);
    std::string ChooseCue(const std::string& cueSheet);
    void UpdateVolume(SoundGroup group, float level, bool mute, int& step, bool& isMute);
    void RemoveCueSheets(const std::function<bool(const std::string&)>& isKept);
    Routine WatchStoryVoice(AudioPlayback playback, float delay);

    Ref<AudioManager> quendoAudioManager;
    AudioPlayback lastPlayedBgm = AudioPlayback::Error(SoundGroup::Bgm);
    AudioPlayback lastPlayedJingle = AudioPlayback::Error(SoundGroup::Bgm);
    AudioPlayback lastPlayedVoice = AudioPlayback::Error(SoundGroup::Voice);
    Action<> callbackPlayStoryEnd;
    Routine playStoryTask;
};
