/*
 * Turns the packets of one or more files into a single queue of timed frames, and passes their
 * sound on along the way. Next calls ReadAhead, which starts Work on a shared worker thread, or
 * runs it at once in a simulated run. Work reads until the queue has no more room, and Take makes
 * room again. The lock guards the queue and its flags. The file, the decoders and the counters
 * need none, because isWorking lets one thread at a time work on a stream.
 */
#include "engine/movie/MovieStream.h"

#include "engine/app/Clock.h"

#include <algorithm>
#include <cmath>
#include <condition_variable>
#include <thread>

static constexpr size_t PICTURES_AHEAD = 4;
static constexpr int SOUND_RATE = 48000;

// The threads that all movies share: one decodes several at once in time, more shorten the wait before they start.
namespace {
class MovieWorkers {
public:
    MovieWorkers()
    {
        for (unsigned i = 0; i < std::clamp(std::thread::hardware_concurrency(), 1u, 4u); i++)
            threads.emplace_back([this] { Run(); });
    }
    ~MovieWorkers()
    {
        {
            std::lock_guard guard(lock);
            isOver = true;
        }
        // Wakes the waiting threads to see isOver. Jobs still in the queue are dropped, and the
        // jthreads join as they are destroyed.
        added.notify_all();
    }

    void Add(std::function<void()> job)
    {
        {
            std::lock_guard guard(lock);
            jobs.push_back(std::move(job));
        }
        added.notify_one();
    }

private:
    void Run()
    {
        while (true) {
            std::unique_lock guard(lock);
            added.wait(guard, [this] { return isOver || !jobs.empty(); });
            if (isOver)
                return;
            auto job = std::move(jobs.front());
            jobs.pop_front();
            // The job runs unlocked, so that the other threads can fetch theirs meanwhile.
            guard.unlock();
            job();
        }
    }

    std::mutex lock;
    std::condition_variable added;
    std::deque<std::function<void()>> jobs;
    bool isOver = false;
    std::vector<std::jthread> threads;   // last: they end before the rest goes
};
}

MovieStream::MovieStream(Request wanted)
    : isOnDemand(Clock::IsSimulated()), request(std::move(wanted)), isLooping(request.isLooping)
{
}

std::shared_ptr<MovieStream> MovieStream::Open(Request request)
{
    std::shared_ptr<MovieStream> stream(new MovieStream(std::move(request)));
    stream->ReadAhead();
    return stream;
}

void MovieStream::Close()
{
    std::lock_guard guard(lock);
    isClosed = true;
}

// Nothing comes after the end.
bool MovieStream::HasRoom() const
{
    // Reads the shared state, so the caller must hold the lock. A last frame without a movie is
    // the end or an error.
    return !isClosed && frames.size() < (isOnDemand ? 1 : PICTURES_AHEAD) && (frames.empty() || frames.back().movie);
}

void MovieStream::ReadAhead()
{
    {
        std::lock_guard guard(lock);
        if (isWorking || !HasRoom())
            return;
        isWorking = true;
    }
    if (isOnDemand) {
        Work();
        return;
    }
    static MovieWorkers workers;
    // The job holds a shared pointer, which keeps the stream alive when its player lets go of it
    // in the middle of a picture.
    workers.Add([stream = shared_from_this()] { stream->Work(); });
}

void MovieStream::Work()
{
    while (true) {
        // Reading and decoding happen outside the lock, so Next and Take don't wait for them.
        Frame frame = Read();
        std::lock_guard guard(lock);
        bool isContinued = isLooping || !request.repeatedFile.empty();
        // The end of a file is left out of the queue when another round follows, and the next Read
        // opens that file. Errors are always queued.
        if (frame.movie || !frame.error.empty() || !isContinued)
            frames.push_back(std::move(frame));
        if (!HasRoom()) {
            // Cleared under the same lock as the check for room. Otherwise a Take in between could
            // leave room with nobody to fill it.
            isWorking = false;
            return;
        }
    }
}

const MovieStream::Frame* MovieStream::Next()
{
    ReadAhead();
    std::lock_guard guard(lock);
    // Appending to a deque doesn't move its front, so a worker may add frames while the caller
    // looks at this one.
    return frames.empty() ? nullptr : &frames.front();
}

MovieStream::Frame MovieStream::Take()
{
    std::lock_guard guard(lock);
    // There must be a frame: call it after Next has returned one.
    Frame frame = std::move(frames.front());
    frames.pop_front();
    return frame;
}

void MovieStream::SetLooping(bool on)
{
    std::lock_guard guard(lock);
    isLooping = on;
    if (on && !frames.empty() && !frames.back().movie && frames.back().error.empty())
        frames.pop_back();   // it isn't the end any more
}

void MovieStream::Decode(const Frame& frame, MoviePicture& picture) { pictures.Decode(frame.number, picture); }

MovieStream::Frame MovieStream::MakeFrame() const
{
    Frame frame;
    frame.number = number;
    frame.firstInFile = firstInFile;
    frame.finishedFiles = finishedFiles;
    // With five pictures before this file at 30 a second, picture 7 is due at 5/30 + 2/30 = 0.233
    // seconds.
    frame.time = fileStart + (info ? info->TimeOf(number - firstInFile) : 0);
    return frame;
}

MovieStream::Frame MovieStream::Read()
{
    const std::string& path = finishedFiles > 0 && !request.repeatedFile.empty() ? request.repeatedFile : request.file;
    try {
        if (!file)
            OpenFile(path);
        return ReadPicture();
    } catch (const std::exception& error) {
        Frame frame = MakeFrame();
        frame.error = "the movie '" + path + "' " + error.what();
        return frame;
    }
}

void MovieStream::OpenFile(const std::string& path)
{
    file = std::make_unique<MovieFile>(path);
    info = std::make_shared<MovieInfo>(file->Info());
    // A seek to 40 in a movie of 30 pictures becomes 29, the last one.
    request.firstFrame = std::clamp(request.firstFrame, 0, info->totalFrames - 1);
    soundTracks.clear();
    for (int i = 0; i < info->soundTracks; i++)
        soundTracks.push_back({std::make_unique<SoundDecoder>(file->SoundHeader(i))});
}

MovieStream::Frame MovieStream::ReadPicture()
{
    MoviePacket packet;
    while (file->Read(packet)) {
        if (packet.soundTrack >= 0) {
            std::vector<float> samples;
            soundTracks[packet.soundTrack].decoder->Decode(packet, samples);
            WriteSound(packet.soundTrack, std::move(samples));
            continue;
        }
        Frame frame = MakeFrame();
        frame.movie = info;
        number++;
        // VP9 pictures build on earlier ones, so those before the first wanted picture go to the
        // decoder too.
        pictures.Add(frame.number, std::move(packet));
        if (frame.number < request.firstFrame)
            continue;
        if (!isOnDemand) {
            frame.picture = std::make_unique<MoviePicture>();
            pictures.Decode(frame.number, *frame.picture);
        }
        return frame;
    }
    // Made before FinishFile changes the counters: the end is due when the last picture's time is
    // over.
    Frame end = MakeFrame();
    FinishFile();
    return end;
}

// Sound as long as the pictures, so that the next file begins with both.
void MovieStream::FinishFile()
{
    for (size_t i = 0; i < soundTracks.size(); i++) {
        // Five pictures at 30 a second need 8000 samples. A shorter track is filled up with
        // silence, at most a second at a time.
        int64_t end = std::llround(info->TimeOf(number - firstInFile) * SOUND_RATE);
        while (soundTracks[i].length < end)
            WriteSound(static_cast<int>(i),
                       std::vector<float>(2 * std::min<int64_t>(end - soundTracks[i].length, SOUND_RATE)));
    }
    file = nullptr;
    fileStart += info->TimeOf(number - firstInFile);
    firstInFile = number;
    finishedFiles++;
}

// Passes on just the part between the seek position and the end of the file. After a seek to
// picture 25 at 30 a second, the first 40,000 samples are cut off.
void MovieStream::WriteSound(int track, std::vector<float> samples)
{
    int64_t start = finishedFiles > 0 ? 0 : std::llround(info->TimeOf(request.firstFrame) * SOUND_RATE);
    int64_t end = std::llround(info->TimeOf(info->totalFrames) * SOUND_RATE);
    int64_t before = soundTracks[track].length;
    // Counts what is cut as well, since the length is also the position in the file. Samples are
    // stereo pairs, hence the half.
    soundTracks[track].length += samples.size() / 2;
    if (soundTracks[track].length > end)
        samples.resize(2 * std::max<int64_t>(end - before, 0));
    if (before < start)
        samples.erase(samples.begin(), samples.begin() + std::min<int64_t>(2 * (start - before), samples.size()));
    if (request.sound && !samples.empty())
        request.sound->Write(track, samples);
}
