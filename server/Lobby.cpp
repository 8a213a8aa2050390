/*
 * Runs one co-op lobby: who is expected, who is in, who listens, and what they may tell it. Expect
 * enters a person, Connect gives him a way to be spoken to, and only his join message makes him a
 * member. Hear reads each message and hands it to Obey, which looks it up in ORDERS, checks the
 * sender's right and calls the handler; handlers change the shared state and answer through Tell
 * and TellAll. PassTime ends lobbies by the clock. Nothing here locks, so callers must hold the
 * lock of Lobbies.
 */
#include "server/Lobby.h"

#include "data/UnitDataForView.h"
#include "engine/base/Log.h"

using enum eSocketResponseUri;

// Ties each message to the right it needs and to its handler. ANYBODY still means somebody in
// people, for Hear drops the rest; joining needs it because the sender isn't in yet. A message
// without an entry is refused.
const Lobby::Order Lobby::ORDERS[] = {
    {COOP_SPEED_SETTING,            Right::HOST,    &Lobby::OnSpeed},
    {COOP_LOBBY_BREAKUP,            Right::HOST,    &Lobby::OnBreakUp},
    {COOP_LOBBY_JOIN,               Right::ANYBODY, &Lobby::OnJoin},
    {COOP_LOBBY_LEAVE,              Right::MEMBER,  &Lobby::OnLeave},
    {COOP_LOBBY_GET_RECONNECT_INFO, Right::MEMBER,  &Lobby::OnReconnect},
    {COOP_QUEST_MULTICAST_PARTY,    Right::MEMBER,  &Lobby::OnParty},
    {COOP_QUEST_EDIT_BATTLE_ORDER,  Right::HOST,    &Lobby::OnOrder},
    {COOP_QUEST_FINISH,             Right::ADMIN,   &Lobby::OnQuestFinish},
    {COOP_WAVE_READY,               Right::MEMBER,  &Lobby::OnReady},
    {COOP_WAVE_CANCEL_READY,        Right::MEMBER,  &Lobby::OnCancelReady},
    {COOP_WAVE_START,               Right::ADMIN,   &Lobby::OnWaveStart},
    {COOP_WAVE_NOTICE_DEAD,         Right::ADMIN,   &Lobby::OnSideDead},
    {COOP_WAVE_NOTICE_SKILL,        Right::MEMBER,  &Lobby::OnSkill},
    {COOP_WAVE_SEND_SKILL_FRAME,    Right::ANYBODY, &Lobby::OnSkillFrame},
    {COOP_RESUME_NOTICE,            Right::ANYBODY, &Lobby::OnResume},
    {COOP_RESUME_ACCEPT,            Right::ADMIN,   &Lobby::OnResumeAccepted},
    {COOP_PARTY_CHAT_MESSAGE,       Right::MEMBER,  &Lobby::OnStamp},
};

// The host is only expected at first and has to connect and join like the others. His id must be
// set before Expect, which compares with it.
Lobby::Lobby(int id, const Rules& rules, LobbyMember host, int64_t now, int64_t resumeTimeout)
    : id(id), hostId(host.user.ViewerId), createTime(now), rules(rules), resumeTimeout(resumeTimeout), adminId(hostId)
{
    Expect(std::move(host));
}

bool Lobby::IsFull() const { return Members().size() >= CoopDefine::PARTY_MAX; }

// The pointers lead into people, so use them at once and don't keep them over a change of that
// list.
std::vector<const LobbyMember*> Lobby::Members() const
{
    std::vector<const LobbyMember*> members;
    for (int i = 0; i < people.Count(); i++)
        if (people[i].isIn)
            members.push_back(&people[i]);
    return members;
}

// Members who can be spoken to now. A host whose game is minimised is a member but not present.
std::vector<LobbyMember*> Lobby::Present()
{
    std::vector<LobbyMember*> present;
    for (int i = 0; i < people.Count(); i++)
        if (people[i].isIn && people[i].say)
            present.push_back(&people[i]);
    return present;
}

LobbyMember* Lobby::Get(int viewerId)
{
    for (int i = 0; i < people.Count(); i++)
        if (people[i].user.ViewerId == viewerId)
            return &people[i];
    return nullptr;
}

// The cast lets one search serve both; the result can't be changed through this one.
const LobbyMember* Lobby::Find(int viewerId) const { return const_cast<Lobby*>(this)->Get(viewerId); }

bool Lobby::IsThere(int viewerId) const
{
    const LobbyMember* member = Find(viewerId);
    return member && member->isIn;
}

void Lobby::Expect(LobbyMember member)
{
    member.user.Type = static_cast<int>(member.user.ViewerId == hostId ? eCoopUserType::HOST : eCoopUserType::GUEST);
    // Somebody known gets only new user data, party and favorite. His connection, membership and
    // readiness stay, so choosing another party doesn't throw him out.
    if (LobbyMember* known = Get(member.user.ViewerId)) {
        known->user = member.user;
        known->party = member.party;
        known->favorite = member.favorite;
    } else {
        people.Add(std::move(member));
    }
}

bool Lobby::Connect(int viewerId, int connection, LobbyMember::Say say)
{
    LobbyMember* member = Get(viewerId);
    // Refuses strangers, a second connection while the first still listens, and a lobby that is
    // over.
    if (!member || member->say || isOver)
        return false;
    member->say = std::move(say);
    member->connection = connection;
    // Stops the countdown for a host who has come back; PassTime takes 0 as not gone.
    member->goneAt = 0;
    CoopLobbyConnectNotifyReceiveParam notice;
    if (skill.UnitId)
        notice = {1, skill.UnitId, skill.UnitOwnerId};
    Tell(*member, COOP_LOBBY_CONNECT_NOTIFY, viewerId, notice);
    return true;
}

// A host whose game is minimised comes back. The others go.
void Lobby::Disconnect(int viewerId, int connection, int64_t now)
{
    LobbyMember* member = Get(viewerId);
    // A late report about an older connection has another number and must not cut off the newer
    // one.
    if (!member || member->connection != connection)
        return;
    // Cleared before Remove, which then sends him nothing.
    member->say = nullptr;
    if (!member->isIn)
        return;
    if (viewerId == hostId && state == eCoopLobbyFiniteState::STANDBY)
        member->goneAt = now;
    else
        Remove(viewerId);
}

void Lobby::PassTime(int64_t now)
{
    bool isTimeOver = now >= createTime + OPEN_SECONDS;
    // The host's entry is there: entries are erased only in STANDBY, and then neither OnLeave nor
    // Disconnect calls Remove for him. If he went at 1000 and the timeout is 60, a waiting lobby
    // closes at 1060.
    int64_t hostGoneAt = Get(hostId)->goneAt;
    if (IsWaiting() && (isTimeOver || (hostGoneAt && now >= hostGoneAt + resumeTimeout)))
        Close();
    // Once set, isOver stays. A quest that runs past the time goes on as long as somebody is in
    // it.
    isOver |= (isTimeOver || state == eCoopLobbyFiniteState::AFTER_QUEST) && Members().empty();
}

// A missing number is an error and not 0. Hear catches it and refuses the message.
int Lobby::NumberIn(Packed message, const char* key)
{
    if (!message[key])
        throw MessagePackError(std::string("the message has no ") + key);
    return static_cast<int>(message[key].ToInteger());
}

void Lobby::Hear(int viewerId, const std::string& text, int64_t now)
{
    LobbyMember* sender = Get(viewerId);
    if (!sender || isOver)
        return;
    // First the clock, so that the message meets the state that holds now.
    PassTime(now);
    // Stands outside the try so that the refusal can name the message. It stays None when the text
    // fails before its uri is read.
    auto uri = eSocketRequestUri::None;
    try {
        std::string packed = PackJsonText(text);
        Packed message(packed);
        if (message["uri"])
            uri = static_cast<eSocketRequestUri>(message["uri"].ToInteger());
        Obey(*sender, uri, message);
    } catch (const MessagePackError& error) {
        Refuse(*sender, uri, REFUSED, error.what());
    }
}

// Host and admin can be different people, since another admin is chosen when the first leaves a
// quest.
bool Lobby::Has(const LobbyMember& member, Right right) const
{
    switch (right) {
    case Right::HOST: return member.isIn && member.user.ViewerId == hostId;
    case Right::ADMIN: return member.isIn && member.user.ViewerId == adminId;
    case Right::MEMBER: return member.isIn;
    default: return true;
    }
}

void Lobby::Obey(LobbyMember& sender, eSocketRequestUri uri, Packed message)
{
    for (const Order& order : ORDERS) {
        if (order.uri != uri)
            continue;
        if (Has(sender, order.right))
            return (this->*order.obey)(sender, message);
        return Refuse(sender, uri, REFUSED, "You may not do this here.");
    }
    Refuse(sender, uri, REFUSED, "The lobby doesn't understand this.");
}

struct SessionError {
    void Fields(FieldList& list);
    int resultCode = 0, viewerId = 0, uri = 0, clientBehavior = 0;
    std::string errorTitle, errorMessage;
};
FIELDS(SessionError, resultCode, viewerId, uri, clientBehavior, errorTitle, errorMessage)

// Mostly the session goes on.
void Lobby::Refuse(const LobbyMember& sender, eSocketRequestUri uri, int code, const std::string& reason,
                   eSocketClientBehaviorType behaviour) const
{
    Log::Warning("server: refused message " + std::to_string(static_cast<int>(uri)) + " of " +
                 std::to_string(sender.user.ViewerId) + ": " + reason);
    SessionError error{code, sender.user.ViewerId, static_cast<int>(uri),
                       static_cast<int>(behaviour), "Sorry", reason};
    Send(sender, uri, ToJsonText(Pack(error)));
}

static const char* EventOf(eSocketResponseUri uri)
{
    switch (SocketIODefine::GetTaskTypeFromURI(uri)) {
    case eSocketTaskType::COOP_QUEST: return "quest";
    case eSocketTaskType::COOP_CHAT: return "chat";
    default: return "lobby";
    }
}

void Lobby::Send(const LobbyMember& member, eSocketResponseUri uri, const std::string& message)
{
    // What is sent while nobody listens is dropped, not kept for later. OnReconnect lets a member
    // ask for the state again.
    if (member.say)
        member.say(EventOf(uri), message);
}

std::string Lobby::Write(eSocketResponseUri uri, int viewerId, const FieldTable& fields, const void* record)
{
    Packer packer;
    // A MessagePack map states its size first, so the 3 must match the entries written here. A
    // record with two fields makes a map of five.
    packer.Map(static_cast<int>(fields.fields.size()) + 3);
    packer.Text("uri");
    packer.Integer(static_cast<int>(uri));
    packer.Text("result_code");
    packer.Integer(static_cast<int>(eSocketResultCode::OK));
    packer.Text("viewer_id");
    packer.Integer(viewerId);
    packer.Fields(fields, record);
    return ToJsonText(packer.bytes);
}

void Lobby::TellAll(eSocketResponseUri uri, int viewerId)
{
    // The text is written once for all. viewerId is whom the message is about, not who receives
    // it.
    std::string message = Write(uri, viewerId, FieldTable(), nullptr);
    for (const LobbyMember* member : Present())
        Send(*member, uri, message);
}

List<CoopAvatarUserInfo> Lobby::Users() const
{
    List<CoopAvatarUserInfo> users;
    for (const LobbyMember* member : Members())
        users.Add(member->user);
    return users;
}

List<CoopAvatarInfo> Lobby::Parties() const
{
    List<CoopAvatarInfo> parties;
    for (const LobbyMember* member : Members())
        parties.Add(member->party);
    return parties;
}

List<int> Lobby::ReadyToStart() const
{
    List<int> ready;
    for (const LobbyMember* member : Members())
        if (member->readyFor == eCoopWaveReadyState::QUEST_START_READY)
            ready.Add(member->user.ViewerId);
    return ready;
}

void Lobby::OnJoin(LobbyMember& sender, Packed)
{
    // Somebody who is in already may join again and just gets the answers once more. Anybody else
    // needs leave to join, a waiting lobby and a free place.
    if (!sender.isIn && (!sender.mayJoin || !IsWaiting() || IsFull()))
        return Refuse(sender, COOP_LOBBY_JOIN, REFUSED, "There is no place for you in this lobby.");
    // Set before the telling, so that he is in the lists and hears his own join.
    sender.isIn = true;
    int viewerId = sender.user.ViewerId;
    TellAll(COOP_LOBBY_JOIN, viewerId,
            CoopLobbyJoinReceiveParam{createTime, OPEN_SECONDS, rules.searchCode, Users(), isFast, Parties()});
    Tell(sender, COOP_LOBBY_ADMIN_NOTIFY, viewerId, CoopLobbyAdminNotifyReceiveParam{adminId});
    Tell(sender, COOP_LOBBY_PREPARED_USERS_NOTIFY, viewerId, CoopLobbyPreparedUsersNotifyReceiveParam{ReadyToStart()});
    // An empty order means that none has been chosen, and it stays so. With 7, 8 chosen, a
    // newcomer 9 goes to the end: 7, 8, 9. Joining again doesn't enter him twice.
    if (!order.IsEmpty())
        order.AddIfNoContains(viewerId);
    TellOrder(sender);
}

void Lobby::OnLeave(LobbyMember& sender, Packed)
{
    // Before the quest a lobby can't go on without its host, so his leaving ends it for all.
    if (sender.user.ViewerId == hostId && state == eCoopLobbyFiniteState::STANDBY)
        Close();
    else
        Remove(sender.user.ViewerId);
}

// He hears of it, too, if he still listens.
void Lobby::Remove(int viewerId)
{
    LobbyMember* member = Get(viewerId);
    // Cleared first, so that Users() below leaves him out. TellAll then passes over him as well,
    // which is why he is told separately.
    member->isIn = false;
    member->readyFor = eCoopWaveReadyState::INVALID_VALUE;
    bool isWaiting = state == eCoopLobbyFiniteState::STANDBY, isDone = state == eCoopLobbyFiniteState::AFTER_QUEST;
    if (isWaiting)   // in a quest his party keeps its place
        order.Remove(viewerId);
    if (!isWaiting && !isDone && viewerId == adminId)
        ChooseAdmin();
    KeepTurnAmongPresent();
    CoopLobbyLeaveReceiveParam left{isDone, Users()};
    Tell(*member, COOP_LOBBY_LEAVE, viewerId, left);
    TellAll(COOP_LOBBY_LEAVE, viewerId, left);
    // Erased only after the last use of member, which points into this list.
    if (isWaiting)   // from a quest he may come back
        people.RemoveAll([&](const LobbyMember& one) { return one.user.ViewerId == viewerId; });
    // He may have been the one the others were waiting for, so readiness and skill are looked at
    // again without him.
    GoOnIfAllAreReady();
    AgreeOnSkill();
}

void Lobby::Close()
{
    TellAll(COOP_LOBBY_BREAKUP, hostId);
    // Only marked, not destroyed, because callers such as Hear are still at work in this object.
    // Lobbies erases it in its own PassTime.
    isOver = true;
}

void Lobby::OnBreakUp(LobbyMember&, Packed) { Close(); }

void Lobby::OnReconnect(LobbyMember& sender, Packed)
{
    Tell(sender, COOP_LOBBY_GET_RECONNECT_INFO, sender.user.ViewerId,
         CoopLobbyGetReconnectInfoReceiveParam{Users(), Parties(), ReadyToStart()});
    TellOrder(sender);
}

void Lobby::OnSpeed(LobbyMember& sender, Packed message)
{
    // Without speed_flag this throws before anything has changed.
    isFast = NumberIn(message, "speed_flag") > 0;
    TellAll(COOP_SPEED_SETTING, sender.user.ViewerId, CoopSpeedSettingReceiveParam{isFast});
}

void Lobby::OnOrder(LobbyMember& sender, Packed message)
{
    CoopQuestEditBattleOrderReceiveParam chosen;
    message.Read(chosen);
    List<int> missing;
    for (const LobbyMember* member : Members())
        missing.Add(member->user.ViewerId);
    // Each name is struck from the list of members, so strangers and repeated names are refused.
    // With 7, 8 and 9 in the lobby, 9, 7 is accepted though 8 is left out, but 9, 9 is not.
    for (int viewerId : chosen.Order)
        if (!missing.Remove(viewerId))
            return Refuse(sender, COOP_QUEST_EDIT_BATTLE_ORDER, REFUSED, "This order has a stranger in it.");
    if (chosen.Order.IsEmpty())
        return Refuse(sender, COOP_QUEST_EDIT_BATTLE_ORDER, REFUSED, "This order has nobody in it.");
    // Taken over only after the whole list has passed, so a refusal leaves the earlier order in
    // force.
    order = chosen.Order;
    TellAll(COOP_QUEST_EDIT_BATTLE_ORDER, sender.user.ViewerId, chosen);
}

void Lobby::TellOrder(const LobbyMember& member) const
{
    // Sent in the host's name, since only he may set the order.
    if (!order.IsEmpty())
        Tell(member, COOP_QUEST_EDIT_BATTLE_ORDER, hostId, CoopQuestEditBattleOrderReceiveParam{order});
}

// Whoever hands messages on has asked for his party already.
void Lobby::OnParty(LobbyMember& sender, Packed)
{
    // What the message says isn't read: the parties sent are those the lobby holds.
    TellAll(COOP_QUEST_MULTICAST_PARTY, sender.user.ViewerId, CoopQuestMulticastPartyReceiveParam{Parties()});
}

void Lobby::OnStamp(LobbyMember& sender, Packed message)
{
    // Read into a record and written anew, so that only the fields of a stamp reach the others.
    CoopPartyChatMessageReceiveParam stamp;
    message.Read(stamp);
    TellAll(COOP_PARTY_CHAT_MESSAGE, sender.user.ViewerId, stamp);
}
