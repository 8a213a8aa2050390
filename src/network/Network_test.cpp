/*
 * Runs the game's network code against a scripted server and checks what the player sees, what the
 * callers hear and what was sent. The fixture boots a world, gives the server its usual answers
 * and puts in a screen that writes dialogs down as text. Most of the tests call SignUp, change an
 * answer, and let Load send a batch and return its first event or the dialog that stopped it. A
 * stopped batch stays until a button is pressed or CallbackExecOnFailure ends it. Events and
 * dialog text persist between steps, so a test that goes on clears them.
 */
#include "TestGame.h"
#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/save/SavedataManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/Preferences.h"
#include "engine/app/TestFolder.h"
#include "network/ApiManager.h"
#include "network/BaseTask.h"
#include "network/BootNetwork.h"
#include "network/Certification.h"
#include "network/NetworkManager.h"
#include "network/NetworkScreen.h"
#include "network/StartTasks.h"
#include "network/TestServer.h"
#include "outgame/title/AgreementRequests.h"
#include "player/LoadRequests.h"
#include "player/UserData.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"

#include <gmock/gmock.h>

namespace {

// Writes down what requests show, and presses their buttons.
struct SeenScreen : NetworkScreen {
    void SetShowConnect(bool isShown) override { isConnecting = isShown; }
    void OpenSubmit(const std::string& title, const std::string& message, DialogSubmit::eButtonLabel label,
                    Action<> onClose) override
    {
        // Buttons are keyed by the text the player reads, so the tests press them by that name.
        Open(title, message, {{ConstText::Name(DialogSubmit::FetchParam(label)), onClose}});
    }
    void OpenConfirm(const std::string& title, const std::string& message, eTextId ok, eTextId cancel, Action<> onOk,
                     Action<> onCancel, bool) override
    {
        Open(title, message, {{ConstText::Name(cancel), onCancel}, {ConstText::Name(ok), onOk}});
    }
    // Has no buttons and an empty message, so Open writes it as "the date has changed: ", with the
    // colon and space at its end.
    void ShowDialogDateChanged() override { Open("the date has changed", "", {}); }
    void ForceHome() override { isAtHome = true; }
    void HideAllViews() override {}

    // The map sorts the buttons by name, so the text lists them alphabetically and not as they
    // stand on the screen: "[Retry] [To Title]".
    void Open(const std::string& title, const std::string& message, const std::map<std::string, Action<>>& choices)
    {
        dialog = title + ": " + message;
        for (const auto& [name, action] : choices)
            dialog += " [" + name + "]";
        buttons = choices;
    }
    // The action is copied out before the map is cleared, or it would be destroyed with it.
    // Clearing comes before the call, so that a dialog which the action opens is kept. A name that
    // isn't there throws.
    void Press(const std::string& button)
    {
        dialog.clear();
        auto action = buttons.at(button);
        buttons.clear();
        action();
    }

    std::string dialog;
    std::map<std::string, Action<>> buttons;
    bool isConnecting = false;
    bool isAtHome = false;
};

}

// The order of the members matters: the preferences need the folder's path, and on the way out
// they are gone before the folder is.
struct Network : testing::Test {
    TestClock clock;
    TestServer server;
    TestFolder folder;
    Preferences preferences{folder.path};
    TestGame world;
    SeenScreen screen;
    Ref<ApiManager> apiMgr;
    std::vector<std::string> events;

    Network()
    {
        // Both addresses must be set before the boot scene loads.
        LaunchSettings::Set("api-server", server.Url());
        LaunchSettings::Set("web-server", server.Url());
        // The user data is a single instance that outlives a test, so it is dropped before and
        // after each one.
        UserData::DeleteInstance();
        world.LoadScene("_Boot");
        world.FramesUntil([] { return ApiManager::Instance() && Toolbox::BootNetwork; });
        apiMgr = ApiManager::Instance();
        // The usual answers. A test that wants another calls Answer again for the same path.
        server.Answer("tool/check_agreement", R"({"agreement_ver":3,"policy_ver":4})");
        server.Answer("check/game_start", R"({"now_tutorial":false})");
        server.Answer("check/check_agreement", R"({"agreement":{"ver":3,"state":0},"policy":{"ver":4,"state":1}})");
        server.Answer("check/accept_agreement", "{}");
        server.Answer("load/index", USER);
    }
    ~Network() override
    {
        // Launch settings last beyond the test, and one that stops while offline would cut off
        // those after it.
        LaunchSettings::Set("offline", "false");
        UserData::DeleteInstance();
    }

    // As if this device had signed up before.
    void SignUp()
    {
        // Sets the ids directly and makes the device known to the server. No request goes out, so
        // the tests can count theirs from zero.
        Certification::GenerateUdid();
        Certification::SetViewerId(77);
        Certification::SetShortUdid(5);
        server.KnowsDevice(Certification::Udid());
    }
    void Exec()
    {
        // A batch leaves one event: "done", or "failed" with the code.
        apiMgr->Exec(Bind(apiMgr, [this] { events.push_back("done"); }),
                     Bind(apiMgr, [this](int code) { events.push_back("failed " + std::to_string(code)); }));
    }
    // Answers what came of it.
    std::string Load()
    {
        events.clear();
        // Joins the tasks already waiting, so whatever a test added before Load is sent ahead of
        // this request.
        apiMgr->AddLoadIndexPostParam({.carrier = "me"});
        Exec();
        // 4000 frames outlast the time-out of a silent server. A dialog left over from an earlier
        // step would end the wait and be taken for the answer.
        world.FramesUntil([this] { return !events.empty() || !screen.dialog.empty(); }, 4000);
        return events.empty() ? screen.dialog : events[0];
    }

    // Holds what load/index must bring to be read. With only the id and the name, the answer
    // counts as unusable, as a test below shows.
    static constexpr const char* USER =
        R"({"user_info":{"viewer_id":77,"user_name":"Ada","user_comment":"","team_level":9,"user_stamina":1,
            "team_exp":2,"favorite_unit_id":3,"tutorial_flag":100,"user_birth":0,"stamina_full_recovery_time":0},
            "user_jewel":{}, "user_gold":{}, "ini_setting":{}, "login_bonus_list":{},
            "shop":{"alchemy":{}, "recover_stamina":null}})";
};

TEST_F(Network, SignsANewPlayerUpAndRemembersHim)
{
    bool isAsked = false;
    // The agreement comes first because the sign-up sends the version it brought, the 3 expected
    // below. The device also has its id by then.
    Toolbox::NetworkManager->CheckAgreement(Bind(apiMgr, [&](NetworkTask::ResultCode) { isAsked = true; }));
    ASSERT_TRUE(world.FramesUntil([&] { return isAsked; }));
    std::string udid = Certification::Udid();
    ASSERT_EQ(36u, udid.size());

    // The third argument goes into the answer's headers. The sign-up must repeat this device's own
    // id there to be accepted.
    server.Answer("tool/signup", "{}", R"({"viewer_id":77,"short_udid":5,"sid":"session","udid":")" + udid + "\"}");
    Toolbox::BootNetwork->StartRoutine(Toolbox::BootNetwork->SetupNetwork());
    ASSERT_TRUE(world.FramesUntil([] { return Toolbox::BootNetwork->IsDoneGameStartCheck; }));

    auto requests = server.TakeRequests();
    // The agreement, the sign-up and the check at the start of the game, in this order.
    ASSERT_EQ(3u, requests.size());
    EXPECT_EQ("tool/signup", requests[1].path);
    EXPECT_NE(std::string::npos, requests[1].params.find(R"("agreement_ver":3,"carrier":)"));
    // Before the sign-up is answered there is no viewer id, so 0 is sent; the next request already
    // carries 77.
    EXPECT_EQ(0, requests[1].viewerId);
    EXPECT_EQ("check/game_start", requests[2].path);
    EXPECT_EQ(77, requests[2].viewerId);
    // The long id travels only until the server has given out the short one.
    EXPECT_EQ(1u, requests[1].headers.count("UDID"));
    EXPECT_EQ(0u, requests[2].headers.count("UDID"));
    for (const char* name : {"SHORT-UDID", "SID", "PARAM", "DEVICE", "APP-VER", "RES-VER", "PLATFORM", "LOCALE",
                             "BATTLE-LOGIC-VERSION"})
        EXPECT_EQ(1u, requests[2].headers.count(name)) << name;
    // The session text must not be sent back as it came.
    EXPECT_NE("session", requests[2].headers["SID"]);

    // Also when the program is killed now
    TestFolder copy;
    // The first Preferences is still open, so the copy holds only what has been written to disk
    // already. The 77 must be there without waiting for an orderly end.
    std::filesystem::copy(folder.path, copy.path, std::filesystem::copy_options::recursive);
    EXPECT_EQ(77, Preferences(copy.path).GetInt("VIEWER_ID"));
}

TEST_F(Network, AsksNothingOfAnotherDevicesSignUp)
{
    // The answer names another device, so its viewer id must not be taken over and stays 0.
    server.Answer("tool/signup", "{}", R"({"viewer_id":77,"short_udid":5,"udid":"somebody-else"})");
    Toolbox::BootNetwork->StartRoutine(Toolbox::NetworkManager->Login());
    world.Frames(20);
    EXPECT_EQ(0, Certification::ViewerId());
}

TEST_F(Network, SendsABatchInOrderAndAppliesEachAnswerBeforeItsCallback)
{
    SignUp();
    apiMgr->AddCheckAgreementPostParam({}, Bind(apiMgr, [this](const CheckAgreementReceiveParam& answer) {
        events.push_back("state " + std::to_string(static_cast<int>(answer.Policy->State)));
    }));
    apiMgr->AddLoadIndexPostParam({.carrier = "me"}, Bind(apiMgr, [this](const LoadIndexReceiveParam&) {
        events.push_back(UserData::Instance()->UserInfo->UserName);
    }));
    // The second call finds the batch running and must not start another: there is one "done", not
    // two. The task added after it still joins, as the third request shows.
    Exec();
    Exec();   // only lengthens the batch
    apiMgr->AddAcceptAgreementPostParam({.agreementType = 1, .agreementVer = 3, .policyVer = 4});
    ASSERT_TRUE(world.FramesUntil([this] { return events.size() == 3; }));
    // The third task has no callback, which leaves two answers and the end. "Ada" is read from the
    // user data inside the callback, so the answer must have been applied by then.
    EXPECT_THAT(events, testing::ElementsAre("state 1", "Ada", "done"));

    auto requests = server.TakeRequests();
    ASSERT_EQ(3u, requests.size());
    EXPECT_EQ("{}", requests[0].params);
    EXPECT_EQ(R"({"carrier":"me"})", requests[1].params);
    EXPECT_EQ(R"({"agreement_type":1,"agreement_ver":3,"policy_ver":4})", requests[2].params);
    EXPECT_FALSE(screen.isConnecting);
    EXPECT_EQ(1700000000, UserData::Instance()->TimeData.GetNowTime().unixTime);
}

TEST_F(Network, GivesBothAnswersOfAKindToTheLaterCallback)
{
    SignUp();
    for (std::string name : {"first", "second"})
        apiMgr->AddLoadIndexPostParam({.carrier = "me"}, Bind(apiMgr, [this, name](const LoadIndexReceiveParam&) {
            // A callback belongs to the kind of request, not to the single task. The second one
            // replaces the first and gets both answers.
            events.push_back(name);
        }));
    Exec();
    world.FramesUntil([this] { return events.size() == 3; });
    EXPECT_THAT(events, testing::ElementsAre("second", "second", "done"));
    EXPECT_EQ("done", Load());   // no callback is left over
    // Load adds its request without a callback. If "second" were still registered, there would be
    // two events.
    EXPECT_EQ(1u, events.size());
}

// Whatever goes wrong on the way: the player is told, nobody believes that it went well, and the next request works.
TEST_F(Network, SurvivesEveryFailureOfTheServer)
{
    SignUp();
    // Everything logged during the failures is collected, to make sure at the end that the
    // device's id isn't in it.
    testing::internal::CaptureStderr();
    const std::string lost = "Error: A network connection error has occurred. [To Title]";
    struct Case {
        TestServer::Fault fault;
        std::string dialog;
    };
    // Only silence has a message of its own. A bad status, a cut connection and the unreadable
    // answers share the other one.
    for (const auto& [fault, dialog] : {Case{TestServer::SILENCE, "Error: Connection timed out. [To Title]"},
                                        Case{TestServer::STATUS_500, lost}, Case{TestServer::CUT, lost},
                                        Case{TestServer::WRONG_KEY, lost}, Case{TestServer::ERROR_PAGE, lost},
                                        Case{TestServer::NO_RECORD, lost}}) {
        // The first request is answered normally and the second fails, so the batch breaks off in
        // the middle.
        server.Misbehave({TestServer::NONE, fault});
        apiMgr->AddCheckAgreementPostParam({});
        EXPECT_EQ(dialog, Load());
        world.Frames(10);
        // Neither "done" nor "failed" may come while the dialog is open.
        EXPECT_TRUE(events.empty());

        // Ends the batch in place of the button, which would lead to the title. The text is
        // cleared by hand for the same reason, as only Press does that itself.
        apiMgr->CallbackExecOnFailure();
        world.Frames(2);
        screen.dialog.clear();
        EXPECT_EQ("done", Load());
    }
    EXPECT_EQ(std::string::npos, testing::internal::GetCapturedStderr().find(Certification::Udid()));
}

TEST_F(Network, LeadsToTheTitleWhenAnAnswerCannotBeUsed)
{
    SignUp();
    // Well-formed, but without most of what the reader needs, so it fails in parsing and not in
    // transport.
    server.Answer("load/index", R"({"user_info":{"viewer_id":77,"user_name":"Ada"}})");
    apiMgr->AddLoadIndexPostParam({.carrier = "me"});
    EXPECT_EQ("Error: Failed to retrieve data.\nReturning to the title screen. [To Title]", Load());
    world.Frames(10);
    EXPECT_TRUE(events.empty());
    // Two equal requests were waiting. The first answer already fails, so the second is never sent
    // and the list is emptied.
    EXPECT_EQ(1u, server.TakeRequests().size());
    EXPECT_EQ(0, apiMgr->TaskCount());

    screen.Press("To Title");
    EXPECT_TRUE(SoftwareResetBase::IsSoftwareReset());
    world.Frames(10);
}

TEST_F(Network, DoesWhatTheServerSaysAboutItsErrors)
{
    SignUp();
    // The number is the server's act, so error(6) asks for a lone OK button and error(5) for a
    // retry or the title.
    auto error = [](int act) {
        return R"({"server_error":{"status":)" + std::to_string(act) + R"(,"title":"Sorry","message":"No."}})";
    };
    struct Case {
        int code;
        std::string data, outcome;
    };
    // Code 3002 shows the acts one by one: 6 leaves the code out of the message, 8 opens nothing,
    // so Load returns the event instead. Without a server_error the default words lead to the
    // title. 203, 217 and 204 have fixed outcomes, and 101 shows maintenance with an end time or
    // with the official site.
    for (const auto& [code, data, outcome] : {
             Case{3002, error(6), "Sorry: No. [OK]"},
             Case{3002, error(5), "Sorry: Error code: 3002\nNo. [Retry] [To Title]"},
             Case{3002, error(7), "Sorry: Error code: 3002\nNo. [Retry]"},
             Case{3002, error(3), "Sorry: Error code: 3002\nNo. [To Title]"},
             Case{3002, error(8), "failed 3002"},
             Case{3002, "{}", "Error: Error code: 3002\nAn error has occurred. [To Title]"},
             Case{2700, error(6), "Sorry: No. [OK]"},
             Case{203, "{}", "Error: An error has occurred. [Quit]"},
             Case{217, "{}", "Data Download: New data available.\nTap \"To Title\"\nto begin downloading. [To Title]"},
             Case{204, "{}", "Error: " + ConstText::Format(eTextId::SYSTEM_TEXT_0016, "Google Play Store") + " [OK]"},
             Case{101, R"({"maintenance_end_time":"12:00"})",
                  "Maintenance: Maintenance is underway.\nScheduled end time: 12:00 [To Title]"},
             Case{101, R"({"maintenance_popup_type":1})",
                  "Maintenance: Maintenance is underway. [Official Website] [To Title]"}}) {
        server.Answer("load/index", data, R"({"result_code":)" + std::to_string(code) + "}");
        EXPECT_EQ(outcome, Load());
        apiMgr->CallbackExecOnFailure();
        world.Frames(2);
        screen.dialog.clear();
    }
}

TEST_F(Network, KeepsTheResourceVersionThatTheServerWants)
{
    SignUp();
    // The wanted version comes as text here and as a number further down; both forms must be
    // stored alike. From load/index it also sends the player to the title.
    server.Answer("load/index", USER, R"({"required_res_ver":"10000002"})");
    EXPECT_EQ("Data Download: New data available.\nTap \"To Title\"\nto begin downloading. [To Title]", Load());
    EXPECT_EQ("10000002", Toolbox::SavedataManager->GetString(eSaveKey::RES_VER));
    screen.dialog.clear();

    server.Answer("check/game_start", R"({"bundle_ver":"7"})", R"({"required_res_ver":10000003})");
    Toolbox::BootNetwork->StartRoutine(Toolbox::NetworkManager->Login());
    EXPECT_TRUE(world.FramesUntil([] { return Toolbox::BootNetwork->IsDoneGameStartCheck; }));
    // The check at the start of the game stores the new version without a dialog, and the login
    // carries on.
    EXPECT_EQ("", screen.dialog);
    EXPECT_EQ("10000003", Toolbox::SavedataManager->GetString(eSaveKey::RES_VER));
    EXPECT_EQ("7", CustomPreference::GetAppResourceVersionSuffix());

    server.Answer("check/game_start", "{}", R"({"required_res_ver":10000004})");
    Toolbox::BootNetwork->StartRoutine(Toolbox::NetworkManager->Login());
    EXPECT_TRUE(world.FramesUntil([] { return Toolbox::BootNetwork->IsDoneGameStartCheck; }));
    // The address of the asset list must follow the version just received, with no restart in
    // between.
    EXPECT_THAT(CustomPreference::GetAssetBundleManifestURL(), testing::HasSubstr("/10000004/"));
}

TEST_F(Network, SpeaksPlainJsonWhenAsked)
{
    SignUp();
    SendClientLogTask task("it broke");
    // No encryption, and JSON in place of the packed form. Nothing is sent: the test reads the
    // body and hands the answer in itself.
    task.Prepare(false, true);
    // Prepare adds the viewer id to the task's own parameters, as text and not as a number.
    EXPECT_EQ(R"({"log":"it broke","viewer_id":"77"})", task.Body());
    // An empty list as the data must not keep the code from being read.
    task.SetResponseData(R"({"data_headers":{"result_code":1},"data":[]})");
    EXPECT_EQ(1, task.resultCode);
}

TEST_F(Network, ReportsARefusalOnceThePlayerHasReadIt)
{
    SignUp();
    server.Answer("load/index", R"({"server_error":{"status":6}})", R"({"result_code":3002})");
    apiMgr->AddCheckAgreementPostParam({});
    Load();
    world.Frames(5);
    // The dialog is open, but the sender hears nothing until OK is pressed.
    EXPECT_TRUE(events.empty());
    screen.Press("OK");
    world.Frames(1);
    EXPECT_THAT(events, testing::ElementsAre("failed 3002"));
}

TEST_F(Network, LeavesACodeToTheScreenThatAskedForIt)
{
    SignUp();
    server.Answer("load/index", "{}", R"({"result_code":3002})");
    apiMgr->AddLoadIndexPostParam({.carrier = "me"});
    // Must be said before Exec, while this one task is the only one waiting. The failure is then
    // reported without a dialog or a press.
    apiMgr->CurrentTask()->AddSkipQuendoCheckResultCode(3002);
    Exec();
    world.FramesUntil([this] { return !events.empty(); });
    EXPECT_THAT(events, testing::ElementsAre("failed 3002"));
    EXPECT_EQ("", screen.dialog);
}

TEST_F(Network, ShowsItsMessagesInTheGamesDialogs)
{
    SignUp();
    // Takes over from the fixture's screen, so the message opens as a real dialog and not as text.
    NetworkScreen realOne;
    server.Answer("load/index", R"({"server_error":{"status":6}})", R"({"result_code":3002})");
    apiMgr->AddLoadIndexPostParam({.carrier = "me"});
    Exec();
    ASSERT_TRUE(world.FramesUntil([] { return DialogManager::Instance()->IsOpen(); }));
    world.Frames(60);
    // On a dialog with only an OK button the back key must count as OK, or the batch would never
    // end.
    EXPECT_TRUE(DialogManager::Instance()->CloseBackKey());
    world.FramesUntil([this] { return !events.empty(); });
    EXPECT_THAT(events, testing::ElementsAre("failed 3002"));
}

TEST_F(Network, SendsARefusedRequestAgainWhenThePlayerWants)
{
    SignUp();
    server.Answer("load/index", R"({"server_error":{"status":5}})", R"({"result_code":102})");
    Load();
    server.Answer("load/index", USER);
    // Press would clear the buttons after one call, so the action is copied to be run twice. The
    // batch must still end once.
    auto retry = screen.buttons.at("Retry");
    retry();
    retry();   // a double tap
    world.FramesUntil([this] { return !events.empty(); });
    EXPECT_THAT(events, testing::ElementsAre("done"));
    EXPECT_EQ("Ada", UserData::Instance()->UserInfo->UserName);
}

TEST_F(Network, WaitsForAStableNetworkBeforeItSendsAgain)
{
    SignUp();
    LaunchSettings::Set("offline", "true");
    EXPECT_EQ("Error: A network connection error has occurred. [Retry] [To Title]", Load());
    screen.Press("Retry");
    // Even rounds go online and odd ones offline, 18 frames each. The last, round 19, leaves the
    // network down.
    for (int i = 0; i < 20; i++) {   // never up for long enough
        LaunchSettings::Set("offline", i % 2 ? "true" : "false");
        world.Frames(18);
    }
    EXPECT_TRUE(server.TakeRequests().empty());
    // Long enough for the retry to give up; the same choice is then offered again.
    world.Frames(60 * 31);
    EXPECT_EQ("Error: A network connection error has occurred. [Retry] [To Title]", screen.dialog);

    LaunchSettings::Set("offline", "false");
    screen.Press("Retry");
    world.Frames(25);
    // 25 frames online are more than the 18 above, and still the batch isn't through.
    EXPECT_TRUE(events.empty());
    world.FramesUntil([this] { return !events.empty(); });
    EXPECT_THAT(events, testing::ElementsAre("done"));
}

TEST_F(Network, DropsTheBatchWhenTheDayHasChanged)
{
    SignUp();
    constexpr int64_t NOON = 1699963200;
    server.SetTime(NOON);
    EXPECT_EQ("done", Load());
    // Two hours after noon is 14:00, so the change at 13:00 lies between the two loads.
    server.SetTime(NOON + 7200);   // the day changes at 13:00
    apiMgr->AddCheckAgreementPostParam({});
    // Throws away the first load's request, so that only the second batch is counted below.
    server.TakeRequests();
    EXPECT_EQ("the date has changed: ", Load());
    world.Frames(5);
    EXPECT_TRUE(events.empty());
    // The first answer already shows the new day, so the load behind it is never sent and neither
    // callback runs.
    EXPECT_EQ(1u, server.TakeRequests().size());
}

TEST_F(Network, TakesOneRequestAfterTheOther)
{
    SignUp();
    // Only the first request meets silence; the second gets its usual answer.
    server.Misbehave({TestServer::SILENCE});
    int done = 0;
    for (int i = 0; i < 2; i++)
        Toolbox::NetworkManager->CheckAgreement(Bind(apiMgr, [&](NetworkTask::ResultCode) { done++; }));
    world.Frames(60 * 29);
    // Both calls were made at once, but while the first is unanswered the second must wait.
    // TakeRequests empties the list, so the 1 after the wait is the second request.
    EXPECT_EQ(1u, server.TakeRequests().size());
    world.FramesUntil([&] { return done == 1; });
    EXPECT_EQ(1u, server.TakeRequests().size());
    EXPECT_EQ(1, done);
}
