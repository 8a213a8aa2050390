/*
 * Turns a request for a dialog into a filled frame that is shown. The OpenConfirm overloads end in
 * one private overload and the OpenSubmit ones in another; both build a ParamDialogCommonText,
 * which OpenTextDialog sends to the frame of its size. For the common frames OpenCommon then does
 * the work: it takes a dialog from Open, fills it from the param, passes on the settings and shows
 * it. OpenFocus and OpenGameExit call Open themselves. On each of these paths the content has to
 * be in place before Show.
 */
#include "ui/dialog/DialogManager.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "ui/dialog/DialogCommonAbstract.h"
#include "ui/dialog/DialogFocusObject.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/screen/BlockLayerManager.h"

// Shell is the class that the dialog behind the id must have. An id that is passed to the opener
// of another size ends in an exception, and no dialog stays behind.
template <class Shell>
void DialogManager::OpenCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level, bool isKept)
{
    Ref<DialogBase> dialog = Open(id, level);
    // The pointer form of the cast gives null for a frame of another class. The check can then
    // throw an error that names the id, and it takes the same way out as a failure in
    // InitializeDialog.
    auto* shell = dynamic_cast<Shell*>(dialog.Get());
    try {
        if (!shell)
            throw std::runtime_error("the dialog '" + NameOf(id) +
                                     "' is opened in a frame of another size than its template's");
        shell->InitializeDialog(param);
    } catch (...) {   // half a dialog would keep the screen from being touched
        // By now the dialog is on the stack and in the pool. Both must let go of it before it is
        // destroyed, or the stack would go on counting it as open and a later opening could be
        // handed a dead object.
        dialogStackList.Remove(dialog);
        dataDic[id].Remove(dialog);
        dialog->Destroy();
        throw;
    }
    // Set on every opening, because a dialog from the pool may still carry the settings of its
    // last use.
    shell->SetIsCloseBackKey(param->IsCloseBackKey);
    shell->SetIgnoreDestroyViewChange(isKept);
    shell->SetOpenSe(param->OpenSe);
    shell->Show();
}

void DialogManager::OpenSmallCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level,
                                    bool isKept)
{
    OpenCommon<DialogCommonSmall>(id, param, level, isKept);
}
void DialogManager::OpenMiddleCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level)
{
    OpenCommon<DialogCommonMiddle>(id, param, level);
}
void DialogManager::OpenBigCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level)
{
    OpenCommon<DialogCommonBig>(id, param, level);
}
void DialogManager::OpenFullSizeCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level)
{
    OpenCommon<DialogCommonFullSize>(id, param, level);
}
void DialogManager::OpenWideCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level)
{
    OpenCommon<DialogCommonWide>(id, param, level);
}
void DialogManager::OpenWideSmallCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level)
{
    OpenCommon<DialogCommonWideSmall>(id, param, level);
}

// The size picks the frame and the id together, since OpenCommon rejects an id whose dialog has
// another class. DialogSize has to be Small, Middle or Big, the sizes that have a text dialog
// here.
void DialogManager::OpenTextDialog(Shared<ParamDialogCommonText> param, eDialogDepthLevel level, bool isKept)
{
    switch (param->DialogSize) {
    case eDialogSize::Small:
        OpenSmallCommon(eDialogId::COMMON_SMALL_TEXT, param, level, isKept);
        break;
    case eDialogSize::Middle:
        OpenMiddleCommon(eDialogId::COMMON_MIDDLE_TEXT, param, level);
        break;
    case eDialogSize::Big:
        OpenBigCommon(eDialogId::COMMON_BIG_TEXT, param, level);
        break;
    }
}

void DialogManager::OpenConfirm(DialogConfirm::eType type, Action<> onOk, bool closesOnOk)
{
    OpenConfirm(type, std::move(onOk), nullptr, closesOnOk);
}

// Takes the texts from the row of the type. Depth and isKept go straight to the private overload,
// which doesn't look at isNetworkError. The text for cancelling stays empty and so becomes the
// usual one there.
void DialogManager::OpenConfirm(DialogConfirm::eType type, Action<> onOk, Action<> onCancel, bool closesOnOk,
                                bool closesOnBackKey, eDialogDepthLevel level, bool isKept)
{
    const DialogConfirm::Param& row = DialogConfirm::FetchParam(type);
    ConfirmOptions options;
    options.okText = ConstText::Name(row.okId);
    options.firstAlert = ConstText::Name(row.firstCautionId);
    options.secondAlert = ConstText::Name(row.secondCautionId);
    options.onCancel = std::move(onCancel);
    options.closesOnOk = closesOnOk;
    options.closesOnBackKey = closesOnBackKey;
    OpenConfirm(eDialogSize::Small, ConstText::Name(row.titleId), ConstText::Name(row.messageId), std::move(onOk), options,
                level, isKept);
}

// Goes through the public overload with a size, so that isNetworkError is still turned into a
// depth.
void DialogManager::OpenConfirm(const std::string& title, const std::string& message, Action<> onOk,
                                const ConfirmOptions& options)
{
    OpenConfirm(eDialogSize::Small, title, message, std::move(onOk), options);
}

// One option decides two things here: with isNetworkError the question opens at FRONT and is kept,
// without it at MIN and isn't.
void DialogManager::OpenConfirm(eDialogSize size, const std::string& title, const std::string& message, Action<> onOk,
                                const ConfirmOptions& options)
{
    OpenConfirm(size, title, message, std::move(onOk), options,
                options.isNetworkError ? eDialogDepthLevel::FRONT : eDialogDepthLevel::MIN, options.isNetworkError);
}

void DialogManager::OpenConfirm(eDialogSize size, const std::string& title, const std::string& message, Action<> onOk,
                                const ConfirmOptions& options, eDialogDepthLevel level, bool isKept)
{
    // An empty text means that the caller left the choice open: with only okText = "Leave" the
    // buttons say the text of CANCEL and "Leave".
    auto textOr = [](const std::string& text, eTextId otherwise) { return text.empty() ? ConstText::Name(otherwise) : text; };
    auto param = MakeShared<ParamDialogCommonText>(size);
    param->SetTitle(title);
    param->SetTwoButtonParam(textOr(options.cancelText, eTextId::CANCEL), options.onCancel,
                             textOr(options.okText, eTextId::OK), std::move(onOk));
    // These come after SetTwoButtonParam so that the options have the last word on the right
    // button. With closesOnOk false, closing the dialog is left to the caller.
    param->right.isEnabled = options.isOkEnabled;
    param->right.isAutoClose = options.closesOnOk;
    param->IsCloseBackKey = options.closesOnBackKey;
    param->MainText = message;
    param->SetAlert(options.firstAlert, options.secondAlert);
    OpenTextDialog(param, level, isKept);
}

void DialogManager::OpenSubmit(DialogSubmit::eType type, Action<> onClose, bool closesOnBackKey, bool isKept)
{
    OpenSubmit(type, ConstText::Name(DialogSubmit::FetchParam(type).messageId),
               {.onClose = std::move(onClose), .closesOnBackKey = closesOnBackKey, .isKept = isKept}, eDialogDepthLevel::MIN);
}

void DialogManager::OpenFrontSubmit(DialogSubmit::eType type, Action<> onClose, bool closesOnBackKey, bool isKept)
{
    OpenSubmit(type, ConstText::Name(DialogSubmit::FetchParam(type).messageId),
               {.onClose = std::move(onClose), .closesOnBackKey = closesOnBackKey, .isKept = isKept},
               eDialogDepthLevel::FRONT);
}

// The number is formatted into the message, so the row's text needs a place for it. The back key
// can't be chosen here and keeps the default of SubmitOptions, which is true.
void DialogManager::OpenFrontSubmitWithMessageParam(DialogSubmit::eType type, int number, Action<> onClose, bool isKept)
{
    OpenSubmit(type, ConstText::Format(DialogSubmit::FetchParam(type).messageId, number),
               {.onClose = std::move(onClose), .isKept = isKept}, eDialogDepthLevel::FRONT);
}

// The row decides on label, colour and size. A label or isBlue in the given options is
// overwritten, in a copy, while the callback, the sound, the alert and isKept pass through.
void DialogManager::OpenSubmit(DialogSubmit::eType type, const std::string& message, const SubmitOptions& given,
                               eDialogDepthLevel level)
{
    const DialogSubmit::Param& row = DialogSubmit::FetchParam(type);
    SubmitOptions options = given;
    options.label = row.buttonLabelType;
    options.isBlue = row.buttonIsBlue;
    OpenSubmit(row.dialogSize, ConstText::Name(row.titleId), message, options, level);
}

void DialogManager::OpenSubmit(const std::string& title, const std::string& message, const SubmitOptions& options)
{
    OpenSubmit(eDialogSize::Small, title, message, options, eDialogDepthLevel::MIN);
}

void DialogManager::OpenFrontSubmit(const std::string& title, const std::string& message, const SubmitOptions& options)
{
    OpenSubmit(eDialogSize::Small, title, message, options, eDialogDepthLevel::FRONT);
}

void DialogManager::OpenSubmit(eDialogSize size, const std::string& title, const std::string& message,
                               const SubmitOptions& options, eDialogDepthLevel level)
{
    auto param = MakeShared<ParamDialogCommonText>(size);
    param->SetTitle(title);
    param->SetOneButtonParam(DialogSubmit::FetchParam(options.label), options.isBlue, options.onClose);
    param->IsCloseBackKey = options.closesOnBackKey;
    param->MainText = message;
    param->SetAlert(options.alert);
    // NONE leaves the sound that the param already has, instead of replacing it with silence.
    if (options.openSe != eDialogOpenSe::NONE)
        param->OpenSe = options.openSe;
    OpenTextDialog(param, level, options.isKept);
}

void DialogManager::OpenFocus(Action<> onFinishShow, const List<Ref<SceneObject>>& objects)
{
    // A cast to a reference can't give null: a dialog of another class throws std::bad_cast before
    // anything is shown.
    auto& focus = dynamic_cast<DialogFocusObject&>(*Open(eDialogId::FOCUS_OBJECT));
    focus.SetFocus(std::move(onFinishShow), objects);
    focus.Show();
}

void DialogManager::OpenGameExit()
{
    // Only one dialog can be in super front, so asking again while it is open does nothing.
    if (IsUseSuperFront())
        return;
    const DialogConfirm::Param& row = DialogConfirm::FetchParam(DialogConfirm::eType::GAME_EXIT);
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    // Both callbacks run after this function has returned, so they share a flag that lives as long
    // as they do. OK only sets it; quitting waits for FinishHideCallback. After Cancel the flag is
    // still false, and the same callback does nothing.
    auto wantsToQuit = MakeShared<bool>(false);
    param->SetTitle(row.titleId);
    param->MainText = ConstText::Name(row.messageId);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, row.okId, Bind(this, [wantsToQuit] { *wantsToQuit = true; }));
    param->FinishHideCallback = Bind(this, [this, wantsToQuit] {
        if (*wantsToQuit) {
            blockLayerMgr->SetGameExit(true);
            Toolbox::ApplicationQuit();
        }
    });

    // The steps of OpenCommon are written out because it has no way to turn the blur off before
    // Show.
    auto& shell = dynamic_cast<DialogCommonSmall&>(*Open(eDialogId::GAME_EXIT, eDialogDepthLevel::SUPER_FRONT));
    shell.InitializeDialog(param);
    shell.SetIgnoreDestroyViewChange(true);
    shell.SetIsBlur(false);
    shell.Show();
}
