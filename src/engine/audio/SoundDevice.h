// The device that plays the mix. There may be none, and it may come and go while the program runs.
#pragma once

#include <atomic>
#include <cstdint>
#include <functional>

class SoundDevice {
public:
    using Source = std::function<void(float* samples, int count)>;   // stereo; it is called on the device's thread

    explicit SoundDevice(Source source);
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;

    // Whether something plays the mix. Looks after a device that went away, or that came.
    bool Update();
    void Pause(bool on);
    int Latency() const { return id ? latency : -1; }   // as it was opened; -1 without a device

    // How long a sound takes to the player's ear, in milliseconds. It counts from the next opening.
    static inline int buffering = 20;

private:
    void Open();
    void Close();

    const Source source;
    uint32_t id = 0;   // 0: none
    int latency = 0;
    double openedAt = 0;
    bool isPaused = false;
    std::atomic<bool> hasCome = true;   // a device was plugged in
};
