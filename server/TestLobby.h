// A player in the lobbies of a server of his own, and the others whom a test pretends: they have accounts, so that the
// server lets them in, and say what the test wants.
#pragma once

#include "core/device/CustomPreference.h"
#include "modes/coop/session/CoopJoinSequence.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/SocketIOManager.h"
#include "server/TestClans.h"
#include "ui/screen/BlockLayerManager.h"

#include <nlohmann/json.hpp>

// Puts a player through the game's own join sequence against a test server, while companions take
// part as bare socket sessions. OpenLobby comes first: it notes the node server and the scope,
// which later steps rely on. Join only starts the sequence, and its callbacks set the two results
// that WaitForJoin watches while frames run. Bring reads lobby and scope from the shared
// CoopTempData and ends by being self again, so self has to be filled before it is called.
struct LobbyOfServer : ClansOfServer {
    static constexpr int QUEST = 41001001;

    Account self;
    bool hasJoined = false;
    // Codes from 0 upwards mean that joining failed; -1 means that no failure has been told yet.
    int failedWith = -1;

    // Whom the server knows as a member, without a game
    struct Companion {
        int viewerId = 0;
        Account account{};
        SocketIOClient session{};
        // All that came in so far. It is never emptied here, so a message heard once counts as
        // heard for good.
        std::string heard{};

        // The uri and the viewer are set after the copy, so they win over keys of the same name in
        // more.
        void Say(int uri, const nlohmann::json& more = nlohmann::json::object())
        {
            nlohmann::json message = more;
            message["uri"] = uri;
            message["viewer_id"] = viewerId;
            session.Emit("lobby", message.dump(), true);
        }
        // Moves what has newly arrived into heard and searches the whole text, so it doesn't
        // matter whether the message came before or after the first question.
        bool HasHeard(int uri)
        {
            for (const SocketIOClient::Event& event : session.Take())
                heard += event.content;
            return heard.find("\"uri\":" + std::to_string(uri)) != std::string::npos;
        }
    };

    static CoopTempData& Coop() { return *CoopTempData::CreateInstance(); }

    std::string OpenLobby(eCoopLobbyScope scope = eCoopLobbyScope::ALL, const std::string& code = "", int level = 0)
    {
        ApiManager::Instance()->AddCreateLobbyPostParam(
            {.questId = QUEST,
             .levelLimit = level,
             .searchScope = static_cast<int>(scope),
             .comment = "Come",
             .lobbySearchCode = code},
            [](const CreateLobbyReceiveParam& lobby) { SocketIOManager::UpdateNodeSetInfo(*lobby.NodeServer); });
        // Bring sends this scope along when a companion prepares to join.
        Coop().LobbyScope = scope;
        return Exec();
    }

    void Join(bool isHost = true)
    {
        // Both results are reset before the sequence starts, or WaitForJoin would judge a second
        // try by the first one.
        hasJoined = false;
        failedWith = -1;
        auto owner = ViewManager::Instance();
        CoopJoinSequence(isHost, false, owner, Bind(owner, [this] { hasJoined = true; }),
                         Bind(owner, [this](int code) { failedWith = code; }))
            .StartSequence();
    }
    bool WaitForJoin()
    {
        // A failure ends the wait as well, and then the answer is false although the condition was
        // met.
        return game.FramesUntil([this] { return hasJoined || failedWith >= 0; }, 6000) && hasJoined;
    }

    // He comes in as the game does, but only this test hears for him.
    void Bring(Companion& companion)
    {
        Account account = SignUpAnew();
        companion.viewerId = account.viewerId;
        companion.account = account;
        int lobbyId = Coop().LobbyId;
        EXPECT_EQ("", Ask<ConnectionCheckPostParam>({lobbyId}, &ApiManager::AddConnectionCheckPostParam));
        companion.session.Open(CustomPreference::GetNodeServerURL() + "socket.io/",
                               Format("lobby_id={0}&viewer_id={1}", lobbyId, account.viewerId));
        // The companion prepares to join only after his session has received 1302.
        EXPECT_TRUE(game.FramesUntil([&] { return companion.HasHeard(1302); }));
        EXPECT_EQ("", Ask<PrepareForJoinPostParam>({lobbyId, 2, static_cast<int>(Coop().LobbyScope), 0},
                                                   &ApiManager::AddPrepareForJoinPostParam));
        Be(self);
        companion.Say(1101);
        // Once this has been heard, the companion's 1101 has made its way through the server and
        // the test can go on.
        EXPECT_TRUE(game.FramesUntil([&] { return companion.HasHeard(1101); }));
    }
    void Frames(int count) { game.world.Frames(count); }
    static bool IsBlocked()
    {
        return BlockLayerManager::Instance()->IsColliderEnabled(BlockLayerManager::eColliderType::COMMON_MAIN);
    }
};
