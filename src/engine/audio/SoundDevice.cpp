/*
 * Plays the source on SDL's default output, whose thread calls it for samples. Opening happens
 * only in Update: the event watch just raises a flag, which Update takes down when it tries. The
 * flag is up from the start, so the first Update opens the device.
 */
#include "engine/audio/SoundDevice.h"

#include "engine/app/Clock.h"
#include "engine/audio/SoundFile.h"
#include "engine/base/Log.h"

#include <SDL.h>

#include <bit>

static int NoticeDevice(void* hasCome, SDL_Event* event)
{
    // A watch can be called on another thread, hence the atomic flag. Microphones don't count.
    if (event->type == SDL_AUDIODEVICEADDED && !event->adevice.iscapture)
        *static_cast<std::atomic<bool>*>(hasCome) = true;
    return 0;
}

SoundDevice::SoundDevice(Source source) : source(std::move(source))
{
    SDL_InitSubSystem(SDL_INIT_AUDIO);
    SDL_AddEventWatch(NoticeDevice, &hasCome);
}

SoundDevice::~SoundDevice()
{
    SDL_DelEventWatch(NoticeDevice, &hasCome);
    Close();
    if (SDL_WasInit(SDL_INIT_AUDIO))
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void SoundDevice::Open()
{
    SDL_AudioSpec wanted{};
    wanted.freq = SoundFile::RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    // Rounded up to a power of two: 20 ms are 960 samples, which become 1,024, so the latency is
    // 21 ms.
    wanted.samples = static_cast<Uint16>(std::bit_ceil(static_cast<unsigned>(buffering * SoundFile::RATE / 1000)));
    wanted.userdata = this;
    wanted.callback = [](void* device, Uint8* bytes, int length) {
        // A stereo sample is two floats, 8 bytes, so 8,192 bytes ask for 1,024.
        static_cast<SoundDevice*>(device)->source(reinterpret_cast<float*>(bytes), length / 8);
    };
    id = SDL_OpenAudioDevice(nullptr, false, &wanted, nullptr, 0);
    latency = wanted.samples * 1000 / SoundFile::RATE;
    openedAt = Clock::RealNow();
    // SDL opens devices paused, so this call is also what starts them.
    if (id)
        SDL_PauseAudioDevice(id, isPaused);
    else
        Log::Warning(std::string("there is no sound: ") + SDL_GetError());
}

void SoundDevice::Close()
{
    if (id)
        SDL_CloseAudioDevice(id);
    id = 0;
}

bool SoundDevice::Update()
{
    if (id && SDL_GetAudioDeviceStatus(id) == SDL_AUDIO_STOPPED) {
        Log::Warning("the sound device has gone");
        Close();
        if (Clock::RealNow() > openedAt + 1)   // else it is broken, and would be so again
            hasCome = true;                    // perhaps there is another one
    }
    // The flag is taken before the attempt, so a failed one isn't repeated in each frame but waits
    // for the next device.
    if (!id && hasCome.exchange(false))
        Open();
    return id;
}

void SoundDevice::Pause(bool on)
{
    isPaused = on;
    if (id)
        SDL_PauseAudioDevice(id, on);
}
