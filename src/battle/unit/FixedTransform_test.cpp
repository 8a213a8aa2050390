/*
 * Checks the rounding helpers of the battle, then a FixedTransform that drives a real scene object
 * below a moved and scaled parent. The second test goes step by step on one unit, so each
 * expectation rests on the calls before it.
 */
#include "battle/unit/FixedTransform.h"

#include <gtest/gtest.h>

#include "battle/BattleUtil.h"
#include "engine/scene/TestWorld.h"
#include "ui/util/SceneObjectUtility.h"

TEST(BattleUtil, TurnsNumbersIntoWholeOnesButForgivesRoundingErrors)
{
    struct {
        // The tiny errors in 2.9999998 and 2.0000002 give 3 and 2 both ways, while a real fraction
        // such as 2.5 splits into 2 and 3.
        float number;
        int whole, away;
    } cases[] = {
        {0, 0, 0},         {2.5f, 2, 3},        {2.9999998f, 3, 3},   {2.0000002f, 2, 2}, {0.5f, 0, 1},
        {-2.5f, -2, -3},   {-2.9999998f, -3, -3}, {99999.99f, 100000, 99999}, {20.3f, 20, 21}, {-0.0000001f, 0, -1},
    };
    for (auto& each : cases) {
        EXPECT_EQ(each.whole, BattleUtil::FloatToInt(each.number)) << each.number;
        EXPECT_EQ(each.away, BattleUtil::FloatToIntReverseTruncate(each.number)) << each.number;
    }
    EXPECT_TRUE(BattleUtil::Approximately(0, 0));
    EXPECT_FLOAT_EQ(0.95f, BattleUtil::GetDodgeByLevelDiff(80, 85));
    EXPECT_EQ(1, BattleUtil::GetDodgeByLevelDiff(90, 80));
}

TEST(FixedTransform, KeepsHundredthsAndLetsTheSceneFollow)
{
    TestWorld world;
    Ref<SceneObject> field = SceneObject::Create("Field");
    field->SetLocalPosition({10, 0, 0});
    field->SetLocalScale({2, 2, 2});
    Ref<SceneObject> unit = SceneObject::Create("Unit", field);
    unit->SetLocalPosition({5, 5, 5});

    FixedTransform fixed(unit);
    EXPECT_EQ(Vector3(), fixed.LocalPosition());
    fixed.SetLocalPosition({8.19f, 8.19f, 7});   // times 100 it is a little less than 819
    EXPECT_EQ(Vector3(8.19f, 8.18f, 0), fixed.LocalPosition());
    EXPECT_EQ(Vector3(8.19f, 8.18f, 5), unit->LocalPosition());

    // The parent stands at 10 with scale 2, so x becomes (16 - 10) / 2 = 3 and y becomes -3 / 2 =
    // -1.5.
    fixed.SetPosition({16, -3, 0});
    EXPECT_EQ(Vector3(3, -1.5f, 0), fixed.LocalPosition());
    EXPECT_EQ(Vector3(16, -3, 0), fixed.Position());
    unit->SetLocalPosition({100, 100, 0});   // whatever an animation does to the object
    EXPECT_EQ(Vector3(3, -1.5f, 0), fixed.LocalPosition());

    unit->SetLocalScale({3, 3, 3});
    // Resetting has to reach the stored hundredths as well as the object's scale.
    TransformUtility::ResetLocal(fixed);
    EXPECT_EQ(Vector3(), fixed.LocalPosition());
    EXPECT_EQ(Vector3(1, 1, 1), unit->LocalScale());
}
