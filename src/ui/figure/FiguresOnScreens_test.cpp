/*
 * Takes the game through real screens and plays a line by hand, to check that figures appear,
 * speak and leave. The first test follows the navigator from a screen where he speaks to one where
 * nobody does; the second lets a figure of its own move its lips while frames pass.
 */
#include "TestPlayingGame.h"
#include "server/TestGameServer.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/figure/PartsNaviCharacter.h"

#include <gtest/gtest.h>

struct FiguresOnScreens : testing::Test, TestGameServer, PlayingGame {
    FiguresOnScreens()
    {
        LogIn();
        SignIn();
    }
    Ref<ViewManager> views = ViewManager::Instance();
};

TEST_F(FiguresOnScreens, SpeakWhereTheyAreExpectedAndGoWithTheScreen)
{
    Go(eViewId::MISSION);
    Ref<PartsNaviCharacter> navigator = views->NaviCharacter();
    EXPECT_EQ(eNaviComment::MISSION, navigator->WhereType());
    EXPECT_EQ(100401, navigator->UnitId());
    EXPECT_TRUE(navigator->IsStaying());
    // This view has no row in the table of voices, so even a navigator who stands there gets an
    // error.
    EXPECT_TRUE(navigator->PlayVoice(eViewId::MENU_EMBLEM).IsError);

    Go(eViewId::MENU_ITEM_LIST);
    EXPECT_FALSE(navigator->IsStaying());
    EXPECT_EQ(0, navigator->UnitId());
}

TEST_F(FiguresOnScreens, MoveTheirMouthsAndChangeTheirFacesWithALine)
{
    auto place = SceneObject::Create("place", views->ViewArea())->AddComponent<FacialCharacter>();
    place->SetUpUiSkeletonCharacterRegistCommon(100101);
    auto figure = place->UiUnitSkeleton();
    ASSERT_TRUE(figure);
    auto face = [&] { return figure->GetSkeleton().GetSkin()->name; };
    EXPECT_EQ("normal", face());

    LipSyncOthersData lines;
    // The faces are out of order on purpose: sorted, joy comes at 0.5 seconds and sad at 1.
    lines.Add({.voice_id = "hello", .time = "0.5,1;1,1.5", .face = {{1, "SAD"}, {0.5f, "joy"}}});
    LipSyncPlayer lips;
    bool isOver = false;
    Ref<LipSyncOthersData> data(&lines);
    lips.PlayLipSync(place, 100101, figure, "hello", data, Bind(place, [&isOver] { isOver = true; }));
    for (const char* next : {"joy", "sad"})
        EXPECT_TRUE(FramesUntil([&] { return face() == next; }, 60)) << next;
    // The last stretch of the mouth lasts until 1.5 seconds, so the line still runs when the
    // second face appears at 1.
    EXPECT_TRUE(lips.isPlayingLipSync());
    EXPECT_TRUE(FramesUntil([&] { return isOver; }, 200));
    EXPECT_FALSE(lips.isPlayingLipSync());

    lips.PlayLipSync("unknown");
    EXPECT_FALSE(lips.isPlayingLipSync());
    place->SetFaceUiSkeletonUnit(100101, 99);
    EXPECT_EQ("normal", face());
    place->Unload();
    EXPECT_FALSE(figure);
}
