/*
 * Checks how pages join the list of presents, and when the history counts as complete.
 */
#include "outgame/present/PresentInfo.h"

#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

// Gives count presents with consecutive ids from first on; the other fields keep their defaults.
static List<PresentParameter> Presents(int first, int count)
{
    List<PresentParameter> presents;
    for (int i = 0; i < count; i++) {
        presents.Add({});
        presents[i].PresentId = first + i;
    }
    return presents;
}

TEST(Presents, OfANewPageReplaceThoseThatItRepeats)
{
    TestWorld world;
    PresentInfo box(false);
    box.AddPage(Presents(1, 40));
    box.AddPage({});
    EXPECT_EQ(40, box.PresentList.Count());
    // Ids 6 to 8 are already there, so the list is cut before 6 and the page appended: 5 + 3 = 8.
    box.AddPage(Presents(6, 3));
    ASSERT_EQ(8, box.PresentList.Count());
    EXPECT_EQ(8, box.PresentList[7].PresentId);
    box.AddPage(Presents(9, 2));
    EXPECT_EQ(10, box.PresentList.Count());
}

TEST(Presents, OfTheHistoryComeInPagesOfFifty)
{
    TestWorld world;
    PresentInfo history(true);
    auto isNew = [&](int count) {
        history.AddPage(Presents(history.PresentList.Count(), count));
        return history.LastCountUpdate();
    };
    EXPECT_TRUE(isNew(50));
    EXPECT_TRUE(isNew(50));
    EXPECT_FALSE(history.IsDataReceiveFinish);
    // A full page of 50 can't tell that it was the last, so the end shows only with the empty one.
    EXPECT_FALSE(isNew(0));
    EXPECT_TRUE(history.IsDataReceiveFinish);
    history.Reset();
    EXPECT_TRUE(isNew(20));
    // 20 is short of 50: these are new, and also the last.
    EXPECT_TRUE(history.IsDataReceiveFinish);
}
