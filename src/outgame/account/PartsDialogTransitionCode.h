// The dialogs of the link password: what to do with it, setting it, and entering it on the new device.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

#include <optional>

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

// Shows a player before his data is taken over or lost.
class ParamDialogDataLinkUserInfo final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkUserInfo();

    // Who has hardly begun has no name or level to tell yet.
    void SetUserName(const std::string& text, int tutorialFlag);
    void SetTeamLevel(const std::string& text, int tutorialFlag);

    // Three buttons of the content, in place of the dialog's own. They leave it open.
    void SetThreeBtnParamCustom(eTextId leftText, Action<> onLeft, eTextId centerText, Action<> onCenter,
                                eTextId rightText, Action<> onRight);
    void SetTopAlert(const std::string& text) { topAlert = text; }
    void SetBottomAlert(const std::string& text) { bottomAlert = text; }

    std::string explainTitle, SubTitle, UserID, UserName, TeamLevel, MainExplain;
    struct OwnButton {
        eTextId text;
        Action<> callback;
    };
    List<OwnButton> ownButtons;   // three, or none
    std::optional<std::string> topAlert, bottomAlert;
};

class PartsDialogDataLinkUserInfo final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> labelExplainTitle, labelSubTitle, labelUserID, labelUserName, labelTeamLevel, labelMainExplain;
    Ref<CustomUILabel> upAlert, downAlert;
    List<Ref<CustomUIButton>> buttons;   // from left to right
    List<Ref<CustomUILabel>> buttonTexts;
};
