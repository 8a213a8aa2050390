#include "data/master/TestMaster.h"
#include "data/master/skill/MasterSkillCost.h"
#include "data/master/skill/MasterSkillData.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(SkillData, LinksItsActionsWithoutDisturbingOtherSkills)
{
    TestWorld world;
    auto master = TestMaster(R"(
        skill_data
        skill_id | name | action_1 | action_2 | action_5 | depend_action_1 | depend_action_2 | ...
        1        | one  | 10       | 11       | 99       | 0               | 10
        2        | two  | 11       | 0        | 0        | 0               | 0

        skill_action
        action_id | action_type | ...
        10        | 1
        11        | 2
    )");
    auto actions = master->masterSkillData->Get(1)->ActionDataList();
    ASSERT_EQ(2, actions.Count());
    EXPECT_EQ(10, actions[1].DependActionId);
    EXPECT_EQ(0, master->masterSkillData->Get(2)->ActionDataList()[0].DependActionId);
    EXPECT_EQ(10, actions[1].DependActionId);
}

TEST(SkillCost, AddsUpTheStepsWithinTheTable)
{
    TestWorld world;
    auto master = TestMaster("skill_cost\ntarget_level | cost\n1 | 0\n2 | 10\n3 | 20\n4 | 30\n5 | 40");
    struct Case {
        int before, after, expected;
    };
    for (auto [before, after, expected] : {Case{1, 4, 60}, {3, 3, 0}, {4, 2, 0}, {1, 5, 0}, {5, 1, 0}})
        EXPECT_EQ(expected, master->masterSkillCost->GetUseCost(before, after)) << before << " to " << after;
}
