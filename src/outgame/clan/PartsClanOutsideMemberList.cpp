/*
 * Shows four kinds of players in one list. Each source is turned into common rows by RowOf, and
 * Begin starts the list afresh with them. When the last row is filled, the next page is requested
 * for join requests and invitations, and AddPage appends those who are new. The page number, the
 * oldest time and the two flags keep these requests in step.
 */
#include "outgame/clan/PartsClanOutsideMemberList.h"

#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "resource/ResourceId.h"

using namespace ClanDefine;

// A page with fewer than PAGE_SIZE players is taken as the last. With MOST_INVITED in the list, no
// more invited players are asked for.
static constexpr int PAGE_SIZE = 20, MOST_INVITED = 200;

// Copies what all kinds have in common. The names and times differ between the sources, so the
// overloads below pass them in and add the object the row came from. Join requests pass no time
// and keep 0.
template <class User>
static ClanMemberCommonInfo RowOf(const User& user, const std::string& name, int level, int64_t loginTime = 0)
{
    ClanMemberCommonInfo row;
    row.ViewerId = user.ViewerId;
    row.Name = name;
    row.Level = level;
    row.LoginTime = loginTime;
    row.UnitDataForView = user.FavoriteUnit;
    row.Emblem = user.Emblem;
    return row;
}

static ClanMemberCommonInfo RowOf(const Shared<JoinRequestUserInfo>& user)
{
    ClanMemberCommonInfo row = RowOf(*user, user->Name, user->Level);
    row.ClanJoinRequestUser = user;
    return row;
}

static ClanMemberCommonInfo RowOf(const Shared<InvitedUserDetail>& user)
{
    ClanMemberCommonInfo row = RowOf(*user, user->UserName, user->TeamLevel, user->UserLastLoginTime);
    row.InviteId = user->InviteId;
    row.ClanInvitedUser = user;
    return row;
}

static ClanMemberCommonInfo RowOf(const Shared<ClanMemberInfo>& user)
{
    ClanMemberCommonInfo row = RowOf(*user, user->Name, user->Level, user->LastLoginTime);
    row.ClanMemberInfo = user;
    return row;
}

// The type of the user picks the RowOf overload, so a new kind of list needs just one more of
// those.
template <class User>
static List<ClanMemberCommonInfo> RowsOf(const List<Shared<User>>& users)
{
    List<ClanMemberCommonInfo> rows;
    for (const Shared<User>& user : users)
        rows.Add(RowOf(user));
    return rows;
}

void PartsClanOutsideMemberListController::CreateJoinRequestUserList(const List<Shared<JoinRequestUserInfo>>& players,
                                                                     Action<> update)
{
    Begin(eViewType::JOIN_REQUEST_LIST, RowsOf(players), std::move(update));
}

void PartsClanOutsideMemberListController::CreateInvitedUserList(const List<Shared<InvitedUserDetail>>& players,
                                                                 Action<> update)
{
    Begin(eViewType::INVITED_PLAYER_LIST, RowsOf(players), std::move(update));
}

void PartsClanOutsideMemberListController::CreateSearchUserLevelList(const List<Shared<ClanMemberInfo>>& players,
                                                                     Action<> update)
{
    Begin(eViewType::SEARCH_PLAYER_LEVEL_LIST, RowsOf(players), std::move(update));
}

void PartsClanOutsideMemberListController::CreateSearchUserIDList(const ClanMemberCommonInfo& player, Action<> update)
{
    // One row is less than a page, so nothing more is asked for.
    Begin(eViewType::SEARCH_PLAYER_ID_LIST, {player}, std::move(update));
}

void PartsClanOutsideMemberListController::CreateEmpty() { Begin(eViewType::NONE, {}, nullptr); }

// Resets all paging, so nothing of the list before is carried on. With 19 players the list is
// complete; with 20 there may be more, and the last row will ask.
void PartsClanOutsideMemberListController::Begin(eViewType viewType, List<ClanMemberCommonInfo> players,
                                                 Action<> update)
{
    clanMemberViewType = viewType;
    playerList = std::move(players);
    updateView = std::move(update);
    currentPage = 0;
    oldestDataTime = 0;
    isWholeDataGot = playerList.Count() < PAGE_SIZE;
    isAsking = false;
    Create(eResourceId::PARTS_CLAN_OUTSIDE_MEMBER_PLATE, playerList.Count(), true);
}

void PartsClanOutsideMemberListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsClanOutsideMemberPlate>(contents, dataIndex, playerList.Count(), [this](auto& plate, int index) {
        plate.Init(playerList[index], clanMemberViewType, updateView);
    });
    // With 20 players, index 19 sets off the request. Rows can be filled again while the answer is
    // on its way, and isAsking keeps the same page from being asked for twice.
    if (dataIndex >= playerList.Count() - 1 && !isWholeDataGot && !isAsking)
        requestNextPage();
}

void PartsClanOutsideMemberListController::requestNextPage()
{
    auto api = ApiManager::Instance();
    // Begin counts the page it was given as 0, so the first one asked for here is 1. It goes with
    // an oldest time of 0, later ones with the time from the answer before.
    int clanId = ClanTempData::Instance()->InfoData->ClanId, page = currentPage + 1;
    if (clanMemberViewType == eViewType::JOIN_REQUEST_LIST)
        api->AddClanJoinRequestListPostParam({clanId, page, oldestDataTime},
                                             Bind(this, [this](const ClanJoinRequestListReceiveParam& answer) {
                                                 AddPage(RowsOf(answer.List), answer.OldestTime);
                                             }));
    else if (clanMemberViewType == eViewType::INVITED_PLAYER_LIST && playerList.Count() < MOST_INVITED)
        api->AddClanInvitedUserListPostParam({clanId, page, oldestDataTime},
                                             Bind(this, [this](const ClanInvitedUserListReceiveParam& answer) {
                                                 AddPage(RowsOf(answer.List), answer.OldestTime);
                                             }));
    else
        return;
    // Set before Exec, so that a callback clears it whenever it comes. A failure clears it too,
    // and the player can scroll to the end to try again.
    isAsking = true;
    api->Exec(Bind(this, [this] { isAsking = false; }), Bind(this, [this](int resultCode) {
                  isAsking = false;
                  ClanUtility::OnErrorClanApiRequest(resultCode);
              }));
}

// Who came meanwhile has moved the others on, so that a page may begin with some that are there already.
void PartsClanOutsideMemberListController::AddPage(const List<ClanMemberCommonInfo>& page, int64_t oldestTime)
{
    // Measured before known players are dropped: a page of 20 with 3 known ones adds 17, and still
    // more may follow.
    isWholeDataGot = page.Count() < PAGE_SIZE;
    // An empty page ends the list and leaves the page number and the time as they were.
    if (page.IsEmpty())
        return;
    currentPage++;
    oldestDataTime = oldestTime;
    for (const ClanMemberCommonInfo& player : page) {
        bool isKnown = false;
        // Those just added are compared as well, so a player who is twice in one page gets one
        // row.
        for (const ClanMemberCommonInfo& known : playerList)
            isKnown |= known.ViewerId == player.ViewerId;
        if (!isKnown)
            playerList.Add(player);
    }
    Create(eResourceId::PARTS_CLAN_OUTSIDE_MEMBER_PLATE, playerList.Count(), false);
}
