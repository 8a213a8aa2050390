/*
 * Reads a WebM file with VP9 pictures and Opus sound, packet by packet. The Parser gets libwebm's
 * callbacks, which note the tracks and put wanted packets into a queue; Advance feeds the library
 * until the queue has one. The constructor advances to the first packet, checks what was found on
 * the way, and works out the rate and number of pictures. Read then hands out packets in the order
 * of the file, each with the movie's size, against which the decoder checks its pictures.
 */
#include "engine/movie/MovieFile.h"

#include <webm/callback.h>
#include <webm/file_reader.h>
#include <webm/webm_parser.h>

#include <algorithm>
#include <climits>
#include <cmath>
#include <cstring>
#include <deque>
#include <filesystem>

static constexpr int LARGEST_SIDE = 4096;
static constexpr int MOST_PICTURES = 10'000'000;
static constexpr int MOST_SOUND_TRACKS = 3;

// The library may want nothing of a damaged file, and has a reader that ends the program then.
class MovieReader final : public webm::FileReader {
public:
    using FileReader::FileReader;

    webm::Status Read(size_t count, uint8_t* buffer, uint64_t* read) override
    {
        *read = 0;
        return count ? FileReader::Read(count, buffer, read) : webm::Status(webm::Status::kOkCompleted);
    }
    webm::Status Skip(uint64_t count, uint64_t* skipped) override
    {
        *skipped = 0;
        return count ? FileReader::Skip(count, skipped) : webm::Status(webm::Status::kOkCompleted);
    }
};

// The library reads the whole file in one go and calls back for what it finds. After each block it is halted, and goes
// on when the next packet is wanted.
class MovieFile::Parser : public webm::Callback {
public:
    explicit Parser(const std::string& path)
    {
        FILE* file = fopen(path.c_str(), "rb");
        if (!file)
            throw MovieError("can't be opened: " + std::string(strerror(errno)));
        // The reader owns the file from here on and closes it.
        reader = MovieReader(file);
        size = std::filesystem::file_size(path);
    }

    // Goes on until there is a packet; false at the end.
    bool Advance()
    {
        // A block of a track that isn't wanted queues nothing, so it takes another round.
        while (packets.empty()) {
            webm::Status status = parser.Feed(this, &reader);
            if (status.completed_ok())
                return !packets.empty();
            if (status.code == webm::Status::kEndOfFile)
                throw MovieError("ends too early");
            // HALTED is our own stop after a block, and a partial read just needs to go on. Any
            // other status is an error.
            if (status.code != HALTED && status.code != webm::Status::kOkPartial)
                throw MovieError("is damaged after " + std::to_string(reader.Position()) + " bytes");
        }
        return true;
    }

    // Usually holds one, but a block may contain several frames.
    std::deque<MoviePacket> packets;
    MovieInfo info;
    // 0 means none was found yet; track numbers begin at 1.
    uint64_t pictureTrack = 0;
    uint64_t pictureNanoseconds = 0;
    double duration = 0;   // in ticks
    uint64_t nanosecondsPerTick = 1000000;
    std::vector<uint64_t> soundTracks;
    // Goes with soundTracks, place by place. A packet's soundTrack and SoundHeader's argument are
    // such places, not the file's track numbers.
    std::vector<std::vector<uint8_t>> soundHeaders;

private:
    // The library leaves positive codes to its callers and passes them through Feed.
    static constexpr int HALTED = 1;

    // Nothing may claim to be larger than the file: the library would make room for it.
    webm::Status OnElementBegin(const webm::ElementMetadata& element, webm::Action* action) override
    {
        // With 900 of 1000 bytes read, an element of 101 is refused. The minimum keeps the
        // unsigned difference from wrapping around if the reader is beyond the size. An unknown
        // size is legal in the format and claims nothing.
        if (element.size != webm::kUnknownElementSize && element.size > size - std::min(size, reader.Position()))
            throw MovieError("ends too early, or is damaged");
        return Callback::OnElementBegin(element, action);
    }

    webm::Status OnInfo(const webm::ElementMetadata&, const webm::Info& found) override
    {
        duration = found.duration.value();
        nanosecondsPerTick = found.timecode_scale.value();
        return webm::Status(webm::Status::kOkCompleted);
    }

    webm::Status OnTrackEntry(const webm::ElementMetadata&, const webm::TrackEntry& track) override
    {
        if (hasBlocks)   // whoever plays it has counted the tracks by now
            throw MovieError("names a track after its beginning");
        bool isPicture = track.track_type.value() == webm::TrackType::kVideo;
        // Only the first picture track counts; another one fits neither branch and its blocks are
        // skipped.
        if (isPicture && !pictureTrack) {
            if (track.codec_id.value() != "V_VP9")
                throw MovieError("has pictures in " + track.codec_id.value() + ", not V_VP9");
            pictureTrack = track.track_number.value();
            pictureNanoseconds = track.default_duration.value();
            const webm::Video& video = track.video.value();
            // Cut to what an int holds before it becomes one: a width of 2^32 + 2 would otherwise
            // turn into 2 and pass the constructor's check.
            info.width = std::min<uint64_t>(video.pixel_width.value(), INT_MAX);
            info.height = std::min<uint64_t>(video.pixel_height.value(), INT_MAX);
            info.hasAlpha = video.alpha_mode.value() == 1;
            info.isHighDefinition =
                video.colour.value().matrix_coefficients.value() == webm::MatrixCoefficients::kBt709;
        } else if (track.track_type.value() == webm::TrackType::kAudio && soundTracks.size() < MOST_SOUND_TRACKS) {
            // Tracks after the third don't come here, so their codec doesn't matter.
            if (track.codec_id.value() != "A_OPUS")
                throw MovieError("has sound in " + track.codec_id.value() + ", not A_OPUS");
            soundTracks.push_back(track.track_number.value());
            soundHeaders.push_back(track.codec_private.value());
        }
        return webm::Status(webm::Status::kOkCompleted);
    }

    // The file format itself has no place for the number of pictures.
    webm::Status OnTag(const webm::ElementMetadata&, const webm::Tag& tag) override
    {
        for (const auto& entry : tag.tags)
            if (entry.value().name.value() == "NUMBER_OF_FRAMES")
                info.totalFrames = atoi(entry.value().string.value().c_str());
        return webm::Status(webm::Status::kOkCompleted);
    }

    void BeginBlock(uint64_t track, bool isKeyFrame)
    {
        hasBlocks = true;
        next.isKeyFrame = isKeyFrame;
        auto sound = std::find(soundTracks.begin(), soundTracks.end(), track);
        isWanted = track == pictureTrack || sound != soundTracks.end();
        // -1 marks a picture. For an unwanted track this is one past the last place, but its block
        // is skipped and `next` isn't queued.
        next.soundTrack = track == pictureTrack ? -1 : static_cast<int>(sound - soundTracks.begin());
    }

    webm::Status OnSimpleBlockBegin(const webm::ElementMetadata&, const webm::SimpleBlock& block,
                                    webm::Action* action) override
    {
        BeginBlock(block.track_number, block.is_key_frame);
        *action = isWanted ? webm::Action::kRead : webm::Action::kSkip;
        return webm::Status(webm::Status::kOkCompleted);
    }

    webm::Status OnBlockBegin(const webm::ElementMetadata&, const webm::Block& block, webm::Action* action) override
    {
        // A block in a group has no key frame flag; OnBlockGroupEnd finds out from its references.
        BeginBlock(block.track_number, false);
        *action = isWanted ? webm::Action::kRead : webm::Action::kSkip;
        return webm::Status(webm::Status::kOkCompleted);
    }

    webm::Status OnFrame(const webm::FrameMetadata&, webm::Reader* source, uint64_t* remaining) override
    {
        next.data.resize(*remaining);
        while (*remaining > 0) {
            uint64_t count = 0;
            // Goes on behind what is already there: with 40 of 100 bytes remaining, at 60. A read
            // may bring less than was asked for.
            webm::Status status = source->Read(*remaining, next.data.data() + next.data.size() - *remaining, &count);
            *remaining -= count;
            if (!status.ok())
                return status;
        }
        packets.push_back(std::move(next));
        return webm::Status(webm::Status::kOkCompleted);
    }

    webm::Status OnSimpleBlockEnd(const webm::ElementMetadata&, const webm::SimpleBlock&) override { return Halt(); }

    webm::Status OnBlockGroupEnd(const webm::ElementMetadata&, const webm::BlockGroup& group) override
    {
        // Done on the first of the two calls for a group. The queue is empty if its block was
        // skipped.
        if (!isHalted && !packets.empty()) {
            // A picture that refers to no other is a key frame.
            packets.back().isKeyFrame = group.references.empty();
            for (const auto& more : group.additions.value().block_mores)
                if (more.value().id.value() == 1)
                    packets.back().alpha = more.value().data.value();
        }
        return Halt();
    }

    // The library asks the same question again when it goes on.
    webm::Status Halt()
    {
        // The first call after a packet came sets isHalted and stops the library. When it goes on
        // it calls again, and this time isHalted is cleared and the block completed. A skipped
        // block leaves the queue empty and doesn't stop it.
        isHalted = !isHalted && !packets.empty();
        return webm::Status(isHalted ? HALTED : webm::Status::kOkCompleted);
    }

    MovieReader reader;
    webm::WebmParser parser;
    uint64_t size = 0;
    MoviePacket next;
    bool hasBlocks = false;
    bool isWanted = false;
    bool isHalted = false;
};

// Files give the length of a picture in whole nanoseconds. Television's rates are a thousandth slower than round ones.
static void SetRate(MovieInfo& info, uint64_t nanoseconds)
{
    // 40,000,000 ns is 25 a second, stored as 25/1. 33,366,667 ns is about 29.97; times 1.001 that
    // is nearly 30, stored as 30000/1001.
    double rate = 1e9 / static_cast<double>(nanoseconds);
    for (int denominator : {1, 1001}) {
        double numerator = denominator == 1 ? rate : rate * 1.001;
        // Whole nanoseconds are rounded, so the rate only comes close to a whole number.
        if (std::abs(numerator - std::round(numerator)) < 1e-4) {
            info.rateNumerator = static_cast<int>(std::round(numerator)) * (denominator == 1 ? 1 : 1000);
            info.rateDenominator = denominator;
            return;
        }
    }
    // Other rates are kept to a thousandth: 80,000,000 ns gives 12500/1000.
    info.rateNumerator = static_cast<int>(std::lround(rate * 1000));
    info.rateDenominator = 1000;
}

MovieFile::MovieFile(const std::string& path) : parser(std::make_unique<Parser>(path))
{
    bool hasPackets = parser->Advance();   // everything else comes before the first one
    info = parser->info;
    if (!parser->pictureTrack || !hasPackets)
        throw MovieError("has no pictures");
    if (info.width < 1 || info.height < 1 || info.width > LARGEST_SIDE || info.height > LARGEST_SIDE)
        throw MovieError("has an impossible size: " + std::to_string(info.width) + " x " + std::to_string(info.height));
    // From a millisecond to a second. This also refuses 0, by which SetRate and the count below
    // would divide.
    if (parser->pictureNanoseconds < 1000000 || parser->pictureNanoseconds > 1000000000)
        throw MovieError("doesn't say how long a picture lasts: its track needs a DefaultDuration");
    SetRate(info, parser->pictureNanoseconds);
    info.soundTracks = static_cast<int>(parser->soundTracks.size());
    if (info.totalFrames < 1) {
        // 10,000 ticks of 1,000,000 ns with pictures of 40,000,000 ns make 250.
        double pictures = parser->duration * parser->nanosecondsPerTick / parser->pictureNanoseconds;
        // Compared before it becomes an int, which couldn't hold a huge duration. That one, or one
        // that isn't a number, gives 0 and is refused below.
        info.totalFrames = pictures < MOST_PICTURES ? static_cast<int>(std::lround(pictures)) : 0;
    }
    if (info.totalFrames < 1 || info.totalFrames > MOST_PICTURES)
        throw MovieError("doesn't say how long it is: it needs a Duration");
}

MovieFile::~MovieFile() = default;

// The track must be from 0 to below info.soundTracks.
const std::vector<uint8_t>& MovieFile::SoundHeader(int track) const { return parser->soundHeaders[track]; }

bool MovieFile::Read(MoviePacket& packet)
{
    // The constructor has left the first packet in the queue, so the first call returns at once.
    if (!parser->Advance())
        return false;
    packet = std::move(parser->packets.front());
    parser->packets.pop_front();
    // Set here because the parser's callbacks don't fill it in; CheckSize in the decoder relies on
    // it.
    packet.width = info.width;
    packet.height = info.height;
    return true;
}
