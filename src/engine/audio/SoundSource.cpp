/*
 * Turns the name of a cue into voices at the mixer and keeps them in step with the component.
 * Prepare adds a voice beside those that are there, and Play starts it as well. A voice that has
 * ended leaves an empty Ref behind, so the loops test each one and Prepare clears them out.
 * Setters store their value before they pass it on, so later voices get it too.
 */
#include "engine/audio/SoundSource.h"

#include "engine/audio/SoundSystem.h"
#include "engine/base/Log.h"

FIELDS(SoundSource, Optional(cueSheet), Optional(cueName), Optional(isLooping), Optional(startTime), Optional(volume))

Ref<Voice> SoundSource::Prepare()
{
    voices.RemoveAll([](const Ref<Voice>& voice) { return !voice; });
    auto system = SoundSystem::Instance();
    Shared<CueSheet> sheet = system ? system->FindCueSheet(cueSheet) : nullptr;
    const Cue* cue = sheet ? sheet->Find(cueName, labels) : nullptr;
    if (!cue) {
        Log::Warning(sheet ? "the cue sheet '" + cueSheet + "' has no cue '" + cueName + "'"
                           : "the cue sheet '" + cueSheet + "' isn't loaded");
        return nullptr;
    }
    voices.Add(system->Mixer().Prepare({sheet, cue, startTime, isLooping, timeStretch}));
    // Status falls back on this when no voice is left, so a natural end needs no callback. Stop
    // clears it, and the answer is then Stop.
    hasEnded = true;   // as soon as its voice is gone
    // Voice::Prepare picks mono or stereo by `place.is3D` when it makes its source, so the place
    // can't wait for the next change.
    Adjust(*voices.Last());
    return voices.Last();
}

void SoundSource::Play()
{
    if (Ref<Voice> voice = Prepare())
        voice->Start();
}

void SoundSource::Stop()
{
    hasEnded = false;
    for (const Ref<Voice>& voice : voices)
        if (voice)
            voice->Stop();
}

void SoundSource::Pause(bool on)
{
    isPaused = on;
    AdjustAll();
}

SoundStatus SoundSource::Status() const
{
    SoundStatus status = hasEnded ? SoundStatus::PlayEnd : SoundStatus::Stop;
    for (const Ref<Voice>& voice : voices)
        if (voice && voice->GetState() == Voice::PLAYING)
            return SoundStatus::Playing;
        else if (voice)
            status = SoundStatus::Prep;
    return status;
}

void SoundSource::AddTo(std::span<float> samples) const
{
    for (const Ref<Voice>& voice : voices)
        if (voice)
            voice->AddTo(samples);
}

void SoundSource::SetVolume(float value)
{
    volume = value;
    AdjustAll();
}

void SoundSource::SetPan(float degrees)
{
    place.pan = degrees;
    AdjustAll();
}

void SoundSource::SetControl(const std::string& name, float value)
{
    controls.Set(name, value);
    AdjustAll();
}

void SoundSource::Adjust(Voice& voice) const
{
    voice.SetControls(controls);
    voice.volume = volume;
    voice.Pause(isPaused);
    voice.place = place;
    // The constant position of a sound without a place keeps Voice::Apply from seeing a change
    // whenever the object moves.
    voice.place.position = place.is3D ? sceneObject->Position() : Vector3();
}

void SoundSource::AdjustAll() const
{
    for (const Ref<Voice>& voice : voices)
        if (voice)
            Adjust(*voice);
}

void SoundSource::LateUpdate()
{
    if (place.is3D)
        AdjustAll();
}
