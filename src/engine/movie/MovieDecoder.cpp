/*
 * Decodes VP9 pictures with libvpx and Opus sound with libopus. PictureDecoder only stores packets
 * until a picture is asked for, then decodes from the last key frame that is due up to that
 * picture. Transparency is a VP9 stream of its own with a second decoder, made when the first such
 * packet is decoded. SoundDecoder decodes each packet at once and drops the beginning that the
 * header tells it to skip.
 */
#include "engine/movie/MovieDecoder.h"

#include <opus/opus.h>
#include <vpx/vp8dx.h>
#include <vpx/vpx_decoder.h>

#include <cstring>

static constexpr int LONGEST_SOUND_PACKET = 5760;   // samples: 120 ms

static std::unique_ptr<vpx_codec_ctx> MakeDecoder()
{
    auto decoder = std::make_unique<vpx_codec_ctx>();
    if (vpx_codec_dec_init(decoder.get(), vpx_codec_vp9_dx(), nullptr, 0) != VPX_CODEC_OK)
        throw MovieError("the VP9 decoder doesn't start");
    return decoder;
}

// The decoder would make room for whatever a damaged picture says of itself.
static void CheckSize(const MoviePacket& packet, unsigned width, unsigned height)
{
    if (width > static_cast<unsigned>(packet.width) || height > static_cast<unsigned>(packet.height))
        throw MovieError("has a picture that is larger than the movie");
}

// Null when the packet only holds what later pictures need.
static const vpx_image* DecodeImage(vpx_codec_ctx& decoder, const MoviePacket& packet, const std::vector<uint8_t>& data)
{
    // The size stays 0 if the data doesn't tell it, and then passes this first check; the finished
    // image is checked again below.
    vpx_codec_stream_info said{.sz = sizeof(said), .w = 0, .h = 0, .is_kf = 0};
    vpx_codec_peek_stream_info(vpx_codec_vp9_dx(), data.data(), static_cast<unsigned>(data.size()), &said);
    CheckSize(packet, said.w, said.h);
    if (vpx_codec_decode(&decoder, data.data(), static_cast<unsigned>(data.size()), nullptr, 0) != VPX_CODEC_OK)
        throw MovieError(std::string("holds a damaged picture: ") + vpx_codec_error(&decoder));
    vpx_codec_iter_t place = nullptr;
    // The image belongs to the decoder and lasts until its next call, so Read has to copy it.
    const vpx_image* image = vpx_codec_get_frame(&decoder, &place);
    if (image)
        CheckSize(packet, image->d_w, image->d_h);
    if (image && image->fmt != VPX_IMG_FMT_I420)
        throw MovieError("has pictures of another kind than 8-bit 4:2:0");
    return image;
}

void MoviePicture::Plane::Read(const vpx_image& image, int number)
{
    width = number == 0 ? image.d_w : (image.d_w + 1) / 2;
    height = number == 0 ? image.d_h : (image.d_h + 1) / 2;
    pixels.resize(size_t(width) * height);
    // The decoder's rows lie a stride apart, which can be more than the width. The copy has no
    // gaps.
    for (int y = 0; y < height; y++)
        std::memcpy(&pixels[size_t(y) * width], image.planes[number] + ptrdiff_t(y) * image.stride[number], width);
}

PictureDecoder::PictureDecoder() : color(MakeDecoder()) {}

PictureDecoder::~PictureDecoder()
{
    vpx_codec_destroy(color.get());
    if (alpha)
        vpx_codec_destroy(alpha.get());
}

void PictureDecoder::Add(int number, MoviePacket packet)
{
    // The one before this may still be asked for, so what it depends on stays.
    if (packet.isKeyFrame)
        for (size_t i = waiting.size(); i-- > 1;)
            if (waiting[i].packet.isKeyFrame) {
                // With pictures 0 (key), 1, 2 (key) and 3 waiting, a new key frame 4 drops 0 and
                // 1; 3 can still be decoded from 2.
                waiting.erase(waiting.begin(), waiting.begin() + i);
                break;
            }
    waiting.push_back({number, std::move(packet)});
}

void PictureDecoder::Decode(int number, MoviePicture& picture)
{
    // Packets from begin up to, but without, end are decoded. With 0 (key), 1, 2 (key), 3 and 4
    // waiting and 3 asked for, these are 2 and 3, and 4 stays. Without a key frame among them it
    // begins at the first, going on from what the decoder remembers. If none is due, the picture
    // is left as it was.
    size_t begin = 0, end = 0;
    for (; end < waiting.size() && waiting[end].number <= number; end++)
        if (waiting[end].packet.isKeyFrame)
            begin = end;
    for (size_t i = begin; i < end; i++) {
        const MoviePacket& packet = waiting[i].packet;
        bool isLast = i + 1 == end;
        // The earlier ones are decoded just for what later ones take from them, so copying them
        // would be wasted.
        if (const vpx_image* image = DecodeImage(*color, packet, packet.data); image && isLast)
            for (int plane = 0; plane < 3; plane++)
                picture.planes[plane].Read(*image, plane);
        if (packet.alpha.empty()) {
            // Otherwise the transparency of an earlier picture would stay.
            picture.planes[3] = {};
            continue;
        }
        if (!alpha)
            alpha = MakeDecoder();
        // Transparency is coded as the brightness of its stream, hence plane 0.
        if (const vpx_image* image = DecodeImage(*alpha, packet, packet.alpha); image && isLast)
            picture.planes[3].Read(*image, 0);
    }
    waiting.erase(waiting.begin(), waiting.begin() + end);
}

SoundDecoder::SoundDecoder(const std::vector<uint8_t>& header)
{
    // Byte 18 is the channel mapping; 0 allows one or two channels. The length is checked first,
    // as the bytes up to there are read.
    if (header.size() < 19 || std::memcmp(header.data(), "OpusHead", 8) != 0 || header[18] != 0)
        throw MovieError("has a sound track that is neither mono nor stereo");
    // Low byte first: 56 and 1 make 56 + 256 = 312.
    skipped = header[10] | header[11] << 8;
    int error;
    // Two channels whatever the header says: the library turns mono into stereo.
    decoder = opus_decoder_create(48000, 2, &error);
    if (!decoder)
        throw MovieError(std::string("the Opus decoder doesn't start: ") + opus_strerror(error));
}

SoundDecoder::~SoundDecoder() { opus_decoder_destroy(decoder); }

void SoundDecoder::Decode(const MoviePacket& packet, std::vector<float>& samples)
{
    size_t before = samples.size();
    // Room for the longest packet, cut below to what really came. Counts are for one channel, so
    // the vector holds twice as many.
    samples.resize(before + 2 * LONGEST_SOUND_PACKET);
    int count = opus_decode_float(decoder, packet.data.data(), static_cast<int>(packet.data.size()), &samples[before],
                                  LONGEST_SOUND_PACKET, 0);
    if (count < 0)
        throw MovieError(std::string("holds damaged sound: ") + opus_strerror(count));
    samples.resize(before + 2 * count);
    // Skipping can go over several packets: of 1000 samples, a packet of 960 takes 960 and the
    // next one 40.
    int dropped = std::min(skipped, count);
    samples.erase(samples.begin() + before, samples.begin() + before + 2 * dropped);
    skipped -= dropped;
}
