/*
 * Lets libsndfile decode a range of bytes within a larger file as if it were a file of its own.
 * The library calls back into Bytes with the pointer given at opening, so the object must stay
 * where it is in memory. `place` counts bytes from `start`, while `position` and `length` count
 * samples of one channel. Seek and Read move both, so two threads can't share an object without a
 * lock.
 */
#include "engine/audio/SoundFile.h"

#include <sndfile.h>

#include <algorithm>

struct SoundFile::Bytes {
    static SoundFile& Of(void* file) { return *static_cast<SoundFile*>(file); }
    static sf_count_t Length(void* file) { return Of(file).size; }
    static sf_count_t Tell(void* file) { return Of(file).place; }
    static sf_count_t Seek(sf_count_t offset, int from, void* file)
    {
        SoundFile& f = Of(file);
        int64_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? f.place : f.size;
        return f.place = std::clamp<int64_t>(base + offset, 0, f.size);
    }
    static sf_count_t Read(void* to, sf_count_t count, void* file)
    {
        SoundFile& f = Of(file);
        // A read that ran into the end of the whole file leaves failbit set, and with it seekg
        // would do nothing.
        f.file.clear();
        f.file.seekg(f.start + f.place);
        f.file.read(static_cast<char*>(to), std::min(count, f.size - f.place));
        f.place += f.file.gcount();
        return f.file.gcount();
    }
    static sf_count_t Write(const void*, sf_count_t, void*) { return 0; }
};

SoundFile::SoundFile(const std::string& path, int64_t start, int64_t size)
    : file(path, std::ios::binary), start(start), size(size)
{
    if (!file)
        throw SoundError("can't be read");
    SF_VIRTUAL_IO bytes{Bytes::Length, Bytes::Seek, Bytes::Read, Bytes::Write, Bytes::Tell};
    SF_INFO info{};
    sound = sf_open_virtual(&bytes, SFM_READ, &info, this);
    if (!sound)
        throw SoundError(std::string("is damaged: ") + sf_strerror(nullptr));
    channels = info.channels;
    length = info.frames;
    if (info.samplerate != RATE || channels < 1 || channels > 2) {
        // The destructor doesn't run when a constructor throws, so the handle is closed here.
        sf_close(sound);
        throw SoundError("must have one or two channels of 48,000 samples a second");
    }
}

SoundFile::~SoundFile() { sf_close(sound); }

void SoundFile::Seek(int64_t sample)
{
    if (sample != position)
        position = std::max<int64_t>(sf_seek(sound, std::clamp<int64_t>(sample, 0, length), SEEK_SET), 0);
}

std::vector<int16_t> SoundFile::Read(int64_t count, bool isMono)
{
    // At 96,000 of 100,000 samples, a count of 9,600 leaves 4,000, which is 8,000 values in
    // stereo. A negative count gives none.
    std::vector<int16_t> read(std::max<int64_t>(std::min(count, length - position), 0) * channels);
    int64_t found = std::max<int64_t>(sf_readf_short(sound, read.data(), read.size() / channels), 0);
    position += found;
    read.resize(found * channels);
    if ((channels == 1) == isMono)
        return read;
    std::vector<int16_t> samples(found * (isMono ? 1 : 2));
    for (int64_t i = 0; i < found; i++)
        if (isMono)
            samples[i] = static_cast<int16_t>((read[2 * i] + read[2 * i + 1]) / 2);
        else
            samples[2 * i] = samples[2 * i + 1] = read[i];
    return samples;
}
