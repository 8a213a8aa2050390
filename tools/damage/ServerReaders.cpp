// What the own server is asked: by the game, by members of a lobby, and by who signs his requests.
#include "tools/damage/AllRequests.h"
#include "tools/damage/Damage.h"
#include "tools/damage/Samples.h"

#include "engine/net/SocketIOPacket.h"
#include "network/Api.h"
#include "outgame/account/SocialAccountTasks.h"
#include "outgame/account/TVLLogin.h"
#include "server/Api.h"
#include "server/Downloads.h"
#include "server/Lobbies.h"
#include "server/PaymentStore.h"
#include "server/SignedDoor.h"

#include <map>
#include <optional>

static constexpr int64_t TIME = 1522674000;   // when scripts begin

struct DamagedServer {
    TestFolder folder;
    Downloads downloads{folder.path, folder.path};   // nothing that anybody asks for here
    PaymentStore store{folder.path + "/store.db"};
    Lobbies lobbies;
    int player = [this] {
        LaunchSettings::Set("quest", "11019005");
        LaunchSettings::Set("clan", "4");
        return Players(folder.path + "/players.db").SignUp("nobody").viewerId;
    }();
    Api api{folder.path + "/players.db", store, lobbies};

    // Nothing when the server refuses. What he has been given stays, or each request would begin with it.
    std::optional<std::string> Ask(const std::string& path, const std::string& packed)
    {
        try {
            return api.AnswerFor(player, path, packed, downloads, TIME);
        } catch (const std::exception&) {
            return {};
        }
    }

    static DamagedServer& Instance()
    {
        static auto& server = *new DamagedServer;   // its files go with the program
        return server;
    }
};

struct RequestKind {
    std::string path;
    const FieldTable* fields;
};

template <class PostParam>
static void AddKind(std::vector<RequestKind>& kinds, const char* path)
{
    static const FieldTable NOTHING;
    if constexpr (requires(PostParam& record, FieldList& list) { record.Fields(list); })
        kinds.push_back({path, &FieldsOf<PostParam>()});
    else if constexpr (requires { sizeof(PostParam); })
        kinds.push_back({path, &NOTHING});
}

static std::vector<RequestKind> RequestKinds()
{
    std::vector<RequestKind> kinds;
#define API(after, before, again, type, path, Name) AddKind<Name##PostParam>(kinds, path);
#include "network/Apis.inc"
#undef API
    AddKind<PublishTransitionCodePostParams>(kinds, "account/publish_transition_code");
    AddKind<TransferPostParams>(kinds, "account/get_by_transition_code");
    AddKind<TransferPostParams>(kinds, "account/chain_by_transition_code");
    AddKind<SocialAccountPostParams>(kinds, "account/get_by_social_account");
    AddKind<UpdateSocialAccountPostParams>(kinds, "account/chain_by_social_account");
    return kinds;
}

// Some requests of each kind, which the server rather accepts. Their first line says where they go.
struct Recorded {
    Inputs requests;
    std::vector<RecordedAnswer> answers;
};
static const Recorded& Record()
{
    static const Recorded recorded = [] {
        constexpr int TRIES = 6, WANTED = 2;
        Recorded all;
        Chance chance(1);
        for (const RequestKind& kind : RequestKinds()) {
            std::string request;
            int accepted = 0;
            for (int i = 0; i < TRIES && accepted < WANTED; i++) {
                request = SampleRecord(*kind.fields, chance);
                if (auto answer = DamagedServer::Instance().Ask(kind.path, request)) {
                    all.requests.push_back(kind.path + "\n" + request);
                    all.answers.push_back({kind.path, *answer});
                    accepted++;
                }
            }
            if (!accepted)
                all.requests.push_back(kind.path + "\n" + request);
        }
        return all;
    }();
    return recorded;
}

const std::vector<RecordedAnswer>& RecordedAnswers() { return Record().answers; }

static void ReadRequest(const std::string& text)
{
    size_t end = std::min(text.find('\n'), text.size());
    DamagedServer& server = DamagedServer::Instance();
    server.api.AnswerFor(server.player, text.substr(0, end), text.substr(std::min(end + 1, text.size())),
                         server.downloads, TIME, false);
}

// As it comes from the network
static void ReadSealedRequest(const std::string& text)
{
    DamagedServer& server = DamagedServer::Instance();
    std::string answer = server.api.Answer({"/check/game_start", [&](const char*) { return text; }, text},
                                           server.downloads, TIME, {});
    if (answer.empty())
        throw std::runtime_error("from nobody");
}

static void ReadSpeech(const std::string& text)
{
    LobbyMember host, guest;
    host.user.ViewerId = 1;
    guest.user.ViewerId = 2;
    Lobby lobby(1, {.questId = 1}, host, TIME, 60);
    auto hear = [](const char*, const std::string&) {};
    lobby.Connect(1, 1, hear);
    lobby.Expect(guest);
    lobby.Admit(2);
    lobby.Connect(2, 2, hear);
    for (int viewerId : {1, 2, 1})
        lobby.Hear(viewerId, text, TIME);
}

static Inputs Speeches()
{
    Inputs all;
    for (const auto& [name, uri] : NamesOf(eSocketRequestUri()).All())
        all.push_back(R"({"uri": )" + std::to_string(uri) + R"(, "viewer_id": 1, "frame_count": 5, "unit_id": 100101,
                      "message_id": 3, "order": [1, 2], "party": [], "quest_id": 1})");
    return all;
}

static void ReadSignedRequest(const std::string& header)
{
    SignedDoor door;
    door.Check({"/a", "http://a/a", header, {{"oauth_verifier", "x"}}, "", ""}, TVLLogin::ConsumerKey(),
               TVLLogin::ConsumerSecret());
}

static void ReadOrder(const std::string& text)
{
    size_t space = std::min(text.find(' '), text.size());
    DamagedServer::Instance().store.Answer(text.substr(0, space), text.substr(space), TIME);
}

static Inputs SampleSignature()
{
    return {TVLLogin().CreateAuthorization("http://a/a", "http://b", {{"oauth_verifier", "x"}})};
}

static Inputs SampleOrders()
{
    return {R"(inventory {"customer": "a", "productIds": ["x"]})", R"(buy {"customer": "a", "productIds": ["x"]})"};
}

std::vector<DamagedReader> ServerReaders()
{
    return {
        {"requests", [] { return Record().requests; }, ReadRequest},
        {"sealed", [] { return Inputs{std::string(200, 'x')}; }, ReadSealedRequest},
        {"speeches", Speeches, ReadSpeech},
        {"signed", SampleSignature, ReadSignedRequest},
        {"orders", SampleOrders, ReadOrder},
    };
}
