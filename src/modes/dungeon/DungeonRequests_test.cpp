#include "modes/dungeon/DungeonRequests.h"

#include "TestExchange.h"
#include "data/DungeonTempData.h"

TEST_F(Exchanges, LeadThroughTheDungeon)
{
    const std::string LEFT = R"("rest_challenge_count": [{"dungeon_type": 1, "count": 2, "max_count": 3}],
                                "season_pack_rate": 150)";

    apiMgr->AddDungeonInfoPostParam({});
    Exchange<DungeonInfoReceiveParam>("dungeon/info", "{}",
                                      R"({"enter_area_id": 31001, "dungeon_area": [{"dungeon_type": 1,
                                          "dungeon_area_ids": [31001, 31002]}], "dungeon_cleared_area_id_list": [31000], )" +
                                          LEFT + "}");
    const DungeonTempData& dungeon = *DungeonTempData::Instance();
    EXPECT_EQ(31001, dungeon.EnterAreaId);
    EXPECT_EQ((List<int>{31001, 31002}), dungeon.AreaInfoDic[eDungeonType::NORMAL].DungeonAreaIds);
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
    EXPECT_EQ(50, dungeon.QuestDic[31001002]->VersusUnitList[0]->Level);
    EXPECT_EQ(7, dungeon.UnitsDic[100101]->Hp);
    EXPECT_EQ(150, dungeon.SeasonPackRate);
}
