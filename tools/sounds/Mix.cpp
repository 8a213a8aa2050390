/*
 * Sums notes into a left, a right and a room track of equal length and turns them into interleaved
 * stereo of a wanted loudness. Adding only collects; finishing sets the length, lets the room
 * answer into both sides, takes out the lowest rumble, measures the rest, scales it and rounds off
 * the peaks. Room and rumble come before the measurement, since both change it. Finishing works
 * once per Mix, as the echoes are added onto the notes themselves.
 */
#include "tools/sounds/Mix.h"

#include <algorithm>
#include <cmath>

void Mix::Add(const Samples& samples, double start, const Channel& channel)
{
    // start must not be negative, as the position is unsigned. The tracks only grow here, so notes
    // can come in any order.
    size_t first = static_cast<size_t>(std::lround(start * SAMPLE_RATE));
    if (left.size() < first + samples.size())
        for (Samples* side : {&left, &right, &room})
            side->resize(first + samples.size());
    // Pan -1 is angle 0, all to the left; 0 is 45 degrees, 0.707 to each side; 1 is 90 degrees.
    // The squares add up to 1, so a note keeps its power wherever it stands.
    double angle = (channel.pan + 1) * TURN / 8;
    float toLeft = channel.volume * static_cast<float>(std::cos(angle));
    float toRight = channel.volume * static_cast<float>(std::sin(angle));
    for (size_t i = 0; i < samples.size(); i++) {
        left[first + i] += toLeft * samples[i];
        right[first + i] += toRight * samples[i];
        room[first + i] += channel.volume * channel.room * samples[i];
    }
}

// Walls: echoes of different lengths that go round, and diffusers that spread them.
namespace {
class Echo {
public:
    Echo(int length, float loss, float dullness) : samples(length), loss(loss), dullness(dullness) {}
    // Each round the echo loses highs and is multiplied by loss, which has to stay below 1 or the
    // echo would swell.
    float Next(float input)
    {
        float output = samples[at];
        dulled += (output - dulled) * (1 - dullness);
        samples[at] = input + dulled * loss;
        if (++at == samples.size())
            at = 0;
        return output;
    }

private:
    Samples samples;
    float loss, dullness, dulled = 0;
    size_t at = 0;
};

class Diffuser {
public:
    explicit Diffuser(int length) : samples(length) {}
    // An all-pass: each pitch keeps its strength and is only spread in time.
    float Next(float input)
    {
        float output = samples[at] - 0.5f * input;
        samples[at] = input + 0.5f * output;
        if (++at == samples.size())
            at = 0;
        return output;
    }

private:
    Samples samples;
    size_t at = 0;
};
}

void Mix::AddRoom()
{
    constexpr int ECHOES[] = {1687, 1801, 1949, 2089, 2237, 2351, 2477, 2591};
    constexpr int DIFFUSERS[] = {607, 479, 373, 241};
    constexpr int DISTANCE = 900;
    // The right side has slightly longer delays, so its echoes differ from the left ones and the
    // room sounds wide.
    for (int side = 0; side < 2; side++) {
        std::vector<Echo> echoes;
        std::vector<Diffuser> diffusers;
        for (int length : ECHOES)
            echoes.emplace_back(length + 29 * side, 0.84f, 0.3f);
        for (int length : DIFFUSERS)
            diffusers.emplace_back(length + 23 * side);
        Samples& out = side ? right : left;
        for (size_t i = 0; i < out.size(); i++) {
            float input = i < DISTANCE ? 0 : room[i - DISTANCE];
            float sum = 0;
            for (Echo& echo : echoes)
                sum += echo.Next(input);
            for (Diffuser& diffuser : diffusers)
                sum = diffuser.Next(sum);
            out[i] += 0.3f * sum;
        }
    }
}

namespace {
struct Biquad {
    double b0, b1, b2, a1, a2;
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;

    double Next(double x)
    {
        double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1;
        x1 = x;
        y2 = y1;
        return y1 = y;
    }
};
}

double LoudnessOf(const std::vector<float>& samples, bool isMusic)
{
    // The ear's weights of ITU-R BS.1770, for 48,000 samples a second.
    std::vector<double> energy(samples.size() / 2);
    for (size_t side = 0; side < 2; side++) {
        Biquad head{1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585};
        Biquad low{1, -2, 1, -1.99004745483398, 0.99007225036621};
        for (size_t i = 0; i < energy.size(); i++) {
            double heard = low.Next(head.Next(samples[2 * i + side]));
            energy[i] += heard * heard;
        }
    }
    auto level = [](double power) { return -0.691 + 10 * std::log10(std::max(power, 1e-12)); };
    size_t block = SAMPLE_RATE * 2 / 5, step = block / 4;
    std::vector<double> blocks;
    // The first block counts even when the sound is shorter than its 19,200 samples, so
    // max_element always finds one. It is still divided by the full block, so very short sounds
    // measure quieter.
    for (size_t first = 0; first == 0 || first + block <= energy.size(); first += step) {
        double sum = 0;
        for (size_t i = first; i < std::min(first + block, energy.size()); i++)
            sum += energy[i];
        blocks.push_back(sum / static_cast<double>(block));
    }
    if (!isMusic)
        return level(*std::max_element(blocks.begin(), blocks.end()));

    auto meanAbove = [&](double gate) {
        double sum = 0;
        int count = 0;
        for (double power : blocks)
            if (level(power) > gate) {
                sum += power;
                count++;
            }
        return count ? sum / count : 0;
    };
    // Blocks at -70 or below are left out first, then those 10 or more under the mean of the rest,
    // so pauses don't pull a piece down. If no block is left, the mean is 0, which level turns
    // into about -120.7.
    return level(meanAbove(level(meanAbove(-70)) - 10));
}

std::vector<float> Mix::Finish(double seconds, double loudness, bool isMusic)
{
    size_t length = static_cast<size_t>(std::lround(seconds * SAMPLE_RATE));
    for (Samples* side : {&left, &right, &room})
        side->resize(length);
    AddRoom();
    std::vector<float> samples(2 * length);
    double slow[2] = {};
    for (size_t i = 0; i < samples.size(); i++) {
        float value = (i % 2 ? right : left)[i / 2];
        slow[i % 2] += (value - slow[i % 2]) * TURN * 25 / SAMPLE_RATE;   // what nobody hears
        samples[i] = value - static_cast<float>(slow[i % 2]);
    }
    // Measured 6 dB too quiet, the samples are multiplied by 1.995.
    float gain = static_cast<float>(std::pow(10, (loudness - LoudnessOf(samples, isMusic)) / 20));
    for (float& value : samples) {
        constexpr float KNEE = 0.6f, ROOF = 0.93f;
        float size = std::abs(value *= gain);
        // Up to 0.6 nothing changes. Above, the curve goes on with the same slope and nears 0.93:
        // a 1.0 becomes 0.876.
        if (size > KNEE)
            value = std::copysign(KNEE + (ROOF - KNEE) * std::tanh((size - KNEE) / (ROOF - KNEE)), value);
    }
    return samples;
}
