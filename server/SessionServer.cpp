/*
 * Runs a WebSocket server on a thread of its own and speaks the Socket.IO protocol with each
 * client. The library reports what happens to a socket through Call, which finds the Connection
 * and passes whole messages to Hear; from there they go through the faults to the lobby. Answers
 * take the other way: Send puts them into a queue and wakes the thread, and Write empties the
 * queue when the socket has room. The connections belong to the thread, the queues have their own
 * locks, and the lobbies are touched only under lobbies.lock.
 */
#include "server/SessionServer.h"

#include "engine/base/Log.h"
#include "engine/net/SocketIOPacket.h"
#include "server/Faults.h"
#include "server/Lobbies.h"

#include <atomic>
#include <deque>
#include <libwebsockets.h>
#include <thread>

namespace {

// In bytes, summed over all pieces of a message. The client is told the same number as maxPayload
// when it is welcomed.
constexpr size_t LONGEST_MESSAGE = 100'000;

// In seconds. Nobody waits longer for a silent member than he himself would wait for the server.
constexpr int PING_INTERVAL = 5, PING_TIMEOUT = 5;

struct Connection {
    lws_context* context;
    lws* socket;   // the thread's, as the next ones
    int number, lobbyId, viewerId;
    std::string received;
    bool isIn = false, isAlive = true;

    std::mutex lock;   // for what follows; lobbies speak on any thread
    std::deque<std::string> outgoing;

    // May be called on any thread, so it doesn't touch the socket. Cancelling the wait is the one
    // call that the library allows from elsewhere; it leads to LWS_CALLBACK_EVENT_WAIT_CANCELLED
    // on the server's thread, which then asks for a turn to write. The guard ends before that, so
    // the thread doesn't wake up just to wait for it.
    void Send(std::string packet)
    {
        {
            std::lock_guard guard(lock);
            outgoing.push_back(std::move(packet));
        }
        lws_cancel_service(context);
    }
};

// What the library keeps for each socket. Only the first request tells for whom it is.
struct Place {
    int lobbyId, viewerId;
    Connection* connection;
};

}

struct SessionServer::Running {
    Running(Lobbies& lobbies, Faults& faults, std::function<int64_t(const std::string&)> now)
        : lobbies(lobbies), faults(faults), now(std::move(now))
    {
        lws_set_log_level(0, nullptr);
        lws_context_creation_info info{};
        info.iface = "127.0.0.1";
        info.protocols = protocols;
        info.user = this;
        // With -1 the library keeps the user and group of the process.
        info.gid = info.uid = -1;
        context = lws_create_context(&info);
        if (!context)
            throw std::runtime_error("players can't meet: no port is free");
        // Started last, when the context and all members are there, because the thread uses them
        // at once. The first PassTime runs on it too and then schedules itself.
        thread = std::thread([this] {
            PassTime(&timer.entry);
            while (!isEnding)
                lws_service(context, 0);
        });
    }
    ~Running()
    {
        // The order matters: the flag is set before the wait is cancelled, or the thread could
        // wake up, find nothing changed and wait again. The context goes only after the thread has
        // ended, and while the members are still alive, for closing the open sockets can call
        // Forget.
        isEnding = true;
        lws_cancel_service(context);
        thread.join();
        lws_context_destroy(context);
    }

    // A result of -1 makes the library close the socket, and LWS_CALLBACK_CLOSED follows. Some
    // reasons come without a socket's own memory, so user may be null.
    static int Call(lws* socket, lws_callback_reasons reason, void* user, void* data, size_t size)
    {
        auto& self = *static_cast<Running*>(lws_context_user(lws_get_context(socket)));
        auto* place = static_cast<Place*>(user);
        Connection* connection = place ? place->connection : nullptr;
        switch (reason) {
        case LWS_CALLBACK_EVENT_WAIT_CANCELLED:
            // The cancelled wait doesn't say who has something to send, so all are asked; Write
            // does nothing for an empty queue.
            for (const auto& [number, one] : self.connections)
                lws_callback_on_writable(one->socket);
            return 0;
        case LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION:
            *place = {ArgumentOf(socket, "lobby_id="), ArgumentOf(socket, "viewer_id="), nullptr};
            return 0;
        case LWS_CALLBACK_ESTABLISHED:
            place->connection = self.Welcome(socket, *place);
            return 0;
        case LWS_CALLBACK_RECEIVE:
            connection->received.append(static_cast<const char*>(data), size);
            if (connection->received.size() > LONGEST_MESSAGE)
                return -1;
            // A message can come in several pieces: one of 70,000 bytes doesn't fit into the
            // buffer of 65,536. It is heard only when the frame has no bytes left and is the last
            // of its message; until then the pieces gather in received.
            if (lws_remaining_packet_payload(socket) > 0 || !lws_is_final_fragment(socket))
                return 0;
            return self.Hear(*connection, std::exchange(connection->received, "")) ? 0 : -1;
        case LWS_CALLBACK_SERVER_WRITEABLE:
            return Write(*connection) ? 0 : -1;
        case LWS_CALLBACK_TIMER:
            return self.Ping(*connection) ? 0 : -1;
        case LWS_CALLBACK_CLOSED:
            self.Forget(*connection);
            return 0;
        default:
            return lws_callback_http_dummy(socket, reason, user, data, size);
        }
    }

    // Also where nobody says anything
    static void PassTime(lws_sorted_usec_list_t* entry)
    {
        Running& self = *reinterpret_cast<Timer*>(entry)->self;
        // Must stay outside of the guard below, since Deliver takes lobbies.lock itself.
        self.DeliverLate(self.now(""));
        {
            std::lock_guard guard(self.lobbies.lock);
            self.lobbies.PassTime(self.now(""));
        }
        lws_sul_schedule(self.context, 0, entry, &PassTime, LWS_USEC_PER_SEC);
    }

    // An argument that is absent or isn't a number gives 0.
    static int ArgumentOf(lws* socket, const char* name)
    {
        char text[64];
        const char* value = lws_get_urlarg_by_name(socket, name, text, sizeof(text));
        return value ? std::atoi(value) : 0;
    }

    Connection* Welcome(lws* socket, const Place& place)
    {
        auto connection = std::make_shared<Connection>();
        connection->context = context;
        connection->socket = socket;
        // Numbers are not used again after a connection has gone, so a late message can't reach a
        // newcomer by mistake.
        connection->number = ++lastNumber;
        connection->lobbyId = place.lobbyId;
        connection->viewerId = place.viewerId;
        connections[connection->number] = connection;
        // The opening packet of Engine.IO, marked by the leading 0. It wants its times in
        // milliseconds, so 5 seconds are sent as 5000.
        connection->Send("0{\"sid\":\"" + std::to_string(connection->number) +
                         "\",\"upgrades\":[],\"pingInterval\":" + std::to_string(PING_INTERVAL * 1000) +
                         ",\"pingTimeout\":" + std::to_string(PING_TIMEOUT * 1000) +
                         ",\"maxPayload\":" + std::to_string(LONGEST_MESSAGE) + "}");
        lws_set_timer_usecs(socket, PING_INTERVAL * LWS_USEC_PER_SEC);
        // The map owns the connection; the socket's Place only points to it, until Forget erases
        // it.
        return connection.get();
    }

    // Only one who was let in is disconnected from the lobby. Someone refused because the same
    // viewer is there already thus leaves that viewer's place alone.
    void Forget(Connection& connection)
    {
        {
            std::lock_guard guard(lobbies.lock);
            if (Lobby* lobby = connection.isIn ? lobbies.Find(connection.lobbyId) : nullptr)
                lobby->Disconnect(connection.viewerId, connection.number, now(""));
        }
        connections.erase(connection.number);
    }

    // It was asked the last time, too.
    bool Ping(Connection& connection)
    {
        // Any packet sets isAlive again, not just the answer to the ping. If the client falls
        // silent after the ping at 5 seconds, the timer at 10 finds false and the connection
        // closes.
        if (!std::exchange(connection.isAlive, false))
            return false;
        connection.Send("2");
        lws_set_timer_usecs(connection.socket, PING_INTERVAL * LWS_USEC_PER_SEC);
        return true;
    }

    static bool Write(Connection& connection)
    {
        std::lock_guard guard(connection.lock);
        while (!connection.outgoing.empty() && !lws_send_pipe_choked(connection.socket)) {
            const std::string& packet = connection.outgoing.front();
            // The library writes the frame's header into the LWS_PRE bytes in front of the text,
            // so they have to be there, but they don't count in the size.
            std::string bytes(LWS_PRE, '\0');
            bytes += packet;
            if (lws_write(connection.socket, reinterpret_cast<unsigned char*>(bytes.data() + LWS_PRE), packet.size(),
                          LWS_WRITE_TEXT) < 0)
                return false;
            // Not sooner, because packet refers to the front of the queue.
            connection.outgoing.pop_front();
        }
        // The pipe was full before the queue was empty, so the rest needs another turn.
        if (!connection.outgoing.empty())
            lws_callback_on_writable(connection.socket);
        return true;
    }

    bool Hear(Connection& connection, const std::string& text)
    {
        SocketIOPacket packet(text);
        connection.isAlive = true;
        switch (packet.kind) {
        case SocketIOPacket::MARK: {   // of a client with a clock of its own, which waits for the answer
            // The answer comes last: whatever the lobbies say to this client for the new time is
            // in its queue before the NOOP. When the client sees the NOOP, it has already got all
            // that.
            int64_t time = now(packet.content);
            DeliverLate(time);
            std::lock_guard guard(lobbies.lock);
            lobbies.PassTime(time);
            connection.Send(SocketIOPacket::NOOP);
            return true;
        }
        case SocketIOPacket::CONNECTED:
            return LetIn(connection);
        case SocketIOPacket::EVENT:
            return HandOn(connection, packet);
        case SocketIOPacket::CLOSED:
            return false;
        default:
            return true;
        }
    }

    bool LetIn(Connection& connection)
    {
        if (connection.isIn)   // he has said so before
            return true;
        std::lock_guard guard(lobbies.lock);
        lobbies.PassTime(now(""));
        Lobby* lobby = lobbies.Find(connection.lobbyId);
        // Queued before Connect, as the client must learn that it is connected before it gets the
        // first event, and the lobby may speak as soon as it has the listener.
        connection.Send("40{\"sid\":\"" + std::to_string(connection.number) + "\"}");
        // The lobby keeps the listener, so a shared pointer in it would keep a closed connection
        // alive. With a weak one, messages to somebody who has gone are dropped.
        std::weak_ptr<Connection> listener = connections[connection.number];
        connection.isIn =
            lobby && lobby->Connect(connection.viewerId, connection.number,
                                    [listener](const char* event, const std::string& message) {
                                        if (auto open = listener.lock())
                                            open->Send(SocketIOPacket::Event(event, message));
                                    });
        if (!connection.isIn)
            Log::Warning("server: lobby " + std::to_string(connection.lobbyId) + " doesn't expect " +
                         std::to_string(connection.viewerId));
        return connection.isIn;
    }

    bool HandOn(Connection& connection, const SocketIOPacket& packet)
    {
        // A fault is taken by the message's text, and the checks go from the hardest to the
        // mildest: a lost message closes the connection, one with a status vanishes without being
        // acknowledged. One with a code is acknowledged but refused instead of the lobby hearing
        // it, and a delayed one is acknowledged now and heard later.
        std::optional<Fault> fault = faults.Take("session " + packet.content);
        if (fault && fault->isLost)
            return false;
        if (fault && fault->status)   // as if it had never come
            return true;
        // The client gives an id only where it wants an acknowledgement.
        if (packet.id >= 0)
            connection.Send(SocketIOPacket::Acknowledge(packet.id));
        if (fault && fault->code) {
            connection.Send(SocketIOPacket::Event(packet.name, RefusalOf(*fault, connection.viewerId)));
            return true;
        }
        if (fault && fault->delay > 0)
            late.emplace(now("") + static_cast<int64_t>(fault->delay), Late{connection.number, packet.content});
        else
            Deliver(connection, packet.content);
        return true;
    }

    void Deliver(const Connection& connection, const std::string& message)
    {
        std::lock_guard guard(lobbies.lock);
        if (Lobby* lobby = connection.isIn ? lobbies.Find(connection.lobbyId) : nullptr)
            lobby->Hear(connection.viewerId, message, now(""));
    }
    // Goes by time, and in order of arrival where times are equal. A message held at 1000 for 3 is
    // delivered by the first call with 1003 or more; if its sender has left by then, it is
    // dropped.
    void DeliverLate(int64_t time)
    {
        for (; !late.empty() && late.begin()->first <= time; late.erase(late.begin()))
            if (auto sender = connections.find(late.begin()->second.connection); sender != connections.end())
                Deliver(*sender->second, late.begin()->second.message);
    }

    static std::string RefusalOf(const Fault& fault, int viewerId)
    {
        // Joins two objects by cutting the opening brace of the second. With code 5, viewer 7 and
        // the data {"a":1} this gives {"result_code":5,"viewer_id":7,"a":1}; with {} only the
        // closing brace remains, and no comma may stand before it.
        std::string more = ToJsonText(fault.data).substr(1);
        return "{\"result_code\":" + std::to_string(fault.code) + ",\"viewer_id\":" + std::to_string(viewerId) +
               (more == "}" ? "" : ",") + more;
    }

    // The empty entry ends the list for the library.
    static constexpr lws_protocols protocols[] = {{"socket.io", &Call, sizeof(Place), 64 * 1024, 0, nullptr, 0},
                                                  {}};

    struct Timer {
        lws_sorted_usec_list_t entry{};   // the first, for the library answers with it
        Running* self;
    };

    Lobbies& lobbies;
    Faults& faults;
    const std::function<int64_t(const std::string&)> now;
    lws_context* context = nullptr;
    std::atomic<bool> isEnding = false;
    std::map<int, std::shared_ptr<Connection>> connections;   // the thread's
    int lastNumber = 0;
    struct Late {
        int connection;
        std::string message;
    };
    std::multimap<int64_t, Late> late;   // what faults hold back, by the time when it shall come
    Timer timer{.self = this};
    std::thread thread;
};

SessionServer::SessionServer(Lobbies& lobbies, Faults& faults, std::function<int64_t(const std::string&)> now)
    : running(std::make_unique<Running>(lobbies, faults, std::move(now)))
{
}

// Here and not in the header, where Running is incomplete and the unique_ptr couldn't delete it.
SessionServer::~SessionServer() = default;

int SessionServer::Port() const
{
    // The context was made with port 0, for which the system picks a free one, so the real number
    // has to be asked for. The library names the host that it makes by itself "default".
    return lws_get_vhost_listen_port(lws_get_vhost_by_name(running->context, "default"));
}
