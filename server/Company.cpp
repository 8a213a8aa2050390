/*
 * Lets players whom nobody plays take part in coop lobbies, by orders in words. OrderCompany
 * splits an order and hands it to a Companion, who goes the way of a real client: requests through
 * the Api, messages straight to the lobby. Once a quest runs, FightAlong answers for them whatever
 * the lobby waits for. The lobbies are shared, so a Companion touches them only under their lock,
 * and lets go of it before he asks the Api.
 */
#include "server/Company.h"

#include "modes/coop/session/CoopRequests.h"
#include "server/Api.h"
#include "server/CoopQuest.h"
#include "server/Lobbies.h"
#include "server/People.h"

#include <sstream>

namespace {

// The connection of those without a client. FightAlong knows them by it.
constexpr int NO_SOCKET = 0;

// What is added must be empty or begin with a comma: for a uri of 5, ,"frame":0 gives
// {"uri":5,"frame":0}.
std::string Message(eSocketRequestUri uri, const std::string& more)
{
    return "{\"uri\":" + std::to_string(static_cast<int>(uri)) + more + "}";
}

// Made for a single order. It holds references, so it mustn't outlive the call.
struct Companion {
    int viewerId;
    Api& api;
    Lobbies& lobbies;
    const Downloads& downloads;
    int64_t time;

    template <class Request>
    void Ask(const std::string& path, const Request& request)
    {
        api.AnswerFor(viewerId, path, Pack(request), downloads, time);
    }

    // The newest one
    Lobby& Place() const
    {
        // Takes no lock, so whoever calls must hold it, and for as long as he uses the lobby.
        // Without this check an empty map would be read past its end.
        if (lobbies.all.empty())
            throw std::invalid_argument("there is no lobby");
        return lobbies.all.rbegin()->second;
    }
    // Takes the lock itself, so Enter and Say call it before they hold it.
    int PlaceId() const
    {
        std::lock_guard guard(lobbies.lock);
        return Place().id;
    }

    // Locks too, which is why Leave and Help close their own block before they call it.
    void Tell(eSocketRequestUri uri, const std::string& more = "") const
    {
        std::lock_guard guard(lobbies.lock);
        Place().Hear(viewerId, Message(uri, more), time);
    }

    // The order is that of a client: check, connect, prepare, and then the message that he joins.
    void Enter()
    {
        int id = PlaceId();
        Ask("cooperation/connection_check", ConnectionCheckPostParam{id});
        PrepareForJoinPostParam request{.lobbyId = id, .type = 0, .expectedSearchScope = 0, .isSns = 0};
        {
            std::lock_guard guard(lobbies.lock);
            Lobby& lobby = Place();
            // What the lobby says to him goes nowhere, but there has to be a function, for
            // FightAlong passes over members without one.
            lobby.Connect(viewerId, NO_SOCKET, [](const char*, const std::string&) {});
            // Whether he is the host and how far the lobby is open are read under the lock. The
            // request goes out after it is released.
            request.type = static_cast<int>(lobby.hostId == viewerId ? eCoopUserType::HOST : eCoopUserType::GUEST);
            request.expectedSearchScope = static_cast<int>(lobby.rules.scope);
        }
        Ask("cooperation/prepare_for_join", request);
        Tell(eSocketRequestUri::COOP_LOBBY_JOIN);
    }

    // The lobby just created is the newest one, so Enter finds it by itself.
    void Open(int questId, eCoopLobbyScope scope)
    {
        CreateLobbyPostParam request{};
        request.questId = questId;
        request.searchScope = static_cast<int>(scope);
        request.comment = "Everybody is welcome!";
        Ask("cooperation/create_lobby", request);
        Enter();
    }

    void Say(const std::string& text)
    {
        // Nothing but digits is a stamp: 1023 is one, while 10 more is a message.
        bool isStamp = text.find_first_not_of("0123456789") == text.npos;
        Ask("cooperation/lobby_chat",
            LobbyChatPostParam{PlaceId(),
                               static_cast<int>(isStamp ? eCoopChatMessageType::STAMP : eCoopChatMessageType::MESSAGE), text});
    }

    void Leave() const
    {
        // A host breaks the lobby up by leaving; others just go.
        bool isHost;
        {
            std::lock_guard guard(lobbies.lock);
            isHost = Place().hostId == viewerId;
        }
        Tell(isHost ? eSocketRequestUri::COOP_LOBBY_BREAKUP : eSocketRequestUri::COOP_LOBBY_LEAVE);
    }

    // The first of his party whom it hasn't seen yet
    void Help() const
    {
        // 0 as long as none is found, so the first fit stays and later ones don't replace it. He
        // must be in the lobby, with its quest begun.
        int unitId = 0;
        {
            std::lock_guard guard(lobbies.lock);
            for (const CoopAvatarUnitInfo& unit : Place().Find(viewerId)->party.Party)
                if (!unitId && !Place().quest->HasHelped(viewerId, unit.UnitId))
                    unitId = unit.UnitId;
        }
        Tell(eSocketRequestUri::COOP_WAVE_NOTICE_SKILL,
             Format(",\"unit_id\":{0},\"unit_owner_id\":{1}", unitId, viewerId));
    }

    // The connection breaks without a word, whereas Leave tells the lobby.
    void Vanish() const
    {
        std::lock_guard guard(lobbies.lock);
        Place().Disconnect(viewerId, 0, time);
    }
};

}

// Once they have set out they do what everybody waits for. Their battles are as far as the players'.
static void FightAlong(Lobby& lobby, int64_t now)
{
    // The numbers are gathered first, for Hear changes the lobby while the company is gone
    // through.
    std::vector<int> company;
    for (const LobbyMember* member : lobby.Members())
        if (member->say && member->connection == NO_SOCKET)
            company.push_back(member->user.ViewerId);
    for (int viewerId : company) {
        // Asked anew for each, as the one before may have been the last to be waited for, and the
        // lobby has then moved on.
        eCoopWaveReadyState awaited = lobby.Awaited();
        bool isReport = awaited == eCoopWaveReadyState::QUEST_START || awaited == eCoopWaveReadyState::WAVE_DECIDE;
        if (isReport && lobby.IsAdmin(viewerId))
            continue;
        // Copied before anything is heard, so that the answer below names the skill that was in
        // sync at this point.
        const CoopSkillRecordInfo skill = lobby.SkillInSync();
        // Who is ready for this state already isn't made to say it twice.
        if (awaited != eCoopWaveReadyState::INVALID_VALUE && lobby.Find(viewerId)->readyFor != awaited)
            lobby.Hear(viewerId, Message(eSocketRequestUri::COOP_WAVE_READY,
                                         Format(",\"ready_state\":{0},\"frame\":0", static_cast<int>(awaited))), now);
        if (skill.UnitId && !lobby.HasAnsweredSkill(viewerId))
            lobby.Hear(viewerId, Message(eSocketRequestUri::COOP_WAVE_SEND_SKILL_FRAME,
                                         Format(",\"unit_id\":{0},\"unit_owner_id\":{1},\"frame\":0", skill.UnitId,
                                                skill.UnitOwnerId)), now);
    }
}

// An order is a number, a word and the rest: 3 says hello there makes the viewer FIRST_VIEWER_ID +
// 2 say hello there. Without a number the word stays empty, and the order ends in the exception
// below.
void OrderCompany(const std::string& order, Api& api, Lobbies& lobbies, const Downloads& downloads, int64_t time)
{
    lobbies.fightAlong = &FightAlong;
    std::istringstream words(order);
    int number = 0;
    std::string what, rest;
    words >> number >> what;
    std::getline(words >> std::ws, rest);
    Companion companion{People::FIRST_VIEWER_ID + number - 1, api, lobbies, downloads, time};
    // For the orders of two words, such as is ready. The other orders are told by their first word
    // alone.
    std::string all = what + " " + rest;
    if (what == "opens")
        companion.Open(std::stoi(rest), eCoopLobbyScope::ALL);
    else if (what == "invites")
        companion.Open(std::stoi(rest), eCoopLobbyScope::CLAN);
    else if (what == "joins")
        companion.Enter();
    else if (what == "says")
        companion.Say(rest);
    else if (what == "leaves")
        companion.Leave();
    else if (what == "helps")
        companion.Help();
    else if (what == "waits")
        companion.Tell(eSocketRequestUri::COOP_WAVE_CANCEL_READY);
    else if (all == "is ready")
        companion.Tell(eSocketRequestUri::COOP_WAVE_READY, ",\"ready_state\":0,\"frame\":0");
    else if (all == "is lost")
        companion.Vanish();
    else
        throw std::invalid_argument("nobody in a lobby can do this: " + order);
}
