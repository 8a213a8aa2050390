// One Socket.IO session with a server, over a WebSocket. It runs on a thread of its own; whoever holds the client asks
// once a frame what has come:
//
//     client.Open("ws://127.0.0.1:41235/socket.io/", "lobby_id=8&viewer_id=5");
//     client.Emit("lobby", R"({"uri":1101})", true);            as soon as it is open
//     for (const SocketIOClient::Event& event : client.Take()) ...
//
// In a simulated run a server on this machine goes by the client's clock: after each message, and every tenth of a
// second, the client tells its time, and its clock stands still until the server has said all that it has to say. So the
// same run hears the same in the same frame.
#pragma once

#include <memory>
#include <string>
#include <vector>

class SocketIOClient {
public:
    enum class State { CLOSED, OPENING, OPEN, RECONNECTING };

    struct Event {
        enum Kind { MESSAGE, ACKNOWLEDGED, CONNECTED, DISCONNECTED, ERROR, RECONNECTED, RECONNECT_FAILED };
        Kind kind;
        std::string name;      // of a message
        std::string content;   // its first argument in JSON; an error's reason
    };

    SocketIOClient() = default;
    ~SocketIOClient() { Close(); }
    SocketIOClient(const SocketIOClient&) = delete;

    void Open(const std::string& url, const std::string& query);
    void Close();   // what was said still goes out, and nothing comes any more
    State GetState() const { return state; }

    // The content is one JSON value. What is said before the session is open waits for that.
    void Emit(const std::string& name, const std::string& content, bool wantsAcknowledgement);

    std::vector<Event> Take();   // since the last time. The server has been told that the messages have come.

    bool isReconnecting = true;   // when the connection is lost
    int reconnectionAttempts = 3;

    // Only ever used by this class's own source.
    struct Connection;

private:
    void Connect();
    void OnOpen(Event& event);
    void OnLost(Event& event);

    State state = State::CLOSED;
    std::string url, query;
    std::shared_ptr<Connection> connection;
    std::vector<std::string> waiting;   // what was said before the session is open
    int nextId = 0;
    int attempt = 0;   // to get it back
    double nextAttempt = 0;
};
