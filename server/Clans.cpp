/*
 * Keeps clans, members, requests and invitations in SQLite tables and carries out what a visiting
 * player does with them. Building a Clans object records the visit, catches up and brings the
 * player's own data into line with the tables. Joining runs through Enter and leaving through
 * Exit, which keep membership, requests and past status consistent. The Require methods check
 * first and throw a Refusal with the reason. Several other methods take a clan number without
 * checking the visitor's role, so Require has to come before them.
 */
#include "server/Clans.h"

#include "core/util/Utility.h"
#include "data/UnitDataForView.h"
#include "engine/text/Unicode.h"
#include "player/InitSettingParameter.h"
#include "server/ClanChatBook.h"
#include "server/ClanHelpEquipment.h"
#include "server/ClanHelpSupport.h"
#include "server/People.h"

#include <algorithm>

// Only clans that are gone keep their rows: their numbers never come again. Those of players begin behind the ones that
// the text knows.
static const char* const CLAN_TABLES = R"(
    CREATE TABLE IF NOT EXISTS clan (
        clan_id INTEGER PRIMARY KEY, name TEXT, description TEXT, join_condition INTEGER, activity INTEGER,
        from_level INTEGER DEFAULT 0, invitation TEXT DEFAULT '', next_guest INTEGER DEFAULT 0,
        is_gone INTEGER DEFAULT 0);
    CREATE TABLE IF NOT EXISTS clan_card (clan_id INTEGER PRIMARY KEY, card TEXT);
    CREATE TABLE IF NOT EXISTS clan_member (viewer_id INTEGER PRIMARY KEY, clan_id INTEGER, role INTEGER);
    CREATE INDEX IF NOT EXISTS members_of_clan ON clan_member (clan_id);
    CREATE TABLE IF NOT EXISTS clan_request (
        clan_id INTEGER, viewer_id INTEGER, time INTEGER, is_over INTEGER DEFAULT 0, PRIMARY KEY (clan_id, viewer_id));
    CREATE TABLE IF NOT EXISTS clan_invitation (
        invite_id INTEGER PRIMARY KEY AUTOINCREMENT, clan_id INTEGER, viewer_id INTEGER, message TEXT, time INTEGER,
        is_over INTEGER DEFAULT 0);
    CREATE TABLE IF NOT EXISTS clan_block (
        block_id INTEGER PRIMARY KEY AUTOINCREMENT, clan_id INTEGER, viewer_id INTEGER);
    CREATE TABLE IF NOT EXISTS clan_like (viewer_id INTEGER, liked_id INTEGER, time INTEGER, is_told INTEGER);
    CREATE INDEX IF NOT EXISTS likes_of_player ON clan_like (viewer_id, time);
    CREATE INDEX IF NOT EXISTS likes_for_player ON clan_like (liked_id, time);
    CREATE TABLE IF NOT EXISTS clan_past (viewer_id INTEGER PRIMARY KEY, status INTEGER);
    CREATE TABLE IF NOT EXISTS last_login (viewer_id INTEGER PRIMARY KEY, time INTEGER);)";
// LAST_PAGE bounds a page number before it is multiplied by A_PAGE, so the product can't overflow.
static constexpr int FIRST_CLAN_OF_PLAYERS = 1001, A_PAGE = 20, LAST_PAGE = 1000;

namespace {

struct ClanRules {
    void Fields(FieldList& list);
    InitSettingParameter iniSetting;
};

struct Membership {
    void Fields(FieldList& list);
    ::UserClan userClan;
};

// Home tells of them only once there are any.
struct News {
    void Fields(FieldList& list);
    int haveJoinRequest = 0, haveClanInvitation = 0;
};

}

FIELDS(ClanRules, iniSetting)
FIELDS(Membership, userClan)
FIELDS(News, Optional(haveJoinRequest), Optional(haveClanInvitation))

void Clans::MakeTables(DBProxy& database)
{
    // IF NOT EXISTS lets this run on a database in use without touching its rows. It also means
    // that a column added to the text above doesn't reach a table that exists already.
    if (!database.Exec(CLAN_TABLES))
        throw DatabaseError("can't keep clans: " + database.LastError());
}

void Clans::TellAtHome(Visit& visit)
{
    // The constructor does the whole work, so the object is dropped at once. While nobody is in a
    // clan it isn't built, and a visit to home moves no people in.
    if (visit.players.database.Query("SELECT 1 FROM clan_member LIMIT 1").Step())
        Clans clans(visit);
}

// TellPlayer comes last, so that it reports what MoveIn and CatchUp have left in the tables. The
// player's data must hold a ClanSetting, since it is dereferenced here.
Clans::Clans(Visit& visit)
    : ServerTables(visit.players.database), visit(visit), self(visit.player.viewerId),
      setting(*visit.player.Read<ClanRules>().iniSetting.ClanSetting)
{
    People::MoveIn(visit.players.database);
    // Describe reads this time for a member who is a player; the people get theirs from the clock.
    Do("INSERT OR REPLACE INTO last_login VALUES (?, ?)", {self, visit.time});
    CatchUp();
    TellPlayer();
}

// The tables decide and the player's data follows: both parts are compared first and written just
// when they differ. Call it after a change to membership, or the player keeps an old clan number
// or member count.
void Clans::TellPlayer()
{
    auto own = visit.player.Read<Membership>();
    int clanId = ClanOf(self), count = clanId ? MembersOf(clanId).Count() : 0;
    if (own.userClan.ClanId != clanId || own.userClan.ClanMemberCount != count) {
        own.userClan.ClanId = clanId;
        own.userClan.ClanMemberCount = count;
        visit.player.Write(own);
    }
    auto told = visit.player.Read<News>();
    // Requests count for officers, invitations for a player without a clan. RequestsTo returns one
    // page, so 35 open requests are told as 20.
    News news{RoleOf(self) >= eClanRole::SUB_LEADER ? RequestsTo(clanId, 0, visit.time).Count() : 0,
              clanId ? 0 : InvitationsTo(self, 0).Count()};
    if (news.haveJoinRequest != told.haveJoinRequest || news.haveClanInvitation != told.haveClanInvitation)
        visit.player.Write(news);
}

// Gives 0 for a player without a clan; the callers use that as "no".
int Clans::ClanOf(int viewerId) { return NumberOf("SELECT clan_id FROM clan_member WHERE viewer_id = ?", {viewerId}); }

// Roles are stored as the numbers of the enum, and they rise with the rights. Some queries here
// name 40 for the leader and 30 for sub-leaders, so those values can't change without the queries
// and the stored rows.
eClanRole Clans::RoleOf(int viewerId)
{
    PreparedQuery row = Ask("SELECT role FROM clan_member WHERE viewer_id = ?", {viewerId});
    return row.Step() ? static_cast<eClanRole>(row.GetInt(0)) : eClanRole::INVALID_VALUE;
}

// Returns the clan number, so a caller gets the check and the number in one step. With MEMBER it
// asks no more than being in a clan.
int Clans::Require(eClanRole least)
{
    int clanId = ClanOf(self);
    if (!clanId)
        throw Refusal(NOT_EXISTS, "You are in no clan.");
    if (RoleOf(self) < least)
        throw Refusal(least == eClanRole::LEADER ? "Only the leader may do this." : "Only officers may do this.");
    return clanId;
}

// One number is enough, because Ask refuses a second open request. It gives 0 if nothing is open.
int Clans::AskedBy(int viewerId)
{
    return NumberOf("SELECT clan_id FROM clan_request WHERE viewer_id = ? AND is_over = 0", {viewerId});
}

// Reading changes the answer: a REJECTION or DELETE is told once and is SECESSION from then on.
// Membership and an open request go before the past, so a refusal stays untold while the player
// waits for another clan.
eUserClanJoinStatus Clans::TakeStatus()
{
    using enum eUserClanJoinStatus;
    if (ClanOf(self))
        return JOINING;
    if (AskedBy(self))
        return REQUEST;
    auto status =
        static_cast<eUserClanJoinStatus>(NumberOf("SELECT status FROM clan_past WHERE viewer_id = ?", {self}));
    if (status != NONE)
        Do("UPDATE clan_past SET status = ? WHERE viewer_id = ?", {static_cast<int>(SECESSION), self});
    return status;
}

void Clans::RequireClan(int clanId)
{
    if (!NumberOf("SELECT clan_id FROM clan WHERE clan_id = ? AND is_gone = 0", {clanId}))
        throw Refusal(NOT_EXISTS, "This clan is gone.");
}

// Finds clans that are gone too, unlike Describe; an unknown number gives an empty name.
std::string Clans::NameOf(int clanId)
{
    PreparedQuery row = Ask("SELECT name FROM clan WHERE clan_id = ?", {clanId});
    return row.Step() ? row.GetText(0) : "";
}

Shared<ClanInfo> Clans::Describe(int clanId)
{
    PreparedQuery row = Ask("SELECT name, description, join_condition, activity,"
                            " (SELECT viewer_id FROM clan_member m WHERE m.clan_id = clan.clan_id AND role = 40)"
                            " FROM clan WHERE clan_id = ? AND is_gone = 0",
                            {clanId});
    if (!row.Step())
        throw Refusal(NOT_EXISTS, "This clan is gone.");
    auto clan = MakeShared<ClanInfo>();
    clan->ClanId = clanId;
    clan->ClanName = row.GetText(0);
    clan->Description = row.GetText(1);
    clan->JoinCondition = static_cast<eClanJoinCondition>(row.GetInt(2));
    clan->Activity = static_cast<eClanActivityGuideline>(row.GetInt(3));
    clan->LeaderViewerId = row.GetInt(4);
    // Relies on the clan having a leader who can be found. Leave turns a leader away and Change
    // counts the leaders to keep it so.
    People::Portrait leader = People::PortraitOf(*visit.players.FindByViewerId(clan->LeaderViewerId));
    clan->LeaderName = leader.user.UserName;
    clan->LeaderFavoriteUnit = leader.favorite;
    clan->MemberNum = MembersOf(clanId).Count();
    return clan;
}

// The most members first
List<int> Clans::Search(const Texts& sought, eClanSearchMemberRange size)
{
    constexpr int MOST = 200;
    // This text goes into HAVING, so it filters by the number of members after grouping.
    std::string sizes = size == eClanSearchMemberRange::UP_TO_TEN          ? "BETWEEN 1 AND 10"
                        : size == eClanSearchMemberRange::UP_TO_TWENTY     ? "BETWEEN 11 AND 20"
                        : size == eClanSearchMemberRange::MORE_THAN_TWENTY ? "> 20"
                                                                           : "> 0";
    // A value of 0 or less means that any will do. With condition 2 and activity -1 the query says
    // "join_condition = 2 OR 2 = 0" and "activity = 0 OR 0 = 0", and the second part lets all
    // pass.
    int condition = std::max(0, static_cast<int>(sought.condition)), activity = std::max(0, int(sought.activity));
    // The join drops clans without members, and so the dissolved ones, without asking for is_gone.
    // An empty name is found in every name. The name is bound as a parameter, while the text put
    // together here holds numbers and fixed words.
    return NumbersOf("SELECT clan_id FROM clan JOIN clan_member USING (clan_id)"
                     " WHERE instr(lower(name), lower(?)) > 0 AND (join_condition = ? OR " +
                         std::to_string(condition) + " = 0) AND (activity = ? OR " + std::to_string(activity) +
                         " = 0) GROUP BY clan_id HAVING COUNT(*) " + sizes + " ORDER BY COUNT(*) DESC, clan_id LIMIT " +
                         std::to_string(MOST),
                     {sought.name, condition, activity});
}

// The leader comes first, then the others by role; viewer_id settles ties, so the order is the
// same at each call.
List<int> Clans::MembersOf(int clanId)
{
    return NumbersOf("SELECT viewer_id FROM clan_member WHERE clan_id = ? ORDER BY role DESC, viewer_id", {clanId});
}

ClanMemberInfo Clans::Describe(int viewerId, eClanRole role)
{
    People::Portrait person = People::PortraitOf(*visit.players.FindByViewerId(viewerId));
    ClanMemberInfo member;
    member.ViewerId = viewerId;
    member.Name = person.user.UserName;
    member.Emblem = person.user.Emblem;
    member.Role = role;
    member.Level = person.user.TeamLevel;
    member.FavoriteUnit = person.favorite;
    member.DispatchUnits = person.lentUnits;
    member.TotalPower = person.totalPower;
    member.LastLoginTime = People::IsOneOfThem(viewerId)
                               ? People::LastLogin(viewerId, visit.time)
                               : NumberOf("SELECT time FROM last_login WHERE viewer_id = ?", {viewerId});
    return member;
}

// Uses >= so that a clan already above the limit counts as full as well.
bool Clans::IsFull(int clanId) { return MembersOf(clanId).Count() >= setting.MaxMemberNum; }
int Clans::LevelOf(int viewerId) { return visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo.TeamLevel; }

void Clans::RequirePlainText(const std::string& text)
{
    // The letter is unsigned because the bytes of UTF-8 above 127 could be negative as char and
    // would count as controls. Tabs and line breaks are refused too.
    bool hasControls = std::ranges::any_of(text, [](unsigned char letter) { return letter < ' '; });
    if (hasControls || Utility::ContainsProhiditedCharacters(text))
        throw Refusal("This text has signs that can't be used.");
}

void Clans::RequireTexts(const Texts& texts)
{
    constexpr int SHORTEST_NAME = 2, LONGEST_NAME = 20, LONGEST_DESCRIPTION = 120;
    // Lengths are in UTF-16 units, so a single emoji outside the basic plane counts as 2 and is
    // long enough. A name of mere spaces is refused whatever its length.
    if (Utf16Length(texts.name) < SHORTEST_NAME || texts.name.find_first_not_of(' ') == std::string::npos)
        throw Refusal("Please choose a longer name.");
    if (Utf16Length(texts.name) > LONGEST_NAME || Utf16Length(texts.description) > LONGEST_DESCRIPTION)
        throw Refusal("This text is too long.");
    RequirePlainText(texts.name);
    RequirePlainText(texts.description);
    // An enum can hold a number that has no name, so both choices are checked against their range
    // before they are stored.
    if (texts.condition < eClanJoinCondition::EVERYONE || texts.condition > eClanJoinCondition::DISABLE ||
        texts.activity < eClanActivityGuideline::GUIDELINE_1 ||
        static_cast<int>(texts.activity) > setting.ClanActivityMax)
        throw Refusal("There is no such choice.");
}

// Needed before founding and joining. With a LeaveTime of 1000 and a restriction of 600 the player
// is refused up to 1599 and free at 1600.
void Clans::RequireFreedom()
{
    if (ClanOf(self))
        throw Refusal(JOINED_ALREADY, "You are in a clan already.");
    if (visit.player.Read<Membership>().userClan.LeaveTime + setting.RejoinRestrictionTime > visit.time)
        throw Refusal("You have left a clan a short time ago. Please wait a little.");
}

int Clans::Found(const Texts& texts)
{
    RequireFreedom();
    RequireTexts(texts);
    // If the highest number is 12, the first clan of a player gets 1001 and the next 1002. MAX
    // includes clans that are gone, which keeps their numbers from being used again.
    int clanId = std::max(FIRST_CLAN_OF_PLAYERS, NumberOf("SELECT MAX(clan_id) FROM clan", {}) + 1);
    Do("INSERT INTO clan (clan_id, name, description, join_condition, activity, next_guest) VALUES (?, ?, ?, ?, ?, ?)",
       {clanId, texts.name, texts.description, int(texts.condition), int(texts.activity), visit.time});
    Enter(clanId, self, eClanRole::LEADER);
    return clanId;
}

// Checks the texts but not who asks.
void Clans::Change(int clanId, const Texts& texts)
{
    RequireTexts(texts);
    Do("UPDATE clan SET name = ?, description = ?, join_condition = ?, activity = ? WHERE clan_id = ?",
       {texts.name, texts.description, int(texts.condition), int(texts.activity), clanId});
}

// Whatever else he has asked, or was asked, is settled by it.
void Clans::Enter(int clanId, int viewerId, eClanRole role)
{
    bool isFounder = role == eClanRole::LEADER;
    // Announced before the row is added, so the chat catches up with the members as they were.
    Announce(clanId, viewerId, isFounder ? eClanChatMessageType::ORGANIZATION : eClanChatMessageType::JOIN);
    // viewer_id is the primary key, so a plain INSERT can't put a player in two clans; with OR
    // REPLACE he would silently change over.
    Do("INSERT INTO clan_member VALUES (?, ?, ?)", {viewerId, clanId, static_cast<int>(role)});
    // Takes the closed requests as well as the open ones, so old refusals are forgotten.
    Do("DELETE FROM clan_request WHERE viewer_id = ?", {viewerId});
    Do("DELETE FROM clan_invitation WHERE viewer_id = ?", {viewerId});
    // This updates the visitor, who may be the officer that accepted: his member count and his
    // waiting requests have changed.
    TellPlayer();
}

// CatchUp goes before Post, so what it adds to the chat stands before this news.
void Clans::Announce(int clanId, int viewerId, eClanChatMessageType news)
{
    ClanChatBook chat(visit, clanId);
    chat.CatchUp();
    chat.Post(viewerId, news);
}

// The characters that he has lent come back, and what he was given but hasn't fetched.
static int Settle(Visit& visit, int clanId, int viewerId)
{
    if (People::IsOneOfThem(viewerId))
        return 0;
    // The one who goes may not be the visitor, as when he is expelled, so he gets a Visit of his
    // own and the returns are made in his name.
    Visit his{*visit.players.FindByViewerId(viewerId), visit.players, visit.downloads, visit.store, visit.lobbies,
              visit.time};
    return LentUnits(his).ReturnAll() + EquipmentRequests(his, clanId).ReturnAll();
}

// He doesn't ask the same clan again by himself.
int Clans::Exit(int viewerId, eUserClanJoinStatus why)
{
    // The order matters: Settle needs the clan number, and the next statement copies the clan from
    // the member row, which is deleted after that. Turned round, both would find no clan.
    int presents = Settle(visit, ClanOf(viewerId), viewerId);
    // Leaves a closed request behind, with time 0 and is_over 1.
    Do("INSERT OR REPLACE INTO clan_request SELECT clan_id, viewer_id, 0, 1 FROM clan_member WHERE viewer_id = ?",
       {viewerId});
    Do("DELETE FROM clan_member WHERE viewer_id = ?", {viewerId});
    Do("INSERT OR REPLACE INTO clan_past VALUES (?, ?)", {viewerId, static_cast<int>(why)});
    TellPlayer();
    return presents;
}

eUserClanJoinStatus Clans::Ask(int clanId, bool isInvited)
{
    RequireClan(clanId);
    RequireFreedom();
    // An invitation must still stand, and it then outweighs the join condition: an invited player
    // enters even a clan set to DISABLE.
    if (isInvited && !InvitationFrom(clanId))
        throw Refusal(CANCELLED_ALREADY, "The clan has taken its invitation back.");
    if (IsFull(clanId))
        throw Refusal(IS_FULL, "This clan has no free place.");
    auto condition =
        static_cast<eClanJoinCondition>(NumberOf("SELECT join_condition FROM clan WHERE clan_id = ?", {clanId}));
    if (isInvited || condition == eClanJoinCondition::EVERYONE) {
        Enter(clanId, self, eClanRole::MEMBER);
        return eUserClanJoinStatus::JOINING;
    }
    if (condition == eClanJoinCondition::DISABLE)
        throw Refusal("This clan takes nobody at the moment.");
    // Comes after the direct ways in, so a player who waits for one clan can still enter an open
    // one; Enter then removes his request.
    if (AskedBy(self) != 0)
        throw Refusal("You are waiting for an answer already.");
    // A refusal or an earlier exit may have left a closed row with the same key. REPLACE opens it
    // again with the new time.
    Do("INSERT OR REPLACE INTO clan_request VALUES (?, ?, ?, 0)", {clanId, self, visit.time});
    return eUserClanJoinStatus::REQUEST;
}

void Clans::TakeBack(int clanId)
{
    // Once the clan has answered, the request is deleted or closed, so AskedBy no longer gives
    // this number.
    if (AskedBy(self) != clanId)
        throw Refusal(CANCELLED_ALREADY, "The clan has answered already.");
    Do("DELETE FROM clan_request WHERE clan_id = ? AND viewer_id = ?", {clanId, self});
}

// Another officer may have been faster, or the player has changed his mind.
void Clans::Accept(int clanId, int viewerId)
{
    // Asked first because Enter deletes the requests of whoever joins. In the other order, a
    // player who has joined a clan would be reported as not asking any more.
    if (ClanOf(viewerId))
        throw Refusal(JOINED_ALREADY, "This player is in a clan already.");
    if (AskedBy(viewerId) != clanId)
        throw Refusal(CANCELLED_ALREADY, "This player doesn't ask any more.");
    if (IsFull(clanId))
        throw Refusal("There is no free place.");
    Enter(clanId, viewerId, eClanRole::MEMBER);
}

// Closes the request instead of deleting it, and notes the REJECTION that TakeStatus will tell the
// player.
void Clans::Refuse(int clanId, int viewerId)
{
    if (AskedBy(viewerId) != clanId)
        throw Refusal(REFUSED_ALREADY, "This player doesn't ask any more.");
    Do("UPDATE clan_request SET is_over = 1 WHERE clan_id = ? AND viewer_id = ?", {clanId, viewerId});
    Do("INSERT OR REPLACE INTO clan_past VALUES (?, ?)", {viewerId, static_cast<int>(eUserClanJoinStatus::REJECTION)});
}

// Starts the wait that RequireFreedom checks. It reads the data afresh, because Exit has just
// changed it through TellPlayer and an older copy would bring the former clan back.
static void BeginToWait(Visit& visit)
{
    auto own = visit.player.Read<Membership>();
    own.userClan.LeaveTime = visit.time;
    visit.player.Write(own);
}

int Clans::Leave()
{
    int clanId = Require(eClanRole::MEMBER);
    if (RoleOf(self) == eClanRole::LEADER)
        throw Refusal("A leader can't leave: hand over the lead, or dissolve the clan.");
    // The news goes out before Exit, while the player is still a member.
    Announce(clanId, self, eClanChatMessageType::LEAVE);
    int presents = Exit(self, eUserClanJoinStatus::SECESSION);
    BeginToWait(visit);
    return presents;
}

// The visitor can't expel himself; Leave is the way for that. The number of presents from Exit is
// dropped, as it concerns the other player, and no LeaveTime is set.
void Clans::Expel(int clanId, int viewerId)
{
    if (viewerId == self || ClanOf(viewerId) != clanId)
        throw Refusal("This player isn't in your clan any more.");
    Announce(clanId, viewerId, eClanChatMessageType::REMOVE);
    Exit(viewerId, eUserClanJoinStatus::SECESSION);
}

int Clans::Dissolve(int clanId)
{
    int presents = 0;
    // MembersOf returns a list of its own, so Exit can delete rows while the loop runs. The
    // visitor leaves with SECESSION, the others learn of the end by DELETE, and just the visitor's
    // presents are counted.
    for (int viewerId : MembersOf(clanId))
        if (viewerId == self)
            presents = Exit(viewerId, eUserClanJoinStatus::SECESSION);
        else
            Exit(viewerId, eUserClanJoinStatus::DELETE);
    // Players who still wait get a REJECTION; otherwise AskedBy would go on finding their request
    // and Ask would turn them away elsewhere.
    for (int viewerId : NumbersOf("SELECT viewer_id FROM clan_request WHERE clan_id = ? AND is_over = 0", {clanId}))
        Refuse(clanId, viewerId);
    Do("DELETE FROM clan_invitation WHERE clan_id = ?", {clanId});
    Do("UPDATE clan SET is_gone = 1 WHERE clan_id = ?", {clanId});
    BeginToWait(visit);
    return presents;
}

void Clans::Give(int clanId, int viewerId, eClanRole role)
{
    // Compares with the stored role, so it has to come before the UPDATE. A rise is announced,
    // while a lower or equal role is set without news.
    if (role > RoleOf(viewerId))
        Announce(clanId, viewerId,
                 role == eClanRole::LEADER ? eClanChatMessageType::LEADER : eClanChatMessageType::SUB_LEADER);
    Do("UPDATE clan_member SET role = ? WHERE viewer_id = ?", {static_cast<int>(role), viewerId});
}

// The leader changes his own role only by giving it to somebody else.
void Clans::Change(int clanId, const List<Role>& roles)
{
    int leaders = 0;
    // Each entry is checked just before it is given. The role arrives as a number behind an enum,
    // so other values than the three are refused.
    for (const auto& [viewerId, role] : roles)
        if (ClanOf(viewerId) != clanId)
            throw Refusal("This player isn't in your clan any more.");
        else if (role != eClanRole::MEMBER && role != eClanRole::SUB_LEADER && role != eClanRole::LEADER)
            throw Refusal("There is no such role.");
        else
            Give(clanId, viewerId, role);
    // Leaders are counted after all roles are written, because a handover passes through a wrong
    // state: with 7 to MEMBER and then 9 to LEADER, the clan has no leader after the first step.
    for (int viewerId : MembersOf(clanId))
        leaders += RoleOf(viewerId) == eClanRole::LEADER;
    if (leaders != 1)
        throw Refusal("A clan has one leader.");
    // Exactly MaxSubLeaderNum is still allowed. Counting after the loop lets one sub-leader be
    // swapped for another in whatever order the list has.
    if (NumberOf("SELECT COUNT(*) FROM clan_member WHERE clan_id = ? AND role = 30", {clanId}) >
        setting.MaxSubLeaderNum)
        throw Refusal("There are sub-leaders enough.");
}

// The newest come first, so a request that arrives while somebody turns the pages would push the
// others along; `until` leaves it out. Page 3 starts at 60, a negative page at 0, and page 5000 at
// 20000. viewer_id settles equal times, so pages don't overlap.
List<int> Clans::RequestsTo(int clanId, int page, int64_t until)
{
    return NumbersOf("SELECT viewer_id FROM clan_request WHERE clan_id = ? AND is_over = 0 AND time <= ?"
                     " ORDER BY time DESC, viewer_id LIMIT " +
                         std::to_string(A_PAGE) + " OFFSET " + std::to_string(std::clamp(page, 0, LAST_PAGE) * A_PAGE),
                     {clanId, until});
}
