// What every dialog is: it appears over a dark backdrop, waits, and goes. The dialog manager lends it its depth and its
// backdrop; its own classes override the steps.
//
//     opened -> Show -> startShow ... finishShow -> (a button, the back key, a tap beside it) -> Hide -> startHide ...
//     finishHide -> free for the next opening
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "ui/dialog/DialogDefine.h"

class Collider;
class PartsDialogDarkFilter;
class TweenAlpha;
class TweenPosition;
class TweenScale;
class UIPanel;

class DialogBase : public Component, protected ManagerReferences {
public:
    void Show();
    void Hide();
    void Destroy();   // at once, without any of the steps

    // The back key, or a tap beside the dialog.
    virtual void OnBackKey();
    virtual void SetDepth(int depth);

    virtual void NotifyChangeUserGameCurrency() {}
    virtual void NotifyChangeTeamLevel() {}
    virtual void NotifyChangeStamina() {}
    virtual void NotifyChangeJewel() {}

    bool IsCloseBackKey() const { return isCloseBackKey; }
    bool IsProcess() const { return isProcess; }   // on its way in or out
    bool IsDark() const { return isDark; }
    bool IsBlur() const { return isBlur || isForceBlur; }
    bool IsIgnoreDestroyViewChange() const { return isIgnoreDestroyViewChange; }
    int Depth() const;
    static constexpr int USUAL_DEPTH_RANGE = 100;
    virtual int DepthRange() const { return USUAL_DEPTH_RANGE; }   // of all that it draws: the next one lies above
    eDialogDepthLevel DepthLevel() const { return depthLevel; }
    Ref<SceneObject> MainObj() const { return mainObj; }
    Ref<UIPanel> CurUIPanel() const { return curUIPanel; }

    void SetIsCloseBackKey(bool close) { isCloseBackKey = close; }
    void SetIsBlur(bool blur) { isBlur = blur; }
    void SetBackdrop(bool on);   // of this opening; without it all behind stays clear, and can be touched
    void SetIgnoreDestroyViewChange(bool ignore) { isIgnoreDestroyViewChange = ignore; }   // for this opening
    void SetOpenSe(eDialogOpenSe sound) { openSe = sound; }

    void Fields(FieldList& list) override;

protected:
    virtual void Init() {}   // once, when it is made
    virtual void startShow() {}
    virtual void finishShow() {}
    virtual void startHide() {}
    virtual void finishHide() {}
    virtual void onDestroy() {}

    void setCollider(bool on);   // of the backdrop, and whatever else closes the dialog

private:
    friend class DialogManager;

    void Wake() final;
    void OnDestroy() final;
    void SetupOpen(Ref<PartsDialogDarkFilter> lent);
    void Appear();
    void FinishAppearing();
    void FinishHiding();
    void Vanish();
    void Tell(const char* name, void (DialogBase::*step)());
    void MoveToLayer();
    void ReleaseFilter();
    void SetProcess(bool on);
    void DropProcess();

    Ref<SceneObject> mainObj;      // is scaled and faded
    Ref<UIPanel> curUIPanel;       // its depth is the dialog's
    eDialogOpen openType = eDialogOpen::NORMAL;
    eDialogOpenSe openSe = eDialogOpenSe::DEFAULT;
    bool isBlock = true;           // nothing below can be touched
    bool isDark = true;
    bool isCloseBackKey = true;
    bool isBlur = true;
    Ref<Collider> ignoreCloseCollider;
    Ref<TweenPosition> curTweenPosition;

    Ref<TweenScale> inMainTweenScale, outMainTweenScale;
    Ref<TweenAlpha> inMainTweenAlpha, outMainTweenAlpha;
    Ref<PartsDialogDarkFilter> filter;   // while it is open
    eDialogDepthLevel depthLevel = eDialogDepthLevel::MIN;
    int depthBelow = 0;                  // of its level, before it came
    bool isForceBlur = false;            // opened over a blurred screen
    bool isBlurCounted = false;
    bool isIgnoreDestroyViewChange = false;
    bool isProcess = false;
    bool isHiding = false;
    bool isWaitingToAppear = false;

    Action<DialogBase*> callbackCloseStart;
    Action<> callbackCloseFinish;
};
