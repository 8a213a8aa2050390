/*
 * Plays touches, keys, rays and the mouse against widgets on a stage, lets frames pass and checks
 * what the widgets did. A hook that was given a word adds it to a log when it runs; reading the
 * log returns the words in order and empties it, so an expectation covers what happened since the
 * last reading. Label names and states are checked beside it. The frame counts give labels time to
 * play out, so the steps depend on their order and length. Towards the end come widgets at rest,
 * widgets that lack a part, and settings that are no numbers.
 */
#include "motion/ui/TestWidgets.h"
#include "motion/ui/VxBarBase.h"
#include "motion/ui/VxCheckButtonList.h"

#include <gtest/gtest.h>
#include <sanitizer/allocator_interface.h>

struct MotionWidgets : testing::Test, WidgetStage {};

// Places on the stage. BESIDE is 100 to the left of BUTTON and 60 above it, where no widget
// answers a tap.
static constexpr Vector2 BUTTON{-500, 260}, CHECK{-320, 260}, BESIDE{-600, 320};

TEST_F(MotionWidgets, ButtonIsPressedLeftAndComeBackTo)
{
    PlaceAll();
    Ref<VxUIBase> button = Widget<VxUIBase>("OBJ_button");
    ASSERT_TRUE(button);
    // A different word for each hook, so that one string shows which of them ran, in what order
    // and how often.
    for (auto [hook, name] : {std::pair(VxUIHooks::DownInStart, "down"),
                              {VxUIHooks::DownLoopOff, "left"},
                              {VxUIHooks::DownLoopOn, "in"},
                              {VxUIHooks::DownOutStartOn, "click"},
                              {VxUIHooks::DownOutStartOff, "nothing"},
                              {VxUIHooks::DownOutEndOn, "seen"},
                              {VxUIHooks::LongDownLoopStart, "long"}})
        Hear(button, hook, name);

    Down(BUTTON);
    Frames(1);
    EXPECT_EQ("down ", Heard()) << "in the same frame";
    EXPECT_EQ("DownIn", button->Motion()->CurrentLabelName());
    // Time for the DownIn label to end. Only then is the button held down, which "in" reports.
    Frames(15);
    EXPECT_EQ("in ", Heard());
    Move(BUTTON, BESIDE);
    EXPECT_EQ("left ", Heard());
    Frames(15);
    EXPECT_EQ("Loop", button->Motion()->CurrentLabelName());
    // The finger has not been lifted in between, so coming back presses the button again without
    // another "down".
    Move(BESIDE, BUTTON);
    EXPECT_EQ("in ", Heard());
    // Held long enough for the long press, which doesn't take the click away: letting go still
    // gives one.
    Frames(90);
    EXPECT_EQ("long ", Heard());
    Up(BUTTON);
    Frames(30);
    EXPECT_EQ("click seen ", Heard());
    EXPECT_EQ("SelectLoop", button->Motion()->CurrentLabelName()) << "who was touched is selected";

    Down(BUTTON);
    Frames(15);
    // Letting go beside the button ends the press with the Off hook instead of the click.
    Move(BUTTON, BESIDE);
    Up(BESIDE);
    Frames(30);
    EXPECT_EQ("down in left nothing ", Heard());
    Tap(BESIDE);
    EXPECT_EQ("", Heard());
}

TEST_F(MotionWidgets, ButtonsAreNotPressedByATouchThatTheSystemCancelsNorWhileTheyAreDisabled)
{
    PlaceAll();
    Ref<VxUIBase> button = Widget<VxUIBase>("OBJ_button");
    Hear(button, VxUIHooks::DownOutStartOn, "click");
    Hear(button, VxUIHooks::DownOutStartOff, "nothing");
    Down(BUTTON);
    Frames(10);
    // In the middle of the press, which then has to end like one that was let go elsewhere.
    Input::CancelFingers();
    Frames(30);
    EXPECT_EQ("nothing ", Heard());

    button->SetEnable(false, VxUIEnableTypes::WithDisableLabel);
    EXPECT_EQ("Disable", button->Motion()->CurrentLabelName());
    // The tap and the frames after it give a late click the chance to show up. None may come.
    Tap(BUTTON);
    Frames(30);
    EXPECT_EQ("", Heard());
    button->SetEnable(true);
    EXPECT_EQ("Loop", button->Motion()->CurrentLabelName());
    // No frames follow here: the tap itself lasts long enough for the click to be heard.
    Tap(BUTTON);
    EXPECT_EQ("click ", Heard());
}

TEST_F(MotionWidgets, SeveralFingersPressAsManyButtons)
{
    PlaceAll();
    Ref<VxUIBase> button = Widget<VxUIBase>("OBJ_button"), arrow = Widget<VxUIBase>("OBJ_arrows/OBJ_up");
    // Switches touch on for index 1, which the second finger uses below.
    VxRootManager::Instance()->UIManager().EnableTouchInput(true, 1);
    Down(BUTTON);
    Down({-350, -180}, 1);
    Frames(15);
    EXPECT_TRUE(button->IsDownState());
    EXPECT_TRUE(arrow->IsDownState());
    // Lifts the first finger only. The arrow has to stay down, as each finger holds its own
    // widget.
    Up(BUTTON);
    Frames(30);
    EXPECT_FALSE(button->IsDownState());
    EXPECT_TRUE(arrow->IsDownState());
}

TEST_F(MotionWidgets, ButtonsMayGoOrChangeInTheirOwnHooks)
{
    PlaceAll();
    Ref<VxUIBase> button = Widget<VxUIBase>("OBJ_button");
    int calls = 0;
    // The hook starts the next step of the press from within, which may call hooks again. The
    // count shows that this comes to an end after a few rounds.
    button->Hook(VxUIHooks::DownInStart).action = Bind(button, [&] {
        calls++;
        button->SetDownLoop();   // and so on
    });
    Tap(BUTTON);
    EXPECT_GT(calls, 0);
    EXPECT_LT(calls, 5);
    Frames(60);

    Ref<VxUIBase> check = Widget<VxUIBase>("OBJ_check");
    Hear(check, VxUIHooks::DownOutStart, "after");
    // Destroys the widget from within its own hook. The DownOutStart hook, which would say
    // "after", must not run any more, and the reference has to turn empty.
    check->Hook(VxUIHooks::DownOutStartOn).action = Bind(check, [&] { check->sceneObject->Destroy(); });
    Tap(CHECK);
    Frames(10);
    EXPECT_FALSE(check);
    EXPECT_EQ("", Heard());
}

TEST_F(MotionWidgets, CheckButtonsStayChecked)
{
    PlaceAll();
    Ref<VxCheckButton> check = Widget<VxCheckButton>("OBJ_check");
    Hear(check, VxUIHooks::CheckStart, "starts");
    Hear(check, VxUIHooks::Checked, "checked");
    Hear(check, VxUIHooks::Unchecked, "unchecked");
    Tap(CHECK);
    EXPECT_EQ("starts ", Heard());
    // The change to checked is still playing, so this tap must not count: no second "starts"
    // follows, and the button ends up checked.
    Tap(CHECK);   // too early
    Frames(40);
    EXPECT_EQ("checked ", Heard());
    EXPECT_TRUE(check->GetCheck());
    EXPECT_EQ("Loop2", check->Motion()->CurrentLabelName());
    Tap(CHECK);
    Frames(40);
    EXPECT_EQ("unchecked ", Heard());

    // Takes effect at once, without a frame, and calls no hook: the next reading holds only the
    // "unchecked" of the call after it.
    check->SetCheck(true);
    EXPECT_EQ("Loop2", check->Motion()->CurrentLabelName());
    check->SetCheck(false, false, true);
    EXPECT_EQ("unchecked ", Heard());
    check->SetCheck(false, false, true);
    EXPECT_EQ("", Heard()) << "nothing new";
}

TEST_F(MotionWidgets, OneOfARowOfCheckButtonsIsChosen)
{
    PlaceAll();
    Ref<VxCheckButtonList> tabs = Widget<VxCheckButtonList>("OBJ_tabs");
    ASSERT_TRUE(tabs);
    auto shown = [&] {
        std::string states;
        // One sign for each button: hidden, checked or unchecked. Hidden is asked first, so a
        // hidden button's check doesn't show.
        for (const Ref<VxCheckButton>& button : tabs->CheckButtonList())
            states += !button->Motion()->Visible() ? '-' : button->GetCheck() ? 'X' : 'o';
        return states;
    };
    EXPECT_EQ("oXo-", shown());
    // The row is centred on its widget. Three buttons 120 apart put the first at -120, and 360
    // units of the stage make 1 in positions.
    EXPECT_NEAR(-120 / 360.0f,
                tabs->CheckButtonList()[0]->Motion()->GameObject()->Position().x -
                    tabs->Motion()->GameObject()->Position().x,
                0.001f);
    Hear(tabs, VxUIHooks::ValueChangeStart, "starts");
    Hear(tabs, VxUIHooks::ValueChangeEnd, "ends");
    // The third button, index 2. The second one is 120 further left, at -420.
    Tap({-300, 170});
    EXPECT_EQ("starts ", Heard());
    Frames(40);
    EXPECT_EQ("ends ", Heard());
    EXPECT_EQ("ooX-", shown());
    EXPECT_EQ(2, tabs->CurrentIndex());
    Tap({-300, 170});
    Frames(40);
    EXPECT_EQ("ooX-", shown()) << "it can't be tapped off";

    tabs->SetEnable(false, VxUIEnableTypes::WithGrayscale);
    // Off and on again must leave the chosen button in colour and still chosen.
    tabs->SetEnable(true, VxUIEnableTypes::WithGrayscale);
    Tap({-300, 170});
    Frames(40);
    EXPECT_EQ("ooX-", shown());
    EXPECT_FALSE(tabs->CheckButtonList()[2]->Motion()->IsGrayscale()) << "it is chosen, not disabled";

    Tap({-420, 170});
    // Hiding interrupts the change. The row must not stay stuck in it: after it is shown again, a
    // tap on the same button has to work.
    tabs->Motion()->SetVisible(false);   // while the button is on its way
    Frames(2);
    tabs->Motion()->SetVisible(true);
    Frames(2);
    Tap({-420, 170});
    Frames(40);
    EXPECT_EQ("oXo-", shown());
    tabs->SetCount(2);
    EXPECT_EQ("oX--", shown());
    // Two buttons 120 apart, centred again, so the first moves to -60.
    EXPECT_NEAR(-60 / 360.0f,
                tabs->CheckButtonList()[0]->Motion()->GameObject()->Position().x -
                    tabs->Motion()->GameObject()->Position().x,
                0.001f);
}

TEST_F(MotionWidgets, AreChosenAndPressedByKeys)
{
    PlaceAll();
    VxUIManager& manager = VxRootManager::Instance()->UIManager();
    manager.EnableKeyInput(true, 0);
    Ref<VxUIBase> button = Widget<VxUIBase>("OBJ_button"), check = Widget<VxUIBase>("OBJ_check");
    Hear(button, VxUIHooks::DownOutStartOn, "click");
    // Keys go to the widget that is current, so one has to be chosen before the first key.
    manager.SetCurrentInputUI(button, 0);
    Frames(20);
    EXPECT_EQ("SelectLoop", button->Motion()->CurrentLabelName());
    Press("Return");
    Frames(40);
    EXPECT_EQ("click ", Heard()) << "whole, as short as the key was pressed";
    Press("Right");
    EXPECT_EQ(check, manager.CurrentInputUI(0));
    Press("Down");
    EXPECT_EQ(Widget<VxUIBase>("OBJ_tabs"), manager.CurrentInputUI(0)) << "the row stands for its buttons";
    // Within the row, Right goes on to the next button, from index 1 to 2, instead of leaving it.
    Press("Right");
    EXPECT_EQ(2, Widget<VxCheckButtonList>("OBJ_tabs")->CurrentIndex());

    // No neighbour on this side: Right then stays on the button, where before it led to the check
    // button.
    button->SetNextInputUI(nullptr, VxUIInputDirectionTypes::Right);
    manager.SetCurrentInputUI(button, 0);
    Press("Right");
    EXPECT_EQ(button, manager.CurrentInputUI(0));
}

TEST_F(MotionWidgets, AreSelectedByARayWhichPressesAfterAWhile)
{
    PlaceAll();
    VxUIManager& manager = VxRootManager::Instance()->UIManager();
    Ref<VxUIBase> button = Widget<VxUIBase>("OBJ_button");
    Hear(button, VxUIHooks::DownOutStartOn, "click");
    manager.EnableRayInput(true, 0);
    Vector3 direction = camera->ScreenToWorld({Pixel(BUTTON), 1}) * 0.001f + Vector3(0, 0, 1);
    // The direction is copied into the function, so a new direction needs a new function, as
    // below.
    manager.OverrideInput(0).ray = Bind(button, [direction] { return Ray{{}, direction}; });
    button->SetEnableSubmitDelayTimeForRayInput(true);
    button->SetCustomSubmitDelayTimeForRayInput(1);
    // Part of the delay of 1 set above: the ray has selected the button but not pressed it. The
    // click comes within the next 40 frames.
    Frames(50);
    EXPECT_TRUE(button->IsSelectState());
    EXPECT_EQ("", Heard());
    Frames(40);
    EXPECT_EQ("click ", Heard());

    Ref<VxUIBase> tabs = Widget<VxUIBase>("OBJ_tabs");
    Hear(tabs, VxUIHooks::SelectInStart, "tabs");
    direction = camera->ScreenToWorld({Pixel({-300, 170}), 1}) * 0.001f + Vector3(0, 0, 1);
    manager.OverrideInput(0).ray = Bind(button, [direction] { return Ray{{}, direction}; });
    Frames(20);
    EXPECT_EQ("tabs ", Heard()) << "once, though it points at one of them all the time";
    // Points steeply upwards, past all widgets, so that after a while none is current.
    manager.OverrideInput(0).ray = Bind(button, [] { return Ray{{}, {0, 5, 1}}; });
    Frames(40);
    EXPECT_FALSE(manager.CurrentInputUI(0)) << "it points at nothing";
}

TEST_F(MotionWidgets, LightUpUnderTheMouse)
{
    PlaceAll();
    Ref<VxUIBase> button = Widget<VxUIBase>("OBJ_button");
    // The pointer only moves and presses nothing, so this shows the hover label alone.
    Input::PointerMove(Pixel(BUTTON));
    Frames(20);
    EXPECT_EQ("OverLoop", button->Motion()->CurrentLabelName());
    Input::PointerMove(Pixel(BESIDE));
    Frames(20);
    EXPECT_EQ("Loop", button->Motion()->CurrentLabelName());
}

// Outside the test because the hook below is a plain function pointer and can't capture anything.
static int allocations = 0;

TEST_F(MotionWidgets, AllocateNothingAtRest)
{
    PlaceAll();
    // Lets the widgets settle first, so that what they allocate once at the start isn't counted.
    Frames(60);
    // Static, so the hooks are installed once even if the test runs repeatedly in one process.
    static bool isCounting = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, size_t) { allocations++; }, [](const volatile void*) {});
    // Without working hooks the count would stay 0 and the test would pass for nothing.
    ASSERT_TRUE(isCounting);
    // The hook has counted everything since it was installed. Only the one update that follows is
    // meant.
    allocations = 0;
    VxRootManager::Instance()->UIManager().Update();
    EXPECT_EQ(0, allocations);
}

// Whoever lacks a part stays a picture, and everything else goes on.
TEST_F(MotionWidgets, DoNothingWithoutTheirParts)
{
    for (const char* settings :
         {"Button BaseMotion=other", "CheckButtonList", "CheckButtonList ObjectPrefix=tab", "ImageNumber", "ScrollBar",
          "SlideBar", "TextScroll", "ObjectScroll", "ObjectScrollList StartObject=x", "UpDownArrow",
          "UpDownArrow UpButtonMotion=a DownButtonMotion=b"}) {
        // The settings go into the widget's ui line. The object must still be made, just without a
        // widget on it.
        root = Place("motion root\n    label in frames=0,30\n    object widget motion=face\n        ui " +
                     std::string(settings) + "\nmotion face\n    label Loop frames=0,30\n");
        EXPECT_TRUE(Find<VxObject>(root, "OBJ_widget")) << settings;
        EXPECT_FALSE(Widget<VxUIBase>("OBJ_widget")) << settings;
        Tap({0, 0});
        // The root's clock has moved on during the tap, so the failed widget didn't stop the
        // motion.
        EXPECT_GT(root->RootMotion()->CurrentTime(), 0) << settings;
        root->TopObject()->Destroy();
        // Lets the destruction take effect before the next asset is placed.
        Frames(1);
    }
}

TEST_F(MotionWidgets, KeepTheirDefaultsWhenSettingsAreNoNumbers)
{
    // Not only words have to be refused: nan is a value that some readers accept as a number, and
    // 1e99 is well formed but too large for a float.
    root = Place("motion root\n    label in frames=0,30\n    object bar motion=face\n"
                 "        ui ProgressBar Min=x Max=nan Value=1e99 Step=many Time=0_25\n"
                 "motion face\n    label Loop frames=0,101\n");
    Ref<VxBarBase> bar = Widget<VxBarBase>("OBJ_bar");
    ASSERT_TRUE(bar);
    EXPECT_EQ(0, bar->MinValue());
    EXPECT_EQ(100, bar->MaxValue());
    EXPECT_EQ(0, bar->Value());
    bar->SetValue(100, true);
    Frames(18);
    EXPECT_EQ(100, bar->Value()) << "after a quarter of a second";
    Tap({0, 0});   // it has no place that can be touched
}
