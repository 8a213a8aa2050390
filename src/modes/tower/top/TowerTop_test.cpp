/*
 * Opens the tower on a chosen floor in a running test game and checks where it starts, how it
 * climbs after a victory and what it makes of very little master data. The fixture first writes
 * the player's state and then the tower's shared temporary data, which the view reads when it
 * opens. The last test needs no view and builds the details of a floor directly.
 */
#include "TestPlayingGame.h"
#include "core/SingletonTree.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/top/FloorDetailInfoData.h"
#include "modes/tower/top/PartsTowerObject.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"
#include "ui/screen/ViewBase.h"

#include <gtest/gtest.h>

// The player stands at this floor, and the server has told everything.
struct TowerSeen : PlayingGame {
    explicit TowerSeen(int floorNum, const std::string& changes = "") : PlayingGame(changes)
    {
        auto user = UserData::Instance();
        user->TimeData.Set(DateTime(2018, 4, 2, 12, 0, 0).unixTime);
        // With this season's id noted and IsFirst cleared below, StartView finds no reason to call
        // RequestTowerTop and goes straight on to Begin.
        user->TowerLastLoginScheduleId = TowerUtility::GetCurrentSchedule()->tower_schedule_id;
        // The floors below count as cleared: TowerSeen(7) notes 6 cleared floors and makes the
        // quest of floor 7 the current one.
        user->ClearedTowerFloorNum = floorNum - 1;
        tower = CreateSingletonTree<PartsTowerObject>().Get<TowerTempData>();
        tower->IsFirst = false;
        auto floors = MasterDataManager::Instance()->masterTowerQuestData;
        tower->CurrentQuestId = floors->GetWithFloorNum(floorNum)->tower_quest_id;
        TowerUtility::InitializeEnemyList(*tower);
        TowerUtility::InitUnusedUnit(*tower);
    }

    Ref<PartsTowerObject> Open()
    {
        Go(eViewId::TOWER_TOP);
        return ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<PartsTowerObject>();
    }

    Shared<TowerTempData> tower;
};

TEST(TowerTop, CarriesWhoHasWonToTheNextFloor)
{
    TowerSeen game(7);
    // Floor 7 has index 6. While this flag is set EntryFloorIdx takes one off, so the view has to
    // show index 5 first and then reach 6 by itself.
    game.tower->IsPlayFloorMovingAnim = true;
    ViewManager::Instance()->ChangeView(eViewId::TOWER_TOP);
    for (int floorIdx : {5, 6})
        EXPECT_TRUE(game.FramesUntil([floorIdx] {
            auto view = ViewManager::Instance()->CurrentView();
            auto column = view ? view->sceneObject->GetComponentInChildren<PartsTowerObject>() : nullptr;
            return column && column->SelectedFloorIdx() == floorIdx;
        })) << floorIdx;
    EXPECT_FALSE(game.tower->IsPlayFloorMovingAnim);
}

TEST(TowerTop, OpensOnASingleFloorAndWithoutAnEnemysRow)
{
    // With one floor left, index 0 is both the lowest and the highest, so the rate must come out
    // as 0 although there is no distance to divide.
    TowerSeen game(1, "DELETE FROM tower_quest_data WHERE floor_num > 1; DELETE FROM tower_enemy_parameter");
    Ref<PartsTowerObject> column = game.Open();
    EXPECT_EQ(0, column->AreaMaxFloorIdx());
    EXPECT_EQ(0, column->FocusFloorIdx());
    EXPECT_EQ(0, column->RateOf(0));
}

TEST(FloorDetailInfoData, KnowsEnemiesThatNobodyHasMet)
{
    PlayingGame game;
    auto floor = MasterDataManager::Instance()->masterTowerQuestData->GetWithFloorNum(1);
    // The first condition is empty and stands for an enemy not yet met, who must have full health.
    // The second one keeps its 5 of 50.
    FloorDetailInfoData info(*floor, {{}, {.hp = 5, .maxHp = 50, .tpRate = 0.5f}});
    ASSERT_EQ(2, info.unitInfoDatas.Count()) << "there is no condition for the third one";
    const UnitInfoVerSkeletonData &fresh = info.unitInfoDatas[0], &hurt = info.unitInfoDatas[1];
    EXPECT_EQ(fresh.maxHp, fresh.currentHp);
    EXPECT_GT(fresh.maxHp, 50);
    EXPECT_EQ(0, fresh.tpRate);
    EXPECT_EQ(std::tuple(5, 50, 0.5f), std::tuple(hurt.currentHp, hurt.maxHp, hurt.tpRate));
}
