/*
 * Tests scroll lists through a small controller that counts its fillings and writes item numbers
 * into the plates. Each test sets the items, calls one of the Create functions, scrolls, and
 * compares the numbers that Seen reads off the plates in view. A line takes 100 units, plate and
 * gap together, unless a test gives other lengths, so the expected items follow from the scroll
 * distance.
 */
#include "TestGame.h"
#include "engine/scene/Template.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/scroll/UIScrollBar.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "ui/widget/CustomUIScrollContentController.h"
#include "ui/widget/CustomUIScrollContentManager.h"

#include <gtest/gtest.h>

namespace {

// -1 marks a plate that was never filled.
struct TestPlate : CustomUIScrollContentObject {
    int item = -1;
};

// `fills` goes up once for each plate filled, not for each item. The using lines make the
// protected Create functions callable from the tests.
struct TestList final : CustomUIScrollContentController {
    List<int> items;
    int fills = 0;

    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override
    {
        fills++;
        FillContents<TestPlate>(contents, dataIndex, items.Count(),
                                [this](TestPlate& plate, int index) { plate.item = items[index]; });
    }
    using CustomUIScrollContentController::Create;
    using CustomUIScrollContentController::CreateFront;
    using CustomUIScrollContentController::CreateIndex;
    using CustomUIScrollContentController::CreateIndexVariable;
    using CustomUIScrollContentController::CreateVariable;
};

}

// A view of 300 units for plates of 90 with gaps of 10.
struct ScrollLists : testing::Test {
    // The types are registered before a template that names them is parsed.
    ScrollLists()
    {
        REGISTER(TestPlate);
        REGISTER(TestList);
        plate = Template::Parse("plate", "Plate\n    .TestPlate\n    .UIWidget width=400 height=90\n");
        MakeList("SCROLL_LIST");
    }

    // Replaces the list with a new one that has shown nothing yet. Its template is set by hand, so
    // Prepare loads nothing and the tests can pass an empty eResourceId.
    void MakeList(const std::string& kind)
    {
        list =
            SceneObject::Instantiate(*Template::Parse("list", "Top\n    list template=common/" + kind + R"( size=400,300
        .CustomUIScrollContent contentSize=90 contentOffset=10
        .TestList
)"))
                ->GetComponentInChildren<TestList>();
        content = list->CurUIScrollContent();
        content->SetCreatePrefab(plate);
        world.Frames(1);
    }
    // `end` is not included. The list learns of the change only through the next Create call.
    void SetItems(int first, int end)
    {
        list->items.Clear();
        for (int i = first; i < end; i++)
            list->items.Add(i);
    }
    // A positive distance moves the plates up and so shows later items.
    void Scroll(float by) { content->CurUIScrollView()->MoveRelative({0, by}); }

    // The items in the view, from top to bottom.
    std::string Seen()
    {
        // Sorted by -y, so the highest row comes first; the contents of one plate share a key and
        // are joined in order.
        std::map<float, std::string> rows;
        for (auto manager : content->GameObjList()) {
            Vector3 place = content->CurUIPanel()->sceneObject->LocalPosition() + manager->sceneObject->LocalPosition();
            float half = static_cast<float>(manager->sceneObject->GetComponentInChildren<UIWidget>()->Height()) / 2;
            // The view reaches from -150 to 150. One unit less on each side keeps a plate that
            // only touches the edge from counting as seen.
            if (place.y + half < -149 || place.y - half > 149)
                continue;
            for (auto object : manager->ContentArray())
                if (object->sceneObject->IsActive())
                    rows[-place.y] += std::to_string(static_cast<TestPlate&>(*object).item) + " ";
        }
        std::string text;
        for (auto& [height, row] : rows)
            text += row;
        return text;
    }

    TestGame world;
    Ref<SceneObject> plate;
    Ref<TestList> list;
    Ref<CustomUIScrollContent> content;
};

TEST_F(ScrollLists, ShowAnyNumberOfItemsWithAFewPlates)
{
    list->Create(eResourceId{}, 0, true);   // nothing yet
    EXPECT_EQ(0, content->CacheContentNum());
    SetItems(0, 200);
    list->Create(eResourceId{}, 200, true);
    // (300 + 90) / (90 + 10) = 3.9, rounded up: four plates are enough at any scroll position.
    EXPECT_EQ(4, content->CacheContentNum());
    EXPECT_EQ(4, list->fills);
    EXPECT_EQ("0 1 2 ", Seen());
    EXPECT_TRUE(list->IsActiveScrollBar());
    Scroll(10050);
    EXPECT_EQ("100 101 102 103 ", Seen());
    // 200 lines of 100 make 20000, and less the view of 300 that leaves 19700 to scroll.
    EXPECT_NEAR(10050.0f / 19700, content->CurUIScrollBar()->Value(), 0.001f);
    content->CurUIScrollBar()->SetValue(1);
    EXPECT_EQ("197 198 199 ", Seen());

    SetItems(0, 2);
    list->Create(eResourceId{}, 2, true);
    EXPECT_EQ("0 1 ", Seen());
    EXPECT_FALSE(list->IsActiveScrollBar());
    EXPECT_FALSE(content->CurUIScrollView()->IsEnabled());   // what fits stands still
    // Unlike the first call with no items, this one has plates to remove.
    list->Create(eResourceId{}, 0, true);
    EXPECT_EQ("", Seen());
}

TEST_F(ScrollLists, KeepTheirPlaceWhenItemsComeOrGo)
{
    SetItems(10, 40);
    list->Create(eResourceId{}, 30, true);
    Scroll(530);
    EXPECT_EQ("15 16 17 18 ", Seen());
    SetItems(0, 40);
    list->fills = 0;
    list->CreateFront(eResourceId{}, 40);   // ten older ones came before them
    EXPECT_EQ("15 16 17 18 ", Seen());
    // The plates were only given other line numbers, so none had to be filled again.
    EXPECT_EQ(0, list->fills);
    Scroll(-530);
    EXPECT_EQ("10 11 12 ", Seen());
    Scroll(-200);
    EXPECT_EQ("8 9 10 ", Seen());

    content->CurUIScrollBar()->SetValue(1);
    SetItems(0, 38);
    // The view stood at the end of 40 lines, and two of those are gone, so it is pulled back to
    // the new end.
    list->Create(eResourceId{}, 38, false);
    EXPECT_EQ("35 36 37 ", Seen());
    SetItems(0, 60);
    // With more lines behind it the old place is still valid, and the view stays there.
    list->Create(eResourceId{}, 60, false);
    EXPECT_EQ("35 36 37 ", Seen());
    SetItems(0, 2);
    list->Create(eResourceId{}, 2, false);
    EXPECT_EQ("0 1 ", Seen());
    SetItems(0, 9);
    list->Create(eResourceId{}, 9, false);   // the new plates follow the old ones
    EXPECT_EQ("0 1 2 ", Seen());
}

TEST_F(ScrollLists, OpenAtALineAndStopAtTheirEnds)
{
    using enum CustomUIScrollContent::eIndexPos;
    struct Case {
        int line;
        CustomUIScrollContent::eIndexPos position;
        const char* seen;
    };
    SetItems(0, 30);
    for (Case test : {Case{10, TOP, "10 11 12 "},
                      {10, CENTER, "9 10 11 "},
                      {10, BOTTOM, "8 9 10 "},
                      {0, CENTER, "0 1 2 "},
                      {29, TOP, "27 28 29 "},
                      {29, BOTTOM, "27 28 29 "},
                      {1, BOTTOM, "0 1 2 "}}) {
        MakeList("SCROLL_LIST");
        SetItems(0, 30);
        // The first call opens a list that has shown nothing, the second jumps from where it
        // already stands. Both must end at the same place.
        for (const char* time : {"first", "second"}) {
            list->CreateIndex(eResourceId{}, 30, test.line, test.position);
            EXPECT_EQ(test.seen, Seen()) << test.line << ", " << time;
        }
    }
}

TEST_F(ScrollLists, PlatesMayHoldSeveralItemsAndDifferInLength)
{
    plate = Template::Parse("plate", R"(Plate
    .CustomUIScrollContentManager contentArray=a,b,c
    .UIWidget width=400 height=90
    a
        .TestPlate
    b
        .TestPlate
    c
        .TestPlate
)");
    MakeList("SCROLL_LIST");
    SetItems(0, 7);
    // Seven items in three columns need three lines. The last shows one item and hides its other
    // two contents.
    list->Create(eResourceId{}, 7, true);
    EXPECT_EQ("0 1 2 3 4 5 6 ", Seen());

    plate = Template::Parse("plate", "Plate\n    .TestPlate\n    .UIWidget width=400 height=90\n");
    MakeList("SCROLL_LIST_VARIABLE");
    SetItems(0, 40);
    List<int> lengths;
    // A short and a long line with their gaps take 100 + 200 = 300, just the view, so one pair is
    // seen at a time.
    for (int i = 0; i < 40; i++)
        lengths.Add(i % 2 ? 190 : 90);
    list->CreateVariable(eResourceId{}, 40, lengths, true);
    EXPECT_EQ("0 1 ", Seen());
    Scroll(3000);
    EXPECT_EQ("20 21 ", Seen());
    list->CreateIndexVariable(eResourceId{}, 40, lengths, 39, CustomUIScrollContent::eIndexPos::BOTTOM);
    EXPECT_EQ("38 39 ", Seen());

    lengths = List<int>(40);
    for (int& length : lengths)
        length = 190;
    list->CreateVariable(eResourceId{}, 40, lengths, true);
    int usual = content->CacheContentNum();
    lengths[20] = 10;
    list->CreateVariable(eResourceId{}, 40, lengths, true);
    EXPECT_EQ(usual + 1, content->CacheContentNum()) << "for one short line among long ones";

    // A jump to where it stands, with other lengths.
    list->CreateIndexVariable(eResourceId{}, 40, lengths, 0, CustomUIScrollContent::eIndexPos::TOP);
    EXPECT_EQ("0 1 ", Seen());
    for (int& length : lengths)
        length = 90;
    list->CreateIndexVariable(eResourceId{}, 40, lengths, 0, CustomUIScrollContent::eIndexPos::TOP);
    EXPECT_EQ("0 1 2 ", Seen());
}

TEST_F(ScrollLists, TheViewCanBeShortenedAtItsEnd)
{
    SetItems(0, 30);
    list->Create(eResourceId{}, 30, true);
    for (int i = 0; i < 2; i++) {   // the second time changes nothing
        list->SetScrollViewSizeOffset(-100);
        // The rectangle is relative to the panel, so the panel's own position is added below.
        Rect view = content->CurUIPanel()->LocalRect();
        float y = content->CurUIPanel()->sceneObject->LocalPosition().y;
        EXPECT_EQ(-50, view.y + y);
        EXPECT_EQ(200, view.height);
        // The bar is 24 shorter than the view of 200.
        EXPECT_EQ(176, content->CurUIScrollBar()->FullRect().height);
    }
}
