/*
 * Checks that a balloon passes from one owner to the next without the former owner being able to
 * close it. The fixture lays out a room with a bare floor, opens its view and makes the characters
 * wait. The test then goes through three cases on the same pool, each building on the places the
 * one before has left.
 */
#include "TestPlayingGame.h"
#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/balloon/RoomBalloonManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/event/RoomEventManager.h"

#include <gtest/gtest.h>

// Two who live on an empty floor, and say only what they are told
struct RoomBalloons : testing::Test, PlayingGame {
    RoomBalloons() : PlayingGame("DELETE FROM story_detail; DELETE FROM room_item_announcement;")
    {
        auto room = RoomAllDataManager::CreateInstance();
        room->Init();
        RoomWholeLayout layout;
        layout.floorLayout.Add({});
        layout.floorLayout[0].theme = MakeShared<RoomTheme>();
        room->UpdateRoomItemDataByRoomTask(layout, {}, true);
        room->IsConnect = true;
        Go(eViewId::ROOM_TOP);
        RoomControllerBaseSingleton::Instance()->SetEnabled(false);
        RoomCharacterManager::Instance()->ForceWaitAIAllChara(true);
    }
    static Ref<RoomCharacter> Somebody(int index) { return RoomCharacterManager::Instance()->CharacterList()[index]; }
    static Ref<PartsRoomBalloon> BalloonOf(int index)
    {
        // Lend hangs a balloon beneath its owner and Close takes it away again, so finding one
        // here means that it hasn't been closed.
        return Somebody(index)->sceneObject->GetComponentInChildren<PartsRoomBalloon>();
    }
};

TEST_F(RoomBalloons, AreLentToOneAtATime)
{
    auto balloons = RoomBalloonManager::Instance();
    balloons->OpenSpeakingBalloon("Hello.", Somebody(0));
    Ref<PartsRoomBalloon> first = BalloonOf(0);
    balloons->CloseBalloon(Somebody(0)->UnitId(), true);
    balloons->OpenSpeakingBalloon("Who was that?", Somebody(1));
    EXPECT_NE(first, BalloonOf(1));   // it is still fading
    // Two seconds in all, time enough for the fade to end and the balloon to be free.
    world.Frames(60, 1 / 30.0f);
    EXPECT_FALSE(first->AllBalloonActive());

    // Nobody closes what another one has got since.
    balloons->OpenSpeakingBalloon("Me.", Somebody(0));
    // It has the first place in the list, so the search comes to it first.
    EXPECT_EQ(first, BalloonOf(0));
    balloons->ForceCloseAll();
    balloons->OpenSpeakingBalloon("Ah.", Somebody(1));
    // The first character had this same balloon before, but ForceCloseAll has wiped that claim.
    balloons->CloseBalloon(Somebody(0)->UnitId(), false);
    EXPECT_TRUE(BalloonOf(1));

    // Nor what has come in place of one that went with its owner
    constexpr int THING = 7;
    balloons->ForceCloseAll();
    Ref<SceneObject> thing = SceneObject::Create("Thing", Somebody(1)->sceneObject);
    balloons->OpenSpeakingBalloon(THING, "Bye.", thing);
    // The balloon goes with the thing and leaves an empty place. The next Lend fills it and
    // strikes it off the thing's list, so closing for the thing finds nothing.
    thing->Destroy();
    world.Frames(1, 1 / 30.0f);
    balloons->OpenSpeakingBalloon("It's gone.", Somebody(0));
    balloons->CloseBalloon(THING, false);
    EXPECT_TRUE(BalloonOf(0));
}
