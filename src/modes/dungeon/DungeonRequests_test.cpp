/*
 * Plays one run through the dungeon in a single test, from asking how the player stands to
 * resetting the area. Each step queues a request, then Exchange names its path, the JSON that has
 * to go out and the JSON that comes back. The checks read the shared DungeonTempData, the user and
 * the battle stage, where the answers have left their values. Later steps build on what earlier
 * ones stored, so the order can't be changed.
 */
#include "modes/dungeon/DungeonRequests.h"

#include "TestExchange.h"
#include "data/BattleStage.h"
#include "data/DungeonTempData.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/dungeon/battle/DungeonBattleRequests.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, LeadThroughTheDungeon)
{
    // The tail that the info, enter and reset answers have in common. It has no comma in front, so
    // the text before it has to end with one.
    const std::string LEFT = R"("rest_challenge_count": [{"dungeon_type": 1, "count": 2, "max_count": 3}],
                                "season_pack_rate": 150)";

    apiMgr->AddDungeonInfoPostParam({});
    Exchange<DungeonInfoReceiveParam>("dungeon/info", "{}",
                                      R"({"enter_area_id": 31001, "dungeon_area": [{"dungeon_type": 1,
                                          "dungeon_area_ids": [31001, 31002]}], "dungeon_cleared_area_id_list": [31000], )" +
                                          LEFT + "}");
    // One reference serves the checks up to the battle's finish; after the reset the instance is
    // fetched anew.
    DungeonTempData& dungeon = *DungeonTempData::Instance();
    EXPECT_EQ(31001, dungeon.EnterAreaId);
    EXPECT_EQ((List<int>{31001, 31002}), dungeon.AreaInfoDic[eDungeonType::NORMAL].DungeonAreaIds);
    // The 3 is the max_count in LEFT, filed under the type that the server calls 1.
    EXPECT_EQ(3, dungeon.ChallengeCountInfoDic[eDungeonType::NORMAL].MaxCount);
    EXPECT_EQ((List<int>{31000}), dungeon.DungeonClearedAreaIdList);

    apiMgr->AddDungeonEnterAreaPostParam({.dungeonAreaId = 31001});
    Exchange<DungeonEnterAreaReceiveParam>("dungeon/enter_area", R"({"dungeon_area_id": 31001})",
                                           R"({"quest_id": 31001002, "complete": false,
            "area_quest_list": [{"quest_id": 31001002, "limit_time": 90, "background": 11001, "chest_id": 4,
                "versus_viewer_id": 5, "name": "Bo", "versus_unit_list": [{"unit_id": 100201, "hp": 10, "energy": 20,
                    "skill_limit_counter": [{"skill_id": 1002001, "counter": 1}], "max_hp": 30, "power": 40, "level": 50,
                    "rarity": 3, "promotion_level": 6, "skin_data": null, "unique_equipped_list": []}]}],
            "dungeon_unit": [{"unit_id": 100101, "hp": 7, "energy": 500}], )" +
                                               LEFT + "}");
    EXPECT_EQ(31001002, dungeon.CurrentQuestId);
    // Floors are found by quest id, and their enemies by place.
    EXPECT_EQ(50, dungeon.QuestDic[31001002]->VersusUnitList[0]->Level);
    EXPECT_EQ(7, dungeon.UnitsDic[100101]->Hp);
    EXPECT_EQ(150, dungeon.SeasonPackRate);

    // Three places: an own unit, one that viewer 8 lends, and an empty one, which is still sent
    // with the player as its owner and 0 as its unit.
    apiMgr->AddDungeonBattleStartPostParam({31001002, {{7, 100101}, {8, 100201}, {7, 0}}});
    Exchange<DungeonBattleStartReceiveParam>(
        "dungeon/battle_start",
        R"({"quest_id": 31001002, "unit_list": [{"owner_viewer_id": 7, "unit_id": 100101},
            {"owner_viewer_id": 8, "unit_id": 100201}, {"owner_viewer_id": 7, "unit_id": 0}]})",
        R"({"user_unit": [)" + UNIT + R"(], "versus_user_unit": [)" + UNIT +
            R"(], "battle_log_id": 12, "item_data": [], "user_gold": {"gold_id_pay": 3, "gold_id_free": 4}, "seed": 99})");
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    // The time limit was in the answer to entering the area, the seed is in that to the battle's
    // start: the stage is put together from both.
    EXPECT_EQ(90, stage.BattleTimeLimit);
    EXPECT_EQ(99, stage.Seed);
    // Paid and free gold together: 3 + 4.
    EXPECT_EQ(7, user->TotalGold());
    EXPECT_EQ(5, dungeon.VersusViewerId);

    // The enemy has fallen: retired is 1 and its life 0. The same list is kept in the shared data
    // and posted below.
    dungeon.DungeonEnemyUnitList = {{0, 100201, 1, 0, 5, {}}};
    apiMgr->AddDungeonBattleFinishPostParam(
        {31001002, {{7, 100101, 0, 6, 600, {{1001001, 2}}}}, dungeon.DungeonEnemyUnitList, 4500});
    // Taken before the exchange, as the answer only tells how many presents are added.
    int presents = user->PresentInfo->PresentCount;
    Exchange<DungeonBattleFinishReceiveParam>(
        "dungeon/battle_finish",
        R"({"quest_id": 31001002, "user_unit": [{"owner_viewer_id": 7, "unit_id": 100101, "retired": 0, "hp": 6,
                "energy": 600, "skill_limit_counter": [{"skill_id": 1001001, "counter": 2}]}],
            "versus_user_unit": [{"owner_viewer_id": 0, "unit_id": 100201, "retired": 1, "hp": 0, "energy": 5,
                "skill_limit_counter": []}], "remain_time": 4500})",
        R"({"quest_id": 31001002, "complete": true, "area_quest_list": [], "rest_challenge_count": [],
            "reward_list": [{"id": 94002, "type": 12, "count": 50}, {"id": 90002, "type": 2, "count": 30}],
            "item_data": [{"id": 90002, "type": 2, "stock": 130}], "user_gold": {"gold_id_pay": 3, "gold_id_free": 54},
            "add_present_count": 2, "first_area_clear_flag": 1})");
    // The answer names 94002 first, so the list must have been put in another order on arrival.
    EXPECT_EQ(90002, dungeon.RewardInfoList[0].Id) << "coins come first";
    EXPECT_EQ(130, user->DungeonCoin());
    // The 50 of the reward are already in the new total, 3 + 54. Added once more they would make
    // 107.
    EXPECT_EQ(57, user->TotalGold()) << "counted once";
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
    EXPECT_EQ(31001002, dungeon.FinishQuestId);
    // The first answer had only 31000 as cleared. No list comes with this one, just the flag for a
    // first clear.
    EXPECT_TRUE(DungeonUtility::IsCleardArea(31001));
    // It was 10 on entering, and this answer says nothing of enemies, so the 0 is what the game
    // itself held.
    EXPECT_EQ(0, dungeon.QuestDic[31001002]->VersusUnitList[0]->Hp);

    apiMgr->AddDungeonBattleRetirePostParam({31001002});
    Exchange<DungeonBattleRetireReceiveParam>("dungeon/battle_retire", R"({"quest_id": 31001002})", "{}");
    apiMgr->AddDungeonResetPostParam({31001});
    Exchange<DungeonResetReceiveParam>("dungeon/reset", R"({"dungeon_area_id": 31001})",
                                       R"({"dungeon_area": [], )" + LEFT + "}");
    // The answer doesn't name the area that was entered, yet it has to be forgotten.
    EXPECT_EQ(0, DungeonTempData::Instance()->EnterAreaId);
    EXPECT_TRUE(DungeonUtility::IsCleardArea(31001)) << "that stays";
}
