/*
 * Plays the game's server for tests: a POST is opened with the device's udid, recorded, and
 * answered with prepared JSON sealed for the same udid. Open undoes the wrapping and throws when
 * something doesn't fit; Take then picks the next fault and builds the answer around it. Tests may
 * change answers, faults, time and device while requests come in, so both sides take the same
 * lock.
 */
#include "network/TestServer.h"

#include "core/util/CryptAES.h"
#include "core/util/Cryptographer.h"
#include "engine/base/Base64.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/MessagePack.h"
#include "engine/net/TestWebServer.h"
#include "network/Envelope.h"

#include <deque>
#include <mutex>
#include <nlohmann/json.hpp>

struct TestServer::Data {
    std::mutex lock;   // for what follows
    // By path below /game/, such as "load/index": first the data, then the headers.
    std::map<std::string, std::pair<nlohmann::json, nlohmann::json>> answers;
    std::deque<Fault> faults;
    std::vector<Request> requests;
    // Kept between requests: one without the UDID header is opened with the udid of an earlier one
    // or of KnowsDevice.
    std::string udid;
    int64_t time = 1700000000;

    // Stays last, because members are destroyed in reverse order: the server has to go before the
    // lock and data that its handler uses.
    TestWebServer<> server;

    void Take(const httplib::Request& request, httplib::Response& response);
    Request Open(const httplib::Request& request);
};

static std::string PackedJson(const nlohmann::json& json)
{
    std::string bytes;
    nlohmann::json::to_msgpack(json, bytes);
    return bytes;
}

TestServer::TestServer() : data(new Data)
{
    data->server.Post(".*", [this](const httplib::Request& request, httplib::Response& response) {
        try {
            data->Take(request, response);
        } catch (const std::exception& error) {
            // A bad envelope ends here, and so does a path without a prepared answer; the body
            // tells which.
            response.status = 400;
            response.set_content(error.what(), "text/plain");
        }
    });
}

TestServer::~TestServer() = default;

std::string TestServer::Url() const { return "http://" + data->server.Address("/game/"); }

TestServer::Request TestServer::Data::Open(const httplib::Request& request)
{
    Request opened;
    // "/game/load/index" becomes "load/index", the form in which Answer gets its paths.
    opened.path = request.path.substr(std::string("/game/").size());
    for (const auto& [name, value] : request.headers)
        opened.headers[name] = value;
    // Must come before the decryption, since the udid is needed for it and a first request brings
    // its own.
    if (opened.headers.count("UDID"))
        udid = Cryptographer::decode(opened.headers["UDID"]);

    std::string packed = CryptAES::decrypt(request.body, udid);
    // The player's id is encrypted on its own inside the packed map, as Base64 text.
    auto id = FromBase64(Packed(packed)["viewer_id"].ToText());
    opened.viewerId = std::stoi(CryptAES::decrypt(id.value(), udid));
    // Compared over the full path, /game/ included, and over the packed bytes with viewer_id still
    // in them.
    if (opened.headers["PARAM"] != Envelope::HashOfRequest(udid, request.path, packed, opened.viewerId))
        throw std::runtime_error("somebody changed the request");
    nlohmann::json params = nlohmann::json::from_msgpack(packed);
    params.erase("viewer_id");
    opened.params = params.dump();
    return opened;
}

void TestServer::Data::Take(const httplib::Request& request, httplib::Response& response)
{
    std::lock_guard guard(lock);
    // When Open throws, nothing is recorded and no fault is used up.
    requests.push_back(Open(request));
    Fault fault = NONE;
    if (!faults.empty()) {
        fault = faults.front();
        faults.pop_front();
    }
    if (fault == SILENCE) {
        response.set_header(HttpRequest::CLOCK, "inf");
        return;
    }

    // Throws for a path that nobody prepared; the request is recorded by then and its fault is
    // gone.
    auto [answerData, headers] = answers.at(requests.back().path);
    nlohmann::json allHeaders = {{"result_code", 1}, {"servertime", time}};
    // The test's headers win: {"result_code": 201} replaces the 1 and keeps servertime.
    allHeaders.update(headers);
    std::string text = Envelope::SealAnswer(PackedJson(allHeaders), PackedJson(answerData),
                                            fault == WRONG_KEY ? "another-device-0123456789" : udid);
    if (fault == CUT)
        text.resize(text.size() / 2);
    if (fault == ERROR_PAGE)
        text = "<b>Fatal error</b>: in load.php on line 3";
    if (fault == NO_RECORD)
        text = ToBase64(CryptAES::encrypt(PackedJson("only a text"), udid));
    // STATUS_500 comes with an intact body, while the faults that spoil the body keep status 200.
    response.status = fault == STATUS_500 ? 500 : 200;
    response.set_content(text, "text/plain");
}

void TestServer::Answer(const std::string& path, const std::string& answer, const std::string& headers)
{
    std::lock_guard guard(data->lock);
    data->answers[path] = {nlohmann::json::parse(answer), nlohmann::json::parse(headers)};
}

void TestServer::Misbehave(std::vector<Fault> faults)
{
    std::lock_guard guard(data->lock);
    // Replaces faults still waiting. Once the list is used up, answers are normal again.
    data->faults.assign(faults.begin(), faults.end());
}

std::vector<TestServer::Request> TestServer::TakeRequests()
{
    std::lock_guard guard(data->lock);
    return std::exchange(data->requests, {});
}

void TestServer::SetTime(int64_t time)
{
    std::lock_guard guard(data->lock);
    data->time = time;
}

void TestServer::KnowsDevice(const std::string& udid)
{
    std::lock_guard guard(data->lock);
    data->udid = udid;
}
