/*
 * Checks requests of the game's start against literal JSON: an exchange names the path, the body
 * that has to be sent and the answer to be read, and the expectations then look at the state that
 * the answer has filled. The first test goes from the terms over the sign-up to the game start and
 * then through the later requests about terms, the second reads the answer of a new day. Order
 * matters in the first, as the versions 3 and 4 from its first answer go out again with the
 * sign-up.
 */
#include "TestExchange.h"
#include "core/device/DeviceManager.h"
#include "data/EventStatus.h"
#include "network/Certification.h"
#include "network/StartTasks.h"
#include "outgame/title/AgreementRequests.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, BeginTheGame)
{
    // The sign-up answer below is put together with this udid, so it has to be generated first.
    Certification::GenerateUdid();
    // Going through json quotes and escapes the name, so it can be pasted into the expected body
    // as it is.
    const std::string CARRIER = json(Toolbox::DeviceManager->GetCarrier()).dump();
    CheckAgreementTask terms;
    Exchange(terms, "tool/check_agreement", "{}", R"({"agreement_ver": 3, "policy_ver": 4})");
    SignUpTask signUp;
    Exchange(signUp, "tool/signup", R"({"agreement_ver": 3, "policy_ver": 4, "carrier": )" + CARRIER + "}", "{}",
             R"({"viewer_id": 77, "short_udid": 5, "udid": ")" + Certification::Udid() + "\"}");
    EXPECT_EQ(77, Certification::ViewerId());
    EXPECT_EQ(5, Certification::ShortUdid());
    // The versions live in static fields and would otherwise outlast this test.
    CheckAgreementTask::CancelAgreement();
    GameStartCheckTask start;
    // The rewrite_viewer_id in this answer replaces the 77 from the sign-up, so 78 is expected
    // afterwards.
    Exchange(start, "check/game_start", R"({"app_type": 0, "campaign_data": ""})",
             R"({"transition_account_data": [{"social_account_type": 3}], "now_tutorial": false,
                 "is_set_transition_password": true, "rewrite_viewer_id": 78})");
    EXPECT_EQ(QuendoNetworkDefine::ACCOUNT_TYPE{3}, GameStartCheckTask::TypesOfDataLinkedSocialAccount[0]);
    EXPECT_TRUE(GameStartCheckTask::IsSetTransitionPassword);
    EXPECT_EQ(78, Certification::ViewerId());
    SendClientLogTask log("it broke");
    Exchange(log, "report/client_log_report", R"({"log": "it broke"})", "{}");

    eAgreementState state{};
    // The callback picks the policy's state out of the answer: its 2 has to arrive as
    // NEED_AGREED_AGAIN, while the agreement's 0 is not looked at.
    apiMgr->AddCheckAgreementPostParam(
        {}, Bind(apiMgr, [&](const CheckAgreementReceiveParam& answer) { state = answer.Policy->State; }));
    Exchange<CheckAgreementReceiveParam>("check/check_agreement", "{}",
                                         R"({"agreement": {"ver": 3, "state": 0}, "policy": {"ver": 4, "state": 2}})");
    EXPECT_EQ(eAgreementState::NEED_AGREED_AGAIN, state);
    apiMgr->AddAcceptAgreementPostParam({.agreementType = 1, .agreementVer = 3, .policyVer = 4});
    Exchange<AcceptAgreementReceiveParam>("check/accept_agreement",
                                          R"({"agreement_type": 1, "agreement_ver": 3, "policy_ver": 4})", "{}");
}

// LoadAnswer tests how the whole state is read.
TEST_F(Exchanges, BeginANewDay)
{
    // No callback is passed here; what the answer does is seen on the user's data.
    apiMgr->AddLoadNextDayIndexPostParam({.carrier = "me"});
    Exchange<LoadNextDayIndexReceiveParam>("load/next_day_index", R"({"carrier": "me"})",
                                           R"({"daily_reset_time": 1522760400,
            "login_bonus_list": {"first": [], "normal": [{"campaign_id": 1, "total_count": 2, "count_num": 2,
                "type": "normal", "reward_type": 2, "reward_id": 20001, "reward_count": 5, "lottery_type": 0}],
                "campaign": [], "lottery": [], "adv": [], "countdown": []},
            "can_free_gacha": 1, "can_receive_clan_battle_reward": 1, "campaign_list": [11], "present_count": 9,
            "shop": {"alchemy": {"max_count": 20, "exec_count": 3},
                     "recover_stamina": {"count": 5, "exec_count": 2, "recovery": 120, "cost": 40}},
            "event_statuses": [{"event_type": 1, "event_id": 10001, "period": 2}], "can_campaign_gacha": 1,
            "dispatch_units": [], "cf": {"fortune_id": 1, "rank": 2, "seed": 3, "unit_list": [100101]},
            "maintenance_status": {"from": 1900000000, "to": 1900000001}})");
    EXPECT_EQ(1522760400, user->DailyResetTime);
    EXPECT_EQ(9, user->PresentInfo->PresentCount);
    EXPECT_EQ(10001, user->EventStatus[0]->EventId);
    EXPECT_TRUE(user->IsCanFreeGacha());
}
