/*
 * Checks the order in which CoroutineData steps routines, by letting each write its letter into a
 * shared string.
 */
#include "battle/CoroutineData.h"

#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

struct CoroutineUnit final : Component {
    Routine Act(char name, int steps)
    {
        for (int i = 0; i < steps; i++) {
            order += name;
            co_await NextFrame();
        }
    }
    static inline std::string order;
};

TEST(BattleRoutines, GoUnitByUnitAndOnlyTheActingOnesInABlackout)
{
    TestWorld world;
    REGISTER(CoroutineUnit);
    auto a = SceneObject::Create("a")->AddComponent<CoroutineUnit>();
    auto b = SceneObject::Create("b")->AddComponent<CoroutineUnit>();
    auto blackout = MakeShared<CoroutineData::Units>();
    CoroutineData data;
    data.Init(blackout);
    // b is added first and so stays ahead of a, whatever is added later.
    data.Add(b, b->Act('b', 3));
    data.Add(a, a->Act('a', 9));
    data.Add(b, b->Act('B', 9));
    // Made by a but added for nobody, so it goes first and rests in the blackout.
    data.CoroutineList.Add(a->Act('-', 9));
    auto step = [&] {
        data.Update();
        return std::exchange(CoroutineUnit::order, "");
    };
    EXPECT_EQ("-Bba", step());
    blackout->Add(a);
    EXPECT_EQ("a", step());
    blackout->Clear();
    EXPECT_EQ("-Bba", step());
    EXPECT_EQ("-Bba", step());
    // 'b' has written its three letters; the blackout step didn't count.
    EXPECT_EQ("-Ba", step());   // one has ended
    // No Remove is called: the end of the object is enough.
    b->sceneObject->Destroy();
    EXPECT_EQ("-a", step());
}
