// The dialogs on the way to a linked account: what to know before, and which one it shall be.
#pragma once

#include "engine/text/TextLayout.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Names are enough here, since the dialogs hold these only by Ref. The full types are included
// where they are used.
class CustomUILabel;
class PartsLinkServices;
class UISprite;

// Carries the texts of the warning, which serves before the sign-in as well as after it, when the
// account turns out to be free.
class ParamDialogDataLinkWarnMiddle final : public ParamDialogCommonAbstract {
public:
    // Disabled by default, so a caller who sets only one of the two alerts gets only that one.
    struct Alert {
        bool isEnabled = false;
        std::string sentence;
        TextAlignment alignment = TextAlignment::CENTER;
    };

    ParamDialogDataLinkWarnMiddle();
    // Setting the text also enables the alert. There is no need to touch isEnabled.
    void SetTopAlert(const std::string& text, TextAlignment alignment) { top = {true, text, alignment}; }
    void SetBottomAlert(const std::string& text, TextAlignment alignment) { bottom = {true, text, alignment}; }

    std::string explainTitle;
    // An enum without an initial value here, so the constructor sets it to NONE, which also hides
    // the background of the subtitle.
    eTextId subTitle;
    std::string contentmessage;     // below the subtitle
    std::string LargeContentText;   // instead of all three
    Alert top, bottom;
};

// Shows what the param holds and decides nothing. What the buttons do is set by the caller in the
// param.
class PartsDialogDataLinkWarnMiddle final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> explainTitle, subTitle, contentMessage, largeContentLabel, upAlert, downAlert;
    Ref<UISprite> subTitleBaseSprite;
};

// At the title, also by a link password
class ParamDialogDataLinkSelectService final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkSelectService();

    std::string explainTitle, passwordBtnText;
};

// The choice at the title: a service from the list, or the button for the link password.
class PartsDialogDataLinkSelectService final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    // Called back by the list of services, and by then the choice must be in DataTransferTempData.
    void OpenWarning();

    Ref<CustomUILabel> explainTitle, passwordLabel;
    Ref<CustomUIButton> passwordBtm;
    Ref<PartsLinkServices> services;
};

// Needs the same two texts as the param above, but is a type of its own, because each dialog
// accepts only its own param.
class ParamDialogDataLinkSelectServicePC final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkSelectServicePC();

    std::string ExplainTitle, PasswordBtnText;
};

// Offers the link password alone and therefore holds no PartsLinkServices.
class PartsDialogDataLinkSelectServicePC final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> explainTitle, passwordLabel;
    Ref<CustomUIButton> passwordBtm;
};

// Takes text ids and not finished strings, so unlike the warning it can't put the name of a
// service into its texts.
class ParamDialogDataLinkAccountMiddle final : public ParamDialogCommonAbstract {
public:
    ParamDialogDataLinkAccountMiddle();

    eTextId explainTitle, subTitle;
};

// The choice of an account without a password button. A chosen service starts the sign-in
// directly.
class PartsDialogDataLinkAccountMiddle final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> explainTitle, subTitle;
    Ref<PartsLinkServices> services;
};
