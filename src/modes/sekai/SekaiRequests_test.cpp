/*
 * Checks the raid's requests against the JSON that is sent and received. Each test queues a
 * request, and Exchange then compares the path and body and plays back an answer. What the answer
 * has done is read from SekaiTempData or caught in a callback. The fixture creates and deletes
 * that shared state, so no test sees the values of another.
 */
#include "modes/sekai/SekaiRequests.h"

#include "TestExchange.h"
#include "data/SekaiTempData.h"
#include "data/UnitDataForView.h"
#include "rules/UnitDamageInfo.h"

struct SekaiExchanges : Exchanges {
    // The singleton is dropped here, while the member raid still holds its own reference; members
    // are destroyed after this body has run.
    ~SekaiExchanges() override { SekaiTempData::DeleteInstance(); }

    Shared<SekaiTempData> raid = SekaiTempData::CreateInstance();
    // One answer serves three requests, since the receive types for the ranking, the ranking in
    // the clan and the retirement share the same fields. Both damages are above 4,294,967,295, so
    // they would not survive 32 bits, even unsigned.
    const std::string RANKING = R"({"sekai_id": 1, "my_rank": 12, "my_damage": 5000000000, "ranking": [
        {"name": "Bo", "favorite_unit": {"id": 100101, "unit_level": 20, "unit_rarity": 3, "promotion_level": 3, "power": 900,
             "skin_data": null, "unique_equip_slot": []},
         "rank": 1, "damage": 9000000000, "total_power": 12345}]})";
};

// The boss has more life than 32 bits hold.
TEST_F(SekaiExchanges, BeginAnewWithEachLook)
{
    // Old values are planted first, because checks for 0 or empty would otherwise pass without any
    // reset. The 77 is the opposite case: it has to survive.
    raid->SupportUnitId = raid->SupportOwnerId = 5;
    raid->GlobalRaidUsedUnit = {100101};
    raid->BossDamage = 77;
    apiMgr->AddSekaiTopPostParam({});
    Exchange<SekaiTopReceiveParam>("sekai/top", "{}", R"({"sekai_id": 1, "current_hp": 250000000000, "rank": 305,
        "remaining_count": 4, "damage_history": [{"viewer_id": 5, "enemy_id": 83006010, "name": "Bo", "damage": 900, "kill": 0,
                                                  "create_time": 1522540800, "history_id": 6}]})");
    EXPECT_EQ(250'000'000'000, raid->CurrentBossHp);
    EXPECT_EQ(1, raid->GlobalRaidId);
    EXPECT_EQ(4, raid->RemainingCount);
    EXPECT_EQ(0, raid->SupportUnitId);
    EXPECT_TRUE(raid->GlobalRaidUsedUnit.IsEmpty());
    EXPECT_EQ(77, raid->BossDamage) << "his last fight stays known";
}

TEST_F(SekaiExchanges, TellOfOneFight)
{
    // The values follow the order of declaration: raid 1, owner 9, borrowed unit 100201, token.
    // The first three are plain ints, so a swap would compile and show up only in the JSON below.
    apiMgr->AddSekaiStartPostParam({1, 9, 100201, "0123456789abcdef"});
    Exchange<SekaiStartReceiveParam>(
        "sekai/start", R"({"sekai_id": 1, "owner_viewer_id": 9, "support_unit_id": 100201, "token": "0123456789abcdef"})",
        R"({"enemy_data": )" + UNIT + R"(, "battle_log_id": 12, "current_hp": 249999999999, "user_unit": [)" + UNIT +
            R"(], "seed": 34})");
    EXPECT_EQ(249'999'999'999, raid->CurrentBossHp);

    // Damage and score both exceed 2,147,483,647, the largest signed 32-bit number, and differ by
    // 1, so that mixing them up is noticed. The empty damage list must still be sent, as [].
    apiMgr->AddSekaiFinishPostParam({.sekaiId = 1,
                                     .userUnit = {{}, {{.viewerId = 5, .unitId = 100101, .hp = 60}}},
                                     .bossHp = 249'999'000'000,
                                     .bossDamage = 40,
                                     .remainTime = 1500,
                                     .totalDamage = 3'000'000'000,
                                     .score = 3'000'000'001,
                                     .battleLogId = 12});
    Exchange<SekaiFinishReceiveParam>(
        "sekai/finish",
        R"({"sekai_id": 1, "user_unit": {"unit_damage_list": [], "unit_hp_list": [{"viewer_id": 5, "unit_id": 100101, "hp": 60}]},
            "boss_hp": 249999000000, "boss_damage": 40, "remain_time": 1500, "total_damage": 3000000000, "score": 3000000001,
            "battle_log_id": 12})",
        "{}");
    // Here the clan comes first and the raid second, whereas the plain ranking request begins with
    // the raid.
    apiMgr->AddSekaiRetirePostParam({77, 1});
    Exchange<SekaiRetireReceiveParam>("sekai/retire", R"({"clan_id": 77, "sekai_id": 1})", RANKING);
}

TEST_F(SekaiExchanges, TellWhoHasDoneMost)
{
    int64_t damage = 0;
    // The sum checks two fields at once: 5,000,000,000 of his own and 9,000,000,000 of the first
    // in the ranking make 14,000,000,000. The callback writes to a local variable by reference, so
    // it has to run before the test ends, which Exchange sees to.
    apiMgr->AddSekaiRankingPostParam({1, 2, 0}, Bind(apiMgr, [&](const SekaiRankingReceiveParam& answer) {
                                         damage = answer.MyDamage + answer.Ranking[0].Damage;
                                     }));
    Exchange<SekaiRankingReceiveParam>("sekai/ranking", R"({"sekai_id": 1, "page": 2, "is_mine": 0})", RANKING);
    EXPECT_EQ(14'000'000'000, damage);
    apiMgr->AddSekaiRankingInClanPostParam({77, 1});
    Exchange<SekaiRankingInClanReceiveParam>("sekai/ranking_in_clan", R"({"clan_id": 77, "sekai_id": 1})", RANKING);
}

TEST_F(SekaiExchanges, ReportBattles)
{
    List<HistoryReport> report;
    apiMgr->AddSekaiHistoryReportPostParam(
        {.sekaiId = 1, .historyId = 2, .historyViewerId = 5},
        Bind(apiMgr, [&](const SekaiHistoryReportReceiveParam& answer) { report = answer.HistoryReport; }));
    Exchange<SekaiHistoryReportReceiveParam>(
        "sekai/history_report", R"({"sekai_id": 1, "history_id": 2, "history_viewer_id": 5})",
        R"({"history_report": [{"viewer_id": 5, "unit_id": 100101, "unit_rarity": 3, "damage": 900,
                                "skin_data": {"icon_skin_id": 4}}]})");
    EXPECT_EQ(900, report[0].Damage);
    EXPECT_EQ(4, report[0].SkinData->IconSkinId);
    // This answer holds a single battle as an object, where the top answer has a list of them.
    apiMgr->AddSekaiBossInfoPostParam({1});
    Exchange<SekaiBossInfoReceiveParam>("sekai/boss_info", R"({"sekai_id": 1})",
                                        R"({"current_hp": 5000000000, "damage_history": {"viewer_id": 5, "enemy_id": 83006010,
                                            "name": "Bo", "damage": 900, "kill": 1, "create_time": 1522540800, "history_id": 6}})");
}
