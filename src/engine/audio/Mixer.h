// Mixes all sounds of the program into one stream. A device pulls it or, where there is none, the frame does. So every
// sound takes its time and ends, whether it is heard or not.
#pragma once

#include "engine/audio/MixerSettings.h"
#include "engine/audio/SoundDevice.h"
#include "engine/audio/Voice.h"

#include <condition_variable>
#include <span>
#include <thread>

// Sounds that are set together, by their name in the cue sheets.
struct SoundCategory {
    float volume = 1;
    bool isMuted = false, isPaused = false;
    Dictionary<std::string, float> controls;   // from 0 to 1
};

class Mixer {
public:
    // Without a player at the device nothing needs a thread: all sounds are decoded when the frame asks for them.
    explicit Mixer(bool isForDevice);
    ~Mixer();
    Mixer(const Mixer&) = delete;

    Ref<Voice> Prepare(const Voice::Request& request);
    Ref<Voice> Find(uint32_t id) const;
    int VoiceCount() const { return static_cast<int>(voices.size()); }

    // A set of the settings; an unknown one changes nothing.
    MixerSettings settings;
    void AttachBusSetting(const std::string& name);

    float BusVolume(const std::string& bus) const { return buses.Get(bus, 1); }
    void SetBusVolume(const std::string& bus, float volume) { buses.Set(bus, volume); }
    SoundCategory& Category(const std::string& name);

    // Who listens: sounds with a place are heard from there. While nobody does they are heard like the others.
    struct Listener {
        bool isEnabled = false;
        Vector3 position{};
        Quaternion rotation{};
        bool operator==(const Listener&) const = default;
    };
    Listener listener;

    void Update(float seconds);   // once a frame, with its real time
    void Pause(bool on);          // everything, together with the program
    int Latency() const { return device ? device->Latency() : -1; }   // milliseconds to the ear; -1: nobody hears it

    // Calls with every sample that is mixed, in stereo, perhaps on the device's thread.
    void Hear(std::function<void(std::span<const float>)> newHearer);

private:
    friend class Voice;

    float BusGain(const std::string& bus) const { return buses.Get(bus, 1) * busLevels.Get(bus, 1); }
    void Render(float* samples, int count);
    void Pull(float seconds);
    void PlaceListener();
    float PartOf(const Voice& beginning) const;
    void SetReverb(unsigned source, float part);
    void Work(std::function<void()> job);   // soon, on the decoding thread if there is one
    void Add(std::shared_ptr<SoundStream> stream);
    void Decode();
    void FeedStreams();

    struct Context;
    std::unique_ptr<Context> context;
    const bool isForDevice;
    bool isPaused = false;
    double owed = 0;                   // samples that the frames have not pulled yet
    std::atomic<int> mixedCount = 0;   // how often samples were mixed

    Dictionary<std::string, float> buses, busLevels;
    Dictionary<std::string, SoundCategory> categories;
    uint32_t lastId = 0;
    std::vector<std::unique_ptr<Voice>> voices;
    Listener placed;

    std::mutex hearing;
    std::function<void(std::span<const float>)> hearer;

    std::mutex lock;   // of the following
    std::condition_variable hasWork;
    std::deque<std::function<void()>> jobs;
    std::vector<std::shared_ptr<SoundStream>> streams;
    bool isOver = false;

    std::unique_ptr<SoundDevice> device;
    std::jthread decoder;   // last: it ends before the rest goes
};
