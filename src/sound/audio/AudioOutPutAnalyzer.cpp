/*
 * Measures the peaks of the whole mix and the spectrum of one attached source once per update. The
 * mixer's thread writes samples into a ring that the update reads under a lock, while the spectrum
 * is computed from samples asked of the source itself. Nothing is measured until Initialize has
 * been called, and attaching a source before that has no effect.
 */
#include "sound/audio/AudioOutPutAnalyzer.h"

#include "engine/audio/SoundSource.h"
#include "engine/audio/SoundSystem.h"
#include "sound/audio/AudioManager.h"

#include <complex>

BusAnalyzer::BusAnalyzer(Mixer& mixer) : system(SoundSystem::Instance())
{
    // The callback holds this object's address, so the destructor has to take it back while the
    // mixer still exists.
    mixer.Hear([this](std::span<const float> samples) { Hear(samples); });
}

BusAnalyzer::~BusAnalyzer()
{
    if (system)
        SoundSystem::Instance()->Mixer().Hear(nullptr);
}

void BusAnalyzer::Hear(std::span<const float> samples)
{
    std::lock_guard guard(lock);
    for (float sample : samples) {
        heard[next] = sample;
        next = (next + 1) % heard.size();
    }
}

float BusAnalyzer::GetPeakLevel(int bus, int channel) const
{
    std::lock_guard guard(lock);
    float peak = 0;
    // Left and right alternate, so each channel is every second value: 1024 of the 2048. Any other
    // bus or channel gives 0.
    if (bus == 0 && (channel == 0 || channel == 1))
        for (size_t i = channel; i < heard.size(); i += 2)
            peak = std::max(peak, std::abs(heard[i]));
    return peak;
}

Ref<AudioOutPutAnalyzer> AudioOutPutAnalyzer::Instance()
{
    if (!instance) {
        auto object = SceneObject::Create("AudioOutPutAnalyzer", AudioManager::Instance()->sceneObject);
        instance = object->AddComponent<AudioOutPutAnalyzer>();
    }
    return instance;
}

void AudioOutPutAnalyzer::Initialize()
{
    if (!busAnalyzer)
        busAnalyzer = std::make_unique<BusAnalyzer>(SoundSystem::Instance()->Mixer());
}

void AudioOutPutAnalyzer::Destroy()
{
    busAnalyzer = nullptr;
    attached = nullptr;
}

void AudioOutPutAnalyzer::AttachToAnalyzer(Ref<SoundSource> source)
{
    if (source && instance && instance->busAnalyzer)
        instance->attached = source;
}

void AudioOutPutAnalyzer::DetachFromAnalyzer(Ref<SoundSource> source)
{
    // Only the attached source can detach itself, so a late call for an earlier one doesn't cut
    // off its successor.
    if (instance && instance->attached == source)
        instance->attached = nullptr;
}

void AudioOutPutAnalyzer::Update()
{
    if (!busAnalyzer)
        return;
    UpdateBusInfo();
    UpdateSpectrumLine();
}

void AudioOutPutAnalyzer::UpdateBusInfo()
{
    PeakLevelL = busAnalyzer->GetPeakLevel(0, 0);
    PeakLevelR = busAnalyzer->GetPeakLevel(0, 1);
    DBL = 10 * std::log10(PeakLevelL);
    DBR = 10 * std::log10(PeakLevelR);
}

// The fast Fourier transform of every `step`-th value.
static void Transform(const float* samples, std::complex<float>* result, int count, int step)
{
    if (count == 1) {
        *result = *samples;
        return;
    }
    // Splits into even and odd places, so count must be a power of two: 4 values give 0, 2 and 1,
    // 3.
    int half = count / 2;
    Transform(samples, result, half, 2 * step);
    Transform(samples + step, result + half, half, 2 * step);
    for (int i = 0; i < half; i++) {
        // Both halves are read before either is overwritten, which lets the result be combined in
        // place.
        std::complex<float> even = result[i];
        float turn = -2 * PI * static_cast<float>(i) / static_cast<float>(count);
        std::complex<float> odd = std::polar(1.0f, turn) * result[i + half];
        result[i] = even + odd;
        result[i + half] = even - odd;
    }
}

void AudioOutPutAnalyzer::UpdateSpectrumLine()
{
    spectrumLevels = {};
    if (!attached)
        return;
    constexpr int COUNT = 1024, TONES = COUNT / 2 / SpectrumAnalyzerBands;
    std::array<float, COUNT> samples{};
    attached->AddTo(samples);
    for (int i = 0; i < COUNT; i++)   // fades in and out, or its ends would sound
        samples[i] *= 0.5f - 0.5f * std::cos(2 * PI * static_cast<float>(i) / COUNT);
    std::array<std::complex<float>, COUNT> tones;
    Transform(samples.data(), tones.data(), COUNT, 1);
    // The upper half only mirrors the lower for real samples. With TONES at 4, tone 10 falls into
    // band 2, which keeps its loudest. A steady full sine on a tone reaches 256 after the window,
    // and times 4 / 1024 that is 1.
    for (int i = 0; i < COUNT / 2; i++)
        spectrumLevels[i / TONES] = std::max(spectrumLevels[i / TONES], std::abs(tones[i]) * 4 / COUNT);
}
