/*
 * Lets real clients meet at a running server over the loopback address, with lobby 8 set up by
 * hand beforehand. Two expected members get in and hear each other, while an unknown viewer and a
 * second one with the host's id are closed out. The steps build on each other, since each wait
 * takes away what the client has heard so far.
 */
#include "server/SessionServer.h"

#include "engine/app/TestWait.h"
#include "engine/net/SocketIOClient.h"
#include "server/Faults.h"
#include "server/Lobbies.h"

#include <gtest/gtest.h>

// In real time, as people play
TEST(Session, CarriesWhatItsMembersSay)
{
    Faults faults;
    Lobbies lobbies;
    SessionServer server(lobbies, faults, [](const std::string&) { return 1000; });
    {
        std::lock_guard guard(lobbies.lock);
        for (int viewerId : {1, 2}) {
            LobbyMember member;
            member.user.ViewerId = viewerId;
            // Makes the lobby in the first round only; in the second, 8 is there already and
            // nothing happens.
            lobbies.all.try_emplace(8, 8, Lobby::Rules{}, member, 1000, 60);
            lobbies.Find(8)->Expect(member);
            lobbies.Find(8)->Admit(viewerId);
        }
    }
    SocketIOClient host, guest, stranger;
    std::string heard;
    auto hears = [&](SocketIOClient& client, const std::string& text) {
        heard.clear();
        return WaitFor([&] {
            for (const SocketIOClient::Event& event : client.Take())
                heard += event.name + event.content;
            return heard.find(text) != heard.npos;
        });
    };
    auto connect = [&](SocketIOClient& client, const std::string& viewerId) {
        // Otherwise a client that was turned away might try again, and the test waits for its end.
        client.isReconnecting = false;
        client.Open("ws://127.0.0.1:" + std::to_string(server.Port()) + "/socket.io/",
                    "lobby_id=8&viewer_id=" + viewerId);
        client.Emit("lobby", R"({"uri":1101})", true);
    };
    connect(host, "1");
    EXPECT_TRUE(hears(host, "\"uri\":1203")) << heard;
    connect(guest, "2");
    EXPECT_TRUE(hears(guest, "\"uri\":1203")) << heard;
    EXPECT_TRUE(hears(host, "\"uri\":1101")) << heard;
    connect(stranger, "3");
    EXPECT_TRUE(hears(stranger, "closed")) << heard;
    SocketIOClient impostor;
    connect(impostor, "1");
    EXPECT_TRUE(hears(impostor, "closed")) << "the host is there already";

    guest.Emit("chat", R"({"uri":4001,"message_id":3,"create_time":5})", false);
    // The name and the content are joined without a gap, so this finds an event called chat with
    // an object in it.
    EXPECT_TRUE(hears(host, "chat{")) << heard;
    guest.Close();
    EXPECT_TRUE(hears(host, "\"uri\":1102")) << heard;
}
