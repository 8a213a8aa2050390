/*
 * Plays the start of the game from the splash view to the title and the terms, with a test server
 * behind it. The fixture goes to SPLASH before each test; scripts then tap and wait, and the
 * checks look at the current view and at the player's id.
 */
#include "TestGame.h"
#include "core/boot/BootSystem.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/app/ScriptRunner.h"
#include "network/Certification.h"
#include "network/StartTasks.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

struct Title : testing::Test, TestGameServer, BootedGame {
    Title()
    {
        Screen::SetResolution(1280, 720, false);
        Application::Connect(world);
        views->ChangeView(eViewId::SPLASH, false);
    }

    void Play(const std::string& steps)
    {
        // The condition is never true, so FramesUntil ends at its limit of 1: each call moves the
        // game on by one frame.
        ScriptRunner([this] {
            FramesUntil([] { return false; }, 1);
            return true;
        }).Play("test", steps);
    }
    // A view counts as reached only when the change to it is over.
    bool IsAt(eViewId view) { return views->CurrentViewId() == view && !views->IsChanging(); }

    Ref<ViewManager> views = ViewManager::Instance();
};

TEST_F(Title, ComesAfterThePublishersMovieOrATapOnIt)
{
    // The back key must not cut the movie short, so the view is still SPLASH afterwards.
    Play("wait clickTarget(Clone)\n back\n pass 1");
    EXPECT_TRUE(IsAt(eViewId::SPLASH));
    Play("pass 4\n wait TITLE");

    views->ChangeView(eViewId::SPLASH, false);
    Play("pass 1.5\n tap clickTarget(Clone)\n pass 1.2");
    EXPECT_TRUE(IsAt(eViewId::TITLE));

    Toolbox::BootSystem->SetSkipBoot(true);   // by a link into a lobby
    views->ChangeView(eViewId::SPLASH, false);
    Play("pass 2");
    EXPECT_TRUE(IsAt(eViewId::TITLE));
    // The skip holds for one start only: the flag is cleared by the time the title is there.
    EXPECT_FALSE(BootSystem::GetSkipBoot());
}

TEST_F(Title, LetsOnlyThoseInWhoAcceptTheTerms)
{
    // The right button is tried with only the terms ticked and then with only the privacy policy,
    // as the second tap on buttonTos takes its tick away. Neither lets the player in, nor does the
    // back key close the dialog; the left button declines.
    Play(R"(
        wait TITLE
        tap TITLE
        wait TERMS_OF_SERVICE
        back
        tap buttonTos
        tap TERMS_OF_SERVICE/twoRightButton
        tap buttonPrivacy
        tap buttonTos
        tap TERMS_OF_SERVICE/twoRightButton
        pass 1
        tap TERMS_OF_SERVICE/twoLeftButton
        pass 1)");
    EXPECT_EQ(0, CheckAgreementTask::AgreementVer);
    EXPECT_EQ(0, Certification::ViewerId());
    Play(R"(
        tap TITLE
        wait TERMS_OF_SERVICE
        tap buttonTos
        tap buttonPrivacy
        tap TERMS_OF_SERVICE/twoRightButton
        wait COMMON_SMALL_TEXT)");
    // The id was 0 after declining, so a positive one shows that accepting both has made the
    // player known.
    EXPECT_GT(Certification::ViewerId(), 0);
}
