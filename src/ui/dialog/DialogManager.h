// Opens, stacks, pools and closes every dialog. A screen asks for one by what it shows:
//
//     dialogMgr->OpenConfirm(DialogConfirm::eType::CLAN_LEAVE, Bind(this, &ViewClan::Leave));
//     dialogMgr->OpenSubmit(title, message);
//
//     auto param = MakeShared<ParamDialogShopConfirm>(item);        a content of its own, in one of the common frames
//     param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(this, &ViewShop::Buy, item));
//     dialogMgr->OpenMiddleCommon(eDialogId::SHOP_CONFIRM, param);
//
// The dialogs of a feature are opened by functions of its own, declared in its folder: Dialogs::OpenWebInformation().
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "ui/dialog/DialogConfirm.h"
#include "ui/dialog/DialogDefine.h"
#include "ui/dialog/DialogSubmit.h"

class BlurOptimized;
class CustomUILabel;
class DialogBase;
class ParamDialogCommonAbstract;
class ParamDialogCommonText;
class PartsDialogDarkFilter;
class TweenAlpha;
class TweenScale;
enum class eDialogSize : int;

// Name what differs: OpenConfirm(title, message, onOk, {.okText = "Leave", .closesOnBackKey = false});
struct ConfirmOptions {
    std::string okText = "", cancelText = "";          // "OK" and "Cancel" when empty
    std::string firstAlert = "", secondAlert = "";     // near the buttons, and above it
    Action<> onCancel = nullptr;
    bool isOkEnabled = true;
    bool closesOnOk = true;
    bool closesOnBackKey = true;
    bool isNetworkError = false;             // over everything else, and kept when the screen changes
};

struct SubmitOptions {
    std::string alert = "";
    DialogSubmit::eButtonLabel label = DialogSubmit::eButtonLabel::OK;
    Action<> onClose = nullptr;
    bool isBlue = false;
    bool closesOnBackKey = true;
    eDialogOpenSe openSe = eDialogOpenSe::NONE;   // NONE is the usual sound
    bool isKept = false;
};

class DialogManager final : public ManagerSingleton<DialogManager> {
public:
    // A dialog of that id, with its depth and backdrop, still to be filled and shown.
    Ref<DialogBase> Open(eDialogId id, eDialogDepthLevel level = eDialogDepthLevel::MIN);

    // Keeps a new one for later openings.
    Ref<DialogBase> Entry(eDialogId id, Ref<SceneObject> object, eDialogDepthLevel level);

    // Whatever is on its way in or out stays: a forced close only overrules dialogs that the back key doesn't close.
    bool CloseOne(bool isForced = false);   // the top one; false when none is open
    void CloseAll();
    bool CloseBackKey();                    // whether a dialog took the key
    bool ForceCloseOne(eDialogId id);
    void ForceCloseOne();                   // the top one, whatever it does

    bool IsAnyProcess() const;   // one is on its way in or out
    bool IsProcess() const;
    bool IsOpen() const;
    bool IsUse(eDialogId id) const;
    Ref<SceneObject> ObjectOf(eDialogId id) const;   // of one that is open and has come to rest
    bool IsUseSuperFront() const;
    bool IsTopFront(const DialogBase& dialog) const;
    int CountVisibleDialog() const { return dialogStackList.Count(); }

    void ClearForViewChange();   // keeps the open ones that asked to survive it
    void Clear();

    void NotifyChangeUserGameCurrency();
    void NotifyChangeTeamLevel();
    void NotifyChangeStamina();
    void NotifyChangeJewel();
    void StopVoice();
    bool isUnavailableDialog() const;            // long-press pop-ups open only under a finger, and one at a time
    bool isUnavailableDialogForBattle() const;
    static std::string getAlertText(bool isClanBattle);   // before a unit is lent to the clan

    // The common frames, by size.
    void OpenSmallCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                         eDialogDepthLevel level = eDialogDepthLevel::MIN, bool isKept = false);
    void OpenMiddleCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                          eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenBigCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                       eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenFullSizeCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                            eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenWideCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                        eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenWideSmallCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                             eDialogDepthLevel level = eDialogDepthLevel::MIN);
    void OpenTextDialog(Shared<ParamDialogCommonText> param, eDialogDepthLevel level = eDialogDepthLevel::MIN,
                        bool isKept = false);

    // Questions: the right button confirms, the left one and the back key cancel.
    void OpenConfirm(DialogConfirm::eType type, Action<> onOk, bool closesOnOk = true);
    void OpenConfirm(DialogConfirm::eType type, Action<> onOk, Action<> onCancel, bool closesOnOk = true,
                     bool closesOnBackKey = true, eDialogDepthLevel level = eDialogDepthLevel::MIN, bool isKept = false);
    void OpenConfirm(const std::string& title, const std::string& message, Action<> onOk,
                     const ConfirmOptions& options = {});
    void OpenConfirm(eDialogSize size, const std::string& title, const std::string& message, Action<> onOk,
                     const ConfirmOptions& options = {});

    // Notices with one button.
    void OpenSubmit(DialogSubmit::eType type, Action<> onClose = nullptr, bool closesOnBackKey = true, bool isKept = false);
    void OpenSubmit(const std::string& title, const std::string& message, const SubmitOptions& options = {});
    void OpenFrontSubmit(DialogSubmit::eType type, Action<> onClose = nullptr, bool closesOnBackKey = true,
                         bool isKept = false);
    void OpenFrontSubmit(const std::string& title, const std::string& message, const SubmitOptions& options = {});
    void OpenFrontSubmitWithMessageParam(DialogSubmit::eType type, int number, Action<> onClose = nullptr,
                                         bool isKept = false);

    // Asks for one of up to four options: see ParamsDialogCommonRadio.
    void OpenRadioDialog(eDialogId id, Shared<ParamDialogCommonAbstract> param,
                         eDialogDepthLevel level = eDialogDepthLevel::MIN);

    // Lets the player choose one of these texts for a label. The callback gets its number.
    void OpenPullDown(Ref<CustomUILabel> target, const List<std::string>& texts, Action<int> onSelect = nullptr,
                      bool isKeyIndex = false);
    void OpenPullDownPrein(Ref<CustomUILabel> target, const List<std::string>& texts, Action<int> onSelect = nullptr);

    // Lifts objects of the screen above a dark backdrop until it is closed.
    void OpenFocus(Action<> onFinishShow, const List<Ref<SceneObject>>& objects);

    void OpenGameExit();   // asks whether to quit

    void Fields(FieldList& list) override;

private:
    friend class DialogBase;

    void onInit() override;

    template <class Shell>
    void OpenCommon(eDialogId id, Shared<ParamDialogCommonAbstract> param, eDialogDepthLevel level, bool isKept = false);
    void OpenConfirm(DialogConfirm::eType type, Action<> onOk, const ConfirmOptions& options, eDialogDepthLevel level,
                     bool isKept);
    void OpenConfirm(eDialogSize size, const std::string& title, const std::string& message, Action<> onOk,
                     const ConfirmOptions& options, eDialogDepthLevel level, bool isKept);
    void OpenSubmit(DialogSubmit::eType type, const std::string& message, const SubmitOptions& options,
                    eDialogDepthLevel level);
    void OpenSubmit(eDialogSize size, const std::string& title, const std::string& message, const SubmitOptions& options,
                    eDialogDepthLevel level);

    Ref<DialogBase> selectDialog(eDialogId id, eDialogDepthLevel level);
    Ref<PartsDialogDarkFilter> SelectFilter();
    Ref<PartsDialogDarkFilter> AddFilter();
    void OnCloseStart(DialogBase* dialog);
    void OnCloseFinish();
    void clearDepthLevel();
    int RangeOfTop(eDialogDepthLevel level) const;
    void EachDialog(const std::function<void(DialogBase&)>& visit) const;

    // Called by the dialogs.
    Ref<TweenScale> InTweenScale() const { return inTweenScale; }
    Ref<TweenScale> OutTweenScale() const { return outTweenScale; }
    Ref<TweenAlpha> InTweenAlpha() const { return inTweenAlpha; }
    Ref<TweenAlpha> OutTweenAlpha() const { return outTweenAlpha; }
    void PlayForwardBlur(DialogBase& dialog, float duration);
    void PlayReverseBlur(DialogBase& dialog, float duration);
    void FadeBlur(float from, float to, float duration);

    Ref<BlurOptimized> blurOptimized;
    Ref<TweenScale> inTweenScale, outTweenScale;   // every dialog copies them
    Ref<TweenAlpha> inTweenAlpha, outTweenAlpha;

    Dictionary<eDialogId, List<Ref<DialogBase>>> dataDic;   // the pool
    Ref<DialogBase> superFrontInstance;
    eDialogId superFrontId = eDialogId::NONE;
    List<Ref<PartsDialogDarkFilter>> cacheFilterList;
    List<Ref<DialogBase>> dialogStackList;                  // by depth, the top one last
    int currentDialogDepthLevelArray[static_cast<int>(eDialogDepthLevel::MAX)] = {};
    int useBlurDialogCount = 0;
    Routine blurRoutine;
};
