/*
 * Encodes pictures and sound in memory and returns a whole WebM file as a string. AddPicture
 * converts a picture to the encoder's colour format and feeds one VP9 encoder for colour and, if
 * wanted, a second for transparency; AddSound feeds an Opus encoder for each track. Finish must
 * come last: it flushes the encoders, gives their packets times, sorts them and wraps them in
 * nested elements. Packets carry no time of their own until then, so their order in each encoder's
 * list matters.
 */
#include "engine/movie/MovieWriter.h"

#include <opus/opus.h>
#include <vpx/vp8cx.h>
#include <vpx/vpx_encoder.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <stdexcept>

// Finish marks key frames by the same remainder as Encode forces them, so the two must stay alike.
static constexpr int KEY_FRAME_DISTANCE = 120;
static constexpr int SOUND_PACKET = 960;   // samples: 20 ms
// A block stores its time within the cluster in two signed bytes, which end at 32,767
// milliseconds. Longer clusters must stay below that.
static constexpr int MILLISECONDS_PER_CLUSTER = 5000;

namespace {
struct Packet {
    int64_t milliseconds;
    int track;   // 1 for the pictures
    bool isKeyFrame;
    std::string data, alpha;
};
}

class MovieWriter::PictureEncoder {
public:
    explicit PictureEncoder(const Format& format)
    {
        vpx_codec_enc_cfg_t settings;
        vpx_codec_enc_config_default(vpx_codec_vp9_cx(), &settings, 0);
        settings.g_w = format.width;
        settings.g_h = format.height;
        // The time unit is the length of one picture, so the picture's number serves as its
        // timestamp.
        settings.g_timebase = {format.rateDenominator, format.rateNumerator};
        settings.g_threads = 4;
        // Aims at a constant quality instead of a bitrate; the level is set below from the format.
        settings.rc_end_usage = VPX_Q;
        settings.kf_mode = VPX_KF_DISABLED;   // both streams of a transparent movie need theirs at the same pictures
        if (vpx_codec_enc_init(&encoder, vpx_codec_vp9_cx(), &settings, 0) != VPX_CODEC_OK)
            throw std::runtime_error(std::string("the VP9 encoder doesn't start: ") + vpx_codec_error(&encoder));
        vpx_codec_control(&encoder, VP8E_SET_CPUUSED, 6);
        vpx_codec_control(&encoder, VP8E_SET_CQ_LEVEL, format.quality);
        vpx_codec_control(&encoder, VP9E_SET_ROW_MT, 1);
        // This is a power of two: 2 allows up to four columns, if the picture is wide enough.
        vpx_codec_control(&encoder, VP9E_SET_TILE_COLUMNS, 2);
        vpx_codec_control(&encoder, VP9E_SET_COLOR_SPACE, VPX_CS_BT_709);
        vpx_img_alloc(&image, VPX_IMG_FMT_I420, format.width, format.height, 16);
    }
    ~PictureEncoder()
    {
        vpx_img_free(&image);
        vpx_codec_destroy(&encoder);
    }

    void Encode(const vpx_image_t* picture)   // null: whatever is still to come
    {
        int number = count++;
        if (vpx_codec_encode(&encoder, picture, number, 1, number % KEY_FRAME_DISTANCE ? 0 : VPX_EFLAG_FORCE_KF,
                             VPX_DL_REALTIME) != VPX_CODEC_OK)
            throw std::runtime_error(std::string("a picture can't be encoded: ") + vpx_codec_error(&encoder));
        vpx_codec_iter_t place = nullptr;
        while (const vpx_codec_cx_pkt_t* packet = vpx_codec_get_cx_data(&encoder, &place))
            if (packet->kind == VPX_CODEC_CX_FRAME_PKT)
                packets.emplace_back(static_cast<const char*>(packet->data.frame.buf), packet->data.frame.sz);
    }

    void Finish()
    {
        // Asks for held back pictures until a round adds no packet. Beginning with SIZE_MAX makes
        // sure of at least one round.
        for (size_t before = SIZE_MAX; before != packets.size();) {
            before = packets.size();
            Encode(nullptr);
        }
    }

    vpx_image_t image;
    std::vector<std::string> packets;

private:
    vpx_codec_ctx_t encoder;
    int count = 0;
};

class MovieWriter::SoundEncoder {
public:
    SoundEncoder()
    {
        int error;
        encoder = opus_encoder_create(48000, 2, OPUS_APPLICATION_AUDIO, &error);
        opus_encoder_ctl(encoder, OPUS_SET_BITRATE(96000));
        opus_encoder_ctl(encoder, OPUS_GET_LOOKAHEAD(&lookahead));
    }
    ~SoundEncoder() { opus_encoder_destroy(encoder); }

    void Encode(const std::vector<float>& added)
    {
        samples.insert(samples.end(), added.begin(), added.end());
        size_t used = 0;
        // Takes whole packets and keeps the rest for the next call: of 1600 stereo samples 960 are
        // encoded and 640 wait.
        for (; used + 2 * SOUND_PACKET <= samples.size(); used += 2 * SOUND_PACKET) {
            unsigned char data[4000];
            int size = opus_encode_float(encoder, &samples[used], SOUND_PACKET, data, sizeof data);
            // A failure gives a negative size and is kept as an empty packet. Times are counted by
            // index, so leaving it out would move the later sound forward.
            packets.emplace_back(reinterpret_cast<char*>(data), std::max(size, 0));
        }
        samples.erase(samples.begin(), samples.begin() + used);
    }

    // The encoder holds a few samples back, and takes whole packets only.
    void Finish() { Encode(std::vector<float>(2 * (lookahead + SOUND_PACKET))); }

    std::string Header() const
    {
        std::string header = "OpusHead";
        // The lookahead tells a decoder how many samples to skip at the start. It is stored low
        // byte first: 312 becomes 0x38, 0x01.
        header += {1, 2, static_cast<char>(lookahead), static_cast<char>(lookahead >> 8)};
        // The length is given because the text holds zero bytes, at the first of which the string
        // would otherwise end.
        header +=
            std::string("\x80\xBB\0\0\0\0\0", 7);   // 48,000 a second, as loud as it is, channels in the usual order
        return header;
    }

    std::vector<std::string> packets;
    int lookahead = 0;

private:
    OpusEncoder* encoder;
    std::vector<float> samples;
};

MovieWriter::MovieWriter(const Format& format) : format(format), color(std::make_unique<PictureEncoder>(format))
{
    if (format.hasAlpha)
        alpha = std::make_unique<PictureEncoder>(format);
    for (int i = 0; i < format.soundTracks; i++)
        sounds.push_back(std::make_unique<SoundEncoder>());
}

MovieWriter::~MovieWriter() = default;

// By BT.709. The two parts of colour have half the size: each of their pixels stands for four.
static void FillImage(vpx_image_t& image, const Picture& picture)
{
    // Repeats the last column and row beyond the edge, which the blocks of four below need when a
    // size is odd.
    auto part = [&](int x, int y, int shift) {
        x = std::min(x, picture.width - 1);
        y = std::min(y, picture.height - 1);
        return static_cast<int>(picture.pixels[size_t(y) * picture.width + x] >> shift & 0xFF);
    };
    // Fixed-point arithmetic in units of 1/65536, with half a unit added for rounding. White gives
    // 16 + 219 = 235, black 16.
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++)
            image.planes[0][ptrdiff_t(y) * image.stride[0] + x] =
                16 + (11966 * part(x, y, 0) + 40254 * part(x, y, 8) + 4064 * part(x, y, 16) + 32768) / 65536;
    for (int y = 0; y < picture.height; y += 2)
        for (int x = 0; x < picture.width; x += 2) {
            int sums[3];
            for (int i = 0; i < 3; i++)
                sums[i] = part(x, y, 8 * i) + part(x + 1, y, 8 * i) + part(x, y + 1, 8 * i) + part(x + 1, y + 1, 8 * i);
            // The sums cover four pixels, so the divisor is 4 * 65536 = 262,144. The number added
            // is 128.5 times that: 128 is the middle, the half rounds, and the total stays
            // positive. Pure blue comes to 240, the top of the range.
            int blue = -6596 * sums[0] - 22189 * sums[1] + 28784 * sums[2];
            int red = 28784 * sums[0] - 26145 * sums[1] - 2639 * sums[2];
            image.planes[1][ptrdiff_t(y / 2) * image.stride[1] + x / 2] = (blue + 33685504) / 262144;
            image.planes[2][ptrdiff_t(y / 2) * image.stride[2] + x / 2] = (red + 33685504) / 262144;
        }
}

static void FillAlpha(vpx_image_t& image, const Picture& picture)
{
    // Alpha takes the place of brightness and uses the full range, 0 to 255, without the offset of
    // 16 that colour pictures have.
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++)
            image.planes[0][ptrdiff_t(y) * image.stride[0] + x] = picture.pixels[size_t(y) * picture.width + x] >> 24;
    // 128 is neutral, as this stream has no colour. Half the height is rounded up: 49 rows need
    // 25.
    for (int plane : {1, 2})
        std::memset(image.planes[plane], 128, size_t(image.stride[plane]) * ((picture.height + 1) / 2));
}

void MovieWriter::AddPicture(const Picture& picture)
{
    // The encoder's image was allocated for the format's size, while FillImage goes by the
    // picture's, so a larger one would be written past its end.
    if (picture.width != format.width || picture.height != format.height)
        throw std::invalid_argument("all pictures of a movie have its size");
    pictureCount++;
    FillImage(color->image, picture);
    color->Encode(&color->image);
    if (alpha) {
        FillAlpha(alpha->image, picture);
        alpha->Encode(&alpha->image);
    }
}

void MovieWriter::AddSound(int track, const std::vector<float>& samples) { sounds[track]->Encode(samples); }

// The file format: elements with an id and a size, which hold others or a value.
static std::string Bytes(uint64_t value, int count)
{
    std::string bytes;
    // Writes the high byte first. Negative numbers work too: -1 becomes bytes of 0xFF.
    for (int shift = 8 * (count - 1); shift >= 0; shift -= 8)
        bytes += static_cast<char>(value >> shift);
    return bytes;
}

static std::string Element(uint32_t id, const std::string& content)
{
    // An id already contains the bits that mark its length, so it is written in as few bytes as
    // hold it.
    int idSize = id > 0xFFFFFF ? 4 : id > 0xFFFF ? 3 : id > 0xFF ? 2 : 1;
    // The size has a fixed length: a leading 0x01 announces seven more bytes. Content of 4 bytes
    // gives 01, six zeros and 04.
    return Bytes(id, idSize) + Bytes(0x0100000000000000 | content.size(), 8) + content;
}

// Callers cast whole numbers to int64_t, because a plain int would fit this overload and the one
// for double equally well.
static std::string Element(uint32_t id, int64_t number) { return Element(id, Bytes(number, 8)); }
static std::string Element(uint32_t id, double number)
{
    return Element(id, Bytes(std::bit_cast<uint64_t>(number), 8));
}

static std::string BlockOf(const Packet& packet, int64_t clusterStart)
{
    // The top bit marks a track number of one byte. The time is relative to the cluster's start.
    std::string block = Bytes(0x80 | packet.track, 1) + Bytes(packet.milliseconds - clusterStart, 2);
    if (packet.alpha.empty())
        return Element(0xA3, block + (packet.isKeyFrame ? '\x80' : '\0') + packet.data);
    // Transparency travels beside the picture as an addition with the id 1, which takes a block
    // group instead of a simple block.
    std::string added = Element(0x75A1, Element(0xA6, Element(0xEE, int64_t(1)) + Element(0xA5, packet.alpha)));
    // A group has no flag for key frames. A picture that depends on an earlier one says so by a
    // reference, and a key frame goes without.
    return Element(0xA0, Element(0xA1, block + '\0' + packet.data) + added +
                             (packet.isKeyFrame ? "" : Element(0xFB, int64_t(-1))));
}

static std::string ClustersOf(const std::vector<Packet>& packets)
{
    std::string clusters, cluster;
    int64_t start = 0;
    // Packets must come sorted by time, or a block could lie before the start of its cluster.
    for (const Packet& packet : packets) {
        // With a cluster begun at 0, the packet at 5000 milliseconds opens the next one and gets
        // the relative time 0.
        if (!cluster.empty() && packet.milliseconds >= start + MILLISECONDS_PER_CLUSTER) {
            clusters += Element(0x1F43B675, cluster);
            cluster.clear();
        }
        if (cluster.empty())
            cluster = Element(0xE7, start = packet.milliseconds);
        cluster += BlockOf(packet, start);
    }
    return clusters + Element(0x1F43B675, cluster);
}

std::string MovieWriter::Finish()
{
    // Flushing comes first, since the packets still held back would be missing from the lists read
    // below.
    color->Finish();
    if (alpha)
        alpha->Finish();
    double seconds = static_cast<double>(format.rateDenominator) / format.rateNumerator;

    std::string video = Element(0xB0, int64_t(format.width)) + Element(0xBA, int64_t(format.height)) +
                        Element(0x53C0, int64_t(alpha != nullptr)) + Element(0x55B0, Element(0x55B1, int64_t(1)));
    std::string tracks =
        Element(0xAE, Element(0xD7, int64_t(1)) + Element(0x73C5, int64_t(1)) + Element(0x83, int64_t(1)) +
                          Element(0x86, "V_VP9") + Element(0x23E383, int64_t(std::llround(1e9 * seconds))) +
                          Element(0xE0, video));
    std::vector<Packet> packets;
    // Times are rounded from the index, so errors don't add up: at 30 a second the pictures stand
    // at 0, 33, 67 and 100. A transparent movie needs an alpha packet for each colour packet, and
    // at() throws when one is missing.
    for (size_t i = 0; i < color->packets.size(); i++)
        packets.push_back({std::llround(1000 * seconds * i), 1, i % KEY_FRAME_DISTANCE == 0, color->packets[i],
                           alpha ? alpha->packets.at(i) : ""});
    for (size_t i = 0; i < sounds.size(); i++) {
        SoundEncoder& sound = *sounds[i];
        sound.Finish();
        // Track 1 is the pictures, so the sound tracks 0 and 1 become 2 and 3.
        int64_t track = i + 2;
        // The lookahead is converted from samples to nanoseconds: 312 samples are 6,500,000.
        tracks += Element(0xAE, Element(0xD7, track) + Element(0x73C5, track) + Element(0x83, int64_t(2)) +
                                    Element(0x86, "A_OPUS") + Element(0x63A2, sound.Header()) +
                                    Element(0x56AA, int64_t(sound.lookahead) * 1000000 / 48) +
                                    Element(0x56BB, int64_t(80000000)) +
                                    Element(0xE1, Element(0xB5, 48000.0) + Element(0x9F, int64_t(2))));
        for (size_t j = 0; j < sound.packets.size(); j++)
            packets.push_back({int64_t(20 * j), static_cast<int>(track), true, sound.packets[j], ""});
    }
    // Being stable, the sort keeps the order of adding where times are equal: the picture first,
    // then the sound by track.
    std::stable_sort(packets.begin(), packets.end(),
                     [](const Packet& a, const Packet& b) { return a.milliseconds < b.milliseconds; });

    // One time unit is 1,000,000 nanoseconds, which makes the duration here and the block times
    // milliseconds: 30 pictures at 30 a second give 1000.
    std::string info = Element(0x2AD7B1, int64_t(1000000)) + Element(0x4489, 1000 * seconds * pictureCount) +
                       Element(0x4D80, "Starloom") + Element(0x5741, "Starloom");
    std::string tag = Element(0x63C0, "") + Element(0x67C8, Element(0x45A3, "NUMBER_OF_FRAMES") +
                                                                Element(0x4487, std::to_string(pictureCount)));
    std::string head = Element(0x4286, int64_t(1)) + Element(0x42F7, int64_t(1)) + Element(0x42F2, int64_t(4)) +
                       Element(0x42F3, int64_t(8)) + Element(0x4282, "webm") + Element(0x4287, int64_t(4)) +
                       Element(0x4285, int64_t(2));
    // An element's size stands before its content, so the file is built from the inside out and
    // joined here.
    return Element(0x1A45DFA3, head) +
           Element(0x18538067, Element(0x1549A966, info) + Element(0x1654AE6B, tracks) +
                                   Element(0x1254C367, Element(0x7373, tag)) + ClustersOf(packets));
}
