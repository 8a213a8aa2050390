// What a common dialog shows around its content: title, alerts and up to three buttons. Each content has its own class of
// parameters derived from this. Changes reach the dialog also while it is open.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "ui/dialog/DialogDefine.h"
#include "ui/widget/CustomUIButton.h"

class DialogFundationObject;
enum class eTextId : int;

// A text, or the id of one.
class DialogText {
public:
    DialogText(std::string text) : text(std::move(text)) {}
    DialogText(const char* text) : text(text) {}
    DialogText(eTextId id);   // NONE is the empty text

    std::string text;
};

struct DialogButton {
    std::string text;
    Action<> callback;
    Action<> disabledCallback;
    bool isBlue = false;
    bool isEnabled = true;
    bool isAutoClose = true;             // a press closes the dialog, then the callback runs
    bool isShowLockIcon = false;         // while it is disabled
    CustomUIButton::eButtonSE enabledSe = CustomUIButton::eButtonSE::NONE;    // NONE keeps the dialog's own
    CustomUIButton::eButtonSE disabledSe = CustomUIButton::eButtonSE::NONE;
    CustomUIButton::eButtonEffect effect = CustomUIButton::eButtonEffect::NONE;
};

NAMED_ENUM(eDialogAlignmentType, NONE, CENTER, LEFT, RIGHT)

class ParamDialogCommonAbstract : public Object, protected ManagerReferences {
public:
    explicit ParamDialogCommonAbstract(eResourceId partsResourceId) : PartsResourceId(partsResourceId) { FindManagers(); }

    const eResourceId PartsResourceId;   // the template of the content

    void SetTitle(const DialogText& title);
    void SetTitleAlignment(eDialogAlignmentType alignment) { titleAlignment = alignment; }
    void SetAlert(const DialogText& nearButtons, const DialogText& above = "");

    // The texts alone decide how many buttons there are. All may be refined afterwards: param->right.isEnabled = false.
    void SetOneButtonParam(const DialogText& text, bool isBlue, Action<> callback = nullptr);
    void SetTwoButtonParam(const DialogText& leftText, Action<> onLeft, const DialogText& rightText, Action<> onRight);
    void SetThreeButtonParam(const DialogText& leftText, Action<> onLeft, const DialogText& centerText, Action<> onCenter,
                             const DialogText& rightText, Action<> onRight);
    void SetOneButtonEnable(bool isEnabled);     // of the open dialog
    void SetRightButtonEnable(bool isEnabled);   // of two

    DialogButton left, center, right;            // center: also the single one
    bool IsCloseBackKey = true;
    eDialogOpenSe OpenSe = eDialogOpenSe::DEFAULT;
    Action<> StartShowCallback, FinishShowCallback, StartHideCallback, FinishHideCallback;
    Action<> ManualBackKeyCallback;              // the back key of a dialog without buttons
    Action<> OnBackKeyCallback;                  // after every back key

    const std::string& TitleText() const { return titleText; }
    eDialogAlignmentType TitleAlignment() const { return titleAlignment; }
    const std::string& AlertNearButtonText() const { return alertNearButtonText; }
    const std::string& AlertFarButtonText() const { return alertFarButtonText; }
    void Reset();                                // to be filled anew; callbacks of showing and hiding stay
    int CalcAlertRiviseHeight() const;           // how far the content gives way to the alerts

private:
    friend class DialogCommonAbstract;

    std::string titleText, alertNearButtonText, alertFarButtonText;
    eDialogAlignmentType titleAlignment = eDialogAlignmentType::NONE;
    Ref<DialogFundationObject> fundationObject;  // of the dialog that shows it
};
