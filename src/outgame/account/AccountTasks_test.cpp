/*
 * Checks what the account requests send and what their answers change. Each Exchange runs a task
 * against a path, the JSON that it should send and the JSON that comes back. The results land in
 * static state, such as LinkedData, NowUser, the linked types and the own player id, and the
 * expectations read them there. That state outlives a task and a test, so each test first sets
 * what it depends on, and its steps have to stay in their order.
 */
#include "TestExchange.h"
#include "core/device/DeviceManager.h"
#include "core/save/SavedataManager.h"
#include "network/Certification.h"
#include "network/StartTasks.h"
#include "outgame/account/SocialAccountTasks.h"
#include "outgame/support/BirthTask.h"

// Follows a transfer through its steps: the old device publishes a password, the new one looks up
// the data with id and password, then takes it over.
TEST_F(Exchanges, MoveGameDataToAnotherDevice)
{
    // Static, so another test may have left it true, and the expectation below would prove
    // nothing.
    GameStartCheckTask::IsSetTransitionPassword = false;
    PublishTransitionCode publish("digest");
    Exchange(publish, "account/publish_transition_code", R"({"password": "digest"})", "{}");
    EXPECT_TRUE(GameStartCheckTask::IsSetTransitionPassword);

    GetGameDataByTransitionCode look(77, "digest");
    // The keys with "now_" fill NowUser, the player of this device, and the plain ones fill
    // LinkedData. The levels arrive as numbers but are kept as text, so 9 is compared as part of
    // "Ada 9".
    Exchange(look, "account/get_by_transition_code", R"({"input_viewer_id": 77, "password": "digest"})",
             R"({"chained_viewer_id": 77, "password": "", "name": "Ada", "team_level": 9, "tutorial_flag": 100,
                 "now_name": "Bo", "now_team_level": 5, "now_tutorial_flag": 3})");
    EXPECT_EQ(77, look.LinkedData.ViewerId);
    EXPECT_EQ("Ada 9", look.LinkedData.Name + " " + look.LinkedData.TeamLevel);
    EXPECT_EQ(100, look.LinkedData.TutorialFlag);
    EXPECT_EQ("Bo 5", look.NowUser.Name + " " + look.NowUser.TeamLevel);
    EXPECT_EQ(3, look.NowUser.TutorialFlag);

    UpdateTransitionCodeTask take(77, "digest");
    Exchange(take, "account/chain_by_transition_code",
             R"({"input_viewer_id": 77, "password": "digest", "connect_type": 4})",
             R"({"chained_viewer_id": 77, "tips_id_list": [3, 5]})");
    // The device now acts as player 77: the id in the answer has replaced its own.
    EXPECT_EQ(77, Certification::ViewerId());
    EXPECT_EQ((List<int>{3, 5}), Toolbox::SavedataManager->GetIntArray(eSaveKey::SAVE_GAME_TIPS_DATA));

    UpdateBirthTask birth(200403);
    Exchange(birth, "payment/update_birth", R"({"user_birth": 200403})", "{}");
}

// Goes through look-up, link, unlink and takeover for one account, with an eye on the own player
// id and on the list of linked services.
TEST_F(Exchanges, LinkGameDataToAnAccountAndFindItThere)
{
    using enum QuendoNetworkDefine::ACCOUNT_TYPE;
    using enum QuendoNetworkDefine::CONNECT_TYPE;
    List<QuendoNetworkDefine::ACCOUNT_TYPE>& linked = GameStartCheckTask::TypesOfDataLinkedSocialAccount;
    // The list is static too, and the comparison with exactly one entry below needs it empty at
    // the start.
    linked.Clear();
    // Differs from the 78 in the answers, which shows which of the updates changes the own id.
    Certification::SetViewerId(5);
    // Has no braces, so that it can be sent alone or with connect_type behind it. The dump() puts
    // the device id in quotes and escapes it.
    std::string account =
        R"("social_account_id": "ab-1", "social_account_type": 9, "device_id": )" +
        json(Toolbox::DeviceManager->GetDeviceUniqueIdentifier()).dump();

    GetGameDataBySocialAccountTask look("ab-1", TAVERNEL);
    // Levels and one of the flags come as strings here, but as numbers in the test above. Both
    // forms have to be read.
    Exchange(look, "account/get_by_social_account", "{" + account + "}",
             R"({"chained_viewer_id": 78, "name": "Ada", "team_level": "9", "tutorial_flag": 100,
                 "favorite_unit_id": 100301, "now_name": "Bo", "now_team_level": "5",
                 "now_tutorial_flag": "60", "now_favorite_unit_id": 100101})");
    EXPECT_EQ("Ada 9 78 100301", look.LinkedData.Name + " " + look.LinkedData.TeamLevel + " " +
                                     std::to_string(look.LinkedData.ViewerId) + " " +
                                     std::to_string(look.LinkedData.FavoriteUnitId));
    EXPECT_EQ("Bo 5", look.NowUser.Name + " " + look.NowUser.TeamLevel);
    EXPECT_TRUE(look.NowUser.HasDataToLose());
    // The same task once more, so the values of Ada must not survive. An empty id reads as 0, and
    // the missing name and level each show as a dash between spaces, which gives the "0 -  - "
    // below.
    Exchange(look, "account/get_by_social_account", "{" + account + "}",
             R"({"chained_viewer_id": "", "name": null, "now_name": "Bo", "now_team_level": 5})");
    EXPECT_EQ("0 -  - ", std::to_string(look.LinkedData.ViewerId) + look.LinkedData.Name + look.LinkedData.TeamLevel);
    Exchange(look, "account/get_by_social_account", "{" + account + "}", "{}");
    EXPECT_EQ(0, look.LinkedData.ViewerId);

    // Sends one change of the link. The number in the expected request is taken from the enum, so
    // the two can't drift apart.
    auto update = [&](QuendoNetworkDefine::CONNECT_TYPE type, const std::string& answer) {
        UpdateSocialAccountTask task(type, "ab-1", TAVERNEL);
        Exchange(task, "account/chain_by_social_account",
                 "{" + account + R"(, "connect_type": )" + std::to_string(static_cast<int>(type)) + "}", answer);
    };
    std::string connected = R"({"chained_viewer_id": "", "connect_type": 1, "social_account_type": 9})";
    update(SOCIAL_ACCOUNT_CONNECT, connected);
    update(SOCIAL_ACCOUNT_CONNECT, connected);
    EXPECT_EQ((List{TAVERNEL}), linked) << "once, however often he links it";
    // An empty chained_viewer_id in the answer leaves the own id alone: 5 stays 5.
    EXPECT_EQ(5, Certification::ViewerId());
    update(SOCIAL_ACCOUNT_DISCONNECT, R"({"chained_viewer_id": "", "connect_type": 2, "social_account_type": 9})");
    EXPECT_TRUE(linked.IsEmpty());
    // Only the takeover brings an id, 78, and that becomes the own one.
    update(SOCIAL_ACCOUNT_GAME_DATA_UPDATE, R"({"chained_viewer_id": 78, "connect_type": 3, "tips_id_list": [4]})");
    EXPECT_EQ(78, Certification::ViewerId());

    // After a failed sign-in there may be no account, so the empty id must still be sent and not
    // left out.
    TVLLoginLogTask log("", TAVERNEL, "error : x");
    Exchange(log, "log/tvl_login_log", R"({"social_account_id": "", "social_account_type": 9, "error": "error : x"})",
             "{}");
}
