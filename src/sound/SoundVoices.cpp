// Voices of characters, the calls of the title, and the voices of stories.
#include "core/util/Random.h"
#include "engine/audio/SoundSource.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "player/SaveDataManager.h"
#include "resource/AssetManager.h"
#include "sound/SoundManager.h"
#include "sound/audio/AudioManager.h"

// The voices below that aren't given a source of their own end up here. Without voice channels the
// caller still gets a playback, one in the error state, so it needs no null check.
AudioPlayback SoundManager::PlayVoice(const std::string& cueSheet, const std::string& cueName, int channel,
                                      float timeStretchRatio)
{
    AudioController* channels = Channels(SoundGroup::Voice);
    if (!channels)
        return AudioPlayback::Error(SoundGroup::Voice);
    PlayParameters param(1);
    param.timeStretchRatio = timeStretchRatio;
    return Remember(lastPlayedVoice, channels->Play(channel, {cueSheet, cueName}, param));
}

// The sheet name takes only the id, while the cue name takes the id followed by the other numbers.
// Their order therefore has to match the placeholders of the row's cue format.
template <class... Numbers>
static SoundParam VoiceOf(eVoiceType type, int id, Numbers... numbers)
{
    const VoiceCueParam& row = SoundManager::GetVoiceCueParam(type);
    return {Format(row.CueSheetNameFormat, id), Format(row.CueNameFormat, id, numbers...)};
}

AudioPlayback SoundManager::PlayVoice(int id, eVoiceType type, int channel, int index)
{
    SoundParam voice = VoiceOf(type, id, index);
    return PlayVoice(voice.CueSheetName, voice.CueName, channel);
}

// The cue format for this type takes the level before the index.
AudioPlayback SoundManager::PlayVoiceLove(int charaId, int level, int index)
{
    SoundParam voice = VoiceOf(eVoiceType::LOVE, charaId, level, index);
    return PlayVoice(voice.CueSheetName, voice.CueName);
}

// Takes no source in spite of its name, so it plays through the voice channels. The overload with
// a source plays on that one.
AudioPlayback SoundManager::PlaySpecialVoiceByOuterSource(int groupId, int groupUnitId, eVoiceType type, int index)
{
    SoundParam voice = VoiceOf(type, groupId, groupUnitId, index);
    return PlayVoice(voice.CueSheetName, voice.CueName);
}

void SoundManager::StopVoice(float fadeTime, int channel)
{
    if (AudioController* channels = Channels(SoundGroup::Voice))
        channels->Stop(channel, fadeTime);
}

bool SoundManager::IsPlayVoice(int channel) const
{
    AudioController* channels = Channels(SoundGroup::Voice);
    return channels && channels->IsPlaying(channel);
}

void SoundManager::PlayVoiceByOuterSource(Ref<SoundSource> source, const std::string& cueSheet,
                                          const std::string& cueName)
{
    PlayOuterSource(source, cueSheet, cueName, SoundGroup::Voice, false);
}

void SoundManager::PlayVoiceByOuterSource(Ref<SoundSource> source, int unitId, eVoiceType type, int index)
{
    SoundParam voice = VoiceOf(type, unitId, index);
    PlayVoiceByOuterSource(source, voice.CueSheetName, voice.CueName);
}

void SoundManager::PlaySpecialVoiceByOuterSource(Ref<SoundSource> source, int groupId, int groupUnitId, eVoiceType type,
                                                 int index)
{
    // The group stands in for the unit id and its member for the first index, so the cue format
    // receives group, member and index in that order.
    PlaySkillVoice(source, groupId, type, groupUnitId, index);
}

void SoundManager::PlaySkillVoice(Ref<SoundSource> source, int unitId, eVoiceType type, int index, int index2)
{
    SoundParam voice = VoiceOf(type, unitId, index, index2);
    PlayVoiceByOuterSource(source, voice.CueSheetName, voice.CueName);
}

bool SoundManager::IsPlayVocieByOuterSource(Ref<SoundSource> source)
{
    // A source still preparing counts as playing, so a caller polling right after the start
    // doesn't take the voice for finished. A null source counts as silent.
    return source && (source->Status() == SoundStatus::Prep || source->Status() == SoundStatus::Playing);
}

// Any of a sheet that nobody else has loaded.
std::string SoundManager::ChooseCue(const std::string& cueSheet)
{
    // The sheet is added just to read its cue names and removed again at once, which would take it
    // from anyone else using it. The reference held here keeps the list readable after the
    // removal. A sheet that can't be added gives an empty name.
    Shared<CueSheet> sheet = quendoAudioManager->AddCueSheet(SoundGroup::Voice, cueSheet);
    RemoveCueSheet(cueSheet);
    return sheet ? sheet->Cues()[Random::Global().Int(0, sheet->Cues().Count())].name : "";
}

// The files of such calls are named after the kind of character: v/vo_title_1001.acb.
Action<> SoundManager::GetRandomCharacterCall(const std::string& prefix)
{
    // A null action means that there is no call to play, and callers test for it.
    if (!quendoAudioManager || !saveDataMgr)
        return nullptr;
    List<int> owned = saveDataMgr->TitleCallCharaTypeList();
    List<std::string> candidates;
    for (const std::string& name : Toolbox::AssetManager->FindAssetNames("v/" + prefix, ".acb")) {
        // Cuts the number out of the path: 2 skips "v/", and 6 is that plus the four letters of
        // ".acb". With the prefix "vo_title_", "v/vo_title_1001.acb" has 19 letters, so 19 - 6 - 9
        // = 4 are taken from position 11, which gives "1001".
        std::string number = name.substr(2 + prefix.size(), name.size() - 6 - prefix.size());
        // Names whose rest isn't a number are passed over, as are characters missing from the
        // save's list.
        if (auto type = ParseInt(number); type && owned.Contains(*type))
            candidates.Add(prefix + number);
    }
    if (candidates.IsEmpty())
        return nullptr;
    std::string cueSheet = candidates[Random::Global().Int(0, candidates.Count())];
    if (!quendoAudioManager->IsExistCueSheet(cueSheet, SoundGroup::Voice))
        return nullptr;
    std::string cue = ChooseCue(cueSheet);
    if (cue.empty())
        return nullptr;
    // Sheet and cue are drawn now and copied into the action, so calling it later, or more than
    // once, plays the same cue.
    return Bind(this, [this, cueSheet, cue] { PlayVoice(cueSheet, cue); });
}

void SoundManager::PlayVoiceTitleCall()
{
    // With no character call to be had, the title falls back to a fixed voice type with id 0.
    if (Action<> call = GetRandomCharacterCall(VOICE_TITLE_CALL_CUESHEET_PREFIX))
        call();
    else
        PlayVoice(0, eVoiceType::TITLE_PREIN);
}

Action<> SoundManager::GetVoiceSplashCallAction() { return GetRandomCharacterCall(VOICE_SPLASH_CALL_CUESHEET_PREFIX); }

static std::string CustomizedCall(int customizeId)
{
    // Only the sheet name is of use here, since the cue is drawn from the sheet itself.
    return VoiceOf(eVoiceType::TITLE_CUSTOMIZE, customizeId).CueSheetName;
}

bool SoundManager::IsExistCustomizeVoiceData(int customizeId) const
{
    return quendoAudioManager && quendoAudioManager->IsExistCueSheet(CustomizedCall(customizeId), SoundGroup::Voice);
}

void SoundManager::PlayVoiceTitleCallCustomize(int customizeId)
{
    // This also makes sure that the audio manager exists, which ChooseCue uses without a check.
    if (!IsExistCustomizeVoiceData(customizeId))
        return;
    std::string cueSheet = CustomizedCall(customizeId);
    if (std::string cue = ChooseCue(cueSheet); !cue.empty())
        PlayVoice(cueSheet, cue);
}

void SoundManager::LoadStoryVoice(const std::string& cueSheet)
{
    if (quendoAudioManager)
        quendoAudioManager->AddCueSheet(SoundGroup::Voice, cueSheet, true);
}

bool SoundManager::IsLoadStoryCueSheet(const std::string& cueSheet) const
{
    return quendoAudioManager && quendoAudioManager->IsAvailableCueSheet(cueSheet);
}

void SoundManager::PlayStoryVoice(const std::string& cueSheet, const std::string& cueName, int timeScale,
                                  Action<> playEnd, float timeStretchRatio)
{
    AudioPlayback playback = PlayVoice(cueSheet, cueName, 0, timeStretchRatio);
    // The old watcher has to stop before the callback is replaced, or it would call the new one
    // when the old voice ends. The callback of a voice cut off this way is dropped without being
    // called.
    ResetPlayStoryCroutine();
    callbackPlayStoryEnd = std::move(playEnd);
    // The pause after the voice shrinks as the time scale grows: 10 / 1 / 30 is a third of a
    // second, 10 / 2 / 30 a sixth.
    playStoryTask = StartRoutine(WatchStoryVoice(playback, 10.0f / static_cast<float>(timeScale) / 30));
}

Routine SoundManager::WatchStoryVoice(AudioPlayback playback, float delay)
{
    // The end is found by polling once a frame, so the callback comes at least the delay after the
    // playback is removed.
    while (playback.Status() != AudioPlayback::State::Removed)
        co_await NextFrame();
    co_await Seconds(delay);
    // The member is emptied before the call, so a callback that starts the next voice can store a
    // new one without losing it.
    std::exchange(callbackPlayStoryEnd, nullptr)();
}

void SoundManager::StopStory()
{
    StopVoice();
    // With the watcher stopped first, the end is reported once, from here and without the delay.
    ResetPlayStoryCroutine();
    std::exchange(callbackPlayStoryEnd, nullptr)();
}

// Leaves the end callback alone: StopStory still has to call it, and PlayStoryVoice overwrites it.
void SoundManager::ResetPlayStoryCroutine()
{
    StopRoutine(playStoryTask);
    playStoryTask = nullptr;
}

void SoundManager::SetStoryVoiceEffect(const std::string& control, float value)
{
    // The control is set on the whole voice category, not on the playback of one story voice.
    if (quendoAudioManager)
        quendoAudioManager->SetAisacControl(VOICE_CATEGORY, control, value);
}

void SoundManager::SetStorySeEffect(const std::string& control, float value)
{
    if (quendoAudioManager)
        quendoAudioManager->SetAisacControl(SE_EFFECT_CATEGORY, control, value);
}
