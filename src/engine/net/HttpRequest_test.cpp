#include "engine/net/HttpRequest.h"

#include "engine/app/Clock.h"
#include "engine/app/Files.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/TestFolder.h"

#include <gtest/gtest.h>
#include <httplib.h>

using namespace std::chrono_literals;

namespace {

template <class Server>
struct Running : Server {
    template <class... Args>
    explicit Running(Args... args) : Server(args...)
    {
        this->set_keep_alive_max_count(1);   // or stopping it would take seconds
        port = this->bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { this->listen_after_bind(); });
        while (!this->is_running())
            std::this_thread::sleep_for(1ms);
    }
    ~Running()
    {
        this->stop();
        thread.join();
    }
    std::string Address(const std::string& path) const { return "127.0.0.1:" + std::to_string(port) + path; }

    int port;
    std::thread thread;
};

bool WaitFor(HttpRequest& request, std::chrono::seconds longest = 10s)
{
    auto end = std::chrono::steady_clock::now() + longest;
    while (!request.Update() && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(1ms);
    return request.Update();
}

}

struct HttpRequests : testing::Test {
    HttpRequests()
    {
        server.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content(request.get_header_value("NAME") + request.get_header_value("EMPTY") + request.body,
                                 "text/plain");
        });
        server.Get("/large", [this](const httplib::Request&, httplib::Response& response) {
            response.set_content_provider(large.size(), "text/plain",
                                          [this](size_t offset, size_t length, httplib::DataSink& sink) {
                                              return sink.write(&large[offset], std::min(length, size_t(1) << 16));
                                          });
        });
        server.Get("/cut", [](const httplib::Request&, httplib::Response& response) {
            response.set_content_provider(1000, "text/plain", [](size_t offset, size_t, httplib::DataSink& sink) {
                return offset == 0 && sink.write("begin", 5);
            });
        });
        server.Get("/slow", [this](const httplib::Request&, httplib::Response&) {
            while (!isOver)
                std::this_thread::sleep_for(1ms);
        });
    }
    ~HttpRequests() override { isOver = true; }

    std::string Url(const std::string& path) const { return "http://" + server.Address(path); }

    std::string large = std::string(20 << 20, 'x') + "end";
    std::atomic<bool> isOver = false;
    Running<httplib::Server> server;
};

TEST_F(HttpRequests, SendHeadersAndAnyBytes)
{
    std::string body("\0\xff and more", 11);
    HttpRequest request = HttpRequest::Post(Url("/echo"), {{"NAME", "me\r\nEMPTY: no"}, {"EMPTY", ""}}, body);
    ASSERT_TRUE(WaitFor(request));
    EXPECT_TRUE(request.IsOk()) << request.Error();
    EXPECT_EQ("me  EMPTY: no" + body, request.Body());
}

TEST_F(HttpRequests, BringALargeFileInPiecesWithoutHoldingItWhole)
{
    std::string received;
    size_t largestPiece = 0;
    HttpRequest request = HttpRequest::Get(Url("/large"), [&](std::string_view piece) {
        received += piece;
        largestPiece = std::max(largestPiece, piece.size());
        return true;
    });
    ASSERT_TRUE(WaitFor(request));
    EXPECT_TRUE(request.IsOk()) << request.Error();
    EXPECT_TRUE(received == large);
    EXPECT_LE(largestPiece, size_t(2) << 20);
}

TEST_F(HttpRequests, EndWhenTheReceiverWantsNoMore)
{
    int pieces = 0;
    HttpRequest request = HttpRequest::Get(Url("/large"), [&](std::string_view) { return ++pieces < 2; });
    ASSERT_TRUE(WaitFor(request));
    EXPECT_EQ(2, pieces);
    EXPECT_TRUE(request.IsNetworkError());
}

TEST_F(HttpRequests, TellErrorsOfTheNetworkFromThoseOfTheServer)
{
    bool isCalled = false;
    HttpRequest missing = HttpRequest::Get(Url("/missing"), [&](std::string_view) { return isCalled = true; });
    ASSERT_TRUE(WaitFor(missing));
    EXPECT_TRUE(missing.IsHttpError());
    EXPECT_FALSE(missing.IsNetworkError());
    EXPECT_EQ(404, missing.Status());
    EXPECT_FALSE(isCalled);

    for (const std::string& url : std::vector<std::string>{Url("/cut"), "http://127.0.0.1:1/", "file:///etc/passwd"}) {
        HttpRequest request = HttpRequest::Get(url);
        ASSERT_TRUE(WaitFor(request)) << url;
        EXPECT_TRUE(request.IsNetworkError()) << url;
        EXPECT_FALSE(request.IsHttpError()) << url;
    }
}

TEST_F(HttpRequests, CanBeDroppedWhileTheyRun)
{
    HttpRequest slow = HttpRequest::Get(Url("/slow"));
    for (int i = 0; i < 20; i++) {
        HttpRequest request = HttpRequest::Get(Url("/large"), [](std::string_view) { return true; });
        std::this_thread::sleep_for(std::chrono::milliseconds(i));
        request.Update();
    }
    EXPECT_FALSE(slow.Update());
    slow.Dispose();
    HttpRequest next = HttpRequest::Post(Url("/echo"), {}, "still there");
    ASSERT_TRUE(WaitFor(next));
    EXPECT_EQ("still there", next.Body());
}

// A simulated run makes its next frame when the answer is there, and goes on without it when nothing comes.
TEST_F(HttpRequests, HoldTheSimulatedClockWhileTheyAreUnderWay)
{
    HttpRequest request = HttpRequest::Get(Url("/large"));
    int frames = 0;   // one, but for a machine that has no time for the transfer
    do
        Clock::WaitForWork();
    while (!request.Update() && ++frames < 20);
    EXPECT_LT(frames, 20);

    HttpRequest slow = HttpRequest::Get(Url("/slow"));
    double start = Clock::RealNow();
    Clock::WaitForWork();
    EXPECT_FALSE(slow.Update());
    EXPECT_GE(Clock::RealNow() - start, 0.19);
}

TEST(SecureRequests, NeedAServerThatProvesWhoItIs)
{
    TestFolder folder;
    std::string certificate = folder.path + "/cert.pem", key = folder.path + "/key.pem";
    std::string make = "openssl req -x509 -newkey rsa:2048 -nodes -days 2 -subj /CN=127.0.0.1 -addext "
                       "subjectAltName=IP:127.0.0.1 -keyout " + key + " -out " + certificate + " 2>/dev/null";
    ASSERT_EQ(0, std::system(make.c_str()));
    Running<httplib::SSLServer> server(certificate.c_str(), key.c_str());
    server.Get("/", [](const httplib::Request&, httplib::Response& response) {
        response.set_content("hello", "text/plain");
    });

    RegisterNet();
    for (const auto& [trusted, isOk] : {std::pair{std::string(), false}, {certificate, true}}) {
        LaunchSettings::Set("certificates", trusted);
        HttpRequest request = HttpRequest::Get("https://" + server.Address("/"));
        ASSERT_TRUE(WaitFor(request));
        EXPECT_EQ(isOk, request.IsOk()) << request.Error();
        EXPECT_EQ(isOk ? "hello" : "", request.Body());
    }
    LaunchSettings::Set("certificates", "");
}
