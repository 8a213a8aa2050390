/*
 * Pins down which cells the occupancy grid gives out or refuses, and the arithmetic between
 * points, cells and depths. The RoomGrid tests work on a RoomMapDataController, and inside a test
 * the steps build on one another: flags set early shape the later searches, so their order
 * matters. The expected values rest on a floor of 16 x 16 cells, each 64 wide and 32 high, and on
 * walls of 32 columns and 4 rows that meet between columns 15 and 16. The RoomGeometry tests share
 * no state.
 */
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataController.h"

#include <gtest/gtest.h>

using RoomDefine::DirType;
using enum RoomDefine::DirType;
static constexpr RoomPos NOWHERE = RoomDefine::INVALID_POS;

// GoogleTest finds this by its name and argument type, so a failed check shows the cell as text.
static void PrintTo(RoomPos pos, std::ostream* out) { *out << pos.ToString(); }

// GoogleTest builds a new fixture for every test, so each one starts with an empty grid.
struct RoomGrid : testing::Test {
    static constexpr int ITEM = 7;
    RoomMapDataController grid;

    // The taken cells, row by row: "#" for an item, "r" where one may still walk
    std::string Floor(int size)
    {
        std::string picture;
        // The loop's increment also closes each row with a slash, which is why the expected
        // pictures end in one.
        for (int y = 0; y < size; y++, picture += '/')
            for (int x = 0; x < size; x++)
                picture += !grid.IsSetFloorItem({x, y}) ? '.' : grid.IsWalk({x, y}) ? 'r' : '#';
        return picture;
    }
};

TEST_F(RoomGrid, AnItemCoversItsCellsAsItIsTurned)
{
    struct Case {
        int width, height;
        DirType side;
        bool isRug;
        const char* picture;
    };
    // Right lays the width along x. Left swaps width and height, so 3 x 1 from {1, 1} covers {1,
    // 1} to {1, 3}. Max marks nothing at all.
    for (auto [width, height, side, isRug, picture] :
         {Case{3, 1, Right, false, "..../.###/..../..../"}, Case{3, 1, Left, false, "..../.#../.#../.#../"},
          Case{2, 2, Left, true, "..../.rr./.rr./..../"}, Case{2, 2, Max, false, "..../..../..../..../"}}) {
        grid.AddFloorFlag({1, 1}, width, height, side, ITEM, isRug);
        EXPECT_EQ(picture, Floor(4));
        // The removal takes the same corner, size and side as the marking, since the covered cells
        // are worked out from them again.
        grid.RemoveFloorFlag({1, 1}, width, height, side);
        EXPECT_EQ("..../..../..../..../", Floor(4));
    }
}

TEST_F(RoomGrid, WhatSticksOutOfItIsLeftAlone)
{
    // Of the four cells from {15, -1} to {16, 0} only {15, 0} is on the floor. Marking skips the
    // others, while reading a cell outside throws, as the last two checks show.
    grid.AddFloorFlag({15, -1}, 2, 2, Right, ITEM, false);
    EXPECT_TRUE(grid.IsSetFloorItem({15, 0}));
    EXPECT_FALSE(grid.IsSetFloorItem({14, 0}));
    grid.AddWallFlag({31, 3}, 2, 2, ITEM);
    EXPECT_TRUE(grid.IsSetWallItem({31, 3}));
    EXPECT_THROW(grid.GetFloorData({16, 0}), ReferenceError);
    EXPECT_THROW(grid.GetWallData({0, 4}), ReferenceError);
}

TEST_F(RoomGrid, FindsAFreePlaceOnTheFloor)
{
    EXPECT_EQ((RoomPos{5, 5}), grid.SearchEmptyFloorPos({5, 5}, 1, 1, Right));
    grid.AddFloorFlag({5, 5}, 1, 1, Right, ITEM, true);   // a rug takes up its place, too
    EXPECT_EQ((RoomPos{5, 6}), grid.SearchEmptyFloorPos({5, 5}, 1, 1, Right));
    EXPECT_EQ((RoomPos{4, 5}), grid.SearchEmptyFloorPos({4, 5}, 1, 3, Right));
    // Rows 5 to 15 are exactly the 11 that it needs. From x = 4 it would still cover the rug in
    // column 5, so going left 3 is the first start that is clear.
    EXPECT_EQ((RoomPos{3, 5}), grid.SearchEmptyFloorPos({5, 5}, 2, 11, Right));   // too long for others

    // Rows 4 to 15 are now full and rows 0 to 3 are free. A height of 2 can start at row 2 at the
    // lowest, and a height of 5 fits nowhere.
    grid.AddFloorFlag({0, 4}, 16, 12, Right, ITEM, false);
    EXPECT_EQ((RoomPos{8, 2}), grid.SearchEmptyFloorPos({8, 8}, 2, 2, Right));   // the second search goes up
    EXPECT_EQ(NOWHERE, grid.SearchEmptyFloorPos({8, 8}, 5, 5, Right));
    EXPECT_EQ(4 * 16, grid.SearchNoSetItemPosList().Count());
}

TEST_F(RoomGrid, FindsAFreePlaceOnTheWalls)
{
    EXPECT_EQ((RoomPos{30, 2}), grid.SearchEmptyWallPos({30, 2}, 1, 1));
    grid.AddWallFlag({30, 2}, 2, 1, ITEM);
    EXPECT_EQ((RoomPos{0, 2}), grid.SearchEmptyWallPos({30, 2}, 1, 1));   // around, then down, then up
    // This fills columns 0 to 29 of rows 2 and 3, which leaves only {30, 3} and {31, 3} free in
    // the lower half.
    grid.AddWallFlag({0, 2}, 30, 2, ITEM);
    EXPECT_EQ((RoomPos{30, 3}), grid.SearchEmptyWallPos({30, 2}, 1, 1));
    grid.AddWallFlag({30, 3}, 2, 1, ITEM);
    EXPECT_EQ((RoomPos{30, 1}), grid.SearchEmptyWallPos({30, 2}, 1, 1));
    grid.AddWallFlag({0, 0}, 32, 2, ITEM);
    EXPECT_EQ(NOWHERE, grid.SearchEmptyWallPos({30, 2}, 1, 1));
}

// The search looks at where the item would begin, so it takes column 15 for free when 14 is.
TEST_F(RoomGrid, NearTheCornerOnlyTheStrictTestKnows)
{
    grid.AddWallFlag({15, 0}, 1, 1, ITEM);
    EXPECT_TRUE(grid.CheckEnableWallMovePos({14, 0}, 2, 1));
    EXPECT_FALSE(grid.IsFreeOnOneWall({14, 0}, 2, 1));
    // Both cells are free here, but columns 15 and 16 belong to different walls.
    EXPECT_FALSE(grid.IsFreeOnOneWall({15, 1}, 2, 1));
    // Rows 1 to 3 just fit; a height of 4 would need row 4, which the wall doesn't have.
    EXPECT_TRUE(grid.IsFreeOnOneWall({16, 1}, 2, 3));
    EXPECT_FALSE(grid.IsFreeOnOneWall({16, 1}, 2, 4));
}

TEST_F(RoomGrid, APlaceToUseSomethingIsFreeUntilSomebodyTakesIt)
{
    EXPECT_FALSE(grid.IsAnime({3, 3}));
    grid.AddAnimeFlag({3, 3}, ITEM, 1, false);
    grid.AddAnimeFlag({3, 3}, ITEM, 2, true);   // the first stays
    EXPECT_EQ(1, grid.GetRoomMapAnimeData({3, 3}).AnimeDataList()[0].itemAnimePosNo);
    EXPECT_TRUE(grid.IsAnime({3, 3}));

    grid.AnimeUseOn({3, 3});
    // While in use, the place is neither open to others nor a cell to wait on, yet it still
    // belongs to the item.
    EXPECT_FALSE(grid.IsAnime({3, 3}) || grid.IsWait({3, 3}));
    EXPECT_TRUE(grid.IsItemAnime({3, 3}, ITEM));
    grid.AnimeUseOff({3, 3});
    EXPECT_TRUE(grid.IsAnime({3, 3}) && grid.IsWait({3, 3}));
    // One removal by item is enough after the two calls that added it.
    grid.RemoveAnimeFlag({3, 3}, ITEM);
    EXPECT_FALSE(grid.IsAnime({3, 3}));
}

TEST_F(RoomGrid, AChatNeedsAWholeFreeSquare)
{
    for (int i = 0; i < 50; i++) {
        // With a corner of 12 at most, a square of 3 ends at 14 and so lies inside the floor.
        RoomPos corner = grid.SearchChatEventPos(3);
        EXPECT_TRUE(corner.x >= 0 && corner.x <= 12 && corner.y >= 0 && corner.y <= 12);
    }
    // Blocks just 25 cells, those with both coordinates among 2, 5, 8, 11 and 14. Three
    // neighbouring coordinates always include one of these, so every 3 x 3 square contains a
    // blocked cell.
    for (int i = 2; i < 16; i += 3)
        for (int j = 2; j < 16; j += 3)
            grid.WaitOff({i, j});
    EXPECT_EQ(NOWHERE, grid.SearchChatEventPos(3));
}

TEST(RoomGeometry, FindsTheCellUnderTheFinger)
{
    struct Case {
        Vector2 point;
        RoomPos floor, wall;
    };
    // Neither conversion limits its result to the room: the floor points here give wall rows from
    // 4 on, and the wall points give negative floor coordinates. The clamps below turn such cells
    // into INVALID_POS.
    for (auto [point, floor, wall] : {
             Case{{0, 224}, {0, 0}, {16, 4}},
             Case{{0, -256}, {15, 15}, {16, 18}},
             Case{{-480, 0}, {15, 0}, {1, 4}},
             Case{{-496, 130}, {11, -4}, {0, 0}},
             Case{{32, 350}, {-4, -3}, {17, 0}},
             Case{{0, 400}, {-5, -5}, {16, -1}},   // exactly on the upper edge
         }) {
        EXPECT_EQ(floor, RoomUtil::TouchWorldPosToFloorPos(point)) << point.x << " " << point.y;
        EXPECT_EQ(wall, RoomUtil::TouchWorldPosToWallPos(point)) << point.x << " " << point.y;
    }
    EXPECT_EQ(NOWHERE, RoomUtil::ClampTouchFloorPos({16, 0}));
    EXPECT_EQ(NOWHERE, RoomUtil::ClampTouchFloorPos({0, -1}));
    EXPECT_EQ((RoomPos{31, 3}), RoomUtil::ClampTouchWallPos({31, 3}));
    EXPECT_EQ(NOWHERE, RoomUtil::ClampTouchWallPos({32, 0}));
    EXPECT_EQ(NOWHERE, RoomUtil::ClampTouchWallPos({0, 4}));

    // 16 is half a cell's height, so the point is the cell's middle, where rounding can't tip it
    // into a neighbour.
    for (int x = 0; x < 16; x++)   // and back: a bit above a cell's lower corner is that cell
        for (int y = 0; y < 16; y++)
            EXPECT_EQ((RoomPos{x, y}),
                      RoomUtil::TouchWorldPosToFloorPos(RoomUtil::FloorPosToVec2({x, y}) + Vector2{0, 16}));
}

TEST(RoomGeometry, KeepsWhatIsMovedInside)
{
    struct Case {
        RoomPos finger;
        int width, height;
        DirType side;
        RoomPos floor, wall;
    };
    // An item can start no further than the grid's size less its own: 3 cells along x start at 16
    // - 3 = 13 at most. Turned Left they lie along y, so x = 14 stays, while the wall function
    // takes no side and gives 13 both times. On the walls the finger's column picks the wall
    // first.
    for (auto [finger, width, height, side, floor, wall] : {
             Case{{14, 3}, 3, 1, Right, {13, 3}, {13, 3}},
             Case{{14, 3}, 3, 1, Left, {14, 3}, {13, 3}},
             Case{{-2, 14}, 2, 3, Right, {0, 13}, {0, 1}},
             Case{{15, 0}, 2, 1, Right, {14, 0}, {14, 0}},
             Case{{16, 0}, 2, 1, Right, {14, 0}, {16, 0}},   // never across the corner
             Case{{31, 0}, 4, 4, Right, {12, 0}, {28, 0}},
         }) {
        EXPECT_EQ(floor, RoomUtil::TouchXYToFloorPos(finger, side, width, height)) << finger.ToString();
        EXPECT_EQ(wall, RoomUtil::TouchXYToWallPos(finger, width, height)) << finger.ToString();
    }
}

TEST(RoomGeometry, ACarriedCharacterStaysOnTheFloor)
{
    // Outside the floor the result follows the finger's world x instead of limiting both
    // coordinates one by one. {-100, 300} lies in cell {0, -3}, which would be limited to {0, 0};
    // the floor's edge straight below it is {3, 0}. Beyond the left or right tip, the corner cell
    // is taken.
    auto place = [](Vector2 point) {
        return RoomUtil::TouchXYToFloorPosChara(RoomUtil::TouchWorldPosToFloorPos(point), point);
    };
    EXPECT_EQ((RoomPos{15, 0}), place({-600, 50}));
    EXPECT_EQ((RoomPos{0, 15}), place({512, -300}));
    EXPECT_EQ((RoomPos{3, 0}), place({-100, 300}));
    EXPECT_EQ((RoomPos{12, 15}), place({100, -300}));
    EXPECT_EQ((RoomPos{8, 8}), place({0, -20}));
}

TEST(RoomGeometry, PlacesWhatStandsAndWhatHangs)
{
    // A step along x goes 32 left and 16 down, one along y 32 right and 16 down, from {0, 224} for
    // the first cell.
    EXPECT_EQ((Vector2{32, 176}), RoomUtil::FloorPosToVec2({1, 2}));
    EXPECT_EQ((Vector2{-512, 144}), RoomUtil::WallPosToVec2({0, 0}));
    EXPECT_EQ((Vector2{0, 364}), RoomUtil::WallPosToVec2({16, 1}));
    EXPECT_EQ((Vector2{64, 332}), RoomUtil::WallPosToVec2Ex({16, 1}, 2));   // on the right wall its lower end
    EXPECT_EQ((Vector2{-32, 348}), RoomUtil::WallPosToVec2Ex({15, 1}, 2));

    RoomItemSetupData::OffsetData offset{.originW = 100, .originH = 80, .resizeX = 10, .resizeY = 20, .resizeW = 60,
                                         .resizeH = 40};
    // The kept part's middle is at 10 + 60 / 2 = 40 of 100. That is 10 left of the picture's
    // middle, 40 from its left edge and 60 from its right edge, which gives the three x values.
    EXPECT_EQ((Vector2{-10, 40}), RoomUtil::CalcFloorOffset(offset, 40));
    EXPECT_EQ((Vector2{40, 0}), RoomUtil::CalcWallLeftOffset(offset, 60));
    EXPECT_EQ((Vector2{-60, 0}), RoomUtil::CalcWallRightOffset(offset, 60));
}

TEST(RoomGeometry, WhatStandsBeforeOthersIsDrawnAfterThem)
{
    EXPECT_EQ(1540, RoomUtil::FloorItemPosToDepth({0, 0}, 1, 1));
    EXPECT_LT(RoomUtil::FloorItemPosToDepth({3, 3}, 1, 1), RoomUtil::FloorItemPosToDepth({3, 4}, 1, 1));
    // The two footprints mirror each other across the line x = y, so their depths tie.
    EXPECT_EQ(RoomUtil::FloorItemPosToDepth({3, 5}, 2, 1), RoomUtil::FloorItemPosToDepth({5, 3}, 1, 2));

    // 982 is 1000 - 15 - 3 on the left wall; the right wall starts again at 1000 and rises with
    // the column.
    for (auto [pos, depth] : {std::pair{RoomPos{0, 0}, 1000}, {{15, 3}, 982}, {{16, 0}, 1000}, {{31, 0}, 1015}})
        EXPECT_EQ(depth, RoomUtil::WallPosToDepth(pos)) << pos.ToString();
}

TEST(RoomGeometry, CurvesGoStraightFromKeyToKey)
{
    // Times before the first key or after the last take that key's value; 0.05 is halfway up to
    // the peak of 1.1.
    for (auto [time, value] : {std::pair{-1.f, 1.f}, {0.05f, 1.05f}, {0.1f, 1.1f}, {0.15f, 1.05f}, {1.f, 1.f}})
        EXPECT_NEAR(value, RoomUtil::Linear(RoomDefine::ANIMECURVE_ITEM_SCAL, time), 1e-6) << time;
    EXPECT_EQ(3, RoomUtil::Linear({{0, 3}}, 5));
    EXPECT_NEAR(0.5f, RoomDefine::ANIMECURVE_CHARA_MOVE.Evaluate(0.45f), 1e-6);
}
