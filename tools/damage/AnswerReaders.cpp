// What the game's server answers, and what its session says.
#include "tools/damage/AllRequests.h"
#include "tools/damage/Damage.h"
#include "tools/damage/Samples.h"

#include "core/util/CryptAES.h"
#include "core/util/Cryptographer.h"
#include "engine/base/Base64.h"
#include "engine/net/SocketIOPacket.h"
#include "engine/scene/World.h"
#include "modes/coop/session/CoopMessages.h"
#include "network/Api.h"
#include "network/Envelope.h"
#include "outgame/account/TVLLogin.h"
#include "server/Players.h"

// SampleEnvelopes seals with it and ReadEnvelope opens with it, so both have to use the same one.
static constexpr char UDID[] = "01234567-89ab-4cde-8f01-23456789abcd";

// One request's answer with its record type hidden behind plain function pointers, so that all
// kinds fit in one list. The fields serve to make samples, `read` only decodes, and `deliver`
// hands the answer on through a task.
struct AnswerKind {
    eApiType type;
    const FieldTable* fields;
    void (*read)(Packed answer);
    void (*deliver)(const BaseTask& task);
};

// Three cases, chosen while compiling: a record that is only declared gets a message on stderr,
// one without Fields is passed over silently, and one with Fields joins the list.
template <class ReceiveParam>
static void AddKind(std::vector<AnswerKind>& kinds, int type, const char* path)
{
    if constexpr (!requires { sizeof(ReceiveParam); })
        std::fprintf(stderr, "no header in tools/damage/AllRequests.h has the records of %s\n", path);
    else if constexpr (requires(ReceiveParam& record, FieldList& list) { record.Fields(list); })
        kinds.push_back({static_cast<eApiType>(type), &FieldsOf<ReceiveParam>(),
                         [](Packed answer) {
                             ReceiveParam record;
                             answer.Read(record);
                         },
                         &ApiMaker::Deliver<ReceiveParam>});
}

static const std::vector<AnswerKind>& AnswerKinds()
{
    static const std::vector<AnswerKind> kinds = [] {
        std::vector<AnswerKind> all;
// Each entry of the list becomes one call of AddKind, with the record's name made from Name and
// ReceiveParam. The order of the entries fixes the index by which KindOf finds a kind.
#define API(after, before, again, type, path, Name) AddKind<Name##ReceiveParam>(all, ApiMaker::Name, path);
#include "network/Apis.inc"
#undef API
        return all;
    }();
    return kinds;
}

// Two bytes say which request it answers.
static const AnswerKind& KindOf(const std::string& bytes)
{
    if (bytes.size() < 2)
        throw std::runtime_error("nothing");
    // The low byte comes first: 5 and 1 give 5 + 256 = 261. The remainder makes every number fit,
    // so with 200 kinds this is kind 61. Without the casts, bytes above 127 could count as
    // negative.
    size_t number = static_cast<unsigned char>(bytes[0]) + 256 * static_cast<unsigned char>(bytes[1]);
    return AnswerKinds()[number % AnswerKinds().size()];
}

// Three made-up answers for each kind, then the recorded ones, matched to their kind by path. Each
// begins with its kind's index as two bytes, low byte first, as KindOf expects.
static Inputs SampleAnswers()
{
    Inputs answers;
    Chance chance(1);
    for (size_t i = 0; i < AnswerKinds().size(); i++)
        for (int copy = 0; copy < 3; copy++)
            answers.push_back(std::string{static_cast<char>(i), static_cast<char>(i >> 8)} +
                              SampleRecord(*AnswerKinds()[i].fields, chance));
    for (const RecordedAnswer& recorded : RecordedAnswers())
        for (size_t i = 0; i < AnswerKinds().size(); i++)
            if (BaseTask(AnswerKinds()[i].type).Path() == recorded.path)
                answers.push_back(std::string{static_cast<char>(i), static_cast<char>(i >> 8)} + recorded.answer);
    return answers;
}

// KindOf is evaluated before the argument, so bytes too short for a number already end there.
static void ReadAnswer(const std::string& bytes) { KindOf(bytes).read(Packed(std::string_view(bytes).substr(2))); }

// Also does what the answer says, to a player as he begins, and lets a frame pass.
static void ApplyAnswer(const std::string& bytes)
{
    // Made once and kept as packed bytes. Each call reads and applies it again, so that every
    // answer is applied after a fresh load of the beginner.
    static const std::string beginning = [] {
        TestFolder folder;
        return Players(folder.path + "/players").SignUp("nobody").Pack<LoadIndexReceiveParam>();
    }();
    LoadIndexReceiveParam load;
    Packed(beginning).Read(load);
    load.Apply();

    const AnswerKind& kind = KindOf(bytes);
    Packer packer;
    // Builds the whole response around the answer: a map of two entries, the headers with
    // result_code 1 and then the data. The answer's bytes go in raw, since they are packed already
    // and have to arrive unchanged, even if they are damaged.
    packer.Map(2);
    packer.Text("data_headers");
    packer.Raw("\x81\xabresult_code\x01");
    packer.Text("data");
    packer.Raw(std::string_view(bytes).substr(2));
    BaseTask task(kind.type);
    task.Prepare(false, false);
    // The task takes its response as Base64 text, and has to have it before it is delivered.
    task.SetResponseData(ToBase64(packer.bytes));
    kind.deliver(task);
    World::Current().Frame(1.0f / 60);
}

static void ReadEnvelope(const std::string& text)
{
    // The same text goes through two decoders. If the first throws, the second doesn't see it.
    Cryptographer::decode(text);
    Packed answer(Envelope::OpenAnswer(text, UDID));
}

// Handles a list of record types as one reader. Read tries the message as each type in turn, with
// a new record each time, and Samples makes one event for each type.
template <class... Records>
struct MessageKinds {
    static void Read(Packed message)
    {
        auto read = [&]<class Record>(Record record) {
            // Only MessagePackError is swallowed, for each type by itself. Any other exception
            // leaves Read and ends the tries.
            try {
                message.Read(record);
            } catch (const MessagePackError&) {   // another one may fit
            }
        };
        (read(Records()), ...);
    }
    static Inputs Samples()
    {
        Chance chance(1);
        // Braces evaluate their entries from left to right, so the shared `chance` is drawn from
        // in the order of the types.
        return {SocketIOPacket::Event("lobby", ToJsonText(SampleRecord(FieldsOf<Records>(), chance)), 7)...};
    }
};
using Messages =
    MessageKinds<CoopSpeedSettingReceiveParam, CoopLobbyJoinReceiveParam, CoopLobbyLeaveReceiveParam,
                 CoopLobbyPreparedUsersNotifyReceiveParam, CoopLobbyGetReconnectInfoReceiveParam,
                 CoopLobbyConnectNotifyReceiveParam, CoopQuestMulticastPartyReceiveParam,
                 CoopQuestEditBattleOrderReceiveParam, CoopWaveAllReadyReceiveParam, CoopWaveNoticeSkillReceiveParam,
                 CoopResumeNoticeReceiveParam, CoopPartyChatMessageReceiveParam>;

static void ReadMessage(const std::string& text)
{
    SocketIOPacket packet(text);
    // Called for every kind of packet, before those that aren't events are turned away.
    packet.Patience();
    if (packet.kind != SocketIOPacket::EVENT)
        throw std::runtime_error("no message");
    // The content is JSON text, but the records are read from packed bytes.
    std::string packed = PackJsonText(packet.content);
    Messages::Read(Packed(packed));
}

static Inputs SampleEnvelopes()
{
    // One sample for each decoder in ReadEnvelope: a sealed answer, made of an empty map and a map
    // with k = 5, and an encoded text.
    return {Envelope::SealAnswer("\x80", "\x81\xa1k\x05", UDID), Cryptographer::encode("100000001")};
}

static Inputs SamplePartner()
{
    // One JSON object with the keys of several answers, and one address that carries its values in
    // the query.
    return {R"({"__class__": "token", "__links__": {"authorize": {"href": "/a"}, "user": {"href": "/b"}},
                "oauth_token": "x", "oauth_token_secret": "y", "oauth_callback_confirmed": true, "user_id": 5})",
            "https://starloom.invalid/tavernel?oauth_token=1&oauth_verifier=2&user_id=3"};
}

static void ReadPartner(const std::string& text)
{
    TVLLogin login;
    // Added up instead of joined with ||, so that all four readers get the text even after one has
    // accepted it. Only when none does is it turned away.
    int read = login.ParsingResponceRequestToken(text) + login.ParsingResponseAccessToken(text) +
               login.ParsingResponseGetUserInfo(text) + login.ParsingAuthorizeResponce(text);
    if (read == 0)
        throw std::runtime_error("no answer of the partner");
}

// Each entry joins a name, the maker of its samples and the reader that takes them. "answers" and
// "applied" share their samples: one only decodes them, the other also carries them out.
std::vector<DamagedReader> AnswerReaders()
{
    return {
        {"answers", SampleAnswers, ReadAnswer},
        {"applied", SampleAnswers, ApplyAnswer},
        {"envelopes", SampleEnvelopes, ReadEnvelope},
        {"messages", Messages::Samples, ReadMessage},
        {"partner", SamplePartner, ReadPartner},
    };
}
