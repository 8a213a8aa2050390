// Plays a movie: prepares it, keeps its time and knows the picture of the moment. An unreadable one ends as an error,
// with its reason in the log.
#pragma once

#include "engine/movie/MovieStream.h"

enum class MovieStatus : int {
    STOPPED,
    DECODING_HEADER,   // these two and the last two are over before anybody sees them here
    WAITING_TO_PREPARE,
    PREPARING,
    READY,   // its first pictures are there
    PLAYING,
    PLAY_END,   // the last picture stays until it is stopped
    ERROR,      // and so does this
    STOPPING,
    READY_FOR_RENDERING,
};

class MoviePlayer {
public:
    MoviePlayer() = default;
    ~MoviePlayer();
    MoviePlayer(const MoviePlayer&) = delete;
    MoviePlayer& operator=(const MoviePlayer&) = delete;

    // They count from the next start. A repeated file follows the first one without a gap, again and again.
    void SetFile(const std::string& path, const std::string& repeatedPath = {});
    void SetSeekPosition(int frame) { seekPosition = frame; }

    void Prepare();
    void Start();   // as soon as it is ready
    void Stop();

    void Pause(bool on) { isPaused = on; }
    bool IsPaused() const { return isPaused; }
    void SetLooping(bool on);   // never reaches its end
    void SetSpeed(float value) { speed = value; }
    void SetVolume(int soundTrack, float volume);

    void Update(float seconds);   // once a frame

    MovieStatus Status() const { return status; }
    const MovieInfo* Info() const { return current.movie.get(); }   // null until it is known

    // The picture of the moment. Numbers count on across joined files.
    int FrameNumber() const { return current.number; }
    int FrameInFile() const { return current.number - current.firstInFile; }
    int FinishedFiles() const { return current.finishedFiles; }

    // The picture of the moment if it is another one than the last time; else null.
    const MoviePicture* NewPicture();

private:
    void Open();
    void Advance();

    std::string file, repeatedFile;
    int seekPosition = 0;
    bool isPaused = false, isLooping = false, startsWhenReady = false;
    float speed = 1;
    float volumes[3] = {1, 1, 1};

    MovieStatus status = MovieStatus::STOPPED;
    std::shared_ptr<MovieStream> stream;
    std::shared_ptr<MovieSound> sound;
    MovieStream::Frame current;
    double position = 0;   // in seconds, as the frames count them
    int seenNumber = -1;
};
