/*
 * Opens and ends the same lobby over and over in a running game and checks that the memory held
 * doesn't grow. The lobby is played as a script of taps and server messages, first to load what
 * stays, then to be measured.
 */
#include "TestPlayingGame.h"
#include "engine/app/Application.h"
#include "engine/ui/UIPanel.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"

#include <gtest/gtest.h>

TEST(CoopScreens, LeaveNothingBehindWhenALobbyEnds)
{
    constexpr char LOBBY[] = R"(tap QUEST_DETAIL/editButton
        tap COOP_LOBBY_CONFIGURATION/twoRightButton
        wait buttonStart
        server company 1 joins
        server company 1 says Hello
        pass 6
        back
        pass 1
        tap twoRightButton
        wait oneButtonWhite
        pass 1
        tap oneButtonWhite
        wait QUEST_DETAIL)";
    TestGameServer server;
    server.Obey("quest 21002004");
    PlayingGame game;
    Application::Connect(game.world);
    game.world.onDraw = [] { UIPanel::UpdateAll(); };   // nobody looks at the pictures
    game.LogIn();
    UserData::Instance()->InitQuestInfo({UserQuestInfo{11001004, 3}}, nullptr);
    SaveDataManager::Instance()->SetTutorialCoop(true);
    SaveDataManager::Instance()->SetTutorialCoopUnExec(true);
    game.Go(eViewId::COOP_TOP);
    game.Play("pass 1\ntap scrollController/lines/0/plateButton");

    auto meet = [&](int times) {
        for (int i = 0; i < times; i++)
            game.Play(LOBBY);
    };
    meet(3);   // until all is loaded
    // Taken after three rounds, so that what is loaded once and kept doesn't count as growth.
    size_t before = HeldMemory();
    meet(10);
    // What a connection held goes when the server notices its end.
    EXPECT_TRUE(game.FramesUntil([&] { return HeldMemory() < before + 20'000; })) << HeldMemory() - before;
}
