/*
 * Shows the clans that have invited the player and lets him change whether they may. The first
 * Initialize wires the buttons and loads page 0; the reload button runs the same load again. The
 * list itself passes through ClanTempData, from which the list controller reads it.
 */
#include "outgame/clan/ClanInvites.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "data/UserRecords.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanInfomationController.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "outgame/home/ViewUtil.h"
#include "player/UserData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanInvites, infomationController, inviteSettingButton, reloadButton, nothingLabel, settingInfoInviteLabel)

void ClanInvites::Initialize(Action<> onUpdated)
{
    // Later calls are dropped whole, their callback too: the first onUpdated stays.
    if (isInit)
        return;
    isInit = true;
    onUpdateList = std::move(onUpdated);
    inviteSettingButton->onClick = {
        Bind(this, [this] { Dialogs::OpenDialogClanSetting(Bind(this, &ClanInvites::ShowSetting)); })};
    reloadButton->onClick = {Bind(this, &ClanInvites::CreateInviteClanList)};
    nothingLabel->SetActive(false);
    ShowSetting();
    CreateInviteClanList();
}

void ClanInvites::CreateInviteClanList()
{
    // The answer appends to this list, so without clearing it a reload would show the same clans
    // twice.
    ClanTempData::Instance()->InviteClanList.Clear();
    apiMgr->AddUserInviteClanListPostParam({.page = 0});
    apiMgr->Exec(Bind(this, [this] {
        infomationController->InitializeInvitations([] {
            ClanTempData::Instance()->IsFromInvite = 1;
            ViewUtil::ChangeToClanMemberList();
        });
        nothingLabel->SetActive(ClanTempData::Instance()->InviteClanList.IsEmpty());
        onUpdateList();
    }));
}

void ClanInvites::ShowSetting()
{
    // The flag runs backwards: 0 means that clans may invite him.
    bool isAccepted = UserData::Instance()->UserInfo->InviteAcceptFlag == 0;
    settingInfoInviteLabel->SetText(
        eTextId::CLAN_INVITE_SETTING,
        ConstText::Name(isAccepted ? eTextId::CLAN_INVITE_ACCEPT : eTextId::CLAN_INVITE_NOT_ACCEPT));
}
