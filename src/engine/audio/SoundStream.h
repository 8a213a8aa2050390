// Feeds a long sound to the mixer piece by piece, so that it is never held whole. Its loop is followed to the sample.
#pragma once

#include "engine/audio/CueSheet.h"

#include <deque>

class SoundStream {
public:
    struct Request {
        Shared<CueSheet> sheet;
        const Cue* cue;
        int64_t first = 0;        // the sample it begins with
        bool isLooping = false;   // as a whole, if it has no loop of its own
        bool isMono = false;
    };

    SoundStream(unsigned source, Request request) : source(source), request(std::move(request)) {}

    void Feed();    // by one thread alone: decodes what the mixer will need next
    void Close();   // from now on Feed leaves the source alone

    void SetNextBlock(int index);   // which part follows the one that plays
    void Run(bool on);   // whether it should be heard; the source is started again when the data came late

    // For the voice that it belongs to
    bool IsReady() const { return isReady; }
    bool IsOver();
    int64_t Position();   // the sample of the cue that is heard

private:
    struct Piece {
        int64_t start, length;
        unsigned buffer;
    };

    bool HasRoom();
    int64_t Follow(const Cue& cue);
    Piece Decode(std::vector<int16_t>& samples);
    void Queue(const Piece& piece, const std::vector<int16_t>& samples);
    void DropPlayed();

    const unsigned source;
    const Request request;
    std::unique_ptr<SoundFile> file;   // of the feeding thread, like the part that it reads
    int block = 0;
    std::atomic<int> nextBlock = 0;
    std::atomic<bool> isReady = false;

    std::mutex lock;   // of the following
    std::deque<Piece> pieces;
    bool isAtEnd = false, isRunning = false, isClosed = false;
};
