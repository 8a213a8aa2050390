/*
 * Plays sign-ins through with a service that answers only when the test tells it to. Each callback
 * adds a word to one string, which thus shows which calls were answered, how and in what order.
 * The last test is about the password rules of the data link dialog and needs no game.
 */
#include "outgame/account/SocialServiceUtility.h"

#include "TestGame.h"
#include "network/StartTasks.h"
#include "outgame/account/PartsDialogTransitionCode.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

// Keeps the callback instead of calling it, so a test can answer late or not at all. Another
// SignIn replaces the one kept.
struct SlowService : SignInService {
    void SignIn(Action<SignInAnswer> given) override { answer = given; }
    Action<SignInAnswer> answer;
};

struct SocialAccounts : testing::Test, BootedGame {
    SocialAccounts()
    {
        accounts->SetService(SocialServiceUtility::PLATFORM, service);
        accounts->SetService(SocialServiceUtility::ACCOUNT_TYPE::TAVERNEL, service);
    }
    Action<bool> Note()
    {
        return Bind(accounts, [this](bool isSignedIn) { answers += isSignedIn ? "in " : "out "; });
    }
    Action<bool, int, std::string> NoteError()
    {
        return Bind(accounts, [this](bool isSignedIn, int code, const std::string& error) {
            answers += (isSignedIn ? "in " : "out ") + std::to_string(code) + error + " ";
        });
    }

    // BootedGame is a base and is therefore built before this member reads the Toolbox.
    Ref<SocialServiceUtility> accounts = Toolbox::SocialServiceUtility;
    Shared<SlowService> service = MakeShared<SlowService>();
    std::string answers;
};

TEST_F(SocialAccounts, SignInOnceAtATimeAndStaySignedIn)
{
    accounts->SignIn(Note());
    // Gets no answer, as the first is still running. The two "in" below are from the first call,
    // and from the third, which is answered at once.
    accounts->SignIn(Note());
    EXPECT_EQ("", answers);
    service->answer({"player 7"});
    accounts->SignIn(Note());
    EXPECT_EQ("in in ", answers);
    EXPECT_EQ("player 7", accounts->AccountId());

    accounts->SignOut();
    accounts->SignIn(Note());
    service->answer({""});
    accounts->FbSignIn(Note());   // nobody offers it here
    EXPECT_EQ("in in out out ", answers);
}

TEST_F(SocialAccounts, AnswerTooLateAfterHalfAMinute)
{
    accounts->SignIn(Note());
    // The limit in frames has to reach past the time-out of thirty seconds.
    EXPECT_TRUE(FramesUntil([] { return DialogManager::Instance()->IsUse(eDialogId::SOCIAL_TIMEOUT_ERROR); }, 1810));
    // The late success closes the message but neither calls the callback nor signs him in.
    service->answer({"player 7"});
    EXPECT_EQ("", answers);
    EXPECT_FALSE(accounts->IsRunning() || accounts->IsLoggedIn());
    EXPECT_TRUE(FramesUntil([] { return !DialogManager::Instance()->IsUse(eDialogId::SOCIAL_TIMEOUT_ERROR); }));

    accounts->SetIgnorSocialServiceNoResponseErrorPopup(true);
    accounts->SignIn(Note());
    EXPECT_TRUE(FramesUntil([this] { return !accounts->IsRunning(); }, 1810));
    EXPECT_FALSE(DialogManager::Instance()->IsOpen());
}

TEST_F(SocialAccounts, AskAgainWhileTheGameDataIsNotLinked)
{
    accounts->TvlSignIn(NoteError());
    service->answer({"", 7, "down"});
    accounts->TvlSignIn(NoteError());
    service->answer({"player 8"});
    // He has an id by now, but his data isn't linked to this account, so the service is asked
    // again. Once the type is in the list, the last call is answered at once.
    accounts->TvlSignIn(NoteError());
    EXPECT_TRUE(accounts->IsRunning());
    service->answer({"player 8"});
    GameStartCheckTask::TypesOfDataLinkedSocialAccount = {SocialServiceUtility::ACCOUNT_TYPE::TAVERNEL};
    accounts->TvlSignIn(NoteError());
    EXPECT_FALSE(accounts->IsRunning());
    EXPECT_EQ("out 7down in 0 in 0 in 0 ", answers);
    // The list is static and would otherwise reach into the next tests.
    GameStartCheckTask::TypesOfDataLinkedSocialAccount.Clear();
}

TEST(LinkPasswords, NeedLettersOfBothSizesAndADigit)
{
    // These have 8 and 16 letters, the shortest and the longest allowed. Among the bad ones are 7
    // and 17, then one without a capital, one without a small letter and one without a digit, then
    // a space and a letter outside ASCII.
    for (const char* good : {"abcdEFG1", "Abcdefghijklmno1"})
        EXPECT_TRUE(PartsDialogDataLinkInput::validateDataLinkPassword(good, good)) << good;
    for (const char* bad : {"", "abcdEF1", "Abcdefghijklmnop1", "abcdefg1", "ABCDEFG1", "abcdEFGH", "abcd EFG1", "abcdÉFG1"})
        EXPECT_FALSE(PartsDialogDataLinkInput::validateDataLinkPassword(bad, bad)) << bad;
    EXPECT_FALSE(PartsDialogDataLinkInput::validateDataLinkPassword("abcdEFG1", "abcdEFG2"));
}
