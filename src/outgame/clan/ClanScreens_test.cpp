#include "TestPlayingGame.h"
#include "engine/app/ScriptNames.h"
#include "outgame/clan/ClanUtility.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

struct ClanScreens : testing::Test {
    TestGameServer server;
    PlayingGame game;

    ClanScreens() { game.LogIn(); }
    bool Opens(eDialogId id)
    {
        return game.FramesUntil([id] { return bool(DialogManager::Instance()->ObjectOf(id)); });
    }
};

// As when he was sent away while he looked at another screen, and comes back.
TEST_F(ClanScreens, LeadOnWhoeverIsInNoClan)
{
    ViewManager::Instance()->ChangeView(eViewId::CLAN_TOP);
    EXPECT_TRUE(game.FramesUntil(
        [] {
            auto views = ViewManager::Instance();
            return views->CurrentViewId() == eViewId::CLAN_JOIN && !views->IsChanging();
        },
        3600));
}

TEST_F(ClanScreens, AskForAProfileOnce)
{
    constexpr int OTTOLINE = 90'000'001;
    game.Go(eViewId::MINIGAME_PCT_TOP);
    ClanUtility::OpenOtherUserProfile(OTTOLINE);
    ASSERT_TRUE(Opens(eDialogId::USER_PROFILE));
    game.world.Frames(60);
    DialogManager::Instance()->CloseOne();
    game.FramesUntil([] { return !DialogManager::Instance()->IsOpen(); });
    TestGameServer::SetAddress("http://127.0.0.1:1/");   // nobody answers there
    ClanUtility::OpenOtherUserProfile(OTTOLINE);
    EXPECT_TRUE(Opens(eDialogId::USER_PROFILE));
}
