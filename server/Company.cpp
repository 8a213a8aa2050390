#include "server/Company.h"

#include "data/UnitData.h"
#include "data/UnitDataForView.h"
#include "server/Lobbies.h"
#include "server/People.h"

#include <sstream>

using enum eSocketResponseUri;

struct Belongings {
    void Fields(FieldList& list);
    List<Shared<UnitData>> unitList;
};
FIELDS(Belongings, unitList)

static LobbyMember FindPerson(int viewerId, const std::string& playersFile)
{
    Players players(playersFile);
    People::MoveIn(players.database);
    auto player = players.FindByViewerId(viewerId);
    if (!player)
        throw std::invalid_argument("there is no player " + std::to_string(viewerId));
    People::Portrait portrait = People::PortraitOf(*player);
    LobbyMember person;
    person.favorite = portrait.favorite;
    person.user = {viewerId, portrait.user.TeamLevel, MakeShared<NodeFavoriteUnitInfo>(), portrait.user.UserName, 0};
    person.user.FavoriteUnit->UnitId = portrait.favorite->Id;
    person.user.FavoriteUnit->UnitRarity = portrait.favorite->UnitRarity;
    person.user.FavoriteUnit->PromotionLevel = portrait.favorite->PromotionLevel;
    person.party.ViewerId = viewerId;
    for (const Shared<UnitData>& unit : player->Read<Belongings>().unitList)
        person.party.Party.Add(
            {unit->Id, unit->UnitLevel, unit->Power, unit->UnitRarity, unit->PromotionLevel, NodeSkinData()});
    return person;
}

static void Enter(Lobby& lobby, const LobbyMember& person, int64_t time)
{
    int viewerId = person.user.ViewerId;
    lobby.Expect(person);
    lobby.Connect(viewerId, 0, [](const char*, const std::string&) {});
    lobby.Admit(viewerId);
    lobby.Hear(viewerId, "{\"uri\":" + std::to_string(static_cast<int>(COOP_LOBBY_JOIN)) + "}", time);
}

static void Speak(Lobby& lobby, int viewerId, const std::string& text, int64_t time)
{
    bool isStamp = text.find_first_not_of("0123456789") == text.npos;
    lobby.chat.Add({viewerId, lobby.chat.Count() + 1,
                    isStamp ? eCoopChatMessageType::STAMP : eCoopChatMessageType::MESSAGE, text, time});
}

void OrderCompany(const std::string& order, Lobbies& lobbies, const std::string& playersFile, int64_t time)
{
    constexpr int RESUME_TIMEOUT = 60;
    std::istringstream words(order);
    int number = 0;
    std::string what, rest;
    words >> number >> what;
    std::getline(words >> std::ws, rest);
    LobbyMember person = FindPerson(People::FIRST_VIEWER_ID + number - 1, playersFile);
    int viewerId = person.user.ViewerId;

    std::lock_guard guard(lobbies.lock);
    lobbies.PassTime(time);
    if (what == "opens") {
        int id = ++lobbies.lastId;
        Lobby::Rules rules{.questId = std::stoi(rest), .scope = eCoopLobbyScope::ALL, .comment = "Everybody is welcome!"};
        lobbies.all.try_emplace(id, id, rules, person, time, RESUME_TIMEOUT);
    }
    if (lobbies.all.empty())
        throw std::invalid_argument("there is no lobby");
    Lobby& lobby = lobbies.all.rbegin()->second;
    auto tell = [&](eSocketRequestUri uri, const std::string& more = "") {
        lobby.Hear(viewerId, "{\"uri\":" + std::to_string(static_cast<int>(uri)) + more + "}", time);
    };
    if (what == "opens" || what == "joins")
        Enter(lobby, person, time);
    else if (what == "is" && rest == "ready")
        tell(COOP_WAVE_READY, ",\"ready_state\":0,\"frame\":0");
    else if (what == "waits")
        tell(COOP_WAVE_CANCEL_READY);
    else if (what == "says")
        Speak(lobby, viewerId, rest, time);
    else if (what == "leaves")
        tell(lobby.hostId == viewerId ? COOP_LOBBY_BREAKUP : COOP_LOBBY_LEAVE);
    else
        throw std::invalid_argument("nobody in a lobby can do this: " + order);
}
