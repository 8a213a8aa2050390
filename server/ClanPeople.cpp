// What the others do while nobody looks. It follows from the clan and the time, never from chance.
#include "data/eSystemId.h"
#include "server/Clans.h"
#include "server/MasterBook.h"
#include "server/People.h"

static constexpr int SECONDS_TO_ANSWER = 30;

void Clans::CatchUp()
{
    AnswerRequests();
    AnswerInvitations();
    SendGuests();
    InvitePlayer();
}

static bool IsLedByPeople(const List<int>& members)   // the leader comes first
{
    return !members.IsEmpty() && People::IsOneOfThem(members[0]);
}

// Their officers let in whoever is far enough, as long as there is a place.
void Clans::AnswerRequests()
{
    List<Invitation> waiting;
    PreparedQuery rows = Ask("SELECT clan_id, viewer_id FROM clan_request WHERE is_over = 0 AND time <= ?",
                             {visit.time - SECONDS_TO_ANSWER});
    while (rows.Step())
        waiting.Add({0, rows.GetInt(0), rows.GetInt(1), ""});
    for (const Invitation& one : waiting) {
        if (!IsLedByPeople(MembersOf(one.clanId)))
            continue;
        int fromLevel = NumberOf("SELECT from_level FROM clan WHERE clan_id = ?", {one.clanId});
        if (LevelOf(one.viewerId) >= fromLevel && !IsFull(one.clanId))
            Enter(one.clanId, one.viewerId, eClanRole::MEMBER);
        else
            Refuse(one.clanId, one.viewerId);
    }
}

// They come, if there still is a place for them.
void Clans::AnswerInvitations()
{
    List<Invitation> asked;
    PreparedQuery rows = Ask("SELECT invite_id, clan_id, viewer_id FROM clan_invitation WHERE is_over = 0 AND time <= ?"
                             " AND viewer_id < ? ORDER BY invite_id",
                             {visit.time - SECONDS_TO_ANSWER, Players::FIRST_VIEWER_ID});
    while (rows.Step())
        asked.Add({rows.GetInt(0), rows.GetInt(1), rows.GetInt(2), ""});
    for (const Invitation& one : asked)
        if (ClanOf(one.viewerId) == 0 && !IsFull(one.clanId))
            Enter(one.clanId, one.viewerId, eClanRole::MEMBER);
}

// Now and then somebody without a clan comes to one that a player leads, but no more than a few wait at its door.
void Clans::SendGuests()
{
    constexpr int SECONDS_BETWEEN = 600;
    for (int clanId : NumbersOf("SELECT clan_id FROM clan WHERE is_gone = 0 AND next_guest > 0 AND next_guest <= ?",
                                {visit.time - SECONDS_TO_ANSWER})) {
        int64_t time = NumberOf("SELECT next_guest FROM clan WHERE clan_id = ?", {clanId});
        while (time <= visit.time - SECONDS_TO_ANSWER) {
            bool hasCome = SendGuest(clanId, time + SECONDS_TO_ANSWER);
            time = (hasCome ? time : visit.time) + SECONDS_BETWEEN;
        }
        Do("UPDATE clan SET next_guest = ? WHERE clan_id = ?", {time, clanId});
    }
}

bool Clans::SendGuest(int clanId, int64_t time)
{
    constexpr int MOST_WAITING = 3;
    int guest = NumberOf("SELECT viewer_id FROM player WHERE viewer_id < ?"
                         " AND viewer_id NOT IN (SELECT viewer_id FROM clan_member)"
                         " AND viewer_id NOT IN (SELECT viewer_id FROM clan_request WHERE clan_id = ? OR is_over = 0)"
                         " AND viewer_id NOT IN (SELECT viewer_id FROM clan_invitation) ORDER BY viewer_id",
                         {Players::FIRST_VIEWER_ID, clanId});
    auto condition =
        static_cast<eClanJoinCondition>(NumberOf("SELECT join_condition FROM clan WHERE clan_id = ?", {clanId}));
    if (!guest || condition == eClanJoinCondition::DISABLE || IsFull(clanId) ||
        RequestsTo(clanId, 0, visit.time).Count() >= MOST_WAITING)
        return false;
    if (condition == eClanJoinCondition::EVERYONE)
        Enter(clanId, guest, eClanRole::MEMBER);
    else
        Do("INSERT INTO clan_request VALUES (?, ?, ?, 0)", {clanId, guest, time});
    return true;
}

// Whoever takes invitations and is in no clan hears once from each that looks for members.
void Clans::InvitePlayer()
{
    UserInfo user = visit.player.Read<Profile>().userInfo;
    if (user.InviteAcceptFlag != 0 || ClanOf(self) ||
        user.TeamLevel < MasterBook().NumberOf("SELECT team_level FROM content_release_data WHERE system_id = ",
                                               static_cast<int>(eSystemId::CLAN)))
        return;
    Do("INSERT INTO clan_invitation (clan_id, viewer_id, message, time) SELECT clan_id, ?, invitation, ? FROM clan"
       " WHERE is_gone = 0 AND invitation != '' AND from_level <= ?"
       " AND clan_id NOT IN (SELECT clan_id FROM clan_invitation WHERE viewer_id = ?)"
       " AND clan_id NOT IN (SELECT clan_id FROM clan_request WHERE viewer_id = ?)",
       {self, visit.time, user.TeamLevel, self, self});
}
