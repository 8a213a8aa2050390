// Reads a movie ahead of whoever shows it, and joins it with what follows: the same one again, or another that repeats.
// Files are read and pictures decoded on worker threads.
//
// In a simulated run, whose clock goes as fast as the machine allows, everything happens in the calling thread instead.
// Hardly anybody looks then, so pictures are only decoded for those who do; all else is the same.
#pragma once

#include "engine/movie/MovieDecoder.h"
#include "engine/movie/MovieSound.h"

#include <mutex>

class MovieStream : public std::enable_shared_from_this<MovieStream> {
public:
    struct Request {
        std::string file;
        std::string repeatedFile;   // comes after the first one, again and again; may be empty
        int firstFrame = 0;
        bool isLooping = false;
        std::shared_ptr<MovieSound> sound;
    };

    // What comes next: a picture, or without a movie the end, perhaps with an error.
    struct Frame {
        int number = 0;          // counting on across files
        int firstInFile = 0;     // the number of its file's first picture
        int finishedFiles = 0;   // before its own
        double time = 0;         // when it is due, in seconds since the beginning of the first file
        std::shared_ptr<const MovieInfo> movie;
        std::unique_ptr<MoviePicture> picture;   // null when it is decoded on demand
        std::string error;
    };

    static std::shared_ptr<MovieStream> Open(Request request);
    void Close();   // a worker still finishes the picture at hand

    const Frame* Next();   // null while it isn't ready; valid until it is taken
    Frame Take();
    void SetLooping(bool on);

    bool IsOnDemand() const { return isOnDemand; }
    void Decode(const Frame& frame, MoviePicture& picture);   // on demand

private:
    struct SoundTrack {
        std::unique_ptr<SoundDecoder> decoder;
        int64_t length = 0;   // samples so far
    };

    explicit MovieStream(Request request);

    void ReadAhead();
    bool HasRoom() const;
    void Work();
    Frame Read();
    Frame ReadPicture();
    Frame MakeFrame() const;
    void OpenFile(const std::string& path);
    void FinishFile();
    void WriteSound(int track, std::vector<float> samples);

    const bool isOnDemand;

    // Of the one thread that works on it
    Request request;
    std::unique_ptr<MovieFile> file;
    std::shared_ptr<const MovieInfo> info;
    PictureDecoder pictures;
    std::vector<SoundTrack> soundTracks;
    int number = 0, firstInFile = 0, finishedFiles = 0;
    double fileStart = 0;

    std::mutex lock;   // of the following
    std::deque<Frame> frames;
    bool isLooping;
    bool isWorking = false;
    bool isClosed = false;
};
