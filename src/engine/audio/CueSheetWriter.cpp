/*
 * Encodes samples to Opus in memory and builds the two halves of a cue sheet. Each Add appends the
 * encoded bytes to one string and notes in the cue where they begin and how many they are, so the
 * results of List and Sounds only fit together when no Add comes between the two calls.
 */
#include "engine/audio/CueSheetWriter.h"

#include "engine/base/Json.h"

#include <sndfile.h>

#include <algorithm>

// The encoder's view of a file that grows in memory.
namespace {
// The encoder may seek back and write over earlier bytes, so the place is kept apart from the end.
struct GrowingFile {
    std::string bytes;
    size_t place = 0;

    static GrowingFile& Of(void* file) { return *static_cast<GrowingFile*>(file); }
    static sf_count_t Length(void* file) { return static_cast<sf_count_t>(Of(file).bytes.size()); }
    static sf_count_t Tell(void* file) { return static_cast<sf_count_t>(Of(file).place); }
    // The file is opened for writing only, so there is nothing to hand back.
    static sf_count_t Read(void*, sf_count_t, void*) { return 0; }
    static sf_count_t Seek(sf_count_t offset, int from, void* file)
    {
        sf_count_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? Tell(file) : Length(file);
        Of(file).place = static_cast<size_t>(base + offset);
        return base + offset;
    }
    static sf_count_t Write(const void* from, sf_count_t count, void* file)
    {
        GrowingFile& f = Of(file);
        // Grows only as far as the write reaches. With 10 bytes and the place at 4, writing 3
        // keeps the size at 10, while writing 8 makes it 12.
        f.bytes.resize(std::max(f.bytes.size(), f.place + static_cast<size_t>(count)));
        std::copy_n(static_cast<const char*>(from), count, f.bytes.begin() + static_cast<ptrdiff_t>(f.place));
        f.place += static_cast<size_t>(count);
        return count;
    }
};
}

static std::string EncodeOpus(const std::vector<float>& samples, int channels, double quality)
{
    GrowingFile file;
    SF_VIRTUAL_IO bytes{GrowingFile::Length, GrowingFile::Seek, GrowingFile::Read, GrowingFile::Write,
                        GrowingFile::Tell};
    SF_INFO format{};
    format.samplerate = SoundFile::RATE;
    format.channels = channels;
    format.format = SF_FORMAT_OGG | SF_FORMAT_OPUS;
    SNDFILE* encoder = sf_open_virtual(&bytes, SFM_WRITE, &format, &file);
    if (!encoder)
        throw SoundError(std::string("can't be encoded: ") + sf_strerror(nullptr));
    // The quality has to be set before the first samples are written.
    sf_command(encoder, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    sf_writef_float(encoder, samples.data(), static_cast<sf_count_t>(samples.size()) / channels);
    // Closing writes out what the encoder still holds, so the bytes are complete only after it.
    sf_close(encoder);
    return std::move(file.bytes);
}

void CueSheetWriter::Add(Cue cue, const std::vector<float>& samples, int channels, double quality)
{
    std::string encoded = EncodeOpus(samples, channels, quality);
    cue.channels = channels;
    cue.length = static_cast<int64_t>(samples.size()) / channels;
    // Taken before the bytes are appended: after a first sound of 900 bytes the second one starts
    // at 900.
    cue.start = static_cast<int64_t>(sounds.size());
    cue.size = static_cast<int64_t>(encoded.size());
    sounds += encoded;
    cues.Add(std::move(cue));
}

std::string CueSheetWriter::List() const
{
    std::string text = "{\"cues\": [";
    for (int i = 0; i < cues.Count(); i++)
        text += (i ? ",\n" : "\n") + ToJson(cues[i]);
    return text + "\n]}\n";
}
