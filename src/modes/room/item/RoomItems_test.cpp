/*
 * Checks the drawing order of furniture, first by fixed cases and then on random floors. The fixed
 * cases cover how one piece leans and which depths a line of leaning pieces gets. The random test
 * fills a grid, lets PushBack correct the depths, and compares cells that lie behind one another.
 * A greater depth means drawn later, so in front.
 */
#include "modes/room/item/RoomSortOrderManager.h"

#include "core/util/Random.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataController.h"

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
    // A 3 by 1 piece leans left on the right side and right on the left side; a square one does
    // not lean.
    for (auto [width, height, side, expected] :
         {Case{2, 2, Side::Left, Lean::Center}, Case{3, 1, Side::Right, Lean::Left},
          Case{3, 1, Side::Left, Lean::Right}, Case{1, 3, Side::Right, Lean::Right}})
        EXPECT_EQ(expected, RoomSortOrderManager::SortItemDir(width, height, side)) << width << " x " << height;
}

TEST(FurnitureOnOneLine, IsDrawnInStepsAsItLeans)
{
    using enum Lean;
    // With a base of 500 the depths go in steps of 10, falling along Right and rising along Left.
    // Three in a run spread around the base, while a lone Right gets 490 and a lone Left 510. A
    // Center stays at 500, even between two Lefts.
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

// At random, as players furnish. Where two pieces can hide each other, the nearer one is drawn later.
TEST(FurnitureOnTheFloor, IsNeverHiddenByWhatStandsBehindIt)
{
    // The fixed seed gives the same rooms in each run, so a failure can be repeated.
    Random random(7);
    for (int round = 0; round < 50; round++) {
        RoomMapDataController grid;
        List<RoomSortOrderManager::Standing> pieces;
        for (int i = 0; i < 60; i++) {
            int width = random.Int(1, 7), height = random.Int(1, 4);
            RoomPos pos{random.Int(0, 16), random.Int(0, 16)};
            // A place that the grid refuses is skipped, so a round usually ends with fewer than 60
            // pieces.
            if (!grid.CheckEnableFloorMovePos(pos, width, height, Side::Right))
                continue;
            // Flagged at once, so that later pieces are checked against this one.
            grid.AddFloorFlag(pos, width, height, Side::Right, i, false);
            // The end is exclusive: a 3 by 1 piece at (2, 3) ends at (5, 4) and covers x from 2 to
            // 4. The depth is only the first estimate, from the cells alone.
            pieces.Add({pos, pos.CalcPlus(width, height), RoomUtil::FloorItemPosToDepth(pos, width, height)});
        }
        // Changes the depths in place; the checks below read the result.
        RoomSortOrderManager::PushBack(pieces);

        // Each cell of one piece against each cell of another that is straight behind it on the screen
        for (const auto& back : pieces)
            for (const auto& front : pieces)
                for (RoomPos a :
                     RoomMapDataController::WallCells(back.from, back.to.x - back.from.x, back.to.y - back.from.y))
                    for (int step = 1; step < 16; step++) {
                        // Equal steps in x and y go straight towards the viewer: from (2, 3), step
                        // 4 reaches (6, 7).
                        RoomPos b = a.CalcPlus(step, step);
                        bool isFront =
                            b.x >= front.from.x && b.y >= front.from.y && b.x < front.to.x && b.y < front.to.y;
                        // A piece also has cells behind its own, so it is not compared with
                        // itself. Equal depths fail too, as they would leave the order open.
                        if (isFront && &back != &front)
                            ASSERT_LT(back.depth, front.depth) << a.ToString() << " hides " << b.ToString();
                    }
    }
}
