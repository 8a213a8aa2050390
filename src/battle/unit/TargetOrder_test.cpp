/*
 * Sorts the same five units by three comparisons, one after the other, and compares the order of
 * their ids. Each sort starts from the order the last one left.
 */
#include "battle/unit/TargetOrder.h"

#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(TargetOrder, GoesByDistanceAndAtTheSamePlaceByWhoCameFirst)
{
    TestWorld world;
    REGISTER(UnitCtrl);
    List<Ref<UnitCtrl>> units;
    struct Place {
        int id;
        float x;
    };
    // Two units share x 300, with the higher id added first, so that list order alone can't give
    // the expected result.
    for (auto [id, x] : {Place{9, 300}, Place{4, 300}, Place{0, 0}, Place{6, -200}, Place{5, 100}}) {
        auto unit = SceneObject::Create("unit")->AddComponent<UnitCtrl>();
        unit->UnitInstanceId = id;
        unit->IsBoss = id == 6;
        unit->transform().SetLocalPosX(x);
        units.Add(unit);
    }
    // Refers to the unit, not to its place in the list, and so stays right after sorting.
    UnitCtrl& owner = *units[2];
    auto order = [&](const TargetOrder::Comparison& compare) {
        TargetOrder::Sort(units, compare);
        std::vector<int> ids;
        for (const Ref<UnitCtrl>& unit : units)
            ids.push_back(unit->UnitInstanceId);
        return ids;
    };
    using Ids = std::vector<int>;
    // The distances are 0, 100, 200 and twice 300, where 4 goes before 9.
    EXPECT_EQ((Ids{0, 5, 6, 4, 9}), order([](auto& a, auto& b) { return TargetOrder::CompareDistanceAsc(a, b, 0); }));
    EXPECT_EQ((Ids{4, 9, 6, 5, 0}), order([](auto& a, auto& b) { return TargetOrder::CompareDistanceDec(a, b, 0); }));
    EXPECT_EQ((Ids{6, 5, 4, 9, 0}), order([&](auto& a, auto& b) { return TargetOrder::CompareBoss(a, b, owner); }));
}
