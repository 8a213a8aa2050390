/*
 * Lets the player choose with a pair of toggles whether clans may invite him. The choice travels
 * in the param: it starts as the flag in UserInfo, the left toggle rewrites it, and OK posts it.
 * UserInfo takes the new value when the request has succeeded, and onFinish runs after that, so it
 * can already read the new flag.
 */
#include "outgame/clan/PartsDialogClanSetting.h"

#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "engine/ui/input/UIToggle.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogClanSetting, leftButton, rightButton)

ParamDialogClanSetting::ParamDialogClanSetting()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_INVITE_SETTING),
      IsAcceptFlag(UserData::Instance()->UserInfo->InviteAcceptFlag)
{
}

void Dialogs::OpenDialogClanSetting(Action<> onFinish)
{
    auto param = MakeShared<ParamDialogClanSetting>();
    param->SetTitle(eTextId::CLAN_INVITE_SETTING_TITLE);
    param->SetOneButtonParam(eTextId::OK, false, Bind(param.Get(), [param = param.Get(), onFinish] {
                                 auto api = ApiManager::Instance();
                                 // Copied out of the param, so that what was posted and what is
                                 // stored on success are the same number.
                                 int flag = param->IsAcceptFlag;
                                 api->AddClanInvitePermissionPostParam({.inviteAcceptFlag = flag});
                                 api->Exec(Bind(api, [flag, onFinish] {
                                     UserData::Instance()->UserInfo->InviteAcceptFlag = flag;
                                     onFinish();
                                 }));
                             }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_TEXT, param);
}

void PartsDialogClanSetting::InitOnAwake()
{
    // The left toggle alone writes the choice: on gives 0, off gives 1.
    leftButton->onChange = {Bind(this, [this] {
        if (dialogParam)
            dialogParam->IsAcceptFlag = leftButton->Value() ? 0 : 1;
    })};
}

void PartsDialogClanSetting::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    dialogParam = given.As<ParamDialogClanSetting>();
    if (!dialogParam)
        return;
    // A flag of 0 lights the left toggle, and whatever else lights the right one.
    leftButton->SetValue(dialogParam->IsAcceptFlag == 0, false);
    rightButton->SetValue(dialogParam->IsAcceptFlag != 0, false);
}
