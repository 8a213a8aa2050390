// Whom clans ask to join them.
#include "core/time/TimeUtil.h"
#include "engine/text/Unicode.h"
#include "server/Clans.h"

// The first is the number of open invitations that a clan may have at a time. The second bounds
// the page that a client asks for: with 20 rows a page the offset stays between 0 and 20000, so it
// can't be negative or overflow.
static constexpr int MOST_INVITATIONS = 30, LAST_PAGE = 1000;

// Answers 0 if the clan may invite him, otherwise the code of the first obstacle. The player must
// exist, as he is looked up without a check. from is written as soon as an earlier invitation is
// found, even if its day has passed, and is left alone otherwise, so the caller has to set it
// beforehand.
int Clans::MayInvite(int clanId, int viewerId, int64_t* from)
{
    // Mind the sense of the flag: 0 means that he takes invitations, anything else that he
    // doesn't.
    if (visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo.InviteAcceptFlag != 0)
        return TAKES_NO_INVITATIONS;
    if (NumberOf("SELECT 1 FROM clan_block WHERE clan_id = ? AND viewer_id = ?", {clanId, viewerId}))
        return BLOCKED;
    // One row decides. Sorting by is_over puts an open invitation before all refused ones, and
    // among the refused the latest comes first.
    PreparedQuery last = Ask("SELECT is_over, time FROM clan_invitation WHERE clan_id = ? AND viewer_id = ?"
                             " ORDER BY is_over, time DESC",
                             {clanId, viewerId});
    if (last.Step()) {
        // For a refused invitation the time is that of the refusal, as Decline overwrites it.
        // Refused at noon, he can be invited again from noon of the next day on: at that very
        // second again equals visit.time and no longer hinders.
        int64_t again = last.GetInt(1) + TimeUtil::DAY_SECOND;   // after a refusal
        if (from)
            *from = again;
        if (last.GetInt(0) == 0)
            return INVITED_ALREADY;
        if (again > visit.time)
            return NOT_YET_AGAIN;
    }
    bool isTooMuch = NumberOf("SELECT COUNT(*) FROM clan_invitation WHERE clan_id = ? AND is_over = 0", {clanId}) >=
                     MOST_INVITATIONS;
    return isTooMuch ? TOO_MANY_INVITATIONS : 0;
}

// The clan is taken as given, so the caller has to settle who may invite for it. That the player
// exists is checked before MayInvite, which relies on it.
void Clans::Invite(int clanId, int viewerId, const std::string& message)
{
    constexpr int LONGEST_MESSAGE = 60;
    if (Utf16Length(message) > LONGEST_MESSAGE)
        throw Refusal("This text is too long.");
    RequirePlainText(message);
    if (!visit.players.FindByViewerId(viewerId))
        throw Refusal("There is no player with this ID.");
    if (ClanOf(viewerId))
        throw Refusal(JOINED_ALREADY, "This player is in a clan already.");
    if (int code = MayInvite(clanId, viewerId))
        throw Refusal(code, "This player can't be invited now.");
    // is_over isn't named here and comes from the table's default; the other queries count an
    // invitation as open while it is 0.
    Do("INSERT INTO clan_invitation (clan_id, viewer_id, message, time) VALUES (?, ?, ?, ?)",
       {clanId, viewerId, message, visit.time});
}

// Removes the row altogether. Thus, unlike a refusal, it leaves no day to wait, and the clan may
// invite the same player again at once.
void Clans::Cancel(int clanId, int inviteId)
{
    if (!NumberOf("SELECT 1 FROM clan_invitation WHERE invite_id = ? AND clan_id = ? AND is_over = 0",
                  {inviteId, clanId}))
        throw Refusal(CANCELLED_ALREADY, "This invitation has been answered.");
    Do("DELETE FROM clan_invitation WHERE invite_id = ?", {inviteId});
}

// Keeps the row and sets its time to now, since MayInvite reckons the waiting day from it. An
// invitation to somebody else is treated like one that is gone.
void Clans::Decline(int inviteId)
{
    if (!NumberOf("SELECT 1 FROM clan_invitation WHERE invite_id = ? AND viewer_id = ? AND is_over = 0",
                  {inviteId, self}))
        throw Refusal(CANCELLED_ALREADY, "The clan has taken its invitation back.");
    Do("UPDATE clan_invitation SET is_over = 1, time = ? WHERE invite_id = ?", {visit.time, inviteId});
    TellPlayer();
}

// Decline comes first: it throws unless the invitation is open and his own, and it leaves the row
// in place, from which the clan is then copied.
void Clans::Block(int inviteId)
{
    Decline(inviteId);
    Do("INSERT INTO clan_block (clan_id, viewer_id) SELECT clan_id, viewer_id FROM clan_invitation WHERE invite_id = ?",
       {inviteId});
}

void Clans::Unblock(int blockId) { Do("DELETE FROM clan_block WHERE block_id = ? AND viewer_id = ?", {blockId, self}); }

// column becomes part of the SQL text, so it must be a fixed name from the code and no input;
// value and until are bound. Newest come first. Holding until fixed from page to page keeps later
// invitations from shifting the rows.
List<Clans::Invitation> Clans::Invitations(const std::string& column, int value, int page, int ofAPage, int64_t until)
{
    List<Invitation> invitations;
    PreparedQuery rows =
        Ask("SELECT invite_id, clan_id, viewer_id, message FROM clan_invitation WHERE is_over = 0 AND " + column +
                " = ? AND time <= ? ORDER BY invite_id DESC LIMIT " + std::to_string(ofAPage) + " OFFSET " +
                std::to_string(std::clamp(page, 0, LAST_PAGE) * ofAPage),
            {value, until});
    while (rows.Step())
        invitations.Add({rows.GetInt(0), rows.GetInt(1), rows.GetInt(2), rows.GetText(3)});
    return invitations;
}

List<Clans::Invitation> Clans::InvitationsOf(int clanId, int page, int64_t until)
{
    return Invitations("clan_id", clanId, page, 20, until);
}
List<Clans::Invitation> Clans::InvitationsTo(int viewerId, int page)
{
    return Invitations("viewer_id", viewerId, page, 10, visit.time);
}

// The id of his open invitation from this clan, or 0 if there is none.
int Clans::InvitationFrom(int clanId)
{
    return NumberOf("SELECT invite_id FROM clan_invitation WHERE clan_id = ? AND viewer_id = ? AND is_over = 0",
                    {clanId, self});
}

int Clans::BlockOf(int clanId)
{
    return NumberOf("SELECT block_id FROM clan_block WHERE clan_id = ? AND viewer_id = ?", {clanId, self});
}

// By the id of the block and not of the clan, because Unblock asks for that one. Clans that are
// gone are left out, though their rows remain.
Dictionary<int, int> Clans::BlockedClans(int page)
{
    constexpr int OF_A_PAGE = 10;
    Dictionary<int, int> clans;
    PreparedQuery rows = Ask("SELECT block_id, clan_id FROM clan_block JOIN clan USING (clan_id)"
                             " WHERE viewer_id = ? AND is_gone = 0 ORDER BY block_id LIMIT ? OFFSET ?",
                             {self, OF_A_PAGE, std::clamp(page, 0, LAST_PAGE) * OF_A_PAGE});
    while (rows.Step())
        clans.Set(rows.GetInt(0), rows.GetInt(1));
    return clans;
}

// Both levels are included. Level and flag are in the profile, which the query doesn't read, so
// one player after the other is loaded in the order of the ids until 30 fit.
List<int> Clans::FreePlayers(int fromLevel, int toLevel)
{
    constexpr int MOST = 30;
    List<int> found;
    for (int viewerId :
         NumbersOf("SELECT viewer_id FROM player WHERE viewer_id NOT IN (SELECT viewer_id FROM clan_member)"
                   " ORDER BY viewer_id",
                   {})) {
        UserInfo user = visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo;
        if (user.InviteAcceptFlag == 0 && user.TeamLevel >= fromLevel && user.TeamLevel <= toLevel && viewerId != self)
            found.Add(viewerId);
        if (found.Count() == MOST)
            break;
    }
    return found;
}
