// The sound of a world: its mixer, the cue sheets that are loaded, and what becomes of them while the program is out of
// sight. Without this component in the world nothing plays, and every sound counts as missing.
#pragma once

#include "engine/app/Application.h"
#include "engine/audio/Mixer.h"
#include "engine/scene/Component.h"

class SoundSystem final : public Component, public ApplicationListener {
public:
    static Ref<SoundSystem> Instance() { return instance; }

    ::Mixer& Mixer() { return *mixer; }

    // Cue sheets by their names. They may be removed while they play, and on another thread.
    Shared<CueSheet> FindCueSheet(const std::string& name) const;
    Shared<CueSheet> AddCueSheet(const std::string& name, const std::string& listPath, const std::string& soundPath);
    void RemoveCueSheet(const std::string& name);
    List<std::string> CueSheetNames() const;   // as they were loaded

private:
    void Wake() override;
    void LateUpdate() override;
    void OnDestroy() override;
    void OnApplicationPause(bool isPaused) override { mixer->Pause(isPaused); }

    static inline Ref<SoundSystem> instance;

    std::unique_ptr<::Mixer> mixer;
    mutable std::mutex lock;
    List<Shared<CueSheet>> sheets;
    HashSet<std::string> missing;   // each is said once
};
