/*
 * Feeds touches, keys and text into Input as a window would, freezes them with BeginFrame and
 * checks what that frame shows. Input keeps one state for the whole program, so the fixture resets
 * it before each test. The touch tests read a frame as one string; the others ask the getters
 * themselves.
 */
#include "engine/input/Input.h"

#include <gtest/gtest.h>

// Goes on by one frame and writes each touch as finger, phase and whole x: finger 0 beginning at x
// 10 is "0began10 ". No touches give an empty string.
static std::string TouchesOfNextFrame()
{
    // Indexed by Touch::Phase, so the order must be the same.
    static const char* const PHASES[] = {"began", "moved", "stays", "ended", "cancelled"};
    Input::BeginFrame();
    std::string seen;
    for (const Touch& touch : Input::Touches())
        seen += std::to_string(touch.fingerId) + PHASES[touch.phase] + std::to_string(int(touch.position.x)) + " ";
    return seen;
}

class InputTest : public testing::Test {
    void SetUp() override { Input::Reset(); }
};

TEST_F(InputTest, APressAndAReleaseWithinOneFrameReachTheGameInTwo)
{
    Input::FingerDown(0, {10, 0});
    // Never seen: the touch is shown beginning at 10, and by the next frame it has ended at 30.
    Input::FingerMove(0, {20, 0});
    Input::FingerUp(0, {30, 0});
    Input::FingerDown(0, {40, 0});   // and once more
    EXPECT_EQ("0began10 ", TouchesOfNextFrame());
    EXPECT_EQ("0ended30 ", TouchesOfNextFrame());
    EXPECT_EQ("0began40 ", TouchesOfNextFrame());
    EXPECT_EQ("0stays40 ", TouchesOfNextFrame());
}

TEST_F(InputTest, EveryTouchEndsAlsoWhenItIsCancelledOrItsReleaseIsLost)
{
    Input::FingerDown(3, {10, 0});
    EXPECT_EQ("3began10 ", TouchesOfNextFrame());
    // A second press without a release ends the old touch first, where it last was, and begins the
    // new one a frame later.
    Input::FingerDown(3, {20, 0});
    EXPECT_EQ("3ended10 ", TouchesOfNextFrame());
    EXPECT_EQ("3began20 ", TouchesOfNextFrame());
    Input::CancelFingers();
    EXPECT_EQ("3cancelled20 ", TouchesOfNextFrame());
    EXPECT_EQ("3ended20 ", TouchesOfNextFrame());
    EXPECT_EQ("", TouchesOfNextFrame());
}

TEST_F(InputTest, WithoutMultiTouchOneFingerCountsAtATime)
{
    Input::SetMultiTouch(false);
    Input::FingerDown(0, {10, 0});
    Input::FingerDown(1, {20, 0});
    EXPECT_EQ("0began10 ", TouchesOfNextFrame());
    Input::FingerUp(0, {10, 0});
    // Finger 1 came down while finger 0 was counting, so it stays ignored after that one is gone.
    // Finger 2 comes down after the release and counts.
    Input::FingerMove(1, {21, 0});
    Input::FingerDown(2, {30, 0});
    EXPECT_EQ("0ended10 ", TouchesOfNextFrame());
    EXPECT_EQ("2began30 ", TouchesOfNextFrame());
}

TEST_F(InputTest, KeysKeepTheirPlaceAmongTheTypedText)
{
    Input::TypeText("a");
    Input::TypeText("b");
    // A key closes the text before it: "c" has to wait for the next frame, or Backspace would seem
    // to come after it.
    Input::PressKey("Backspace");
    Input::TypeText("c");
    Input::PressKey("Escape");
    Input::Compose("か");
    Input::PressKey("Return");   // the input method's
    Input::BeginFrame();
    EXPECT_EQ("ab", Input::TypedText());
    EXPECT_TRUE(Input::IsKeyPressed("Backspace"));
    EXPECT_FALSE(Input::IsBackPressed());
    Input::BeginFrame();
    EXPECT_EQ("c", Input::TypedText());
    EXPECT_TRUE(Input::IsBackPressed());
    Input::BeginFrame();
    EXPECT_FALSE(Input::IsKeyPressed("Return"));
    EXPECT_EQ("か", Input::ComposingText());
}

TEST_F(InputTest, HeldKeysLeadInTheirDirectionUntilTheyAreReleased)
{
    auto next = [] {
        Input::BeginFrame();
        return std::string(Input::IsButtonDown("Submit") ? "down " : "") + (Input::IsButtonUp("Submit") ? "up " : "") +
               std::to_string(static_cast<int>(Input::Axis("Horizontal")));
    };
    Input::HoldKey("Left");
    Input::HoldKey("Return");
    Input::ReleaseKey("Return");
    EXPECT_EQ("down -1", next()) << "however short the stroke was";
    EXPECT_EQ("up -1", next());
    // Left is still held, so -1 and 1 make 0.
    Input::HoldKey("Right");
    EXPECT_EQ("0", next());
    Input::ReleaseKey("Left");
    EXPECT_EQ("1", next());
    Input::ReleaseKeys();
    EXPECT_EQ("0", next());
}
