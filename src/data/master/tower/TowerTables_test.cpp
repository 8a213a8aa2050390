/*
 * Fills the two tower tables from text and checks floor counts, furniture quests and enemy
 * positions.
 */
#include "data/master/TestMaster.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(TowerQuests, CountFloorsAndFindFurniture)
{
    TestWorld world;
    auto master = TestMaster(R"(
        tower_quest_data
        tower_quest_id | tower_area_id | floor_num | additional_reward_id | enemy_position_x_2 | ...
        11             | 1             | 1         | 0                    | 0
        12             | 1             | 2         | 500                  | -40
        21             | 2             | 3         | 0                    | 0

        tower_ex_quest_data
        tower_ex_quest_id | additional_reward_id | ...
        91                | 500
    )");
    MasterTowerQuestData& quests = *master->masterTowerQuestData;
    // Area 1 has two floors and area 2 one, so the sums are 2 and 3. Area 0 lies below all of them
    // and gives 0; area 9 lies above and gives all 3.
    for (auto [area, floors] : {std::pair{0, 0}, {1, 2}, {2, 3}, {9, 3}})
        EXPECT_EQ(floors, quests.CalcMaxFloorForArea(area)) << area;
    EXPECT_EQ(List<int>{12}, quests.SearchAdditionalRewardQuestList());
    EXPECT_EQ(List<int>{91}, master->masterTowerExQuestData->SearchAdditionalRewardQuestList());
    // The column enemy_position_x_2 is the second place of its list, hence index 1.
    EXPECT_EQ(-40, quests.GetWithFloorNum(2)->enemyPositions()[1].x);
}
