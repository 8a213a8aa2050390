// The same battle, every time: those in content/battles are played anew and compared with what was recorded of them, event by
// event. When a rule changes on purpose, RECORD_BATTLES=1 ./test RecordedBattles writes them anew; read the difference.
#include "TestPlayingGame.h"
#include "engine/scene/Assets.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/PlainBattle.h"

#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>
#include <gtest/gtest.h>

using std::filesystem::path;

// Files() finds the battles and Play() fights one of them from its beginning; each call makes a
// new PlainBattle, so nothing is carried over from one run to the next.
struct RecordedBattles : testing::Test, PlayingGame {
    static std::vector<path> Files()
    {
        std::vector<path> files;
        for (const auto& entry : std::filesystem::directory_iterator("content/battles"))
            if (entry.path().extension() == ".battle")
                files.push_back(entry.path());
        // A directory is listed in no particular order. Sorted, the files have the same front() in
        // each run, and some tests below use just that one.
        std::sort(files.begin(), files.end());
        return files;
    }
    static std::string Play(const path& file, float frameSeconds = 1.0f / 60, float speed = 1)
    {
        PlainBattle battle(ReadBattle(Assets::ReadFile(file)));
        EXPECT_TRUE(battle.Play(frameSeconds, speed)) << file << " doesn't come to an end";
        return battle.course;
    }
};

// A function of its own, so that the test after the next can hand it a wrong course and expect the
// failure.
static void ExpectCourse(const std::string& recorded, const std::string& course) { EXPECT_EQ(recorded, course); }

TEST_F(RecordedBattles, GoAsTheyWent)
{
    // A copy, because replace_extension() changes the path itself: x.battle becomes x.course.
    for (path file : Files()) {
        SCOPED_TRACE(file);
        std::string course = Play(file);
        path record = file.replace_extension(".course");
        // Any value of the variable counts, even an empty one. The stream is a temporary and
        // closes at the end of this statement, so the whole record is in the file before it is
        // read below; the comparison then agrees with what was just written.
        if (std::getenv("RECORD_BATTLES"))
            std::ofstream(record) << course;
        ExpectCourse(Assets::ReadFile(record), course);
    }
}

// So that a comparison that always agrees is noticed.
TEST_F(RecordedBattles, AreNotLikeOneWithAnotherHash)
{
    std::string course = Play(Files().front()), other = course;
    // The mark is seven characters long, so this is the first one behind it. A 0 becomes 1 and
    // anything else becomes 0, so the two courses differ in exactly one character. The course must
    // contain the mark, or the position means nothing.
    char& digit = other[other.find(" ----- ") + 7];
    digit = digit == '0' ? '1' : '0';
    EXPECT_NONFATAL_FAILURE(ExpectCourse(other, course), "Expected equality");
}

TEST_F(RecordedBattles, DontDependOnHowFastTheyAreDrawn)
{
    // The standard is a sixtieth of a second at single speed. Against it stand longer and shorter
    // frames, double and fourfold speed, and frames of a whole second, in which much happens at
    // once.
    for (const path& file : Files()) {
        std::string course = Play(file);
        EXPECT_EQ(course, Play(file, 1.0f / 30)) << file;
        EXPECT_EQ(course, Play(file, 1.0f / 30, 4)) << file;
        EXPECT_EQ(course, Play(file, 1.0f / 144, 2)) << file;
        EXPECT_EQ(course, Play(file, 1)) << file;
    }
}

TEST_F(RecordedBattles, GoOtherwiseWithAnotherSeed)
{
    // The line break before the seed keeps it on a line of its own even if the file doesn't end
    // with one.
    std::string text = Assets::ReadFile(Files().front()) + "\nseed 4711\n";
    PlainBattle other(ReadBattle(text));
    other.Play();
    EXPECT_NE(Play(Files().front()), other.course);
}

TEST_F(RecordedBattles, AreRefusedByTheLineThatIsWrong)
{
    // A text that is accepted gives an empty string, which matches none of the messages below.
    // Exceptions of another type aren't caught here and fail the test themselves.
    auto problemOf = [](const std::string& text) -> std::string {
        try {
            ReadBattle(text);
        } catch (const BattleFileError& error) {
            return error.what();
        }
        return "";
    };
    // The wrong line is the second here, to show that lines are counted from 1 and that a good
    // line before it doesn't matter.
    EXPECT_EQ("line 2: nobody knows the unit 999999", problemOf("seed 1\nunit 999999"));
    EXPECT_EQ("line 1: the master data have no enemy 5", problemOf("wave 5"));
    EXPECT_EQ("line 1: 'x' is no number", problemOf("unit 100101 level=x"));
    EXPECT_EQ("line 1: a tap has step and wave, but no 'frame'", problemOf("tap 100101 frame=5"));
    EXPECT_EQ("line 1: there is no 'speed'; there are seed, limit, unit, wave, quest, auto and tap", problemOf("speed 2"));
}
