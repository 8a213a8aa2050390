/*
 * Puts a few rows into the mission tables and checks that an id leads to the right row, kind and
 * text for the group that is asked.
 */
#include "outgame/mission/MissionData.h"

#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(Missions, AreFoundInTheTablesOfTheirGroup)
{
    TestWorld world;
    TestMaster(R"(
        daily_mission_data
        daily_mission_id | description | mission_condition | ...
        1                | daily       | 5

        emblem_mission_data
        mission_id | description | ...
        5          | emblem

        rizuzuz_daily_mission_data
        daily_mission_id | description | event_id | ...
        1                | of an event | 10001

        rizuzuz_special_mission_data
        special_mission_id | description | ...
        3                  | special

        season_pack
        id | mission_id | receive_text | after_text | ...
        1  | 9          | take it      | taken
    )");
    // Both daily tables have an id 1, so the description tells which of them was read.
    MissionData usual(MissionData::eMissionGroup::USUAL), event(MissionData::eMissionGroup::RIZUZUZ);
    EXPECT_EQ(eMissionType::Daily, usual.GetMissionType(1));
    EXPECT_EQ(5, usual.getMissionCondition(1));
    EXPECT_EQ("daily", usual.CreateMasterDataWrapper(1).Description);
    EXPECT_EQ("of an event", event.CreateMasterDataWrapper(1).Description);
    EXPECT_EQ(10001, event.CreateMasterDataWrapper(1).EventId);
    // Id 3 stands only in the event's special table, which the usual group doesn't read. So the
    // usual group falls back to Always.
    EXPECT_EQ(eMissionType::Always, usual.GetMissionType(3));
    EXPECT_EQ(eMissionType::Special, event.GetMissionType(3));
    EXPECT_EQ(eMissionType::Emblem, usual.GetMissionType(5));
    // No mission table has id 9, so this one comes from the season pack.
    EXPECT_EQ("taken", usual.CreateMasterDataWrapper(9).DescriptionAfter);
    EXPECT_EQ(0, usual.CreateMasterDataWrapper(77).MissionId);
    EXPECT_EQ(0, usual.getMissionCondition(77));
}
