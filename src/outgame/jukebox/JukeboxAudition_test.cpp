/*
 * Tests the audition by what can be heard. The fixture starts the music, and Listen moves the
 * audition and the engine forward together in steps of a sixtieth of a second. The times expected
 * allow for the half second of waiting before each switch.
 */
#include "data/master/jukebox/MasterMusicContent.h"
#include "outgame/jukebox/JukeboxAudition.h"
#include "sound/TestSound.h"

#include <optional>

// "one" is the music, "two" the song.
struct JukeboxAuditionTest : SoundTest {
    JukeboxAuditionTest()
    {
        music.sheet_id = music.cue_id = "two";
        song.emplace(music);
        Start();
        sound->PlayBGM("one");
        Hear(0.5f);
    }
    void Listen(float seconds)
    {
        // Drops what was heard earlier, so that the checks that follow speak of this stretch
        // alone.
        ear->Forget();
        for (int i = 0; i < seconds * 60; i++) {
            song->Advance(1 / 60.0f);
            world.Frames(1);
        }
    }

    Master::MusicContent music;
    std::optional<JukeboxAudition> song;
};

TEST_F(JukeboxAuditionTest, TheMusicComesBackAfterAPause)
{
    song->Toggle();
    Listen(2);
    EXPECT_GT(Heard(OTHER_MUSIC, 1), 0.01f);
    EXPECT_LT(Heard(MUSIC, 1), 0.01f);
    float left = song->PartLeft();
    // Of the 2 seconds 0.5 went by waiting, so 1.5 were heard: 1 - 1.5 / 15 = 0.9.
    EXPECT_NEAR(0.9f, left, 0.01f);

    song->Toggle();
    Listen(2);
    EXPECT_GT(Heard(MUSIC, 1), 0.01f);
    EXPECT_LT(Heard(OTHER_MUSIC, 1), 0.01f);
    EXPECT_TRUE(song->IsPaused());
    EXPECT_EQ(left, song->PartLeft());

    song->Toggle();
    Listen(1.5f);
    EXPECT_NEAR(left - 1 / 15.0f, song->PartLeft(), 0.01f);   // it went on from there
}

TEST_F(JukeboxAuditionTest, PausedAtOnceTheSongNeverBegins)
{
    song->Toggle();
    // Shorter than the wait of 0.5 seconds, so the second toggle replaces the planned song with
    // the music.
    Listen(0.2f);
    song->Toggle();
    Listen(2);
    EXPECT_LT(Heard(OTHER_MUSIC), 0.01f);
    EXPECT_GT(Heard(MUSIC, 1), 0.01f);
}

TEST_F(JukeboxAuditionTest, EndsByItselfAndCanBeginAnew)
{
    song->Toggle();
    // The song ends after about 0.5 + 15 = 15.5 seconds, so it still plays here and is over 2
    // seconds later.
    Listen(15.3f);
    EXPECT_TRUE(song->IsPlaying());
    Listen(2);
    EXPECT_FALSE(song->IsPlaying() || song->IsPaused());
    EXPECT_EQ(1, song->PartLeft());
    EXPECT_GT(Heard(MUSIC, 1), 0.01f);
}

TEST_F(JukeboxAuditionTest, WhoGoesHearsTheMusicAgain)
{
    song->Toggle();
    Listen(1);
    song->StopAtOnce();
    Listen(1);
    // StopAtOnce leaves nothing planned, so Advance starts neither of them until ResumeBgm is
    // called.
    EXPECT_LT(Heard(MUSIC, 0.1f) + Heard(OTHER_MUSIC, 0.1f), 0.01f);
    song->ResumeBgm();
    Listen(1);
    EXPECT_GT(Heard(MUSIC, 0.5f), 0.01f);
}

// The song may be what plays already.
TEST_F(JukeboxAuditionTest, MusicThatIsTheSongItselfComesBack)
{
    // Takes the place of "one", so the saved music and the song are the same cue. What is heard at
    // the end is the music that came back.
    sound->PlayBGM("two");
    Hear(0.5f);
    song->Toggle();
    Listen(1);
    song->Toggle();
    Listen(2);
    EXPECT_GT(Heard(OTHER_MUSIC, 1), 0.01f);
}

TEST(JukeboxAuditionTime, ReadsMinutesAndSeconds)
{
    EXPECT_EQ(65, JukeboxAudition::SecondsOf("1:05"));
    EXPECT_EQ(65, JukeboxAudition::SecondsOf("01:05"));
    // "1:75" fails because its seconds exceed 59, and "1:05:00" because what follows the first
    // colon is no number.
    for (const char* other : {"", "5", "1:", ":5", "1:05:00", "1:75", "soon"})
        EXPECT_EQ(0, JukeboxAudition::SecondsOf(other)) << other;
}
