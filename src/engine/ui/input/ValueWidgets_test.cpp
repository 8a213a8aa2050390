/*
 * Tests the slider, the progress bar and the toggle on objects built from template text. Touches
 * are played frame by frame, and handlers write down what is reported, so that the order and the
 * number of reports are checked as well as the final state.
 */
#include "engine/input/BoxCollider.h"
#include "engine/scene/Template.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/UIPicture.h"
#include "engine/ui/input/RegisterUIInput.h"
#include "engine/ui/input/TestTouch.h"
#include "engine/ui/input/UISlider.h"
#include "engine/ui/input/UIToggle.h"

class ValueWidgetTest : public TouchTest {
protected:
    // The classes have to be registered before Open parses a template that names them.
    ValueWidgetTest()
    {
        RegisterUI();
        RegisterUIInput();
    }
    Ref<SceneObject> Open(const std::string& text)
    {
        return SceneObject::Instantiate(*Template::Parse("test", text), root);
    }
};

TEST_F(ValueWidgetTest, ASliderFollowsTheFingerInStepsAndReportsEachOne)
{
    auto slider = Open("Volume\n"
                       "    .BoxCollider size=240,40,0\n"
                       "    .UISlider value=0.5 numberOfSteps=11\n"
                       "    foreground position=-100,0\n"
                       "        .UIWidget width=200 height=20 pivot=LEFT\n"
                       "    thumb\n")->GetComponent<UISlider>();
    std::vector<float> reported;
    int finished = 0;
    slider->onChange.Add(Bind(slider, [&] { reported.push_back(slider->Value()); }));
    slider->onDragFinished.Add(Bind(slider, [&] { finished++; }));
    Frame();
    // The bar reaches from -100 to 100, so 43 is 0.715 of it and 60 is 0.8.
    Down(43, 0);
    Frame();
    Move(60, 0);
    Frame();
    // 0.81 rounds to the same step as before, so this adds no report.
    Move(62, 0);
    Frame();
    // Far beyond the end the value is clamped to 1.
    Move(500, 0);
    Frame();
    EXPECT_EQ(0, finished);
    Up(500, 0);
    Frame();
    EXPECT_EQ((std::vector<float>{0.5f, 0.7f, 0.8f, 1}), reported);
    EXPECT_EQ(1, finished);
    EXPECT_EQ(100, slider->thumb->LocalPosition().x);

    // std::round takes 0.25 * 10 = 2.5 up to 3. Without notify the four reports stay four.
    slider->SetValue(0.25f, false);
    EXPECT_EQ(4u, reported.size());
    EXPECT_EQ(60, slider->foreground->Width());   // 0.3, the nearest step

    auto copy = SceneObject::Instantiate(*slider->sceneObject, root)->GetComponent<UISlider>();
    copy->SetValue(1);
    EXPECT_EQ(200, copy->foreground->Width());   // a copy of a shortened bar still knows its length
}

TEST_F(ValueWidgetTest, AnEmptyBarShowsNothingAndNoNumberIsEmpty)
{
    auto bar = Open("Gauge\n"
                    "    .UIProgressBar fillFrom=TOP\n"
                    "    foreground\n"
                    "        .UIWidget width=20 height=100\n")->GetComponent<UIProgressBar>();
    bar->SetValue(0.25f);
    EXPECT_EQ(25, bar->foreground->Height());
    // Filled from the top, it spans 25 to 50.
    EXPECT_EQ(37.5f, bar->foreground->sceneObject->LocalPosition().y);   // its middle
    bar->SetValue(std::nanf(""));
    EXPECT_EQ(0, bar->Value());
    EXPECT_FALSE(bar->foreground->IsEnabled());
}

TEST_F(ValueWidgetTest, ABarMayBeEmptiedBeforeItIsFirstShown)
{
    auto bar = Open("Download active=false\n"
                    "    .UIProgressBar\n"
                    "    foreground\n"
                    "        .UIWidget width=200 height=20\n")->GetComponent<UIProgressBar>();
    // The foreground shrinks to nothing here, so its 200 must have been remembered before, or half
    // of it couldn't be found below.
    bar->SetValue(0);
    bar->SetActive(true);
    bar->SetValue(0.5f);
    EXPECT_EQ(100, bar->foreground->Width());
}

TEST_F(ValueWidgetTest, OfAGroupOfTogglesOneIsOn)
{
    auto row = Open("Row\n"
                    "    first position=-100,0\n"
                    "        .BoxCollider size=80,40,0\n"
                    "        .UIToggle group=2 value=true\n"
                    "    second position=100,0\n"
                    "        .BoxCollider size=80,40,0\n"
                    "        .UIToggle group=2\n"
                    "    single position=0,100\n"
                    "        .BoxCollider size=80,40,0\n"
                    "        .UIToggle\n");
    auto toggle = [&](const char* name) { return row->Find(name)->GetComponent<UIToggle>(); };
    std::string reported;
    for (const char* name : {"first", "second", "single"})
        toggle(name)->onChange.Add(
            Bind(row, [&, name] { reported += std::string(name) + (toggle(name)->Value() ? "+ " : "- "); }));
    Frame();
    // At its start first tells second to go off, but second is off already and doesn't report
    // that.
    EXPECT_EQ("first+ second- single- ", std::exchange(reported, ""));   // once at the start
    Tap(100, 0);
    // first goes off within second's change, before second reports.
    EXPECT_EQ("first- second+ ", std::exchange(reported, ""));
    Tap(100, 0);
    // The group must keep one, so a second tap asks for on again and changes nothing.
    EXPECT_EQ("", reported);
    Tap(0, 100);
    Tap(0, 100);
    EXPECT_EQ("single+ single- ", reported);
}
