// Plays the cues of a scene object. A sound with a place is heard from where the object is.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/scene/Component.h"

NAMED_ENUM(SoundStatus, Stop, Prep, Playing, PlayEnd, Error)   // a cue that ended by itself stays at PlayEnd until Stop

class SoundSource : public Component {
public:
    std::string cueSheet, cueName;
    bool isLooping = false;   // as a whole; a cue may also have a loop of its own
    int startTime = 0;        // milliseconds within the cue
    SoundPlace place;         // its position is that of the object
    float timeStretch = 1;    // 2: its cues last twice as long

    // The cue begins beside what still plays. Prepared, it is silent until its voice is started.
    Ref<Voice> Prepare();   // null, with its reason in the log, when there is no such cue
    void Play();
    void Stop();
    void Pause(bool on);
    bool IsPaused() const { return isPaused; }   // it counts as playing
    SoundStatus Status() const;
    void AddTo(std::span<float> samples) const;   // see Voice

    float Volume() const { return volume; }
    void SetVolume(float value);
    void SetPan(float degrees);   // to the right
    void SetControl(const std::string& name, float value);   // as of a category, from 0 to 1
    void SetSelectorLabel(const std::string& selector, const std::string& label) { labels.Set(selector, label); }

    void Fields(FieldList& list) override;

protected:
    void LateUpdate() override;
    void OnDestroy() override { Stop(); }

private:
    void Adjust(Voice& voice) const;
    void AdjustAll() const;

    float volume = 1;
    bool isPaused = false, hasEnded = false;
    Dictionary<std::string, float> controls;
    Dictionary<std::string, std::string> labels;
    List<Ref<Voice>> voices;
};
