/*
 * Fills a scrolling list of clans, either those handed to Initialize or the player's invitations
 * in ClanTempData. isInvitations decides which of the two callbackContentSetData reads when rows
 * need their content. Each row writes itself from one clan and, when tapped, stores the clan's ID
 * before it calls the shared onClick. Invitations come in pages: reaching the end of the list
 * makes FetchPage ask for the next one and build the list again.
 */
#include "outgame/clan/ClanInfomationController.h"

#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDefine.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanInfomationContentObject, unitIconNode, clanNameLabel, informationLabel, memberNumLabel, memberGauge,
       activityPlate, conditionPlate, activityGuidelineLabel, joinConditionLabel, rankNode, gradeSprite, gradeLabel,
       button)

void ClanInfomationContentObject::Initialize(const ClanInfo& clan, Action<> onClick)
{
    clanNameLabel->SetText(clan.ClanName);
    informationLabel->SetText(clan.Description);
    // Switched on explicitly, since the overload for invitations hides both plates and a row may
    // have been filled by it before.
    activityPlate->SetActive(true);
    conditionPlate->SetActive(true);
    activityGuidelineLabel->SetText(ClanDefine::GetActivityGuidelineText(clan.Activity));
    joinConditionLabel->SetText(ClanDefine::GetClanConditionText(clan.JoinCondition));
    // Purple covers every remaining value, not just one condition.
    conditionPlate->SetSpriteName(clan.JoinCondition == eClanJoinCondition::EVERYONE ? "common_texticon_green"
                                  : clan.JoinCondition == eClanJoinCondition::ONLY_INVITATION
                                      ? "common_texticon_blue"
                                      : "common_texticon_purple");
    ShowGrade(clan.GradeRank);
    ShowMembers(clan.MemberNum);
    ShowLeader(clan.LeaderFavoriteUnit, clan.LeaderViewerId);
    SetButton(clan.ClanId, std::move(onClick));
}

// An invitation shows its message where a clan shows its description, and goes without activity
// and join condition.
void ClanInfomationContentObject::Initialize(const InviteClanDetail& clan, Action<> onClick)
{
    clanNameLabel->SetText(clan.ClanName);
    informationLabel->SetText(clan.InviteMessage);
    activityPlate->SetActive(false);
    conditionPlate->SetActive(false);
    ShowGrade(clan.GradeRank);
    ShowMembers(clan.MemberNum);
    ShowLeader(clan.LeaderFavoriteUnit, clan.LeaderViewerId);
    SetButton(clan.ClanId, std::move(onClick));
}

// As long as clans fight
void ClanInfomationContentObject::ShowGrade(int rank)
{
    rankNode->SetActive(ClanBattleUtil::IsClanBattleOpen(false));
    ClanBattleUtil::SetGrade(*gradeLabel, *gradeSprite, rank);
}

void ClanInfomationContentObject::ShowMembers(int count)
{
    int most = UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum;
    memberNumLabel->SetText(eTextId::PROGRESS_PEOPLE, count, most);
    // The count is cast first, as whole numbers would give 0 for any clan that isn't full: 15 of
    // 30 is 0.5. A maximum of 0 is raised to 1 to avoid a division by zero.
    memberGauge->SetValue(static_cast<float>(count) / std::max(1, most));
}

void ClanInfomationContentObject::ShowLeader(const Shared<UnitDataForView>& favoriteUnit, int viewerId)
{
    // Comes first, because the next line needs the icon that this call is given to set up.
    ShowFavoriteUnit(unitIcon, unitIconNode, favoriteUnit, viewerId);
    unitIcon->ButtonObject()->SetCollider(false);   // the whole row is the button
}

void ClanInfomationContentObject::SetButton(int clanId, Action<> onClick)
{
    button->onClick = {Bind(this, [clanId, onClick = std::move(onClick)] {
        // Set before the callback, which can then read the chosen clan from TempData.
        TempData::Instance()->SelectedClanId = clanId;
        onClick();
    })};
}

void ClanInfomationController::Initialize(const List<Shared<ClanInfo>>& clans, Action<> onClick)
{
    isInvitations = false;
    itemParamList = clans;
    onClickEvent = std::move(onClick);
    // Comes last, so that rows filled from here on find the clans and the callback in place.
    Create(eResourceId::SCROLL_ITEM_PARTS_CLAN_INFOMATION, clans.Count(), true);
}

void ClanInfomationController::InitializeInvitations(Action<> onClick)
{
    isInvitations = true;
    // The invitations already in ClanTempData count as page 0.
    nowPage = 0;
    onClickEvent = std::move(onClick);
    Create(eResourceId::SCROLL_ITEM_PARTS_CLAN_INFOMATION, ClanTempData::Instance()->InviteClanList.Count(), true);
}

void ClanInfomationController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    if (!isInvitations)
        return FillContents<ClanInfomationContentObject>(
            contents, dataIndex, itemParamList.Count(),
            [this](auto& row, int index) { row.Initialize(*itemParamList[index], onClickEvent); });
    const List<Shared<InviteClanDetail>>& clans = ClanTempData::Instance()->InviteClanList;
    FillContents<ClanInfomationContentObject>(
        contents, dataIndex, clans.Count(), [&](auto& row, int index) { row.Initialize(*clans[index], onClickEvent); });
    // With 10 invitations, index 9 is the end. An empty list gets here too, but FetchPage then
    // finds no full page and returns.
    if (dataIndex >= clans.Count() - 1)
        FetchPage();
}

// The player has come to the end. Only a full page has another one after it.
void ClanInfomationController::FetchPage()
{
    constexpr int CLAN_MAX_PAGING_COUNT = 10;
    // Pages count from 0, so the number of full pages is the number of the next one: 10
    // invitations ask for page 1, while 7 give 0 and end the matter.
    int page = ClanTempData::Instance()->InviteClanList.Count() / CLAN_MAX_PAGING_COUNT;
    if (nowPage >= page)
        return;
    // Noted before the request, so that further scrolling at the end doesn't ask for the same page
    // twice. If the page brings nothing new, the number stays equal and the asking stops.
    nowPage = page;
    auto api = ApiManager::Instance();
    api->AddUserInviteClanListPostParam({.page = page});
    api->Exec(Bind(this, [this] {
        Create(eResourceId::SCROLL_ITEM_PARTS_CLAN_INFOMATION, ClanTempData::Instance()->InviteClanList.Count(), false);
    }));
}
