/*
 * Runs the dialogs around the link password: one offers linking or setting, one takes a new
 * password twice, and one takes an id and a password. Each InitializeParam casts the given param
 * to its own type and does nothing when that fails. The two input dialogs also write themselves
 * into their param, so that whoever holds it can reach them. Setting a password leads through a
 * warning to the input, and a valid password ends in a PublishTransitionCode task.
 */
#include "outgame/account/PartsDialogTransitionCode.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/Cryptographer.h"
#include "engine/base/Text.h"
#include "engine/ui/input/UIInput.h"
#include "network/NetworkManager.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/PartsDialogDataLink.h"
#include "outgame/account/TransitionCodeTasks.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

#include <algorithm>

FIELDS(PartsDialogDataLinkselectPasswordMiddle, explainTitle, linkBtn, linkstr, settingBtn, settingStr, alertStrDown)
FIELDS(PartsDialogDataLinkInput, passwordInputField, userIDInputField, privacuPolicyBtn, privacyPolicyCheckBox,
       privacyCheckObj)
FIELDS(PartsDialogDataLinkInputMiddle, userIdInputField, passwordInputField)

ParamDialogDataLinkselectPasswordMiddle::ParamDialogDataLinkselectPasswordMiddle()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_SELECT_PASSWORD_MIDDLE), explainTitle(eTextId::NONE)
{
}

void PartsDialogDataLinkselectPasswordMiddle::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDataLinkselectPasswordMiddle>();
    if (!param)
        return;
    explainTitle->SetText(param->explainTitle);
    linkstr->SetText(param->Linkstr);
    settingStr->SetText(param->SettingStr);
    alertStrDown->SetActive(!param->AlertDownStr.empty());
    DialogUtil::SetDialogTextColor(*alertStrDown, param->AlertDownStr, eDialogTextColor::Alert);
    // False opens the input for linking; where a password is to be set, the calls pass true.
    linkBtn->onClick = {Bind(dialogMgr, [] { Dialogs::OpenDialogInputTransferCode(false); })};
    settingBtn->onClick = {Bind(this, &PartsDialogDataLinkselectPasswordMiddle::onClickSettingPassword)};
}

void PartsDialogDataLinkselectPasswordMiddle::onClickSettingPassword()
{
    auto param = MakeShared<ParamDialogDataLinkWarnMiddle>();
    param->SetTitle(eTextId::DATA_LINK_41_TITLE_);
    param->explainTitle = ConstText::Name(eTextId::DATA_LINK_41_TOP_);
    param->subTitle = eTextId::DATA_LINK_38_SUBTITLE;
    param->contentmessage = ConstText::Name(eTextId::DATA_LINK_41_EXPLAIN);
    param->SetBottomAlert(ConstText::Name(eTextId::DATA_LINK_41_WARN), TextAlignment::LEFT);
    // Bound to the manager and not to this dialog, since CloseAll below closes this one before the
    // player can tap the button.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::SETTING,
                             Bind(dialogMgr, [] { Dialogs::OpenDialogInputTransferCode(true); }));
    // Closing comes first, or the warning would be closed along with the rest.
    dialogMgr->CloseAll();
    dialogMgr->OpenMiddleCommon(eDialogId::DATALINK_WARN_MIDDLE, param, eDialogDepthLevel::FRONT);
}

ParamDialogDataLinkInput::ParamDialogDataLinkInput() : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_INPUT) {}

void PartsDialogDataLinkInput::InitOnAwake()
{
    privacuPolicyBtn->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::TAVERNEL_PRIVACY_POLICY); })};
    privacyPolicyCheckBox->onClick = {Bind(this, &PartsDialogDataLinkInput::OnClickCheckBox)};
}

void PartsDialogDataLinkInput::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogDataLinkInput>();
    if (!param)
        return;
    param->Interfaceinput = this;
    passwordInputField->SetValue("");
    userIDInputField->SetValue("");
    // Set to true because OnClickCheckBox flips it: the dialog thus opens unticked, with the mark
    // hidden and the right button disabled.
    isCheckBoxValid = true;
    OnClickCheckBox();
}

// Keeps the flag, the mark, the right button and the box's sound in step. It uses param, so
// InitializeParam has to store that first.
void PartsDialogDataLinkInput::OnClickCheckBox()
{
    using eButtonSE = CustomUIButton::eButtonSE;
    isCheckBoxValid = !isCheckBoxValid;
    privacyCheckObj->SetActive(isCheckBoxValid);
    param->SetRightButtonEnable(isCheckBoxValid);
    privacyPolicyCheckBox->ChangeEnabledSE(isCheckBoxValid ? eButtonSE::CANCEL_SMALL : eButtonSE::SMALL);
}

bool PartsDialogDataLinkInput::validateDataLinkPassword(const std::string& password, const std::string& repetition)
{
    // Compares plain char ranges instead of asking the locale, so spaces and the bytes of accented
    // letters are not allowed.
    auto isWithin = [](char first, char last) { return [=](char c) { return c >= first && c <= last; }; };
    auto isSmall = isWithin('a', 'z'), isCapital = isWithin('A', 'Z'), isDigit = isWithin('0', '9');
    auto isAllowed = [=](char c) { return isSmall(c) || isCapital(c) || isDigit(c); };
    int length = static_cast<int>(password.size());
    // Abcdefg1 passes with its 8 characters when repeated exactly; abcdefg1 fails for want of a
    // capital, and Abcdefg-1 because of the hyphen. An empty password already fails on the length.
    return password == repetition && length >= UpdateTransitionCodeTask::MIN_PASSWORD_LENGTH &&
           length <= UpdateTransitionCodeTask::MAX_PASSWORD_LENGTH && std::ranges::all_of(password, isAllowed) &&
           std::ranges::any_of(password, isSmall) && std::ranges::any_of(password, isCapital) &&
           std::ranges::any_of(password, isDigit);
}

// Checks both fields before a task is started. A bad pair closes the dialogs and shows a message;
// closing that message opens the input again, and the player starts over.
void PartsDialogDataLinkInput::onClickOk()
{
    std::string password = passwordInputField->Value();
    bool isValid = validateDataLinkPassword(password, userIDInputField->Value());
    if (!isValid) {
        dialogMgr->CloseAll();
        dialogMgr->OpenSubmit(ConstText::Name(eTextId::TRANSFER_PASSWORD_SET),
                              ConstText::Name(eTextId::PASSWORD_INVALID),
                              {.onClose = Bind(dialogMgr, [] { Dialogs::OpenDialogInputTransferCode(true); })});
        return;
    }
    // Holds its own copies of the manager references, since the answer comes later and CloseAll
    // inside it closes this dialog.
    auto onSet = Bind(dialogMgr, [dialogs = dialogMgr, views = viewMgr](NetworkTask::ResultCode) {
        views->OpenMissionNoticeWindow();
        dialogs->CloseAll();
        dialogs->OpenSubmit(ConstText::Name(eTextId::TRANSFER_PASSWORD_CREATED),
                            ConstText::Name(eTextId::CONTENT_TRANSFER_PASSWORD_CREATED), {.isBlue = true});
    });
    // The task gets the MD5 of the password, not its text.
    Toolbox::NetworkManager->StartRoutine(Toolbox::NetworkManager->Connect(
        MakeShared<PublishTransitionCode>(Cryptographer::MakeMd5(password)), onSet));
}

ParamDialogDataLinkInputMiddle::ParamDialogDataLinkInputMiddle()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_INPUT_MIDDLE)
{
}

void PartsDialogDataLinkInputMiddle::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    if (auto param = given.As<ParamDialogDataLinkInputMiddle>()) {
        param->interfaceinput = this;
        // Only the password is cleared; the id field is left as it is.
        passwordInputField->SetValue("");
    }
}

// Callers must take 0 for a missing id, as text that can't be parsed gives 0 too.
int PartsDialogDataLinkInputMiddle::ViewerId() const { return ParseInt(userIdInputField->Value()).value_or(0); }
const std::string& PartsDialogDataLinkInputMiddle::Password() const { return passwordInputField->Value(); }
