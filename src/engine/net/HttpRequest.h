// One request to a web server. The transfer runs on a thread of its own; whoever made the request asks after it once a
// frame, for as long as he likes, and may drop it at any time:
//
//     HttpRequest request = HttpRequest::Post(url, headers, body);
//     while (!request.Update() && Clock::Now() < deadline)
//         co_await NextFrame();
//     if (request.IsOk()) ...
//
// Where the address begins with https:// the server must prove who it is.
//
// In a simulated run requests to this machine tell the time of its clock. A server that is late on purpose, or silent,
// answers at once, and tells by which time the answer shall have come: so nothing but the player waits for it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

class HttpRequest {
public:
    using Headers = std::vector<std::pair<std::string, std::string>>;
    static constexpr char CLOCK[] = "LOCAL-CLOCK";   // the header for both, in seconds; "inf" never comes

    // Gets the content piece by piece, on the thread of the transfers and as fast as it comes, so that large files
    // don't hold up the frames. It owns all that it uses, as it may be called for a moment after the request was
    // dropped. Answering false ends the request. An error page never comes here.
    using Receiver = std::function<bool(std::string_view)>;

    HttpRequest() = default;
    static HttpRequest Post(const std::string& url, const Headers& headers, std::string body);
    static HttpRequest Get(const std::string& url, Receiver receive = nullptr);

    explicit operator bool() const { return transfer != nullptr; }
    void Dispose() { *this = HttpRequest(); }

    bool Update();   // true once the request has ended; what follows is known then

    bool IsOk() const { return isDone && error.empty(); }
    bool IsNetworkError() const { return !error.empty() && status < 400; }   // no whole answer
    bool IsHttpError() const { return status >= 400; }
    int Status() const { return status; }                // 0 without an answer
    const std::string& Error() const { return error; }   // empty when all went well
    std::string& Body() { return body; }                 // unless a receiver took it
    const std::string& Redirect() const { return redirect; }   // where the server sends whoever asks; nobody goes by himself

    // Only ever used by this class's own source.
    struct Transfer;

private:
    struct End {
        void operator()(Transfer* transfer) const;
    };
    void Start(const std::string& url, const Headers& headers);

    std::unique_ptr<Transfer, End> transfer;
    std::string body;
    std::string error;
    std::string redirect;
    int status = 0;
    bool isDone = false;
};

std::string TrustedCertificates();   // a file with those to trust, or empty for the system's

// The settings of this folder.
void RegisterNet();
