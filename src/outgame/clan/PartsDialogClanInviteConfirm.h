// Invites a player to the clan, with a few words.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIInput;
class CustomUILabel;

class ParamDialogClanInviteConfirm final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogClanInviteConfirm(const std::string& userName);

    // Const, as the request is for the player whom the dialog was opened for.
    const std::string InvitedUserName;
    // Follows the input field through OnChange; the OK callback reads it at the moment of the
    // click.
    std::string Message;
};

class PartsDialogClanInviteConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void OnChange();

    Ref<CustomUIInput> commentInput;
    Ref<CustomUILabel> inviteUserName;

    // Null until InitializeParam is given a param of the right type; OnChange does nothing until
    // then.
    Shared<ParamDialogClanInviteConfirm> dialogParam;
};
