#include "outgame/clan/ClanRequests.h"

#include "TestExchange.h"
#include "data/ClanTempData.h"
#include "data/UnitDataForView.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, DescribeClans)
{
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
    const ClanTempData& clan = *ClanTempData::Instance();
    EXPECT_EQ(eUserClanJoinStatus::JOINING, clan.UserStatus);
    EXPECT_EQ("Owls", clan.InfoData->ClanName);
    EXPECT_EQ(eClanRole::LEADER, clan.MemberInfoList[0]->Role);
    EXPECT_EQ(900, clan.MemberInfoList[0]->DispatchUnits[0]->CurrentDispatchBonus);
    EXPECT_EQ(77, user->UserClan->ClanId);
    EXPECT_EQ(1522540802, user->UserClan->LatestRequestTime);
    EXPECT_EQ(9, user->SearchPossession(eInventoryType::Equip, 100011));
    EXPECT_EQ(2010, user->TotalGold());
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
    EXPECT_EQ(6, clan.CurrentPeriodRanking);
    EXPECT_EQ(7, clan.LastTotalRanking);
    EXPECT_EQ(4, clan.ClanGrade);
    EXPECT_EQ(8, clan.ClanPoint);
    EXPECT_EQ(3, clan.RemainingCount);

    apiMgr->AddOtherClanInfoPostParam({.clanId = 77});
    Exchange<OtherClanInfoReceiveParam>("clan/others_info", R"({"clan_id": 77})",
                                        R"({"clan": {)" + CLAN + R"(, "invite_id": 8, "block_id": 9}})");
    EXPECT_EQ(8, clan.OtherClanDetailInfo->InviteId);
    EXPECT_EQ("Bo", clan.OtherClanDetailInfo->clanMemberList[0]->Name);
}
