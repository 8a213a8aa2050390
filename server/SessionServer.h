// The Socket.IO server at which the members of lobbies meet. It listens on 127.0.0.1, on a port of its own, and hands
// each message to the lobby that the connection was opened for. Only those get in whom the lobby expects.
#pragma once

#include <functional>
#include <memory>

class Faults;
struct Lobbies;

class SessionServer {
public:
    // The time is asked with the clock of a client that has one of its own, or with none.
    SessionServer(Lobbies& lobbies, Faults& faults, std::function<int64_t(const std::string& clock)> now);
    ~SessionServer();
    SessionServer(const SessionServer&) = delete;

    int Port() const;

private:
    struct Running;
    std::unique_ptr<Running> running;
};
