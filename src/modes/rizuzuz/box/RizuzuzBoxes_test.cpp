/*
 * Checks the rules of the box in a running test game: how many draws are possible, when the box
 * may be exchanged, how its list is put together and how prizes are ordered. The fixture chooses
 * the event, and the tests that need a box put it in place, with the tickets, through Put before
 * they call the functions. Most cases are rows of input and expected result.
 */
#include "modes/rizuzuz/box/RizuzuzBoxes.h"

#include "TestPlayingGame.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventGachaData.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"

#include <gtest/gtest.h>

using namespace RizuzuzUtility;

// The Lantern Fair again, with boxes that cost two tickets a draw and can be emptied at once from the third on
struct Boxes : testing::Test {
    static constexpr int EVENT = 10023, TICKET = 25002;

    // Members are built in this order, so the game with its changed table stands before TempData
    // is asked for the event.
    PlayingGame game{"UPDATE event_gacha_data SET cost = 2, repeat_step = 3"};
    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;

    Boxes() { event.InitializeRizuzuzData(EVENT); }

    static EventBoxGachaSet Prize(int left, int of, bool isRare = false, const std::string& odds = "")
    {
        return {.RewardType = eInventoryType::Item,
                .RewardId = 20001,
                .RewardCount = 1,
                .InboxCount = of,
                .RemainInboxCount = left,
                .ResetTarget = isRare,
                .OddsFile = odds};
    }
    void Put(int step, const List<EventBoxGachaSet>& prizes, int tickets = 0)
    {
        // The new box replaces the one before it, and Stock replaces the ticket count, so leaving
        // out tickets means having none.
        event.SetNowBoxGachaData(*GetEventGachaData(EVENT), {step, prizes});
        UserData::Instance()->UpdateUserInventoryByList(
            {{.Id = TICKET, .Type = eInventoryType::Item, .Count = 0, .Received = 0, .Stock = tickets}});
    }
};

TEST_F(Boxes, AreDrawnFromAsFarAsTicketsAndPrizesLast)
{
    // most is the limit in the user data, many the result of CalcMultiPullCount, and all the whole
    // rest, or 0 if it can't be drawn at once. 78 tickets pay for 39 of 40 draws, so many is 39
    // and all is 0.
    struct Case { int step, tickets, left, chosen, most, many, all; };
    for (auto [step, tickets, left, chosen, most, many, all] : {
             Case{1, 25, 40, 1, 100, 10, 0},     // 1 means 10
             Case{1, 25, 40, 50, 100, 12, 0},    // half a ticket too many
             Case{1, 200, 40, 50, 100, 40, 0},
             Case{3, 90, 40, 10, 100, 40, 40},   // all at once
             Case{3, 78, 40, 10, 100, 39, 0},
             Case{3, 600, 120, 10, 100, 100, 120},   // also more than are drawn at once otherwise
             Case{3, 90, 40, 10, 0, 10, 0},          // the server doesn't want it
             Case{1, 1, 40, 10, 100, 0, 0}}) {
        Put(step, {Prize(left, 200)}, tickets);
        SaveDataManager::Instance()->SetEventRizuzuzGachaMultiCount(chosen);
        UserData::Instance()->MaxEventGachaPullCount = most;
        // Starting from -1 shows that IsMaxPullEnable writes the count even when it returns false.
        int count = -1;
        EXPECT_EQ(all > 0, IsMaxPullEnable(count)) << step << " " << tickets;
        EXPECT_EQ(all, count);
        EXPECT_EQ(many, CalcMultiPullCount()) << step << " " << tickets;
    }
}

TEST_F(Boxes, AreExchangedOnceTheirRarePrizesAreGone)
{
    struct Case { List<EventBoxGachaSet> prizes; bool isExchanged; };
    for (const auto& [prizes, isExchanged] : {Case{{Prize(0, 1, true), Prize(9, 9)}, true},
                                              Case{{Prize(0, 1, true), Prize(1, 1, true)}, false},
                                              Case{{Prize(1, 9)}, false}, Case{{Prize(0, 9)}, true}, Case{{}, true}}) {
        Put(1, prizes);
        EXPECT_EQ(isExchanged, IsBoxGachaResetEnable());
    }
    // Only step 1 was put in, so the search finds no box and the exchange is refused.
    event.NowGachaStepCount = 2;   // that nobody knows
    EXPECT_FALSE(IsBoxGachaResetEnable());
}

TEST_F(Boxes, ShowWhatIsUnknownAsOneLine)
{
    auto lines = [this](const List<EventBoxGachaSet>& prizes) {
        Put(1, prizes);
        std::string text;
        for (const BoxRewardItemData& item : CreateBoxGachaStepItemList(*event.SearchBoxGachaStepData(1), true)) {
            // In the order of ItemViewType, whose value is the index. A line with
            // BottomLineDisable ends its section, hence the line break.
            const char* kinds[] = {"rare", "normal", "-"};
            text += Format("{0} {1}/{2}{3}", kinds[static_cast<int>(item.itemViewType)], item.RemainCount, item.MaxCount,
                           item.BottomLineDisable ? "\n" : ", ");
        }
        return text;
    };
    // The heading counts everything, 5 + 5 + 0 + 2 = 12 of 35. The three with an odds file share
    // the line of the first, 7 of 30.
    EXPECT_EQ("normal 12/35, - 7/30, - 5/5\n",
              lines({Prize(5, 10, false, "a"), Prize(5, 5), Prize(0, 10, false, "b"), Prize(2, 10, false, "c")}));
    EXPECT_EQ("rare 1/3, - 0/2, - 1/1\nnormal 4/9, - 4/9\n",
              lines({Prize(0, 2, true), Prize(4, 9), Prize(1, 1, true)}));
    EXPECT_EQ("normal 0/0\n", lines({}));
}

TEST_F(Boxes, ShowTheBestPrizesFirst)
{
    using enum eInventoryType;
    // A later index makes the order smaller: index 1 ends in 9999, index 2 in 9998. Sorted from
    // the largest down, the earlier of two equal prizes stays ahead.
    struct Case { eInventoryType type; int id; bool isRare; int index, order; };
    for (auto [type, id, isRare, index, order] :
         {Case{Item, 20001, true, 0, 90010000}, Case{Jewel, 91002, false, 2, 70009998},
          Case{Equip, 100031, false, 1, 50309999}, Case{Item, 90005, false, 0, 60010000},
          Case{Item, 90002, false, 0, 10000}, Case{Item, 31007, false, 0, 80010000}, Case{Equip, 1, false, 0, 10000}})
        EXPECT_EQ(order, BoxGachaTempData::CalcBoxGachaRewardSortOrder(type, id, isRare, index)) << id;
}
