/*
 * Takes the three replay calls through an exchange one after another, as a player would: list the
 * victories, fetch one, report it. For each, a request is added first, and then the exchange is
 * given its address, the JSON of the request and the JSON of the answer. The key "abc" from the
 * list is what the two later calls carry.
 */
#include "modes/quest/replay/QuestReplayRequests.h"

#include "TestExchange.h"

static constexpr const char* ENEMY =
    R"({"id": 2001005, "unit_level": 5, "unit_rarity": 1, "promotion_level": 1, "union_burst": [], "main_skill": [],
        "ex_skill": [], "free_skill": [], "equip_slot": []})";

TEST_F(Exchanges, ListFetchAndReportVictoriesOfOthers)
{
    List<QuestReplayData> replays;
    apiMgr->AddQuestReplayListPostParam(
        {.questId = 11001005, .fps = 60, .teamLevel = 12},
        Bind(apiMgr, [&](const QuestReplayListReceiveParam& answer) { replays = answer.ReplayList; }));
    // The names in the JSON are those of the fields in snake case, so questId travels as quest_id
    // and EncKey as enc_key.
    Exchange<QuestReplayListReceiveParam>(
        "quest/replay_list", R"({"quest_id": 11001005, "fps": 60, "team_level": 12})",
        R"({"replay_list": [{"clear_flg": 2, "team_level": 13, "power": 5600, "seed": 77, "enc_key": "abc",
                             "unit_info": [{"id": 100101, "unit_level": 9, "unit_rarity": 3, "promotion_level": 2,
                                            "power": 900, "skin_data": {"icon_skin_id": 1, "sd_skin_id": 2,
                                                                        "still_skin_id": 3, "motion_id": 4},
                                            "unique_equip_slot": []}]}]})");
    // An assertion that ends the test, since the next lines read the first element and there must
    // be one.
    ASSERT_EQ(1, replays.Count());
    EXPECT_EQ("abc", replays[0].EncKey);
    EXPECT_EQ(900, replays[0].UnitInfo[0]->Power);

    QuestReplayReceiveParam fought;
    apiMgr->AddQuestReplayPostParam({.questId = 11001005, .encKey = "abc"},
                                    Bind(apiMgr, [&](const QuestReplayReceiveParam& answer) { fought = answer; }));
    Exchange<QuestReplayReceiveParam>(
        "quest/replay", R"({"quest_id": 11001005, "enc_key": "abc"})",
        R"({"user_unit_list": [)" + UNIT + R"(], "enemy_list": [)" + ENEMY + R"(],
            "quest_wave_info": [{"enemy_info_list": [{"enemy_id": 2001005, "drop_gold": 0, "drop_reward": []}]}]})");
    EXPECT_EQ(20, fought.UserUnitList[0]->UnitLevel);
    EXPECT_EQ(2001005, fought.QuestWaveInfo[0].EnemyInfoList[0].EnemyId);

    // No callback here: the answer has no fields of its own, and an empty object is enough.
    apiMgr->AddQuestReplayReportPostParam({.encKey = "abc", .questId = 11001005});
    Exchange<QuestReplayReportReceiveParam>("quest/replay_report", R"({"enc_key": "abc", "quest_id": 11001005})", "{}");
}
