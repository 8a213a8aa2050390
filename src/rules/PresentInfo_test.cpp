/*
 * The first two tests drive PresentInfo alone: how pages overlap and how the history finds its
 * end. The third applies the server's answers to a player's box and follows his goods, the list
 * and the count through a refusal, a single present and all of them.
 */
#include "rules/PresentInfo.h"

#include "core/save/TestSave.h"
#include "outgame/present/PresentRequests.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

// The ids run on from the first without a gap, which lets the tests read off where a page was
// joined.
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
    // An empty page has no first id to look for and must leave the list alone.
    box.AddPage({});
    EXPECT_EQ(40, box.PresentList.Count());
    // Five stay in front of 6, and everything from there on gives way to the three new ones.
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
        // A page begins with the number loaded so far, so none overlaps the one before.
        history.AddPage(Presents(history.PresentList.Count(), count));
        return history.LastCountUpdate();
    };
    EXPECT_TRUE(isNew(50));
    EXPECT_TRUE(isNew(50));
    EXPECT_FALSE(history.IsDataReceiveFinish);
    // After two full pages the end shows only through a page that brings nothing.
    EXPECT_FALSE(isNew(0));
    EXPECT_TRUE(history.IsDataReceiveFinish);
    history.Reset();
    // Reset also forgets the last length, so 20 counts as new; being less than a page, it ends the
    // history at once.
    EXPECT_TRUE(isNew(20));
    EXPECT_TRUE(history.IsDataReceiveFinish);
}

struct PresentBox : testing::Test, TestSave {};

TEST_F(PresentBox, GivesItsRewardsToThePlayer)
{
    TestPlayer player(1, 0);
    PresentInfo& box = *player.user->PresentInfo;
    InventoryInfo gold{94002, eInventoryType::Gold, 100}, sword{101, eInventoryType::Equip, 2};

    PresentIndexReceiveParam page;
    page.PresentInfoList = Presents(1, 3);
    page.PresentCount = 3;
    page.Apply();
    // The index counts from 0, so this is the present with id 2.
    box.PresentIndex = 1;
    PresentReceiveSingleReceiveParam refused;
    refused.FlagOverLimit = 1;
    refused.Apply();
    // A refusal takes nothing off the count, and the present can still be found under the index.
    EXPECT_EQ(3, box.PresentCount);
    EXPECT_EQ(2, PresentResult(refused, box.PresentList[1]).NotReceiveData->PresentId);

    PresentReceiveSingleReceiveParam received;
    // The answer names two rewards, but one present was asked for, so the sword must not arrive.
    received.Rewards = {gold, sword};
    received.Apply();
    EXPECT_EQ(100, player.user->TotalGold());
    EXPECT_EQ(0, player.user->SearchPossession(eInventoryType::Equip, 101));   // only the first
    ASSERT_EQ(2, box.PresentList.Count());
    // Present 2 has left the list and 3 has moved up to its place.
    EXPECT_EQ(3, box.PresentList[1].PresentId);
    EXPECT_EQ(2, box.PresentCount);

    PresentReceiveAllReceiveParam all;
    all.Rewards = {gold, sword};
    all.Apply();
    EXPECT_EQ(200, player.user->TotalGold());
    EXPECT_EQ(2, player.user->SearchPossession(eInventoryType::Equip, 101));
    // Receiving all gives the goods but leaves the loaded list as it was.
    EXPECT_EQ(2, box.PresentList.Count());
    EXPECT_EQ(2, PresentResult(all).ReceiveAllData.Count());
}
