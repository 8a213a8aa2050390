/*
 * Checks the state of the player's own request, the limits on giving and the end of a request
 * against a fixed clock. The fixture supplies a player in a clan, an interval of eight hours and a
 * small master table with the limits. The tests then change single values and ask ClanUtility
 * again, many of them right at a limit, where one second or one piece decides.
 */
#include "outgame/clan/donation/DonationRules.h"

#include "core/save/TestSave.h"
#include "data/ClanRecords.h"
#include "data/master/TestMaster.h"
#include "outgame/clan/chat/ClanChatData.h"
#include "player/Notification.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

// Members are built in the order in which they stand, so user can be taken from player, and the
// constructor's body finds them all ready.
struct Donations : testing::Test {
    static constexpr int HAT = 101, SELF = 5, OTHER = 6, HOURS = 8 * 3600;

    Donations()
    {
        user->UserInfo->ViewerId = SELF;
        user->UserClan = MakeShared<UserClan>();
        user->UserClan->ClanId = 1;
        user->InitSettingParameter->ClanSetting = MakeShared<ClanSetting>();
        user->InitSettingParameter->ClanSetting->EquipmentRequestInterval = HOURS;
        user->TimeData.Set(1'522'540'800);
    }

    TestSave saved;
    Ref<MasterDataManager> master = TestMaster(R"(
        equipment_data
        equipment_id | enable_donation | ...
        101          | 1

        equipment_donation
        team_level | donation_num_once | donation_num_daily | request_num_once
        50         | 2                 | 12                 | 10
    )");
    TestPlayer player{1, 0};
    Shared<UserData> user = player.user;
};

TEST_F(Donations, KnowHowHisOwnRequestStands)
{
    using enum ClanDefine::eEquipRequestState;
    struct Case {
        int64_t ago;   // -1: he has never asked
        bool isWaiting;
        int given;
        bool isSeen;
        ClanDefine::eEquipRequestState state;
    };
    // Exactly eight hours is not over yet, one second more is. The first case has gifts waiting
    // and the mark set, and still counts as never asked, because its request time is 0.
    for (auto [ago, isWaiting, given, isSeen, state] : std::initializer_list<Case>{
             {-1, true, 0, true, NOT_ECEIVED},
             {HOURS + 1, true, 3, true, NOT_RECEIVE_END_TIME},
             {HOURS, true, 10, true, NOT_RECEIVE_DONATE_MAX_NOT_END_TIME},
             {HOURS, true, 9, false, NOT_RECEIVE_NOT_DONATE_MAX_NOT_END_TIME},
             {60, false, 10, true, END_REQUEST},
             {60, false, 9, false, RECEIVED_NOT_DONATE_MAX_NOT_END_TIME},
             {60, false, 10, false, RECEIVED_DONATE_MAX_NOT_END_TIME},
             {HOURS + 1, false, 3, false, RECEIVED_END_TIME}}) {
        // Must come first in each round: it makes a new request and clears the saved mark, which
        // the next lines then set as the case wants.
        ClanUtility::SetupEquipRequestData(HAT);
        TempData::Instance()->SelfEquipRequests->DonationNum = given;
        TempData::Instance()->NotReceivedEquipDonation = isWaiting;
        SaveDataManager::Instance()->SetIsEquipRequestFinishChecked(isSeen);
        user->UserClan->LatestRequestTime = ago < 0 ? 0 : user->NowUnixTime() - ago;
        EXPECT_EQ(state, ClanUtility::GetSelfEquipResuestStatus()) << ago << " " << given;
    }
}

TEST_F(Donations, StayWithinAllLimits)
{
    struct Case {
        int held, today, toThis, given, most;
        bool canGive;
    };
    // In the first five cases a different value decides each time: the 2 per request, the single
    // piece held, the 1 left after an earlier gift to the same request, the 1 left of 12 today,
    // and the 1 missing from 10. In the last three, nothing held or a used up limit brings the
    // most down to 0, and canGive turns false with it.
    for (auto [held, today, toThis, given, most, canGive] : {Case{5, 0, 0, 3, 2, true}, Case{1, 0, 0, 3, 1, true},
                                                             Case{5, 0, 1, 3, 1, true}, Case{5, 11, 0, 3, 1, true},
                                                             Case{5, 0, 0, 9, 1, true}, Case{0, 0, 0, 3, 0, false},
                                                             Case{5, 12, 0, 3, 0, false}, Case{5, 0, 2, 3, 0, false}}) {
        player.HoldEquipment(HAT, held);
        user->UserClan->DonationNum = today;
        ClanChatData row;
        row.ViewerId = OTHER;
        row.ItemId = HAT;
        row.RequestNum = 10;
        row.DonationNum = given;
        row.UserDonationNum = toThis;
        EXPECT_EQ(most, ClanUtility::CorrectDonationNum(row)) << held << " " << today << " " << toThis;
        EXPECT_EQ(canGive, ClanUtility::CanDonate(OTHER, HAT, toThis)) << held << " " << today << " " << toThis;
        // His own request is refused whatever he holds.
        EXPECT_FALSE(ClanUtility::CanDonate(SELF, HAT, 0));
    }
}

TEST_F(Donations, EndWhenAllIsThereOrTheTimeIsUp)
{
    ClanChatData row;
    row.RequestNum = 10;
    row.DonationNum = 9;
    row.Time = user->NowUnixTime() - HOURS;
    EXPECT_FALSE(ClanUtility::JudgeFinishRequest(row));
    row.Time--;
    EXPECT_TRUE(ClanUtility::JudgeFinishRequest(row));
    // Back to a fresh time, so that only the full count can end it.
    row.Time = user->NowUnixTime();
    row.DonationNum = 10;
    EXPECT_TRUE(ClanUtility::JudgeFinishRequest(row));
}
