// Tells how loud the mix is and which pitches a source has, for whoever draws it. Somebody must ask for it: it costs
// time.
//
//     AudioOutPutAnalyzer::Instance()->Initialize();
#pragma once

#include "engine/scene/Component.h"

#include <array>
#include <mutex>
#include <span>

class Mixer;
class SoundSource;

// Keeps what was mixed last.
class BusAnalyzer {
public:
    explicit BusAnalyzer(Mixer& mixer);
    ~BusAnalyzer();

    float GetPeakLevel(int bus, int channel) const;   // bus 0 is the whole mix, and the only one

private:
    void Hear(std::span<const float> samples);   // on the mixer's thread

    Ref<Component> system;   // which has the mixer
    mutable std::mutex lock;
    std::array<float, 2048> heard{};   // 21 milliseconds
    size_t next = 0;
};

class AudioOutPutAnalyzer final : public Component {
public:
    static constexpr int SpectrumAnalyzerBands = 128;   // of equal width, up to 24,000 hertz

    static Ref<AudioOutPutAnalyzer> Instance();
    void Initialize();
    void Destroy();   // it listens no more

    // One source at a time: the spectrum is its own.
    static void AttachToAnalyzer(Ref<SoundSource> source);
    static void DetachFromAnalyzer(Ref<SoundSource> source);

    const std::array<float, SpectrumAnalyzerBands>& SpectrumLevels() const { return spectrumLevels; }
    float PeakLevelL = 0, PeakLevelR = 0;   // 1 is as loud as it gets
    float DBL = 0, DBR = 0;

private:
    void Update() override;
    void OnDestroy() override { Destroy(); }
    void UpdateBusInfo();
    void UpdateSpectrumLine();

    static inline Ref<AudioOutPutAnalyzer> instance;

    std::unique_ptr<BusAnalyzer> busAnalyzer;
    Ref<SoundSource> attached;
    std::array<float, SpectrumAnalyzerBands> spectrumLevels{};
};
