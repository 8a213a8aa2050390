/*
 * Keeps an OpenAL source supplied with short decoded pieces. Feed asks HasRoom, decodes without
 * the lock, then queues the piece under it, until enough is queued or the end is reached. The lock
 * covers the list of pieces, the flags and the calls to the source, because the voice runs, closes
 * and questions the stream while Feed is at work. `pieces` mirrors the queue of the source in the
 * same order, and Position relies on that.
 */
#include "engine/audio/SoundStream.h"

#include "engine/audio/OpenAL.h"
#include "engine/base/Log.h"

// A piece is 9,600 samples, a fifth of a second.
static constexpr int64_t PIECE_LENGTH = SoundFile::RATE / 5;
static constexpr size_t PIECES_AHEAD = 5;   // a second, which outlasts the stalls of a busy device

static ALint Ask(ALuint source, ALenum what)
{
    ALint answer = 0;
    alGetSourcei(source, what, &answer);
    return answer;
}

void SoundStream::Feed()
{
    try {
        while (HasRoom()) {
            std::vector<int16_t> samples;
            Piece piece = Decode(samples);
            Queue(piece, samples);
        }
    } catch (const SoundError& error) {
        CueSheet::ReportDamage(request.sheet->Name(), "the cue '" + request.cue->name + "' " + error.what());
        std::lock_guard guard(lock);
        // What is queued still plays out, and the damaged sound isn't tried again.
        isAtEnd = true;
    }
    // Set after a failure too: the voice then starts, finds the stream over and ends, instead of
    // preparing forever.
    isReady = true;
}

bool SoundStream::HasRoom()
{
    std::lock_guard guard(lock);
    if (isClosed)
        return false;
    DropPlayed();
    return !isAtEnd && pieces.size() < PIECES_AHEAD;
}

void SoundStream::DropPlayed()
{
    // The oldest buffer leaves the source and the list together. AL_SAMPLE_OFFSET counts from the
    // front of the queue, so Position would be wrong if they differed.
    for (ALint played = Ask(source, AL_BUFFERS_PROCESSED); played > 0; played--) {
        ALuint buffer;
        alSourceUnqueueBuffers(source, 1, &buffer);
        alDeleteBuffers(1, &buffer);
        pieces.pop_front();
    }
}

void SoundStream::SetNextBlock(int index)
{
    if (index >= 0 && index < request.cue->blocks.Count())
        nextBlock = index;
}

// Goes back to the beginning of what repeats, when its end is reached. Answers that end.
int64_t SoundStream::Follow(const Cue& cue)
{
    auto endOfBlock = [&] { return block + 1 < cue.blocks.Count() ? cue.blocks[block + 1] : cue.length; };
    int64_t end = cue.loopEnd ? cue.loopEnd : cue.length;
    if (!cue.blocks.IsEmpty()) {
        // A block repeats until SetNextBlock names another, as `nextBlock` keeps its value after
        // the jump. A change takes effect when the decoder, not the listener, reaches the end of
        // the block.
        if (file->Position() >= endOfBlock())
            file->Seek(cue.blocks[block = nextBlock]);
        end = endOfBlock();
    } else if ((cue.loopEnd || request.isLooping) && file->Position() >= end) {
        file->Seek(cue.loopStart);
    }
    return end;
}

SoundStream::Piece SoundStream::Decode(std::vector<int16_t>& samples)
{
    const Cue& cue = *request.cue;
    if (!file) {
        file = request.sheet->Open(cue);
        file->Seek(request.first);
    }
    int64_t end = Follow(cue);
    Piece piece{file->Position(), 0, 0};
    // A piece is cut at the end of the loop: at 96,000 with an end at 100,000 it gets 4,000
    // samples, and the next Follow seeks back. An empty piece at the end tells Queue that the
    // sound is over.
    samples = file->Read(std::min(PIECE_LENGTH, end - piece.start), request.isMono);
    piece.length = static_cast<int64_t>(samples.size()) / (request.isMono ? 1 : 2);
    if (piece.length == 0 && piece.start < end)
        throw SoundError("ends too early");
    return piece;
}

void SoundStream::Queue(const Piece& piece, const std::vector<int16_t>& samples)
{
    std::lock_guard guard(lock);
    // Close may have come during decoding, and the source may be gone by now.
    if (isClosed)
        return;
    if (piece.length == 0) {
        isAtEnd = true;
        return;
    }
    pieces.push_back(piece);
    alGenBuffers(1, &pieces.back().buffer);
    alBufferData(pieces.back().buffer, request.isMono ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 static_cast<ALsizei>(2 * samples.size()), SoundFile::RATE);
    alSourceQueueBuffers(source, 1, &pieces.back().buffer);
    if (isRunning && Ask(source, AL_SOURCE_STATE) == AL_STOPPED)
        alSourcePlay(source);   // the data came too late
}

void SoundStream::Run(bool on)
{
    std::lock_guard guard(lock);
    // Lets Queue tell a source that ran dry, which it restarts, from one that is paused or not yet
    // started.
    isRunning = on;
    if (on)
        alSourcePlay(source);
    else
        alSourcePause(source);
}

void SoundStream::Close()
{
    std::lock_guard guard(lock);
    isClosed = true;
    alSourceStop(source);
    // Buffers can't be deleted while they are attached to a source, and a source must be stopped
    // before it lets go of them.
    alSourcei(source, AL_BUFFER, 0);
    for (const Piece& piece : pieces)
        alDeleteBuffers(1, &piece.buffer);
    pieces.clear();
}

bool SoundStream::IsOver()
{
    std::lock_guard guard(lock);
    // A stopped source alone proves nothing, as it may just be waiting for data.
    return isAtEnd && (pieces.empty() || Ask(source, AL_SOURCE_STATE) == AL_STOPPED);
}

int64_t SoundStream::Position()
{
    std::lock_guard guard(lock);
    int64_t heard = Ask(source, AL_SAMPLE_OFFSET);   // of all that is queued
    // With pieces of 9,600 that start at 96,000 and 105,600, an offset of 10,000 lies 400 into the
    // second, at 106,000.
    for (const Piece& piece : pieces) {
        if (heard < piece.length)
            return piece.start + heard;
        heard -= piece.length;
    }
    return pieces.empty() ? request.first : pieces.back().start + pieces.back().length;
}
