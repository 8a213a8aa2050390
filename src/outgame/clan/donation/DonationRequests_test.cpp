/*
 * Plays the three exchanges in turn on one player: ask, fetch, give. Each step checks the JSON
 * that is sent and what the answer changes. The steps build on each other, as the staffs held go
 * from 3 to 5 and then to 4.
 */
#include "outgame/clan/donation/DonationRequests.h"

#include "TestExchange.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"

using enum eInventoryType;

TEST_F(Exchanges, AskTheClanForEquipmentAndGiveIt)
{
    constexpr int STAFF = 100022, BUTTON = 21001;
    user->UserClan = MakeShared<UserClan>();
    user->updateUserInventory(Equip, STAFF, 3);
    // Kept as a base, because the fetch and the donation each add one present and only the sum is
    // checked at the end.
    int presents = user->PresentInfo->PresentCount;

    apiMgr->AddEquipRequestPostParam({.equipId = STAFF, .clanId = 77});
    Exchange<EquipRequestReceiveParam>("equipment/request", R"({"equip_id": 100022, "clan_id": 77})",
                                       R"({"latest_request_time": 1522540800})");
    EXPECT_EQ(1522540800, user->UserClan->LatestRequestTime);

    // Set by hand, so that the check below proves that the fetch clears it.
    TempData::Instance()->NotReceivedEquipDonation = true;
    apiMgr->AddEquipGetRequestPostParam({.clanId = 77, .messageId = 12});
    Exchange<EquipGetRequestReceiveParam>(
        "equipment/get_request", R"({"clan_id": 77, "message_id": 12})",
        R"({"request": {"message_id": 12, "equip_id": 100022, "request_num": 10, "donation_num": 2, "user_donation_num": 0,
                        "history": [{"equip_id": 100022, "num": 2, "name": "Bo"}], "is_finish_checked": 1, "viewer_id": 5},
            "equip_list": [{"id": 100022, "type": 4, "count": 2}], "receive_donation_sum": 2, "add_present_count": 1})");
    // The fetch gives a count to add: 3 held and 2 new make 5.
    EXPECT_EQ(5, user->SearchPossession(Equip, STAFF)) << "two more";
    EXPECT_EQ("Bo", TempData::Instance()->SelfEquipRequests->History[0].Name);
    EXPECT_FALSE(TempData::Instance()->NotReceivedEquipDonation);
    EXPECT_TRUE(SaveDataManager::Instance()->IsEquipRequestFinishChecked());

    apiMgr->AddEquipDonatePostParam({.clanId = 77, .messageId = 13, .donationNum = 1, .currentEquipNum = 5});
    Exchange<EquipDonateReceiveParam>(
        "equipment/donate", R"({"clan_id": 77, "message_id": 13, "donation_num": 1, "current_equip_num": 5})",
        R"({"donation_num": 6, "donate_equip": {"id": 100022, "type": 2, "stock": 4},
            "rewards": [{"id": 21001, "type": 2, "stock": 9}], "add_present_count": 1})");
    // A donation answers with the stock that remains, not with a difference, so 4 replaces 5. Its
    // type is the one that the reward has, which lands among the items, yet the staff is still
    // found as equipment.
    EXPECT_EQ(4, user->SearchPossession(Equip, STAFF)) << "whatever type it is said to be";
    EXPECT_EQ(9, user->SearchPossession(Item, BUTTON));
    EXPECT_EQ(6, user->UserClan->DonationNum);
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
}
