/*
 * Checks which notifications a touch causes, in which order and on which object. A TouchDiarist on
 * each area writes a word per call into one shared string; a test moves fingers, runs frames and
 * compares what was written since the last reading. Other tests ask the dispatcher directly what
 * lies under a pixel, or watch a button's handlers and colours.
 */
#include "engine/input/BoxCollider.h"
#include "engine/input/Input.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/input/TestTouch.h"
#include "engine/ui/input/UIButton.h"

#include <gtest/gtest.h>

static std::string touchDiary;
// Reading empties the diary, so each expectation covers only what came after the reading before
// it.
static std::string ReadTouches() { return std::exchange(touchDiary, ""); }

struct TouchDiarist : Component, TouchReceiver {
    void Write(const std::string& what) { touchDiary += (name.empty() ? "" : name + ".") + what + " "; }
    void OnPressNow() override { Write("now"); }
    void OnPress(bool isPressed) override { Write(isPressed ? "press" : "release"); }
    void OnPressDown() override { Write("down"); }
    void OnLongPress() override { Write("long"); }
    void OnClick() override { Write("click"); }
    void OnDragStart() override { Write("start"); }
    void OnDrag(Vector2 pixels) override { Write("drag" + std::to_string(int(pixels.x))); }
    void OnDragEnd() override { Write("end"); }
    void OnHover(bool isOver) override { Write(isOver ? "over" : "out"); }
    void OnSelect(bool isSelected) override { Write(isSelected ? "select" : "deselect"); }
    std::string name;
};

class DispatcherTest : public TouchTest {
protected:
    void SetUp() override { touchDiary.clear(); }

    Ref<TouchDiarist> MakeArea(const std::string& name, Vector2 position, Vector2 size,
                               Ref<SceneObject> parent = nullptr)
    {
        auto object = SceneObject::Create(name, parent ? parent : root);
        object->SetLocalPosition(position);
        object->AddComponent<BoxCollider>()->size = size;
        auto diarist = object->AddComponent<TouchDiarist>();
        diarist->name = name;
        return diarist;
    }
};

TEST_F(DispatcherTest, TellsOfATapInAFixedOrder)
{
    MakeArea("", {0, 0}, {100, 50});
    Down(0, 0);
    Frame();
    EXPECT_EQ("now press down ", ReadTouches());
    Frame();
    EXPECT_EQ("now ", ReadTouches());
    Up(0, 0);
    Frame();
    // The first click also brings the focus; the second tap below lacks "select" because the area
    // still has it.
    EXPECT_EQ("now release select click ", ReadTouches());

    Down(0, 0);   // within one frame
    Up(0, 0);
    Frame(2);
    EXPECT_EQ("now press down now release click ", ReadTouches());
    // The area reaches only 25 from the middle, so this press lands on nothing: the focus goes,
    // and nobody hears of a press.
    Down(0, 100);
    Frame();
    EXPECT_EQ("deselect ", ReadTouches());
}

TEST_F(DispatcherTest, ADragAHoldAndACancelledTouchAreNoClicks)
{
    MakeArea("a", {0, 0}, {100, 50});
    MakeArea("b", {100, 0}, {100, 50});
    Down(0, 0);
    Frame();
    Move(8, 0);
    Frame();
    ReadTouches();
    // The drag starts at a total of 90 but reports only the step from 8 to 90. The finger is then
    // over b, which begins at 50.
    Move(90, 0);
    Frame();
    EXPECT_EQ("b.now a.start a.drag82 ", ReadTouches());   // press-now goes to what lies under the finger
    // The finger ends over the pressed area again, yet no click comes, since it went past the
    // threshold on its way.
    Up(0, 0);
    Frame();
    EXPECT_EQ("a.now a.drag-90 a.end a.release ", ReadTouches());

    Down(0, 0);
    for (int i = 0; i < 40; i++)   // 0.67 seconds
        Frame();
    std::string held = ReadTouches();
    EXPECT_NE(held.npos, held.find("a.long "));
    // Finding the same place from both ends shows that the long press came once.
    EXPECT_EQ(held.find("a.long "), held.rfind("a.long "));
    Up(0, 0);
    Frame();
    EXPECT_EQ("a.now a.release ", ReadTouches());

    Down(0, 0);
    Frame();
    ReadTouches();
    Input::CancelFingers();
    Frame(3);
    EXPECT_EQ("a.now a.release ", ReadTouches());
}

// Each case changes one thing; then the middle of the screen is touched.
TEST_F(DispatcherTest, TheFrontmostAreaThatIsSeenTakesTheTouch)
{
    auto makePanel = [&](const char* name, int order) {
        auto panel = SceneObject::Create(name, root)->AddComponent<UIPanel>();
        panel->SetSortingOrder(order);
        return panel;
    };
    auto front = makePanel("frontPanel", 10), back = makePanel("backPanel", 5);
    auto makeWidget = [&](const char* name, const Ref<UIPanel>& panel, int depth) {
        auto widget = MakeArea(name, {0, 0}, {100, 50}, panel->sceneObject)->sceneObject->AddComponent<UIWidget>();
        widget->SetDepth(depth);
        return widget;
    };
    auto upper = makeWidget("upper", front, 2), lower = makeWidget("lower", front, 1),
         behind = makeWidget("behind", back, 9);
    behind->sceneObject->SetLocalPosition({0, 0, -50});   // nearer, but drawn behind

    auto touched = [&] { return UIDispatcher::ObjectAt(ToPixels(0, 0))->name; };
    EXPECT_EQ("upper", touched());
    upper->SetDepth(0);
    EXPECT_EQ("lower", touched());
    // Without lower, upper wins again: its panel's order of 10 beats the 5 of behind's panel,
    // whatever the depths 0 and 9 say.
    lower->GetComponent<BoxCollider>()->SetEnabled(false);
    EXPECT_EQ("upper", touched());
    // One step of 8-bit alpha lies above the limit of half a step; the 0 that follows lies below
    // it.
    upper->SetAlpha(1.0f / 255);
    EXPECT_EQ("upper", touched());
    upper->SetAlpha(0);
    EXPECT_EQ("behind", touched());
    upper->SetAlpha(1);
    front->SetClipping(true);
    front->SetClipRegion({200, 0}, {100, 100});
    EXPECT_EQ("behind", touched());
    front->SetClipping(false);

    // A row is an empty object with a background and a button inside.
    auto row = MakeArea("row", {0, 0}, {300, 50}, front->sceneObject);
    // The row has no widget of its own and takes the rearmost depth inside it, the smaller of 5
    // and 6. The button takes 6 from its plate and so wins over the row that holds it.
    SceneObject::Create("background", row->sceneObject)->AddComponent<UIWidget>()->SetDepth(5);
    auto button = MakeArea("button", {0, 0}, {80, 40}, row->sceneObject);
    SceneObject::Create("plate", button->sceneObject)->AddComponent<UIWidget>()->SetDepth(6);
    EXPECT_EQ("button", touched());
}

TEST_F(DispatcherTest, TheMouseLightsUpWhatLiesUnderItAndNothingElseWhileItDrags)
{
    auto left = MakeArea("a", {0, 0}, {100, 50}), right = MakeArea("b", {100, 0}, {100, 50});
    Input::PointerMove(ToPixels(0, 0));
    Frame();
    EXPECT_TRUE(UIDispatcher::IsHighlighted(*left->sceneObject));
    Down(0, 0);
    Frame();
    ReadTouches();
    // The pointer moves but finger 0 stays where it was: a goes dark, b isn't lit, and the press
    // goes on over a.
    Input::PointerMove(ToPixels(100, 0));
    Frame();
    EXPECT_EQ("a.out a.now ", ReadTouches());
    Up(0, 0);
    // Hover is worked out before the fingers, so the frame of the release still finds the mouse
    // down; the second one lights b.
    Frame(2);
    EXPECT_TRUE(UIDispatcher::IsHighlighted(*right->sceneObject));
}

TEST_F(DispatcherTest, ButtonsRunHandlersThatChangeTheirList)
{
    auto button = MakeArea("a", {0, 0}, {100, 50})->sceneObject->AddComponent<UIButton>();
    std::string ran;
    auto add = [&](const std::string& what) { return Bind(button, [&ran, what] { ran += what; }); };
    button->onClick.Add(Bind(button, [&] {
        ran += "1";
        // After the swap this local holds the old list, which is dropped while the handler that
        // was in it is still running. "2" was in that list too and doesn't run; "3" waits for the
        // next tap.
        List<Action<>> other{add("3")};
        std::swap(button->onClick, other);
    }));
    button->onClick.Add(add("2"));
    Tap(0, 0);
    EXPECT_EQ("1", ran);
    Tap(0, 0);
    EXPECT_EQ("13", ran);
    button->SetEnabled(false);
    Tap(0, 0);
    EXPECT_EQ("13", ran);
}

TEST_F(DispatcherTest, AButtonTakesItsOwnColourAgainAlsoWhenItGotAnotherOne)
{
    auto object = MakeArea("a", {0, 0}, {100, 50})->sceneObject;
    auto plate = object->AddComponent<UIWidget>();
    plate->SetColor({0.2f, 0.4f, 0.8f, 0.5f});
    auto button = object->AddComponent<UIButton>();
    button->pressed = {0.5f, 0.5f, 0.5f, 1};
    Down(0, 0);
    Frame(20);
    // The tint multiplies the widget's own colour: 0.2, 0.4 and 0.8 by 0.5, and the alpha of 0.5
    // by 1.
    EXPECT_EQ((Color{0.1f, 0.2f, 0.4f, 0.5f}), plate->GetColor());
    Up(0, 0);
    Frame(20);
    EXPECT_EQ((Color{0.2f, 0.4f, 0.8f, 0.5f}), plate->GetColor());

    // A colour set from outside becomes the widget's own: it is tinted while the button is off and
    // comes back when the button is on.
    plate->SetColor({1, 0, 0, 1});
    button->SetEnabled(false);
    Frame(20);
    EXPECT_EQ((Color{0.5f, 0, 0, 1}), plate->GetColor());
    button->SetEnabled(true);
    Frame(20);
    EXPECT_EQ((Color{1, 0, 0, 1}), plate->GetColor());
}

TEST_F(DispatcherTest, AReceiverMayDestroyItselfAndItsObject)
{
    auto doomed = MakeArea("a", {0, 0}, {100, 50});
    auto button = doomed->sceneObject->AddComponent<UIButton>();
    button->onClick = {Bind(button, [&] { button->sceneObject->Destroy(); })};
    Tap(0, 0);
    EXPECT_FALSE(doomed);
    // Touching the same spot again makes the dispatcher meet its references to the destroyed
    // object.
    Down(0, 0);
    Frame(2);
}
