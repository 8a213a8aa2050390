/*
 * Registers the sound classes and makes movies that start later use the mixer.
 */
#include "engine/audio/RegisterAudio.h"

#include "engine/audio/MovieMixer.h"
#include "engine/audio/SoundSource.h"
#include "engine/audio/SoundSystem.h"

void RegisterAudio()
{
    REGISTER(SoundSource);
    REGISTER(SoundSystem);
    MovieMixer::Connect();
}
