/*
 * Plays the exchanges of both arenas against prepared answers. A test queues a post parameter on
 * apiMgr, then names the path, the JSON that must go out and the answer that comes back. What the
 * answer leaves behind is read from the player's arena parameters, from his user data or from
 * TempData, where the battle stage lies. The steps within a test build on each other: the
 * opponents must be there before one is selected, and a selection must stand before a battle
 * starts.
 */
#include "TestExchange.h"
#include "data/ArenaParameters.h"
#include "data/BattleStage.h"
#include "data/UnitDataForView.h"
#include "data/ePartyType.h"
#include "modes/arena/GrandArenaRequests.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"

// The fixture builds its JSON from small pieces that nest: a unit goes into an opponent, opponents
// go into the whole info. The numbers differ from piece to piece, so that an expectation shows
// which piece a value came from.
struct ArenaExchanges : Exchanges {
    // The object stays open until more has been added, so more must bring its own leading comma.
    // GRAND does this to add winning_number to the fields that both arenas share.
    static std::string Standing(const std::string& more = "")
    {
        return R"({"max_battle_number": 5, "battle_number": 3, "interval_end_time": 1800000000,
                   "yesterday_defend_number": 2, "highest_rank": 40, "season_highest_rank": 50, "rank": 60, "group": 4,
                   "group_moving_release_time": 7)" +
               more + "}";
    }
    const std::string GRAND = Standing(R"(, "winning_number": 12)");
    const std::string VIEW = R"({"id": 100201, "unit_level": 9, "unit_rarity": 2, "promotion_level": 3, "power": 800,
                                 "skin_data": null, "unique_equip_slot": []})";
    // The 30 in count is what the tests find again, once as the count of RewardInfo and once as
    // the growth of ArenaCoin.
    const std::string REWARD = R"({"id": 90003, "type": 2, "count": 30, "received": 30, "stock": 70})";

    // Unlike in Standing, the comma before more is set here. So more must not be empty and must
    // not begin with a comma, or the JSON would be broken.
    std::string Opponent(int viewerId, int rank, const std::string& more) const
    {
        return R"({"viewer_id": )" + std::to_string(viewerId) + R"(, "rank": )" + std::to_string(rank) +
               R"(, "user_name": "Bo", "team_level": 30, "emblem": {"emblem_id": 5, "ex_value": 0}, "favorite_unit": )" +
               VIEW + ", " + more + "}";
    }
    // The party is made of UNIT, the full data that a battle needs, where the ranking and the
    // grand arena get by with VIEW.
    std::string Fighter(int viewerId, int rank) const
    {
        return Opponent(viewerId, rank, R"("arena_deck": [)" + UNIT + "]");
    }
    // Only the first of the three parties has a unit. Such an opponent stays in the list, as the
    // grand arena doesn't drop anybody for an empty party.
    std::string Trio(int viewerId, int rank) const
    {
        return Opponent(viewerId, rank,
                        R"("winning_number": 3, "grand_arena_deck": {"first": [)" + VIEW +
                            R"(], "second": [], "third": []})");
    }
    // The number is written behind a 7 and a 9: Battle(2) has the seed 72 and the log id 92. So
    // the stage shows which of several battles it was set from.
    std::string Battle(int number) const
    {
        std::string n = std::to_string(number);
        return R"({"wave_num": )" + n + R"(, "seed": 7)" + n + R"(, "battle_log_id": 9)" + n +
               R"(, "user_arena_deck": [)" + UNIT + R"(], "vs_user_arena_deck": [)" + UNIT + "]}";
    }
    // The two decks hold different units, 100101 to attack and 100201 to defend, so mixing them up
    // would be noticed. The third opponent, 13, has an empty party on purpose.
    std::string Info() const
    {
        return R"({"arena_info": )" + Standing() +
               R"(, "attack_deck": {"deck_number": 2, "unit_id_1": 100101, "unit_id_2": 0, "unit_id_3": 0,
                                     "unit_id_4": 0, "unit_id_5": 0},
                   "defend_deck": {"deck_number": 3, "unit_id_1": 100201, "unit_id_2": 0, "unit_id_3": 0,
                                     "unit_id_4": 0, "unit_id_5": 0},
                   "search_opponent": [)" +
               Fighter(11, 50) + ", " + Fighter(12, 55) + ", " + Opponent(13, 57, R"("arena_deck": [])") +
               R"(], "reward_info": )" + REWARD + R"(, "reward_hour_num": 6, "is_time_reward_max": true})";
    }
    // Tests that select an opponent call this first, since SelectedEnemyIndex counts within the
    // list that this answer fills: 0 is viewer 11 at rank 50, 1 is viewer 12 at rank 55.
    void AskForInfo()
    {
        apiMgr->AddArenaInfoPostParam({});
        Exchange<ArenaInfoReceiveParam>("arena/info", "{}", Info());
    }

    // These references are bound when the fixture is built, so an answer has to change the
    // parameters in place. Were the whole object exchanged, the tests would look at the old one.
    ArenaParameters& arena = *user->ArenaParameters;
    GrandArenaParameters& grand = *user->GrandArenaParameters;
    Shared<TempData> temp = TempData::Instance();
};

TEST_F(ArenaExchanges, OfferThoseWhoHaveAPartyToFight)
{
    AskForInfo();
    EXPECT_EQ(5, arena.ArenaInfo->MaxBattleNumber);
    EXPECT_EQ(1800000000, arena.ArenaInfo->IntervalEndTime);
    // The first unit of defend_deck has reached the player's party for the arena's defence, not
    // only the arena parameters.
    EXPECT_EQ(100201, user->FindPartyUnitIdArray(ePartyType::ARENA_DEF)[0]);
    // Three came, two stay: viewer 13 has nobody to fight with and is left out.
    ASSERT_EQ(2, arena.SearchOpponent.Count());
    EXPECT_EQ(30, arena.RewardInfo->Count);

    apiMgr->AddArenaSearchPostParam({});
    Exchange<ArenaSearchReceiveParam>("arena/search", "{}", R"({"search_opponent": [)" + Fighter(21, 58) + "]}");
    // The new list takes the place of the old one, so index 0 is now viewer 21 and no longer 11.
    EXPECT_EQ(21, arena.SearchOpponent[0]->ViewerId);
}

TEST_F(ArenaExchanges, HoldTheChosenOpponentAndLearnWhereHeReallyStands)
{
    AskForInfo();
    arena.SelectedEnemyIndex = 1;
    apiMgr->AddArenaApplyPostParam({12, 55});
    Exchange<ArenaApplyReceiveParam>("arena/apply", R"({"battle_viewer_id": 12, "opponent_rank": 55})",
                                     R"({"battle_viewer_id": 12, "true_rank": 70})");
    // The limit is a point in time and not a duration: the player's clock now, plus the 180
    // seconds of KeepOpponentWaiting.
    EXPECT_EQ(user->NowUnixTime() + 180, arena.ArenaApplyLimitTime);
    // The answer says 70, but without the code for a differing rank the list keeps the 55 that the
    // player saw.
    EXPECT_EQ(55, arena.SearchOpponent[1]->Rank);

    struct Case {
        int viewerId, trueRank, expectedId, expectedRank;
    };
    // The cases share one arena, so their order counts. An id of -1 leaves nobody held and the
    // rank as it was; a true rank of 0 holds the opponent but doesn't touch his rank; only the
    // last case has both and moves him from 55 to 70. Put earlier, it would spoil the 55 that the
    // others expect.
    for (auto [viewerId, trueRank, expectedId, expectedRank] :
         {Case{-1, 70, 0, 55}, Case{12, 0, 12, 55}, Case{12, 70, 12, 70}}) {
        // The answer is made by hand and applied directly, which allows a result code other than
        // that of a successful exchange.
        ArenaApplyReceiveParam answer;
        answer.ResultCode = ArenaApplyReceiveParam::RC_ARENA_RANK_DIFF_ERROR;
        answer.BattleViewerId = viewerId;
        answer.TrueRank = trueRank;
        answer.Apply();
        EXPECT_EQ(expectedId, arena.BattleViewerId);
        EXPECT_EQ(expectedRank, arena.SearchOpponent[1]->Rank);
    }
    apiMgr->AddArenaCancelPostParam({12});
    Exchange<ArenaCancelReceiveParam>("arena/cancel", R"({"battle_viewer_id": 12})", "{}");
}

TEST_F(ArenaExchanges, FightThePartyThatThePlayerWasShown)
{
    AskForInfo();
    // The second battle comes before the first, because the stage must be set by wave_num and not
    // by the place in the list.
    const std::string START = R"({"my_viewer_id": 1, "battle_viewer_id": 11, "battle_id": 5, "battle_speed": 1,
                                  "wave_info_list": [)" +
                              Battle(2) + "," + Battle(1) + "]}";
    apiMgr->AddArenaStartPostParam({.token = "t", .battleViewerId = 11, .remainBattleNumber = 3});
    const std::string ASKED = R"({"token": "t", "battle_viewer_id": 11, "remain_battle_number": 3})";
    // The opponent's party is taken from the selected entry of the list, so an answer without a
    // selection can't be applied and the exchange throws.
    EXPECT_ANY_THROW(Exchange<ArenaStartReceiveParam>("arena/start", ASKED, START));   // nobody is chosen

    arena.SelectedEnemyIndex = 0;
    // The request is queued once more, with the same token, for the exchange that is to succeed.
    apiMgr->AddArenaStartPostParam({.token = "t", .battleViewerId = 11, .remainBattleNumber = 3});
    Exchange<ArenaStartReceiveParam>("arena/start", ASKED, START);
    const BattleStage& stage = *temp->BattleStageData;
    EXPECT_EQ(static_cast<int>(ePartyType::ARENA), temp->SelectedPartyType);
    EXPECT_EQ(eBattleCategory::ARENA, stage.CurrentBattleCategory);
    EXPECT_EQ(List<int>{100001}, stage.CurrentBattleBackgrounds);
    EXPECT_EQ(5, stage.ArenaBattleId);
    // 91 and the seed 71 belong to Battle(1), though Battle(2) stands first in the answer.
    EXPECT_EQ(91, stage.BattleLogId);
    EXPECT_EQ(71, stage.Seed);
    // The answer tells of two battles, but the stage holds one wave: the party of the opponent in
    // the battle that begins.
    ASSERT_EQ(1, stage.CurrentBattleWaves.Count());
    // The unit is the one from the opponent list, which the player saw when he chose, and not the
    // one from vs_user_arena_deck in the answer.
    EXPECT_EQ(arena.SearchOpponent[0]->ArenaDeck[0], stage.CurrentBattleWaves[0][0]->UniqueData);

    // This text closes the whole request with its last brace, so the line that uses it opens the
    // object and puts battle_id in front.
    const std::string RESULTS =
        R"("arena_wave_result_list": [{"unit_damage_list": [{"viewer_id": 1, "unit_id": 100101, "damage": 500,
                                                             "rarity": 3, "skin_data": null}],
                                       "unit_hp_list": [{"viewer_id": 1, "unit_id": 100101, "hp": 80}],
                                       "wave_num": 1, "remain_time": 45000}]})";
    auto damage = MakeShared<UnitDamageInfo>(UnitDamageInfo{1, 100101, 500, 3, nullptr});
    int presents = user->PresentInfo->PresentCount;
    // The values follow the order of the fields in ArenaWaveResult: damage, hit points, wave 1 and
    // the time left. 45000 milliseconds are half of the 90 seconds that a battle may last.
    apiMgr->AddArenaFinishPostParam({5, {{{damage}, {{1, 100101, 80}}, 1, 45000}}});
    Exchange<ArenaFinishReceiveParam>("arena/finish", R"({"battle_id": 5, )" + RESULTS,
                                      R"({"old_record": 60, "new_record": 50, "arena_info": )" + Standing() +
                                          R"(, "highest_rank_reward": )" + REWARD + "}");
    EXPECT_EQ(50, arena.NewRecord);
    // The reward for a new best rank counts as one present, whatever its own count is: here it
    // holds 30, and the number of presents grows by 1.
    EXPECT_EQ(presents + 1, user->PresentInfo->PresentCount);
}

TEST_F(ArenaExchanges, BuyAFightAndFetchWhatWaitingHasBrought)
{
    const std::string JEWELS = R"({"free_jewel": 40, "jewel": 10})";
    apiMgr->AddArenaIntervalCancelPostParam({});
    Exchange<ArenaIntervalCancelReceiveParam>("arena/cancel_interval", "{}",
                                              R"({"arena_info": )" + Standing() + R"(, "user_jewel": )" + JEWELS + "}");
    // Free and bought jewels are counted together: 40 + 10 = 50.
    EXPECT_EQ(50, user->TotalJewelNum());
    apiMgr->AddArenaResetBattleNumberPostParam({});
    Exchange<ArenaResetBattleNumberReceiveParam>("arena/reset_battle_number", "{}",
                                                 R"({"arena_info": null, "user_jewel": )" + JEWELS + "}");
    // An answer with null for arena_info must not wipe out what is there: the rank 60 still comes
    // from the exchange before.
    EXPECT_EQ(60, arena.ArenaInfo->Rank);   // the last one that is known
    apiMgr->AddGrandArenaCancelIntervalPostParam({});
    Exchange<GrandArenaCancelIntervalReceiveParam>(
        "grand_arena/cancel_interval", "{}", R"({"grand_arena_info": )" + GRAND + R"(, "user_jewel": )" + JEWELS + "}");
    apiMgr->AddGrandArenaResetBattleNumberPostParam({});
    Exchange<GrandArenaResetBattleNumberReceiveParam>("grand_arena/reset_battle_number", "{}",
                                                      R"({"grand_arena_info": null, "user_jewel": )" + JEWELS + "}");
    // The same holds in the grand arena: 12 comes from GRAND in the exchange before, as the last
    // answer brought null.
    EXPECT_EQ(12, grand.Info->WinningNumber);

    // Both numbers are taken before either reward is fetched, so each check below measures only
    // the growth.
    int presents = user->PresentInfo->PresentCount, coins = user->ArenaCoin();
    apiMgr->AddArenaTimeRewardAcceptPostParam({});
    Exchange<ArenaTimeRewardAcceptReceiveParam>("arena/time_reward_accept", "{}",
                                                R"({"reward_info": )" + REWARD + R"(, "add_present_count": 0})");
    // With add_present_count at 0 the reward goes straight to the player: his coins grow by its
    // count, 30.
    EXPECT_EQ(coins + 30, user->ArenaCoin());
    apiMgr->AddGrandArenaTimeRewardAcceptPostParam({});
    Exchange<GrandArenaTimeRewardAcceptReceiveParam>("grand_arena/time_reward_accept", "{}",
                                                     R"({"reward_info": )" + REWARD + R"(, "add_present_count": 3})");
    // Above 0 the reward lies among the presents instead, and their number grows by
    // add_present_count, here 3, not by the reward's 30.
    EXPECT_EQ(presents + 3, user->PresentInfo->PresentCount);
}

TEST_F(ArenaExchanges, TellTheRankingPageByPage)
{
    // Each page has a single entry whose viewer id and rank are both first. With 20 entries to a
    // page, page 2 begins at rank 21 and page 3 at rank 41.
    auto page = [this](int number, int first) {
        apiMgr->AddArenaRankingPostParam({.limit = 20, .page = number});
        Exchange<ArenaRankingReceiveParam>("arena/ranking", R"({"limit": 20, "page": )" + std::to_string(number) + "}",
                                           R"({"ranking": [)" +
                                               Opponent(first, first, R"("arena_deck": [)" + VIEW + "]") + "]}");
    };
    // The order tries both ends of AddRankingPage: 21 starts the list, 1 is smaller than 21 and
    // goes in front, 41 is not smaller than 1 and goes behind.
    page(2, 21);
    page(1, 1);
    page(3, 41);
    // A page beyond the end is empty and must leave the ranking as it is; there is no first entry
    // whose rank could be compared.
    apiMgr->AddArenaRankingPostParam({20, 4});
    Exchange<ArenaRankingReceiveParam>("arena/ranking", R"({"limit": 20, "page": 4})", R"({"ranking": []})");
    List<int> ranks;
    for (const auto& entry : arena.RankingList)
        ranks.Add(entry->Rank);
    EXPECT_EQ((List<int>{1, 21, 41}), ranks);

    apiMgr->AddGrandArenaRankingPostParam({20, 1});
    Exchange<GrandArenaRankingReceiveParam>("grand_arena/ranking", R"({"limit": 20, "page": 1})",
                                            R"({"ranking": [)" + Trio(11, 3) + "]}");
    EXPECT_EQ(3, grand.RankingList[0]->Rank);

    apiMgr->AddArenaMoveGroupPostParam({6});
    Exchange<ArenaMoveGroupReceiveParam>("arena/move_group", R"({"group_id": 6})",
                                         R"({"arena_info": )" + Standing() + "}");
    // Group 6 was asked for, but the answer says 4, and the answer is what counts.
    EXPECT_EQ(4, arena.ArenaInfo->Group);
    apiMgr->AddGrandArenaMoveGroupPostParam({6});
    Exchange<GrandArenaMoveGroupReceiveParam>("grand_arena/move_group", R"({"group_id": 6})",
                                              R"({"grand_arena_info": )" + GRAND + "}");
    // Here the exchange itself is the check: the request has to be an empty object, and the list
    // of groups has to be readable.
    apiMgr->AddGrandArenaGetDestinationGroupPostParam({});
    Exchange<GrandArenaGetDestinationGroupReceiveParam>("grand_arena/get_destination_group", "{}",
                                                        R"({"group_list": [{"group_id": 6, "is_destination": 1}]})");
}

TEST_F(ArenaExchanges, TellOldFightsAndShowThemFromTheSideThatAttacked)
{
    const std::string DAMAGE = R"([{"viewer_id": 11, "unit_id": 100101, "damage": 5, "rarity": 1, "skin_data": null}])";
    const std::string WHO = R"({"viewer_id": 11, "user_name": "Bo", "team_level": 30, "favorite_unit": )" + VIEW +
                            R"(, "total_power": 900, "emblem": null})";
    // A piece from the middle of an object: it ends with a comma, and the details of both arenas
    // open the object before it and go on after it.
    const std::string AGAINST = R"("log_id": 8, "is_challenge": 1, "vs_user_team_level": 30, "vs_user_name": "Bo",
                                   "emblem": null, )";
    apiMgr->AddArenaHistoryPostParam({});
    Exchange<ArenaHistoryReceiveParam>("arena/history", "{}",
                                       R"({"versus_result_list": [{"log_id": 8, "versus_time": 1800000000,
                                                                   "win_or_lose": 1, "opponent_user": )" +
                                           WHO + "}]}");
    EXPECT_EQ("Bo", temp->VersusResultList[0]->OpponentUser->UserName);
    apiMgr->AddArenaHistoryDetailPostParam({8});
    Exchange<ArenaHistoryDetailReceiveParam>("arena/history_detail", R"({"log_id": 8})",
                                             R"({"versus_result_detail": {)" + AGAINST +
                                                 R"("win_or_lose": 1, "user_arena_deck": [)" + VIEW +
                                                 R"(], "vs_user_arena_deck": [], "damage_list": )" + DAMAGE + "}}");
    apiMgr->AddArenaHistoryDamageRankingPostParam({8});
    Exchange<ArenaHistoryDamageRankingReceiveParam>(
        "arena/history_damage_ranking", R"({"log_id": 8})",
        R"({"user_unit_list": [)" + VIEW + R"(], "opponent_unit_list": [], "damage_list": )" + DAMAGE + "}");
    // The damage was dealt by viewer 11, the opponent in WHO, so it is found on the enemy's side.
    EXPECT_EQ(5, temp->EnemyDamageInfoList[0]->damage);

    apiMgr->AddGrandArenaHistoryPostParam({});
    Exchange<GrandArenaHistoryReceiveParam>(
        "grand_arena/history", "{}",
        R"({"grand_arena_history_list": [{"log_id": 8, "versus_time": 1800000000, "is_challenge": 1, "win_or_lose": 1,
                                          "emblem": null, "win_number": 2, "lose_number": 1, "opponent_user": )" +
            WHO + "}]}");
    const std::string DECKS = R"({"first": [)" + VIEW + R"(], "second": [], "third": []})";
    apiMgr->AddGrandArenaHistoryDetailPostParam({8});
    // In the grand arena win_or_lose is a list with an entry for each of the three battles, and
    // the damage is split in the same way; in the arena both are given once.
    Exchange<GrandArenaHistoryDetailReceiveParam>("grand_arena/history_detail", R"({"log_id": 8})",
                                                  R"({"grand_arena_history_detail": {)" + AGAINST +
                                                      R"("vs_user_viewer_id": 11, "win_or_lose": [1, 0, 2],
            "user_grand_arena_deck": )" + DECKS + R"(, "vs_user_grand_arena_deck": )" +
                                                      DECKS + R"(, "damage_list": {"first_result": )" + DAMAGE +
                                                      R"(, "second_result": [], "third_result": []}}})");

    // The player was attacked: his party waits, the other comes.
    apiMgr->AddArenaReplayPostParam({8});
    Exchange<ArenaReplayReceiveParam>("arena/replay", R"({"log_id": 8})",
                                      R"({"seed": 77, "is_challenge": 0, "user_unit_list": [)" + UNIT +
                                          R"(], "opponent_unit_list": []})");
    EXPECT_TRUE(temp->BattleStageData->IsDefenceMode);
    // The player's own unit is the one in the wave, for SetReplay changes the sides when
    // is_challenge is 0. Without that the wave would hold the empty opponent_unit_list and count
    // 0.
    EXPECT_EQ(1, temp->BattleStageData->CurrentBattleWaves[0].Count());
    EXPECT_EQ(77, temp->BattleStageData->Seed);
    apiMgr->AddGrandArenaReplayPostParam({.logId = 8, .round = 2});
    Exchange<GrandArenaReplayReceiveParam>("grand_arena/replay", R"({"log_id": 8, "round": 2})",
                                           R"({"seed": 78, "is_challenge": 1, "user_unit_list": [)" + UNIT +
                                               R"(], "vs_user_unit_list": []})");
    EXPECT_FALSE(temp->BattleStageData->IsDefenceMode);
    // With is_challenge at 1 the sides stay as they are: the player's unit is in the party that
    // attacks, and the empty list becomes the wave.
    EXPECT_EQ(1, temp->BattleStageData->ReplayPartyUnits.Count());
}

TEST_F(ArenaExchanges, BeginThreeBattlesInTheGrandArena)
{
    apiMgr->AddGrandArenaInfoPostParam({});
    Exchange<GrandArenaInfoReceiveParam>("grand_arena/info", "{}",
                                         R"({"grand_arena_info": )" + GRAND +
                                             R"(, "attack_deck_list": [{"deck_number": 5, "unit_id_1": 100101,
            "unit_id_2": 0, "unit_id_3": 0, "unit_id_4": 0, "unit_id_5": 0}], "defend_deck_list": [],
            "search_opponent": [)" + Trio(11, 50) +
                                             R"(], "reward_info": )" + REWARD +
                                             R"(, "reward_hour_num": 6, "is_time_reward_max": false})");
    EXPECT_EQ(100201, grand.SearchOpponent[0]->GrandArenaDeck->First[0]->Id);
    apiMgr->AddGrandArenaSearchPostParam({});
    Exchange<GrandArenaSearchReceiveParam>("grand_arena/search", "{}",
                                           R"({"search_opponent": [)" + Trio(12, 51) + "]}");
    // The search has replaced the list, so index 0 means viewer 12 and not viewer 11 from the
    // first answer.
    grand.SelectedEnemyIndex = 0;
    apiMgr->AddGrandArenaApplyPostParam({12, 51});
    Exchange<GrandArenaApplyReceiveParam>("grand_arena/apply", R"({"battle_viewer_id": 12, "opponent_rank": 51})",
                                          R"({"battle_viewer_id": 12, "true_rank": 52})");
    EXPECT_EQ(user->NowUnixTime() + 180, grand.ArenaApplyLimitTime);
    apiMgr->AddGrandArenaCancelPostParam({12});
    Exchange<GrandArenaCancelReceiveParam>("grand_arena/cancel", R"({"battle_viewer_id": 12})", "{}");

    // A result from an earlier fight is put here so that the check after the start can show that
    // it is cleared; otherwise it would count among the three new ones.
    temp->GrandArenaResult = {eBattleResult::LOSE};
    apiMgr->AddGrandArenaStartPostParam({.token = "t", .battleViewerId = 12, .remainBattleNumber = 3});
    Exchange<GrandArenaStartReceiveParam>("grand_arena/start",
                                          R"({"token": "t", "battle_viewer_id": 12, "remain_battle_number": 3})",
                                          R"({"battle_id": 6, "my_viewer_id": 1, "battle_viewer_id": 12,
                                              "battle_speed": 1, "wave_info_list": [)" +
                                              Battle(1) + "," + Battle(2) + "," + Battle(3) + "]}");
    EXPECT_TRUE(temp->GrandArenaResult.IsEmpty());
    EXPECT_EQ(3, grand.WaveInfoList.Count());
    EXPECT_EQ(6, temp->BattleStageData->ArenaBattleId);
    // All three battles are kept in WaveInfoList, but the stage is set from the first: seed 71,
    // with the first of the grand arena's parties selected.
    EXPECT_EQ(71, temp->BattleStageData->Seed);
    EXPECT_EQ(static_cast<int>(ePartyType::GRAND_ARENA_1), temp->SelectedPartyType);

    // A fight may end without any results to send, and without a new best rank the reward is null
    // and stays so.
    apiMgr->AddGrandArenaFinishPostParam({6, {}});
    Exchange<GrandArenaFinishReceiveParam>("grand_arena/finish", R"({"battle_id": 6, "arena_wave_result_list": []})",
                                           R"({"old_record": 60, "new_record": 60, "grand_arena_info": )" + GRAND +
                                               R"(, "highest_rank_reward": null})");
    EXPECT_FALSE(grand.HighestRankReward);
}
