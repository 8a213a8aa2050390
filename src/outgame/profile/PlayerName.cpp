#include "outgame/profile/PlayerName.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "network/Api.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/dialog/PartsDialogInputText.h"
#include "ui/widget/CustomUIInput.h"

FIELDS(ProfileRenamePostParam, userName)

DEFINE_API(ProfileRename)

static void FinishRegistration(const std::string& name, Action<> finishCallback)
{
    UserData::Instance()->UserInfo->UserName = name;
    DialogManager::Instance()->CloseAll();
    DialogManager::Instance()->OpenFrontSubmit(DialogSubmit::eType::USERNAME_REGISTRATION_FINISH, finishCallback);
}

static void RegisterName(const std::string& name, Action<> finishCallback)
{
    auto onDone = Bind(DialogManager::Instance(), [name, finishCallback] { FinishRegistration(name, finishCallback); });
    if (TutorialState::IsStartTutorial()) {
        TutorialUtility::ExecTaskUpdateStep(TutorialDefine::TutorialStep::PROLOGUE_LATTER_C_NAMED, onDone, name);
    } else {
        ApiManager::Instance()->AddProfileRenamePostParam({.userName = name});
        ApiManager::Instance()->Exec(onDone);
    }
}

void Dialogs::OpenRegistrationPlayerName(Action<> finishCallback)
{
    auto param = MakeShared<ParamDialogInputText>(ParamDialogInputText::eRegistType::UserNameRegist);
    param->DefaultInputText = UserData::Instance()->UserInfo->UserName;
    param->SetTitle(eTextId::DIALOG_PLAYER_NAME_REGIST);
    param->IsCloseBackKey = false;
    param->SetOneButtonParam(
        eTextId::REGIST_EXEC, true, Bind(param.Get(), [param = param.Get(), finishCallback] {
            const std::string name = param->ReturnSubmitText;
            if (DialogUtil::DeleteSpaceText(name).empty()) {
                param->ReturnSubmitText = param->DefaultInputText;
                param->InputObj->SetValue(param->DefaultInputText);
                return;
            }
            DialogManager::Instance()->OpenConfirm(
                ConstText::Name(eTextId::DIALOG_REGISTRATION_PLAYER_NAME_CHECK_TITLE),
                ConstText::Format(eTextId::DIALOG_REGISTRATION_PLAYER_NAME_CHECK_TEXT, name),
                Bind(DialogManager::Instance(), [name, finishCallback] { RegisterName(name, finishCallback); }));
        }));
    param->center.isAutoClose = false;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_INPUT_NAME, param);
}
