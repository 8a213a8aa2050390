/*
 * Plays the game as far as the quest map and checks what its world map shows: area names, clouds,
 * camera flights, night lights and the bell tower. The fixture sets the clock and the player's
 * quest before a test begins. Open must run before a test touches map, which is empty until then,
 * and the frames let pass in between give movements time to end.
 */
#include "modes/quest/map/PartsWorldMap.h"

#include "TestPlayingGame.h"
#include "engine/render/Scenery.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/quest/map/PartsWorldMapPoint.h"

#include <gtest/gtest.h>

// The first world behind the quests, of which only the first area is open
struct WorldMap : testing::Test, PlayingGame {
    void SetUp() override
    {
        UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
        UserData::Instance()->QuestMapParameterDictionary.Add(11001001, {11001001, 0});
    }

    void Open()
    {
        Go(eViewId::QUEST_MAP);
        map = world.Find("terrain")->Parent()->GetComponent<PartsWorldMap>();
        world.Frames(60);
    }

    // Points that are switched off are listed as well, unless onlySeen asks for the active ones.
    List<int> Areas(bool onlySeen = false) const
    {
        List<int> areas;
        for (auto point : map->sceneObject->GetComponentsInChildren<PartsWorldMapPoint>(true))
            if (!onlySeen || point->sceneObject->IsActive())
                areas.Add(point->AreaId());
        return areas;
    }
    bool IsThere(const char* name) const { return map->sceneObject->FindDescendant(name)->IsActive(); }

    Ref<PartsWorldMap> map;
};

TEST_F(WorldMap, NamesItsAreasFromHalfwayUp)
{
    Open();
    // The 0 is the second area, which isn't open yet; the points exist already but are inactive.
    EXPECT_EQ((List<int>{11001, 0}), Areas());
    EXPECT_TRUE(Areas(true).IsEmpty());
    map->SwitchControllCamera(eWorldMapDataType::WORLD);
    world.Frames(90);
    EXPECT_EQ((List<int>{11001, 0}), Areas(true));

    map->UpdateAreaList({11001, 11002}, nullptr);
    world.Frames(1);
    EXPECT_EQ((List<int>{11001, 11002}), Areas(true));
    EXPECT_TRUE(map->charaObj()) << "it stood on one of the old points";

    auto clouds = map->sceneObject->FindDescendant("clouds0")->GetComponent<Scenery>();
    map->SetCloudActive(true);
    EXPECT_EQ(0, clouds->GetColor().a);
    map->PlayZoomOut(0.5f);
    world.Frames(60);
    // Zooming out again takes the names away and brings the clouds to full alpha.
    EXPECT_TRUE(Areas(true).IsEmpty());
    EXPECT_EQ(1, clouds->GetColor().a);
}

TEST_F(WorldMap, FliesToAnotherAreaOnly)
{
    Open();
    auto camera = map->CameraControlTarget();
    // The steps build on one another: 1 flies once and not again, and since 0 doesn't fly after
    // -1, -1 has to lead to the place of 0.
    for (auto [index, flies] : {std::pair(0, false), {1, true}, {1, false}, {-1, true}, {0, false}}) {
        map->SetPointIndex(index);
        EXPECT_EQ(flies, camera->MoveTimeMax() > 0) << index;
        world.Frames(60);
    }
}

TEST_F(WorldMap, HasLightsOfItsOwnByNight)
{
    Open();
    using enum PartsWorldMap::eQuestMapTimeZone;
    for (auto hour : {NIGHT, DAYTIME}) {
        map->ChangeHardModeColor(hour);
        EXPECT_EQ(hour == NIGHT, IsThere("hardModeObject"));
        EXPECT_EQ(hour == DAYTIME, IsThere("normalModeObject"));
    }
}

TEST_F(WorldMap, ShowsTheBellTowerToWhoHasHeardIt)
{
    Open();
    EXPECT_FALSE(IsThere("tower"));
    UserData::Instance()->TowerUnlockStoryIdList.Add(7001000);
    UserData::Instance()->ViewingStoryIdList.Add(7001000);
    // The map is left and opened again, so the tower is looked for on a map opened after the story
    // was unlocked and viewed.
    Go(eViewId::HOME);
    Open();
    EXPECT_TRUE(IsThere("tower"));
}
