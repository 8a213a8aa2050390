// Who belongs to which clan, who asks to be let in, and whom clans invite. It stands in tables of its own, for it
// belongs to no single player. All rights are decided here, by who asks:
//
//     Clans clans(visit);
//     int clanId = clans.Require(eClanRole::SUB_LEADER);
//     clans.Accept(clanId, request.requestViewerId);
//
// Nothing happens in the background. What the others did since the last request is made up for at the next one.
#pragma once

#include "data/ClanChatRecords.h"
#include "data/ClanRecords.h"
#include "server/Api.h"
#include "server/ServerTables.h"

class Clans : ServerTables {
public:
    // What the game itself knows an answer to
    enum Code {
        JOINED_ALREADY = 3200,
        NOT_EXISTS = 3202,
        IS_FULL = 3213,
        REFUSED_ALREADY = 3221,   // by another officer
        CANCELLED_ALREADY = 3222,
        TAKES_NO_INVITATIONS = 3400,
        INVITED_ALREADY = 3402,
        BLOCKED = 3404,
        NOT_YET_AGAIN = 3405,
        TOO_MANY_INVITATIONS = 3410,
    };
    struct Invitation {
        int id, clanId, viewerId;
        std::string message;
    };
    struct Texts {
        std::string name, description;
        eClanJoinCondition condition;
        eClanActivityGuideline activity;
    };

    static void MakeTables(DBProxy& database);
    static void TellAtHome(Visit& visit);   // what home says of clans, once anybody has asked for them
    static void RequirePlainText(const std::string& text);   // others see it: it mustn't colour their screens
    explicit Clans(Visit& visit);

    // Looking
    int ClanOf(int viewerId);   // 0: in none
    eClanRole RoleOf(int viewerId);
    int Require(eClanRole least);       // who asks has this role or a higher one; answers his clan
    int AskedBy(int viewerId);          // the clan that he waits for, or 0
    eUserClanJoinStatus TakeStatus();   // of who asks. That a clan has refused him, or is gone, he is told once.
    std::string NameOf(int clanId);     // empty for 0
    Shared<ClanInfo> Describe(int clanId);
    List<int> Search(const Texts& sought, eClanSearchMemberRange size);
    List<int> MembersOf(int clanId);
    ClanMemberInfo Describe(int viewerId, eClanRole role);

    // Coming and going
    int Found(const Texts& texts);
    void Change(int clanId, const Texts& texts);
    eUserClanJoinStatus Ask(int clanId, bool isInvited);   // he is in, or waits
    void TakeBack(int clanId);
    void Accept(int clanId, int viewerId);
    void Refuse(int clanId, int viewerId);
    int Leave();   // answers how many presents that has made of what the clan owed him
    void Expel(int clanId, int viewerId);
    int Dissolve(int clanId);   // the same
    struct Role {
        int viewerId;
        eClanRole role;
    };
    void Change(int clanId, const List<Role>& roles);
    List<int> RequestsTo(int clanId, int page, int64_t until);   // those that come later would shift the pages

    // Invitations
    int MayInvite(int clanId, int viewerId, int64_t* from = nullptr);   // 0, or the code that says why not
    void Invite(int clanId, int viewerId, const std::string& message);
    void Cancel(int clanId, int inviteId);
    void Decline(int inviteId);
    void Block(int inviteId);
    void Unblock(int blockId);
    List<Invitation> InvitationsOf(int clanId, int page, int64_t until);
    List<Invitation> InvitationsTo(int viewerId, int page);
    int InvitationFrom(int clanId);                      // to who asks; 0: none
    int BlockOf(int clanId);                             // that he has put on it; 0: none
    Dictionary<int, int> BlockedClans(int page);         // by the numbers of the blocks
    List<int> FreePlayers(int fromLevel, int toLevel);   // who can be invited

    // Likes
    static int LikesToday(Visit& visit);   // that who asks has given
    UserInfo Like(int viewerId);           // another member; answers who asks, with the stamina that it has brought
    int TakeLikes();   // that he got since he last asked, and that bring gold: in his purse then, or among his presents

private:
    using ServerTables::Ask;
    List<Invitation> Invitations(const std::string& column, int value, int page, int ofAPage, int64_t until);

    void RequireClan(int clanId);
    void RequireTexts(const Texts& texts);
    void RequireFreedom();   // who asks is in no clan, nor barred from one
    void Enter(int clanId, int viewerId, eClanRole role);
    int Exit(int viewerId, eUserClanJoinStatus why);
    void Give(int clanId, int viewerId, eClanRole role);
    bool IsFull(int clanId);
    int LevelOf(int viewerId);
    void AddLike(int from, int to, int64_t time);
    void Announce(int clanId, int viewerId, eClanChatMessageType news);   // in its chat
    void TellPlayer();   // in his own pieces, where home reads it

    // What the others do (ClanPeople.cpp)
    void CatchUp();
    void AnswerRequests();
    void AnswerInvitations();
    void SendGuests();
    bool SendGuest(int clanId, int64_t time);   // false: nobody comes now
    void InvitePlayer();

    Visit& visit;
    const int self;
    ClanSetting setting;
};
