/*
 * Keeps a volume and a mute for each name of a sound group and pushes them to the mixer, combined
 * with the second set in UserOptionVolumeHolder. Initialize builds the list and hooks onChange, so
 * that a change on either side ends in Apply. Fades take the same path through SetVolume, step by
 * step.
 */
#include "sound/audio/SoundGroupVolumeController.h"

#include "engine/audio/SoundSystem.h"

void SoundGroupVolumeController::Initialize(ControlType newType, const Names& relateDataDict)
{
    if (std::exchange(isInitialized, true))
        return;
    type = newType;
    // One row for each name: a group with two buses gets two rows, each starting at volume 1 and
    // not muted.
    for (const auto& [group, names] : relateDataDict)
        for (const std::string& name : names)
            controlDataList.Add({name, group});
    volumeFader = std::make_unique<AudioUtility::VolumeFader>();
    UserOptionVolumeHolder::onChange = Bind(this, &SoundGroupVolumeController::ApplyAll);
}

float SoundGroupVolumeController::GetVolume(const std::string& name) const
{
    float volume = 0;
    for (const ControlData& data : controlDataList)
        if (data.name == name)
            volume = data.volume;
    return volume;
}

float SoundGroupVolumeController::GetVolume(SoundGroup group) const
{
    // SetVolume writes the rows of a group together, so whichever is read last speaks for the
    // group; without a row the answer is 0.
    float volume = 0;
    for (const ControlData& data : controlDataList)
        if (data.soundGroup == group)
            volume = data.volume;
    return volume;
}

bool SoundGroupVolumeController::GetMute(SoundGroup group) const
{
    for (const ControlData& data : controlDataList)
        if (data.soundGroup == group && data.mute)
            return true;
    return false;
}

void SoundGroupVolumeController::SetVolume(SoundGroup group, float volume)
{
    for (ControlData& data : controlDataList)
        if (data.soundGroup == group)
            data.volume = volume;
    ApplyAll(group);
}

void SoundGroupVolumeController::SetMute(SoundGroup group, bool isMute)
{
    for (ControlData& data : controlDataList)
        if (data.soundGroup == group)
            data.mute = isMute;
    ApplyAll(group);
}

void SoundGroupVolumeController::FadeVolume(SoundGroup group, float toVolume, float fadeTime)
{
    if (!volumeFader)
        return;
    // One fader serves the groups in turn. Since each step is stored by SetVolume, a fade that is
    // cut off leaves its group at the level reached, and a new fade of that group begins there.
    volumeFader->Kill();
    volumeFader->Do(GetVolume(group), toVolume, fadeTime, Bind(this, [this, group] { return GetVolume(group); }),
                    Bind(this, [this, group](float volume) { SetVolume(group, volume); }));
}

void SoundGroupVolumeController::ApplyAll(SoundGroup group) const
{
    for (const ControlData& data : controlDataList)
        if (data.soundGroup == group)
            Apply(data);
}

void SoundGroupVolumeController::Apply(const ControlData& data) const
{
    auto system = SoundSystem::Instance();
    if (!system)
        return;
    // The two volumes multiply, 0.5 and 0.8 giving 0.4, while either mute is enough to silence.
    float volume = data.volume * UserOptionVolumeHolder::GetVolume(data.soundGroup);
    bool isMuted = data.mute || UserOptionVolumeHolder::GetMute(data.soundGroup);
    if (type == ControlType::AtomExCategory) {
        // A category has a mute of its own, so its volume stays set beneath it; a bus is muted
        // below by volume 0.
        system->Mixer().Category(data.name).volume = volume;
        system->Mixer().Category(data.name).isMuted = isMuted;
        return;
    }
    system->Mixer().SetBusVolume(data.name, isMuted ? 0 : volume);
    if (data.soundGroup == SoundGroup::Voice)   // opens what music may give way to
        system->Mixer().SetBusVolume("DuckInput", isMuted || volume <= 0 ? 0 : 1);
}
