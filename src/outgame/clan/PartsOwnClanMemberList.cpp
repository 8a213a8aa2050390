/*
 * Shows the player's own clan in four areas behind tabs: members, join requests, invited players
 * and a search for new ones. Initialize sets up the tabs and buttons and starts with the members;
 * ShowArea switches what is visible and starts the request that fills the chosen area. The three
 * areas besides the members share one list and one label for an empty result, so both are reset
 * before new data are asked for. The search also keeps its last level group, its kind and a
 * reloadAction, which serve the reload button and the next opening of the search dialog.
 */
#include "outgame/clan/PartsOwnClanMemberList.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan/MasterClanInviteLevelGroup.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsClanOutsideMemberList.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(PartsClanMemberListBase, PartsOwnClanMemberList, leaveOrDissolutionButton, leaveOrDissolutionLabel, areaTab,
          joinRequestBadge, clanOutsideMemberListCtrl, nothingLabel, searchArea, searchConditionLabel,
          searchSettingButton, searchReloadButton)

using namespace ClanDefine;

void PartsOwnClanMemberList::Initialize(eClanRole role, Shared<ClanInfo> clan,
                                        const List<Shared<ClanMemberInfo>>& members, Action<> refresh)
{
    PartsClanMemberListBase::Initialize(role, clan, members, std::move(refresh));
    SetUpLeaving(role == eClanRole::LEADER);
    // Leaders and their deputies get the tabs. For others the tab bar is hidden, and they stay
    // with the members shown at the end of this method.
    bool isOfficer = role == eClanRole::LEADER || role == eClanRole::SUB_LEADER;
    areaTab->SetActive(isOfficer);
    joinRequestBadge->SetActive(isOfficer && ClanTempData::Instance()->HaveJoinRequest);
    areaTab->SetTabButtonCallback(Bind(this, [this](int area) {
        if (area == MEMBERS)
            refreshAction();   // guests may have become members
        else
            ShowArea(area);
    }));
    searchSettingButton->onClick = {Bind(this, &PartsOwnClanMemberList::OpenSearchSetting)};
    searchReloadButton->onClick = {Bind(this, [this] { reloadAction(); })};
    areaTab->SetSelectedTab(MEMBERS);
    // Called directly, because the tab callback would answer MEMBERS with refreshAction and ask
    // for fresh data instead of showing the members just given.
    ShowArea(MEMBERS);
}

void PartsOwnClanMemberList::ShowArea(int area)
{
    ShowMembers(area == MEMBERS);
    leaveOrDissolutionButton->SetActive(area == MEMBERS);
    clanOutsideMemberListCtrl->SetActive(area != MEMBERS);
    searchArea->SetActive(area == PLAYER_SEARCH);
    // Hidden until an answer has been counted, so that a message from another area doesn't stand
    // there during loading.
    nothingLabel->SetActive(false);
    if (area == MEMBERS)
        return;
    // The rows of the previous area go at once and not when the answer comes, which may take a
    // while or fail.
    clanOutsideMemberListCtrl->CreateEmpty();
    // What remains for the last branch is the player search. It repeats the last level group, or
    // begins with the group of the player's own level if none has been sought yet.
    if (area == JOIN_REQUESTS)
        LoadJoinRequests();
    else if (area == INVITED_PLAYERS)
        LoadInvitedPlayers();
    else
        SearchByLevel(levelGroupId ? levelGroupId : LevelGroupFor(UserData::Instance()->UserInfo->TeamLevel));
}

void PartsOwnClanMemberList::ShowNothing(eTextId message, int count)
{
    nothingLabel->SetActive(count == 0);
    nothingLabel->SetText(message);
}

void PartsOwnClanMemberList::LoadJoinRequests()
{
    // The list gets this same method as its action, so that it can have the requests loaded
    // afresh.
    apiMgr->AddClanJoinRequestListPostParam({.clanId = clanInfo->ClanId, .page = 0, .oldestTime = 0},
                                            Bind(this, [this](const ClanJoinRequestListReceiveParam& answer) {
                                                clanOutsideMemberListCtrl->CreateJoinRequestUserList(
                                                    answer.List, Bind(this, &PartsOwnClanMemberList::LoadJoinRequests));
                                                ShowNothing(eTextId::CLAN_JOIN_APPLYING_PLAYER_NOTHING,
                                                            answer.List.Count());
                                                // The stored flag follows the real list along with
                                                // the badge. Initialize reads it next time and would
                                                // otherwise bring back a badge for requests that are
                                                // gone.
                                                ClanTempData::Instance()->HaveJoinRequest = !answer.List.IsEmpty();
                                                joinRequestBadge->SetActive(!answer.List.IsEmpty());
                                            }));
    // No success handler is needed, since the callback given with the request takes the answer. An
    // error goes to ShowingNews, which gets refreshAction.
    apiMgr->Exec(nullptr, ClanUtility::ShowingNews(refreshAction));
}

void PartsOwnClanMemberList::LoadInvitedPlayers()
{
    // Emptied before the request, so that no earlier invitations remain stored while the new ones
    // are on their way.
    ClanTempData::Instance()->ClanInvitedUserList.Clear();
    apiMgr->AddClanInvitedUserListPostParam({.clanId = clanInfo->ClanId, .page = 0, .oldestTime = 0},
                                            Bind(this, [this](const ClanInvitedUserListReceiveParam& answer) {
                                                clanOutsideMemberListCtrl->CreateInvitedUserList(
                                                    answer.List,
                                                    Bind(this, &PartsOwnClanMemberList::LoadInvitedPlayers));
                                                ShowNothing(eTextId::CLAN_INVITING_PLAYER_NOTHING, answer.List.Count());
                                            }));
    apiMgr->Exec(nullptr, ClanUtility::ShowingNews(refreshAction));
}

// Goes through the table twice: first to learn the ID of the last group, then to find the group
// whose range holds the level, both ends included. Say groups 1 to 4 cover levels 1-10, 11-20,
// 21-30 and 31-40. Level 25 gives group 3. Level 5 lies in the first group and level 35 in the
// last, which are both passed over, so each gives group 2.
int PartsOwnClanMemberList::LevelGroupFor(int playerLevel)
{
    constexpr int FIRST_GROUP = 2;   // the one before it and the last are mere ends
    auto table = MasterDataManager::Instance()->masterClanInviteLevelGroup;
    int last = 0;
    for (auto group : table->dictionary())
        last = group->level_group_id;
    for (auto group : table->dictionary())
        if (group->level_group_id >= FIRST_GROUP && group->level_group_id != last &&
            group->team_level_from <= playerLevel && playerLevel <= group->team_level_to)
            return group->level_group_id;
    return FIRST_GROUP;
}

static std::string Condition(eTextId name, const std::string& value)
{
    return ConstText::Format(eTextId::COLON, ConstText::Name(name), value);
}

void PartsOwnClanMemberList::SearchByLevel(int groupId)
{
    // Kept for the reload, for the next visit to this tab and for the dialog, which opens with
    // this group.
    levelGroupId = groupId;
    searchViewType = eClanMemberViewType::SEARCH_PLAYER_LEVEL_LIST;
    reloadAction = Bind(this, [this] { SearchByLevel(levelGroupId); });
    // A group that isn't in the table leaves the label as it was, but the search is still sent.
    if (auto group = masterDataMgr->masterClanInviteLevelGroup->Get(groupId))
        searchConditionLabel->SetText(Condition(
            eTextId::PLAYER_LEVEL, ConstText::Format(eTextId::TILED, group->team_level_from, group->team_level_to)));
    apiMgr->AddClanSearchUserPostParam(
        {.levelGroupId = groupId}, Bind(this, [this](const ClanSearchUserReceiveParam& answer) {
            clanOutsideMemberListCtrl->CreateSearchUserLevelList(answer.SearchUserList, reloadAction);
            ShowNothing(eTextId::CLAN_SEARCH_LEVEL_NOTHING, answer.SearchUserList.Count());
        }));
    apiMgr->Exec(nullptr, ClanUtility::ShowingNews(refreshAction));
}

// Turns a full profile into the kind of row that the list shows, as the search by ID asks for a
// profile and not for a list of players. Fields not set here keep their defaults.
static ClanMemberCommonInfo RowOf(const ProfileGetReceiveParam& profile)
{
    ClanMemberCommonInfo row;
    row.ViewerId = profile.UserInfo->ViewerId;
    row.Name = profile.UserInfo->UserName;
    row.Level = profile.UserInfo->TeamLevel;
    row.UnitDataForView = profile.FavoriteUnit;
    row.Emblem = profile.UserInfo->Emblem;
    return row;
}

void PartsOwnClanMemberList::SearchById(int viewerId)
{
    // levelGroupId is left alone, so coming back to the tab starts the last level search again and
    // not this one.
    searchViewType = eClanMemberViewType::SEARCH_PLAYER_ID_LIST;
    // The ID is kept in the action itself, as no member holds it.
    reloadAction = Bind(this, [this, viewerId] { SearchById(viewerId); });
    searchConditionLabel->SetText(Condition(eTextId::USER_ID, UserUtil::GetSeparatedViewerId(viewerId)));
    // The answer is a single profile without a count, so ShowNothing isn't called here. A message
    // left by an empty level search has to be hidden by hand.
    nothingLabel->SetActive(false);
    apiMgr->AddProfileGetPostParam({.targetViewerId = viewerId},
                                   Bind(this, [this](const ProfileGetReceiveParam& answer) {
                                       clanOutsideMemberListCtrl->CreateSearchUserIDList(RowOf(answer), reloadAction);
                                   }));
    apiMgr->Exec();
}

void PartsOwnClanMemberList::OpenSearchSetting()
{
    Dialogs::OpenIDSearchPlayer(Bind(this,
                                     [this](eClanPlayerSearchCondition condition, int groupId, int viewerId) {
                                         // The condition decides which of the two numbers is used.
                                         // The player's own ID is turned down here, before a
                                         // request is made.
                                         if (condition == eClanPlayerSearchCondition::PLAYER_LEVEL_BAND)
                                             SearchByLevel(groupId);
                                         else if (viewerId != UserData::Instance()->UserInfo->ViewerId)
                                             SearchById(viewerId);
                                         else
                                             dialogMgr->OpenSubmit(ConstText::Name(eTextId::SEARCH_ID),
                                                                   ConstText::Name(eTextId::CAN_NOT_SEARCH_SELF_ID));
                                     }),
                                levelGroupId, searchViewType);
}
