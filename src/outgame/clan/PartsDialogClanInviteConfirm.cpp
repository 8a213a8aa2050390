/*
 * Asks for a short message and then sends an invitation with it. OpenClanInviteConfirm builds a
 * param that the dialog and the OK button share: OnChange writes the typed text into it, and the
 * button's callback reads it when OK is pressed. Invite posts the request, and the caller's
 * callback runs once the dialog that reports success is closed, not when the answer arrives.
 */
#include "outgame/clan/PartsDialogClanInviteConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanDialogs.h"
#include "outgame/clan/ClanInviteRequests.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanInviteConfirm, commentInput, inviteUserName)

ParamDialogClanInviteConfirm::ParamDialogClanInviteConfirm(const std::string& userName)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_INVITE_CONFIRM), InvitedUserName(userName)
{
}

static void Invite(int viewerId, const std::string& userName, const std::string& message, Action<> invitedCallback)
{
    auto api = ApiManager::Instance();
    api->AddClanInvitePostParam({.invitedViewerId = viewerId, .inviteMessage = message});
    // Bound to the ApiManager and holding copies of the name and the callback, so the answer needs
    // nothing from the confirm dialog.
    api->Exec(Bind(api, [userName, invitedCallback] {
        DialogManager::Instance()->OpenSubmit(
            ConstText::Name(eTextId::CLAN_INVITE),
            ConstText::Format(eTextId::DIALOG_CLAN_INVITATION_SUCCESS_DETAIL, userName),
            {.onClose = invitedCallback, .isBlue = true});
    }));
}

void Dialogs::OpenClanInviteConfirm(int viewerId, const std::string& userName, Action<> invitedCallback)
{
    auto param = MakeShared<ParamDialogClanInviteConfirm>(userName);
    param->SetTitle(eTextId::CLAN_INVITE);
    // The callback is stored in param itself, so it captures the plain pointer; a Shared copy
    // would make param keep itself alive.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(param.Get(), [param = param.Get(), viewerId, invitedCallback] {
                                 Invite(viewerId, param->InvitedUserName, param->Message, invitedCallback);
                             }));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::CLAN_INVITE_CONFIRM, param);
}

void PartsDialogClanInviteConfirm::InitOnAwake()
{
    commentInput->SetCharacterLimit(60);
    commentInput->onChange.Add(Bind(this, &PartsDialogClanInviteConfirm::OnChange));
    commentInput->onSubmit.Add(Bind(this, [this] { DialogUtil::FormatInputText(*commentInput); }));
}

void PartsDialogClanInviteConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    dialogParam = given.As<ParamDialogClanInviteConfirm>();
    if (!dialogParam)
        return;
    inviteUserName->SetText(eTextId::DIALOG_CLAN_INVITEATION_DETAIL, dialogParam->InvitedUserName);
    commentInput->SetValue(ConstText::Name(eTextId::CLAN_DEFAULT_INVITE_TEXT));
    // Called directly so that Message holds the default text and the OK button is right even if
    // the player types nothing.
    OnChange();
}

void PartsDialogClanInviteConfirm::OnChange()
{
    if (!dialogParam)
        return;
    dialogParam->Message = commentInput->Value();
    // Message keeps the text as typed, but OK needs something left of it after DeleteSpaceText, so
    // a message of spaces alone can't be sent.
    dialogParam->SetRightButtonEnable(!DialogUtil::DeleteSpaceText(commentInput->Value()).empty());
}
