/*
 * Checks requests about profiles, player search, emblems and the player's own data against the
 * JSON that goes out and comes back. A test first adds a request, with or without a callback, then
 * lets Exchange compare path and body and hand back an answer. What the callback or the user's
 * data holds is looked at after that, since nothing has been answered before.
 */
#include "TestExchange.h"
#include "data/UnitDataForView.h"
#include "outgame/birthday/BirthdayRequests.h"
#include "outgame/emblem/EmblemRequests.h"
#include "outgame/profile/PlayerName.h"
#include "outgame/profile/ProfileRecords.h"

TEST_F(Exchanges, ShowProfiles)
{
    // The callback holds this by reference, so it has to live until Exchange has delivered the
    // answer.
    ProfileDataForView profile;
    apiMgr->AddProfileGetPostParam(
        {.targetViewerId = 5}, Bind(apiMgr, [&](const ProfileGetReceiveParam& answer) { profile.Initialize(answer); }));
    // The three times differ by one second from one another, and the ranks, groups and counts
    // differ too, so that a value read into the wrong field can be told by its number.
    Exchange<ProfileGetReceiveParam>(
        "profile/get_profile", R"({"target_viewer_id": 5})",
        R"({"user_info": {"viewer_id": 5, "user_name": "Bo", "user_comment": "Hi", "team_level": 33, "team_exp": 900,
                          "arena_rank": 1, "arena_group": 2, "arena_time": 1522540800, "grand_arena_rank": 3,
                          "grand_arena_group": 4, "grand_arena_time": 1522540801, "open_story_num": 6, "unit_num": 7,
                          "total_power": 8, "tower_cleared_floor_num": 9, "tower_cleared_ex_quest_count": 10,
                          "emblem": {"emblem_id": 11, "ex_value": 12}},
            "quest_info": {"normal_quest": [0, 1, 2, 30], "hard_quest": [0, 0, 4, 5]},
            "favorite_unit": {"id": 100101, "unit_level": 20}, "clan_name": "Owls", "own_clan_role": 30,
            "clan_invite_result_code": 3405, "invite_enable_time": 1522540802})");
    EXPECT_EQ("Bo", profile.UserInfo.UserName);
    EXPECT_EQ(1522540801, profile.UserInfo.GrandArenaTime);
    // The third entry of hard_quest is 4, while that of normal_quest is 2, so a mix-up of the
    // areas would show as well as a wrong index.
    EXPECT_EQ(4, profile.QuestsWithThreeStars(SystemIdDefine::AreaType::HARD));
    EXPECT_EQ(20, profile.FavoriteUnit->UnitLevel);
    // The answer gives the role as the number 30, which Initialize casts to an eClanRole; it has
    // to come out as one of the two leading roles.
    EXPECT_TRUE(profile.IsClanLeaderOrSubLeader());
    EXPECT_EQ(1522540802, profile.InviteEnableTime);
}

TEST_F(Exchanges, FindPlayersByTheirId)
{
    std::string name;
    int64_t lastLogin = 0;
    apiMgr->AddProfileSearchUserPostParam({.targetViewerId = 5},
                                          Bind(apiMgr, [&](const ProfileSearchUserReceiveParam& answer) {
                                              // UserInfo is a shared record and is read without a
                                              // check, so the answer below must contain user_info.
                                              name = answer.UserInfo->UserName;
                                              lastLogin = answer.UserInfo->LastLoginTime;
                                          }));
    Exchange<ProfileSearchUserReceiveParam>(
        "profile/search_user", R"({"target_viewer_id": 5})",
        R"({"user_info": {"viewer_id": 5, "user_name": "Bo", "user_comment": "Hi", "team_level": 33,
                          "last_login_time": 1522540800},
            "favorite_unit": {"id": 100101, "unit_level": 20}, "clan_invite_error_code": 3402,
            "invite_enable_time": 1522540802, "is_clan_join": 1})");
    EXPECT_EQ("Bo", name);
    EXPECT_EQ(1522540800, lastLogin);
}

TEST_F(Exchanges, TellOfEmblems)
{
    List<int> emblems;
    apiMgr->AddEmblemTopPostParam({}, Bind(apiMgr, [&](const EmblemTopReceiveParam& answer) {
                                      for (const UserEmblem& emblem : answer.UserEmblemList)
                                          emblems.Add(emblem.EmblemId);
                                  }));
    Exchange<EmblemTopReceiveParam>(
        "emblem/top", "{}", R"({"user_emblem_list": [{"emblem_id": 7, "ex_value": 1}, {"emblem_id": 3, "ex_value": 0}]})");
    // The emblems keep the order of the answer, 7 before 3; they are not sorted by ID.
    EXPECT_EQ((List<int>{7, 3}), emblems);
    apiMgr->AddEmblemChangePostParam({.emblemId = 3});
    Exchange<EmblemChangeReceiveParam>("emblem/change", R"({"emblem_id": 3})", "{}");
}

TEST_F(Exchanges, TellWhoThePlayerIs)
{
    apiMgr->AddProfileRenamePostParam({.userName = "Ada"});
    Exchange<ProfileRenameReceiveParam>("profile/rename", R"({"user_name": "Ada"})", "{}");
    // An empty comment is still sent, as "", and not left out of the body.
    apiMgr->AddProfileUpdateCommentPostParam({.userComment = ""});
    Exchange<ProfileUpdateCommentReceiveParam>("profile/update_comment", R"({"user_comment": ""})", "{}");
    // A birthday is month times 100 plus day, so 1231 is the 31st of December.
    apiMgr->AddProfileSetBirthDayPostParam({.birthday = 1231});
    Exchange<ProfileSetBirthDayReceiveParam>("profile/set_birthday", R"({"birthday": 1231})",
                                             R"({"birthday": 1231, "birthday_period": 604800})");
    // No callback was given, so the date has come into the user's data through the exchange
    // itself.
    EXPECT_EQ(1231, user->BirthDay);
}
