#include "modes/room/item/RoomSortOrderManager.h"

#include <gtest/gtest.h>

using Side = RoomDefine::DirType;
using Lean = RoomSortOrderManager::eSortDir;

TEST(FurnitureOnOneLine, LeansToWhereItIsLonger)
{
    struct Case {
        int width, height;
        Side side;
        Lean expected;
    };
    for (auto [width, height, side, expected] :
         {Case{2, 2, Side::Left, Lean::Center}, Case{3, 1, Side::Right, Lean::Left},
          Case{3, 1, Side::Left, Lean::Right}, Case{1, 3, Side::Right, Lean::Right}})
        EXPECT_EQ(expected, RoomSortOrderManager::SortItemDir(width, height, side)) << width << " x " << height;
}

TEST(FurnitureOnOneLine, IsDrawnInStepsAsItLeans)
{
    using enum Lean;
    for (const auto& [line, depths] : {
             std::pair<List<Lean>, List<int>>{{}, {}},
             {{Center, Center}, {500, 500}},
             {{Right, Right, Right}, {510, 500, 490}},
             {{Left, Left, Left}, {490, 500, 510}},
             {{Center, Right}, {500, 490}},
             {{Right, Left}, {490, 510}},                 // two runs
             {{Left, Center, Left}, {490, 500, 510}},
             {{Center, Center, Right}, {500, 500, 490}},
         })
        EXPECT_EQ(depths, RoomSortOrderManager::DepthsOf(500, line)) << line.Count();
}
