// Co-op quests: who looks for company, and who may come. What the members of a lobby tell each other goes through their
// session (SessionServer.h).
#include "data/DeckRecords.h"
#include "data/QuestRecords.h"
#include "data/UnitDataForView.h"
#include "data/ePartyType.h"
#include "engine/text/Unicode.h"
#include "modes/coop/session/CoopRequests.h"
#include "player/InitSettingParameter.h"
#include "server/ChatWords.h"
#include "server/ClanChatBook.h"
#include "server/Clans.h"
#include "server/CoopHall.h"
#include "server/CoopPlayer.h"
#include "server/People.h"
#include "server/UnitBook.h"

#include <sstream>

// A unit without a skin keeps the default skin ids, for SkinData may be null.
static NodeFavoriteUnitInfo FavoriteOf(const UnitDataForView& unit)
{
    NodeFavoriteUnitInfo favorite{unit.Id, unit.UnitRarity, unit.PromotionLevel, {}};
    if (unit.SkinData)
        favorite.SkinData = {unit.SkinData->IconSkinId, unit.SkinData->SdSkinId, unit.SkinData->MotionId};
    return favorite;
}

// Party() hands out copies that already carry the bonus of the stories, and the power is reckoned
// from these copies, not from the units in unitList.
static CoopAvatarInfo PartyOf(const CoopPlayer& player)
{
    CoopAvatarInfo party{player.viewerId, {}};
    UnitBook book;
    for (const UnitData& unit : player.Party().UnitList) {
        CoopAvatarUnitInfo told{unit.Id, unit.UnitLevel, book.PowerOf(unit), unit.UnitRarity, unit.PromotionLevel, {}};
        if (unit.SkinData)
            told.SkinData = {unit.SkinData->IconSkinId, unit.SkinData->SdSkinId, unit.SkinData->MotionId};
        party.Party.Add(told);
    }
    return party;
}

// What the lobby keeps of a player is a picture of this moment. A later change of his party gets
// there through TakeParty, but name, level and favorite stay as they are here. If no unit has the
// id of his favorite, both forms of it stay unset, so readers must expect that.
static LobbyMember MemberOf(const CoopPlayer& player)
{
    LobbyMember member;
    member.user.ViewerId = player.viewerId;
    member.user.TeamLevel = player.userInfo.TeamLevel;
    member.user.UserName = player.userInfo.UserName;
    for (const Shared<UnitData>& unit : player.unitList)
        if (unit->Id == player.userInfo.FavoriteUnitId) {
            // Both forms come from the same view, so the one for the session and the one for the
            // lists can't differ.
            member.favorite = unit->CreateUnitDataForView();
            member.user.FavoriteUnit = MakeShared<NodeFavoriteUnitInfo>(FavoriteOf(*member.favorite));
        }
    member.party = PartyOf(player);
    return member;
}

// Replaces only the party in the picture that MemberOf made. The hall holds the lock through the
// whole loop, so no lobby comes or goes meanwhile.
void Lobbies::TakeParty(Visit& visit)
{
    CoopHall hall(visit);
    // ExpectPlayer doesn't take anybody out of other lobbies, so he may be found in several, and
    // the loop goes on after the first.
    for (auto& [id, lobby] : visit.lobbies.all)
        if (lobby.Find(visit.player.viewerId))
            lobby.Change(PartyOf(CoopPlayer(visit.player)));
}

// The clan hears of it. The post keeps what must be told when the lobby is long gone.
static void Announce(Visit& visit, int lobbyId, const Lobby::Rules& rules)
{
    // The post is three numbers with spaces between. Lobby 7 for quest 41001001 from level 20 on
    // becomes "7 41001001 20". Describe reads them in this order, so both must change together.
    // Lobbies of another scope post nothing.
    if (rules.scope == eCoopLobbyScope::CLAN)
        ClanChatBook(visit, rules.clanId)
            .Post(visit.player.viewerId, eClanChatMessageType::COOP,
                  Format("{0} {1} {2}", lobbyId, rules.questId, rules.levelLimit));
}

// Turns the posts of Announce back into lobbies for the clan chat. Posts of other types are left
// out, so the result can be shorter than the list given, but the order stays. Whether a lobby
// still waits is worked out anew each time, for the post itself never learns of it.
List<CooperationData> Lobbies::Describe(Visit& visit, const List<ChatMessageInfo>& posts)
{
    CoopHall hall(visit);
    List<CooperationData> described;
    for (const ChatMessageInfo& post : posts) {
        if (post.MessageType != eClanChatMessageType::COOP)
            continue;
        CooperationData data;
        std::istringstream(post.Message) >> data.LobbyId >> data.QuestId >> data.LevelLimit;
        data.MessageId = post.MessageId;
        data.CreateTime = post.CreateTime;
        data.AcceptQuestTime = Lobby::OPEN_SECONDS;
        // Numbers begin anew with the server, so the time must fit, too.
        const Lobby* lobby = visit.lobbies.Find(data.LobbyId);
        // If lobby 7 was posted at time 1000 and, after a new start, another lobby 7 was opened at
        // 5000, the old post mustn't point to the new one. This needs the post and its lobby to
        // carry exactly the same time. The null check must come first, for most posts outlive
        // their lobby.
        data.IsStandby = lobby && lobby->createTime == post.CreateTime && lobby->IsWaiting() && !lobby->IsFull();
        described.Add(data);
    }
    return described;
}

// Reads only the player, so it takes no lock on the lobbies. The ticket is told of even if he has
// none, with a stock of 0.
static GetCoopUserInfoReceiveParam TellPlayer(Visit& visit, const GetCoopUserInfoPostParam&)
{
    CoopPlayer player(visit.player);
    GetCoopUserInfoReceiveParam answer;
    answer.ClearedQuest = player.coopRecord.cleared;
    answer.TicketInfo = MakeShared<InventoryInfo>();
    answer.TicketInfo->Id = CoopPlayer::TICKET;
    answer.TicketInfo->Type = eInventoryType::Item;
    answer.TicketInfo->Stock = player.Tickets();
    answer.ChallengeCount = player.ChallengesLeft(visit.time);
    return answer;
}

// Asked both when a lobby is opened and when a player is about to join one. ChallengesLeft never
// goes below 0, so comparing with 0 is enough.
static void RequireChallenge(const CoopPlayer& player, int64_t now)
{
    if (player.ChallengesLeft(now) == 0)
        throw Refusal("You have won enough for today.");
}

// A quest is open if the master data knows it, the player's level reaches its limit and he has
// cleared the quests that unlock it. An unknown quest gets the same answer as a locked one.
static void RequireQuest(int questId, const CoopPlayer& player)
{
    MasterBook book;
    Query quest = book.master.Query("SELECT limit_team_level, unlock_quest_id_1, unlock_quest_id_2 FROM "
                                    "cooperation_quest_data WHERE quest_id = " + std::to_string(questId));
    // Step must come first, as there are no columns to read without a row. With a limit of 30,
    // level 30 will do and 29 won't.
    if (!quest.Step() || quest.GetInt(0) > player.userInfo.TeamLevel)
        throw Refusal("This quest isn't open for you yet.");
    // These are the two unlocking quests, and 0 stands for none. They are looked up in questList,
    // not in the wins that coopRecord counts. Both must be cleared, so the first one missing ends
    // it.
    for (int column : {1, 2}) {
        bool isCleared = quest.GetInt(column) == 0;
        for (const UserQuestInfo& known : player.questList)
            isCleared |= known.QuestId == quest.GetInt(column) && known.ClearFlg > 0;
        if (!isCleared)
            throw Refusal("This quest isn't open for you yet.");
    }
}

// A code has four digits. Without one nobody finds a lobby that asks for it.
static Lobby::Rules RulesOf(Visit& visit, int questId, int levelLimit, int scope, const std::string& comment,
                            const std::string& code)
{
    // The scope is cast just as it came from the client, and its range is checked only below, so
    // nothing may act on it before. The clan is noted for every scope, also when it is 0.
    Lobby::Rules rules{questId, levelLimit, static_cast<eCoopLobbyScope>(scope),
                       Clans(visit).ClanOf(visit.player.viewerId), comment, code};
    using enum eCoopLobbyScope;
    // The code stays text, so "0042" is good and isn't the same as "42", which is too short.
    // "12a4" fails for its letter.
    bool isCode = code.size() == CoopDefine::SEARCH_CODE_LIMIT && code.find_first_not_of("0123456789") == code.npos;
    // The range check rests on ALL being the lowest and NOT_COLLECT the highest value of the enum,
    // so a new scope must go between them. An empty code is fine for any scope but PRIVATE.
    if (rules.scope < ALL || rules.scope > NOT_COLLECT || levelLimit < 0 || (!code.empty() && !isCode) ||
        (rules.scope == PRIVATE && !isCode))
        throw Refusal("Such a lobby can't be opened.");
    if (rules.scope == CLAN && !rules.clanId)
        throw Refusal("You are in no clan.");
    // Counted in UTF-16 units, not in bytes: an accented letter of two bytes counts once, while
    // most emoji count twice.
    if (Utf16Length(comment) > CoopDefine::COMMENT_LIMIT)
        throw Refusal("This comment is too long.");
    Clans::RequirePlainText(comment);
    return rules;
}

// All that can be refused is refused before the lock is taken and before the older lobby is
// closed, so a failed attempt costs the host nothing. The ticket is only looked for here, not
// taken.
static CreateLobbyReceiveParam OpenLobby(Visit& visit, const CreateLobbyPostParam& request)
{
    CoopPlayer player(visit.player);
    RequireQuest(request.questId, player);
    RequireChallenge(player, visit.time);
    if (player.Tickets() == 0)
        throw Refusal("You need a ticket to invite others.");
    Lobby::Rules rules = RulesOf(visit, request.questId, request.levelLimit, request.searchScope, request.comment,
                                 request.lobbySearchCode);
    LobbyMember host = MemberOf(player);
    CoopHall hall(visit);
    // A lobby of his that has begun to fight isn't touched, only one that still waits.
    for (auto& [id, lobby] : visit.lobbies.all)   // nobody has two
        if (lobby.hostId == visit.player.viewerId && lobby.IsWaiting())
            lobby.Close();
    // Counted up under the lock, so two visits can't get the same number.
    int id = ++visit.lobbies.lastId;
    // The first id is the key of the map, the second goes to the lobby itself. The timeout comes
    // from the host's settings and holds for all who join.
    visit.lobbies.all.try_emplace(id, id, rules, host, visit.time, player.iniSetting.CoopSetting->ResumeTimeout);
    // Comes after the lobby is in the map and while the lock is held, so whoever reads the post
    // and asks Describe finds the lobby.
    Announce(visit, id, rules);
    return {{}, id, visit.time, Lobby::OPEN_SECONDS, MakeShared<NodeSetInfo>(visit.lobbies.node)};
}

// The host may change all rules but the quest, which is handed on from the old ones. The clan
// isn't told again.
static void ChangeLobby(Visit& visit, const UpdateLobbyInfoPostParam& request)
{
    CoopHall hall(visit);
    Lobby& lobby = hall.FindWaiting(request.lobbyId);
    if (lobby.hostId != visit.player.viewerId)
        throw Refusal("Only the host may change this.");
    // RulesOf throws before anything is assigned, so after a refusal the old rules hold unchanged.
    lobby.rules = RulesOf(visit, lobby.rules.questId, request.levelLimit, request.searchScope, request.comment,
                          request.lobbySearchCode);
}

// Decides what a search shows, not who may come in; AdmitPlayer does that.
static bool CanBeFound(const Lobby& lobby, int questId, const std::string& code, int clanId)
{
    if (!lobby.IsWaiting() || lobby.IsFull() || lobby.Members().empty() || lobby.rules.questId != questId)
        return false;
    // An open lobby with the code 1234 is found by an empty search and by 1234, but not by 4321. A
    // private one needs the exact code, and as RulesOf never lets it have an empty one, an empty
    // search can't find it. NOT_COLLECT falls to the default and is in no list.
    switch (lobby.rules.scope) {
    case eCoopLobbyScope::ALL: return code.empty() || code == lobby.rules.searchCode;
    case eCoopLobbyScope::CLAN: return lobby.rules.clanId == clanId && (code.empty() || code == lobby.rules.searchCode);
    case eCoopLobbyScope::PRIVATE: return code == lobby.rules.searchCode;
    default: return false;
    }
}

static LobbyListReceiveParam FindLobbies(Visit& visit, const LobbyListPostParam& request)
{
    int clanId = Clans(visit).ClanOf(visit.player.viewerId);
    CoopHall hall(visit);
    LobbyListReceiveParam answer;
    for (const auto& [id, lobby] : visit.lobbies.all) {
        if (!CanBeFound(lobby, request.questId, request.lobbySearchCode, clanId))
            continue;
        ListedLobbyInfo told;
        told.LobbyId = id;
        told.QuestId = lobby.rules.questId;
        told.LobbyComment = lobby.rules.comment;
        told.HostName = lobby.Find(lobby.hostId)->user.UserName;
        told.CreateTime = lobby.createTime;
        told.SearchScope = static_cast<int>(lobby.rules.scope);
        // The three lists go in step: the same index means the same member in each. So even a
        // missing favorite must be added, or the others would shift.
        for (const LobbyMember* member : lobby.Members()) {
            told.FavoriteUnits.Add(member->favorite);
            told.ViewerIds.Add(member->user.ViewerId);
            told.TeamLevels.Add(member->user.TeamLevel);
        }
        answer.LobbyList.Add(told);
    }
    return answer;
}

// Tells of any lobby that waits, even a full one. Level, clan and room are looked at in
// AdmitPlayer.
static GetLobbyInfoReceiveParam TellLobby(Visit& visit, const GetLobbyInfoPostParam& request)
{
    CoopHall hall(visit);
    const Lobby& lobby = hall.FindWaiting(request.lobbyId);
    GetLobbyInfoReceiveParam answer;
    answer.LobbyInfo = MakeShared<LobbyInfo>();
    LobbyInfo& told = *answer.LobbyInfo;
    told.LobbyId = lobby.id;
    told.QuestId = lobby.rules.questId;
    told.LobbyComment = lobby.rules.comment;
    told.LevelLimit = lobby.rules.levelLimit;
    told.HostName = lobby.Find(lobby.hostId)->user.UserName;
    told.CreateTime = lobby.createTime;
    told.NodeServer = MakeShared<NodeSetInfo>(visit.lobbies.node);
    told.SearchScope = static_cast<int>(lobby.rules.scope);
    for (const LobbyMember* member : lobby.Members())
        told.Members.Add({member->user.TeamLevel, member->user.ViewerId, member->user.UserName, member->user.Type,
                          member->favorite});
    return answer;
}

static GetNodeInfoReceiveParam TellNode(Visit& visit, const GetNodeInfoPostParam& request)
{
    CoopHall hall(visit);
    // Called only for its refusal when the lobby is gone. Unlike FindWaiting it lets a lobby pass
    // that is fighting already, so a member can ask for the node during the battle, too.
    hall.Find(request.lobbyId);
    return {{}, MakeShared<NodeSetInfo>(visit.lobbies.node)};
}

// From here on the lobby expects his session.
static void ExpectPlayer(Visit& visit, const ConnectionCheckPostParam& request)
{
    // The first of two steps into a lobby: this one puts him on its list, and AdmitPlayer lets in
    // only who is on it. Level, clan and room wait for the second step; here it matters only that
    // he has a challenge left.
    CoopPlayer player(visit.player);
    RequireChallenge(player, visit.time);
    LobbyMember member = MemberOf(player);
    CoopHall hall(visit);
    hall.FindWaiting(request.lobbyId).Expect(member);
}

// The second step, after ExpectPlayer. The host passes the checks of level and clan unasked, but
// not those of type, scope and room.
static void AdmitPlayer(Visit& visit, const PrepareForJoinPostParam& request)
{
    int clanId = Clans(visit).ClanOf(visit.player.viewerId), viewerId = visit.player.viewerId;
    CoopHall hall(visit);
    Lobby& lobby = hall.FindWaiting(request.lobbyId);
    const LobbyMember* member = lobby.Find(viewerId);
    bool isHost = lobby.hostId == viewerId;
    // Without ExpectPlayer there is no member, and this must be seen before he is used below. The
    // type must fit his part, so a guest who calls himself host is turned away, and so is a host
    // who comes as guest.
    if (!member || request.type != static_cast<int>(isHost ? eCoopUserType::HOST : eCoopUserType::GUEST))
        throw Refusal("You can't join like this.");
    if (!isHost && member->user.TeamLevel < lobby.rules.levelLimit)
        throw Refusal("Your player level is too low for this lobby.");
    if (!isHost && lobby.rules.scope == eCoopLobbyScope::CLAN && lobby.rules.clanId != clanId)
        throw Refusal("This lobby is for another clan.");
    // The host can change the scope with ChangeLobby between the guest's look and his coming. If
    // the guest expects 3 and it is 1 by now, he must look again.
    if (request.expectedSearchScope != static_cast<int>(lobby.rules.scope))
        throw Refusal("This lobby isn't what it was. Please look again.");
    // Who is in already takes no new place, so he may ask again even when the lobby is full.
    if (!member->isIn && lobby.IsFull())
        throw Refusal("This lobby is full.");
    lobby.Admit(viewerId);
}

// Its screen leads out by itself.
static Lobby& RequireMember(const CoopHall& hall, int lobbyId, int codeWhenClosed)
{
    // Asks the lobbies directly, for hall.Find would refuse without the code that the caller
    // needs. Taking the hall as a parameter makes sure that the lock is held; the reference is
    // good only as long as that hall lives.
    Lobby* lobby = hall.visit.lobbies.Find(lobbyId);
    const LobbyMember* member = lobby ? lobby->Find(hall.visit.player.viewerId) : nullptr;
    // To be expected isn't enough, he must have been let in. A closed lobby and one he isn't in
    // get the same answer.
    if (!member || !member->isIn)
        throw Refusal(codeWhenClosed, "This lobby is closed.", true);
    return *lobby;
}

static void Chat(Visit& visit, const LobbyChatPostParam& request)
{
    auto type = static_cast<eCoopChatMessageType>(request.messageType);
    if (type == eCoopChatMessageType::MESSAGE)
        ChatWords::RequireText(request.message);
    else if (type == eCoopChatMessageType::STAMP)
        ChatWords::RequireStamp(request.message, visit.time);
    else
        throw Refusal("This can't be sent to a lobby.");
    CoopHall hall(visit);
    Lobby& lobby = RequireMember(hall, request.lobbyId, CoopDefine::RC_COOP_SEND_CHAT_LOBBY_BROKEN_ERROR);
    // Numbers start at 1 and leave no gaps: after four messages the next is 5. This holds only as
    // long as nothing is taken out of the chat.
    lobby.chat.Add({visit.player.viewerId, lobby.chat.Count() + 1, type, request.message, visit.time});
}

static bool IsWanted(int messageId, const LobbyChatListPostParam& request)
{
    // Without a start everything is wanted. Otherwise the start itself is included both ways: from
    // 10, UP gives 10 and older, the other direction 10 and newer.
    if (request.startMessageId <= 0)
        return true;
    return request.direction == LobbyChatListPostParam::UP ? messageId <= request.startMessageId
                                                           : messageId >= request.startMessageId;
}

static LobbyChatListReceiveParam TellChat(Visit& visit, const LobbyChatListPostParam& request)
{
    // If the settings allow 20, a wish for 50 becomes 20 and a wish for 0 becomes 1. The setting
    // itself must be at least 1, or clamp has no valid range.
    int most = std::clamp(request.count, 1, CoopPlayer(visit.player).iniSetting.CoopSetting->ChatNumPerTime);
    LobbyChatListReceiveParam answer;
    {
        // The lock ends with this block. What follows works on copies and looks up players, for
        // which no lobby has to wait.
        CoopHall hall(visit);
        for (const LobbyChatDetail& message :
             RequireMember(hall, request.lobbyId, CoopDefine::RC_COOP_GET_CHAT_LOBBY_BROKEN_ERROR).chat)
            if (IsWanted(message.MessageId, request))
                answer.LobbyChatDetail.Add(message);
    }
    // Keeps the messages nearest to the start. Of 1 to 5 with room for 3, UP drops from the front
    // and leaves 3, 4, 5; the other way drops whatever is at index 3 and leaves 1, 2, 3.
    while (answer.LobbyChatDetail.Count() > most)   // older ones are asked for from the newest on
        answer.LobbyChatDetail.RemoveAt(request.direction == LobbyChatListPostParam::UP ? 0 : most);
    List<int> senders;
    for (const LobbyChatDetail& message : answer.LobbyChatDetail)
        senders.AddIfNoContains(message.ViewerId);
    for (int viewerId : senders) {   // also who has left since
        People::Portrait person = People::PortraitOf(*visit.players.FindByViewerId(viewerId));
        answer.Users.Add({viewerId, person.user.UserName, person.user.TeamLevel, person.favorite, person.user.Emblem});
    }
    return answer;
}

// Ties each request to its function. To join, a client needs connection_check before
// prepare_for_join.
void AddCoopAnswers(Api& api)
{
    api.Add("cooperation/get_user_info", TellPlayer);
    api.Add("cooperation/create_lobby", OpenLobby);
    api.Add("cooperation/update_lobby", ChangeLobby);
    api.Add("cooperation/lobby_list", FindLobbies);
    api.Add("cooperation/lobby_info", TellLobby);
    api.Add("cooperation/get_node_info", TellNode);
    api.Add("cooperation/connection_check", ExpectPlayer);
    api.Add("cooperation/prepare_for_join", AdmitPlayer);
    api.Add("cooperation/lobby_chat", Chat);
    api.Add("cooperation/get_lobby_chat_list", TellChat);
}
