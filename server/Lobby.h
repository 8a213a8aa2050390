// A lobby of a co-op quest, as its members hear of it: each message is checked against what its sender may do, kept,
// and told to all, in the same order to everybody. Whatever he claims, a sender is whom his connection belongs to.
//
// LobbyQuest.cpp has the messages from the start of the quest on.
#pragma once

#include "modes/coop/session/CoopDefine.h"
#include "modes/coop/session/CoopMessages.h"
#include "modes/coop/session/SocketIODefine.h"

class CoopQuest;
struct UnitDataForView;

struct LobbyMember {
    using Say = std::function<void(const char* event, const std::string& message)>;

    CoopAvatarUserInfo user;   // as the others see him, like the next ones
    CoopAvatarInfo party;
    Shared<UnitDataForView> favorite;

    Say say;                                  // empty while he has no connection
    int connection = 0;                       // its number, for it may end after the next one has begun
    bool mayJoin = false;                     // the server has let him in ...
    bool isIn = false;                        // ... and he has come
    int64_t goneAt = 0;                       // when the host's connection was lost, before the quest
    eCoopWaveReadyState readyFor = eCoopWaveReadyState::INVALID_VALUE;
    int frame = 0;   // of his battle, when he told it
    bool isCatchingUp = false;   // came back in this wave, or on the way to it
    bool isUsingTicket = false;
};

class Lobby {
public:
    static constexpr int OPEN_SECONDS = 1800;

    struct Rules {
        int questId = 0, levelLimit = 0;
        eCoopLobbyScope scope{};
        int clanId = 0;   // the host's
        std::string comment{}, searchCode{};
    };

    Lobby(int id, const Rules& rules, LobbyMember host, int64_t now, int64_t resumeTimeout);

    const int id;
    const int hostId;
    const int64_t createTime;
    Rules rules;   // the host may change them

    bool IsOver() const { return isOver; }
    bool IsWaiting() const { return state == eCoopLobbyFiniteState::STANDBY && !isOver; }   // for company
    bool IsFull() const;
    std::vector<const LobbyMember*> Members() const;   // who is in it, the host first
    const LobbyMember* Find(int viewerId) const;
    bool IsThere(int viewerId) const;

    void Expect(LobbyMember member);   // may connect from now on
    void Admit(int viewerId) { Get(viewerId)->mayJoin = true; }
    bool Connect(int viewerId, int connection, LobbyMember::Say say);   // false: he may not
    void Disconnect(int viewerId, int connection, int64_t now);
    void Change(const CoopAvatarInfo& party) { Get(party.ViewerId)->party = party; }
    void Hear(int viewerId, const std::string& message, int64_t now);
    void PassTime(int64_t now);
    void Close();   // for all

    // The quest, from when the admin has begun it
    std::shared_ptr<CoopQuest> quest;
    bool IsAdmin(int viewerId) const { return viewerId == adminId; }
    bool MayBeginQuest() const { return state == eCoopLobbyFiniteState::QUEST_START_WAIT; }
    bool IsInWave() const;
    List<int> BattleOrder() const;
    void UseTicket(int viewerId) { Get(viewerId)->isUsingTicket = true; }
    void TellDecision();   // the quest knows how the wave has ended
    eCoopWaveReadyState Awaited() const;   // what all say next
    const CoopSkillRecordInfo& SkillInSync() const { return skill; }   // of nobody: none
    bool HasAnsweredSkill(int viewerId) const { return skillFrames.ContainsKey(viewerId); }

    // Who has lost his session may come back as long as it isn't decided.
    bool MayReturn(int viewerId) const;
    void ExpectBack(int viewerId);   // his old session, if it is still open, counts no more
    void GiveUp(int viewerId) { Get(viewerId)->mayJoin = false; }
    eCoopLobbyFiniteState StateForReturn() const;

    List<LobbyChatDetail> chat;

private:
    static constexpr int REFUSED = 500;   // no code of the game's own

    enum class Right { ANYBODY, MEMBER, HOST, ADMIN };
    struct Order {
        eSocketRequestUri uri;
        Right right;
        void (Lobby::*obey)(LobbyMember& sender, Packed message);
    };
    static const Order ORDERS[];

    LobbyMember* Get(int viewerId);
    bool Has(const LobbyMember& member, Right right) const;
    void Obey(LobbyMember& sender, eSocketRequestUri uri, Packed message);
    void Refuse(const LobbyMember& sender, eSocketRequestUri uri, int code, const std::string& reason,
                eSocketClientBehaviorType behaviour = eSocketClientBehaviorType::THROUGH_ERROR) const;
    std::vector<LobbyMember*> Present();   // in it and connected
    void Remove(int viewerId);

    // The record's fields, whom it concerns, and the number
    template <class Record>
    void Tell(const LobbyMember& member, eSocketResponseUri uri, int viewerId, const Record& record) const
    {
        Send(member, uri, Write(uri, viewerId, FieldsOf<Record>(), &record));
    }
    template <class Record>
    void TellAll(eSocketResponseUri uri, int viewerId, const Record& record)
    {
        std::string message = Write(uri, viewerId, FieldsOf<Record>(), &record);
        for (const LobbyMember* member : Present())
            Send(*member, uri, message);
    }
    void TellAll(eSocketResponseUri uri, int viewerId);   // when there is no more to say
    static int NumberIn(Packed message, const char* key);
    static std::string Write(eSocketResponseUri uri, int viewerId, const FieldTable& fields, const void* record);
    static void Send(const LobbyMember& member, eSocketResponseUri uri, const std::string& message);

    // The lobby
    void OnJoin(LobbyMember& sender, Packed message);
    void OnLeave(LobbyMember& sender, Packed message);
    void OnBreakUp(LobbyMember& sender, Packed message);
    void OnReconnect(LobbyMember& sender, Packed message);
    void OnSpeed(LobbyMember& sender, Packed message);
    void OnOrder(LobbyMember& sender, Packed message);
    void TellOrder(const LobbyMember& member) const;   // who has just come
    void OnParty(LobbyMember& sender, Packed message);
    void OnStamp(LobbyMember& sender, Packed message);
    List<CoopAvatarUserInfo> Users() const;
    List<CoopAvatarInfo> Parties() const;
    List<int> ReadyToStart() const;

    // The quest
    void OnReady(LobbyMember& sender, Packed message);
    void OnCancelReady(LobbyMember& sender, Packed message);
    void OnWaveStart(LobbyMember& sender, Packed message);
    void OnSideDead(LobbyMember& sender, Packed message);
    void OnQuestFinish(LobbyMember& sender, Packed message);
    void OnSkill(LobbyMember& sender, Packed message);
    void OnSkillFrame(LobbyMember& sender, Packed message);
    void OnResume(LobbyMember& sender, Packed message);
    void OnResumeAccepted(LobbyMember& sender, Packed message);
    void GoOnIfAllAreReady();
    void KeepTurnAmongPresent();
    void ChooseAdmin();
    void AgreeOnSkill();
    void ForgetSkill();
    void AskForWayBack();
    void LetBack(int frame);

    const int64_t resumeTimeout;
    List<LobbyMember> people;   // members, who may become one, and who may come back into the quest
    List<int> order;   // in which they fight, once the host has chosen one
    bool isOver = false;
    bool isFast = true;
    eCoopLobbyFiniteState state = eCoopLobbyFiniteState::STANDBY;
    int adminId;
    bool isPromoting = false;   // he has left, and the others choose another one
    bool isStarting = false;    // all wait for his sign

    // The union burst whose frame is being agreed on: one at a time, so that nobody waits for ever
    CoopSkillRecordInfo skill;   // of nobody: none
    Dictionary<int, int> skillFrames;   // by viewer id
    List<CoopSkillRecordInfo> skillHistory;   // of this wave
    List<int> returning;     // who wants to come back, one after the other
    bool isAdminAsked = false;   // for the first of them
};
