/*
 * Shows the saved setting as a toggle and stores the answer when the dialog starts to hide. The
 * parameter carries the title, the button and the close callback, while the setting itself goes
 * through saveDataMgr.
 */
#include "outgame/party/PartsDialogSameCharaSetting.h"

#include "core/text/TextId.h"
#include "outgame/party/PartyDialogs.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/PartsToggleSetting.h"

FIELDS(PartsDialogSameCharaSetting, toggleSameSetting)

ParamDialogSameCharaSetting::ParamDialogSameCharaSetting()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SAME_CHARA_SETTING)
{
}

void Dialogs::OpenSameSettingCharaDialog(Action<> closeCallback)
{
    auto param = MakeShared<ParamDialogSameCharaSetting>();
    param->SetTitle(eTextId::SAME_CHARA_SET_TITLE);
    param->SetOneButtonParam(eTextId::SETTING, true);
    param->FinishHideCallback = std::move(closeCallback);
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::SAME_CHARA_SETTING, param);
}

void PartsDialogSameCharaSetting::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    // Choice 0 means allowed and 1 not allowed. StartHide reads the toggle the same way, so both
    // must change together.
    toggleSameSetting->InitParam(saveDataMgr->PartySameCharaPossible() ? 0 : 1);
}

void PartsDialogSameCharaSetting::StartHide()
{
    saveDataMgr->SetPartySameCharaPossible(toggleSameSetting->Selected() == 0);
    saveDataMgr->Save();
}
