/*
 * Checks how people in the room find their way, choose what to do and live in a furnished house.
 * The Floor tests put blocks on an empty map and ask RoomRoute for costs, routes and ways out.
 * Natures draws from weights that the test fills in itself. PeopleAtHome opens the room with the
 * sample house, steps the world by 0.05 seconds and after each step hands the characters to Watch,
 * which compares them with what it saw the time before.
 */
#include "TestPlayingGame.h"
#include "core/util/Random.h"
#include "modes/room/RoomController.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/ui/RoomUIManager.h"

#include <gtest/gtest.h>
#include <map>

using eState = RoomObjectBase::eState;

namespace {

// An empty floor, and somebody on it who looks for a way
struct Floor : testing::Test {
    void Put(RoomPos pos, int width, int height)
    {
        map.AddFloorFlag(pos, width, height, RoomDefine::DirType::Right, 1, false);
    }

    RoomMapDataController map;
    // It keeps a reference to map, so map has to be declared above it; what Put and WaitOff change
    // there counts from the next search on.
    RoomRoute route{map};
};

}

TEST_F(Floor, IsReachedAsFarAsTheStepsGo)
{
    route.SearchRange({0, 0}, 8, false);
    int count = 0;
    for (RoomPos pos : RoomMapDataController::WallCells({0, 0}, 16, 16)) {
        // A step costs one and none goes diagonally: {3, 2} keeps 8 - 3 - 2 = 3, while {5, 4} is
        // nine steps away and stays at -1.
        EXPECT_EQ(pos.x + pos.y <= 8 ? 8 - pos.x - pos.y : -1, route.Cost(pos)) << pos.ToString();
        count += route.Cost(pos) >= 0;
    }
    // Rows of 9, 8 and so on down to 1 cell, the start included.
    EXPECT_EQ(45, count);
}

TEST_F(Floor, IsCrossedOnTheShortestWay)
{
    route.SearchRange({5, 5}, 8, false);
    ASSERT_TRUE(route.SearchRoute({7, 6}, false));
    // Three steps, so the highest index is 2. The list begins at the target and leaves out the
    // start, so he walks it from index 2 down to 0.
    ASSERT_EQ(2, route.GetMoveCountMax());
    EXPECT_EQ((RoomPos{7, 6}), route.GetRoutePos(0));
    EXPECT_EQ((RoomPos{6, 6}), route.GetRoutePos(1));
    EXPECT_EQ((RoomPos{5, 6}), route.GetRoutePos(2));
    EXPECT_EQ(eRoomCharaMove::Down, route.GetMoveType({5, 5}, 2));
    EXPECT_EQ(eRoomCharaMove::Left, route.GetMoveType({5, 6}, 1));

    route.SearchRange({5, 5}, 8, false);
    EXPECT_TRUE(route.SearchRoute({5, 5}, false));
    EXPECT_EQ(-1, route.GetMoveCountMax()) << "He is there.";
}

TEST_F(Floor, FurnitureIsGoneAroundOrInTheWay)
{
    Put({7, 0}, 1, 15);   // a wall with one gap, at its end
    // Through the gap at {7, 15} it is 15 + 4 + 15 = 34 steps, more than the 16 of EVENT_RANGE.
    EXPECT_FALSE(route.SearchTrgPos({5, 0}, {9, 0}, false)) << "too far";
    EXPECT_TRUE(route.SearchTrgPos({5, 12}, {9, 12}, false));
    ASSERT_TRUE(route.SearchRoute({9, 12}, false));
    // 3 + 4 + 3 = 10 steps through the gap, so the last index is 9.
    EXPECT_EQ(9, route.GetMoveCountMax());
    Put({7, 15}, 1, 1);
    EXPECT_FALSE(route.SearchTrgPos({5, 12}, {9, 12}, false));
    EXPECT_TRUE(route.SearchTrgPos({5, 12}, {9, 12}, true)) << "Who floats, or escapes, passes over it.";
    map.WaitOff({9, 12});
    EXPECT_FALSE(route.SearchTrgPos({5, 12}, {9, 12}, true)) << "Somebody stands there.";
}

TEST_F(Floor, WhoeverIsCoveredFindsTheNearestFreeCell)
{
    // Covers 3 to 7 both ways. {4, 5} lies inside, and {2, 5} is two steps away.
    Put({3, 3}, 5, 5);
    route.SearchRange({4, 5}, RoomRoute::ESCAPE_RANGE, true);
    EXPECT_EQ((RoomPos{2, 5}), route.GetCanEscapePos());
    map.WaitOff({2, 5});
    route.SearchRange({4, 5}, RoomRoute::ESCAPE_RANGE, true);
    // Several free cells are three steps away, such as {1, 5} and {4, 2}, so the test asks for the
    // cost, 32 - 3 = 29, and not for a certain cell.
    EXPECT_EQ(29, route.Cost(route.GetCanEscapePos()));
    Put({0, 0}, 16, 16);
    route.SearchRange({4, 5}, RoomRoute::ESCAPE_RANGE, true);
    EXPECT_TRUE(route.GetCanEscapePos().IsInvalid());
}

TEST(Natures, ChooseByTheirWeights)
{
    RoomCharacterAIData data;
    data.paramList.Add({.personality = eRoomPersonality::DEF,
                        .aiParamList = {{eRoomCharacterAI::WAIT, 1}, {eRoomCharacterAI::WALK, 3}},
                        .animeRandomWeightList = {0, 0, 5}});
    data.paramList.Add({eRoomPersonality::JUN, {{eRoomCharacterAI::ITEM, 0}}, {}});
    data.Init();
    int waits = 0;
    // KPT has no entry and should draw with the weights of DEF: WAIT has 1 of 4, which makes 1000
    // of 4000. The standard deviation is about 27, so a margin of 120 hardly ever fails by chance.
    for (int i = 0; i < 4000; i++)
        waits += data.LotCharacterAI(eRoomPersonality::KPT) == eRoomCharacterAI::WAIT;
    EXPECT_NEAR(1000, waits, 120) << "A nature without weights has the common ones.";
    EXPECT_EQ(2, data.LotAnimation(eRoomPersonality::DEF));
    EXPECT_EQ(eRoomCharacterAI::MAX, data.LotCharacterAI(eRoomPersonality::JUN)) << "Nothing has any weight.";
    EXPECT_EQ(0, data.LotAnimation(eRoomPersonality::JUN));
    // A second Init on the same list has to pass, so that the throw below can come only from the
    // doubled entry.
    data.Init();
    data.paramList.Add(data.paramList[0]);
    EXPECT_THROW(data.Init(), std::exception) << "A nature is there twice.";
}

namespace {

struct SampleHouse {
    void Fields(FieldList& list);

    RoomWholeLayout roomLayout;
    List<RoomUserItem> userRoomItemList;
};
FIELDS(SampleHouse, roomLayout, userRoomItemList)

// The sample house, where people live
struct LivedInHouse : PlayingGame {
    LivedInHouse() : PlayingGame("DELETE FROM story_detail; DELETE FROM room_item_announcement")
    {
        // The data are there and count as connected before Go opens the room.
        auto all = RoomAllDataManager::CreateInstance();
        all->Init();
        auto house = Players(folder.path + "/players").SignUp("nobody").Read<SampleHouse>();
        all->UpdateRoomItemDataByRoomTask(house.roomLayout, house.userRoomItemList, true);
        all->IsConnect = true;
        Go(eViewId::ROOM_TOP);
        // Seeded last, so that whatever is drawn while the room opens doesn't shift the numbers
        // that the people live by.
        Random::Global() = Random(5);
    }

    void Enter(int floor)
    {
        RoomUIManager::Instance()->FloorChange(eRoomFloor(floor), true, false);
        FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
    }
};

// Whether somebody is where he can't be, or has done one thing for too long
struct Watch {
    static constexpr float LONGEST = 40;    // seconds
    static constexpr float FASTEST = 110;   // a second, as they run

    // A fatal assertion leaves only this function; the loop of the test has to ask for
    // HasFatalFailure to stop.
    void Look(const RoomCharacter& chara, float seconds)
    {
        SCOPED_TRACE(chara.UnitId());
        auto map = RoomMapDataManager::Instance();
        Seen& seen = last[chara.UnitId()];
        // A new entry in last has the state None, which marks the first look: there is no earlier
        // place yet from which to measure a jump.
        bool isSame = seen.state == chara.State() && seen.pos == chara.Pos, isNew = seen.state == eState::None;
        Vector2 place = chara.sceneObject->LocalPosition().XY();
        if (!isNew)
            ASSERT_LE((place - seen.place).Length(), FASTEST * seconds)
                << "jumps from " << NameOf(seen.state) << " to " << NameOf(chara.State());
        // The time starts again at 0 as soon as the state or the cell changes, so walking on from
        // cell to cell doesn't add up to LONGEST.
        seen = {chara.State(), chara.Pos, place, isSame ? seen.since + seconds : 0};
        longest = std::max(longest, seen.since);
        ASSERT_LT(seen.since, LONGEST) << NameOf(chara.State());
        ASSERT_TRUE(RoomMapDataController::IsInFloor(chara.Pos));
        // Whoever is in front or uses an item may be where furniture is. He is excused from the
        // checks below, and the time doesn't count as walked.
        if (chara.IsFrontDepth() || chara.IsUseItem())
            return;
        ASSERT_TRUE(map->IsWalk(chara.Pos)) << "in furniture, at " << chara.Pos.ToString();

        // On his way he is between his cell and the next one, which is free, too.
        Vector2 off = chara.sceneObject->LocalPosition().XY() - RoomUtil::FloorPosToVec2(chara.Pos);
        // Neighbouring cells lie 32 across and 16 up or down from each other on the screen; the
        // hundredth allows for rounding.
        ASSERT_LE(std::abs(off.x), 32.01f);
        ASSERT_LE(std::abs(off.y), 16.01f);
        if (off.x * off.x < 1)
            return;
        // The signs of the offset tell the neighbour: from {5, 5}, an offset of (20, 10) leads to
        // {4, 5}, and (20, -10) to {5, 6}.
        RoomPos next = off.x > 0 ? off.y > 0 ? chara.Pos.CalcPlus(-1, 0) : chara.Pos.CalcPlus(0, 1)
                       : off.y > 0 ? chara.Pos.CalcPlus(0, -1)
                                   : chara.Pos.CalcPlus(1, 0);
        ASSERT_TRUE(RoomMapDataController::IsInFloor(next)) << next.ToString();
        ASSERT_TRUE(map->IsWalk(next)) << "through furniture, at " << next.ToString();
        walked[chara.UnitId()] += seconds;
    }

    struct Seen {
        eState state = eState::None;
        RoomPos pos;
        Vector2 place;
        float since = 0;
    };
    std::map<int, Seen> last;
    std::map<int, float> walked;
    float longest = 0;
};

}

TEST(PeopleAtHome, LiveForTenMinutesWithoutBumpingIntoAnything)
{
    LivedInHouse game;
    for (int floor : {1, 2, 3}) {
        SCOPED_TRACE(floor);
        if (floor > 1)
            game.Enter(floor);
        auto people = RoomCharacterManager::Instance();
        ASSERT_GE(people->CharacterMax(), 4);
        EXPECT_EQ(people->CharacterMax(), game.world.FindComponents<RoomCharacter>().Count()) << "The others are gone.";
        // A new one for each floor, or the places on the last floor would look like jumps.
        Watch watch;
        constexpr float FRAME = 0.05f;
        for (float time = 0; time < 600 && !testing::Test::HasFatalFailure(); time += FRAME) {
            game.world.Frames(1, FRAME);
            people->ForEachAllAsc([&](RoomCharacter& chara) { watch.Look(chara, FRAME); });
        }
        // A tenth of the ten minutes. Who never walked has no entry in walked and would slip
        // through here, so the count below has to match as well.
        for (const auto& [unitId, seconds] : watch.walked)
            EXPECT_GT(seconds, 60) << unitId << " is lazy";
        EXPECT_EQ(people->CharacterMax(), int(watch.walked.size()));
    }
}
