/*
 * Plays the tracks of a movie as OpenAL sources that are fed with short buffers. Write collects
 * samples under a lock; Play takes those that are due for the frame, queues them and answers how
 * far the movie should advance. That answer depends on how much sound is still queued, so the
 * pictures follow the device's clock. Connect makes this the sound of new movies.
 */
#include "engine/audio/MovieMixer.h"

#include "engine/audio/OpenAL.h"
#include "engine/audio/SoundSystem.h"
#include "engine/movie/MovieSound.h"
#include "engine/scene/World.h"

#include <algorithm>

static constexpr float AHEAD = 0.06f;   // seconds that the mixer has in reserve; a paused movie is silent after them

namespace {

// The mixer gets what is due in each frame, so the sound goes, pauses and ends with the movie.
class MixedMovieSound final : public MovieSound {
public:
    ~MixedMovieSound() override
    {
        for (Track& track : tracks)
            Drop(track);
    }

    void Write(int track, const std::vector<float>& samples) override
    {
        std::lock_guard guard(lock);
        tracks[track].waiting.insert(tracks[track].waiting.end(), samples.begin(), samples.end());
    }
    void SetVolume(int track, float volume) override { tracks[track].volume = volume; }

    double Play(double seconds) override
    {
        // Without a sound system the movie simply keeps the time of the frames.
        if (!system)
            return seconds;
        float real = World::Current().UnscaledDeltaTime();
        float reserve = AHEAD;
        // The last track that had something due decides the reserve. If none had, it stays at
        // AHEAD and the time is left as it is. The speed becomes the pitch: 0.032 seconds of movie
        // in a real frame of 0.016 play at 2.
        for (Track& track : tracks)
            if (std::vector<int16_t> due = Take(track, seconds); !due.empty())
                reserve = Queue(track, due, real > 0 ? static_cast<float>(seconds) / real : 1);
        // The device has a clock of its own. When the reserve grows it is slower than the frames: the pictures wait.
        return seconds * std::clamp(1 + AHEAD - reserve, 0.9f, 1.1f);
    }

private:
    struct Track {
        std::vector<float> waiting;   // written, not yet due
        float volume = 1;
        ALuint source = 0;
        std::deque<std::pair<ALuint, int>> queued;   // buffers and their lengths
    };

    std::vector<int16_t> Take(Track& track, double seconds)
    {
        std::lock_guard guard(lock);
        // The first time, when there is no source yet, the reserve is taken on top: a frame of
        // 0.02 seconds asks for about 0.08.
        double wanted = seconds + (track.source ? 0 : AHEAD);
        // Doubled after the rounding, so that a left sample is never parted from its right one.
        size_t count = std::min(2 * static_cast<size_t>(wanted * SoundFile::RATE), track.waiting.size());
        std::vector<int16_t> samples(count);
        for (size_t i = 0; i < count; i++)
            samples[i] = static_cast<int16_t>(std::clamp(track.waiting[i], -1.0f, 1.0f) * 32767);
        track.waiting.erase(track.waiting.begin(), track.waiting.begin() + static_cast<ptrdiff_t>(count));
        return samples;
    }

    // Answers how many seconds the mixer has now.
    static float Queue(Track& track, const std::vector<int16_t>& samples, float speed)
    {
        if (!track.source)
            alGenSources(1, &track.source);
        ALint played = 0, state = 0, heard = 0;
        // Buffers are played in the order of the queue, so the finished ones are at the front of
        // the list. They must leave the source before they can be deleted.
        alGetSourcei(track.source, AL_BUFFERS_PROCESSED, &played);
        for (; played > 0; played--) {
            alSourceUnqueueBuffers(track.source, 1, &track.queued.front().first);
            alDeleteBuffers(1, &track.queued.front().first);
            track.queued.pop_front();
        }
        track.queued.emplace_back(0, static_cast<int>(samples.size() / 2));
        // A reference, so that the new name lands in the list, where it is needed for deleting.
        ALuint& buffer = track.queued.back().first;
        alGenBuffers(1, &buffer);
        alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), static_cast<ALsizei>(2 * samples.size()),
                     SoundFile::RATE);
        alSourceQueueBuffers(track.source, 1, &buffer);
        alSourcef(track.source, AL_GAIN, track.volume);
        alSourcef(track.source, AL_PITCH, std::clamp(speed, 0.1f, 8.0f));
        alGetSourcei(track.source, AL_SOURCE_STATE, &state);
        // A new source has not started, and one that ran out of buffers has stopped by itself.
        // Both need a start.
        if (state != AL_PLAYING)
            alSourcePlay(track.source);
        // The offset counts from the first buffer still queued. At 1,000 in buffers of 800 and
        // 2,880 the sum is -2,680, so about 0.056 seconds are left.
        alGetSourcei(track.source, AL_SAMPLE_OFFSET, &heard);
        for (const auto& [name, length] : track.queued)
            heard -= length;
        return static_cast<float>(-heard) / SoundFile::RATE;
    }

    void Drop(Track& track)
    {
        if (!track.source || !system)
            return;
        // The source goes first, because a buffer can't be deleted while a source has it queued.
        alSourceStop(track.source);
        alDeleteSources(1, &track.source);
        for (const auto& [buffer, length] : track.queued)
            alDeleteBuffers(1, &buffer);
    }

    Ref<SoundSystem> system = SoundSystem::Instance();
    std::mutex lock;   // of what waits
    Track tracks[3];
};

}

void MovieMixer::Connect()
{
    MovieSound::make = []() -> std::shared_ptr<MovieSound> { return std::make_shared<MixedMovieSound>(); };
}
