/*
 * Loads the small figure and the story face of every unit in the real master data and checks that
 * their motions, their skins and the bone State are there. The managers are started before the
 * first figure is loaded, and sets of motions are loaded before a motion is looked for. A few
 * creatures follow with fewer demands, and the toolbox is cleared at the end.
 */
#include "TestGame.h"
#include "data/master/TestMaster.h"
#include "data/master/unit/MasterUnitData.h"
#include "resource/AssetManager.h"
#include "resource/ResourceManager.h"
#include "resource/ResourcesManager.h"
#include "skeleton/SkeletonManager.h"
#include "skeleton/UiSkeletonController.h"

#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

// Whoever adds a unit, or a motion, learns here what is still to be drawn.
TEST(DrawnFigures, OfAllUnitsStandMoveAndShowWhatTheyFeel)
{
    using Anime = eSkeletonCharacterAnimeId;
    using Set = eSkeletonBinaryAnimationId;
    TestFolder folder;
    Preferences preferences{folder.path};
    TestGame game;
    std::ostringstream units;
    // The path is relative, so the test has to run in the folder where content lies.
    units << std::ifstream("content/master/units.txt").rdbuf();
    Ref<MasterDataManager> master = TestMaster(units.str());
    Ref<SceneObject> object = SceneObject::Create("Game");
    Toolbox::AssetManager = object->AddComponent<AssetManager>();
    Toolbox::ResourcesManager = object->AddComponent<ResourcesManager>();
    object->AddComponent<ResourceManager>();
    object->AddComponent<SkeletonManager>();
    TestGame::StartManagers(*object);

    int count = 0;
    for (Ref<const Master::UnitData> unit : master->masterUnitData->dictionary()) {
        SCOPED_TRACE(unit->UnitName);
        count++;
        auto figure = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, unit->UnitId, 1, object);
        ASSERT_TRUE(figure);
        // IsAnimation finds only what has been loaded, so the three sets come before the checks.
        for (Set set : {Set::COMMON_BATTLE, Set::BATTLE, Set::LOADING})
            figure->LoadAnimationIDImmediately(set);
        for (Anime motion : {Anime::IDLE, Anime::WALK, Anime::RUN, Anime::RUN_GAME_START, Anime::STAND_BY,
                             Anime::LANDING, Anime::ATTACK, Anime::DAMEGE, Anime::DIE, Anime::JOY_SHORT,
                             Anime::JOY_LONG, Anime::JOY_RESULT, Anime::LOADING})
            EXPECT_TRUE(figure->IsAnimation(motion)) << NameOf(motion);
        for (int skill : {0, 1, 2})
            EXPECT_TRUE(figure->IsAnimation(Anime::SKILL, skill)) << skill;
        // Ends the test if there is no such bone, as the next line reads through the pointer.
        ASSERT_TRUE(figure->GetSkeleton().FindBone("State"));
        // Anything from 170 to 290 will do.
        EXPECT_NEAR(230, figure->GetSkeleton().FindBone("State")->worldY, 60);

        auto face = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::STORY_FULL_UI, unit->UnitId, 0, object);
        ASSERT_TRUE(face);
        for (const char* skin : {"normal", "joy", "anger", "sad", "shy", "surprised"})
            EXPECT_TRUE(face->GetSkeleton().Data().FindSkin(skin)) << skin;
        // Destroyed in each round, so the figures don't pile up under the one object.
        figure->Destroy();
        face->Destroy();
    }
    // An empty list would pass the loop without a single check, so at least 21 units must have
    // come.
    EXPECT_LT(20, count);

    // Asked only for a figure and the height of its bone, not for motions or skins.
    for (int creature : {200101, 300201, 900000}) {
        auto figure = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, creature, 0, object);
        ASSERT_TRUE(figure) << creature;
        EXPECT_LT(60, figure->GetSkeleton().FindBone("State")->worldY) << creature;
    }
    Toolbox::Clear();
}
