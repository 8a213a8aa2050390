/*
 * Checks how rows of the rizuzuz tables turn into usable values. The first two tests fill rows by
 * hand and ask their methods. The third loads two tables from text and follows a mission to its
 * rewards: the row found by id 5 names the group that the second table is searched for.
 */
#include "data/master/TestMaster.h"
#include "data/master/rizuzuz/MasterRizuzuzBgChange.h"
#include "data/master/rizuzuz/MasterRizuzuzDailyMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzMap.h"
#include "data/master/rizuzuz/MasterRizuzuzMissionRewardData.h"
#include "data/master/rizuzuz/MasterRizuzuzPresent.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

using SystemIdDefine::AreaType;

// The cases sit at the edges: areas ending in 201 and 299 are hard, while 200 and 300 just outside
// are normal.
TEST(RizuzuzQuest, IsHardByItsArea)
{
    struct Case {
        int area;
        AreaType type;
    };
    for (auto [area, type] : {Case{10001101, AreaType::RIZUZUZ_NORMAL}, Case{10001200, AreaType::RIZUZUZ_NORMAL},
                              Case{10001201, AreaType::RIZUZUZ_HARD}, Case{10001299, AreaType::RIZUZUZ_HARD},
                              Case{10001300, AreaType::RIZUZUZ_NORMAL}}) {
        Master::RizuzuzQuest quest;
        quest.area_id = area;
        EXPECT_EQ(type, quest.Area_type()) << area;
    }
}

TEST(RizuzuzTables, GatherWhatTheirRowsHold)
{
    Master::RizuzuzBgChange change;
    // 0 and -1 are dropped, but 101 stays twice and the order is kept.
    change.quest_id = {101, 0, 103, -1, 101};
    EXPECT_EQ((List<int>{101, 103, 101}), change.QuestIdList());

    Master::RizuzuzPresent present;
    // The second slot has a number but id 0 and yields nothing; the third comes through as gold
    // although its number is 0.
    present.item_type = {2, 2, 12, 0, 0};
    present.item_id = {20001, 0, 94002, 0, 0};
    present.item_num = {3, 7, 0, 0, 0};
    List<InventoryInfo> gifts = present.PresentInfoList();
    ASSERT_EQ(2, gifts.Count());
    EXPECT_EQ(3, gifts[0].Stock);
    EXPECT_EQ(eInventoryType::Gold, gifts[1].Type);
}

TEST(RizuzuzMissions, AreOrdinaryOnesThatKnowTheirEvent)
{
    TestWorld world;
    auto master = TestMaster(R"(
        rizuzuz_daily_mission_data
        daily_mission_id | event_id | mission_reward_id | ...
        5                | 10001    | 50

        rizuzuz_mission_reward_data
        id | mission_reward_id | reward_type | reward_id | reward_num
        1  | 50                | 8           | 91002     | 30
        2  | 51                | 8           | 91002     | 10
        3  | 50                | 12          |           | 900
    )");
    Ref<const Master::DailyMissionData> mission = master->masterRizuzuzDailyMissionData->Get(5);
    EXPECT_EQ(5, mission->MissionId());
    EXPECT_EQ(10001, mission->EventId());

    // Rows 1 and 3 share group 50; row 2 belongs to 51 and must stay out.
    List<InventoryInfo> rewards =
        master->masterRizuzuzMissionRewardData->GetInventoryInfoIterator(mission->mission_reward_id);
    ASSERT_EQ(2, rewards.Count());
    // A mission's amount lands in Count and leaves Stock at 0, whereas a present's is read from
    // Stock.
    EXPECT_EQ(30, rewards[0].Count);
    EXPECT_EQ(0, rewards[0].Stock);
    EXPECT_EQ(eInventoryType::Gold, rewards[1].Type);
    EXPECT_EQ(0, rewards[1].Id);
}
