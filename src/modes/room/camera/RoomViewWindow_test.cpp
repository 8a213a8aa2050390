/*
 * Checks how many cells the window holds, how far it can leave the room and that it covers a
 * carried thing.
 */
#include "modes/room/camera/RoomViewWindow.h"

#include <gtest/gtest.h>

using eCullingType = RoomViewWindow::eCullingType;

// Two cells stand for the whole block, as the floor list runs by x and then y, from the top corner
// to the bottom one.
static std::string Corners(const List<RoomPos>& cells)
{
    return cells.IsEmpty() ? "" : cells[0].ToString() + " " + cells.Last().ToString();
}

TEST(RoomViewWindow, HoldsSoManyCellsInEachSize)
{
    RoomViewWindow window;
    EXPECT_EQ("[x]5[y]5 [x]9[y]9", Corners(window.SelectedFloorPosList()));
    EXPECT_TRUE(window.SelectedWallPosList().IsEmpty());
    window.SetCullingType(eCullingType::MEDIUM);
    // That is 7 by 7, where SMALL has 5 by 5 and LARGE 9 by 9.
    EXPECT_EQ(49, window.SelectedFloorPosList().Count());
    window.SetCullingType(eCullingType::LARGE);
    EXPECT_EQ(81, window.SelectedFloorPosList().Count());
    EXPECT_EQ(1, window.Scale());
}

TEST(RoomViewWindow, StaysWhereTheRoomIs)
{
    RoomViewWindow window;
    window.MoveTo({-5000, 72});
    // With six cells the limit is (32 * 6 - 64) / 1312 + 16 / 41 = 0.4878.
    EXPECT_FLOAT_EQ(-0.4878049f * 1312, window.Place().x);
    window.MoveTo({0, -5000});
    EXPECT_FLOAT_EQ(-(0.5f + 0.0975610f) * 656 + 72, window.Place().y);
    EXPECT_EQ("[x]15[y]15 [x]15[y]15", Corners(window.SelectedFloorPosList()));
    window.MoveTo({0, 5000});
    EXPECT_FLOAT_EQ((0.5f + 0.0914634f) * 656 + 72, window.Place().y);
    // This high up no floor is left in the window, but the wall still is.
    EXPECT_TRUE(window.SelectedFloorPosList().IsEmpty());
    EXPECT_TRUE(window.SelectedWallPosList().Contains({16, 0}));
}

TEST(RoomViewWindow, HasTheWholeThingThatIsCarried)
{
    RoomViewWindow window;
    // The foot lies at y = -32, and the thing reaches from there to cell (9, 9).
    window.MoveToItem({0, 224 - 16 * 16}, 2, 2);   // from cell (8, 8) on
    for (RoomPos cell : {RoomPos{8, 8}, {9, 8}, {8, 9}, {9, 9}})
        EXPECT_TRUE(window.SelectedFloorPosList().Contains(cell)) << cell.ToString();
}
