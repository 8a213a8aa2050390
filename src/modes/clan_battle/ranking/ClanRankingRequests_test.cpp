/*
 * Checks the four ranking exchanges against literal JSON. A request is queued with a callback that
 * copies the answer out, then Exchange is given the path, the request body and the answer, and the
 * copy is examined. The request structs are filled by position, so these tests also notice when
 * members of the same type change places.
 */
#include "modes/clan_battle/ranking/ClanRankingRequests.h"

#include "TestExchange.h"
#include "data/UnitDataForView.h"

static constexpr int CUR_MONTH = 0, LAST_MONTH = 1;

// Two JSON members without braces around them, to be set into the object of one member of the
// clan.
static const std::string FAVORITE =
    R"("favorite_unit": {"id": 100101, "unit_level": 9, "unit_rarity": 3, "promotion_level": 4, "power": 10,
                         "skin_data": null, "unique_equip_slot": []}, "emblem": {"emblem_id": 1, "ex_value": 0})";
// Likewise without braces: what both kinds of clan ranking share. The favourite unit is null here,
// so a leader without one has to be readable.
static const std::string LEADER = R"("clan_name": "Owls", "member_num": 9, "leader_viewer_id": 5, "leader_name": "Bo",
    "leader_favorite_unit": null, "rank": 12, "grade_rank": 3)";

TEST_F(Exchanges, TellHowAllClansStand)
{
    ClanBattlePeriodRankingReceiveParam period;
    // In order: clan, battle, period, month, page, isMyClan, isFirst.
    apiMgr->AddClanBattlePeriodRankingPostParam(
        {7, 1004, 2, LAST_MONTH, 1, 1, 0},
        Bind(apiMgr, [&](const ClanBattlePeriodRankingReceiveParam& answer) { period = answer; }));
    std::string clan = "{" + LEADER + R"(, "emblem": {"emblem_id": 1, "ex_value": 0}, "damage": 7000000000})";
    // The answer names battle 1003 and period 1 though 1004 and 2 were asked for; the period
    // answer carries its own battle and period.
    Exchange<ClanBattlePeriodRankingReceiveParam>(
        "clan_battle/period_ranking",
        R"({"clan_id": 7, "clan_battle_id": 1004, "period": 2, "month": 1, "page": 1, "is_my_clan": 1, "is_first": 0})",
        R"({"clan_battle_id": 1003, "period": 1, "period_ranking": [)" + clan + R"(], "my_clan_data": )" + clan + "}");
    // Seven thousand million is beyond 32 bits, so Damage has to stay an int64_t all the way from
    // the JSON.
    EXPECT_EQ(7'000'000'000, period.PeriodRanking[0].Damage);
    EXPECT_EQ(12, period.MyClanData->Rank);

    ClanBattleTotalRankingReceiveParam total;
    // The total ranking takes no period, so the fourth value is already the page.
    apiMgr->AddClanBattleTotalRankingPostParam(
        {7, 1004, CUR_MONTH, 0, 0, 1},
        Bind(apiMgr, [&](const ClanBattleTotalRankingReceiveParam& answer) { total = answer; }));
    clan = "{" + LEADER + R"(, "period_rank": [3, 1]})";
    Exchange<ClanBattleTotalRankingReceiveParam>(
        "clan_battle/total_ranking",
        R"({"clan_id": 7, "clan_battle_id": 1004, "month": 0, "page": 0, "is_my_clan": 0, "is_first": 1})",
        R"({"total_ranking": [)" + clan + R"(], "my_clan_data": )" + clan + "}");
    EXPECT_EQ((List<int>{3, 1}), total.TotalRanking[0].PeriodRank);
}

TEST_F(Exchanges, TellWhoDoesMostForTheClan)
{
    ClanBattleRankingInClanReceiveParam members;
    apiMgr->AddClanBattleRankingInClanPostParam(
        {7, 1004, 2, CUR_MONTH},
        Bind(apiMgr, [&](const ClanBattleRankingInClanReceiveParam& answer) { members = answer; }));
    Exchange<ClanBattleRankingInClanReceiveParam>(
        "clan_battle/ranking_in_clan", R"({"clan_id": 7, "clan_battle_id": 1004, "period": 2, "month": 0})",
        R"({"ranking_in_clan": [{"name": "Bo", "rank": 1, "damage": 3000000000, "total_power": 8, )" + FAVORITE +
            R"(}], "my_rank": 4, "my_damage": 2200000000})");
    EXPECT_EQ(100101, members.RankingInClan[0].FavoriteUnit->Id);
    // 2,200,000,000 lies just above the largest signed 32-bit number, 2,147,483,647.
    EXPECT_EQ(2'200'000'000, members.MyDamage);

    ClanBattleBossRankingInClanReceiveParam bosses;
    apiMgr->AddClanBattleBossRankingInClanPostParam(
        {7, 1004, CUR_MONTH},
        Bind(apiMgr, [&](const ClanBattleBossRankingInClanReceiveParam& answer) { bosses = answer; }));
    // One answer brings the bosses with their phases and, beside them, the summary with the ranks
    // of a member against the bosses.
    Exchange<ClanBattleBossRankingInClanReceiveParam>(
        "clan_battle/boss_ranking_in_clan", R"({"clan_id": 7, "clan_battle_id": 1004, "month": 0})",
        R"({"bosses": [{"order_num": 1, "latest_phase_num": 1, "phases": [{"phase_num": 1, "enemy_id": 4010101,
                "my_rank_pos": 1, "ranking": [{"name": "Bo", "rank": 1, "score": 5, "total_power": 8, "viewer_id": 5, )" +
            FAVORITE + R"(}]}]}],
            "summary": {"latest_phase_num": 1, "phases": [{"phase_num": 1, "my_member_pos": 1, "members": [{"name": "Bo",
                "viewer_id": 5, "bosses": [{"enemy_id": 4010101, "rank": 1}], )" +
            FAVORITE + "}]}]}}");
    EXPECT_EQ(4010101, bosses.Bosses[0].Phases[0].EnemyId);
    EXPECT_EQ(1, bosses.Summary->Phases[0].Members[0].Bosses[0].Rank);
}
