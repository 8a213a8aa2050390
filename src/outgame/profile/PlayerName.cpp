/*
 * Lets the player enter names and short texts, and sends his own name and introduction to the
 * server. Registration has its own path: input, confirmation, request, then a closing notice. The
 * other dialogs share OpenEditor and differ in what happens on submit: the name and the
 * introduction are saved through the API and finished by FinishEditing, while the rest just hand
 * the text to the caller. The local copy in UserData is changed only when the request's callback
 * comes.
 */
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
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIInput.h"

FIELDS(ProfileRenamePostParam, userName)
FIELDS(ProfileUpdateCommentPostParam, userComment)

DEFINE_API(ProfileRename)
DEFINE_API(ProfileUpdateComment)

using eRegistType = ParamDialogInputText::eRegistType;

// Runs once the request is done. All dialogs are closed before the notice opens, since CloseAll
// would otherwise take the notice away too. The finishCallback goes to the notice and isn't called
// here.
static void FinishRegistration(const std::string& name, Action<> finishCallback)
{
    UserData::Instance()->UserInfo->UserName = name;
    DialogManager::Instance()->CloseAll();
    DialogManager::Instance()->OpenFrontSubmit(DialogSubmit::eType::USERNAME_REGISTRATION_FINISH, finishCallback);
}

// During the start tutorial the name travels with the tutorial step and no rename request is made.
// Both ways end in the same onDone, so the rest of the registration needn't know which was taken.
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
    auto param = MakeShared<ParamDialogInputText>(eRegistType::UserNameRegist);
    param->DefaultInputText = UserData::Instance()->UserInfo->UserName;
    param->SetTitle(eTextId::DIALOG_PLAYER_NAME_REGIST);
    // Together with the single button this leaves no way to dismiss the dialog without a name.
    param->IsCloseBackKey = false;
    // The callback is stored in the param itself, so it holds a plain pointer: a shared one would
    // make the param keep itself alive for ever.
    param->SetOneButtonParam(
        eTextId::REGIST_EXEC, true, Bind(param.Get(), [param = param.Get(), finishCallback] {
            const std::string name = param->ReturnSubmitText;
            // The spaces are removed only for this test: three spaces count as empty, but a name
            // with a space inside is registered as typed. An empty entry puts the default back
            // both in the stored text and in the visible field, so that the two agree.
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
    // The input has to stay open beneath the confirmation, so that the player can go back and
    // change the name. FinishRegistration closes both in the end.
    param->center.isAutoClose = false;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_INPUT_NAME, param);
}

// The dialog stays open until the caller closes it: a refused text can be corrected.
static void OpenEditor(eDialogId dialog, eRegistType type, const std::string& text, const DialogText& title,
                       bool isEmptyAllowed, Action<const std::string&> onSubmit)
{
    auto param = MakeShared<ParamDialogInputText>(type);
    param->DefaultInputText = text;
    param->PermissionNull = isEmptyAllowed;
    param->SetTitle(title);
    param->SetAlert(eTextId::ALERT_DONT_INPUT_ANTI_MORAL);
    // As in the registration, the callback belongs to the param and so holds it by plain pointer.
    // The text is read at the press, not when the dialog opens.
    param->SetTwoButtonParam(
        eTextId::CANCEL, nullptr, eTextId::CHANGE_EXEC,
        Bind(param.Get(), [param = param.Get(), onSubmit] { onSubmit(param->ReturnSubmitText); }));
    // The change button starts disabled, so the text can't be submitted as soon as the dialog
    // appears.
    param->right.isEnabled = false;
    param->right.isAutoClose = false;
    if (type == eRegistType::Require)
        DialogManager::Instance()->OpenMiddleCommon(dialog, param);
    else
        DialogManager::Instance()->OpenSmallCommon(dialog, param);
}

// Writes through the reference into the player's data, then tells the caller, and only then closes
// the editor. CloseOne isn't told which dialog to close, so finishCallback shouldn't open one of
// its own.
static void FinishEditing(std::string& stored, const std::string& text, eTextId notice,
                          const Action<const std::string&>& finishCallback)
{
    stored = text;
    finishCallback(text);
    DialogManager::Instance()->CloseOne();
    ViewManager::Instance()->OpenNoticeWindow(notice);
}

void Dialogs::OpenEditName(Action<const std::string&> finishCallback)
{
    auto save = [finishCallback](const std::string& name) {
        ApiManager::Instance()->AddProfileRenamePostParam({.userName = name});
        // UserInfo is looked up when the callback comes, not when the request is sent, so no
        // reference into it has to last through the wait.
        ApiManager::Instance()->Exec(Bind(DialogManager::Instance(), [name, finishCallback] {
            FinishEditing(UserData::Instance()->UserInfo->UserName, name, eTextId::USER_PROFILE_UPDATE_USER_NAME,
                          finishCallback);
        }));
    };
    OpenEditor(eDialogId::COMMON_INPUT_NAME, eRegistType::UserNameChange, UserData::Instance()->UserInfo->UserName,
               eTextId::DIALOG_PLAYER_NAME_CHANGE, false, Bind(DialogManager::Instance(), save));
}

void Dialogs::OpenEditIntroduction(Action<const std::string&> finishCallback)
{
    auto save = [finishCallback](const std::string& words) {
        ApiManager::Instance()->AddProfileUpdateCommentPostParam({.userComment = words});
        ApiManager::Instance()->Exec(Bind(DialogManager::Instance(), [words, finishCallback] {
            FinishEditing(UserData::Instance()->UserInfo->UserComment, words,
                          eTextId::USER_PROFILE_UPDATE_USER_INTRODUCTION, finishCallback);
        }));
    };
    OpenEditor(eDialogId::COMMON_INPUT_INTRODUCTION, eRegistType::Introduction,
               UserData::Instance()->UserInfo->UserComment, eTextId::DIALOG_EDIT_INTRODUCTION, false,
               Bind(DialogManager::Instance(), save));
}

// No request and no closing here: onSubmit gets the text as it is and does both if needed.
void Dialogs::OpenEditMysetName(const std::string& defaultText, Action<const std::string&> onSubmit)
{
    OpenEditor(eDialogId::COMMON_INPUT_NAME, eRegistType::RoomMysetName, defaultText, eTextId::ROOM_MYSET_RENAME, false,
               std::move(onSubmit));
}

// Adds the closing that OpenEditor leaves to its caller. The text is handed over first, while the
// dialog is still open.
static Action<const std::string&> ThenClose(Action<const std::string&> finishCallback)
{
    return Bind(DialogManager::Instance(), [finishCallback](const std::string& text) {
        finishCallback(text);
        DialogManager::Instance()->CloseOne();
    });
}

// isShort changes only the kind of input; the dialog and its title stay the same.
void Dialogs::OpenEditComment(const std::string& defaultText, Action<const std::string&> finishCallback, bool isShort)
{
    OpenEditor(eDialogId::COMMON_INPUT_INTRODUCTION, isShort ? eRegistType::ShortComment : eRegistType::Comment,
               defaultText, ConstText::Format(eTextId::EDIT_MESSAGE_BASE, ConstText::Name(eTextId::COMMENT)), true,
               ThenClose(finishCallback));
}

void Dialogs::OpenEditApplicationRequire(const std::string& defaultText, Action<const std::string&> finishCallback)
{
    // The Require type also makes OpenEditor choose the middle size over the small one, so type
    // and dialog id belong together.
    OpenEditor(eDialogId::COMMON_INPUT_INTRODUCTION_MIDDLE, eRegistType::Require, defaultText,
               ConstText::Format(eTextId::EDIT_MESSAGE_BASE, ConstText::Name(eTextId::APPLICATION_REQUIRE)), true,
               ThenClose(finishCallback));
}
