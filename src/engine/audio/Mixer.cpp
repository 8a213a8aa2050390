/*
 * Mixes the voices in an OpenAL loopback device, which hands out samples only when Render asks for
 * them. Each frame Update places the listener, updates the voices, drops those that have ended,
 * and pulls the samples itself if no device does. Decoding runs on a thread of its own when the
 * mixer is made for a device, and otherwise at once or just before mixing. The jobs and streams
 * are shared under one mutex and the hearer under another; voices, buses and categories have no
 * lock.
 */
#include "engine/audio/Mixer.h"

#include "engine/audio/OpenAL.h"
#include "engine/base/Log.h"

#include <algorithm>

using namespace std::chrono_literals;

static constexpr int SAMPLES_AT_ONCE = SoundFile::RATE / 10;   // fewer than a stream has ready

// The part of the library that mixes, without a device of its own.
struct Mixer::Context {
    Context()
    {
        setenv("ALSOFT_DRIVERS", "null", false);   // or it looks for devices that it doesn't need
        auto open =
            reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
        render = reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
        const ALCint settings[] = {ALC_FORMAT_CHANNELS_SOFT,
                                   ALC_STEREO_SOFT,
                                   ALC_FORMAT_TYPE_SOFT,
                                   ALC_FLOAT_SOFT,
                                   ALC_FREQUENCY,
                                   SoundFile::RATE,
                                   ALC_HRTF_SOFT,
                                   ALC_FALSE,
                                   ALC_OUTPUT_LIMITER_SOFT,
                                   ALC_TRUE,
                                   0};
        // The function is null when the library lacks the loopback extension. That leaves the
        // device and the context null too, so one check below covers all three cases.
        device = open ? open(nullptr) : nullptr;
        context = device ? alcCreateContext(device, settings) : nullptr;
        if (!context || !alcMakeContextCurrent(context))
            throw std::runtime_error("OpenAL can't mix; is its library complete?");
        // Loudness falls in a straight line between a source's two distances. With 2 and 10 and a
        // rolloff of 1, a sound at 6 is half as loud.
        alDistanceModel(AL_LINEAR_DISTANCE_CLAMPED);
    }
    ~Context()
    {
        if (hall) {
            alDeleteAuxiliaryEffectSlots(1, &hall);
            alDeleteFilters(1, &way);
        }
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }

    // Called at the first reverb that is asked for. The slot takes a copy of the effect's
    // settings, so the effect itself can be deleted right away.
    void MakeHall()
    {
        ALuint reverb;
        alGenEffects(1, &reverb);
        alEffecti(reverb, AL_EFFECT_TYPE, AL_EFFECT_REVERB);
        alEffectf(reverb, AL_REVERB_DECAY_TIME, 2.2f);
        alGenAuxiliaryEffectSlots(1, &hall);
        alAuxiliaryEffectSloti(hall, AL_EFFECTSLOT_EFFECT, static_cast<ALint>(reverb));
        alDeleteEffects(1, &reverb);
        alGenFilters(1, &way);
        alFilteri(way, AL_FILTER_TYPE, AL_FILTER_LOWPASS);
    }

    ALuint hall = 0, way = 0;   // walls that echo, and how much gets to them
    ALCdevice* device;
    ALCcontext* context;
    LPALCRENDERSAMPLESSOFT render;
};

// Without a device there is neither a decoding thread nor a callback, and the thread that calls
// Update does all the work.
Mixer::Mixer(bool isForDevice) : context(std::make_unique<Context>()), isForDevice(isForDevice)
{
    if (!isForDevice)
        return;
    decoder = std::jthread([this] { Decode(); });
    device = std::make_unique<SoundDevice>([this](float* samples, int count) { Render(samples, count); });
}

Mixer::~Mixer()
{
    // The device goes first, since its callback calls Render on this mixer.
    device = nullptr;
    {
        std::lock_guard guard(lock);
        isOver = true;
    }
    // Wakes the decoder from its wait. It finishes the job at hand and leaves those still queued
    // undone.
    hasWork.notify_all();
    if (decoder.joinable())
        decoder.join();
    voices.clear();
}

void Mixer::Hear(std::function<void(std::span<const float>)> newHearer)
{
    // Render holds the same mutex while it calls the hearer, so the old one is not running any
    // more when this returns. A hearer must not call Hear itself.
    std::lock_guard guard(hearing);
    hearer = std::move(newHearer);
}

void Mixer::Render(float* samples, int count)
{
    context->render(context->device, samples, count);
    mixedCount++;
    std::lock_guard guard(hearing);
    if (hearer)
        hearer({samples, 2 * static_cast<size_t>(count)});
}

void Mixer::Pull(float seconds)
{
    // The fraction is carried over to the next frame: 0.0167 seconds are 801.6 samples, of which
    // 801 are mixed now and 0.6 stay owed. A quarter of a second, 12,000 samples, takes three
    // rounds of 4,800, 4,800 and 2,400.
    owed += static_cast<double>(seconds) * SoundFile::RATE;
    float samples[2 * SAMPLES_AT_ONCE];
    while (owed >= 1) {
        int count = static_cast<int>(std::min<double>(owed, SAMPLES_AT_ONCE));
        // With no decoding thread the streams are filled before each round, so that a long frame
        // doesn't drain them halfway.
        if (!isForDevice)
            FeedStreams();
        Render(samples, count);
        owed -= count;
    }
}

void Mixer::Update(float seconds)
{
    // Time that passes in a pause is not added to what is owed, so the sounds go on where they
    // stopped.
    if (isPaused)
        return;
    PlaceListener();
    std::erase_if(voices, [](const auto& voice) { return !voice->Update(); });
    // The device has to be asked in each frame, as it opens and closes only in its Update. While
    // it plays, its own thread calls Render, and pulling here as well would use up the sound too
    // fast.
    if (!device || !device->Update())
        Pull(seconds);
}

void Mixer::Pause(bool on)
{
    isPaused = on;
    if (device)
        device->Pause(on);
}

Ref<Voice> Mixer::Prepare(const Voice::Request& request)
{
    voices.emplace_back(new Voice(*this, ++lastId, request));
    return voices.back().get();
}

Ref<Voice> Mixer::Find(uint32_t id) const
{
    for (const auto& voice : voices)
        if (voice->Id() == id)
            return voice.get();
    return nullptr;
}

void Mixer::AttachBusSetting(const std::string& name)
{
    for (const auto& setting : settings.busSettings)
        if (setting.name == name) {
            // Cleared first, so that a bus the new set doesn't name goes back to 1. The player's
            // volumes are kept apart and multiplied in: 0.5 from the player and 0.8 from the set
            // make 0.4.
            busLevels.Clear();
            for (const auto& bus : setting.buses)
                busLevels.Set(bus.name, bus.volume);
        }
}

// An unknown name gets a new category with the default values, so one can be set before any sound
// uses it.
SoundCategory& Mixer::Category(const std::string& name)
{
    SoundCategory* known = categories.TryGet(name);
    return known ? *known : categories.Add(name, {});
}

void Mixer::PlaceListener()
{
    if (listener == placed)
        return;
    placed = listener;
    // The mixer's z points at the listener, ours away from it.
    Vector3 ahead = listener.rotation * Vector3(0, 0, 1), up = listener.rotation * Vector3(0, 1, 0);
    float directions[] = {ahead.x, ahead.y, -ahead.z, up.x, up.y, -up.z};
    alListener3f(AL_POSITION, listener.position.x, listener.position.y, -listener.position.z);
    alListenerfv(AL_ORIENTATION, directions);
}

// Five equal sounds at once would be five times as loud, since their waves agree. So only the first one is whole.
float Mixer::PartOf(const Voice& beginning) const
{
    constexpr float OF_EACH_OTHER = 0.15f;
    for (const auto& voice : voices)   // of which some are gone, while all are updated
        if (voice && voice.get() != &beginning && &voice->GetCue() == &beginning.GetCue() && voice->HasJustBegun())
            return OF_EACH_OTHER;
    return 1;
}

void Mixer::SetReverb(unsigned source, float part)
{
    if (!context->hall)
        context->MakeHall();
    // One filter serves all sources: a source takes over its values when it is attached, so the
    // gain must be set before that and changing it later leaves the others alone.
    alFilterf(context->way, AL_LOWPASS_GAIN, std::clamp(part, 0.0f, 1.0f));
    ALint hall = part > 0 ? static_cast<ALint>(context->hall) : AL_EFFECTSLOT_NULL;
    alSource3i(source, AL_AUXILIARY_SEND_FILTER, hall, 0, static_cast<ALint>(context->way));
}

void Mixer::Work(std::function<void()> job)
{
    // Here the job is done before the call returns, so the caller must not hold a lock that the
    // job needs.
    if (!isForDevice) {
        job();
        return;
    }
    std::lock_guard guard(lock);
    jobs.push_back(std::move(job));
    hasWork.notify_all();
}

void Mixer::Add(std::shared_ptr<SoundStream> stream)
{
    {
        std::lock_guard guard(lock);
        streams.push_back(stream);
    }
    // The job holds the stream too, so it stays alive until its first feeding even if its voice
    // ends before that.
    Work([stream] { stream->Feed(); });
}

void Mixer::FeedStreams()
{
    std::vector<std::shared_ptr<SoundStream>> fed;
    {
        std::lock_guard guard(lock);
        // A count of 1 is the list's own pointer.
        std::erase_if(streams, [](const auto& stream) { return stream.use_count() == 1; });   // its voice has ended
        // The streams are fed from a copy without the lock, so that Work and Add needn't wait for
        // the decoding.
        fed = streams;
    }
    for (const auto& stream : fed)
        stream->Feed();
}

void Mixer::Decode()
{
    std::unique_lock guard(lock);
    while (!isOver) {
        // The wait ends after 50 ms even without a job, since the streams need feeding all the
        // time.
        if (jobs.empty())
            hasWork.wait_for(guard, 50ms);
        // Jobs go before streams, one in each round and in the order they came.
        if (!jobs.empty()) {
            auto job = std::move(jobs.front());
            jobs.pop_front();
            // Unlocked while the job runs, so that others can add jobs meanwhile, and the job
            // itself can too.
            guard.unlock();
            job();
        } else {
            guard.unlock();
            FeedStreams();
        }
        guard.lock();
    }
}
