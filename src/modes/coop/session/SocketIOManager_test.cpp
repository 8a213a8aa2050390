/*
 * Plays bad answers and failures of the server against a joined lobby and checks what the player
 * gets to see and whether the session outlives them. Both tests set a fault for "uri":1003, emit
 * the speed setting and let frames pass before they look. The first goes through answers that
 * arrive, the second through a server that gives none of use.
 */
#include "modes/coop/session/SocketIOManager.h"

#include "server/TestLobby.h"
#include "ui/dialog/DialogManager.h"

// What the server answers when the host sets the speed, and what becomes of it.
TEST_F(LobbyOfServer, SurvivesWhatItCanAndTellsThePlayerOtherwise)
{
    struct Case {
        const char* answer;
        bool isTold, isStillThere;
    };
    for (auto [answer, isTold, isStillThere] : {
             Case{R"(code=1 {"uri":1101})", false, true},            // without the members
             Case{R"(code=1 {"uri":2003,"order":7})", false, true},
             Case{R"(code=501 {"uri":1101})", false, true},          // he is in already
             Case{R"(code=603 {"uri":3006})", false, true},
             Case{R"(code=501 {"uri":3001})", true, false},
             Case{R"(code=1 {"uri":1202})", true, false},            // nobody knows this number
             Case{R"(code=1 {"uri":"x"})", false, true},
             Case{R"(code=1 {})", true, false},
             Case{R"(code=9 {"uri":1003,"client_behavior":6,"error_message":"Slowly!"})", true, true},
             Case{R"(code=9 {"uri":1003,"client_behavior":7})", true, false},
             Case{R"(code=9 {"uri":1003,"client_behavior":99})", true, false}}) {
        // A case that ended the session leaves the next one without any, so a lobby is opened and
        // joined again. After a case that the session survived, the same one goes on.
        if (!SocketIOManager::Instance()) {
            ASSERT_EQ("", OpenLobby());
            Join();
            ASSERT_TRUE(WaitForJoin());
        }
        server.Obey(std::string("fault \"uri\":1003 ") + answer);
        SocketIOManager::Instance()->CreateTask<CoopLobbyTask>()->EmitSpeedSetting(true);
        Frames(30);
        EXPECT_EQ(isTold, DialogManager::Instance()->IsOpen()) << answer;
        EXPECT_EQ(isStillThere, bool(SocketIOManager::Instance())) << answer;
        EXPECT_FALSE(IsBlocked()) << answer;
        // An open dialog would count as the next case's own, since IsOpen doesn't tell which one
        // it is.
        DialogManager::Instance()->Clear();
        Frames(2);
    }
}

TEST_F(LobbyOfServer, EndsWhenItsServerIsSilentOrGone)
{
    for (const char* fault : {"status=500", "lost"}) {
        ASSERT_EQ("", OpenLobby());
        Join();
        ASSERT_TRUE(WaitForJoin());
        server.Obey(std::string("fault \"uri\":1003 ") + fault);
        SocketIOManager::Instance()->CreateTask<CoopLobbyTask>()->EmitSpeedSetting(true);
        // 660 frames are eleven seconds at 60 a second, one more than the session waits for an
        // answer.
        EXPECT_TRUE(game.FramesUntil([] { return !SocketIOManager::Instance(); }, 11 * 60)) << fault;
        Frames(30);
        EXPECT_TRUE(DialogManager::Instance()->IsOpen()) << fault;
        DialogManager::Instance()->Clear();
        Frames(2);
    }
}
