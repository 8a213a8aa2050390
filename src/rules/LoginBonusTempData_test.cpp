/*
 * Two tests feed loads into LoginBonusTempData and look at what the next load keeps and what it
 * replaces. The first follows the queue and the screen's condition, the second the choice of a
 * story from small master tables.
 */
#include "rules/LoginBonusTempData.h"

#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

static LoginBonusData Bonus(int campaignId, int totalCount = 0, int day = 0)
{
    LoginBonusData bonus;
    bonus.CampaignId = campaignId;
    bonus.TotalCount = totalCount;
    bonus.CountNum = day;
    return bonus;
}

TEST(LoginBonuses, WaitUntilTheyWereShown)
{
    LoginBonusTempData bonuses;
    LoginBonusList list;
    // A campaign is counted and queued, but without a normal bonus it doesn't bring the screen.
    list.Campaign = {Bonus(7)};
    bonuses.SetData(list, 0);
    EXPECT_FALSE(bonuses.IsExistLoginBonus());

    list.Normal = {Bonus(1, 2), Bonus(7)};
    bonuses.SetData(list, 0);
    EXPECT_TRUE(bonuses.IsExistLoginBonus());
    EXPECT_TRUE(bonuses.IsTutorialLogin2Day);
    // 7 waited since the first load and stays in front; its second coming adds nothing.
    EXPECT_EQ((List<int>{7, 1}), bonuses.ReserveLoginBonusIdList());
    bonuses.UnreservingLoginBonusId(7);
    bonuses.SetData({}, 0);
    EXPECT_FALSE(bonuses.IsExistLoginBonus());
    // The empty load sets the counts to zero but leaves 1 in the queue, as nobody has taken it
    // out.
    EXPECT_EQ(List<int>{1}, bonuses.ReserveLoginBonusIdList());
}

TEST(LoginBonuses, TellOneStoryForEachLoad)
{
    TestWorld world;
    TestMaster(R"(
        login_bonus_data
        login_bonus_id | adv_play_type | ...
        1              | 1
        2              | 2

        login_bonus_adv
        id | login_bonus_id | start_time          | end_time            | count_key | adv_id
        1  | 1              | 2018/04/01 13:00:01 | 2018/04/02 12:59:59 | 0         | 501
        2  | 1              | 2018/04/02 13:00:00 | 2018/04/03 12:59:59 | 0         | 502
        3  | 2              |                     |                     | 3         | 503

        login_bonus_detail
        id | login_bonus_id | count | reward_type | reward_id | reward_num | ...
        1  | 2              | 3     | 2           | 20001     | 5
        2  | 2              | 4     | 2           | 20001     | 9
    )");
    LoginBonusTempData bonuses;
    LoginBonusList list;
    list.Adv = {Bonus(1), Bonus(2, 0, 3)};
    // This is the very second at which the second story begins; the first ended one second before.
    bonuses.SetData(list, TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
    ASSERT_TRUE(bonuses.IsExistAdvLoginBonus());
    EXPECT_EQ(502, bonuses.PlayLoginBonusStoryId());
    // Bonus 2 is on day 3 and has a story for it, but that must wait for another load.
    EXPECT_FALSE(bonuses.IsExistAdvLoginBonus());

    bonuses.UnreservingLoginBonusId(1);
    list.Adv.RemoveAt(0);
    // The time may be 0 here, because bonus 2 goes by its day and not by the clock.
    bonuses.SetData(list, 0);
    ASSERT_TRUE(bonuses.IsExistAdvLoginBonus());
    EXPECT_EQ(503, bonuses.PlayLoginBonusStoryId());
    ASSERT_EQ(1, bonuses.DispAdvLoginBonusItemList.Count());
    // The row for day 3 gives 5; the 9 of day 4 stay out.
    EXPECT_EQ(5, bonuses.DispAdvLoginBonusItemList[0].Count);
}
