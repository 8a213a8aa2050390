/*
 * Checks the small helpers with worked values: index wrapping, easing, vector comparison and
 * curves first, then scene object attachment and search, then digit sprites. The scene tests each
 * make a TestWorld before their first object. The sprite test also loads the constant texts and
 * deletes them at its end, and its calls share one row of four sprites, so each result also shows
 * that nothing is left from the call before.
 */
#include "core/text/ConstText.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UISprite.h"
#include "ui/util/MathUtil.h"
#include "ui/util/NumSpriteUtil.h"
#include "ui/util/SceneObjectUtility.h"

#include <gtest/gtest.h>

using NumSpriteUtil::NUMBER_SPRITE_TYPE;

TEST(MathUtil, WrapsIndexes)
{
    struct Case { int value, low, high, expected; };
    // The upper bound is outside the range: 3 in 0 to 3 wraps to 0, and 9 in 5 to 8 goes back by
    // the width 3 to 6. The last case gives the bounds in reverse and still keeps 7.
    for (auto [value, low, high, expected] : {Case{5, 0, 3, 2}, Case{-1, 0, 3, 2}, Case{3, 0, 3, 0}, Case{-7, 0, 3, 2},
             Case{9, 5, 8, 6}, Case{4, 5, 8, 7}, Case{7, 10, 5, 7}})
        EXPECT_EQ(expected, MathUtil::Wrap(value, low, high)) << value;
}

TEST(MathUtil, BlendsAndCompares)
{
    struct Case { float time, in, out, inOut; };
    // Times outside 0 to 1 count as the nearer end. Halfway from 2 to 10, easing in has covered a
    // quarter (4) and easing out three quarters (8).
    for (auto [time, in, out, inOut] : {Case{-1, 2, 2, 2}, Case{0.5f, 4, 8, 6}, Case{2, 10, 10, 10}}) {
        EXPECT_FLOAT_EQ(in, MathUtil::EaseIn(2, 10, time));
        EXPECT_FLOAT_EQ(out, MathUtil::EaseOut(2, 10, time));
        EXPECT_FLOAT_EQ(inOut, MathUtil::EaseInOut(2, 10, time));
    }
    EXPECT_TRUE(MathUtil::IsRange(10, 5, 10));
    EXPECT_FALSE(MathUtil::IsRange(11, 5, 10));
    EXPECT_TRUE(MathUtil::Approximately({0.1f + 0.2f, 0, 1e8f}, {0.3f, 0, 1e8f}));
    EXPECT_FALSE(MathUtil::Approximately({0.3001f, 0, 0}, {0.3f, 0, 0}));
    // At 0.5 the middle point weighs a half and each end a quarter, so x is 0.5 + 0.5 and y is
    // 0.5.
    EXPECT_EQ((Vector3{1, 0.5f, 0}), MathUtil::GetQuadraticBezierCurve({}, {1, 1, 0}, {2, 0, 0}, 0.5f));
    // This is -1.5 MB, so the result is cut towards zero, not rounded down.
    EXPECT_EQ(-1, MathUtil::BytesToMB(-1572864));
}

TEST(SceneObjectUtility, AttachesWithoutTurningAndFindsTheNearest)
{
    TestWorld world;
    Ref<SceneObject> parent = SceneObject::Create("Parent"), child = SceneObject::Create("Child");
    parent->SetLocalPosition({5, 0, 0});
    child->SetLocalPosition({1, 2, 3});
    child->SetLocalRotation(Quaternion::Euler({0, 0, 90}));
    SceneObjectUtility::SetTransformParent(*child, parent);
    EXPECT_EQ((Vector3{1, 2, 3}), child->LocalPosition());
    EXPECT_EQ(Quaternion(), child->LocalRotation());

    Ref<SceneObject> deep = SceneObject::Create("Name", SceneObject::Create("Inner", child));
    Ref<SceneObject> near = SceneObject::Create("Name", child);
    // The shallower one is found although the deeper one was made first.
    EXPECT_EQ(near, SceneObjectUtility::FindChild("Name", *parent));
    EXPECT_EQ(deep, SceneObjectUtility::FindChild("Inner/Name", *parent));
    EXPECT_FALSE(SceneObjectUtility::FindChild("Nobody", *parent));
}

TEST(NumSpriteUtil, AlignsDigitsToTheRight)
{
    TestWorld world;
    ConstTextData::CreateInstanceAndLoadInitialize();
    List<Ref<UISprite>> sprites;
    for (int i = 0; i < 4; i++)
        sprites.Add(SceneObject::Create("Digit")->AddComponent<UISprite>());
    auto shown = [&] {
        std::string names;
        for (const Ref<UISprite>& sprite : sprites)
            names += sprite->sceneObject->IsActive() ? sprite->SpriteName() + " " : "- ";
        return names;
    };
    NumSpriteUtil::SetNumSprite(42, NUMBER_SPRITE_TYPE::GOLD, sprites, false);
    EXPECT_EQ("- - num_floor_g_4 num_floor_g_2 ", shown());
    NumSpriteUtil::SetFloorNumSprite(100, NUMBER_SPRITE_TYPE::WHITE, true, sprites, false);
    EXPECT_EQ("num_floor_w_1 num_floor_w_0 num_floor_w_0 num_floor_w_f ", shown());
    // With five digits for four sprites the leading ones are shown and the 5 is dropped.
    NumSpriteUtil::SetNumSprite(12345, NUMBER_SPRITE_TYPE::COMMON_GOLD, sprites, false);
    EXPECT_EQ("common_num_gold_1 common_num_gold_2 common_num_gold_3 common_num_gold_4 ", shown());
    ConstTextData::DeleteInstance();
}
