#include "engine/audio/TimeStretch.h"

#include "engine/audio/SoundFile.h"
#include "engine/base/Math.h"

#include <algorithm>

static constexpr int HOP = SoundFile::RATE / 80;      // short enough for speech, and longer than a deep voice's waves
static constexpr int SEARCH = SoundFile::RATE / 160;

// The place near `wanted` whose waves go on as those at `natural` do, so that the seam isn't heard.
static int64_t FindSeam(const std::vector<int16_t>& samples, int channels, int64_t natural, int64_t wanted)
{
    int64_t last = static_cast<int64_t>(samples.size()) / channels - HOP;
    int64_t best = std::clamp<int64_t>(wanted, 0, std::max<int64_t>(last, 0));
    if (natural > last)
        return best;
    double likeness = -1e300;
    for (int64_t from = std::max<int64_t>(wanted - SEARCH, 0); from <= std::min(wanted + SEARCH, last); from++) {
        double sum = 0;
        for (int i = 0; i < HOP; i += 4)
            sum += static_cast<double>(samples[(natural + i) * channels]) * samples[(from + i) * channels];
        if (sum > likeness) {
            likeness = sum;
            best = from;
        }
    }
    return best;
}

// Pieces of the sound overlap by half, each fading in while the one before fades out.
std::vector<int16_t> StretchTime(const std::vector<int16_t>& samples, int channels, float ratio)
{
    int64_t count = static_cast<int64_t>(samples.size()) / channels;
    int64_t length = static_cast<int64_t>(static_cast<double>(count) * ratio);
    std::vector<float> sum(length * channels);
    int64_t from = 0;
    for (int64_t to = 0; to < length; to += HOP) {
        if (to > 0)
            from = FindSeam(samples, channels, from + HOP, static_cast<int64_t>(static_cast<double>(to) / ratio));
        for (int64_t i = 0; i < 2 * HOP && to + i < length && from + i < count; i++) {
            float weight = to == 0 && i < HOP ? 1 : 0.5f - 0.5f * std::cos(PI * static_cast<float>(i) / HOP);
            for (int channel = 0; channel < channels; channel++)
                sum[(to + i) * channels + channel] += weight * samples[(from + i) * channels + channel];
        }
    }
    std::vector<int16_t> stretched(sum.size());
    for (size_t i = 0; i < sum.size(); i++)
        stretched[i] = static_cast<int16_t>(std::clamp(sum[i], -32768.0f, 32767.0f));
    return stretched;
}
