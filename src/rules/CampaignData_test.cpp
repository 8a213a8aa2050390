/*
 * Checks campaigns against a small master table: when they are open, in which order they come,
 * what they are worth and to which quest areas they belong. The fixture fills the table, creates a
 * player and hands over the campaign ids; tests then move the player's clock or the running event
 * and ask again. A time that was set holds for later questions in the same test.
 */
#include "rules/CampaignData.h"

#include "core/save/TestSave.h"
#include "core/text/ConstText.h"
#include "data/EventStatus.h"
#include "data/SystemIdDefine.h"
#include "data/eSystemId.h"
#include "data/master/TestMaster.h"
#include "rules/TestPlayer.h"
#include "rules/eCampaignCategory.h"

#include <gtest/gtest.h>

using SystemIdDefine::AreaType;

struct Campaigns : testing::Test, TestSave {
    Campaigns()
    {
        TestMaster(R"(
            campaign_schedule
            id | campaign_category | value | system_id | icon_image | start_time          | end_time
            1  | 72                | 3     | 104       | 0          | 2018/04/01 00:00:00 | 2018/04/02 00:00:00
            2  | 72                | 3     | 104       | 0          | 2018/04/02 10:00:00 | 2018/04/02 12:00:00
            3  | 13                | 500   | 101       | 0          | 2018/04/02 10:00:00 | 2018/04/02 12:00:00
            4  | 21                | 1500  | 101       | 0          | 2018/04/02 13:00:00 | 2018/04/02 14:00:00
            5  | 111               | 500   | 6004      | 0          | 2018/04/02 15:00:00 | 2018/04/02 16:00:00
            6  | 211               | 500   | 6004      | 0          | 2018/04/02 17:00:00 | 2018/04/02 18:00:00

            rizuzuz_schedule
            event_id | original_event_id | ...
            10001    | 0
            20001    | 10001
        )");
        player.emplace(1, 0);
        // The ids come out of order, and 99 has no row in the table. The sorted list expected
        // below has six entries, so an unknown id must be dropped without disturbing the others.
        campaigns.SetCampaignData({3, 4, 99, 1, 2, 5, 6});
        campaigns.UpdateCampaignData();
    }

    bool IsAnyOpen(const char* time)
    {
        player->user->TimeData.Set(TimeUtil::ToUnixTime(time));
        return campaigns.IsOpenCampaign();
    }

    // Optional so that the constructor can create the player after the master table is filled; a
    // plain member would be built before the constructor's body runs.
    std::optional<TestPlayer> player;
    CampaignData campaigns;
};

TEST_F(Campaigns, RunFromTheirFirstToTheirLastSecond)
{
    for (auto [time, isOpen] : {std::pair{"2018/04/02 09:59:59", false}, {"2018/04/02 10:00:00", true},
                                {"2018/04/02 12:00:00", true}, {"2018/04/02 12:00:01", false}}) {
        // This check comes first because it sets the clock that the next two rely on.
        EXPECT_EQ(isOpen, IsAnyOpen(time)) << time;
        EXPECT_EQ(isOpen, campaigns.IsOpenCampaign(eCampaignCategory::CHALLENGE_NUM_DUNGEON)) << time;
        EXPECT_EQ(isOpen, campaigns.IsStaminaHalfCampaign(AreaType::EXP) != nullptr) << time;
    }
    List<int> order;
    for (const auto& campaign : campaigns.GetEndTimeSort())
        order.Add(campaign.Id);
    // Campaigns 2 and 3 end in the same second and 3 was handed in first, so this also fixes that
    // the lower id leads on a tie.
    EXPECT_EQ((List<int>{1, 2, 3, 4, 5, 6}), order);
}

TEST_F(Campaigns, OfEventsCountWhileSuchAnEventRuns)
{
    auto run = [&](int eventId) {
        auto status = MakeShared<EventStatus>();
        status->EventType = eEventType::RIZUZUZ;
        status->EventId = eventId;
        status->Period = eEventPeriod::OPEN;
        player->user->EventStatus = {status};
    };
    EXPECT_FALSE(IsAnyOpen("2018/04/02 15:30:00"));
    run(10001);
    // UpdateCampaignData isn't called again after the event has changed, so the running event has
    // to be taken into account at the time of the question.
    EXPECT_TRUE(IsAnyOpen("2018/04/02 15:30:00"));
    EXPECT_FALSE(IsAnyOpen("2018/04/02 17:30:00"));
    run(20001);
    EXPECT_FALSE(IsAnyOpen("2018/04/02 15:30:00"));
    EXPECT_TRUE(IsAnyOpen("2018/04/02 17:30:00"));
}

TEST_F(Campaigns, HalveStaminaAndTellWhatTheyGive)
{
    auto halving = campaigns.GetSpecificCampaign(eCampaignCategory::HALF_STAMINA_BOTH);
    EXPECT_EQ(5, CampaignData::CalcCampaignValue(10, halving));
    EXPECT_EQ(10, CampaignData::CalcCampaignValue(10, nullptr));
    EXPECT_EQ(0, CampaignData::CalcCampaignValue(
                     10, campaigns.GetSpecificCampaign(eCampaignCategory::ITEM_DROP_RARE_NORMAL)));

    ConstTextData::CreateInstanceAndLoadInitialize();
    // Factors are in thousandths, so 1500 reads as 1.5, while the 3 of the next check is a plain
    // count.
    EXPECT_EQ("1.5 times as many rare drops in normal quests.",
              CampaignData::GetCampaignDetail(eCampaignCategory::ITEM_DROP_RARE_NORMAL, 1500));
    EXPECT_EQ("3 more grand arena battles a day.",
              CampaignData::GetCampaignDetail(eCampaignCategory::CHALLENGE_NUM_GRAND_ARENA, 3));
    for (const auto& [name, category] : NamesOf(eCampaignCategory()).All())
        if (category) {
            EXPECT_NE("", CampaignData::GetCampaignTitle(eCampaignCategory(category))) << name;
            EXPECT_NE("", CampaignData::GetCampaignDetail(eCampaignCategory(category), 1)) << name;
        }
    // EXPECT checks go on after a failure, so the instance is deleted even when a text was wrong.
    ConstTextData::DeleteInstance();
}

TEST_F(Campaigns, BelongToTheAreasThatTheirNumbersName)
{
    using enum eCampaignCategory;
    struct Case {
        AreaType area;
        eCampaignCategory category;
        bool isMeant;
    };
    // The pairs show the limits: a campaign for normal quests doesn't reach HARD, one for both
    // does, and an event's normal quests are not NORMAL.
    for (Case c :
         {Case{AreaType::NORMAL, ITEM_DROP_RARE_NORMAL, true}, Case{AreaType::HARD, ITEM_DROP_RARE_NORMAL, false},
          Case{AreaType::HARD, ITEM_DROP_RARE_BOTH, true}, Case{AreaType::EXP, CHALLENGE_NUM_TRAINING, true},
          Case{AreaType::EXP, GOLD_DROP_AMOUNT_GOLD_TRAINING, false},
          Case{AreaType::RIZUZUZ_HARD, HALF_STAMINA_RIZUZUZ_REVIVAL_HARD, true},
          Case{AreaType::NORMAL, HALF_STAMINA_RIZUZUZ_NORMAL, false}})
        EXPECT_EQ(c.isMeant, CampaignData::IsCheckQuestCampaign(c.area, c.category)) << NameOf(c.category);
}
