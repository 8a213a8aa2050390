// Effects, sounds of scene objects, the player's volumes, and which cue sheets stay loaded.
#include "engine/audio/CueSheet.h"
#include "player/SaveDataManager.h"
#include "sound/SoundManager.h"
#include "sound/audio/AudioManager.h"

#include <algorithm>

// An effect without a name gives an error playback before the channels are asked. Effects by type
// or cue name pass through here as well, and end in PlayEnv.
AudioPlayback SoundManager::PlaySeFromName(const std::string& cueSheet, const std::string& cueName, bool loop)
{
    return cueName.empty() ? AudioPlayback::Error(SoundGroup::Se) : PlayEnv(cueSheet, cueName, loop);
}

AudioPlayback SoundManager::PlayEffect(const SoundParam* param, bool loop)
{
    // Both forms of PlaySe hand over their search result as it is, so a sound that isn't in the
    // table arrives here as null.
    return param ? PlaySeFromName(param->CueSheetName, param->CueName, loop) : AudioPlayback::Error(SoundGroup::Se);
}

AudioPlayback SoundManager::PlaySe(eSE type, bool loop) { return PlayEffect(getSoundParam(type), loop); }

AudioPlayback SoundManager::PlaySe(const std::string& cueName, bool loop)
{
    return PlayEffect(searchSoundParamBySeCueName(cueName), loop);
}

bool SoundManager::HasSe(const SoundParam& sound) const
{
    // To look into the sheet it must be added first, and it stays added after the question.
    auto sheet = quendoAudioManager ? quendoAudioManager->AddCueSheet(SoundGroup::Se, sound.CueSheetName) : nullptr;
    return sheet && sheet->Find(sound.CueName);
}

// Goes to the channels directly instead of through PlayEnv, which has no way to pass a position.
AudioPlayback SoundManager::PlaySe3D(eSE type, Vector3 position, bool loop)
{
    AudioController* channels = Channels(SoundGroup::Se);
    const SoundParam* row = getSoundParam(type);
    if (!channels || !row)
        return AudioPlayback::Error(SoundGroup::Se);
    PlayParameters param;
    param.IsLoop = loop;
    param.Is3dSound = true;
    param.EmitterPos = position;
    return channels->Play({row->CueSheetName, row->CueName}, param);
}

void SoundManager::StopSe(const AudioPlayback& playback, float fadeTime)
{
    // Without channels for the group there is nothing to stop, and the call does nothing. The
    // other methods that change running sounds keep to this too.
    if (AudioController* channels = Channels(SoundGroup::Se))
        channels->Stop(playback, fadeTime);
}

void SoundManager::StopSe(const List<std::string>& cueNames, float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Se))
        channels->StopSpecifiedCueName(cueNames, fadeTime);
}

void SoundManager::StopAllSe(float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Se))
        channels->StopAll(fadeTime);
}

bool SoundManager::IsPlaySE(int channel) const
{
    AudioController* channels = Channels(SoundGroup::Se);
    return channels && channels->IsPlaying(channel);
}

// These sounds share the channels of the effects, so StopAllSe reaches them as well. The
// playback's AtomSourceListIndex is the channel that StopEnv, PauseEnv and UpdateEnvChannelVolume
// ask for.
AudioPlayback SoundManager::PlayEnv(const std::string& cueSheet, const std::string& cueName, bool loop)
{
    AudioController* channels = Channels(SoundGroup::Se);
    return channels ? channels->Play({cueSheet, cueName}, PlayParameters(1, loop))
                    : AudioPlayback::Error(SoundGroup::Se);
}

void SoundManager::StopEnv(int channel, float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Se))
        channels->Stop(channel, fadeTime);
}

void SoundManager::PauseEnv(bool isPause, int channel, float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Se))
        channels->Pause(channel, isPause, fadeTime);
}

void SoundManager::UpdateEnvChannelVolume(float volume, int channel, float fadeTime)
{
    if (AudioController* channels = Channels(SoundGroup::Se))
        channels->SetSourceVolume(channel, volume, fadeTime);
}

bool SoundManager::IsPlayEnv(const std::string& cueSheet, const std::string& cueName) const
{
    AudioController* channels = Channels(SoundGroup::Se);
    // The cue is first turned into a channel, and the answer is about that channel.
    return channels && channels->IsPlaying(channels->FindSourceIndex(RequestCueInfo(cueSheet, cueName)));
}

void SoundManager::PlayOuterSource(Ref<SoundSource> source, const std::string& cueSheet, const std::string& cueName,
                                   SoundGroup group, bool loop)
{
    if (!source || !quendoAudioManager)
        return;
    // An empty sheet or cue name leaves the source with the one it has.
    if (!cueSheet.empty())
        source->cueSheet = cueSheet;
    if (!cueName.empty())
        source->cueName = cueName;
    // Only a sheet named by the caller is added. A source that keeps its own plays only if that
    // sheet is available already; otherwise it is set up but stays silent.
    if (!cueSheet.empty())
        quendoAudioManager->AddCueSheet(group, cueSheet);
    source->isLooping = loop;
    if (quendoAudioManager->IsAvailableCueSheet(source->cueSheet))
        source->Play();
}

void SoundManager::PlaySeByOuterSource(Ref<SoundSource> source, bool loop, const std::string& cueSheet,
                                       const std::string& cueName)
{
    PlayOuterSource(source, cueSheet, cueName, SoundGroup::Se, loop);
}

void SoundManager::PlaySeByOuterSource(Ref<SoundSource> source, eSE type, bool loop)
{
    // For a type without a row the source is left untouched.
    if (const SoundParam* row = getSoundParam(type))
        PlayOuterSource(source, row->CueSheetName, row->CueName, SoundGroup::Se, loop);
}

void SoundManager::UpdateVolume(SoundGroup group, float level, bool mute, int& step, bool& isMute)
{
    // The fields are set even without an audio manager, so that SaveSoundParam can still store the
    // player's choice. The step is the level times QUENDO_RATE with the fraction cut off, while
    // the audio manager gets the exact level.
    isMute = mute;
    step = static_cast<int>(level * QUENDO_RATE);
    if (!quendoAudioManager)
        return;
    quendoAudioManager->SoundGroupVolume().SetVolume(group, level);
    quendoAudioManager->SoundGroupVolume().SetMute(group, mute);
}

void SoundManager::UpdateVolume_Bgm(float level, bool mute)
{
    UpdateVolume(SoundGroup::Bgm, level, mute, VolumeBgm, IsMuteBgm);
}

void SoundManager::UpdateVolume_Se(float level, bool mute)
{
    UpdateVolume(SoundGroup::Se, level, mute, VolumeSe, IsMuteSe);
}

void SoundManager::UpdateVolume_Voice(float level, bool mute)
{
    UpdateVolume(SoundGroup::Voice, level, mute, VolumeVoice, IsMuteVoice);
}

// UpdateVolume changes only the running values; they are kept for the next start only after this
// call. All six are set before the one Save.
void SoundManager::SaveSoundParam()
{
    saveDataMgr->SetVolumeBgm(VolumeBgm);
    saveDataMgr->SetMuteBgm(IsMuteBgm);
    saveDataMgr->SetVolumeSe(VolumeSe);
    saveDataMgr->SetMuteSe(IsMuteSe);
    saveDataMgr->SetVolumeVoice(VolumeVoice);
    saveDataMgr->SetMuteVoice(IsMuteVoice);
    saveDataMgr->Save();
}

// A part may stand anywhere in the name. An empty list matches nothing, but an empty part matches
// every name.
static bool ContainsOneOf(const std::string& name, const List<std::string>& parts)
{
    for (const std::string& part : parts)
        if (name.find(part) != std::string::npos)
            return true;
    return false;
}

bool SoundManager::CheckIsResidentCueSheet(const std::string& cueSheet)
{
    // The resident names are parts, too: a sheet counts as resident if its name contains one of
    // them.
    for (const char* resident : RESIDENT_CUESHEET)
        if (cueSheet.find(resident) != std::string::npos)
            return true;
    return false;
}

void SoundManager::RemoveCueSheet(const std::string& cueSheet)
{
    if (quendoAudioManager && !cueSheet.empty())
        quendoAudioManager->RemoveCueSheet(cueSheet);
}

// The function says what stays, not what goes: a sheet is removed when it answers false.
void SoundManager::RemoveCueSheets(const std::function<bool(const std::string&)>& isKept)
{
    if (!quendoAudioManager)
        return;
    for (const std::string& name : quendoAudioManager->GetAddedCueSheetNameList())
        if (!isKept(name))
            RemoveCueSheet(name);
}

void SoundManager::RemoveAllCueSheet(const List<std::string>& kept)
{
    RemoveCueSheets(
        [&](const std::string& name) { return CheckIsResidentCueSheet(name) || ContainsOneOf(name, kept); });
}

// The sheets of the last music and voice stay as well, so that these can go on. They are compared
// by their whole names, unlike the residents and the kept parts.
void SoundManager::RemoveAllCueSheetIgnoreLastPlayed(const List<std::string>& kept)
{
    RemoveCueSheets([&](const std::string& name) {
        return name == lastPlayedBgm.CueSheetName || name == lastPlayedVoice.CueSheetName ||
               CheckIsResidentCueSheet(name) || ContainsOneOf(name, kept);
    });
}

void SoundManager::RemoveAllVoiceCueSheet()
{
    // Turned round because the function names what stays: all sheets without the voice prefix.
    // Residents and the last voice get no exception here.
    RemoveCueSheets([](const std::string& name) { return !name.starts_with(VOICE_CUESHEET_PREFIX); });
}

void SoundManager::SetSoundSpeed(float speed)
{
    // Speeds from 1 to 4 are spread over 0 to 1: 1 gives 0, 2.5 gives 0.5 and 4 gives 1. Slower or
    // faster ones are held at the ends.
    if (quendoAudioManager)
        quendoAudioManager->SetAisacControl(SOUND_PLAY_SPEED_CATEGORY, SOUND_PLAY_SPEED_CATEGORY,
                                            Clamp01((speed - 1) / 3));
}

void SoundManager::EnableSoundListener(Vector3 position)
{
    // The listener is turned on before it is placed; DisableSoundListener goes the other way round
    // and puts the position back before turning it off.
    if (quendoAudioManager)
        quendoAudioManager->Enable3dListener(true);
    Set3dListenerPos(position);
}

void SoundManager::DisableSoundListener()
{
    Set3dListenerPos({});
    if (quendoAudioManager)
        quendoAudioManager->Enable3dListener(false);
}

void SoundManager::Set3dListenerPos(Vector3 position)
{
    if (quendoAudioManager)
        quendoAudioManager->Set3dListenerPos(position);
}
