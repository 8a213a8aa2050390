// The dialogs of the link password: what to do with it, setting it, and entering it on the new device.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UIInput;

class ParamDialogDataLinkselectPasswordMiddle final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkselectPasswordMiddle();

    eTextId explainTitle;
    std::string Linkstr, SettingStr;   // on the two buttons
    std::string AlertDownStr;
};

class PartsDialogDataLinkselectPasswordMiddle final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void onClickSettingPassword();

    Ref<CustomUILabel> explainTitle, linkstr, settingStr, alertStrDown;
    Ref<CustomUIButton> linkBtn, settingBtn;
};

class PartsDialogDataLinkInput;
class ParamDialogDataLinkInput final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkInput();
    Ref<PartsDialogDataLinkInput> Interfaceinput;   // that shows it
};

class PartsDialogDataLinkInput final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void onClickOk();
    void Fields(FieldList& list) override;

    // 8 to 16 letters and digits, with a small letter, a capital and a digit among them
    static bool validateDataLinkPassword(const std::string& password, const std::string& repetition);

private:
    void InitOnAwake() override;
    void OnClickCheckBox();

    Ref<UIInput> passwordInputField, userIDInputField;   // the second one repeats it
    Ref<CustomUIButton> privacuPolicyBtn, privacyPolicyCheckBox;
    Ref<SceneObject> privacyCheckObj;
    Shared<ParamDialogDataLinkInput> param;
    bool isCheckBoxValid = false;
};

class PartsDialogDataLinkInputMiddle;
class ParamDialogDataLinkInputMiddle final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkInputMiddle();
    Ref<PartsDialogDataLinkInputMiddle> interfaceinput;   // that shows it
};

class PartsDialogDataLinkInputMiddle final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    int ViewerId() const;   // 0 while there is no number
    const std::string& Password() const;
    void Fields(FieldList& list) override;

private:
    Ref<UIInput> userIdInputField, passwordInputField;
};
