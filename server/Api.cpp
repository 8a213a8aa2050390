/*
 * Takes a request to its sealed answer. Answer finds the player, and Decide opens the request,
 * looks up the function for its path and runs it inside a database transaction, which is committed
 * on success and rolled back on any exception. The headers are packed after that and sealed
 * together with the data. AnswerFor runs the same functions without the sealing and the checks.
 * The public methods that use the players hold one mutex, since they share the database.
 */
#include "server/Api.h"

#include "core/util/CryptAES.h"
#include "core/util/Cryptographer.h"
#include "engine/base/Base64.h"
#include "engine/base/Log.h"
#include "network/Envelope.h"
#include "network/QuendoNetworkDefine.h"
#include "server/Arena.h"
#include "server/ClanBattle.h"
#include "server/ClanChatBook.h"
#include "server/ClanHelpEquipment.h"
#include "server/Clans.h"
#include "server/Guests.h"
#include "server/People.h"
#include "server/Raid.h"
#include "server/Votes.h"

using namespace QuendoNetworkDefine;

static constexpr int REQUEST_NOT_UNDERSTOOD = 218;
static constexpr int RETURN_TO_TITLE = 3, CLOSE_ONLY = 6, NO_MESSAGE = 8;   // what the game does then

// Goes out with each sealed answer, also with a refusal; the code in it tells the client which of
// the two it got.
struct AnswerHeaders {
    void Fields(FieldList& list);
    int resultCode, viewerId, shortUdid;
    std::string udid, sid;
    int64_t servertime;
};
FIELDS(AnswerHeaders, resultCode, viewerId, shortUdid, udid, sid, Named("servertime", servertime))

struct ErrorAnswer {
    struct Error {
        void Fields(FieldList& list);
        int status;
        std::string title, message;
    };
    void Fields(FieldList& list);
    Error serverError;
};
FIELDS(ErrorAnswer::Error, status, title, message)
FIELDS(ErrorAnswer, serverError)

Api::Api(const std::string& playersFile, PaymentStore& store, Lobbies& lobbies)
    : players(playersFile), store(store), lobbies(lobbies)
{
    // The tables are made before any function is registered. The include then calls one Add
    // function for each name in Answers.inc, so a new feature needs its line there.
    Clans::MakeTables(players.database);
    ClanChatBook::MakeTables(players.database);
    EquipmentRequests::MakeTables(players.database);
    Guests::MakeTables(players.database);
    Arena::MakeTables(players.database);
    ClanBattle::MakeTables(players.database);
    Raid::MakeTables(players.database);
    Votes::MakeTables(players.database);
    OutsideAccounts::MakeTables(players.database);
#define ANSWERS(Name) Add##Name##Answers(*this);
#include "server/Answers.inc"
}

void Api::BeginWith(const std::string& key, const std::string& value)
{
    std::lock_guard guard(lock);
    players.BeginWith(key, value);
}

List<OutsideAccounts::Account> Api::AccountsAt(OutsideAccounts::ACCOUNT_TYPE service)
{
    std::lock_guard guard(lock);
    return OutsideAccounts(players.database).At(service);
}

std::string Api::SignIn(OutsideAccounts::ACCOUNT_TYPE service, const std::string& accountId, int64_t time)
{
    std::lock_guard guard(lock);
    return OutsideAccounts(players.database).SignIn(service, accountId, time);
}

std::string Api::Answer(const Request& request, const Downloads& downloads, int64_t time,
                        const std::optional<Fault>& fault)
{
    std::lock_guard guard(lock);
    Visit visit{{}, players, downloads, store, lobbies, time};
    FindPlayer(request, visit);
    if (visit.player.udid.empty()) {
        Log::Warning("server: " + request.path + " was asked by a device that never signed up here");
        return "";
    }

    // A fault with a code takes the place of the answer: Decide isn't called, and nothing changes
    // for the player. One without a code leaves the request to be answered as usual.
    int resultCode = fault ? fault->code : 0;
    std::string data = resultCode ? fault->data : Decide(request, visit, resultCode);

    const Player& player = visit.player;
    // Filled after Decide, so that the client is told of the player as the request has left him.
    AnswerHeaders headers{resultCode, player.viewerId, player.shortUdid, player.udid, player.sid, time};
    Packer packer;
    bool hasVersion = !visit.requiredResVer.empty();
    // The size of a map comes before its entries, so the optional one must be known by now: 6
    // headers, or 7 with required_res_ver.
    packer.Map(static_cast<int>(FieldsOf<AnswerHeaders>().fields.size()) + hasVersion);
    packer.Fields(FieldsOf<AnswerHeaders>(), &headers);
    if (hasVersion) {
        packer.Text("required_res_ver");
        packer.Text(visit.requiredResVer);
    }
    // The client opens answers with its udid. A fresh key for a wrong answer means that it can't
    // read this one.
    std::string key = fault && fault->isWrong ? Cryptographer::generateGuid() : player.udid;
    return Envelope::SealAnswer(packer.bytes, data, key);
}

// An unknown path throws from at(), and a refusal goes on to the caller, as nothing turns it into
// an answer here.
std::string Api::AnswerFor(int viewerId, const std::string& path, const std::string& packed, const Downloads& downloads,
                           int64_t time, bool isKept)
{
    std::lock_guard guard(lock);
    People::MoveIn(players.database);
    // Rolls back on each way out, also when the function throws. For a call that is kept the
    // pointer is null and nothing is undone.
    struct Undo {
        DBProxy* database;
        ~Undo()
        {
            if (database)
                database->Rollback();
        }
    } undo{isKept ? nullptr : &players.database};
    if (!isKept)
        players.database.Begin();
    auto player = players.FindByViewerId(viewerId);
    if (!player)
        throw std::invalid_argument("there is no player " + std::to_string(viewerId));
    Visit visit{*player, players, downloads, store, lobbies, time};
    return answers.at(path)(visit, Packed(packed));
}

// Only the first two requests bring the udid itself.
void Api::FindPlayer(const Request& request, Visit& visit)
{
    // A device with a UDID that nobody knows keeps it in an otherwise empty player, so that its
    // first request can be opened and answered. Without a UDID the short one must lead to a known
    // player, or the udid stays empty and Answer gives up.
    std::string udid = Cryptographer::decode(request.header("UDID"));
    std::string shortUdid = Cryptographer::decode(request.header("SHORT-UDID"));
    visit.player.udid = udid;
    if (auto known = udid.empty() ? players.FindByShortUdid(std::atoi(shortUdid.c_str())) : players.FindByUdid(udid))
        visit.player = *known;
}

// Answers the packed request. It must come from the player himself, as he sent it.
std::string Api::Open(const Request& request, const Player& player) const
{
    // The viewer id is encrypted once more inside the encrypted body, as Base64. Whatever goes
    // wrong in opening either of them ends in the same refusal.
    std::string packed, stated;
    try {
        packed = CryptAES::decrypt(request.body, player.udid);
        stated = CryptAES::decrypt(FromBase64(Packed(packed)["viewer_id"].ToText()).value_or(""), player.udid);
    } catch (const std::exception& error) {
        throw Refusal(REQUEST_NOT_UNDERSTOOD, error.what());
    }
    int viewerId = std::atoi(stated.c_str());
    // The hash covers the udid, the path, the body and the viewer id, so none of them can differ
    // from what the client hashed.
    if (request.header("PARAM") != Envelope::HashOfRequest(player.udid, request.path, packed, viewerId))
        throw Refusal(REQUEST_NOT_UNDERSTOOD, "the request was changed on its way");

    // A client that starts has no session yet, or only what it knows of itself. That may be old: another device has
    // taken over its player. The last check tells it who plays on it now.
    bool isCheck = request.path.starts_with("/check/");
    std::string sid = request.header("SID");
    // A client without a session sends the hash of its viewer id and udid, later ones the hash of
    // the sid given to it. After another device has taken over, the stated id may differ from the
    // player's; while starting, that is accepted only for paths under /check/ or with a UDID
    // header.
    bool isStart = sid == Cryptographer::MakeMd5(stated + player.udid);
    bool isPlayer = viewerId == player.viewerId || request.header("UDID") != "" || (isStart && isCheck);
    if (!isPlayer || (!isStart && sid != Cryptographer::MakeMd5(player.sid)))
        throw Refusal(API_RESULT_SESSION_ERROR, "You have signed in elsewhere.");
    return packed;
}

std::string Api::Decide(const Request& request, Visit& visit, int& resultCode)
{
    // The rollback only restores the database. The player in memory needs this copy, because
    // Answer fills the headers from him after a refusal, too.
    const Player before = visit.player;
    auto refuse = [&](int code, const std::string& reason, int act) {
        players.database.Rollback();
        visit.player = before;
        visit.requiredResVer.clear();
        resultCode = code;
        Log::Warning("server: refused " + request.path + ": " + reason);
        return Pack(ErrorAnswer{{act, "Sorry", reason}});
    };
    // Begins before Open, so that a request which can't be opened has a transaction to roll back
    // as well.
    players.database.Begin();
    try {
        std::string packed = Open(request, visit.player);
        // Cuts off the leading slash: "/load/index" is registered as "load/index".
        auto answer = answers.find(request.path.substr(1));
        if (answer == answers.end())
            throw Refusal("This server can't answer \"" + request.path + "\" yet.");
        std::string data = answer->second(visit, Packed(packed));
        // A failed commit throws, so the finished answer is dropped and the client never hears of
        // a success that wasn't stored.
        if (!players.database.Commit())
            throw DatabaseError("the player can't be saved: " + players.database.LastError());
        // Must follow the commit: a checkpoint moves only committed changes from SQLite's
        // write-ahead log into the database file.
        if (visit.mustOutlastPowerCuts)
            players.database.Exec("PRAGMA wal_checkpoint;");
        resultCode = visit.resultCode;
        return data;
    } catch (const Refusal& refusal) {
        // A lost session sends the player to the title, as does any other exception below. Other
        // refusals leave him where he is, with a message unless the screen tells him itself.
        // Refusal has to be caught first, as it is a std::exception, too.
        bool isOver = refusal.code == API_RESULT_SESSION_ERROR;
        return refuse(refusal.code, refusal.what(),
                      isOver ? RETURN_TO_TITLE : refusal.isSilent ? NO_MESSAGE : CLOSE_ONLY);
    } catch (const std::exception& error) {
        return refuse(RESULT_CODE_SERVER_ERROR, error.what(), RETURN_TO_TITLE);
    }
}
