/*
 * Checks what the quest tables work out from their columns: the kind of an area, the pictures of
 * each wave and the list of normal areas. The first test sets area_id by hand on single rows. The
 * others load a small table from text through TestMaster.
 */
#include "data/master/TestMaster.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

using SystemIdDefine::AreaType;

TEST(QuestData, KnowsTheKindOfItsAreaByTheId)
{
    struct Case {
        int area;
        AreaType type;
        bool isMainQuest;
    };
    // 12000 falls just below the hard range and 18002 just past the one id for unique equipment,
    // so both come out as NORMAL.
    for (auto [area, type, isMainQuest] : {Case{11001, AreaType::NORMAL, true},
                                           {12001, AreaType::HARD, true},
                                           {12999, AreaType::HARD, true},
                                           {18001, AreaType::UNIQUE_EQUIP, false},
                                           {12000, AreaType::NORMAL, true},
                                           {18002, AreaType::NORMAL, true}}) {
        Master::QuestData quest;
        quest.area_id = area;
        EXPECT_EQ(type, quest.area_type()) << area;
        EXPECT_EQ(isMainQuest, quest.IsMainQuest()) << area;
    }
    Master::TrainingQuestData training;
    // A new row has area_id 0; whatever isn't AREA_ID_EXP counts as RUPEE.
    EXPECT_EQ(AreaType::RUPEE, training.area_type());
    training.area_id = 21002;
    EXPECT_EQ(AreaType::EXP, training.area_type());
}

TEST(CooperationQuestData, ShowsEachWaveWithItsLeaderInFront)
{
    TestWorld world;
    auto master = TestMaster(R"(
        cooperation_quest_data
        quest_id | main_enemy_image_wave_1 | main_enemy_image_wave_3 | sub_enemy_image_wave_3_1 | sub_enemy_image_wave_3_4 | ...
        1        | 10                      | 30                      | 31                       | 34
    )");
    // Wave 2 has no enemies and still gives five zeros; in wave 3 the gap between 31 and 34 is
    // kept.
    EXPECT_EQ((List<List<int>>{{10, 0, 0, 0, 0}, {0, 0, 0, 0, 0}, {30, 31, 0, 0, 34}}),
              master->masterCooperationQuestData->Get(1)->AllWaveEnemyImages());
}

TEST(QuestAreaData, ListsTheNormalAreas)
{
    TestWorld world;
    auto master = TestMaster("quest_area_data\narea_id | ...\n10999\n11001\n11002\n12001\n18001");
    // 10999 and 12001 lie on either side of the thousand that counts as normal.
    EXPECT_EQ((List<int>{11001, 11002}), master->masterQuestAreaData->QuestAreaList);
}
