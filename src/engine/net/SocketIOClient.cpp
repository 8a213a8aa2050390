/*
 * Keeps a Socket.IO session over libwebsockets. The client's methods run on the caller's side,
 * while one SocketThread serves the sockets of all clients; the two meet in a Connection, whose
 * lock guards the outgoing packets and the events. Emit queues a packet and wakes the thread,
 * which writes it when the socket can take it; what arrives goes through Receive into events,
 * until Take hands them over. Take must be called again and again, since it also notices a lost
 * connection and starts the next attempt. With a simulated clock, marks sent to the server hold
 * events back until it has answered.
 */
#include "engine/net/SocketIOClient.h"

#include "engine/app/Clock.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/SocketIOPacket.h"

#include <deque>
#include <libwebsockets.h>
#include <mutex>
#include <optional>
#include <thread>

static constexpr size_t LONGEST_MESSAGE = 16 << 20;
static constexpr double MARK_INTERVAL = 0.1, RECONNECTION_DELAY = 1;   // seconds

// Shared with the thread, which lets go of it once the socket is closed.
struct SocketIOClient::Connection {
    // These five are set before the thread gets the connection and not changed afterwards, so both
    // sides read them without the lock.
    std::string host, path;
    int port = 0;
    bool isSecure = false;
    bool goesByClock = false;   // the server does

    lws* socket = nullptr;   // this and the next ones belong to the thread
    bool isEstablished = false;
    std::string received;    // of a message that comes in pieces
    int64_t patience = 0;    // microseconds without any word from the server

    std::mutex lock;   // for all that follows
    std::deque<std::string> outgoing;
    std::vector<Event> events;
    // Counts from the front of events. It lags behind their number only if the server goes by the
    // clock and marks are unanswered.
    size_t readyEvents = 0;   // what may be taken
    bool isOver = false, isClosing = false;
    int marks = 0;   // that the server hasn't answered
    std::string markTime;
    double nextMark = 0;
    std::optional<Clock::Busy> busy;

    // Like the other methods here apart from Take, it expects the lock to be held. By the clock
    // each packet is followed by a mark, whose answer tells that the server has dealt with the
    // packet.
    void Send(std::string packet)
    {
        outgoing.push_back(std::move(packet));
        if (goesByClock)
            Mark();
    }
    void Mark()
    {
        marks++;
        outgoing.push_back(SocketIOPacket::NOOP + markTime);
        // Stays from the first open mark until the last is answered, not one for each.
        if (!busy)
            busy.emplace("the session with " + host);
    }
    void OnMark()
    {
        // An answer that no mark waits for is ignored, so the count can't fall below 0.
        if (marks > 0 && --marks == 0)
            Settle();
    }
    void Settle()
    {
        readyEvents = events.size();
        busy.reset();
    }
    void Add(Event event)
    {
        events.push_back(std::move(event));
        if (!goesByClock)
            readyEvents = events.size();
    }
    std::vector<Event> Take()
    {
        std::lock_guard guard(lock);
        // Moves out the ready events only. Of 5 events with 3 ready, 2 stay at the front, and
        // readyEvents goes back to 0 until a Settle lets them go.
        std::vector<Event> taken(std::make_move_iterator(events.begin()),
                                 std::make_move_iterator(events.begin() + readyEvents));
        events.erase(events.begin(), events.begin() + readyEvents);
        readyEvents = 0;
        if (!goesByClock)
            return taken;
        // Kept as text because Send also runs on the socket's thread, and its marks then carry the
        // time of the last Take.
        markTime = std::to_string(Clock::Now());
        if (Clock::Now() < nextMark)
            return taken;
        nextMark = Clock::Now() + MARK_INTERVAL;
        // Nobody answers marks once the connection is over, so the remaining events are let go
        // without one.
        if (isOver)
            readyEvents = events.size();
        else
            Mark();
        return taken;
    }
    void End(Event event)
    {
        // The first reason counts. Closing a socket brings a further callback, which would
        // otherwise report the same end again.
        if (isOver)
            return;
        isOver = true;
        // Who called Close isn't told of the end.
        if (!isClosing)
            Add(std::move(event));
        // The open marks will get no answer now, so the events they held back are let go, the one
        // just added included.
        if (marks > 0)
            Settle();
        marks = 0;
        busy.reset();
    }
};

namespace {

using Connection = SocketIOClient::Connection;
using Event = SocketIOClient::Event;

class SocketThread {
public:
    static SocketThread& Instance()
    {
        // Made at the first use, and ended by its destructor when the program exits.
        static SocketThread thread;
        return thread;
    }

    void Begin(std::shared_ptr<Connection> connection)
    {
        {
            std::lock_guard guard(lock);
            beginning.push_back(std::move(connection));
        }
        Wake();
    }
    // The one call to the library that is made from other threads. It makes lws_service give a
    // callback on the socket's thread, where Obey does the work.
    void Wake() { lws_cancel_service(context); }

private:
    SocketThread()
    {
        lws_set_log_level(0, nullptr);
        trusted = TrustedCertificates();
        lws_context_creation_info info{};
        info.port = CONTEXT_PORT_NO_LISTEN;
        info.protocols = protocols;
        info.options = LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
        info.client_ssl_ca_filepath = trusted.empty() ? nullptr : trusted.c_str();
        info.gid = info.uid = -1;
        context = lws_create_context(&info);
        if (!context)
            throw std::runtime_error("no WebSocket can be opened here");
        // Started last, as it uses the context at once.
        thread = std::thread([this] {
            while (!isEnding)
                lws_service(context, 0);
        });
    }
    ~SocketThread()
    {
        // The flag must be set before the wake-up, or the thread could go back to waiting without
        // seeing it. The context is destroyed after the join, because the thread uses it until
        // then.
        isEnding = true;
        Wake();
        thread.join();
        lws_context_destroy(context);
    }

    // A result other than 0 makes the library close the socket, which is how Lose, Receive and
    // Write end a connection.
    static int Call(lws* socket, lws_callback_reasons reason, void*, void* data, size_t size)
    {
        if (reason == LWS_CALLBACK_EVENT_WAIT_CANCELLED) {
            if (Instance().context)
                Instance().Obey();
            return 0;
        }
        // The pointer that Connect gave to the library. A callback without one concerns no
        // session.
        auto* connection = socket ? static_cast<Connection*>(lws_get_opaque_user_data(socket)) : nullptr;
        if (!connection)
            return 0;
        std::string_view bytes(static_cast<const char*>(data), data ? size : 0);
        switch (reason) {
        case LWS_CALLBACK_CLIENT_ESTABLISHED:
            connection->isEstablished = true;
            // Obey passes over connections that aren't established, so packets queued until now
            // have to be asked for here.
            lws_callback_on_writable(socket);
            return 0;
        case LWS_CALLBACK_CLIENT_RECEIVE:
            connection->received += bytes;
            // Tested with each piece and not only at the end, so a message that never ends can't
            // fill the memory.
            if (connection->received.size() > LONGEST_MESSAGE)
                return Lose(*connection, "the server's message has no end");
            // A frame may come in pieces and a message in several frames, so both must be
            // complete.
            if (lws_remaining_packet_payload(socket) > 0 || !lws_is_final_fragment(socket))
                return 0;
            return Receive(*connection, std::exchange(connection->received, ""));
        case LWS_CALLBACK_CLIENT_WRITEABLE:
            return Write(*connection);
        case LWS_CALLBACK_TIMER:
            return Lose(*connection, "the server is silent");
        case LWS_CALLBACK_CLIENT_CONNECTION_ERROR:
            Lose(*connection, bytes.empty() ? "no connection" : std::string(bytes), Event::ERROR);
            // Must come last, as Forget may let go of the last owner and with it the connection.
            Instance().Forget(*connection);
            return 0;
        case LWS_CALLBACK_CLIENT_CLOSED:
            Lose(*connection, "the connection was closed");
            Instance().Forget(*connection);
            return 0;
        default:
            return 0;
        }
    }

    void Obey()
    {
        std::vector<std::shared_ptr<Connection>> begun;
        {
            std::lock_guard guard(lock);
            // Taken over in one step, so that the lock isn't held while connections are opened.
            begun.swap(beginning);
        }
        for (auto& connection : begun) {
            connections.push_back(connection);
            Connect(*connection);
        }
        // A wake-up doesn't tell whom it is for, so each established connection is asked. Write
        // does nothing for one without packets that isn't closing.
        for (const auto& connection : connections)
            if (connection->isEstablished)
                lws_callback_on_writable(connection->socket);
    }

    void Connect(Connection& connection)
    {
        lws_client_connect_info info{};
        info.context = context;
        info.address = info.host = info.origin = connection.host.c_str();
        info.port = connection.port;
        info.path = connection.path.c_str();
        info.ssl_connection = connection.isSecure ? LCCSCF_USE_SSL : 0;
        info.local_protocol_name = protocols[0].name;
        // A bare pointer, which holds because Obey has put the connection into connections first,
        // and Forget takes it out only when the socket is done.
        info.opaque_user_data = &connection;
        info.pwsi = &connection.socket;
        // The library may report the failure by callback within this very call. Then isOver is set
        // and Forget has run, and begun in Obey still keeps the connection alive for this test.
        if (!lws_client_connect_via_info(&info) && !connection.isOver) {
            Lose(connection, "no connection", Event::ERROR);
            Forget(connection);
        }
    }

    void Forget(Connection& connection)
    {
        connection.socket = nullptr;
        std::erase_if(connections, [&](const auto& one) { return one.get() == &connection; });
    }

    static int Lose(Connection& connection, const std::string& reason, Event::Kind kind = Event::DISCONNECTED)
    {
        std::lock_guard guard(connection.lock);
        connection.End({kind, "", reason});
        return -1;
    }

    static int Receive(Connection& connection, const std::string& text)
    {
        SocketIOPacket packet(text);
        // Each message starts the time anew. At the opening packet patience is still 0 and is set
        // only below, so the timer first runs from the message after it.
        if (connection.patience)
            lws_set_timer_usecs(connection.socket, connection.patience);
        std::unique_lock guard(connection.lock);
        switch (packet.kind) {
        case SocketIOPacket::OPENED:
            connection.patience = packet.Patience();
            connection.Send(SocketIOPacket::CONNECT);
            break;
        case SocketIOPacket::PING:
            // A pong carries back what followed the ping's first character. It goes into the queue
            // directly, since Send would add a mark; acknowledgements do the same.
            connection.outgoing.push_back("3" + text.substr(1));
            break;
        case SocketIOPacket::MARK:
            connection.OnMark();
            break;
        case SocketIOPacket::CONNECTED:
            connection.Add({Event::CONNECTED, "", ""});
            break;
        case SocketIOPacket::EVENT:
            // A negative id means that the server wants no acknowledgement.
            if (packet.id >= 0)
                connection.outgoing.push_back(
                    SocketIOPacket::Acknowledge(packet.id, R"("Event","Received","Successfully")"));
            connection.Add({Event::MESSAGE, std::move(packet.name), std::move(packet.content)});
            break;
        case SocketIOPacket::ACKNOWLEDGEMENT:
            connection.Add({Event::ACKNOWLEDGED, "", ""});
            break;
        case SocketIOPacket::REFUSED:
            connection.End({Event::ERROR, "", packet.content});
            return -1;
        case SocketIOPacket::CLOSED:
            connection.End({Event::DISCONNECTED, "", "the server has closed the session"});
            return -1;
        case SocketIOPacket::PONG:
        case SocketIOPacket::OTHER:
            break;
        }
        if (!connection.outgoing.empty())
            lws_callback_on_writable(connection.socket);
        return 0;
    }

    // As much as fits, so that a burst of messages doesn't keep the server waiting for its answers.
    static int Write(Connection& connection)
    {
        std::string bytes;
        std::lock_guard guard(connection.lock);
        while (!connection.outgoing.empty() && !lws_send_pipe_choked(connection.socket)) {
            const std::string& packet = connection.outgoing.front();
            // The library writes the frame's head into the LWS_PRE bytes before the text, so they
            // must belong to the buffer. It is declared outside the loop to be used again.
            bytes.assign(LWS_PRE, '\0');
            bytes += packet;
            if (lws_write(connection.socket, reinterpret_cast<unsigned char*>(bytes.data() + LWS_PRE), packet.size(),
                          LWS_WRITE_TEXT) < 0)
                return -1;
            // Taken out only after it was written, because packet refers to it.
            connection.outgoing.pop_front();
        }
        if (!connection.outgoing.empty())
            lws_callback_on_writable(connection.socket);
        // A server that goes by the clock closes its end first, so that the others hear of it in time.
        bool isSaid = connection.isClosing && connection.outgoing.empty();
        // The closing packet is the last in the queue, so an empty queue means it is out and the
        // socket may close.
        return isSaid && !connection.goesByClock ? -1 : 0;
    }

    // A frame larger than these 64 KiB reaches Call in pieces. The empty entry ends the list.
    static constexpr lws_protocols protocols[] = {{"socket.io", &Call, 0, 64 * 1024, 0, nullptr, 0}, {}};

    std::string trusted;
    lws_context* context = nullptr;
    std::atomic<bool> isEnding = false;
    std::mutex lock;
    std::vector<std::shared_ptr<Connection>> beginning;
    std::vector<std::shared_ptr<Connection>> connections;   // the thread's
    std::thread thread;
};

}

void SocketIOClient::Open(const std::string& newUrl, const std::string& newQuery)
{
    Close();
    url = newUrl;
    query = newQuery;
    attempt = 0;
    Connect();
}

void SocketIOClient::Connect()
{
    // Each attempt gets a new one. The thread may still hold the old one, whose late events then
    // reach nobody.
    connection = std::make_shared<Connection>();
    // The url needs a scheme and a slash after the host, as substr throws without the latter. A
    // host part of name:8443 gives the port 8443 and the host name; without a colon the port is
    // 443 or 80.
    size_t host = url.find("://") + 3, path = url.find('/', host);
    connection->isSecure = url.starts_with("wss:");
    connection->host = url.substr(host, path - host);
    connection->path = url.substr(path) + "?EIO=4&transport=websocket&" + query;
    size_t colon = connection->host.find(':');
    connection->port = colon == url.npos ? (connection->isSecure ? 443 : 80) : std::atoi(&connection->host[colon + 1]);
    connection->host.resize(std::min(colon, connection->host.size()));
    connection->goesByClock = Clock::IsSimulated() && connection->host == "127.0.0.1";
    if (connection->goesByClock) {
        // Mark sends this time, so it is set first. No lock is needed before Begin shares the
        // connection. The mark holds all events back until the server has answered it.
        connection->markTime = std::to_string(Clock::Now());
        connection->Mark();
    }
    state = State::OPENING;
    SocketThread::Instance().Begin(connection);
}

void SocketIOClient::Close()
{
    state = State::CLOSED;
    waiting.clear();
    if (!connection)
        return;
    {
        std::lock_guard guard(connection->lock);
        // Keeps End from reporting what the caller wanted. Packets already in the queue still go
        // out before the closing one.
        connection->isClosing = true;
        if (!connection->isOver)
            connection->Send(SocketIOPacket::CLOSE);
    }
    SocketThread::Instance().Wake();
    // The thread has its own share and finishes the closing alone.
    connection = nullptr;
}

void SocketIOClient::Emit(const std::string& name, const std::string& content, bool wantsAcknowledgement)
{
    std::string packet = SocketIOPacket::Event(name, content, wantsAcknowledgement ? nextId++ : -1);
    if (state != State::OPEN) {
        // While a connection is being made the packet waits for OnOpen; in a closed session it is
        // dropped.
        if (state != State::CLOSED)
            waiting.push_back(packet);
        return;
    }
    {
        std::lock_guard guard(connection->lock);
        connection->Send(packet);
    }
    SocketThread::Instance().Wake();
}

std::vector<SocketIOClient::Event> SocketIOClient::Take()
{
    // A due attempt starts here and nowhere else, so without calls to Take there is no
    // reconnection.
    if (state == State::RECONNECTING && Clock::Now() >= nextAttempt)
        Connect();
    if (!connection)
        return {};
    std::vector<Event> taken = connection->Take();
    // Taking may have queued a mark, which the thread has to send.
    if (connection->goesByClock)
        SocketThread::Instance().Wake();
    // OnOpen and OnLost may change the kind of the event, so the caller sees RECONNECTED or
    // RECONNECT_FAILED in its place.
    for (Event& event : taken)
        if (event.kind == Event::CONNECTED)
            OnOpen(event);
        else if (event.kind == Event::DISCONNECTED || event.kind == Event::ERROR)
            OnLost(event);
    return taken;
}

void SocketIOClient::OnOpen(Event& event)
{
    state = State::OPEN;
    // A count above 0 means that this connection replaces a lost one. It starts from 0 for the
    // next loss.
    if (std::exchange(attempt, 0))
        event.kind = Event::RECONNECTED;
    std::lock_guard guard(connection->lock);
    // What waited goes out before anything emitted from now on, so the order of the packets is
    // kept.
    for (std::string& packet : waiting)
        connection->Send(std::move(packet));
    waiting.clear();
    SocketThread::Instance().Wake();
}

void SocketIOClient::OnLost(Event& event)
{
    connection = nullptr;
    bool wasOpen = state == State::OPEN;
    state = State::CLOSED;
    // A session that never opened isn't tried again and keeps its ERROR. With 3 attempts allowed,
    // the loss sets attempt to 1 and two failures bring it to 3; when the third attempt fails too,
    // 3 < 3 ends it with RECONNECT_FAILED.
    if (isReconnecting && (wasOpen || attempt) && attempt < reconnectionAttempts) {
        state = State::RECONNECTING;
        // A failed attempt arrives as ERROR, but counts as a mere disconnection while another is
        // to follow.
        event.kind = Event::DISCONNECTED;
        nextAttempt = Clock::Now() + RECONNECTION_DELAY;
        attempt++;
    } else if (attempt) {
        event.kind = Event::RECONNECT_FAILED;
    }
}
