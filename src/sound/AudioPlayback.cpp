/*
 * Looks the voice up by its id at each question, so copies of a playback answer alike.
 */
#include "sound/AudioPlayback.h"

#include "engine/audio/SoundSystem.h"

static Ref<Voice> VoiceOf(const AudioPlayback& playback)
{
    auto system = SoundSystem::Instance();
    return system ? system->Mixer().Find(playback.PlaybackId) : nullptr;
}

AudioPlayback::State AudioPlayback::Status() const
{
    Ref<Voice> voice = VoiceOf(*this);
    // Without a sound system it counts as removed, too.
    return !voice ? State::Removed : voice->GetState() == Voice::PREPARING ? State::Preparing : State::Playing;
}

int64_t AudioPlayback::Time() const
{
    Ref<Voice> voice = VoiceOf(*this);
    return voice ? voice->Time() : -1;
}
