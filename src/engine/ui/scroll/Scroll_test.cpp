/*
 * Tests scrolling as a user sees it: a finger drags frame by frame over a window built from
 * template text, and the tests read where the content lies. Scrolling holds the window and the
 * drag. Wrapping adds a list whose few children show many lines, and keeps which line each child
 * was given. Its tests move the content directly, and lay the list out anew first, because their
 * handler is set only after Make.
 */
#include "engine/base/Format.h"
#include "engine/input/BoxCollider.h"
#include "engine/scene/Template.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/input/RegisterUIInput.h"
#include "engine/ui/input/TestTouch.h"
#include "engine/ui/input/UIButton.h"
#include "engine/ui/scroll/RegisterUIScroll.h"
#include "engine/ui/scroll/UICenterOnChild.h"
#include "engine/ui/scroll/UIDragScrollView.h"
#include "engine/ui/scroll/UIScrollBar.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "engine/ui/scroll/UIWrapVariableContent.h"

// A window 400 wide and 300 high in the middle of the screen, and what it shows.
class Scrolling : public TouchTest {
protected:
    Scrolling()
    {
        RegisterUI();
        RegisterUIInput();
        RegisterUIScroll();
    }

    // content becomes the children of view, so its lines are indented by eight spaces or more. The
    // Frame at the end lets the components start.
    void Make(const std::string& content, const std::string& movement = "VERTICAL")
    {
        auto window = SceneObject::Instantiate(*Template::Parse("window", R"(Window
    bar position=190,0
        .UIScrollBar value=0 fillFrom=TOP
        foreground
            .UIWidget width=8 height=280
    dragArea
        .BoxCollider size=400,300
        .UIDragScrollView scrollView=view
    view
        .UIPanel clipping=true clipSize=400,300 sortingOrder=1
        .UIScrollView movement=)" + movement + " verticalScrollBar=bar\n" + content),
                                               root);
        view = window->GetComponentInChildren<UIScrollView>();
        panel = view->GetComponent<UIPanel>();
        bar = window->GetComponentInChildren<UIScrollBar>();
        wrap = window->GetComponentInChildren<UIWrapContent>();
        Frame();
    }
    // One below the other, each 100 high unless said otherwise.
    static std::string Rows(int count, const std::string& indent = "        ", int height = 100)
    {
        std::string rows;
        // Rows stay 100 apart whatever their height is.
        for (int i = 0; i < count; i++)
            rows += indent + Format("row{0} position=0,{1}\n", i, i * -100) + indent +
                    Format("    .UIWidget width=400 height={0}\n", height);
        return rows;
    }

    float Y() const { return view->sceneObject->LocalPosition().y; }
    // Moves the finger by an equal part in each frame. With restFrames it lies still before it is
    // lifted, and the speed that the scroll view has measured fades to 0.4 of itself in each of
    // them; without, the content runs on as after a flick.
    void Drag(Vector2 from, Vector2 by, int frames, int restFrames = 0)
    {
        Down(from.x, from.y);
        for (int i = 1; i <= frames; i++) {
            Frame();
            Move(from.x + by.x * i / frames, from.y + by.y * i / frames);
        }
        Frame(1 + restFrames);
        Up(from.x + by.x, from.y + by.y);
        Frame(2);
    }

    Ref<UIScrollView> view;
    Ref<UIPanel> panel;
    Ref<UIScrollBar> bar;
    Ref<UIWrapContent> wrap;
};

TEST_F(Scrolling, ContentFollowsTheFingerWhileItsWindowStays)
{
    Make(Rows(10));
    view->ResetPosition();
    // The first row reaches up to 50 and the window to 150.
    EXPECT_EQ(100, Y());   // the first row's upper edge lies at the window's
    Drag({0, 0}, {50, 120}, 12, 20);
    EXPECT_NEAR(100 + 120, Y(), 11);   // what it took to tell a drag from a tap isn't made up for
    EXPECT_EQ(0, view->sceneObject->LocalPosition().x);
    EXPECT_EQ(-Y(), panel->ClipOffset().y);
    // Ten rows are 1000 high, so 700 of them can be scrolled.
    EXPECT_NEAR((Y() - 100) / 700, bar->Value(), 0.001f);
}

TEST_F(Scrolling, AFlickRunsOnAndComesToRestWithinTheContent)
{
    Make(Rows(10));
    view->ResetPosition();
    // Static, because a lambda without captures can't count in a plain local; hence it is set to 0
    // for each run.
    static int stops;
    stops = 0;
    view->onStoppedMoving = [] { stops++; };
    Drag({0, 0}, {0, 100}, 4);
    float after = Y();
    Frame(300);
    EXPECT_GT(Y(), after + 100);
    EXPECT_EQ(1, stops);

    for (int i = 0; i < 4; i++)
        Drag({0, -100}, {0, 200}, 4);
    EXPECT_GT(Y(), 800);   // beyond its end it gives way
    Frame(300);
    // The last row's lower edge, at -950, then lies at -150, the window's.
    EXPECT_NEAR(800, Y(), 0.6f);
    EXPECT_EQ(1, bar->Value());
    // Leaves the end, and rests before the finger is lifted, so that hardly any speed is left to
    // disturb the next step.
    Drag({0, 100}, {0, -50}, 5, 10);
    bar->SetValue(0.5f);
    EXPECT_NEAR(450, Y(), 0.1f);
}

TEST_F(Scrolling, ContentThatFitsReturnsToItsPlace)
{
    Make(Rows(2));
    Drag({0, 0}, {0, -80}, 4, 10);
    EXPECT_LT(Y(), 100);
    Frame(200);
    // Two rows leave 100 free. The content goes to the top of the window and doesn't stay where it
    // was dropped.
    EXPECT_NEAR(100, Y(), 0.6f);
}

TEST_F(Scrolling, AButtonInAListPassesDragsOnAndTapsNot)
{
    Make(Rows(10));
    static int presses;
    presses = 0;
    auto row = view->sceneObject->Find("row1");
    row->AddComponent<BoxCollider>()->size = {400, 100};
    row->AddComponent<UIButton>()->onClick = {[] { presses++; }};
    row->AddComponent<UIDragScrollView>();
    // Puts row1 in the middle, under the finger: -100 + 100 = 0.
    view->ResetPosition();
    Frame();
    Drag({0, 0}, {0, 40}, 4);
    EXPECT_EQ(0, presses);
    EXPECT_GT(Y(), 125);
    Tap(0, 40);   // it still runs: this only stops it
    EXPECT_EQ(0, presses);
    Frame(60);
    Tap(0, 40);
    EXPECT_EQ(1, presses);
}

// Writes down what each child was told to show.
class Wrapping : public Scrolling {
protected:
    void MakeList(int children, int lines, int height = 100, const std::string& wrapClass = "UIWrapContent")
    {
        Make("        wrap\n            ." + wrapClass + "\n" + Rows(children, "            ", height));
        shown.assign(children, 99);
        // Lines are counted downwards from 0: a hundred of them run from 0 to -99, and the tests
        // read them with the sign turned.
        wrap->minIndex = 1 - lines;
        wrap->onInitializeItem = Bind(&*wrap, [this](SceneObject&, int child, int line) {
            shown[child] = -line;
            fills++;
        });
    }
    // What stands in the window, from top to bottom, and whether it covers it.
    std::string Seen()
    {
        std::map<float, int> byHeight;
        for (int i = 0; i < wrap->sceneObject->ChildCount(); i++) {
            const SceneObject& child = *wrap->sceneObject->Child(i);
            Rect rect = child.GetComponent<UIWidget>()->LocalRect();
            float middle = child.LocalPosition().y + Y();
            if (middle + rect.height / 2 > -149 && middle - rect.height / 2 < 149)
                byHeight[-middle] = shown[i];
        }
        std::string text;
        for (auto [height, line] : byHeight)
            text += std::to_string(line) + " ";
        return text;
    }

    std::vector<int> shown;
    int fills = 0;
};

TEST_F(Wrapping, FourRowsShowAHundredLines)
{
    MakeList(4, 100);
    wrap->ResetChildPositions();
    view->ResetPosition();
    EXPECT_EQ("0 1 2 ", Seen());
    fills = 0;
    view->MoveRelative({0, 130});
    EXPECT_EQ("1 2 3 4 ", Seen());
    EXPECT_EQ(1, fills);             // only the one that moved
    view->MoveRelative({0, 5020});   // further than all rows together
    EXPECT_EQ("51 52 53 54 ", Seen());
    view->MoveRelative({0, 50000});   // beyond the end: the last ones wait there
    EXPECT_TRUE(view->RestrictWithinBounds(true));
    EXPECT_EQ("97 98 99 ", Seen());
    view->MoveRelative({0, -50000});
    view->RestrictWithinBounds(true);
    EXPECT_EQ("0 1 2 ", Seen());
    view->MoveRelative({0, 530});
    // The four rows reach 30 above the window and 70 below it, so no correction is due.
    EXPECT_FALSE(view->RestrictWithinBounds(true));   // in the middle nothing holds it
}

TEST_F(Wrapping, LinesMayDifferInLength)
{
    MakeList(5, 40, 80, "UIWrapVariableContent");
    auto variable = wrap->GetComponent<UIWrapVariableContent>();
    float end = 0;
    for (int i = 0; i < 40; i++) {
        int size = 80 + i % 3 * 60;
        variable->ItemPosList.Add(end - static_cast<float>(size) / 2);
        variable->ItemSizeList.Add(size);
        end -= static_cast<float>(size);
    }
    // Takes the place of MakeList's handler, since a child must also take the height of its line.
    wrap->onInitializeItem = Bind(&*wrap, [this, variable](SceneObject& child, int index, int line) {
        shown[index] = -line;
        child.GetComponent<UIWidget>()->SetHeight(variable->ItemSizeList[-line]);
    });
    wrap->ResetChildPositions();
    view->ResetPosition();
    EXPECT_EQ(150, Y());
    EXPECT_EQ("0 1 2 ", Seen());   // 80, 140, 200
    view->MoveRelative({0, 100});
    EXPECT_EQ("1 2 ", Seen());
    // Three lines take 420, so this is 15 lines further on.
    view->MoveRelative({0, 420 * 5});
    EXPECT_EQ("16 17 ", Seen());
    view->MoveRelative({0, 99999});
    view->RestrictWithinBounds(true);
    EXPECT_EQ("37 38 39 ", Seen());
}

TEST_F(Scrolling, AnEmptyListCanBeFilledLater)
{
    // With no child there is nothing to centre, and the start must get by without one.
    Make("        wrap\n            .UIWrapContent\n            .UICenterOnChild\n");
    auto page = SceneObject::Create("page", wrap->sceneObject);
    wrap->Restart();
    EXPECT_EQ(0, wrap->LineOf(*page));
}

TEST_F(Scrolling, ACarouselGoesRoundAndRestsOnAPage)
{
    Make(R"(        pages
            .UIWrapContent itemSize=400
            .UICenterOnChild
            page0
                .UIWidget width=400 height=200
            page1
                .UIWidget width=400 height=200
            page2
                .UIWidget width=400 height=200
)",
         "HORIZONTAL");
    auto center = view->sceneObject->GetComponentInChildren<UICenterOnChild>();
    EXPECT_EQ("page0", center->CenteredObject()->name);
    for (const char* next : {"page1", "page2", "page0", "page1"}) {
        // The finger goes left, so the page to the right comes next; after page2 that is page0
        // again.
        Drag({100, 0}, {-60, 0}, 2);   // a short flick is enough
        EXPECT_EQ(next, center->CenteredObject()->name);
        Frame(100);
        EXPECT_NEAR(0, center->CenteredObject()->Position().x, 0.001f);
    }
    float before = view->sceneObject->LocalPosition().x;
    center->CenterOn(wrap->sceneObject->Find("page2"));
    Frame(100);
    // page2 lies 400 to the right of page1, or 800 to the left.
    EXPECT_NEAR(before - 400, view->sceneObject->LocalPosition().x, 0.1f);   // the short way
    Drag({0, 0}, {50, 0}, 10, 10);
    // 50 of 400 is less than half, and no speed is left to carry it on.
    EXPECT_EQ("page2", center->CenteredObject()->name);   // slowly: back
}
