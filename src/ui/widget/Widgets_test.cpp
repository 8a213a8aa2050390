/*
 * Tests buttons, the touch manager, input fields and labels in a small scene with one camera.
 * Input comes from simulated fingers: each frame the input state is advanced and then dispatched
 * to the widgets, while the touch manager reads the same fingers on its own. Tap() and Drag() take
 * units from the screen's centre and run the frames a gesture needs, so a test can check the
 * callbacks directly afterwards.
 */
#include "TestGame.h"
#include "core/util/ColorUtil.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIDispatcher.h"
#include "resource/ResourceManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TouchManager.h"

#include <gtest/gtest.h>

// A screen of 1280 x 720 pixels that shows as many units, with the game's touch manager.
struct Widgets : testing::Test {
    void SetUp() override
    {
        Input::Reset();
        // The order matters: dispatching before BeginFrame() would work with the touches of the
        // last frame.
        world.onInput = [] {
            Input::BeginFrame();
            UIDispatcher::Dispatch();
        };
        // An orthographic size is half the height, so 360 shows 720 units on 720 pixels.
        auto stage = Make(R"(Stage
    Eye position=0,0,-100
        .Camera orthographicSize=360
        .UIDispatcher
    TouchManager
        .TouchManager camera=Eye
)");
        touches = stage->GetComponentInChildren<TouchManager>();
        touches->CreateInstance();
        touches->Init();
        world.Frames(1);
    }

    static Ref<SceneObject> Make(const std::string& text)
    {
        return SceneObject::Instantiate(*Template::Parse("test", text));
    }
    Ref<CustomUIButton> MakeButton(Vector2 position, const char* size = "200,100")
    {
        auto object = Make(Format(R"(Button
    .CustomUIButton
    .BoxCollider size={0}
    plate
        .UISprite color=0.5,1,1,1
    shine
        .ParticleSystem
)", size));
        object->SetLocalPosition(position);
        return object->GetComponent<CustomUIButton>();
    }

    // Units count from the centre of the screen, pixels from its corner.
    static Vector2 Pixel(Vector2 units) { return units + Vector2{640, 360}; }
    void Tap(Vector2 units, int frames = 2, int finger = 0)
    {
        Input::FingerDown(finger, Pixel(units));
        world.Frames(frames);
        Input::FingerUp(finger, Pixel(units));
        // One frame to report the release, one more in which no touch is left.
        world.Frames(2);
    }
    void Drag(Vector2 way, int movingFrames, int pause = 0)
    {
        Input::FingerDown(0, Pixel({}));
        world.Frames(1);
        for (int i = 1; i <= movingFrames; i++) {
            // The last step lands exactly on way, so the finger is lifted where it stopped moving.
            Input::FingerMove(0, Pixel(way * (static_cast<float>(i) / movingFrames)));
            world.Frames(1);
        }
        // With a pause the finger rests before it is lifted, which sets the count of moving frames
        // back.
        world.Frames(pause);
        Input::FingerUp(0, Pixel(way));
        world.Frames(2);
    }

    TestGame world;
    Ref<TouchManager> touches;
};

TEST_F(Widgets, ADisabledButtonTakesTapsInAnotherWayAndLooksIt)
{
    auto button = MakeButton({});
    int clicks = 0, disabledClicks = 0;
    button->onClick = {Bind(button, [&] { clicks++; })};
    button->onDisabledClick = {Bind(button, [&] { disabledClicks++; })};
    Tap({});
    button->SetEnabled(false);
    auto plate = button->sceneObject->Child(0)->GetComponent<UISprite>();
    // The disabled colour is multiplied with the plate's own, and the own one has to come back
    // unchanged on enabling.
    EXPECT_EQ((Color{0.5f, 1, 1, 1}) * ColorUtil::Color(eColor::BUTTON_DISABLE_COLOR), plate->GetColor());
    EXPECT_FALSE(button->sceneObject->Find("shine")->IsActive());
    Tap({});
    button->SetEnabled(true);
    EXPECT_EQ((Color{0.5f, 1, 1, 1}), plate->GetColor());
    Tap({});
    // The taps before and after count as clicks, the one between them as a disabled click.
    EXPECT_EQ(2, clicks);
    EXPECT_EQ(1, disabledClicks);

    // Disabled while still inactive, the button has to look disabled once it is shown.
    auto prepared = Make("Button active=false\n    .CustomUIButton\n    .BoxCollider\n    plate\n        .UISprite");
    prepared->GetComponent<CustomUIButton>()->SetEnabled(false);
    prepared->SetActive(true);
    EXPECT_EQ(ColorUtil::Color(eColor::BUTTON_DISABLE_COLOR), prepared->GetComponentInChildren<UISprite>()->GetColor());
}

TEST_F(Widgets, OnlyOneButtonIsClickedInAFrame)
{
    auto left = MakeButton({-200, 0}), right = MakeButton({200, 0});
    MakeButton({0, 200});   // has no handlers, and does not take the frame
    int clicks = 0;
    left->onClick = right->onClick = {Bind(touches, [&] { clicks++; })};
    // First both buttons have handlers and one of them gets the click; then the other finger is on
    // the button without handlers, and the left one still gets its click.
    for (Vector2 other : {Vector2{200, 0}, Vector2{0, 200}}) {
        clicks = 0;
        Input::FingerDown(0, Pixel(other));
        Input::FingerDown(1, Pixel({-200, 0}));
        world.Frames(2);
        Input::FingerUp(0, Pixel(other));
        Input::FingerUp(1, Pixel({-200, 0}));
        world.Frames(2);
        EXPECT_EQ(1, clicks);
    }
}

TEST_F(Widgets, AHeldButtonRepeatsFasterAndFasterUntilTheFingerMoves)
{
    // Wide enough that a finger moved by 50 is still on the button, so it is the movement that
    // ends the repeating.
    auto button = MakeButton({}, "800,300");
    int repeats = 0;
    button->onLongPressBarrage = Bind(button, [&] { return ++repeats > 0; });
    Input::FingerDown(0, Pixel({}));
    // At 60 frames a second, 31 frames are just over half a second.
    world.Frames(31);
    EXPECT_EQ(1, repeats);
    // Time for the pauses to shrink to the shortest one, so that the next 60 frames hold 60 / 4 =
    // 15 repeats.
    world.Frames(90);
    int half = repeats;
    world.Frames(60);
    EXPECT_EQ(half + 15, repeats);   // the shortest pause is four frames
    // 50 pixels are above the 30 below which the touch manager counts a way as none.
    Input::FingerMove(0, Pixel({50, 0}));
    world.Frames(2);   // the touch manager tells of it a frame later
    int before = repeats;
    world.Frames(60);
    EXPECT_EQ(before, repeats);
}

TEST_F(Widgets, TellTapsFromFlicksByTheWayAndTheTime)
{
    auto area = SceneObject::Create("area")->AddComponent<BoxCollider>();
    // Holds the centre, where each of these gestures begins; where they end doesn't matter.
    area->size = {1000, 600, 0};
    std::string heard;
    touches->AddTouch(area, Bind(touches, [&] { heard += "tap "; }));
    touches->AddFlick(area, Bind(touches, [&](eFlick side) { heard += side == eFlick::RIGHT ? "right " : "left "; }));
    // Runs a gesture and returns what was heard, emptying it for the next one.
    auto after = [&](auto act) {
        act();
        return std::exchange(heard, "");
    };
    EXPECT_EQ("tap ", after([&] { Tap({}); }));
    EXPECT_EQ("", after([&] { Tap({}, 35); }));                   // held too long
    // 59 and 61 lie on either side of the 60 pixels that part a tap from a flick.
    EXPECT_EQ("tap ", after([&] { Drag({59, 0}, 4); }));
    EXPECT_EQ("right ", after([&] { Drag({61, 0}, 4); }));
    // Only the horizontal part decides, so 80 upwards doesn't spoil the flick.
    EXPECT_EQ("left ", after([&] { Drag({-200, 80}, 4); }));
    EXPECT_EQ("", after([&] { Drag({61, 0}, 2); }));              // too few moving frames
    EXPECT_EQ("", after([&] { Drag({61, 0}, 4, 1); }));           // paused before it was lifted
    // Too far for a tap, and flicks go sideways only.
    EXPECT_EQ("", after([&] { Drag({0, 100}, 4); }));

    Input::FingerDown(0, Pixel({}));
    world.Frames(1);
    // A cancelled touch gives up its slot without a release, so nothing is heard.
    Input::CancelFingers();
    EXPECT_EQ("", after([&] { world.Frames(3); }));
}

TEST_F(Widgets, ATouchThatBeginsOnAMaskedLayerIsNotSeen)
{
    auto button = SceneObject::Create("button");
    // Layer 5 is bit 1 << 5 = 32, the value of eLayer::UI.
    button->layer = 5;
    button->AddComponent<BoxCollider>()->size = {100, 100, 0};
    touches->SetLayerMask(TouchManager::eLayer::UI);
    Input::FingerDown(0, Pixel({}));
    // The finger is still down here, yet the manager reports none.
    world.Frames(3);
    EXPECT_TRUE(touches->IsNone());
    Input::FingerUp(0, Pixel({}));
    world.Frames(2);
    // The collider reaches 50 units from the centre, so a touch at 300 misses it and is taken up.
    // It counts as a drag without having moved.
    Input::FingerDown(0, Pixel({300, 0}));
    world.Frames(2);
    EXPECT_TRUE(touches->IsDrag());
}

TEST_F(Widgets, AFieldSubmitsOnlyWhatIsAllowed)
{
    auto field = Make(R"(Field
    .CustomUIInput label=Text characterLimit=3 showProhibitedErrorDialog=false
    Text
        .CustomUILabel
)")->GetComponent<CustomUIInput>();
    std::string submitted;
    field->onSubmit = {Bind(field, [&] { submitted += field->Value() + " "; })};
    for (const char* typed : {"abc", "defgh", "a[b", "ij"}) {
        field->SetValue(typed);
        field->Submit();
    }
    // "defgh" is cut to three characters. "a[b" is refused and leaves the former text, which is
    // why "def" is submitted twice.
    EXPECT_EQ("abc def def ij ", submitted);
}

TEST_F(Widgets, ALabelMayHaveABitmapFont)
{
    SceneObject::Create("resources")->AddComponent<ResourceManager>()->CreateInstance();
    auto label = Make("Label\n    .CustomUILabel fontType=PREIN_BITMAP_26")->GetComponent<CustomUILabel>();
    // Ends the test on a missing font, before the next line would use it.
    ASSERT_TRUE(label->Font());
    EXPECT_EQ(26, label->Font()->size);
}

TEST_F(Widgets, ALabelHasItsOwnColourAgainAfterAColouredText)
{
    auto label = Make("Label\n    .CustomUILabel color=#2f5887")->GetComponent<CustomUILabel>();
    Color own = label->GetColor();
    label->SetTextNum(5, eColorGradation::Increment);
    // The gradation shows on a white label; the plain text after it has to bring the label's own
    // colour back.
    EXPECT_EQ(WHITE, label->GetColor());
    label->SetText("-");
    EXPECT_EQ(own, label->GetColor());
}
