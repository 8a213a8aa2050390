/*
 * Plays a client against the server and checks both what the server answers and what the client
 * remembers of it in Coop(). Requests go through ApiManager, while the session runs through
 * SocketIOManager and needs frames to pass before anything arrives. So most tests open a lobby,
 * join, wait for the join and only then look. A second player is either a new sign-up in the same
 * client or a Companion with a session of her own.
 */
#include "outgame/clan/chat/ClanChatRequests.h"
#include "server/TestLobby.h"
#include "ui/dialog/DialogManager.h"

using nlohmann::json;

TEST_F(LobbyOfServer, OpensForWhomItIsMeant)
{
    EXPECT_THAT(Ask<CreateLobbyPostParam>({41001003, 0, 1, "", ""}, &ApiManager::AddCreateLobbyPostParam),
                HasSubstr("isn't open"));
    EXPECT_THAT(OpenLobby(eCoopLobbyScope::PRIVATE), HasSubstr("can't be opened")) << "nobody could find it";
    EXPECT_THAT(OpenLobby(eCoopLobbyScope::CLAN), HasSubstr("in no clan"));
    // The limit of 20 is there for the newcomer below, who must be refused for his level.
    ASSERT_EQ("", OpenLobby(eCoopLobbyScope::PRIVATE, "1234", 20));
    Join();
    ASSERT_TRUE(WaitForJoin());

    SignUpAnew();
    // Asks for the list and counts what the client has stored of it, so it covers the way from the
    // answer into Coop(), too.
    auto found = [&](const std::string& code) {
        EXPECT_EQ("", Ask<LobbyListPostParam>({QUEST, code}, &ApiManager::AddLobbyListPostParam));
        return Coop().CoopLobbyList->CoopLobbyList.Count();
    };
    EXPECT_EQ(0, found(""));
    EXPECT_EQ(0, found("4321"));
    EXPECT_EQ(1, found("1234"));
    int lobbyId = Coop().LobbyId;
    // The type is 1 for the host and 2 for a guest; scope 3 is the private one opened above.
    auto prepare = [&](int type, int scope) {
        return Ask<PrepareForJoinPostParam>({lobbyId, type, scope, 0}, &ApiManager::AddPrepareForJoinPostParam);
    };
    // The refusals come in the order of the checks in AdmitPlayer: first being on the list, then
    // the type, then the level. Each call gets one step further than the last.
    EXPECT_THAT(prepare(2, 3), HasSubstr("like this")) << "he has no session";
    EXPECT_EQ("", Ask<ConnectionCheckPostParam>({lobbyId}, &ApiManager::AddConnectionCheckPostParam));
    EXPECT_THAT(prepare(1, 3), HasSubstr("like this")) << "he isn't the host";
    EXPECT_THAT(prepare(2, 3), HasSubstr("too low"));
    EXPECT_THAT(Ask<UpdateLobbyInfoPostParam>({lobbyId, 0, 1, "", ""}, &ApiManager::AddUpdateLobbyInfoPostParam),
                HasSubstr("Only the host"));
    // Back to the host, who opens his private lobby to all and drops the code. The search without
    // a code, which gave 0 before, now gives 1.
    Be(self);
    EXPECT_EQ("", Ask<UpdateLobbyInfoPostParam>({lobbyId, 0, 1, "", "All"}, &ApiManager::AddUpdateLobbyInfoPostParam));
    EXPECT_EQ(1, found(""));
    EXPECT_EQ("All", Coop().CoopLobbyList->CoopLobbyList[0].LobbyComment);
}

TEST_F(LobbyOfServer, LetsPlayersMeet)
{
    ASSERT_EQ("", OpenLobby());
    Join();
    EXPECT_TRUE(IsBlocked());
    ASSERT_TRUE(WaitForJoin());
    EXPECT_FALSE(IsBlocked());
    Coop().LobbyState = eCoopLobbyState::IN_LOBBY;
    EXPECT_EQ(1, Coop().PartyUserList.Count());
    EXPECT_TRUE(Coop().IsHost());

    Companion ann;
    Bring(ann);
    int heardOf = 0;
    // Set before any frame runs, so her report can't slip by unheard. heardOf stays 0 until then.
    SocketIOManager::Instance()->SetUriResponseCallback(
        eSocketResponseUri::COOP_WAVE_READY,
        Bind(ViewManager::Instance(), [&](int viewerId, const SocketMessage&) { heardOf = viewerId; }));
    EXPECT_TRUE(game.FramesUntil([] { return Coop().PartyUserList.Count() == 2; }));
    EXPECT_EQ(5, Coop().CoopUnitDic[ann.viewerId].Count());
    EXPECT_GT(Coop().CoopUnitDic[ann.viewerId][100101].UnitPower, 0);
    ann.Say(3001, {{"ready_state", 0}, {"frame", 0}});
    EXPECT_TRUE(game.FramesUntil([&] { return heardOf == ann.viewerId; }));
    EXPECT_TRUE(Coop().IsReadied(ann.viewerId));

    // What the player says reaches her, and comes back to him.
    auto lobbyTask = SocketIOManager::Instance()->CreateTask<CoopLobbyTask>();
    lobbyTask->EmitSpeedSetting(false);
    // She is put first, so the turn must go to her once the order has come back from the server.
    lobbyTask->EmitEditBattleOrder({ann.viewerId, self.viewerId});
    EXPECT_TRUE(game.FramesUntil([&] { return Coop().CoopBattle->PlayingViewerId == ann.viewerId; }));
    EXPECT_FALSE(Coop().IsSpeedUp);
    EXPECT_TRUE(game.FramesUntil([&] { return ann.HasHeard(2003); }));

    // Only members talk, and only with what there is.
    int lobbyId = Coop().LobbyId;
    EXPECT_EQ("", Ask<LobbyChatPostParam>({lobbyId, 0, "Hello"}, &ApiManager::AddLobbyChatPostParam));
    EXPECT_THAT(Ask<LobbyChatPostParam>({lobbyId, 1, "99999"}, &ApiManager::AddLobbyChatPostParam),
                HasSubstr("no such"));
    List<LobbyChatDetail> heard;
    // A start of 0 means no start, so all messages are asked for.
    ApiManager::Instance()->AddLobbyChatListPostParam(
        {lobbyId, LobbyChatListPostParam::UP, 0, 50},
        Bind(ViewManager::Instance(), [&](const auto& answer) { heard = answer.LobbyChatDetail; }));
    EXPECT_EQ("", Exec());
    // One and not two: the refused stamp was never stored.
    ASSERT_EQ(1, heard.Count());
    EXPECT_EQ("Hello", heard[0].Message);

    // She says no goodbye. The server has to notice the end of her connection and tell the player.
    ann.session.Close();
    EXPECT_TRUE(game.FramesUntil([] { return Coop().PartyUserList.Count() == 1; }));
    EXPECT_TRUE(Coop().IsMemberChange);
}

TEST_F(LobbyOfServer, IsAnnouncedToTheClan)
{
    // Must come first, for a lobby for the clan is refused to who is in none.
    ASSERT_EQ("", ClansOfServer::Join(KITES));
    ASSERT_EQ("", OpenLobby(eCoopLobbyScope::CLAN, "", 10));
    // Asks the clan chat anew on each call, so it shows the state of that moment. If nothing was
    // announced, the lobby keeps its default values.
    auto announced = [&] {
        CooperationData lobby;
        ApiManager::Instance()->AddClanChatInfoListPostParam(
            {.clanId = KITES,
             .startMessageId = 0,
             .searchDate = "",
             .direction = ClanChatInfoListPostParam::OLDER,
             .count = 10,
             .waitInterval = 3,
             .updateMessageIds = {}},
            Bind(ViewManager::Instance(), [&](const auto& answer) {
                if (!answer.CooperationData.IsEmpty())
                    lobby = answer.CooperationData.Last();
            }));
        EXPECT_EQ("", Exec());
        return lobby;
    };
    EXPECT_EQ(QUEST, announced().QuestId);
    EXPECT_EQ(10, announced().LevelLimit);
    EXPECT_TRUE(announced().IsStandby);
    ASSERT_EQ("", OpenLobby());   // which closes the first one
    // The post is still there, but Describe finds its lobby no longer waiting.
    EXPECT_FALSE(announced().IsStandby);
}

// Whatever goes wrong on the way in, the player can touch the screen again, and the session is gone.
TEST_F(LobbyOfServer, LetsGoOfThePlayerWhenHeCantComeIn)
{
    struct Case {
        std::string fault;
        int code;   // -1: a message leads to the title
    };
    const std::string notNow = R"({"server_error": {"status": 6, "title": "", "message": "Not now."}})";
    // Two faults hit the requests on the way in, three the session. Of those three, one comes with
    // a code and two without.
    for (const auto& [fault, code] : {Case{"connection_check code=3029 " + notNow, 3029},
                                      Case{"prepare_for_join code=102 " + notNow, 102},
                                      Case{R"("uri":1101 code=77 {"uri":1101,"client_behavior":6})", 77},
                                      Case{R"("uri":1101 lost)", -1}, Case{R"("uri":1101 status=500)", -1}}) {
        ASSERT_EQ("", OpenLobby());
        // Set only after the lobby is open, so that it strikes the way in and not the opening.
        server.Obey("fault " + fault);
        Join();
        auto dialogs = DialogManager::Instance();
        EXPECT_TRUE(game.FramesUntil([&] {
            // Taken out before it is called, so it runs only once, and whatever it sets in turn
            // isn't lost.
            std::exchange(close, nullptr)();
            // With a code the test closes the dialog as a player would, but not while it is still
            // moving. Without one the dialog stays and is cleared below.
            if (code > 0 && dialogs->IsOpen() && !dialogs->IsAnyProcess())
                dialogs->CloseBackKey();
            // All three must be true in the same frame, for a free screen alone doesn't show that
            // the session is gone.
            return !IsBlocked() && !SocketIOManager::Instance() && failedWith == code;
        }, 1200)) << fault << ": " << failedWith;
        dialogs->Clear();
    }
}

TEST_F(LobbyOfServer, HoldsNothingOfLobbiesThatAreOver)
{
    // One whole life of a lobby. The frames between let the break-up go out before the client's
    // session is destroyed, and let the server see its end after that.
    auto visit = [&] {
        ASSERT_EQ("", OpenLobby());
        Join();
        ASSERT_TRUE(WaitForJoin());
        SocketIOManager::Instance()->CreateTask<CoopLobbyTask>()->EmitLobbyBreakUp();
        Frames(15);
        SocketIOManager::DestroySocketIOManager();
        CoopTempData::DeleteInstance();
        Frames(15);
    };
    // The first rounds fill whatever is set up once and then kept, which would otherwise look like
    // a leak.
    for (int i = 0; i < 10; i++)
        visit();
    size_t before = HeldMemory();
    // 50 rounds may leave less than 20,000 bytes, so even 400 kept for each lobby would fail.
    for (int i = 0; i < 50; i++)
        visit();
    // What a connection held goes when the server notices its end.
    EXPECT_TRUE(game.FramesUntil([&] { return HeldMemory() < before + 20'000; })) << HeldMemory() - before;
}
