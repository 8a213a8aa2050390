/*
 * Drives scrolling widgets with fingers and keys, frame by frame, and checks where they come to
 * rest, which hooks they call and which entries are to be seen. Each test places the asset first,
 * with PlaceAll or through Fill, as Widget looks things up in what was placed. Heard empties what
 * it returns, so a check covers just the time since the one before.
 */
#include "motion/ui/TestLists.h"
#include "motion/ui/VxObjectScroll.h"
#include "motion/ui/VxTextScroll.h"

#include <gtest/gtest.h>

struct MotionScrolls : testing::Test, ListStage {
    // Scroll positions are in world units of 360 asset units each, so a drag of 40 is 0.111 there.
    static float Units(float world) { return world * 360; }
};

TEST_F(MotionScrolls, AreDraggedRunOnAndSpringBack)
{
    PlaceAll();
    Ref<VxTextScroll> scroll = Widget<VxTextScroll>("OBJ_text");
    ASSERT_TRUE(scroll);
    float longest = scroll->MaxScrollPosition();
    EXPECT_GT(Units(longest), 60);
    Hear(scroll, VxUIHooks::ScrollStart, "starts");
    Hear(scroll, VxUIHooks::ScrollOutStart, "free");
    Hear(scroll, VxUIHooks::ScrollEnd, "ends");

    Vector2 low{0, 100}, high{0, 140};
    Down(low);
    Frames(3);
    Move(low, high, 20);
    EXPECT_EQ("starts ", Heard());
    EXPECT_NEAR(40, Units(scroll->CurrentScrollPosition()), 5);
    Frames(20);   // it rests under the finger
    Up(high);
    Frames(5);
    EXPECT_EQ("free ends ", Heard());
    EXPECT_NEAR(40, Units(scroll->CurrentScrollPosition()), 5);

    Down(high);
    // A pull of 180 units from position 40 would end at -140 if nothing held it back.
    Move(high, {0, -40}, 10);
    EXPECT_LT(Units(scroll->CurrentScrollPosition()), -50) << "pulled out";
    EXPECT_GE(Units(scroll->CurrentScrollPosition()), -121) << "by half a window at most";
    Frames(10);
    Up({0, -40});
    Frames(60);
    EXPECT_NEAR(0, Units(scroll->CurrentScrollPosition()), 0.1f);

    Down(low);
    // 40 units in three frames and no rest before letting go, so the finger's speed carries on.
    Move(low, high, 3);
    Up(high);
    Frames(1);
    float thrown = scroll->CurrentScrollPosition();
    Frames(10);
    EXPECT_GT(scroll->CurrentScrollPosition(), thrown) << "let go while moving";
    Frames(200);
    EXPECT_EQ(VxScrollBase::ScrollStateTypes::None, scroll->CurrentScrollState());
    // 100 world units are 36000 of the asset, far past the end, so the position is cut to the
    // longest.
    scroll->SetScrollPosition(100, false);
    EXPECT_EQ(longest, scroll->CurrentScrollPosition());

    Ref<VxScrollBar> bar = scroll->ScrollBar();
    ASSERT_TRUE(bar);
    EXPECT_NEAR(longest, bar->Value(), 0.001f);
    Down({184, 289});   // the bar's upper end
    Frames(3);
    EXPECT_NEAR(0, Units(scroll->CurrentScrollPosition()), 12);
    Up({184, 289});
    Frames(3);
}

TEST_F(MotionScrolls, KeepTheirButtonsFromBeingPressedByADrag)
{
    PlaceAll();
    Ref<VxObjectScroll> scroll = Widget<VxObjectScroll>("OBJ_objects");
    ASSERT_TRUE(scroll);
    EXPECT_NEAR(160, Units(scroll->MaxScrollPosition()), 0.1f);
    Ref<VxUIBase> second = Widget<VxUIBase>("OBJ_second"), fifth = Widget<VxUIBase>("OBJ_fifth");
    Hear(second, VxUIHooks::DownOutStartOn, "second");
    Hear(fifth, VxUIHooks::DownOutStartOn, "fifth");
    Tap({0, -165});
    Frames(30);
    EXPECT_EQ("second ", Heard());
    Tap({0, -405});
    Frames(30);
    EXPECT_EQ("", Heard()) << "it lies outside of the window";

    Down({0, -165});
    Frames(10);
    // These 40 units turn the press into scrolling: the button lets go, and lifting the finger
    // calls no hook.
    Move({0, -165}, {0, -125}, 10);
    EXPECT_FALSE(second->IsActive());
    Frames(10);
    Up({0, -125});
    Frames(30);
    EXPECT_EQ("", Heard());
    EXPECT_NEAR(40, Units(scroll->CurrentScrollPosition()), 6);

    VxUIManager& manager = VxRootManager::Instance()->UIManager();
    manager.EnableKeyInput(true, 0);
    manager.SetCurrentInputUI(fifth, 0);
    Frames(60);
    EXPECT_NEAR(160, Units(scroll->CurrentScrollPosition()), 0.1f) << "what is selected comes into the window";
}

TEST_F(MotionScrolls, AThousandEntriesNeedAFewItems)
{
    Fill(1000);
    EXPECT_EQ("Part 0 Entry 1 Entry 2 Entry 3 Entry 4 Part 5 Entry 6 ", Shown());
    // Five entries take 40 + 4 * 80 = 360 units, so a thousand take 72000, of which the window
    // covers 500.
    EXPECT_NEAR(1000 / 5 * 360 - 500, Units(list->MaxScrollPosition()), 1);
    Vector2 low{420, -200}, high{420, 200};
    for (int i = 0; i < 5; i++) {
        Down(low);
        Move(low, high, 5);
        Up(high);
        Frames(20);
        EXPECT_LE(UsedItems(), 11);
    }
    EXPECT_GT(list->CurrentIndex(), 15);
    Frames(200);

    list->SetScrollIndex(500);
    EXPECT_TRUE(Shown().starts_with("Part 500 Entry 501 ")) << Shown();
    list->SetScrollIndex(999);
    EXPECT_TRUE(Shown().ends_with("Entry 998 Entry 999 ")) << Shown();
    list->SetScrollIndex(990, true);
    Frames(40);
    EXPECT_TRUE(Shown().starts_with("Part 990 Entry 991 ")) << Shown();

    // Items are handed on from entry to entry, so the one with entry 992 has to be looked up after
    // the scrolling.
    for (const auto& item : list->ItemObjectList())
        if (!item->IsFree() && item->Info<ListEntry>().name == "Entry 992")
            Hear(item->Root()->FindUI<VxUIBase>(item->RootObject(), "OBJ_button"), VxUIHooks::DownOutStartOn, "992");
    // Below the 40 units of entry 990 and the 80 of 991, entry 992 reaches from 140 to 60, with
    // its middle at 100.
    Tap({420, 100});
    EXPECT_EQ("992 ", Heard());
}

TEST_F(MotionScrolls, EndlessListsGoOnAndOnAndRestWhereAnEntryBegins)
{
    Fill(5, 14);
    list->SetScrollModeType(VxScrollBase::ScrollModeTypes::Endless);
    EXPECT_EQ("Part 0 Entry 1 Entry 2 Entry 3 Entry 4 Part 0 Entry 1 ", Shown());
    list->SetScrollPosition(-160 / 360.0f, false);
    EXPECT_TRUE(Shown().starts_with("Entry 3 Entry 4 Part 0 ")) << Shown();
    EXPECT_EQ(3, list->CurrentIndex());
    // Entry 0 lies 160 units ahead by way of entry 4, but 200 back.
    list->SetScrollIndex(0, true);
    Frames(10);
    EXPECT_EQ(4, list->CurrentIndex()) << "the shorter way";
    Frames(40);
    EXPECT_EQ(0, list->CurrentIndex());

    list->SetItemStop(true, true);
    Vector2 low{420, 0}, high{420, 30};
    for (int expected : {1, 2, 3, 4, 0}) {
        Down(low);
        Move(low, high, 4);
        Up(high);
        Frames(60);
        EXPECT_EQ(expected, list->CurrentIndex());
        // Entries 1 to 4 begin at 40, 120, 200 and 280, entry 0 at 0. std::remainder measures from
        // the nearest multiple of 80, so a hair below one gives almost 0 and not almost 80.
        EXPECT_NEAR(0, std::remainder(Units(list->CurrentScrollPosition()) - (expected ? 40 : 0), 80), 0.1f);
    }

    list->SetScrollIndex(4);
    Down(low);
    // From 280 a drag of 100 ends 20 units past the turn at 360, in entry 0. Showing entry 2 or 3
    // would mean that the list runs back through the whole round.
    Move(low, {420, 100}, 10);
    Up({420, 100});
    for (int i = 0; i < 60; i++) {
        Frames(1);
        EXPECT_TRUE(list->CurrentIndex() == 4 || list->CurrentIndex() < 2) << "it doesn't go back all the way";
    }
}

TEST_F(MotionScrolls, PagesAndListFollowEachOther)
{
    Fill(5);
    list->SetScrollModeType(VxScrollBase::ScrollModeTypes::Endless);
    Frames(2);
    Ref<VxCheckButtonList> pages = list->CheckButtonList();
    ASSERT_TRUE(pages);
    EXPECT_EQ(5, pages->Count());
    EXPECT_EQ(0, pages->CurrentIndex());
    Tap({460, -285});
    Frames(60);
    EXPECT_EQ(3, list->CurrentIndex());
    list->SetScrollIndex(1);
    Frames(2);
    EXPECT_EQ(1, pages->CurrentIndex());
}

TEST_F(MotionScrolls, EmptyListsAndUnknownKindsShowNothing)
{
    Fill(0);
    EXPECT_EQ("", Shown());
    // An empty list has no entry 3 and nothing to drag, so neither may move it.
    list->SetScrollIndex(3, true);
    Down({420, 0});
    Move({420, 0}, {420, 200});
    Up({420, 200});
    Frames(60);
    EXPECT_EQ(0, list->CurrentScrollPosition());

    List<Shared<ListEntry>> entries;
    for (int i = 0; i < 4; i++)
        entries.Add(MakeShared<ListEntry>());
    entries[0]->objectID = entries[3]->objectID = 7;
    // Comes after the kinds are set and before the names: the list is now kind 7, null, one, two,
    // kind 7. No item was added for kind 7, yet those two are counted; the null isn't.
    entries.Insert(1, nullptr);
    entries[2]->name = "one";
    entries[3]->name = "two";
    list->SetItemInfoList(entries);
    EXPECT_EQ("one two ", Shown());
    EXPECT_EQ(4, list->ItemCount());
}
