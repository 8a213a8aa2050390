/*
 * Plays a streamed tone through SDL drivers chosen by environment variables: one that writes the
 * mix to a file, one that doesn't exist, and one whose file can't be written. In each case the
 * sound has to end by itself, whoever pulls the mix.
 */
#include "engine/audio/TestSounds.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

#include <thread>

// Plays one second to a device of this kind, in real time. Answers how long the sound lasted.
static double PlayTo(const char* driver, const std::string& folder, const std::string& output)
{
    // Set before the mixer is made, since its device starts SDL's audio, which reads them.
    setenv("SDL_AUDIODRIVER", driver, 1);
    setenv("SDL_DISKAUDIOFILE", output.c_str(), 1);
    TestWorld world;
    Mixer mixer(true);
    TestSheet::Write(folder + "/test", {{{.name = "tone", .isStreamed = true}, 0.5f}});
    Ref<Voice> voice;
    {
        // The sheet's pointer ends with this block, so the voice has to do without it.
        auto sheet = CueSheet::Load("test", folder + "/test.acb", folder + "/test.awb");
        voice = mixer.Prepare({sheet, sheet->Find("tone")});
    }
    voice->Start();
    double seconds = 0;
    // Gives up after 5 seconds, so a sound that never ends fails the test instead of hanging it.
    for (; voice && seconds < 5; seconds += 0.01) {
        mixer.Update(0.01f);
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    unsetenv("SDL_AUDIODRIVER");
    return seconds;
}

TEST(SoundDevice, PullsTheMixAsItNeedsIt)
{
    TestFolder folder;
    EXPECT_LT(PlayTo("disk", folder.path, folder.path + "/heard"), 3);
    std::ifstream file(folder.path + "/heard", std::ios::binary);
    float loudest = 0;
    // The driver writes the samples as they are, so the file is plain floats.
    for (float sample; file.read(reinterpret_cast<char*>(&sample), sizeof sample);)
        loudest = std::max(loudest, std::abs(sample));
    EXPECT_NEAR(0.5f, loudest, 0.05f);
}

TEST(SoundDevice, SoundsEndWithoutOneOrWithABrokenOne)
{
    TestFolder folder;
    // Here the frames pull 480 samples in each round, and half a second takes about 50 of them.
    EXPECT_NEAR(0.5, PlayTo("none such", folder.path, ""), 0.2);
    // Every write to /dev/full fails as on a full disk, so the device is lost and the frames have
    // to take over.
    EXPECT_NEAR(0.5, PlayTo("disk", folder.path, "/dev/full"), 0.2);
}
