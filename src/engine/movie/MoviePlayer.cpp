/*
 * Keeps a movie's clock and takes a picture from the stream once the clock reaches its time.
 * Prepare and Start open a stream, and Update then waits for its first frame. While the movie
 * plays, Update adds to the position the time that the sound says has passed. Advance takes due
 * frames until the next one is early, not ready, an error or the end. NewPicture hands out the
 * frame in current, decoding it first if the stream hasn't.
 */
#include "engine/movie/MoviePlayer.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <utility>

// Frame times don't add up exactly: so much early still counts as due.
static constexpr double MOVIE_TIME_TOLERANCE = 0.001;

MoviePlayer::~MoviePlayer() { Stop(); }

void MoviePlayer::SetFile(const std::string& path, const std::string& repeatedPath)
{
    file = path;
    repeatedFile = repeatedPath;
}

void MoviePlayer::SetLooping(bool on)
{
    isLooping = on;
    if (stream)
        stream->SetLooping(on);
}

void MoviePlayer::SetVolume(int soundTrack, float volume)
{
    volumes[soundTrack] = volume;
    if (sound)
        sound->SetVolume(soundTrack, volume);
}

void MoviePlayer::Open()
{
    Stop();
    sound = MovieSound::make();
    for (int i = 0; i < 3; i++)
        sound->SetVolume(i, volumes[i]);
    status = MovieStatus::PREPARING;
    // The exchange uses the seek position up: a later start begins at picture 0 unless it is set
    // again.
    stream = MovieStream::Open({file, repeatedFile, std::exchange(seekPosition, 0), isLooping, sound});
}

void MoviePlayer::Prepare()
{
    if (status == MovieStatus::STOPPED)
        Open();
}

void MoviePlayer::Start()
{
    if (status == MovieStatus::STOPPED || status == MovieStatus::PLAY_END)
        Open();
    if (status == MovieStatus::READY)
        status = MovieStatus::PLAYING;
    // Comes last because Open goes through Stop, which clears it.
    startsWhenReady = true;
}

void MoviePlayer::Stop()
{
    // A worker may hold the stream too, so letting go of the pointer wouldn't stop the reading.
    if (stream)
        stream->Close();
    stream = nullptr;
    sound = nullptr;
    current = {};
    seenNumber = -1;
    startsWhenReady = false;
    status = MovieStatus::STOPPED;
}

void MoviePlayer::Update(float seconds)
{
    if (status == MovieStatus::PREPARING) {
        const MovieStream::Frame* first = stream->Next();
        if (!first)
            return;
        // After a seek to picture 25 at 30 a second, the clock begins at 0.833 seconds.
        position = first->time;
        Advance();
        if (status == MovieStatus::PREPARING)
            status = startsWhenReady ? MovieStatus::PLAYING : MovieStatus::READY;
    } else if (status == MovieStatus::PLAYING && !isPaused) {
        position += sound->Play(static_cast<double>(seconds) * speed);
        Advance();
    }
}

void MoviePlayer::Advance()
{
    while (true) {
        const MovieStream::Frame* next = stream->Next();
        if (!next) {
            // Slower than it should be: the movie waits for its pictures instead of dropping them.
            position = std::min(position, current.movie ? current.time + current.movie->TimeOf(1) : position);
            return;
        }
        if (next->time > position + MOVIE_TIME_TOLERANCE)
            return;
        if (!next->error.empty()) {
            Log::Error(next->error);
            status = MovieStatus::ERROR;
            return;
        }
        // When looping is switched off, a picture of the next round may already be waiting. Its
        // higher count of finished files then stands for the end.
        bool isOver = next->finishedFiles > current.finishedFiles && !isLooping && repeatedFile.empty();
        if (!next->movie || (current.movie && isOver)) {
            status = MovieStatus::PLAY_END;
            return;
        }
        current = stream->Take();
    }
}

const MoviePicture* MoviePlayer::NewPicture()
{
    if (!current.movie || seenNumber == current.number)
        return nullptr;
    seenNumber = current.number;
    if (!current.picture) {
        current.picture = std::make_unique<MoviePicture>();
        try {
            stream->Decode(current, *current.picture);
        } catch (const MovieError& error) {
            Log::Error(std::string("a movie ") + error.what());
        }
    }
    return current.picture.get();
}
