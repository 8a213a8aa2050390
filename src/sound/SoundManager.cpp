// Its start and end, music and jingles.
#include "sound/SoundManager.h"

#include "core/Toolbox.h"
#include "player/SaveDataManager.h"
#include "sound/audio/AudioManager.h"

// What the volume of each group turns up and down.
static const SoundGroupVolumeController::Names ASR_BUS_DATA = {
    {SoundGroup::Bgm, {"BGM", "Jingle"}}, {SoundGroup::Se, {"SE"}}, {SoundGroup::Voice, {"VO"}}};

// The defaults come first, so they also hold without a save data manager or where a volume was
// never saved. Nothing is heard of these fields until WaitForFramework hands them to the sound
// groups.
void SoundManager::onInit()
{
    VolumeBgm = VolumeSe = VolumeVoice = DEFAULT_RATE;
    if (!saveDataMgr)
        return;
    // The key is asked for first because a saved step of 0 is a real setting: it has to replace
    // the 7, while a missing one must not.
    if (saveDataMgr->HasKey(eSaveKey::BGM_VOLUME))
        VolumeBgm = saveDataMgr->VolumeBgm();
    if (saveDataMgr->HasKey(eSaveKey::SE_VOLUME))
        VolumeSe = saveDataMgr->VolumeSe();
    if (saveDataMgr->HasKey(eSaveKey::VOICE_VOLUME))
        VolumeVoice = saveDataMgr->VolumeVoice();
    // The flags are saved as numbers, and a number other than 1 counts as not muted.
    IsMuteBgm = saveDataMgr->MuteBgm() == 1;
    IsMuteSe = saveDataMgr->MuteSe() == 1;
    IsMuteVoice = saveDataMgr->MuteVoice() == 1;
}

void SoundManager::Start() { StartRoutine(WaitForFramework()); }

// Until this routine is past its loop, quendoAudioManager is null, so requests to play answer the
// error record and those who wait are called at once.
Routine SoundManager::WaitForFramework()
{
    while (!Toolbox::BootSystem)
        co_await NextFrame();
    // No frame is awaited from here on, so the sheet is added and the volumes are set before
    // another routine gets its turn.
    quendoAudioManager = Toolbox::AudioManager;
    quendoAudioManager->RegisterPreinCueSheetNameList({PREINSTALL_CUESHEET});
    quendoAudioManager->AddCueSheet(PREINSTALL_CUESHEET, "");
    quendoAudioManager->SoundGroupVolume().Initialize(SoundGroupVolumeController::ControlType::AtomExAsrBus,
                                                      ASR_BUS_DATA);
    // The groups first learn here what onInit has read. A saved step of 3 goes out as level 3 / 10
    // = 0.3.
    UpdateVolume_Bgm(VolumeLevelBgm(), IsMuteBgm);
    UpdateVolume_Se(VolumeLevelSe(), IsMuteSe);
    UpdateVolume_Voice(VolumeLevelVoice(), IsMuteVoice);
}

// RemoveCueSheet spares nothing, so the resident sheets go too, which RemoveAllCueSheet would
// keep.
void SoundManager::onDestroy()
{
    if (quendoAudioManager)
        for (const std::string& name : quendoAudioManager->GetAddedCueSheetNameList())
            RemoveCueSheet(name);
}

// The controller stays the audio manager's own. Callers must test for null, which is how a call
// before the start is noticed.
AudioController* SoundManager::Channels(SoundGroup group) const
{
    return quendoAudioManager ? &quendoAudioManager->Of(group) : nullptr;
}

// A request that fails leaves the last playback as it was. When music is refused because it plays
// already, LastPlayedBgm therefore still stands for the running one, though the caller gets the
// error.
AudioPlayback SoundManager::Remember(AudioPlayback& last, const AudioPlayback& playback)
{
    if (!playback.IsError)
        last = playback;
    return playback;
}

// Plays on channel 0 without a fade, and passes false for the loop, where PlayBGM's own default is
// true. A key without a table row answers the error record.
AudioPlayback SoundManager::PlayViewBGM(eBGM type)
{
    const SoundParam* param = GetBgmParam(type);
    return param ? PlayBGM(param->CueSheetName, param->CueName, 0, 0, false) : AudioPlayback::Error(SoundGroup::Bgm);
}

AudioPlayback SoundManager::PlayBGM(const std::string& cueSheet, const std::string& cueName, float fadeTime,
                                    int channel, bool loop, float offsetTime, bool isSameBgmPlay, float startTime)
{
    if (!quendoAudioManager)
        return AudioPlayback::Error(SoundGroup::Bgm);
    PlayParameters param(1, loop);
    param.FadeInTime = fadeTime;
    param.OffsetTime = offsetTime;
    // In seconds, while a playback's Time counts milliseconds: with 1.5 here, Time is about 1600 a
    // tenth of a second later.
    param.StartTime = startTime;
    return Remember(lastPlayedBgm,
                    quendoAudioManager->Play(SoundGroup::Bgm, channel, {cueSheet, cueName}, param, isSameBgmPlay));
}

// Without channels nothing can end later, so the callback runs before this method returns.
void SoundManager::StopBgm(const AudioPlayback& playback, Action<> callback)
{
    if (AudioController* channels = Channels(SoundGroup::Bgm))
        channels->Stop(playback, 0, std::move(callback));
    else
        callback();
}

void SoundManager::StopFadeBgm(int channel, float fadeTime, Action<> callback)
{
    if (AudioController* channels = Channels(SoundGroup::Bgm))
        channels->Stop(channel, fadeTime, std::move(callback));
    else
        callback();
}

void SoundManager::StopFadeAllBgm(float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Bgm))
        channels->StopAll(fadeTime);
}

void SoundManager::PauseBgm(bool isPause, int channel, float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Bgm))
        channels->Pause(channel, isPause, fadeTime);
}

void SoundManager::PauseBgmAll(bool isPause, float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Bgm))
        channels->PauseAll(isPause, fadeTime);
}

void SoundManager::UpdateBgmChannelVolume(float volume, int channel)
{
    AudioController* channels = Channels(SoundGroup::Bgm);
    // -1 isn't a channel's number, so it has to be sorted out before SetSourceVolume.
    if (channels && channel == -1)
        channels->SetAllSourceVolume(volume);
    else if (channels)
        channels->SetSourceVolume(channel, volume);
}

// Paused music still counts as playing.
bool SoundManager::IsPlayBgm(int channel) const
{
    AudioController* channels = Channels(SoundGroup::Bgm);
    return channels && channels->IsPlaying(channel);
}

AudioPlayback SoundManager::PlayBGMCrossFade(const std::string& cueSheet, const std::string& cueName, float fadeOutTime,
                                             float fadeInTime, float offsetTime, bool loop)
{
    AudioController* channels = Channels(SoundGroup::Bgm);
    if (!channels)
        return AudioPlayback::Error(SoundGroup::Bgm);
    PlayParameters param(1, loop);
    param.FadeOutTime = fadeOutTime;
    param.FadeInTime = fadeInTime;
    param.OffsetTime = offsetTime;
    return Remember(lastPlayedBgm, channels->PlayCrossFade({cueSheet, cueName}, param));
}

// Names no cue, since it goes on with the music that a cross fade has paused, under the same
// playback id. With an offset of 0.3 and a fade of 0.2 it is silent for 0.3 seconds and at full
// volume after 0.5.
AudioPlayback SoundManager::ResumeBGMCrossFade(float fadeOutTime, float fadeInTime, float offsetTime)
{
    AudioController* channels = Channels(SoundGroup::Bgm);
    if (!channels)
        return AudioPlayback::Error(SoundGroup::Bgm);
    PlayParameters param(1, true);
    param.FadeOutTime = fadeOutTime;
    param.FadeInTime = fadeInTime;
    param.OffsetTime = offsetTime;
    return Remember(lastPlayedBgm, channels->ResumeCrossFade(param));
}

// The group is taken from the playback, so this isn't bound to music, and the answer isn't kept as
// the last one played.
AudioPlayback SoundManager::PlayActionCue(const AudioPlayback& playback, const std::string& cueSheet,
                                          const std::string& cueName)
{
    AudioController* channels = Channels(playback.SoundGroup);
    return channels ? channels->PlayActionCue(playback, {cueSheet, cueName})
                    : AudioPlayback::Error(playback.SoundGroup);
}

// The sheet alone isn't enough, because one sheet can hold several pieces: GRAND_ARENA_BATTLE_1
// and GRAND_ARENA_BATTLE_2 share bgm_M17 but differ in their cue.
bool SoundManager::IsSameBgmSoundParam(const std::string& cueSheet1, const std::string& cueName1,
                                       const std::string& cueSheet2, const std::string& cueName2)
{
    return cueSheet1 == cueSheet2 && cueName1 == cueName2;
}

bool SoundManager::IsSameBgmSoundParam(eBGM bgm, const std::string& cueSheet, const std::string& cueName)
{
    const SoundParam* row = GetBgmParam(bgm);
    return row && IsSameBgmSoundParam(row->CueSheetName, row->CueName, cueSheet, cueName);
}

// Compares what the rows hold, not the keys, so HOME and STORY are the same music. A key without a
// row equals nothing, not even itself.
bool SoundManager::IsSameBgmSoundParam(eBGM bgm1, eBGM bgm2)
{
    const SoundParam* row = GetBgmParam(bgm2);
    return row && IsSameBgmSoundParam(bgm1, row->CueSheetName, row->CueName);
}

// Jingles play in the music's group, so its volume and mute apply to them as well. An error is
// stored as the last jingle too.
AudioPlayback SoundManager::PlayJingleFromName(const std::string& cueSheet, const std::string& cueName)
{
    AudioController* channels = Channels(SoundGroup::Bgm);
    return lastPlayedJingle = channels ? channels->Play({cueSheet, cueName}, PlayParameters(1))
                                       : AudioPlayback::Error(SoundGroup::Bgm);
}

void SoundManager::PlayJingle(eJINGLE type, bool loop)
{
    AudioController* channels = Channels(SoundGroup::Bgm);
    const SoundParam* row = searchSoundParam(type);
    if (channels && row)
        lastPlayedJingle = channels->Play({row->CueSheetName, row->CueName}, PlayParameters(1, loop));
}

// The fade time belongs to the music that makes way; the jingle itself gets no fade in.
// ResumeBGMCrossFade brings the music back afterwards.
void SoundManager::PlayJingleCrossFade(eJINGLE type, bool loop, float fadeTime)
{
    AudioController* channels = Channels(SoundGroup::Bgm);
    const SoundParam* row = searchSoundParam(type);
    PlayParameters param(1, loop);
    param.FadeOutTime = fadeTime;
    lastPlayedJingle = channels && row ? channels->PlayCrossFade({row->CueSheetName, row->CueName}, param)
                                       : AudioPlayback::Error(SoundGroup::Bgm);
}
