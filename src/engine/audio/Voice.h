// One sound at the mixer, from its preparation to its end; then every Ref to it is empty.
#pragma once

#include "engine/audio/SoundStream.h"
#include "engine/base/Math.h"

#include <span>

class Mixer;
struct MixerSettings;

// Where a sound comes from. Without a place it is heard as it was recorded.
struct SoundPlace {
    bool is3D = false;
    Vector3 position{};
    float minDistance = 0, maxDistance = 0;   // 0: as loud everywhere
    float pan = 0;                            // degrees to the right, for a sound without a place

    bool operator==(const SoundPlace&) const = default;
};

class Voice final : public Object {
public:
    enum State { PREPARING, READY, PLAYING };   // READY is silent until Start
    struct Request {
        Shared<CueSheet> sheet;
        const Cue* cue = nullptr;
        int64_t startTime = 0;   // milliseconds
        bool isLooping = false;
        float timeStretch = 1;   // 2: it lasts twice as long, at the same pitch
    };

    ~Voice() override;

    uint32_t Id() const { return id; }
    const Cue& GetCue() const { return *request.cue; }
    State GetState() const { return state; }

    void Start() { isStarted = true; }   // as soon as it is ready
    void Stop() { isStopping = true; }   // fades out in a blink, so that it doesn't click
    void Pause(bool on) { isPaused = on; }
    int64_t Time() const;   // milliseconds within the cue
    void AddTo(std::span<float> samples);   // what is heard now, both sides together, for whoever draws it
    void SetNextBlock(int index);   // of a cue with parts that repeat

    // They may change in every frame; the mixer smooths the steps.
    float volume = 1;
    SoundPlace place;
    void SetControls(const Dictionary<std::string, float>& values);

private:
    friend class Mixer;

    struct Colour {
        float pitch = 1, reverb = 0;
        void Add(const MixerSettings& settings, const Dictionary<std::string, float>& values);
    };

    Voice(Mixer& mixer, uint32_t id, Request request);
    bool Update();   // false once it has ended
    bool Prepare();
    bool ShouldBeHeard() const;
    bool FallSilent();
    void Run(bool on);
    bool IsOver() const;
    bool HasJustBegun() const;
    void Apply(float gain);
    void Place();

    Mixer& mixer;
    const uint32_t id;
    const Request request;
    Colour colour;   // by its own controls
    int64_t first = 0;   // the sample that it begins with

    State state = PREPARING;
    bool isStarted = false, isPaused = false, isStopping = false;
    bool isRunning = false;   // at the mixer
    float part = 1;           // of its volume, beside others that began with it
    unsigned source = 0;
    std::shared_ptr<DecodedSound> sound;   // either this or a stream
    std::shared_ptr<SoundStream> stream;
    int nextBlock = 0;
    std::unique_ptr<SoundFile> shownFile;   // for AddTo

    // What the mixer was told last
    float appliedGain = 1, appliedPitch = 1, appliedReverb = 0;
    SoundPlace appliedPlace;
    int silentSince = -1;   // how much was mixed when it became silent
};
