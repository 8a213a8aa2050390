/*
 * Calculates the sound of a note sample by sample, without recordings. A caller looks an
 * instrument up by name and plays a note; the instrument's function sets up its phases, filters
 * and seeded noise and hands a lambda to Render, which asks it for one value per sample in order
 * of time and multiplies in the envelope and the note's volume. The lambdas carry state from one
 * call to the next, so no value can be calculated twice or out of order. Randomness comes from the
 * note's seed alone, and nothing outlives a call but the constant table of instruments.
 */
#include "tools/sounds/Instruments.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <utility>

// Pitch 69 is 440 Hz and 12 half tones double it: 60 gives 261.6, 81 gives 880.
double HertzOf(double pitch) { return 440 * std::exp2((pitch - 69) / 12); }

// A recursive filter that remembers its last two outputs. They are left alone here, so Wind and
// Burst can move the band at each sample without starting the filter anew.
void Resonator::Set(double hertz, double width)
{
    double radius = std::exp(-TURN / 2 * width / SAMPLE_RATE);
    c = -radius * radius;
    b = 2 * radius * std::cos(TURN * hertz / SAMPLE_RATE);
    a = 1 - b - c;
}

float Resonator::Next(float input)
{
    double output = a * input + b * last + c * beforeLast;
    beforeLast = last;
    last = output;
    return static_cast<float>(output);
}

namespace {

struct Envelope {
    double attack, release;   // seconds
    double decay = 1e9;       // to 1/e while it is held

    // The decay starts from full height when the attack is over and goes on during the release.
    // The release falls by a square: halfway through it a quarter of the level is left, and from
    // its end on the answer is 0.
    double At(double time, double length) const
    {
        double level = time < attack ? time / attack : decay < 1e9 ? std::exp((attack - time) / decay) : 1;
        if (time <= length)
            return level;
        double left = 1 - (time - length) / release;
        return left > 0 ? level * left * left : 0;
    }
};

Samples Render(const Note& note, const Envelope& envelope, auto&& next)
{
    Samples samples(static_cast<size_t>((note.length + envelope.release) * SAMPLE_RATE));
    double hertz = HertzOf(note.pitch);
    for (size_t i = 0; i < samples.size(); i++) {
        double time = static_cast<double>(i) / SAMPLE_RATE;
        // A slide moves evenly in half tones, not in hertz, and stays at endPitch during the
        // release. Without one, the frequency is worked out just once.
        if (note.endPitch != note.pitch)
            hertz = HertzOf(std::lerp(note.pitch, note.endPitch, std::min(1.0, time / note.length)));
        samples[i] = static_cast<float>(next(time, hertz) * envelope.At(time, note.length) * note.volume);
    }
    return samples;
}

// A saw whose corner is rounded, so that it doesn't whistle.
class Saw {
public:
    explicit Saw(double phase) : phase(phase) {}
    // The phase counts turns from 0 to 1. Within one step of the jump a parabola is added or taken
    // away, so that both sides meet at 0: just after it -1 + 1, just before it 1 - 1. The floor
    // also brings a negative start, which the noise may give, into the range.
    double Next(double hertz)
    {
        double step = hertz / SAMPLE_RATE;
        phase += step;
        phase -= std::floor(phase);
        double value = 2 * phase - 1;
        if (phase < step)
            value -= -(phase / step - 1) * (phase / step - 1);
        else if (phase > 1 - step)
            value -= ((phase - 1) / step + 1) * ((phase - 1) / step + 1);
        return value;
    }

private:
    double phase;
};

class LowPass {
public:
    double Next(double input, double hertz)
    {
        // The factor is worked out anew only when the corner moves, which saves an exp per sample
        // where it stands still.
        if (hertz != known) {
            known = hertz;
            part = 1 - std::exp(-TURN * hertz / SAMPLE_RATE);
        }
        first += part * (input - first);
        return second += part * (first - second);
    }

private:
    double first = 0, second = 0, known = 0, part = 0;
};

// Several saws that are slightly out of tune sound like many players.
Samples Ensemble(const Note& note, const Envelope& envelope, double detune, double brightness, double vibrato)
{
    Noise noise(note.seed);
    // Each saw starts at its own phase. Braces run the noise calls from left to right, so a seed
    // gives the same phases everywhere.
    std::array<Saw, 4> saws{Saw(noise.Next()), Saw(noise.Next()), Saw(noise.Next()), Saw(noise.Next())};
    LowPass filter;
    return Render(note, envelope, [&](double time, double hertz) {
        hertz *= 1 + vibrato * std::min(1.0, time) * std::sin(TURN * 5.2 * time);
        double sum = 0;
        // The factors are -1.5, -0.5, 0.5 and 1.5 times detune, so the mean stays on pitch.
        for (size_t i = 0; i < saws.size(); i++)
            sum += saws[i].Next(hertz * (1 + detune * (static_cast<double>(i) - 1.5)));
        return 0.4 * filter.Next(sum, std::min(12000.0, brightness * std::sqrt(hertz / 262)));
    });
}

Samples Pad(const Note& note) { return Ensemble(note, {0.45, 1.2}, 0.0022, 900, 0); }
Samples Strings(const Note& note) { return Ensemble(note, {0.11, 0.35}, 0.0018, 2600, 0.004); }

Samples Brass(const Note& note)
{
    Noise noise(note.seed);
    Saw left(noise.Next()), right(noise.Next());
    LowPass filter;
    return Render(note, {0.035, 0.12}, [&](double time, double hertz) {
        // The tone opens with the blow and then settles. At volume 1 the corner starts at 700 Hz,
        // is near 3,084 after 0.07 seconds and sinks towards 2,260; a softer note opens less and
        // stays duller.
        double open = 700 + 2600 * note.volume * std::min(1.0, time / 0.07) * (0.6 + 0.4 * std::exp(-time / 0.3));
        return 0.8 * filter.Next(left.Next(hertz * 1.0012) + right.Next(hertz * 0.9988), open);
    });
}

// Wind in a pipe: a few overtones, a breath, and a vibrato that comes late.
Samples Flute(const Note& note)
{
    Noise noise(note.seed);
    Resonator breath;
    breath.Set(HertzOf(note.pitch) * 2, 900);
    double phase = 0;
    return Render(note, {0.06, 0.14}, [&](double time, double hertz) {
        // No vibrato for 0.25 seconds, all of it from 0.75 on. The same sway moves both pitch and
        // volume.
        double late = std::clamp((time - 0.25) / 0.5, 0.0, 1.0);
        double sway = std::sin(TURN * 4.9 * time) * late;
        phase += TURN * hertz * (1 + 0.0045 * sway) / SAMPLE_RATE;
        double tone =
            std::sin(phase) + 0.28 * std::sin(2 * phase) + 0.1 * std::sin(3 * phase) + 0.03 * std::sin(4 * phase);
        double air = breath.Next(noise.Next()) * (0.25 + std::exp(-time / 0.04));
        return 0.75 * (tone * (1 + 0.12 * sway) + 0.35 * air);
    });
}

struct Partial {
    double ratio, volume, decay;   // decay in seconds, at C5
};

// Struck things: each of their tones dies away at its own pace.
template <size_t COUNT>
Samples Struck(const Note& note, const Partial (&partials)[COUNT], double knock)
{
    Noise noise(note.seed);
    double scale = std::pow(523 / HertzOf(note.pitch), 0.45);   // low ones ring longer
    double ringing = 0;
    // Six times the longest decay leaves e^-6, about 0.25% of a tone. A bell at C5 rings for 0.7 *
    // 6 = 4.2 seconds.
    for (const Partial& partial : partials)
        ringing = std::max(ringing, partial.decay * scale * 6);
    Note whole = note;
    whole.length = static_cast<float>(ringing);
    // Render would stretch a slide over the whole ringing, so it gets none here; the lambda slides
    // within the note's own length instead.
    whole.endPitch = whole.pitch;
    std::array<double, COUNT> phases{}, left{}, fading{};
    for (size_t i = 0; i < COUNT; i++) {
        left[i] = partials[i].volume;
        // Multiplied in once per sample, this leaves 1/e after decay * scale seconds.
        fading[i] = std::exp(-1 / (partials[i].decay * scale * SAMPLE_RATE));
    }
    LowPass dull;
    double hertz = HertzOf(note.pitch);
    return Render(whole, {0.001, 0.02}, [&](double time, double) {
        if (note.endPitch != note.pitch)
            hertz = HertzOf(std::lerp(note.pitch, note.endPitch, std::min(1.0, time / note.length)));
        double sum = 0;
        for (size_t i = 0; i < COUNT; i++) {
            double tone = hertz * partials[i].ratio;
            phases[i] += TURN * tone / SAMPLE_RATE;
            // From 24,000 on, a partial would fold back as a false lower tone, so it is left out
            // well before. Its phase and fading go on, so a slide can bring it back in step.
            if (tone < 18000)
                sum += left[i] * std::sin(phases[i]);
            left[i] *= fading[i];
        }
        return sum + knock * dull.Next(noise.Next(), 2500) * std::exp(-time / 0.004);
    });
}

Samples Bell(const Note& note)
{
    static constexpr Partial PARTIALS[] = {{1, 0.6, 0.7}, {2.003, 0.25, 0.45}, {3.01, 0.12, 0.25}, {5.4, 0.07, 0.09}};
    return Struck(note, PARTIALS, 0);
}

Samples Glass(const Note& note)
{
    static constexpr Partial PARTIALS[] = {{1, 0.6, 0.35}, {2.76, 0.16, 0.14}, {5.4, 0.06, 0.05}};
    return Struck(note, PARTIALS, 0.05);
}

Samples MusicBox(const Note& note)
{
    static constexpr Partial PARTIALS[] = {{1, 0.6, 0.5}, {3, 0.12, 0.18}, {6.27, 0.08, 0.04}};
    return Struck(note, PARTIALS, 0.1);
}

Samples Wood(const Note& note)
{
    static constexpr Partial PARTIALS[] = {{1, 0.75, 0.11}, {3.93, 0.2, 0.035}, {9.2, 0.08, 0.012}};
    return Struck(note, PARTIALS, 0.3);
}

Samples Metal(const Note& note)
{
    static constexpr Partial PARTIALS[] = {{1, 0.3, 0.12},    {1.47, 0.3, 0.1},  {2.09, 0.25, 0.09},
                                           {2.56, 0.2, 0.07}, {3.39, 0.2, 0.05}, {4.95, 0.12, 0.03}};
    return Struck(note, PARTIALS, 0.5);
}

// An electric piano: one tone bends another, less and less.
Samples Piano(const Note& note)
{
    double phase = 0;
    double decay = 1.6 * std::pow(262 / HertzOf(note.pitch), 0.5);
    return Render(note, {0.002, 0.25, decay}, [&](double time, double hertz) {
        phase += TURN * hertz / SAMPLE_RATE;
        // The tone's own sine shifts its phase: the more bend, the more overtones. It starts at
        // 1.4 for volume 1 and at 0.95 for 0.5, so loud notes are brighter, and it fades faster
        // than the tone itself.
        double bend = (0.5 + 0.9 * note.volume) * std::exp(-time / (0.35 * decay));
        double tine = 0.08 * std::exp(-time / 0.05) * std::sin(7 * phase);
        return 0.7 * (std::sin(phase + bend * std::sin(phase)) + tine);
    });
}

Samples Bass(const Note& note)
{
    double phase = 0;
    return Render(note, {0.006, 0.08, 1.4}, [&](double time, double hertz) {
        phase += TURN * hertz / SAMPLE_RATE;
        double bright = std::exp(-time / 0.25);
        return 0.9 *
               (std::sin(phase) + (0.2 + 0.35 * bright) * std::sin(2 * phase) + 0.18 * bright * std::sin(3 * phase));
    });
}

// A string that was pulled: its noise runs round and loses its highs each time.
Samples Pluck(const Note& note, double softness, double ringing)
{
    double period = SAMPLE_RATE / HertzOf(note.pitch) - 0.5;   // the averaging below takes half a sample
    // A round of the string lasts whole + part + the half sample of the averaging. A4 needs 109.09
    // samples: whole is 108, part 0.59, and an all-pass with factor 0.257 delays by that part.
    // Taking off 0.1 first keeps part from reaching 0, where the factor would be 1 and the
    // all-pass would never settle.
    int whole = static_cast<int>(period - 0.1);
    double part = period - whole;
    double allPass = (1 - part) / (1 + part);
    Noise noise(note.seed);
    std::vector<double> string(whole);
    LowPass finger;
    double mean = 0;
    for (double& value : string)
        mean += (value = finger.Next(noise.Next(), softness * (0.6 + 0.6 * note.volume))) / whole;
    double loudest = 0;
    // Averaging neighbours can't remove a constant offset, so it is taken out here, before the
    // loudest value is measured.
    for (double& value : string)
        loudest = std::max(loudest, std::abs(value -= mean));
    double ring = ringing * std::pow(262 / HertzOf(note.pitch), 0.4);
    // A round lasts one period, so after ring seconds hertz * ring rounds leave e^-6.9, a
    // thousandth. At 262 Hz and 3.5 seconds that is 0.9925 per round.
    double loss = std::exp(-6.9 / (HertzOf(note.pitch) * ring));

    double treble = 0.6 * std::pow(HertzOf(note.pitch) / 262, 0.4);   // short strings are weak
    Note rung = note;
    rung.length = static_cast<float>(std::min<double>(ring, note.length + 1.2));
    size_t at = 0;
    double last = 0, before = 0, passed = 0;
    return Render(rung, {0.001, 0.15}, [&](double, double) {
        double value = string[at];
        double dulled = loss * 0.5 * (value + last);
        last = value;
        passed = allPass * dulled + before - allPass * passed;
        before = dulled;
        string[at] = passed;
        if (++at == string.size())
            at = 0;
        // Divided by the loudest value, the note's height doesn't depend on the seed; 1e-6 keeps
        // an all-zero string from a division by 0.
        return treble * value / std::max(loudest, 1e-6);
    });
}

Samples Harp(const Note& note) { return Pluck(note, 3500, 3.5); }
Samples Guitar(const Note& note) { return Pluck(note, 6000, 2.2); }

// A plain tone that fades; with a slide it is a drop, a zap or a thump.
Samples Tone(const Note& note)
{
    double phase = 0;
    return Render(note, {0.004, 0.03, note.length / 2.5}, [&](double, double hertz) {
        phase += TURN * hertz / SAMPLE_RATE;
        return 0.8 * (std::sin(phase) + 0.12 * std::sin(2 * phase));
    });
}

// Air that rushes by: noise around the pitch, swelling and fading.
Samples Wind(const Note& note)
{
    Noise noise(note.seed);
    Resonator first, second;
    return Render(note, {0.002, 0.02}, [&](double time, double hertz) {
        first.Set(hertz, hertz * 0.7);
        second.Set(hertz * 1.6, hertz);
        double swell = std::sin(TURN / 2 * std::clamp(time / note.length, 0.0, 1.0));
        float air = noise.Next();
        // The band widens with its pitch and lets more noise through, so the root evens it out: a
        // factor of 2 at 400 Hz, 1 at 1,600. The squared swell is 0 at both ends and 1 in the
        // middle.
        return 40 / std::sqrt(hertz) * (first.Next(air) + 0.5 * second.Next(air)) * swell * swell;
    });
}

// The same, struck: a crackle, a hit, a breath.
Samples Burst(const Note& note)
{
    Noise noise(note.seed);
    Resonator band;
    return Render(note, {0.002, 0.02, note.length / 3}, [&](double, double hertz) {
        band.Set(hertz, hertz * 0.9);
        return 60 / std::sqrt(hertz) * band.Next(noise.Next());
    });
}

Samples Kick(const Note& note)
{
    double phase = 0;
    Note drum = note;
    drum.length = 0.28f;
    return Render(drum, {0.002, 0.05, 0.1}, [&](double time, double) {
        // The tone drops from 138 to 48 Hz within a few hundredths of a second. The note's own
        // pitch and length play no part.
        phase += TURN * (48 + 90 * std::exp(-time / 0.022)) / SAMPLE_RATE;
        return std::sin(phase);
    });
}

Samples Drum(const Note& note)   // skin and snares, played with a brush
{
    Noise noise(note.seed);
    Resonator snares;
    snares.Set(3800, 3500);
    double phase = 0;
    Note drum = note;
    drum.length = 0.2f;
    return Render(drum, {0.002, 0.05, 0.06}, [&](double time, double) {
        phase += TURN * (175 + 60 * std::exp(-time / 0.015)) / SAMPLE_RATE;
        return 0.35 * std::sin(phase) + 1.3 * snares.Next(noise.Next());
    });
}

Samples Cymbals(const Note& note, double length, double attack, double hertz)
{
    Noise noise(note.seed);
    Resonator high;
    high.Set(hertz, 5000);
    double before = 0;
    Note drum = note;
    drum.length = static_cast<float>(length);
    return Render(drum, {attack, 0.02, length / 4}, [&](double, double) {
        double value = high.Next(noise.Next());
        // The difference of neighbouring samples keeps quick changes and loses slow ones; exchange
        // hands out the former value while it stores the new one.
        return 1.6 * (value - std::exchange(before, value));   // without its lows
    });
}

Samples Hat(const Note& note) { return Cymbals(note, 0.07, 0.001, 9500); }
Samples Shaker(const Note& note) { return Cymbals(note, 0.1, 0.022, 7000); }
Samples Crash(const Note& note) { return Cymbals(note, 2.2, 0.002, 6500); }

Samples Timpani(const Note& note)
{
    static constexpr Partial PARTIALS[] = {{1, 0.8, 0.35}, {1.5, 0.35, 0.25}, {1.99, 0.25, 0.2}, {2.44, 0.12, 0.12}};
    return Struck(note, PARTIALS, 0.5);
}

}

Samples Instrument::Play(const Note& note) const
{
    Samples samples = render(note);
    for (float& sample : samples)
        sample *= volume;
    return samples;
}

const Instrument* FindInstrument(const std::string& name)
{
    // Built at the first call and kept until the program ends, so pointers into it stay valid and
    // may be stored.
    static const std::map<std::string, Instrument> INSTRUMENTS = {
        {"pad", {Pad, 0.55f}},        {"strings", {Strings, 0.45f}}, {"brass", {Brass, 0.42f}},
        {"flute", {Flute, 0.48f}},    {"bell", {Bell, 0.75f}},       {"glass", {Glass, 0.95f}},
        {"box", {MusicBox, 0.85f}},   {"wood", {Wood, 1.2f}},        {"metal", {Metal, 1.5f}},
        {"piano", {Piano, 0.8f}},     {"bass", {Bass, 0.6f}},        {"harp", {Harp, 1.8f}},
        {"guitar", {Guitar, 2.3f}},   {"tone", {Tone, 0.8f}},        {"wind", {Wind, 1}},
        {"burst", {Burst, 1}},        {"kick", {Kick, 1.4f}},        {"drum", {Drum, 1.4f}},
        {"hat", {Hat, 0.8f}},         {"shaker", {Shaker, 1}},       {"crash", {Crash, 0.35f}},
        {"timpani", {Timpani, 0.65f}}};
    auto found = INSTRUMENTS.find(name);
    return found == INSTRUMENTS.end() ? nullptr : &found->second;
}
