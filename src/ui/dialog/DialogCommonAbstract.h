// The frame of most dialogs: a title, alerts and buttons around a content that the parameters name. Its six sizes differ
// only by their templates.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class DialogFundationObject;
class ParamDialogCommonAbstract;
class PartsDialogAbstract;
struct DialogButton;

// The six final classes below override nothing, so a change here reaches every size of dialog.
class DialogCommonAbstract : public DialogBase {
public:
    void InitializeDialog(Shared<ParamDialogCommonAbstract> param);
    // Typed as the base of all contents, so a caller needs a cast to reach what a particular
    // content adds.
    Ref<PartsDialogAbstract> PartsDialog() const { return partsDialog; }

    void OnBackKey() override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;
    void finishShow() override;
    void startHide() override;
    void finishHide() override;
    void onDestroy() override;

private:
    // At most three buttons fit, as DialogFundationObject has widgets for one, two or three and no
    // more.
    enum class Layout { NO_BUTTON, ONE, TWO, THREE };

    void WriteTexts();
    void ArrangeButtons();
    void LoadContent();
    void OnPress(const DialogButton& button);

    Ref<DialogFundationObject> fundationObject;
    Ref<PartsDialogAbstract> partsDialog;
    // Shared ownership keeps the parameters alive while the dialog holds them, even if the caller
    // lets go of its own pointer.
    Shared<ParamDialogCommonAbstract> baseParam;
    // Stands for a frame without buttons until another layout is assigned.
    Layout layout = Layout::NO_BUTTON;
    int baseDepth = 0;
};

class DialogCommonSmall final : public DialogCommonAbstract {};
class DialogCommonMiddle final : public DialogCommonAbstract {};
class DialogCommonBig final : public DialogCommonAbstract {};
class DialogCommonFullSize final : public DialogCommonAbstract {};
class DialogCommonWide final : public DialogCommonAbstract {};
class DialogCommonWideSmall final : public DialogCommonAbstract {};
