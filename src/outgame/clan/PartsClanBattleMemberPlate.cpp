/*
 * Fills one row of a clan's member list and handles what the player does with it. Init keeps the
 * member, the kind of view and the refresh, and the other methods work from these. A like goes to
 * the server; its answer updates the stamina, and a dialog then tells what was gained. The refresh
 * is passed on to the dialogs, which may change the clan.
 */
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
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/clan/PartsClanMemberListController.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleMemberPlate, unitIconNode, roleIcon, userInfo, totalPowerLabel, lastLoginLabel, userProfileButton,
       memberManagementButton, bigLikeButton, smallLikeButton)

using ClanDefine::eClanMemberViewType;

// The fields come first, because ShowFavorite and ShowButtons read them. A plate may be filled
// again for another member, so every part is set each time, also when it is to be hidden.
void PartsClanBattleMemberPlate::Init(Shared<ClanMemberInfo> member, eClanMemberViewType type, Action<> update)
{
    viewType = type;
    clanMemberInfo = member;
    updateView = std::move(update);
    isOther = member->ViewerId != UserData::Instance()->UserInfo->ViewerId;
    userInfo->SetEmblemAndUserName(member->Name, member->Emblem);
    userInfo->SetUserLevel(member->Level);
    totalPowerLabel->SetTextCurrency(member->TotalPower);
    roleIcon->SetSpriteName(ClanUtility::GetRoleIconSpriteName(member->Role));
    lastLoginLabel->SetActive(viewType != eClanMemberViewType::OTHERS_CLAN);
    lastLoginLabel->SetText(eTextId::LAST_LOGIN_FORMAT,
                            UserUtil::CalcTimeExpressionForLoginTime(DateTime(member->LastLoginTime)));
    ShowFavorite();
    ShowButtons();
}

void PartsClanBattleMemberPlate::ShowFavorite()
{
    ShowFavoriteUnit(unitIcon, unitIconNode, clanMemberInfo->FavoriteUnit, clanMemberInfo->ViewerId);
    // This has to follow ShowFavoriteUnit, which makes the icon on the first call. On the player's
    // own plate a tap does nothing, as OpenProfile returns at once.
    unitIcon->ButtonObject()->onClick = {Bind(this, &PartsClanBattleMemberPlate::OpenProfile)};
}

// The player's own plate has no buttons. On the others a leader gets management and the small
// like, other members of the clan get the big like, and in another clan there is just the profile
// button.
void PartsClanBattleMemberPlate::ShowButtons()
{
    bool isForeign = viewType == eClanMemberViewType::OTHERS_CLAN;
    bool isLeader = viewType == eClanMemberViewType::OWN_CLAN_LEADER;
    userProfileButton->SetActive(isOther && isForeign);
    memberManagementButton->SetActive(isOther && isLeader);
    smallLikeButton->SetActive(isOther && isLeader);
    bigLikeButton->SetActive(isOther && !isLeader && !isForeign);
    userProfileButton->onClick = {Bind(this, &PartsClanBattleMemberPlate::OpenProfile)};
    memberManagementButton->onClick = {
        Bind(this, [this] { Dialogs::OpenClanMemberManagement(clanMemberInfo, updateView); })};
    // At most one of the two is visible, but both are set up alike, so a change of view needs no
    // other handlers.
    for (const Ref<CustomUIButton>& button : {bigLikeButton, smallLikeButton}) {
        button->onClick = {Bind(this, &PartsClanBattleMemberPlate::Like)};
        button->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::CLAN_LIKE_COUNT_ALERT); })};
    }
    UpdateLikes();
}

void PartsClanBattleMemberPlate::UpdateLikes()
{
    auto user = UserData::Instance();
    // With a limit of 3, a count of 2 leaves the buttons on and a count of 3 turns them off. A tap
    // then leads to the notice in onDisabledClick.
    bool hasLeft = user->DailyClanLikeCount < user->InitSettingParameter->ClanSetting->DailyLikeRewardLimit;
    bigLikeButton->SetEnabled(hasLeft);
    smallLikeButton->SetEnabled(hasLeft);
}

// The leader can send his own members away there.
void PartsClanBattleMemberPlate::OpenProfile()
{
    if (!isOther)
        return;
    Action<> onRemove = Bind(this, [this] { ClanUtility::UpdataClanInfo(updateView); });
    ClanUtility::OpenOtherUserProfile(clanMemberInfo->ViewerId,
                                      viewType == eClanMemberViewType::OTHERS_CLAN ? nullptr : onRemove);
}

void PartsClanBattleMemberPlate::Like()
{
    // Read before the request and captured by value, since the answer overwrites the stamina and
    // TellOfLike needs both numbers.
    int before = UserData::Instance()->UserInfo->UserStamina;
    apiMgr->AddClanLikePostParam(
        {.clanId = ClanTempData::Instance()->InfoData->ClanId, .targetViewerId = clanMemberInfo->ViewerId},
        Bind(this, [this, before](const ClanLikeReceiveParam& answer) {
            // Without stamina in the answer there is no dialog. The daily count doesn't depend on
            // this: it goes up in the callback given to Exec.
            if (!answer.StaminaInfo)
                return;
            UserData::Instance()->UpdateStaminaInfo(answer.StaminaInfo->UserStamina,
                                                    answer.StaminaInfo->StaminaFullRecoveryTime);
            TellOfLike(before);
        }));
    apiMgr->Exec(Bind(this,
                      [this] {
                          UserData::Instance()->DailyClanLikeCount++;
                          UpdateLikes();
                      }),
                 &ClanUtility::OnErrorClanApiRequest);
}

// Has to run after the new stamina is stored, or the two numbers would be equal and the dialog
// would tell of an overflow. From 40 to 45 it names a gain of 5 and shows 40 turning into 45.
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
