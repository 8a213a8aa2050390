/*
 * Checks the three music exchanges against their JSON, and the rule by which songs are given
 * without being bought. The first test sends each request and looks at what its answer left in the
 * player's data. The second applies an answer by hand to a player at a fixed time, with a small
 * master list.
 */
#include "outgame/jukebox/JukeboxRequests.h"

#include "TestExchange.h"
#include "data/master/TestMaster.h"
#include "rules/TestPlayer.h"

TEST_F(Exchanges, BuyAndChooseMusic)
{
    apiMgr->AddMusicTopPostParam({});
    Exchange<MusicTopReceiveParam>(
        "music/top", "{}",
        R"({"bgm_keys": [200, 211], "music_list_purchased": [{"music_id": 3, "purchased_time": 1522540800}]})");
    EXPECT_EQ((List<int>{200, 211}), user->JukeboxBgmKeyList);
    EXPECT_EQ(1522540800, user->JukeboxPurchasedDic[3]->PurchasedTime);

    const std::string BOUGHT = R"("purchased_time": 1522540801, "item_data": [{"id": 20001, "type": 2, "stock": 7}]})";
    apiMgr->AddMusicBuyPostParam({.musicId = 2, .roomCoin = 900});
    Exchange<MusicBuyReceiveParam>("music/buy", R"({"music_id": 2, "room_coin": 900})", R"({"music_id": 2, )" + BOUGHT);
    EXPECT_EQ(1522540801, user->JukeboxPurchasedDic[2]->PurchasedTime);
    EXPECT_EQ(7, user->SearchPossession(eInventoryType::Item, 20001));

    apiMgr->AddMusicSetPostParam({.bgm = {{eBGMKey::HOME, 2}, {eBGMKey::ROOM_2F, 3}}});
    Exchange<MusicSetReceiveParam>("music/set", R"({"bgm": [{"bgm_key": {"value__": 200}, "music_id": 2},
                                                            {"bgm_key": {"value__": 211}, "music_id": 3}]})",
                                   "{}");
}

TEST(JukeboxSongs, AreGivenInTheirTimeUnlessTheyAreSold)
{
    TestWorld world;
    TestMaster(R"(
        music_list
        music_id | pre_shop_start      | shop_start          | story_id | cost_item_num | ...
        1        |                     |                     | -1       | -1
        2        |                     | 1970/09/01 00:00:00 | -1       | -1
        3        |                     | 1970/02/01 00:00:00 | -1       | 300
        4        | 1970/02/01 00:00:00 | 1970/09/01 00:00:00 | 2001001  | -1
        5        | 1970/02/01 00:00:00 | 1970/09/01 00:00:00 | 2001002  | -1
        6        |                     | 1970/02/01 00:00:00 | 2001001  | -1
        7        | 1970/09/01 00:00:00 | 1970/10/01 00:00:00 | 2001001  | -1
    )");
    TestPlayer player{10, 500};
    // Now is 8640000, in April 1970: a start in February has passed, one in September has not.
    player.user->TimeData.Set(100 * TimeUtil::DAY_SECOND);
    player.user->ViewingStoryIdList = {2001001};

    MusicTopReceiveParam answer;
    // Song 3 is sold, so it can come only from this list; song 1 is not sold, and its time of 6
    // must survive.
    answer.MusicListPurchased = {{3, 5}, {1, 6}};
    answer.Apply();
    std::string given;
    for (const auto& [id, music] : player.user->JukeboxPurchasedDic)
        given += std::to_string(id) + " at " + std::to_string(music->PurchasedTime) + ", ";
    // Song 4 comes through its early date but carries its shop start, 243 days or 20995200
    // seconds; 6 has started, 31 days or 2678400. Songs 2 and 7 are still to come, and the story
    // of 5 is not among those he has.
    EXPECT_EQ("3 at 5, 1 at 6, 4 at 20995200, 6 at 2678400, ", given);
}
