/*
 * Runs real requests against a web server on this machine. The fixture gives each path one
 * behaviour, such as breaking off, being late or not answering, and the tests check what the
 * request then reports. Waiting goes through the clock: HasCome lets the pending work end and then
 * asks the request once, so a test needs no polling loop of its own.
 */
#include "engine/net/HttpRequest.h"

#include "engine/app/Files.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/TestClock.h"
#include "engine/app/TestFolder.h"
#include "engine/net/TestWebServer.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

namespace {

bool HasCome(HttpRequest& request)
{
    Clock::WaitForWork();
    return request.Update();
}

}

struct HttpRequests : testing::Test {
    HttpRequests()
    {
        // Joins both headers and the body into one string, so that a single comparison shows
        // whether any of them was changed.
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
        // Promises 1000 bytes, sends 5 and fails at the next offset, so the client sees status 200
        // but no whole body.
        server.Get("/cut", [](const httplib::Request&, httplib::Response& response) {
            response.set_content_provider(1000, "text/plain", [](size_t offset, size_t, httplib::DataSink& sink) {
                return offset == 0 && sink.write("begin", 5);
            });
        });
        server.Get("/late", [](const httplib::Request& request, httplib::Response& response) {
            // Answers at once; only the header puts the arrival three seconds after the time the
            // request told.
            double now = std::stod(request.get_header_value(HttpRequest::CLOCK));
            response.set_header(HttpRequest::CLOCK, std::to_string(now + 3));
            response.set_content("at last", "text/plain");
        });
        server.Get("/silent", [](const httplib::Request&, httplib::Response& response) {
            response.set_header(HttpRequest::CLOCK, "inf");
        });
        server.Get("/slow", [this](const httplib::Request&, httplib::Response&) {
            while (!isOver)
                std::this_thread::sleep_for(1ms);
        });
    }
    // Runs before the members are destroyed, so that a handler still looping in /slow gets out.
    ~HttpRequests() override { isOver = true; }

    std::string Url(const std::string& path) const { return "http://" + server.Address(path); }

    // 20,971,523 bytes; the different ending reveals a lost last piece.
    std::string large = std::string(20 << 20, 'x') + "end";
    std::atomic<bool> isOver = false;
    // Declared last to be destroyed first, as its handlers use large and isOver.
    TestWebServer<> server;
};

TEST_F(HttpRequests, SendHeadersAndAnyBytes)
{
    // The length is given because the text starts with a zero byte, where a plain literal would
    // end.
    std::string body("\0\xff and more", 11);
    HttpRequest request = HttpRequest::Post(Url("/echo"), {{"NAME", "me\r\nEMPTY: no"}, {"EMPTY", ""}}, body);
    ASSERT_TRUE(HasCome(request));
    EXPECT_TRUE(request.IsOk()) << request.Error();
    // The two spaces are the replaced line break; had it got through, EMPTY: no would have been a
    // header of its own.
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
    ASSERT_TRUE(HasCome(request));
    EXPECT_TRUE(request.IsOk()) << request.Error();
    EXPECT_TRUE(received == large);
    EXPECT_LE(largestPiece, size_t(2) << 20);
}

TEST_F(HttpRequests, EndWhenTheReceiverWantsNoMore)
{
    int pieces = 0;
    // Accepts the first piece and refuses the second. That aborts a transfer whose status is
    // already 200, hence a network error.
    HttpRequest request = HttpRequest::Get(Url("/large"), [&](std::string_view) { return ++pieces < 2; });
    ASSERT_TRUE(HasCome(request));
    EXPECT_EQ(2, pieces);
    EXPECT_TRUE(request.IsNetworkError());
}

TEST_F(HttpRequests, TellErrorsOfTheNetworkFromThoseOfTheServer)
{
    bool isCalled = false;
    HttpRequest missing = HttpRequest::Get(Url("/missing"), [&](std::string_view) { return isCalled = true; });
    ASSERT_TRUE(HasCome(missing));
    EXPECT_TRUE(missing.IsHttpError());
    EXPECT_FALSE(missing.IsNetworkError());
    EXPECT_EQ(404, missing.Status());
    EXPECT_FALSE(isCalled);

    // The answer cut short has status 200; the other two get no answer and keep 0. The file
    // address is refused because only http and https are allowed.
    for (const std::string& url : std::vector<std::string>{Url("/cut"), "http://127.0.0.1:1/", "file:///etc/passwd"}) {
        HttpRequest request = HttpRequest::Get(url);
        ASSERT_TRUE(HasCome(request)) << url;
        EXPECT_TRUE(request.IsNetworkError()) << url;
        EXPECT_FALSE(request.IsHttpError()) << url;
    }
}

TEST_F(HttpRequests, CanBeDroppedWhileTheyRun)
{
    HttpRequest slow = HttpRequest::Get(Url("/slow"));
    for (int i = 0; i < 20; i++) {
        HttpRequest request = HttpRequest::Get(Url("/large"), [](std::string_view) { return true; });
        // Pauses of 0 to 19 ms let the drop hit different stages of the transfer.
        std::this_thread::sleep_for(std::chrono::milliseconds(i));
        request.Update();
    }
    EXPECT_FALSE(slow.Update());
    slow.Dispose();
    HttpRequest next = HttpRequest::Post(Url("/echo"), {}, "still there");
    ASSERT_TRUE(HasCome(next));
    EXPECT_EQ("still there", next.Body());
}

// However long that takes. Who is late on purpose says so, and is late by the clock.
TEST_F(HttpRequests, HoldTheSimulatedClockWhileTheyAreUnderWay)
{
    HttpRequest request = HttpRequest::Get(Url("/large"));
    // Advance has to wait for the whole 20 MB, or Update would still answer false.
    Clock::Advance(1);
    EXPECT_TRUE(request.Update());

    HttpRequest slow = HttpRequest::Get(Url("/slow"));
    EXPECT_THROW(Clock::WaitForWork(0.2), std::runtime_error);
    EXPECT_FALSE(slow.Update());
    // Dropping it releases the clock, which the unanswered request would otherwise hold during the
    // steps below.
    slow.Dispose();

    TestClock clock;
    HttpRequest late = HttpRequest::Get(Url("/late")), silent = HttpRequest::Get(Url("/silent"));
    // 2.9 seconds fall short of the 3 that /late asks for; 0.2 more make 3.1.
    Clock::Advance(2.9);
    EXPECT_FALSE(late.Update());
    Clock::Advance(0.2);
    EXPECT_TRUE(late.Update());
    EXPECT_EQ("at last", late.Body());
    Clock::Advance(1e9);
    EXPECT_FALSE(silent.Update());
}

TEST(SecureRequests, NeedAServerThatProvesWhoItIs)
{
    TestFolder folder;
    std::string certificate = folder.path + "/cert.pem", key = folder.path + "/key.pem";
    std::string make = "openssl req -x509 -newkey rsa:2048 -nodes -days 2 -subj /CN=127.0.0.1 -addext "
                       "subjectAltName=IP:127.0.0.1 -keyout " + key + " -out " + certificate + " 2>/dev/null";
    ASSERT_EQ(0, std::system(make.c_str()));
    TestWebServer<httplib::SSLServer> server(certificate.c_str(), key.c_str());
    server.Get("/", [](const httplib::Request&, httplib::Response& response) {
        response.set_content("hello", "text/plain");
    });

    RegisterNet();
    for (const auto& [trusted, isOk] : {std::pair{std::string(), false}, {certificate, true}}) {
        // Has to come before Get, which copies the setting into the transfer.
        LaunchSettings::Set("certificates", trusted);
        HttpRequest request = HttpRequest::Get("https://" + server.Address("/"));
        ASSERT_TRUE(HasCome(request));
        EXPECT_EQ(isOk, request.IsOk()) << request.Error();
        EXPECT_EQ(isOk ? "hello" : "", request.Body());
    }
    LaunchSettings::Set("certificates", "");
}
