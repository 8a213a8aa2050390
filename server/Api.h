// Answers the game's requests. A feature has a function for each of its requests, over the game's own records:
//
//     static CheckAgreementReceiveParam CheckAgreement(Visit& visit, const CheckAgreementPostParam& request) { ... }
//     void AddAgreementAnswers(Api& api) { api.Add("check/check_agreement", CheckAgreement); }
//
// and a line in the constructor. An answer that is text is packed already, and one without data is void. What has no
// function is refused by its name.
#pragma once

#include "network/QuendoNetworkDefine.h"
#include "server/Faults.h"
#include "server/OutsideAccounts.h"
#include "server/Players.h"

#include <functional>
#include <map>
#include <mutex>

class Downloads;
class PaymentStore;
struct Lobbies;

// One request, as those who answer it see it. What a function changes is kept only when it comes to its end.
struct Visit {
    ::Player player;
    ::Players& players;
    const ::Downloads& downloads;
    PaymentStore& store;
    Lobbies& lobbies;
    int64_t time;                      // the server's, in seconds since 1970
    std::string requiredResVer = "";   // tells the client to download; only the game-start check may
    int resultCode = QuendoNetworkDefine::API_RESULT_SUCCESS_CODE;   // some answers come with one of their own
    bool mustOutlastPowerCuts = false;   // what it changes is on the disk before the answer goes out
};

// Thrown instead of an answer. The game shows it to the player and goes on.
struct Refusal : std::runtime_error {
    explicit Refusal(const std::string& message) : Refusal(QuendoNetworkDefine::RESULT_CODE_SERVER_ERROR, message) {}
    Refusal(int code, const std::string& message, bool isSilent = false)
        : std::runtime_error(message), code(code), isSilent(isSilent)
    {
    }
    int code;
    bool isSilent;   // the screen that has asked tells the player
};

class Api {
public:
    Api(const std::string& playersFile, PaymentStore& store, Lobbies& lobbies);

    template <class Answer, class Request>
    void Add(const std::string& path, Answer (*answer)(Visit&, const Request&))
    {
        answers[path] = [answer](Visit& visit, [[maybe_unused]] Packed packed) -> std::string {
            Request request{};
            if constexpr (requires(FieldList& list) { request.Fields(list); })
                packed.Read(request);
            if constexpr (std::is_void_v<Answer>)
                answer(visit, request);
            else if constexpr (std::is_same_v<Answer, std::string>)
                return answer(visit, request);
            else
                return WithPlainEnums(Pack(answer(visit, request)));
            return "\x80";   // an empty map
        };
    }

    struct Request {
        std::string path;   // "/load/index"
        std::function<std::string(const char* name)> header;
        std::string body;
    };
    // Empty when nobody knows who asks: there is no key to answer with.
    std::string Answer(const Request& request, const Downloads& downloads, int64_t time,
                       const std::optional<Fault>& fault);

    // What this player would get, without all that protects a request. For tests, which have somebody act whom nobody plays.
    std::string AnswerFor(int viewerId, const std::string& path, const std::string& packed, const Downloads& downloads,
                          int64_t time, bool isKept = true);   // else the books stay as they are

    void BeginWith(const std::string& key, const std::string& value);   // players, from now on
    List<OutsideAccounts::Account> AccountsAt(OutsideAccounts::ACCOUNT_TYPE service);
    std::string SignIn(OutsideAccounts::ACCOUNT_TYPE service, const std::string& accountId, int64_t time);

private:
    void FindPlayer(const Request& request, Visit& visit);
    std::string Open(const Request& request, const ::Player& player) const;
    std::string Decide(const Request& request, Visit& visit, int& resultCode);

    std::map<std::string, std::function<std::string(Visit&, Packed)>> answers;
    std::mutex lock;   // one request at a time
    Players players;
    PaymentStore& store;
    Lobbies& lobbies;
};

// In the files of these names
#define ANSWERS(Name) void Add##Name##Answers(Api& api);
#include "server/Answers.inc"
