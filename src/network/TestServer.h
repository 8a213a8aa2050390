// A game server for tests, on a free port of this machine. It speaks the envelope, answers what it was told, and
// misbehaves when asked to. A request that is wrongly wrapped gets status 400.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

class TestServer {
public:
    TestServer();
    ~TestServer();

    std::string Url() const;   // for the setting api-server

    // As JSON. The headers are added to result_code 1 and the time of the server.
    void Answer(const std::string& path, const std::string& data, const std::string& headers = "{}");

    // What happens to the next answers, one after the other.
    enum Fault {
        NONE,
        SILENCE,      // none comes
        STATUS_500,
        CUT,          // in the middle
        WRONG_KEY,    // for another device
        ERROR_PAGE,   // of a broken script
        NO_RECORD,    // packed, but something else
    };
    void Misbehave(std::vector<Fault> faults);

    struct Request {
        std::string path;   // "load/index"
        std::map<std::string, std::string> headers;
        std::string params;   // as JSON, without the player's id
        int viewerId;
    };
    std::vector<Request> TakeRequests();   // since the last call

    void SetTime(int64_t time);         // Unix time
    void KnowsDevice(const std::string& udid);   // else the first request must tell

private:
    struct Data;
    std::unique_ptr<Data> data;
};
