/*
 * Runs a web server on a thread of its own, whose workers call the handlers of Running, with a
 * session server beside it. A handler typically takes a fault for its path, gets the answer from
 * the part that knows it, such as Api or PaymentStore, and leaves it to Send to deliver or spoil
 * it. Orders come through Obey, from the owning program or from POST /control, and change what
 * later requests get. Handlers run side by side, so the clock, the downloads and the end flag are
 * shared under one lock.
 */
#include "server/GameServer.h"

#include "core/time/DateTime.h"
#include "engine/app/Clock.h"
#include "engine/app/Files.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Log.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Assets.h"
#include "server/Api.h"
#include "server/Company.h"
#include "server/Downloads.h"
#include "server/Draws.h"
#include "server/Faults.h"
#include "server/Lobbies.h"
#include "server/MessageService.h"
#include "server/PaymentStore.h"
#include "server/SessionServer.h"
#include "server/SignInPages.h"
#include "server/Turns.h"
#include "server/WebPages.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <filesystem>
#include <httplib.h>
#include <thread>

// Second 0 of a scripted clock: a client that says 90 is answered as at 14:01:30, unless a "time"
// order has moved the clock.
static const DateTime SCRIPTS_BEGIN = DateTime::Parse("2018/04/02 14:00:00");   // an hour after the day's change

struct GameServer::Running {
    explicit Running(const Options& options)
        : turns(options.players), downloads(ProgramsDownloads()), store(MakeFolder(options.dataFolder) + "/store.db"),
          api(options.dataFolder + "/players.db", store, lobbies), signIns(api),
          session(lobbies, faults, [this](const std::string& clock) { return Now(clock); })
    {
        // The session server's port is known only once it is constructed, so the lobbies learn it
        // here, before the web server takes requests.
        lobbies.node = {"127.0.0.1", session.Port()};
        using Handler = httplib::Server::Handler;
        // The library calls the first handler whose pattern fits, in the order of registration.
        // The special paths must therefore come before the ".*" of their method, which would
        // swallow them.
        web.Get("/partners/.*", Handler([this](auto& request, auto& response) { ShowSignIn(request, response); }));
        web.Get("/siwa/index", Handler([this](auto& request, auto& response) { ShowSignIn(request, response); }));
        web.Get("/oauth/authorize", Handler([this](auto& request, auto& response) { ShowSignIn(request, response); }));
        web.Get("/messages.*", Handler([this](auto& request, auto& response) { ShowMessages(request, response); }));
        for (const char* signedPath : {"/partners/.*", "/oauth/.*", "/1.1/statuses/.*"})
            web.Post(signedPath,
                     Handler([this](auto& request, auto& response) { AnswerSignedRequest(request, response); }));
        web.Get(".*", Handler([this](auto& request, auto& response) { AnswerDownload(request, response); }));
        // Without this route an order posted to /control reaches AnswerRequest like any request of
        // the game.
        if (options.isControllable)
            web.Post("/control", Handler([this](auto& request, auto& response) { TakeOrder(request, response); }));
        web.Post("/store/.*", Handler([this](auto& request, auto& response) { AnswerForStore(request, response); }));
        web.Post(".*", Handler([this](auto& request, auto& response) { AnswerRequest(request, response); }));

        // Two servers must not share a port, which the library would allow.
        web.set_socket_options([](socket_t socket) {
            int yes = 1;
            // This replaces the library's own socket options. A port that was closed a moment ago
            // can be bound again, but one on which somebody listens can't.
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
        });
        web.set_keep_alive_max_count(1);   // a connection that waits for more would hold up the end
        // A late answer keeps its worker waiting in BeLate, so there must be enough of them for
        // other requests to go on meanwhile.
        web.new_task_queue = [] { return new httplib::ThreadPool(16); };
        // Binding happens before the thread starts, so that a taken port is thrown to whoever
        // constructs the server, with no thread left to join.
        port = options.port;
        if (!port)
            port = web.bind_to_any_port("127.0.0.1");
        else if (!web.bind_to_port("127.0.0.1", port))
            throw std::runtime_error("the port " + std::to_string(port) + " is taken; choose another one");
        thread = std::thread([this] { web.listen_after_bind(); });
        // stop() does nothing to a server that isn't running yet, so a server destroyed at once
        // would wait for its thread forever.
        while (!web.is_running())
            std::this_thread::yield();
    }

    ~Running()
    {
        {
            // Under the lock, or a handler that has just found isEnding false and is about to
            // sleep would miss the notification.
            std::lock_guard guard(lock);
            isEnding = true;
        }
        // The late answers are woken first, because the thread ends only after its workers have,
        // and a delay of a minute would hold up join() as long.
        ending.notify_all();
        web.stop();
        thread.join();
    }

    static std::shared_ptr<const Downloads> ProgramsDownloads()
    {
        // Built once for the process and shared by its servers. It is const, and a "change" order
        // works on a copy, so one server's changes don't show in another.
        static const auto all = std::make_shared<const Downloads>(
            Assets::ContentFolder(), std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content");
        return all;
    }
    static std::string MakeFolder(const std::string& folder)
    {
        // Returns its argument so that it can be called in the initializer of store, which comes
        // before api: both databases need the folder.
        Files::MakeFolder(folder);
        return folder;
    }

    void BeLate(double seconds, const httplib::Request& request, httplib::Response& response)
    {
        // A client with a clock of its own isn't kept waiting; it is told the later time instead.
        // A clock of 12.5 and a delay of 3 give 15.500000.
        if (std::string clock = request.get_header_value(HttpRequest::CLOCK); !clock.empty()) {
            response.set_header(HttpRequest::CLOCK, std::to_string(std::atof(clock.c_str()) + seconds));
            return;
        }
        std::unique_lock guard(lock);
        // The wait releases the lock while it sleeps, so other handlers can go on, and it ends
        // early when the server does.
        ending.wait_for(guard, std::chrono::duration<double>(seconds), [this] { return isEnding; });
    }

    // A scripted run tells the seconds of its own clock. What happens between its words happens at the last of them.
    int64_t Now(const std::string& clientClock)
    {
        // Takes the lock itself, and the mutex isn't recursive: whoever calls this must not hold
        // it.
        std::lock_guard guard(lock);
        if (!clientClock.empty())
            lastClock = std::atoi(clientClock.c_str());
        // Without any clock told so far the machine's time counts. The fraction of a told clock is
        // dropped, so 12.5 counts as second 12.
        return (lastClock ? SCRIPTS_BEGIN.unixTime + *lastClock : std::time(nullptr)) + ahead;
    }

    void AnswerRequest(const httplib::Request& request, httplib::Response& response)
    {
        std::optional<Fault> fault = faults.Take(request.path);
        auto header = [&](const char* name) { return request.get_header_value(name); };
        std::string text;
        // A fault with a status keeps the request from Api, so nothing is carried out. With other
        // faults Api gets the request and only the answer suffers, as when a connection breaks
        // after the work is done.
        if (!fault || !fault->status)
            text = api.Answer({request.path, header, request.body}, *Current(), Now(header(HttpRequest::CLOCK)), fault);
        // An empty text means a refusal. It is empty for a fault's status too, but Send then
        // replaces the 403.
        if (text.empty())
            response.status = 403;
        Send(text, "text/plain", fault, request, response);
    }

    void AnswerForStore(const httplib::Request& request, httplib::Response& response)
    {
        std::optional<Fault> fault = faults.Take(request.path);
        std::string text;
        try {
            // The store gets the last part of the path: "/store/a/b" asks for "b".
            if (!fault || !fault->status)
                text = store.Answer(request.path.substr(request.path.rfind('/') + 1), request.body,
                                    Now(request.get_header_value(HttpRequest::CLOCK)));
        } catch (const std::invalid_argument& error) {
            Log::Warning(std::string("server: ") + error.what());
            response.status = 400;
        }
        Send(text, "application/json", fault, request, response);
    }

    void ShowSignIn(const httplib::Request& request, httplib::Response& response)
    {
        std::string token = request.get_param_value("oauth_token");
        int64_t time = Now(request.get_header_value(HttpRequest::CLOCK));
        std::string page = request.path == "/siwa/index"        ? signIns.ShowSiwaPage(time)
                           : request.path == "/oauth/authorize" ? messages.ShowNumberPage(token)
                                                                : signIns.ShowPartnersPage(token);
        // The fault is taken after the page is made, so its status hides a page but doesn't
        // prevent the work behind it.
        Send(page, "text/html; charset=utf-8", faults.Take(request.path), request, response);
    }

    void ShowMessages(const httplib::Request& request, httplib::Response& response)
    {
        // No fault is taken here, so orders for faults don't touch these pages. A path without a
        // picture gets the list of messages.
        std::optional<std::string> picture = messages.Picture(request.path);
        response.set_content(picture.value_or(messages.ShowMessages()),
                             picture ? "image/png" : "text/html; charset=utf-8");
    }

    void AnswerSignedRequest(const httplib::Request& request, httplib::Response& response)
    {
        std::optional<Fault> fault = faults.Take(request.path);
        // An OAuth signature covers the whole address, which is put together again here from the
        // Host header and the path. The text and picture are parts of a multipart body, which the
        // library keeps apart from params; they are empty if not sent.
        OutsideRequest asked{.path = request.path,
                             .address = "http://" + request.get_header_value("Host") + request.path,
                             .authorization = request.get_header_value("Authorization"),
                             .parameters = {},
                             .text = request.get_file_value("status").content,
                             .picture = request.get_file_value("media[]").content};
        for (const auto& parameter : request.params)
            asked.parameters.Add(parameter);
        std::string text;
        try {
            // Unlike in AnswerRequest, the work is done even if the fault has a status, which then
            // replaces only the answer.
            text = MessageService::Answers(request.path)
                       ? messages.Answer(asked)
                       : signIns.Answer(asked, Now(request.get_header_value(HttpRequest::CLOCK)));
        } catch (const SignedDoor::Refusal& refusal) {
            Log::Warning("server: refused " + request.path + ": " + refusal.what());
            response.status = 401;
        }
        Send(text, "application/json", fault, request, response);
    }

    void AnswerDownload(const httplib::Request& request, httplib::Response& response)
    {
        if (auto page = WebPages::Find(request.path)) {
            bool isPicture = request.path.ends_with(".png");
            Send(*page, isPicture ? "image/png" : "text/html; charset=utf-8", faults.Take(request.path), request,
                 response);
            return;
        }
        // The file found below belongs to this set. Holding the pointer keeps it alive if a
        // "change" order swaps the downloads meanwhile.
        auto all = Current();
        const Downloads::File* file = all->Find(request.path);
        std::optional<Fault> fault = faults.Take(request.path, file ? file->name : "");
        if (!file) {
            Log::Warning("server: there is no file " + request.path);
            response.status = 404;
            return;
        }
        // The library asks for the pieces after this method has returned, so the provider holds
        // the content by a pointer of its own.
        std::shared_ptr<const FileParts> content = file->content;
        if (fault || content->Size() == 0) {   // nothing can't be sent piece by piece
            std::string bytes = content->ReadAll();
            // Flips the lowest bit of the last byte. The size stays right, so only a look at the
            // content can tell.
            if (fault && fault->isWrong && !bytes.empty())
                bytes.back() ^= 1;
            Send(bytes, "application/octet-stream", fault, request, response);
            return;
        }
        response.set_content_provider(content->Size(), "application/octet-stream",
                                      [content](size_t offset, size_t length, httplib::DataSink& sink) {
                                          // The library calls again with a higher offset until all
                                          // is sent: 150000 bytes go as 65536, 65536 and 18928 if
                                          // each read fills its piece. Large files thus needn't be
                                          // in memory as a whole.
                                          char piece[1 << 16];
                                          size_t size = content->Read(offset, {piece, std::min(length, sizeof(piece))});
                                          return sink.write(piece, size);
                                      });
    }

    void Send(std::string bytes, const char* type, const std::optional<Fault>& fault, const httplib::Request& request,
              httplib::Response& response)
    {
        // The delay comes first, so an answer that is an error or broken can be late as well.
        if (fault && fault->delay > 0)
            BeLate(fault->delay, request, response);
        if (fault && fault->status) {
            response.status = fault->status;
            return;
        }
        // Cut text arrives as a complete answer with a matching length. "a1\nb234\nc5" has 10
        // bytes; the last line break up to byte 5 is at 2, so "a1\nb" remains. Without a line
        // break exactly half does.
        if (fault && fault->isCut) {
            size_t half = bytes.size() / 2, line = bytes.rfind('\n', half);
            // In a list after a line's first letter: nobody could see that half a number at its end isn't all.
            bytes.resize(line == bytes.npos ? half : std::min(line + 2, bytes.size()));
        }
        if (!fault || !fault->isLost) {
            response.set_content(bytes, type);
            return;
        }
        // Here the full length is announced, but half the bytes follow. The second call has an
        // offset above 0 and returns false, which ends the connection, so the client can notice
        // the loss.
        response.set_content_provider(bytes.size(), type,
                                      [bytes](size_t offset, size_t length, httplib::DataSink& sink) {
                                          return offset == 0 && sink.write(bytes.data(), length / 2);
                                      });
    }

    void TakeOrder(const httplib::Request& request, httplib::Response& response)
    {
        try {
            // What is wrong with an order goes back as the text of a 400; an order that succeeds
            // has an empty answer.
            Obey(request.body, request.get_header_value(HttpRequest::CLOCK));
        } catch (const std::exception& error) {
            response.status = 400;
            response.set_content(error.what(), "text/plain");
        }
    }

    void Obey(const std::string& order, const std::string& clientClock)
    {
        // Splits at the first space: "fault load/index status=500" gives "fault" and "load/index
        // status=500". A lone word such as "calm" leaves the rest empty.
        size_t space = order.find(' ');
        std::string verb = order.substr(0, space), rest = space == order.npos ? "" : order.substr(space + 1);
        if (verb == "fault")
            faults.Add(Fault::Parse(rest));
        else if (verb == "calm")
            faults.Clear();
        else if (verb == "time") {
            // Now already contains ahead, so the difference is added to it, not put in its place.
            // At 14:01:30 an order for 15:00:00 adds 3510 seconds, and the clock runs on from
            // there. The lock is taken only afterwards, since Now needs it.
            int64_t change = DateTime::Parse(rest).unixTime - Now(clientClock);
            std::lock_guard guard(lock);
            ahead += change;
        } else if (verb == "change") {
            // The copy is changed without the lock and then swapped in. Downloads in progress keep
            // the old set, and an unknown file leaves everything as it was.
            auto changed = std::make_shared<Downloads>(*Current());
            if (!changed->Change(rest))
                throw std::invalid_argument("the server has no file '" + rest + "'");
            std::lock_guard guard(lock);
            downloads = changed;
        } else if (verb == "draw")
            Draws::Order(rest);
        else if (verb == "turn")
            turns.Wait(std::atoi(rest.c_str()), std::atof(rest.substr(rest.find(' ')).c_str()));
        else if (verb == "wave")   // of a battle that several fight: which one, and how everything stood at its end
            turns.Compare(rest.substr(0, rest.rfind(' ')), rest.substr(rest.rfind(' ') + 1));
        else if (verb == "tutorial" || verb == "quest" || verb == "clan" || verb == "boss" || verb == "raid")
            LaunchSettings::Set(verb, rest);
        else if (verb == "piece")
            api.BeginWith(rest.substr(0, rest.find(' ')), rest.substr(std::min(rest.find(' '), rest.size())));
        else if (verb == "company")
            OrderCompany(rest, api, lobbies, *Current(), Now(clientClock));
        else
            throw std::invalid_argument("the server doesn't understand '" + order + "'");
    }

    std::shared_ptr<const Downloads> Current()
    {
        // The lock covers the copying of the pointer; the set behind it is const and can be read
        // without it.
        std::lock_guard guard(lock);
        return downloads;
    }

    Turns turns;
    std::mutex lock;   // for what follows
    std::shared_ptr<const Downloads> downloads;
    // In seconds, and negative once an order has set the clock back.
    int64_t ahead = 0;   // of the clock
    // Empty until a client first tells its clock; from then on the machine's time no longer
    // counts.
    std::optional<int> lastClock;
    bool isEnding = false;
    std::condition_variable ending;

    // Members are constructed in this order and destroyed in reverse: api needs store and lobbies,
    // signIns needs api, and session needs lobbies, faults and, through Now, the clock above.
    PaymentStore store;
    Lobbies lobbies;
    Api api;
    SignInPages signIns;
    MessageService messages;
    Faults faults;
    SessionServer session;
    httplib::Server web;
    // The port really bound, even if the options asked for any free one.
    int port = 0;
    std::thread thread;
};

// Returns once the web server is running, so requests can be sent at once.
GameServer::GameServer(const Options& options) : running(std::make_unique<Running>(options)) {}
// Defined here because unique_ptr can destroy Running only where the type is complete.
GameServer::~GameServer() = default;

std::string GameServer::Url() const { return "http://127.0.0.1:" + std::to_string(running->port) + "/"; }

void GameServer::EndTurns(int player) { running->turns.End(player); }

void GameServer::Obey(const std::string& order)
{
    // Passes this program's simulated clock as a client would in its header. Mistakes reach the
    // caller as exceptions, not as a status.
    running->Obey(order, Clock::IsSimulated() ? std::to_string(Clock::Now()) : "");
}
