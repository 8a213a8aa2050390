// Signing in on the pages of the own server, with all that can go wrong on the way. Whatever happens, the next try
// works.
#include "TestPlayingGame.h"
#include "core/device/CustomPreference.h"
#include "engine/ui/UILabel.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/DataTransferTempData.h"
#include "outgame/account/SocialServiceUtility.h"
#include "outgame/web/WebPage.h"
#include "outgame/web/WebViewScreen.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::HasSubstr;
using testing::Not;

// Plays sign-ins against a test server and collects in result what their callbacks say. A test
// calls Begin, taps on the page if one comes, and waits with Ends. The server is declared before
// the game, so it is built first and destroyed last.
struct SignIns : testing::Test {
    SignIns() { CustomPreference::TakeServers(); }
    // The launch setting outlives a test, so one that went offline must not leave the next one
    // there.
    ~SignIns() override { LaunchSettings::Set("offline", "false"); }

    // The callbacks add to result instead of replacing it, so a second answer to the same try
    // would show up as inin.
    void Begin(bool isPartner)
    {
        result = "";
        if (isPartner)
            accounts->TvlSignIn(Bind(accounts, [this](bool isIn, int code, const std::string& error) {
                result += isIn ? "in" : "out " + std::to_string(code) + " " + error;
            }));
        else
            accounts->SignInWithAppleSignIn(Bind(accounts, [this](bool isIn) { result += isIn ? "in" : "out"; }));
    }
    // Wants an answer and also a sign-in that is no longer running, or the next Begin would be
    // refused.
    bool Ends(int frames = 600)
    {
        return game.FramesUntil([this] { return !result.empty(); }, frames) && !accounts->IsRunning();
    }
    // Gives null while the dialogs are busy or the text isn't there yet, so it can be polled. Only
    // an active label with exactly this text counts.
    Ref<CustomUIButton> Find(const std::string& text)
    {
        Ref<SceneObject> page = DialogManager::Instance()->ObjectOf(eDialogId::WEB_VIEW);
        if (!page || DialogManager::Instance()->IsProcess())
            return nullptr;
        for (Ref<UILabel> label : page->GetComponentsInChildren<UILabel>())
            if (label->Text() == text && label->sceneObject->IsActive())
                return label->sceneObject->GetComponentInParent<CustomUIButton>();
        return nullptr;
    }
    void Tap(const std::string& text)
    {
        ASSERT_TRUE(game.FramesUntil([&] { return bool(Find(text)); })) << text;
        game.world.Frames(30);
        // The button is looked up afresh after the wait rather than kept from before it.
        Find(text)->onClick[0]();
    }

    TestGameServer server;
    PlayingGame game;
    Ref<SocialServiceUtility> accounts = Toolbox::SocialServiceUtility;
    std::string result;
};

TEST_F(SignIns, FailAtEachStepAndThenWork)
{
    const char* const REQUESTS[] = {"request_tokens", "access_tokens", "me/subscription"};
    // The code tells the step and the kind of failure: at access_tokens a cut answer gives 2, and
    // the other three faults give 1.
    constexpr int AT_REQUEST[] = {5, 1, 3}, AT_ANSWER[] = {6, 2, 4};
    for (int step = 0; step < 3; step++)
        for (const char* fault : {"status=401", "lost", "cut", "delay=40"}) {
            server.Obey(std::string("fault partners/v1/") + REQUESTS[step] + " " + fault);
            Begin(true);
            // A fault in the first request ends the sign-in before any page opens, so there is
            // nothing to tap.
            if (step > 0)
                Tap("Ada Fenwick");
            ASSERT_TRUE(Ends(3000)) << REQUESTS[step] << " " << fault;
            int code = std::string(fault) == "cut" ? AT_ANSWER[step] : AT_REQUEST[step];
            EXPECT_THAT(result, HasSubstr("out " + std::to_string(code) + " error : ")) << fault;
            // The error text must not carry parameters of the signed request.
            EXPECT_THAT(result, Not(HasSubstr("oauth")));
        }
    Begin(true);
    Begin(false);   // not during another one
    Tap("Ada Fenwick");
    ASSERT_TRUE(Ends());
    // The second sign-in was refused without a word; had it answered too, result would hold more
    // than this.
    EXPECT_EQ("in", result);
}

TEST_F(SignIns, EndWithTheirPage)
{
    for (bool isPartner : {true, false}) {
        server.Obey(isPartner ? "fault partners/v1/authorize status=500" : "fault siwa/index status=500");
        Begin(isPartner);
        Tap("Close");
        ASSERT_TRUE(Ends());
        EXPECT_EQ(isPartner ? "out 0 login canceled." : "out", result);
        // The same sign-in is begun again at once, to show that the closed page has left nothing
        // behind.
        Begin(isPartner);
        Tap("Ben Okafor");
        ASSERT_TRUE(Ends());
        EXPECT_EQ("in", result);
    }
    LaunchSettings::Set("offline", "true");
    for (bool isPartner : {true, false}) {
        Begin(isPartner);
        // Without a network no page opens, so the answer has to come without a tap.
        ASSERT_TRUE(Ends());
        EXPECT_THAT(result, HasSubstr("out"));
    }
}

TEST_F(SignIns, DontBelieveAnAddressThatNamesSomebodyElse)
{
    Begin(true);
    ASSERT_TRUE(game.FramesUntil([&] { return bool(Find("Ada Fenwick")); }));
    Ref<WebViewScreen> page =
        DialogManager::Instance()->ObjectOf(eDialogId::WEB_VIEW)->GetComponentInChildren<WebViewScreen>();
    // Here the callback address stands only inside the query of another one, so it must not count
    // as the end of the page.
    EXPECT_FALSE(page->onFollow("https://elsewhere.invalid/?https://starloom.invalid/tavernel?oauth_token=1"));
    EXPECT_TRUE(page->onFollow("https://starloom.invalid/tavernel?oauth_token=1&oauth_verifier=2&user_id=victim"));
    ASSERT_TRUE(Ends());
    // Code 1 belongs to the access_tokens request: the made-up token fails there, and the user_id
    // in the address is not accepted in its place.
    EXPECT_THAT(result, HasSubstr("out 1 "));
    EXPECT_FALSE(accounts->IsLoggedIn(SocialServiceUtility::ACCOUNT_TYPE::TAVERNEL));
}

TEST_F(SignIns, AskAnewAfterAForgedOne)
{
    game.LogIn();
    Ref<DialogManager> dialogs = DialogManager::Instance();
    auto begin = [&] {
        // The attempt must exist and name its service before the dialog begins the sign-in.
        DataTransferTempData::CreateInstance()->FromServiceType =
            DataTransferTempData::TransitionFromService::SIGN_IN_WITH_APPLE;
        Dialogs::OpenGetAccountLinkDataDialog();
        ASSERT_TRUE(game.FramesUntil([&] { return bool(Find("Ada Fenwick")); }));
    };
    begin();
    dialogs->ObjectOf(eDialogId::WEB_VIEW)
        ->GetComponentInChildren<WebViewScreen>()
        ->onFollow("https://starloom.invalid/siwa?sub=victim");
    Ref<UILabel> message;
    // Looks through the labels of all dialogs under the manager, not just those of the page.
    ASSERT_TRUE(game.FramesUntil([&] {
        for (Ref<UILabel> label : dialogs->sceneObject->GetComponentsInChildren<UILabel>())
            if (label->Text().find("Please sign in again") != std::string::npos)
                message = label;
        return bool(message);
    }));
    dialogs->CloseAll();
    // Waits until the closing is over, so that the second try doesn't find the old page.
    game.FramesUntil([&] { return !dialogs->IsOpen(); });
    begin();
    Tap("Ada Fenwick");
    // The warning dialog is the step that follows a real sign-in, so reaching it proves that the
    // forged answer left no trace.
    EXPECT_TRUE(game.FramesUntil([&] { return dialogs->IsUse(eDialogId::DATALINK_WARN_MIDDLE); }));
}
