#include "outgame/account/SocialServiceUtility.h"

#include "TestGame.h"
#include "network/StartTasks.h"
#include "outgame/account/PartsDialogTransitionCode.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

struct SlowService : SignInService {
    void SignIn(Action<std::string> given) override { answer = given; }
    Action<std::string> answer;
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

    Ref<SocialServiceUtility> accounts = Toolbox::SocialServiceUtility;
    Shared<SlowService> service = MakeShared<SlowService>();
    std::string answers;
};

TEST_F(SocialAccounts, SignInOnceAtATimeAndStaySignedIn)
{
    accounts->SignIn(Note());
    accounts->SignIn(Note());
    EXPECT_EQ("", answers);
    service->answer("player 7");
    accounts->SignIn(Note());
    EXPECT_EQ("in in ", answers);
    EXPECT_EQ("player 7", accounts->AccountId());

    accounts->SignOut();
    accounts->SignIn(Note());
    service->answer("");
    accounts->FbSignIn(Note());   // nobody offers it here
    EXPECT_EQ("in in out out ", answers);
}

TEST_F(SocialAccounts, AnswerTooLateAfterHalfAMinute)
{
    accounts->SignIn(Note());
    EXPECT_TRUE(FramesUntil([] { return DialogManager::Instance()->IsUse(eDialogId::SOCIAL_TIMEOUT_ERROR); }, 1810));
    service->answer("player 7");
    EXPECT_EQ("", answers);
    EXPECT_FALSE(accounts->IsRunning() || accounts->IsLoggedIn());
}

TEST_F(SocialAccounts, AskAgainWhileTheGameDataIsNotLinked)
{
    accounts->TvlSignIn(Note());
    service->answer("player 8");
    accounts->TvlSignIn(Note());
    EXPECT_TRUE(accounts->IsRunning());
    service->answer("player 8");
    GameStartCheckTask::TypesOfDataLinkedSocialAccount = {SocialServiceUtility::ACCOUNT_TYPE::TAVERNEL};
    accounts->TvlSignIn(Note());
    EXPECT_FALSE(accounts->IsRunning());
    EXPECT_EQ("in in in ", answers);
    GameStartCheckTask::TypesOfDataLinkedSocialAccount.Clear();
}

TEST(LinkPasswords, NeedLettersOfBothSizesAndADigit)
{
    for (const char* good : {"abcdEFG1", "Abcdefghijklmno1"})
        EXPECT_TRUE(PartsDialogDataLinkInput::validateDataLinkPassword(good, good)) << good;
    for (const char* bad : {"", "abcdEF1", "Abcdefghijklmnop1", "abcdefg1", "ABCDEFG1", "abcdEFGH", "abcd EFG1", "abcdÉFG1"})
        EXPECT_FALSE(PartsDialogDataLinkInput::validateDataLinkPassword(bad, bad)) << bad;
    EXPECT_FALSE(PartsDialogDataLinkInput::validateDataLinkPassword("abcdEFG1", "abcdEFG2"));
}
