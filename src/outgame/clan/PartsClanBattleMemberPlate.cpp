#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTime.h"
#include "data/ClanTempData.h"
#include "data/UserRecords.h"
#include "engine/ui/UISprite.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/PartsClanMemberListController.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleMemberPlate, unitIconNode, roleIcon, userInfo, totalPowerLabel, lastLoginLabel, userProfileButton,
       memberManagementButton, likeButton)

using ClanDefine::eClanMemberViewType;

void PartsClanBattleMemberPlate::Init(Shared<ClanMemberInfo> member, eClanMemberViewType viewType, Action<> update)
{
    clanMemberInfo = member;
    updateView = std::move(update);
    isOther = member->ViewerId != UserData::Instance()->UserInfo->ViewerId;
    userInfo->SetEmblemAndUserName(member->Name, UserUtil::IsReleaseEmblem() ? member->Emblem : nullptr);
    userInfo->SetUserLevel(member->Level);
    totalPowerLabel->SetTextCurrency(member->TotalPower);
    roleIcon->SetSpriteName(ClanUtility::GetRoleIconSpriteName(member->Role));
    lastLoginLabel->SetActive(viewType != eClanMemberViewType::OTHERS_CLAN);
    lastLoginLabel->SetText(eTextId::LAST_LOGIN_FORMAT,
                            UserUtil::CalcTimeExpressionForLoginTime(DateTime(member->LastLoginTime)));
    ShowFavorite();
    ShowButtons(viewType);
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

static int LikesOfADay() { return UserData::Instance()->InitSettingParameter->ClanSetting->DailyLikeRewardLimit; }
static bool HasLikesLeft() { return UserData::Instance()->DailyClanLikeCount < LikesOfADay(); }

void PartsClanBattleMemberPlate::ShowButtons(eClanMemberViewType viewType)
{
    userProfileButton->SetActive(isOther && viewType == eClanMemberViewType::OTHERS_CLAN);
    memberManagementButton->SetActive(isOther && viewType == eClanMemberViewType::OWN_CLAN_LEADER);
    likeButton->SetActive(isOther && viewType != eClanMemberViewType::OTHERS_CLAN && LikesOfADay() > 0);
    likeButton->SetEnabled(HasLikesLeft());
    userProfileButton->onClick = {Bind(this, &PartsClanBattleMemberPlate::OpenProfile)};
    memberManagementButton->onClick = {
        Bind(this, [this] { Dialogs::OpenClanMemberManagement(clanMemberInfo, updateView); })};
    likeButton->onClick = {Bind(this, &PartsClanBattleMemberPlate::Like)};
    likeButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::CLAN_LIKE_COUNT_ALERT); })};
}

void PartsClanBattleMemberPlate::OpenProfile() { Dialogs::OpenUserInfoDialog(this, clanMemberInfo->ViewerId, false); }

void PartsClanBattleMemberPlate::Like()
{
    int before = UserData::Instance()->UserInfo->UserStamina;
    apiMgr->AddClanLikePostParam(
        {.clanId = ClanTempData::Instance()->InfoData->ClanId, .targetViewerId = clanMemberInfo->ViewerId},
        Bind(this, [this, before](const ClanLikeReceiveParam& answer) {
            if (!answer.StaminaInfo)
                return;
            UserData::Instance()->UpdateStaminaInfo(answer.StaminaInfo->UserStamina,
                                                    answer.StaminaInfo->StaminaFullRecoveryTime);
            TellOfLike(before);
        }));
    apiMgr->Exec(Bind(this,
                      [this] {
                          UserData::Instance()->DailyClanLikeCount++;
                          likeButton->SetEnabled(HasLikesLeft());
                      }),
                 &ClanUtility::OnErrorClanApiRequest);
}

void PartsClanBattleMemberPlate::TellOfLike(int before)
{
    int now = UserData::Instance()->UserInfo->UserStamina;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(now == before ? eTextId::CLAN_LIKE_CONFIRM_TITLE : eTextId::CLAN_LIKE_COMPLETE_TITLE);
    param->SetAlert(eTextId::CLAN_LIKE_COMPLETE_MESSAGE_ALERT);
    param->SetOneButtonParam(eTextId::OK, now != before, updateView);
    if (now == before) {
        param->SetText(eTextId::LIKE_STAMINA_OVERFLOW);
    } else {
        param->SetText(ConstText::Format(eTextId::CLAN_LIKE_COMPLETE_MESSAGE, clanMemberInfo->Name, now - before));
        param->SetTransition(eTextId::STAMINA, std::to_string(before), std::to_string(now));
    }
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}
