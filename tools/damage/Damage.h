// Feeds readers of outside data with damaged inputs, made from good ones, under the sanitizers: `./test damage`.
//
//     {"bundles", SampleBundles, [](const std::string& bytes) { Bundle::Read(bytes); }}
//
// A reader may refuse an input by any exception but a lack of memory. It must come to an end, and give back what it
// took.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

using Inputs = std::vector<std::string>;

struct DamagedReader {
    std::string name;
    std::function<Inputs()> good;
    std::function<void(const std::string& bytes)> read;
    std::function<void(std::string& bytes)> seal = nullptr;   // corrects checksums, which would hide all behind them
};

// The same ones for the same seed.
class Chance {
public:
    explicit Chance(uint64_t seed) : state(seed) {}

    uint64_t Next()
    {
        uint64_t number = state += 0x9e3779b97f4a7c15;   // SplitMix64
        number = (number ^ number >> 30) * 0xbf58476d1ce4e5b9;
        number = (number ^ number >> 27) * 0x94d049bb133111eb;
        return number ^ number >> 31;
    }
    size_t Below(size_t limit) { return limit ? Next() % limit : 0; }
    bool Is(int percent) { return Below(100) < static_cast<size_t>(percent); }

private:
    uint64_t state;
};

std::string Damage(const Inputs& good, Chance& chance);

struct DamageRun {
    int64_t count = 1'000'000;
    uint64_t seed = 1;
};
// Ends the program at the first fault, and leaves the input behind. An interrupted run tells how far it came.
void RunDamaged(const DamagedReader& reader, const DamageRun& run);
void ReadOnce(const DamagedReader& reader, const std::string& file);   // one that was left behind

// By kind; each asks for what it needs: a booted game, a server.
std::vector<DamagedReader> FileReaders();
std::vector<DamagedReader> AnswerReaders();
std::vector<DamagedReader> ServerReaders();
