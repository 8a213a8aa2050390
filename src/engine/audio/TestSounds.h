// Small cue sheets for tests, and an ear for what is mixed.
#pragma once

#include "engine/app/TestFolder.h"
#include "engine/audio/CueSheetWriter.h"
#include "engine/audio/SoundSystem.h"
#include "engine/base/Math.h"

// Steady tones, so that a test can tell by ear which cue it hears, how loud and how fast.
struct TestSheet {
    struct Tone {
        Cue cue;
        float seconds = 1, hertz = 480, amplitude = 0.5f;
    };

    static void Write(const std::string& pathWithoutExtension, const std::vector<Tone>& tones)
    {
        Write(pathWithoutExtension + ".acb", pathWithoutExtension + ".awb", tones);
    }
    static void Write(const std::string& listPath, const std::string& soundPath, const std::vector<Tone>& tones)
    {
        CueSheetWriter writer;
        for (const Tone& tone : tones) {
            std::vector<float> samples(static_cast<size_t>(tone.seconds * SoundFile::RATE));
            for (size_t i = 0; i < samples.size(); i++)
                samples[i] =
                    tone.amplitude * static_cast<float>(std::sin(2 * 3.14159265358979 * tone.hertz * i / 48000));
            writer.Add(tone.cue, samples, 1, 0.6);
        }
        std::filesystem::create_directories(std::filesystem::path(listPath).parent_path());
        std::ofstream(listPath, std::ios::binary) << writer.List();
        std::ofstream(soundPath, std::ios::binary) << writer.Sounds();
    }
};

// Hears the mix from its making on.
class Ear {
public:
    explicit Ear(Mixer& mixer) : mixer(&mixer)
    {
        mixer.Hear(
            [this](std::span<const float> samples) { heard.insert(heard.end(), samples.begin(), samples.end()); });
    }
    ~Ear()
    {
        if (SoundSystem::Instance())
            mixer->Hear(nullptr);
    }

    void Forget() { heard.clear(); }
    int Count() const { return static_cast<int>(heard.size() / 2); }
    float Seconds() const { return static_cast<float>(Count()) / SoundFile::RATE; }

    // Of a steady tone, the height of its waves. The time counts in seconds.
    float Loudness(float from = 0, float to = 1e9, int channel = 0) const
    {
        double sum = 0;
        int count = 0;
        for (int i = At(from); i < At(to); i++, count++)
            sum += static_cast<double>(heard[2 * i + channel]) * heard[2 * i + channel];
        return count ? static_cast<float>(std::sqrt(2 * sum / count)) : 0;
    }
    // How loud one tone is among others.
    float Tone(float hertz, float from = 0, float to = 1e9, int channel = 0) const
    {
        double sine = 0, cosine = 0;
        int count = 0;
        for (int i = At(from); i < At(to); i++, count++) {
            double phase = 2 * 3.14159265358979 * hertz * i / SoundFile::RATE;
            sine += heard[2 * i + channel] * std::sin(phase);
            cosine += heard[2 * i + channel] * std::cos(phase);
        }
        return count ? static_cast<float>(2 * std::sqrt(sine * sine + cosine * cosine) / count) : 0;
    }
    // The largest step between two samples: a click is one.
    float LargestStep(float from = 0, float to = 1e9) const
    {
        float largest = 0;
        for (int i = At(from) + 1; i < At(to); i++)
            largest = std::max(largest, std::abs(heard[2 * i] - heard[2 * i - 2]));
        return largest;
    }

private:
    int At(float seconds) const { return static_cast<int>(std::min<double>(seconds * 48000.0, Count())); }

    Mixer* mixer;
    std::vector<float> heard;
};
