/*
 * Goes through the item table and checks, for each item that can be touched, that its pictures
 * exist at each level and that its collision outline keeps to its cells. The outline comes from
 * the setup resource and the cell counts from the master table, so the two are held against each
 * other. A missing setup ends the test, while other failures are collected under the item's id.
 */
#include "TestPlayingGame.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomSetup.h"
#include "engine/base/Format.h"
#include "engine/scene/Assets.h"
#include "modes/room/data/RoomItemSetupData.h"
#include "modes/room/data/RoomRules.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

#include <algorithm>
#include <gtest/gtest.h>

// Whoever adds an item to the tables must draw it, too, and no larger than the cells that it covers.
TEST(Furniture, IsDrawnForEachLevelAndStandsOnItsCells)
{
    PlayingGame game;
    int count = 0;
    for (const auto& item : MasterDataManager::Instance()->masterRoomItem->dictionary()) {
        if (!RoomUtil::IsTouchItem(item->ItemType()))
            continue;
        SCOPED_TRACE(Format("item {0}", item->id));
        count++;
        auto setup = ResourceManager::Instance()->LoadResourceImmediately<RoomItemSetupData>(
            eResourceId::ROOM_DATA_SETUP, item->id);
        ASSERT_TRUE(setup);
        bool isFigure = setup->basePartsData.isSkeleton, isOnWall = item->ItemType() == RoomDefine::eItemType::Wall;
        for (int level = 1; level <= item->maxLevel; level++)
            for (const char* side : {"_left", "_right"}) {
                // A rug has one picture for both sides. Level 3 of item 1001 is looked for as
                // 1001_3_back_left.png, or in the folder 00100103_bundle if it is a figure.
                const char* format = isFigure ? "roomitem/{0:D6}{1:D2}_bundle/back" : "pictures/furniture/{0}_{1}_back";
                std::string place = Format(format, item->id, level) + (setup->isRug ? "" : side) + ".png";
                EXPECT_TRUE(Assets::ReadContent(place)) << place;
            }
        constexpr float OVERHANG = 14;   // a shade, a leaf
        float left = 0, right = 0, bottom = 0;
        for (Vector2 point : setup->SearchCollisionDataByLevel(1).pointArray)
            left = std::min(left, point.x), right = std::max(right, point.x), bottom = std::min(bottom, point.y);
        auto cells = item->SetupParam();
        EXPECT_GT(right - left, 10);
        // A floor item of gridWidth 3 and gridHeight 2 may reach from -78 to 110 and down to -14,
        // a wall item of that size from -110 to 14 and down to -86.
        EXPECT_GE(left, -32.0f * (isOnWall ? cells->gridWidth : cells->gridHeight) - OVERHANG);
        EXPECT_LE(right, (isOnWall ? 0 : 32.0f * cells->gridWidth) + OVERHANG);
        EXPECT_GE(bottom, (isOnWall ? -36.0f * cells->gridHeight : 0) - OVERHANG);
    }
    // Without a least number, an empty table would pass.
    EXPECT_GE(count, 45);
}
