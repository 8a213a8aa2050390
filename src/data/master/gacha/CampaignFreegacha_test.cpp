/*
 * Checks that a campaign's period comes from its first row with both end seconds included, and
 * that gachas are grouped by campaign.
 */
#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "data/master/gacha/MasterCampaignFreegacha.h"
#include "data/master/gacha/MasterCampaignFreegachaData.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(FreeGachaCampaigns, RunFromTheFirstSecondToTheLastOfTheirFirstRow)
{
    TestWorld world;
    // The second row of campaign 7 spans the whole year. If it counted, the moments just outside
    // the first row would wrongly be reported as running.
    auto master = TestMaster(R"(
        campaign_freegacha
        id | campaign_id | start_time          | end_time            | ...
        1  | 7           | 2018/04/01 00:00:00 | 2018/04/02 23:59:59
        2  | 7           | 2018/01/01 00:00:00 | 2018/12/31 23:59:59

        campaign_freegacha_data
        id | campaign_id | gacha_id
        1  | 7           | 30
        2  | 8           | 31
        3  | 7           | 32
    )");
    for (auto [time, isRunning] : {std::pair{"2018/03/31 23:59:59", false}, {"2018/04/01 00:00:00", true},
                                   {"2018/04/02 23:59:59", true}, {"2018/04/03 00:00:00", false}})
        EXPECT_EQ(isRunning, master->masterCampaignFreegacha->IsDuringCampaign(TimeUtil::ToUnixTime(time))) << time;
    // Campaign 8 has a gacha but no period, so there are no details to return.
    EXPECT_FALSE(master->masterCampaignFreegacha->GetGachaGampaignDetailData(8));
    EXPECT_EQ((List<int>{30, 32}), master->masterCampaignFreegachaData->CampaignGachaIdDict[7]);
}
