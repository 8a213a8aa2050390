/*
 * Runs a pool of channels for one sound group. A play request first makes sure that the cue
 * exists, then picks a channel if the caller named none, starts the sound there and records it as
 * the last playback. That record is shared state: cross fades go to its channel, AudioManager
 * compares new music with it, and Stop resets it. Other calls look up a channel by index, cue or
 * playback id and pass the request on. A failed search gives -1, which At turns into null, so
 * callers need no check of their own.
 */
#include "sound/audio/AudioController.h"

#include "engine/audio/SoundSystem.h"
#include "engine/base/Log.h"
#include "sound/audio/AudioManager.h"

#include <algorithm>
#include <climits>

AudioController::AudioController(SoundGroup group, int sourceCount, Ref<SceneObject> parent)
    : group(group), parent(parent)
{
    SetSourceCountMax(sourceCount);
}

void AudioController::SetSourceCountMax(int sourceCountMax)
{
    // Channels are added and dropped at the end, so indices kept in playback records stay right
    // for those that remain. Going from 4 to 2 destroys channel 3, then channel 2. A negative
    // maximum counts as 0 and leaves none.
    while (static_cast<int>(sources.size()) > std::max(sourceCountMax, 0))
        sources.pop_back();
    while (static_cast<int>(sources.size()) < sourceCountMax)
        sources.push_back(std::make_unique<QuendoAudioSource>(parent));
}

// AudioManager calls this in each LateUpdate. GetSourceIndex takes a channel as free only when
// IsInUse is clear too, not merely when nothing plays on it.
void AudioController::RefreshInUse()
{
    for (const auto& source : sources)
        source->RefreshInUse();
}

// The one bounds check for indices from outside. Callers rely on null for -1 and for channels that
// SetSourceCountMax has dropped.
QuendoAudioSource* AudioController::At(int index) const
{
    return index >= 0 && index < static_cast<int>(sources.size()) ? sources[index].get() : nullptr;
}

int AudioController::Find(const std::function<bool(const QuendoAudioSource&)>& isWanted) const
{
    for (size_t i = 0; i < sources.size(); i++)
        if (isWanted(*sources[i]))
            return static_cast<int>(i);
    return -1;
}

int AudioController::FindSourceIndex(const std::string& cueName) const
{
    return Find([&](const QuendoAudioSource& source) { return source.CueName() == cueName; });
}

int AudioController::FindSourceIndex(const RequestCueInfo& info) const
{
    return Find([&](const QuendoAudioSource& source) { return source.IsSameCue(info); });
}

int AudioController::FindSourceIndex(const AudioPlayback& playback) const
{
    return Find([&](const QuendoAudioSource& source) {
        // An id of 0 means no playback. Without the first test, an empty record would match a
        // channel that itself reports 0.
        return playback.PlaybackId && source.PlaybackId() == playback.PlaybackId;
    });
}

// Tries a free channel that had the same cue, then the first free one, and last a busy one that
// may be displaced. The last case has a side effect: the victim is already stopped when its index
// is returned.
int AudioController::GetSourceIndex(const RequestCueInfo& info, const PlayParameters& param)
{
    auto isFree = [](const QuendoAudioSource& source) { return !source.IsPlaying() && !source.IsInUse; };
    int index = Find([&](const QuendoAudioSource& source) { return isFree(source) && source.IsSameCue(info); });
    if (index < 0)
        index = Find(isFree);
    if (index >= 0 || sources.empty())
        return index;

    auto level = [](const auto& source) { return source->Param().Priority.Level; };
    // On a tie min_element gives the first, so with levels 2, 1, 1 the victim is channel 1. A new
    // sound of level 2 takes it, one of level 1 takes it unless the victim has IsPreferFirst, and
    // one of level 0 gets -1.
    auto victim = std::ranges::min_element(sources, {}, level);
    bool isTaken = param.Priority.Level > level(*victim) ||
                   (param.Priority.Level == level(*victim) && !(*victim)->Param().Priority.IsPreferFirst);
    if (!isTaken)
        return -1;
    (*victim)->Stop();
    return static_cast<int>(victim - sources.begin());
}

bool AudioController::HasCue(const RequestCueInfo& info) const
{
    // Asking for the sheet also loads it if it isn't there yet, so the first play of a sheet may
    // have to read its files. A sheet that can't be used gives false without the warning below.
    Shared<CueSheet> sheet = AudioManager::Instance()->AddCueSheet(group, info.CueSheetName);
    if (!sheet)
        return false;
    // The name decides if there is one; the id counts only when the name is empty.
    bool hasCue = info.CueName.empty() ? sheet->Find(info.CueId) : sheet->Find(info.CueName);
    if (!hasCue)
        Log::Warning("the cue sheet '" + info.CueSheetName + "' has no cue '" + info.CueName + "'");
    return hasCue;
}

// Must run after the source has started the sound, because the cue's names and id are read back
// from the source. The index isn't checked here, so callers pass only one for which At gave a
// channel.
AudioPlayback AudioController::Record(uint32_t playbackId, int index, bool is3dSound)
{
    const QuendoAudioSource& source = *sources[index];
    return lastPlayback = {.PlaybackId = playbackId,
                           .SoundGroup = group,
                           .Is3dSound = is3dSound,
                           .AtomSourceListIndex = index,
                           .CueSheetName = source.CueSheet(),
                           .CueName = source.CueName(),
                           .CueId = source.CueId()};
}

AudioPlayback AudioController::Play(int index, const RequestCueInfo& info, const PlayParameters& param,
                                    Action<> stoppedCallback)
{
    QuendoAudioSource* source = At(index);
    if (!source || !HasCue(info))
        return AudioPlayback::Error(group);
    return Record(source->Play(info, param, std::move(stoppedCallback)), index, param.Is3dSound);
}

AudioPlayback AudioController::Play(const RequestCueInfo& info, const PlayParameters& param, Action<> stoppedCallback)
{
    // The overload called below checks again, but by then GetSourceIndex may have silenced another
    // sound. If no channel can be had, the index -1 makes that overload answer the error record.
    if (!HasCue(info))
        return AudioPlayback::Error(group);   // before anything is stopped for it
    return Play(GetSourceIndex(info, param), info, param, std::move(stoppedCallback));
}

AudioPlayback AudioController::PlayCrossFade(const RequestCueInfo& info, const PlayParameters& param,
                                             Action<> stoppedCallback)
{
    // A cross fade stays on the channel of the last playback instead of choosing one, so the same
    // source handles the old and the new cue. The result is recorded as a sound without a place,
    // whatever the parameters say.
    int index = lastPlayback.AtomSourceListIndex;
    QuendoAudioSource* source = At(index);
    if (!source || !HasCue(info))
        return AudioPlayback::Error(group);
    return Record(source->PlayCrossFade(info, param, std::move(stoppedCallback)), index, false);
}

AudioPlayback AudioController::ResumeCrossFade(const PlayParameters& param)
{
    int index = lastPlayback.AtomSourceListIndex;
    QuendoAudioSource* source = At(index);
    return source ? Record(source->ResumeCrossFade(param), index, false) : AudioPlayback::Error(group);
}

AudioPlayback AudioController::PlayActionCue(const AudioPlayback& playback, const RequestCueInfo& info)
{
    // The action cue goes to the channel noted in the playback record; no search by id is made. It
    // then becomes the last playback itself.
    PlayParameters param;
    param.IsActionStartCue = true;
    return Play(playback.AtomSourceListIndex, info, param);
}

void AudioController::Stop(int index, float fadeOutTime, Action<> stoppedCallback)
{
    QuendoAudioSource* source = At(index);
    if (source) {
        // Compared before the source is stopped, while it still has the id that was recorded. The
        // reset leaves index 0, so a cross fade after a stop goes to the first channel.
        if (source->PlaybackId() == lastPlayback.PlaybackId)
            lastPlayback = {.AtomSourceListIndex = 0};
        source->Stop(fadeOutTime);
    }
    // A missing channel is waited for as id 0, so the caller still gets its callback.
    if (stoppedCallback)
        AudioUtility::WaitForStop(source ? source->PlaybackId() : 0, std::move(stoppedCallback));
}

void AudioController::Stop(const AudioPlayback& playback, float fadeOutTime, Action<> stoppedCallback)
{
    Stop(FindSourceIndex(playback), fadeOutTime, std::move(stoppedCallback));
}

void AudioController::Stop(const std::string& cueName, float fadeOutTime, Action<> stoppedCallback)
{
    // Reaches only the first channel with this cue; StopSpecifiedCueName stops all that have a
    // listed one.
    Stop(FindSourceIndex(cueName), fadeOutTime, std::move(stoppedCallback));
}

void AudioController::StopSpecifiedCueName(const List<std::string>& cueNames, float fadeOutTime)
{
    for (size_t i = 0; i < sources.size(); i++)
        if (cueNames.Contains(sources[i]->CueName()))
            Stop(static_cast<int>(i), fadeOutTime);
}

void AudioController::AllStopSpecifyIgnoreCueName(const List<std::string>& keptCueNames, float fadeOutTime)
{
    // An empty list keeps nothing, so every channel is stopped.
    for (size_t i = 0; i < sources.size(); i++)
        if (!keptCueNames.Contains(sources[i]->CueName()))
            Stop(static_cast<int>(i), fadeOutTime);
}

void AudioController::StopAll(float fadeOutTime, Action<> stoppedCallback)
{
    // The callback is copied and not moved, since each channel needs its own.
    for (size_t i = 0; i < sources.size(); i++)
        Stop(static_cast<int>(i), fadeOutTime, stoppedCallback);
}

void AudioController::Pause(int index, bool isPause, float fadeTime)
{
    if (QuendoAudioSource* source = At(index))
        source->Pause(isPause, fadeTime);
}

void AudioController::PauseAll(bool isPause, float fadeTime)
{
    for (const auto& source : sources)
        source->Pause(isPause, fadeTime);
}

bool AudioController::IsPlaying(int index) const { return At(index) && At(index)->IsPlaying(); }
// A missing channel counts as paused, and below as fading, but neither as playing nor as fading to
// a stop.
bool AudioController::IsPaused(int index) const { return !At(index) || At(index)->IsPaused(); }
bool AudioController::IsFading(int index) const { return !At(index) || At(index)->IsFading(); }
bool AudioController::IsDuringFadeStop(int index) const { return At(index) && At(index)->IsDuringFadeStop(); }

bool AudioController::IsPlayingAll() const
{
    // Looks for a counterexample: the answer is true if no channel is silent, and so also when
    // there are no channels. IsPausedAll works alike.
    return Find([](const QuendoAudioSource& source) { return !source.IsPlaying(); }) < 0;
}

bool AudioController::IsPausedAll() const
{
    return Find([](const QuendoAudioSource& source) { return !source.IsPaused(); }) < 0;
}

void AudioController::SetSourceVolume(int index, float volume, float fadeTime)
{
    if (QuendoAudioSource* source = At(index))
        source->SetVolume(volume, fadeTime);
}

void AudioController::SetSourceVolume(const std::string& cueName, float volume, float fadeTime)
{
    for (const auto& source : sources)
        if (source->CueName() == cueName)
            source->SetVolume(volume, fadeTime);
}

void AudioController::SetAllSourceVolume(float volume, float fadeTime)
{
    for (const auto& source : sources)
        source->SetVolume(volume, fadeTime);
}

void AudioController::SetPan2d(int index, float angleRatio)
{
    // A ratio of 0.5 becomes 15; one of 2 is first cut to 1 and becomes 30.
    if (QuendoAudioSource* source = At(index))
        source->SetPan(std::clamp(angleRatio, -1.0f, 1.0f) * 30);
}

void AudioController::SetAisacControl(int index, const std::string& controlName, float value)
{
    if (QuendoAudioSource* source = At(index))
        source->SetAisacControl(controlName, value);
}

void AudioController::SetAisacControlAll(const std::string& controlName, float value)
{
    for (const auto& source : sources)
        source->SetAisacControl(controlName, value);
}

void AudioController::SetNextBlockIndex(const AudioPlayback& playback, int block)
{
    // Goes to the voice in the mixer by its playback id, past the channels, so it needs no index.
    // If the mixer no longer has that voice, nothing happens.
    auto system = SoundSystem::Instance();
    if (Ref<Voice> voice = system ? system->Mixer().Find(playback.PlaybackId) : nullptr)
        voice->SetNextBlock(block);
}

void AudioController::SetSelectorLabel(int index, const std::string& selector, const std::string& label)
{
    if (QuendoAudioSource* source = At(index))
        source->SetSelectorLabel(selector, label);
}
