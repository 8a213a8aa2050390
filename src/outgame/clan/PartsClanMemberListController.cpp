#include "outgame/clan/PartsClanMemberListController.h"

#include "core/text/TextId.h"
#include "core/time/DateTime.h"
#include "data/UserRecords.h"
#include "engine/ui/UISprite.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleMemberPlate, unitIconNode, roleIcon, userInfo, totalPowerLabel, lastLoginLabel, userProfileButton)

using namespace ClanDefine;

void PartsClanBattleMemberPlate::Init(Shared<ClanMemberInfo> member, eClanMemberViewType viewType)
{
    clanMemberInfo = member;
    isOther = member->ViewerId != UserData::Instance()->UserInfo->ViewerId;
    userInfo->SetEmblemAndUserName(member->Name, UserUtil::IsReleaseEmblem() ? member->Emblem : nullptr);
    userInfo->SetUserLevel(member->Level);
    totalPowerLabel->SetTextCurrency(member->TotalPower);
    roleIcon->SetSpriteName(ClanUtility::GetRoleIconSpriteName(member->Role));
    lastLoginLabel->SetActive(viewType != eClanMemberViewType::OTHERS_CLAN);
    lastLoginLabel->SetText(eTextId::LAST_LOGIN_FORMAT,
                            UserUtil::CalcTimeExpressionForLoginTime(DateTime(member->LastLoginTime)));
    userProfileButton->SetActive(isOther);
    userProfileButton->onClick = {Bind(this, &PartsClanBattleMemberPlate::OpenProfile)};
    ShowFavorite();
}

void PartsClanBattleMemberPlate::ShowFavorite()
{
    if (!unitIcon)
        unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconNode);
    if (clanMemberInfo->FavoriteUnit)
        unitIcon->SetSimpleUnitIcon(*clanMemberInfo->FavoriteUnit, false, isOther);
    else
        unitIcon->SetNonCharacter();
    unitIcon->ButtonObject()->onClick = {Bind(this, &PartsClanBattleMemberPlate::OpenProfile)};
}

void PartsClanBattleMemberPlate::OpenProfile() { Dialogs::OpenUserInfoDialog(this, clanMemberInfo->ViewerId, false); }

void PartsClanMemberListController::CreateMemberList(const List<Shared<ClanMemberInfo>>& members,
                                                     eClanMemberViewType viewType)
{
    clanMemberInfoList = members;
    clanMemberViewType = viewType;
    Create(eResourceId::PARTS_CLAN_BATTLE_MEMBER_PLATE, members.Count(), true);
}

void PartsClanMemberListController::SetSort(eClanMemberSortType type, UnitSort::eSortOrderType order)
{
    Sort(clanMemberInfoList, type, order);
    CreateMemberList(List(clanMemberInfoList), clanMemberViewType);
}

static std::pair<int64_t, int> PlaceOf(const ClanMemberInfo& member, eClanMemberSortType type)
{
    int role = static_cast<int>(member.Role);
    switch (type) {
    case eClanMemberSortType::ROLE:
        return {role, member.ViewerId};
    case eClanMemberSortType::PLAYER_LEVEL:
        return {member.Level, role};
    case eClanMemberSortType::POWER:
        return {member.TotalPower, role};
    case eClanMemberSortType::LOGIN_TIME:
        return {member.LastLoginTime, role};
    default:
        return {};
    }
}

void PartsClanMemberListController::Sort(List<Shared<ClanMemberInfo>>& members, eClanMemberSortType type,
                                         UnitSort::eSortOrderType order)
{
    bool isAscending = order == UnitSort::eSortOrderType::ASC;
    members.Sort([&](const Shared<ClanMemberInfo>& a, const Shared<ClanMemberInfo>& b) {
        return isAscending ? PlaceOf(*a, type) < PlaceOf(*b, type) : PlaceOf(*b, type) < PlaceOf(*a, type);
    });
}

void PartsClanMemberListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsClanBattleMemberPlate>(
        contents, dataIndex, clanMemberInfoList.Count(),
        [this](auto& plate, int index) { plate.Init(clanMemberInfoList[index], clanMemberViewType); });
}
