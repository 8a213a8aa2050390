/*
 * Plays clan requests against prepared answers. Each step queues a request, then Exchange names
 * the expected path and body and supplies the answer as JSON. The expectations after it look at
 * ClanTempData and the player's data, and so test the Apply of the answer together with its field
 * names. Steps within a test share these stores, so a later one may build on what an earlier one
 * left. Where no expectation follows, the step covers just the path, the body and the reading of
 * the answer.
 */
#include "outgame/clan/ClanRequests.h"

#include "TestExchange.h"
#include "data/ClanTempData.h"
#include "data/CurrencyRecords.h"
#include "data/UnitDataForView.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "rules/PresentInfo.h"

// Reads the same clan twice, first as the player's own and then as another's, to show that the two
// answers land in different places: the first in the store and the player's data, the second in
// OtherClanDetailInfo.
TEST_F(Exchanges, DescribeClans)
{
    // Holds the inside of an object without its outer braces, so that the second answer can add
    // invite_id and block_id beside detail and members.
    const std::string CLAN = R"(
        "detail": {"clan_id": 77, "leader_viewer_id": 5, "leader_name": "Bo", "leader_favorite_unit": null,
                   "clan_name": "Owls", "description": "At night", "join_condition": 1, "member_num": 2, "activity": 3,
                   "grade_rank": 4, "current_period_ranking": 6},
        "members": [{"viewer_id": 5, "name": "Bo", "emblem": {"emblem_id": 1, "ex_value": 2}, "role": 40, "level": 33,
                     "favorite_unit": {"id": 100101, "unit_level": 20, "unit_rarity": 3, "promotion_level": 3,
                                       "power": 1234, "skin_data": null, "unique_equip_slot": []},
                     "dispatch_units": [{"unit_id": 100101, "position": 1, "evolution": 3, "level": 20,
                                         "promotion_level": 3, "dispatch_count": 2, "dispatch_status": 1,
                                         "dispatch_start_time": 1522540800, "current_dispatch_bonus": 900,
                                         "skin_data": null, "unique_equipped_list": [130011]}],
                     "last_login_time": 1522540801, "total_power": 5000}])";

    // Remembered because the answer adds to the count rather than setting it.
    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddClanInfoPostParam({.clanId = 0, .getUserEquip = 1});
    Exchange<ClanInfoReceiveParam>(
        "clan/info", R"({"clan_id": 0, "get_user_equip": 1})",
        R"({"clan": {)" + CLAN +
            R"(}, "clan_status": 2, "user_equip": [{"id": 100011, "stock": 9, "create_time": 1522540803}],
            "have_join_request": 1, "unread_liked_count": 3, "is_equip_request_finish_checked": 1, "add_present_count": 2,
            "user_gold": {"gold_id_pay": 10, "gold_id_free": 2000}, "latest_request_time": 1522540802,
            "current_period_ranking": 6, "last_total_ranking": 7, "grade_rank": 4, "clan_point": 8,
            "remaining_count": 3})");
    // This reference is used again after the second exchange. That works because CreateInstance
    // gives back the store that exists already instead of making a new one.
    const ClanTempData& clan = *ClanTempData::Instance();
    // Status 2 is JOINING. With another status updateClanInfo would stop early, and the ClanId of
    // 77 expected below would not reach the player's record.
    EXPECT_EQ(eUserClanJoinStatus::JOINING, clan.UserStatus);
    EXPECT_EQ("Owls", clan.InfoData->ClanName);
    EXPECT_EQ(eClanRole::LEADER, clan.MemberInfoList[0]->Role);
    EXPECT_EQ(900, clan.MemberInfoList[0]->DispatchUnits[0]->CurrentDispatchBonus);
    EXPECT_EQ(77, user->UserClan->ClanId);
    EXPECT_EQ(1522540802, user->UserClan->LatestRequestTime);
    EXPECT_EQ(9, user->SearchPossession(eInventoryType::Equip, 100011));
    // 10 paid and 2000 free make 2010, as the answer sets the totals.
    EXPECT_EQ(2010, user->TotalGold());
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
    EXPECT_EQ(6, clan.CurrentPeriodRanking);
    EXPECT_EQ(7, clan.LastTotalRanking);
    EXPECT_EQ(4, clan.ClanGrade);
    EXPECT_EQ(8, clan.ClanPoint);
    EXPECT_EQ(3, clan.RemainingCount);

    // Here the clan comes with an invitation and a block, which the answer about the player's own
    // clan has no fields for.
    apiMgr->AddOtherClanInfoPostParam({.clanId = 77});
    Exchange<OtherClanInfoReceiveParam>("clan/others_info", R"({"clan_id": 77})",
                                        R"({"clan": {)" + CLAN + R"(, "invite_id": 8, "block_id": 9}})");
    EXPECT_EQ(8, clan.OtherClanDetailInfo->InviteId);
    EXPECT_EQ("Bo", clan.OtherClanDetailInfo->clanMemberList[0]->Name);
}

// A whole object with its braces, unlike the fragment above, since it stands alone in a list or as
// the value of clan.
static const std::string ASKED_CLAN = R"({
    "clan_id": 77, "leader_viewer_id": 5, "leader_name": "Bo", "leader_favorite_unit": null, "clan_name": "Owls",
    "description": "At night", "join_condition": 2, "member_num": 2, "activity": 3, "grade_rank": 0,
    "current_period_ranking": 0})";

// Follows a player through searching, asking to join, taking that back, founding, changing, ending
// and leaving. The prepared answers needn't agree with each other: the update asks about clan 78
// and gets 77 back, which does no harm as only the description is checked.
TEST_F(Exchanges, LeadIntoAClanAndOut)
{
    // These values have no names, so they must stand in the order of the struct's members: name,
    // condition, range, activity. The body below shows them as the numbers 2, 1 and 3.
    apiMgr->AddClanSearchPostParam({"Owls", eClanJoinCondition::ONLY_INVITATION, eClanSearchMemberRange::UP_TO_TEN,
                                    eClanActivityGuideline::GUIDELINE_3});
    Exchange<ClanSearchReceiveParam>(
        "clan/search_clan", R"({"clan_name": "Owls", "join_condition": 2, "member_condition_range": 1, "activity": 3})",
        R"({"list": [)" + ASKED_CLAN + "]}");
    EXPECT_EQ(eClanActivityGuideline::GUIDELINE_3, ClanTempData::Instance()->ClanInfoList[0]->Activity);

    apiMgr->AddClanJoinPostParam({.clanId = 77, .fromInvite = 1});
    // Status 1 is REQUEST: he waits for an answer and isn't in yet.
    Exchange<ClanJoinReceiveParam>("clan/join", R"({"clan_id": 77, "from_invite": 1})", R"({"clan_status": 1})");
    EXPECT_EQ(eUserClanJoinStatus::REQUEST, ClanTempData::Instance()->UserStatus);
    apiMgr->AddClanJoinRequestCancelPostParam({.clanId = 77});
    Exchange<ClanJoinRequestCancelReceiveParam>("clan/join_request_cancel", R"({"clan_id": 77})", "{}");

    apiMgr->AddClanCreatePostParam(
        {"Larks", "Early", eClanJoinCondition::EVERYONE, eClanActivityGuideline::GUIDELINE_1});
    Exchange<ClanCreateReceiveParam>(
        "clan/create", R"({"clan_name": "Larks", "description": "Early", "join_condition": 1, "activity": 1})",
        R"({"clan_id": 78, "clan_status": 2})");
    // Founding brings the id itself, so the player's record has it at once, without a ClanInfo
    // answer in between.
    EXPECT_EQ(78, user->UserClan->ClanId);
    EXPECT_TRUE(user->IsInClan());

    apiMgr->AddClanUpdatePostParam(
        {78, "Owls", "At night", eClanJoinCondition::ONLY_INVITATION, eClanActivityGuideline::GUIDELINE_3});
    Exchange<ClanUpdateReceiveParam>(
        "clan/update",
        R"({"clan_id": 78, "clan_name": "Owls", "description": "At night", "join_condition": 2, "activity": 3})",
        R"({"clan": )" + ASKED_CLAN + "}");
    // The update replaces InfoData whole with the clan from the answer, so the text seen here is
    // the server's and not the one that was sent.
    EXPECT_EQ("At night", ClanTempData::Instance()->InfoData->Description);

    int presents = user->PresentInfo->PresentCount;
    apiMgr->AddClanBreakUpPostParam({.clanId = 78});
    Exchange<ClanBreakUpReceiveParam>("clan/breakup", R"({"clan_id": 78})", R"({"add_present_count": 1})");
    EXPECT_EQ(presents + 1, user->PresentInfo->PresentCount);
    // Ending the clan adds the present, sets the id back to 0 and notes the time of leaving.
    EXPECT_EQ(0, user->UserClan->ClanId);
    EXPECT_EQ(user->NowUnixTime(), user->UserClan->LeaveTime);

    apiMgr->AddClanLeavePostParam({.clanId = 77});
    // The answer to leaving derives from the one to ending a clan, so add_present_count is read by
    // the same field and the same Apply runs again, now with 0 presents.
    Exchange<ClanLeaveReceiveParam>("clan/leave", R"({"clan_id": 77})", R"({"add_present_count": 0})");
}

TEST_F(Exchanges, RunAClan)
{
    // 5000000000 doesn't fit into 32 bits, so the body matches only if oldestTime stays 64 bits
    // wide on its way into the JSON.
    apiMgr->AddClanJoinRequestListPostParam({.clanId = 77, .page = 1, .oldestTime = 5'000'000'000});
    Exchange<ClanJoinRequestListReceiveParam>(
        "clan/join_request_list", R"({"clan_id": 77, "page": 1, "oldest_time": 5000000000})",
        R"({"list": [{"viewer_id": 6, "name": "Di", "level": 12, "comment": "Hoot", "favorite_unit": null,
                      "emblem": {"emblem_id": 1, "ex_value": 2}}], "oldest_time": 5000000001})");
    EXPECT_EQ("Hoot", ClanTempData::Instance()->JoinRequestUserInfoList[0]->Comment);
    apiMgr->AddClanJoinRequestAcceptPostParam({.requestViewerId = 6, .clanId = 77});
    Exchange<ClanJoinRequestAcceptReceiveParam>("clan/join_request_accept",
                                                R"({"request_viewer_id": 6, "clan_id": 77})", "{}");
    apiMgr->AddClanJoinRequestRejectPostParam({.requestViewerId = 6, .clanId = 77});
    Exchange<ClanJoinRequestRejectReceiveParam>("clan/join_request_reject",
                                                R"({"request_viewer_id": 6, "clan_id": 77})", "{}");
    apiMgr->AddClanRemovePostParam({.clanId = 77, .removeViewerId = 6});
    Exchange<ClanRemoveReceiveParam>("clan/remove", R"({"clan_id": 77, "remove_viewer_id": 6})", "{}");
    apiMgr->AddClanLikePostParam({.clanId = 77, .targetViewerId = 6});
    Exchange<ClanLikeReceiveParam>("clan/like", R"({"clan_id": 77, "target_viewer_id": 6})",
                                   R"({"stamina_info": {"user_stamina": 9, "stamina_full_recovery_time": 7}})");
    apiMgr->AddCheckExistClanPostParam({});
    Exchange<CheckExistClanReceiveParam>("clan/check_exist_clan", "{}", "{}");

    // Already a list, with its brackets, as both answers below put it in as the value of a key.
    // The null emblem and favourite unit must be readable too.
    const std::string PERSON = R"([{
        "viewer_id": 6, "name": "Di", "emblem": null, "role": 30, "level": 12, "favorite_unit": null,
        "dispatch_units": [], "last_login_time": 7, "total_power": 8}])";
    // The former leader comes first, as a member, and the new one second. The roles must go out as
    // the plain numbers 0 and 40.
    apiMgr->AddChangeRolePostParam({{{5, eClanRole::MEMBER}, {6, eClanRole::LEADER}}});
    Exchange<ChangeRoleReceiveParam>(
        "clan/change_role", R"({"role_info": [{"viewer_id": 5, "role_id": 0}, {"viewer_id": 6, "role_id": 40}]})",
        R"({"members": )" + PERSON + "}");
    apiMgr->AddClanSearchUserPostParam({.levelGroupId = 3});
    Exchange<ClanSearchUserReceiveParam>("clan/search_user", R"({"level_group_id": 3})",
                                         R"({"search_user_list": )" + PERSON + "}");
}

// Covers the change of lent units: the answer has to reach the member list, the free space and the
// gold.
TEST_F(Exchanges, TellWhatLentUnitsHaveEarned)
{
    auto self = MakeShared<ClanMemberInfo>();
    self->ViewerId = user->UserInfo->ViewerId;
    // Apply searches the stored members for the player's own id, so he has to be among them before
    // the answer comes.
    ClanTempData::CreateInstance()->MemberInfoList = {self};
    // The request names unit 100101 at position 2 while the answer lists 100201 at position 1. The
    // expectations can thus be met only by units taken from the answer.
    apiMgr->AddClanSetDispatchStatusPostParam({.clanId = 77, .unitId = 100101, .position = 2, .action = 2});
    Exchange<ClanSetDispatchStatusReceiveParam>(
        "clan/set_dispatch_status", R"({"clan_id": 77, "unit_id": 100101, "position": 2, "action": 2})",
        R"({"dispatch_units": [{"unit_id": 100201, "position": 1, "evolution": 3, "level": 20, "promotion_level": 3,
                                "dispatch_count": 2, "dispatch_status": 1, "dispatch_start_time": 1522540800,
                                "current_dispatch_bonus": 900, "skin_data": null, "unique_equipped_list": []}],
            "dispatch_time_bonus": {"id": 94002, "type": 10, "count": 100, "received": 100, "stock": 5000},
            "dispatch_count_bonus": {"id": 94002, "type": -1, "count": 0, "received": 0, "stock": 0},
            "add_present_count": 0})");
    // The store shares this record with the test, so the change shows here without fetching it
    // again.
    EXPECT_EQ(100201, self->DispatchUnits[0]->UnitId);
    EXPECT_EQ(1, user->DungeonDispatchUnitBlankNum);
    // The gold becomes the Stock of 5000, with the 100 already in it. The second bonus has type -1
    // and Stock 0: were it not skipped, the gold would end at 0.
    EXPECT_EQ(5000, user->FreeGold());
    EXPECT_EQ(100, ClanTempData::Instance()->ClanTimeBonusInfo.Count);
}

// Goes through the clan's side of an invitation and the player's side, then through the lists that
// come in pages.
TEST_F(Exchanges, TellOfInvitations)
{
    apiMgr->AddClanInvitePostParam({.invitedViewerId = 6, .inviteMessage = "Come"});
    Exchange<ClanInviteReceiveParam>("clan/invite", R"({"invited_viewer_id": 6, "invite_message": "Come"})", "{}");
    apiMgr->AddClanInviteCancelPostParam({.inviteId = 8});
    Exchange<ClanInviteCancelReceiveParam>("clan/cancel_invite", R"({"invite_id": 8})", "{}");
    apiMgr->AddClanInviteBlockPostParam({.inviteId = 8});
    Exchange<ClanInviteBlockReceiveParam>("clan/block_invite", R"({"invite_id": 8})", "{}");
    apiMgr->AddClanInviteUnblockPostParam({.blockId = 9});
    Exchange<ClanInviteUnblockReceiveParam>("clan/cancel_block_invite", R"({"block_id": 9})", "{}");
    apiMgr->AddClanInviteRejectPostParam({.inviteId = 8});
    Exchange<ClanInviteRejectReceiveParam>("clan/reject_invite", R"({"invite_id": 8})", "{}");
    apiMgr->AddClanInvitePermissionPostParam({.inviteAcceptFlag = 0});
    Exchange<ClanInvitePermissionReceiveParam>("clan/update_invite_accept_flag", R"({"invite_accept_flag": 0})", "{}");

    apiMgr->AddUserInviteClanListPostParam({.page = 0});
    Exchange<UserInviteClanListReceiveParam>(
        "clan/invited_clan_list", R"({"page": 0})",
        R"({"list": [{"clan_id": 77, "leader_viewer_id": 5, "invite_id": 8, "leader_name": "Bo",
                      "leader_favorite_unit": null, "clan_name": "Owls", "description": "At night",
                      "invite_message": "Come", "join_condition": 2, "member_num": 2, "grade_rank": 0}]})");
    // The empty second page checks that pages are added: the clan from page 0 must still be first
    // in the list, and the mark for a waiting invitation must stay set.
    apiMgr->AddUserInviteClanListPostParam({.page = 1});
    Exchange<UserInviteClanListReceiveParam>("clan/invited_clan_list", R"({"page": 1})", R"({"list": []})");
    EXPECT_EQ("Come", ClanTempData::Instance()->InviteClanList[0]->InviteMessage);
    EXPECT_TRUE(user->HaveClanInvitation) << "an empty page after the last one says nothing of the others";

    // Both pages bring the same person, and 2 entries are expected after them: pages are appended
    // as they come, and a repeated entry isn't filtered out. The page number is put into the
    // expected body, so each round checks its own.
    for (int page : {0, 1}) {
        apiMgr->AddClanInvitedUserListPostParam({.clanId = 77, .page = page, .oldestTime = 5'000'000'000});
        Exchange<ClanInvitedUserListReceiveParam>(
            "clan/invite_user_list",
            R"({"clan_id": 77, "oldest_time": 5000000000, "page": )" + std::to_string(page) + "}",
            R"({"list": [{"viewer_id": 6, "invite_id": 8, "user_name": "Di", "favorite_unit": null, "team_level": 12,
                          "user_last_login_time": 7, "emblem": null}], "oldest_time": 5000000001})");
    }
    EXPECT_EQ(2, ClanTempData::Instance()->ClanInvitedUserList.Count());

    apiMgr->AddClanBlockListPostParam({.page = 0});
    Exchange<ClanBlockListReceiveParam>(
        "clan/block_list", R"({"page": 0})",
        R"({"list": [{"block_id": 9, "clan_name": "Owls", "team_level": 12, "owner_name": "Bo", "favorite_unit": null,
                      "owner_last_login_time": 7}]})");
    apiMgr->AddClanDetailPostParam({.clanId = 77, .page = 0});
    Exchange<ClanDetailReceiveParam>("clan/detail", R"({"clan_id": 77, "page": 0})",
                                     R"({"member": [], "owner_viewer_id": 5, "invite_id": 8, "block_id": 0})");
}
