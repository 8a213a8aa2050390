/*
 * Checks that emblem missions are found in both the ordinary and the event table, and which icon
 * type a reward gets.
 */
#include "data/master/TestMaster.h"
#include "data/master/emblem/MasterEmblemMissionData.h"
#include "data/master/emblem/MasterEmblemMissionRewardData.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(EmblemMissions, OfStoryEventsAreFoundAmongAllOthers)
{
    TestWorld world;
    auto master = TestMaster(R"(
        emblem_mission_data
        mission_id | description | condition_value_1 | ...
        1          | ordinary    |

        rizuzuz_emblem_mission
        mission_id | description | event_id | ...
        1          | hidden      | 70
        2          | event       | 70

        emblem_mission_reward_data
        id | mission_reward_id | reward_id | icon_type | ...
        1  | 10                | 500       | 0
        2  | 11                | 500       | 7
    )");
    // Mission 1 is in both tables and the ordinary row hides the other, so its event is 0. Mission
    // 2 is in the event table alone and keeps its event 70.
    MasterEmblemMissionData& missions = *master->masterEmblemMissionData;
    EXPECT_EQ("ordinary", missions.GetFromAllKind(1)->description);
    EXPECT_EQ(0, missions.GetFromAllKind(1)->EventId());
    EXPECT_EQ("event", missions.GetFromAllKind(2)->description);
    EXPECT_EQ(70, missions.GetFromAllKind(2)->EventId());
    EXPECT_FALSE(missions.GetFromAllKind(3));

    // Two rows give reward 500, and the first one's 0 counts, not the 7. Reward 501 has no row and
    // gives 0 too.
    EXPECT_EQ(0, master->masterEmblemMissionRewardData->GetIconTypeIdFromRewardId(500));
    EXPECT_EQ(0, master->masterEmblemMissionRewardData->GetIconTypeIdFromRewardId(501));
}
