/*
 * Tests the player with small generated movies, mostly by calling Update with a fixed step of a
 * sixtieth of a second. The pictures grow brighter by 8 with each number, so brightness tells
 * which one was decoded. The cases follow the clock through pausing, speed, seeking, looping and
 * joined files, then feed it unreadable and damaged files. One case runs on the worker threads
 * instead of the simulated clock.
 */
#include "engine/movie/MoviePlayer.h"

#include "engine/app/TestWait.h"
#include "engine/base/Log.h"
#include "engine/movie/TestMovie.h"
#include "engine/scene/Assets.h"

#include <gtest/gtest.h>

static constexpr float FRAME = 1.0f / 60;

static void Play(MoviePlayer& player, int frames)
{
    for (int i = 0; i < frames; i++)
        player.Update(FRAME);
}

// Turns the luma of the first pixel, 16 to 235, into 0 to 255: 153 gives 137 * 255 / 219 = 159.
// Asking also marks the picture as seen, so a second call for the same one answers -1.
static int Brightness(MoviePlayer& player)
{
    const MoviePicture* picture = player.NewPicture();
    return picture ? (picture->planes[0].pixels[0] - 16) * 255 / 219 : -1;
}

TEST(MoviePlayer, PlaysToItsEndOnTheClock)
{
    TestMovies movies;
    MoviePlayer player;
    player.SetFile(movies.Make("movie", 30));
    player.Prepare();
    EXPECT_EQ(MovieStatus::PREPARING, player.Status());
    Play(player, 10);
    ASSERT_EQ(MovieStatus::READY, player.Status());
    EXPECT_EQ(0, player.FrameNumber());
    EXPECT_EQ(30, player.Info()->totalFrames);
    EXPECT_EQ(30, player.Info()->rateNumerator);
    EXPECT_EQ(1, player.Info()->rateDenominator);

    player.Start();
    // 41 steps make 0.683 seconds, between picture 20, due at 0.667, and picture 21, due at 0.7.
    Play(player, 41);
    EXPECT_EQ(20, player.FrameNumber());
    EXPECT_NEAR(160, Brightness(player), 4);   // nobody had looked before
    EXPECT_EQ(-1, Brightness(player));         // it is no new picture
    player.Pause(true);
    Play(player, 100);
    EXPECT_EQ(20, player.FrameNumber());
    player.Pause(false);
    player.SetSpeed(2);
    // At double speed nine steps add 0.3 seconds. At 0.983 the last picture is still showing, and
    // the tenth step passes the end at 1.0.
    Play(player, 9);
    EXPECT_EQ(MovieStatus::PLAYING, player.Status());
    Play(player, 1);
    EXPECT_EQ(MovieStatus::PLAY_END, player.Status());
    EXPECT_EQ(29, player.FrameNumber());
    EXPECT_NEAR(232, Brightness(player), 4);

    // Start from PLAY_END opens the movie anew, and the first update already shows the wanted
    // picture.
    player.SetSeekPosition(25);
    player.Start();
    Play(player, 1);
    EXPECT_EQ(25, player.FrameNumber());
    EXPECT_NEAR(200, Brightness(player), 4);
}

TEST(MoviePlayer, DecodesAheadOnOtherThreads)
{
    TestMovies movies;
    Clock::Simulate(false);
    MoviePlayer player;
    player.SetFile(movies.Make("movie", 20));
    player.Start();
    int seen = 0;
    EXPECT_TRUE(WaitFor([&] {
        player.Update(FRAME);
        if (int brightness = Brightness(player); brightness >= 0) {
            seen++;
            EXPECT_NEAR(8 * player.FrameNumber(), brightness, 4);
        }
        return player.Status() == MovieStatus::PLAY_END;
    }));
    // No picture is dropped when the workers lag: Advance holds the clock at most one picture past
    // the current one.
    EXPECT_EQ(20, seen);
}

TEST(MoviePlayer, LoopsUntilItIsToldToEnd)
{
    TestMovies movies;
    MoviePlayer player;
    player.SetFile(movies.Make("movie", 3));
    player.Prepare();
    Play(player, 1);
    player.SetLooping(true);
    player.Start();
    // 60 steps are one second or 30 pictures, which makes ten rounds of three.
    Play(player, 60);
    EXPECT_EQ(MovieStatus::PLAYING, player.Status());
    EXPECT_EQ(30, player.FrameNumber());
    EXPECT_EQ(10, player.FinishedFiles());
    EXPECT_EQ(0, player.FrameInFile());
    player.SetLooping(false);
    // Pictures 31 and 32 finish the round that has begun. It ends at 1.1 seconds: five steps reach
    // 1.083, two more pass it.
    Play(player, 5);
    EXPECT_EQ(MovieStatus::PLAYING, player.Status());
    Play(player, 2);
    EXPECT_EQ(MovieStatus::PLAY_END, player.Status());
    EXPECT_EQ(32, player.FrameNumber());
}

struct HeardSound : MovieSound {
    void Write(int track, const std::vector<float>& samples) override
    {
        heard[track].insert(heard[track].end(), samples.begin(), samples.end());
    }
    void SetVolume(int track, float volume) override { volumes[track] = volume; }

    std::vector<float> heard[3];
    float volumes[3] = {};
};

TEST(MoviePlayer, JoinsAnIntroWithWhatRepeatsAfterIt)
{
    TestMovies movies;
    auto sound = std::make_shared<HeardSound>();
    // The test keeps its own pointer to the sound, so what was written can be examined after the
    // player is gone.
    MovieSound::make = [&] { return sound; };
    {
        MoviePlayer player;
        player.SetVolume(1, 0.5f);
        player.SetFile(movies.Make("intro", 5, {.width = 64, .height = 48, .soundTracks = 2}),
                       movies.Make("repeated", 9, {.width = 32, .height = 32, .soundTracks = 2}));
        player.Start();
        Play(player, 1);
        // Two steps to a picture: at i = 28 it is number 14, and (14 - 5) % 9 = 0 begins the
        // second round of the repeated file.
        for (int i = 0; i < 100; i++) {
            ASSERT_EQ(i / 2, player.FrameNumber());
            ASSERT_EQ(i / 2 < 5 ? 64 : 32, player.Info()->width);
            ASSERT_EQ(i / 2 < 5 ? i / 2 : (i / 2 - 5) % 9, player.FrameInFile());
            Play(player, 1);
        }
    }
    // Puts the plain sound back, for the movies of later tests.
    MovieSound::make = [] { return std::make_shared<MovieSound>(); };

    // Two tracks, as long as the pictures, without a gap where files join.
    EXPECT_EQ(0.5f, sound->volumes[1]);
    for (int track : {0, 1}) {
        const std::vector<float>& heard = sound->heard[track];
        // A picture lasts 1600 samples of two channels, and 41 pictures are the intro and four
        // whole rounds: 5 + 4 * 9.
        ASSERT_GE(heard.size(), 2u * 1600 * 41);
        for (size_t i = 0; i < 2 * 1600 * 41; i += 200) {
            // Looks at 100 stereo samples at a time. A silent stretch where files join, or swapped
            // tracks, would miss the expected 0.2 or 0.4 by more than the tolerance.
            float loudest = *std::max_element(&heard[i], &heard[i + 200]);
            EXPECT_NEAR(0.2f * (track + 1), loudest, 0.08f) << "sample " << i / 2 << " of track " << track;
        }
    }
}

TEST(MoviePlayer, EndsAsAnErrorWhenAFileIsUnreadable)
{
    TestMovies movies;
    std::string good =
        Assets::ReadFile(movies.Make("good", 30, {.width = 64, .height = 48, .hasAlpha = true, .soundTracks = 1}));
    std::vector<std::string> files = {movies.path + "/missing", movies.path, movies.Write("empty", ""),
                                      movies.Write("text", "no movie at all"),
                                      movies.Write("short", good.substr(0, good.size() / 2))};
    for (const std::string& file : files) {
        MoviePlayer player;
        player.SetFile(file);
        int errors = Log::ErrorCount();
        player.Start();
        Play(player, 100);
        EXPECT_EQ(MovieStatus::ERROR, player.Status()) << file;
        // Once the status is ERROR, Update does nothing more, so the error is logged once however
        // long the test goes on.
        EXPECT_EQ(errors + 1, Log::ErrorCount());
    }

    // Wherever the damage is, the movie ends and nothing worse happens.
    for (size_t i = 0; i < good.size(); i += 1 + good.size() / 150) {
        // Flips four bytes at a time, at no more than 150 places spread over the file.
        std::string damaged = good;
        for (size_t j = i; j < std::min(i + 4, good.size()); j++)
            damaged[j] = static_cast<char>(damaged[j] ^ 0xFF);
        MoviePlayer player;
        player.SetFile(movies.Write("damaged", damaged));
        player.Start();
        // Relies on the order of MovieStatus, where PLAY_END and ERROR come after PLAYING.
        for (int frame = 0; frame < 200 && player.Status() < MovieStatus::PLAY_END; frame++) {
            Play(player, 1);
            // Without this call a simulated run would decode no pictures, and the damage would
            // reach the file reader alone.
            player.NewPicture();
        }
        EXPECT_TRUE(player.Status() == MovieStatus::PLAY_END || player.Status() == MovieStatus::ERROR) << "byte " << i;
    }
}
