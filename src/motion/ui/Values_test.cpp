/*
 * Checks widgets that hold a value: how touches, keys and calls from code change it, and what is
 * shown of it. The stage's tests place an asset, look a widget up in it and run frames between
 * input and check, since fingers and animations take effect as frames go by. A value set without
 * animation is checked at once.
 */
#include "motion/ui/TestWidgets.h"
#include "motion/ui/VxImageNumber.h"
#include "motion/ui/VxProgressBar.h"
#include "motion/ui/VxScrollBar.h"
#include "motion/ui/VxSlideBar.h"
#include "motion/ui/VxUpDownArrow.h"

#include <gtest/gtest.h>

struct MotionValues : testing::Test, WidgetStage {};

TEST(Blends, FollowTheirCurves)
{
    using enum VxBlendBase::BlendTypes;
    struct Case {
        VxBlendBase::BlendTypes type;
        float time, expected;
    };
    // Up is the time squared and Up2 its fourth power; Down and Down2 are the same from the other
    // end, as in 1 - 0.0625 = 0.9375. UpDown joins two halves: 2 * 0.25 * 0.25 = 0.125.
    for (auto [type, time, expected] :
         {Case{Linear, 0.55f, 0.55f}, Case{Up, 0.5f, 0.25f}, Case{Down, 0.5f, 0.75f}, Case{UpDown, 0.25f, 0.125f},
          Case{UpDown, 0.75f, 0.875f}, Case{Up2, 0.5f, 0.0625f}, Case{Down2, 0.5f, 0.9375f},
          Case{UpDown2, 0.25f, 0.03125f}, Case{Up, 1, 1}}) {
        VxBlendValue blend(type);
        blend.SetBlend(0, 1, 1);
        blend.SetCurrentBlendTime(time);
        EXPECT_FLOAT_EQ(expected, blend.CurrentValue());
    }
    VxBlendIntValue count(Linear);
    // Fractions are cut towards the start: 5.5 down from 10 gives 5, not 4. The last case spans
    // 4000000000, more than a 32 bit int holds, so the distance can't be taken as one.
    for (auto [start, end, time, expected] : {std::tuple(0, 10, 0.55f, 5),
                                              {10, 0, 0.55f, 5},
                                              {0, 10, 0.999f, 9},
                                              {0, 10, 1.0f, 10},
                                              {-2000000000, 2000000000, 0.5f, 0}}) {
        count.SetBlend(start, end, 1);
        count.SetCurrentBlendTime(time);
        EXPECT_EQ(expected, count.CurrentValue());
    }
}

TEST_F(MotionValues, SlidersFollowAFingerFromStepToStep)
{
    PlaceAll();
    Ref<VxSlideBar> slider = Widget<VxSlideBar>("OBJ_slider");
    ASSERT_TRUE(slider);
    EXPECT_EQ(50, slider->Value());
    EXPECT_NEAR(-420 / 360.0f, slider->MoveButton()->Motion()->GameObject()->Position().x, 0.01f);
    Hear(slider, VxUIHooks::ValueChangeStart, "starts");
    Hear(slider, VxUIHooks::ValueChangeEnd, "ends");

    Down({-420, -70});   // the knob
    Frames(2);
    EXPECT_EQ("starts ", Heard());
    EXPECT_EQ(50, slider->Value());
    // The finger stays down throughout, and each move sets out from -420 again. 30 units don't
    // reach the next step, 50 do, and far places give the ends.
    for (auto [x, value] : {std::pair(-390.0f, 50), {-370.0f, 75}, {-200.0f, 100}, {-700.0f, 0}, {-470.0f, 25}}) {
        Move({-420, -70}, {x, -70}, 2);
        Frames(2);
        EXPECT_EQ(value, slider->Value()) << x;
    }
    EXPECT_EQ("", Heard());
    // The finger was last at -470, where the value is 25. The 75 can only come from the place
    // where it is lifted.
    Up({-370, -70});   // while it moves
    Frames(3);
    EXPECT_EQ(75, slider->Value());
    EXPECT_EQ("ends ", Heard());

    Down({-300, -70});   // the track
    Frames(3);
    EXPECT_EQ(100, slider->Value());
    Move({-300, -70}, {-420, -70});   // and on without lifting the finger
    Frames(2);
    EXPECT_EQ(50, slider->Value());
    Up({-420, -70});
    Frames(3);
    EXPECT_EQ("starts ends ", Heard());

    VxRootManager::Instance()->UIManager().EnableKeyInput(true, 0);
    VxRootManager::Instance()->UIManager().SetCurrentInputUI(slider, 0);
    Press("Right");
    EXPECT_EQ(75, slider->Value());
}

TEST_F(MotionValues, ProgressRunsToItsNewValue)
{
    PlaceAll();
    Ref<VxProgressBar> bar = Widget<VxProgressBar>("OBJ_progress");
    ASSERT_TRUE(bar);
    // Counts the label's time in thirtieths of a second, which match the value here: a full bar
    // stands at 100.
    auto shown = [&] { return std::lround(bar->BarMotion()->CurrentLabelTime() * 30); };
    EXPECT_EQ(30, shown());
    bar->SetValue(80, true);
    EXPECT_EQ(30, shown());
    Frames(15);
    EXPECT_GT(shown(), 50);
    EXPECT_LT(shown(), 80);
    Frames(20);
    EXPECT_EQ(80, shown());
    bar->SetValue(150);
    EXPECT_EQ(100, bar->Value());
    EXPECT_EQ(100, shown());
    bar->SetRange(100, 0);
    EXPECT_EQ(100, shown()) << "without a range it is full";
}

TEST_F(MotionValues, ArrowsChangeANumberUpToItsEnds)
{
    PlaceAll();
    Ref<VxUpDownArrow> arrows = Widget<VxUpDownArrow>("OBJ_arrows");
    ASSERT_TRUE(arrows);
    Hear(arrows, VxUIHooks::ValueChangeUp, "up");
    Hear(arrows, VxUIHooks::ValueChangeDown, "down");
    Vector2 up{-350, -180}, down{-490, -180};
    Tap(up);
    Frames(15);
    EXPECT_EQ(3, arrows->Value());
    EXPECT_FALSE(arrows->UpButton()->Enable());
    EXPECT_EQ("Disable", arrows->UpButton()->Motion()->CurrentLabelName());
    Tap(up);
    Frames(15);
    EXPECT_EQ(3, arrows->Value());
    // Held for ninety frames the arrow changes nothing yet; the step to 2 comes when the finger is
    // lifted.
    Down(down);
    Frames(90);
    EXPECT_EQ(3, arrows->Value()) << "it doesn't repeat";
    Up(down);
    Frames(15);
    EXPECT_EQ(2, arrows->Value());
    EXPECT_TRUE(arrows->UpButton()->Enable());
    EXPECT_EQ("up down ", Heard());

    VxRootManager::Instance()->UIManager().EnableKeyInput(true, 0);
    VxRootManager::Instance()->UIManager().SetCurrentInputUI(arrows, 0);
    Press("Left");
    EXPECT_EQ(1, arrows->Value());
    arrows->SetEnableLoopValue(true);
    arrows->SetValue(3);
    Tap(up);
    EXPECT_EQ(0, arrows->Value());
    // With the ends in the wrong order both become 3, which leaves no step to take either way.
    arrows->SetRange(5, 3);
    EXPECT_EQ(3, arrows->Value());
    EXPECT_FALSE(arrows->UpButton()->Enable() || arrows->DownButton()->Enable());
}

TEST_F(MotionValues, NumbersShowTheirDigitsWhereTheyBelong)
{
    PlaceAll();
    Ref<VxImageNumber> number = Widget<VxImageNumber>("OBJ_number");
    ASSERT_TRUE(number);
    auto shown = [&] {
        std::string digits;
        // Digit 00 is the ones, so counting down gives the order seen on the screen, with a dash
        // for a hidden digit.
        for (int i = 3; i >= 0; i--) {
            auto digit = Find<VxObject>(root, "OBJ_number/OBJ_digit0" + std::to_string(i))->ChildMotion();
            digits += digit->Visible() ? std::to_string(digit->CurrentLabelFrame()) : "-";
        }
        return digits;
    };
    struct Case {
        int value, digit;
        const char* expected;
    };
    EXPECT_EQ("--42", shown());
    // With digit 0 a number takes the places it needs, up to four. With 3 it fills three, 42 as
    // 042, and stops at 999. The sign is dropped: -7 shows 7.
    for (auto [value, digit, expected] :
         {Case{0, 0, "---0"}, Case{9999, 0, "9999"}, Case{12345, 0, "9999"}, Case{42, 3, "-042"}, Case{1234, 3, "-999"},
          Case{-7, 0, "---7"}, Case{99999999, 0, "9999"}}) {
        number->SetDigit(digit);
        number->SetValue(value);
        EXPECT_EQ(expected, shown()) << value;
    }
    number->SetDigit(0);
    number->SetValue(42);
    Frames(1);
    auto middle = [&] {
        return Find<VxObject>(root, "OBJ_number/OBJ_digit00")->ChildMotion()->GameObject()->Position().x * 360 + 420;
    };
    // The four places lie 32 units apart, at -48, -16, 16 and 48. Two digits in the middle have
    // their ones at 16, on the left at -16.
    EXPECT_NEAR(16, middle(), 0.1f) << "two of four, in the middle";
    number->SetAlignType(VxUIAlignTypes::Left);
    EXPECT_NEAR(-16, middle(), 0.1f);

    number->SetValue(100, true);
    Frames(16);
    EXPECT_GT(number->CurrentValue(), 42);
    EXPECT_LT(number->CurrentValue(), 100);
    Frames(20);
    EXPECT_EQ("-100", shown());
    // The key is the place, not the figure: the ones show frame 7 while the tens keep their 5.
    number->SetCustomFrame({{0, 7}});
    number->SetValue(55);
    EXPECT_EQ("--57", shown());
}

TEST_F(MotionValues, DigitsComeAndGoOneByOne)
{
    // Out names no next label, unlike In and Loop, so a digit that has gone remains there.
    root = Place("textures atlas=common\nmotion root\n    label shown frames=0,60 next=shown\n"
                 "    object number motion=number\n        ui ImageNumber ObjectPrefix=digit Value=42 InDelayTime=0_2\n"
                 "motion number\n    label shown frames=0,60 next=shown\n"
                 "    object digit00 motion=digit\n    object digit01 motion=digit\n"
                 "motion digit\n    label In frames=0,6 next=Loop\n    label Loop frames=6,8 next=Loop\n"
                 "    label Out frames=8,14\n    object frames motion=frames\n"
                 "motion frames\n    label digits frames=0,10\n    plane plate textures=white size=20,20\n");
    auto digit = [&](int i) { return Find<VxObject>(root, "OBJ_digit0" + std::to_string(i))->ChildMotion(); };
    Frames(20);
    EXPECT_EQ("Loop In", digit(1)->CurrentLabelName() + " " + digit(0)->CurrentLabelName());
    Frames(10);
    EXPECT_EQ("Loop", digit(0)->CurrentLabelName());
    EXPECT_EQ(2, Find<VxObject>(root, "OBJ_digit00/OBJ_frames")->ChildMotion()->CurrentLabelFrame());
    Frames(60);
    EXPECT_EQ("Out", digit(0)->CurrentLabelName());
    Frames(30);
    EXPECT_EQ("Out", digit(1)->CurrentLabelName()) << "and stays away";
}

TEST_F(MotionValues, ScrollBarsAreDraggedWithoutAJump)
{
    PlaceAll();
    Ref<VxScrollBar> bar = Widget<VxScrollBar>("OBJ_bar");
    ASSERT_TRUE(bar);
    bar->SetValue(99);
    // The knob covers a quarter of the track, so its start can't go past 75.
    EXPECT_EQ(75, bar->Value()) << "the seen part stays on the track";
    bar->SetValue(25);
    // Off the knob's middle at -460, so a knob that jumped under the finger would change the
    // value.
    Vector2 knob{-480, -280};   // from -500 to -420
    Down(knob);
    Frames(2);
    EXPECT_NEAR(25, bar->Value(), 0.01f);
    // The knob's 80 units stand for a quarter of the range, so a way of 80 adds 25.
    Move(knob, knob + Vector2{80, 0});
    Frames(2);
    EXPECT_NEAR(50, bar->Value(), 1);
    Up(knob + Vector2{80, 0});
    Frames(2);
    EXPECT_FALSE(bar->IsDragged());
    bar->SetStepCount(4);
    // Four steps lie 25 apart, and 40 is nearer to 50 than to 25.
    bar->SetValue(40, true);
    Frames(40);
    EXPECT_EQ(50, bar->Value());
}
