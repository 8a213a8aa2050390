/*
 * Takes a dialog through its openings. SetupOpen lends it a filter, Show blocks touches and waits,
 * Appear starts the tweens, and the filter's finish callback leads on to FinishAppearing; Hide
 * runs the same way through FinishHiding to Vanish, which gives the filter back. The filter thus
 * sets the pace even where a dialog has no tweens of its own. A dialog counts as open while it
 * holds a filter, and each way out must also settle the touch block that SetProcess put on.
 */
#include "ui/dialog/DialogBase.h"

#include "engine/input/Collider.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogDarkFilter.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

FIELDS(DialogBase, mainObj, curUIPanel, openType, openSe, isBlock, isDark, isCloseBackKey, isBlur,
       Optional(ignoreCloseCollider), Optional(curTweenPosition))

static constexpr float WINDOW_CLOSE_DURATION = 0.2f;

template <class Tween>
static Ref<Tween> CopyTweenTo(SceneObject& object, const Ref<Tween>& original)
{
    Ref<Tween> copy = object.AddComponent<Tween>();
    CopyComponent(*copy, *original);
    return copy;
}

void DialogBase::Wake()
{
    FindManagers();
    // ALPHA_ONLY gets no scale tweens and the remaining types get neither kind, so these tweens
    // may be null later on.
    if (openType == eDialogOpen::NORMAL) {
        inMainTweenScale = CopyTweenTo(*mainObj, dialogMgr->InTweenScale());
        outMainTweenScale = CopyTweenTo(*mainObj, dialogMgr->OutTweenScale());
    }
    if (openType == eDialogOpen::NORMAL || openType == eDialogOpen::ALPHA_ONLY) {
        inMainTweenAlpha = CopyTweenTo(*mainObj, dialogMgr->InTweenAlpha());
        outMainTweenAlpha = CopyTweenTo(*mainObj, dialogMgr->OutTweenAlpha());
    }
    Init();
    SetActive(false);
}

void DialogBase::OnDestroy()
{
    callbackCloseStart = nullptr;
    callbackCloseFinish = nullptr;
    onDestroy();
}

int DialogBase::Depth() const { return curUIPanel->Depth(); }

void DialogBase::SetDepth(int depth)
{
    curUIPanel->SetDepth(depth);
    curUIPanel->SetSortingOrder(depth);
}

void DialogBase::OnBackKey()
{
    if (isCloseBackKey)
        Hide();
}

void DialogBase::setCollider(bool on)
{
    filter->SetCollider(on);
    if (ignoreCloseCollider)
        ignoreCloseCollider->SetEnabled(on);
}

void DialogBase::SetBackdrop(bool on)
{
    isBlur = on;
    // Needs the lent filter, so the dialog has to be open. isBlock and isDark stay as they are and
    // apply again at the next SetupOpen.
    filter->SetCollider(on);
    filter->SetDark(on);
}

void DialogBase::SetupOpen(Ref<PartsDialogDarkFilter> lent)
{
    filter = lent;
    isHiding = false;
    filter->SetActive(true);
    filter->SetCollider(isBlock);
    filter->SetDark(isDark);
    // The backdrop fades for as long as the window does; without an alpha tween it takes no time.
    filter->SetDuration(inMainTweenAlpha ? inMainTweenAlpha->duration : 0);
}

// Nothing can be touched until the dialog that comes or goes has done so.
void DialogBase::SetProcess(bool on)
{
    isProcess = on;
    blockLayerMgr->SetBlockDialog(on);
}

// It has gone without these steps, and another one may still need the block.
void DialogBase::DropProcess()
{
    // Cleared first, so that this dialog no longer reports itself as in process when the manager
    // is asked about the others.
    isProcess = false;
    blockLayerMgr->SetBlockDialog(dialogMgr->IsAnyProcess());
}

void DialogBase::Show()
{
    SetProcess(true);
    sceneObject->Suspend();   // what its content has begun to load goes on when it appears
    isWaitingToAppear = true;
    if (openType == eDialogOpen::IGNORE_ALPHA) {
        Appear();
        return;
    }
    // The manager waits: this dialog may be gone by then, and the screen would stay blocked.
    dialogMgr->StartRoutine(WaitNormalProcess(Bind(dialogMgr, [dialog = Ref(this), manager = dialogMgr, blockLayer = blockLayerMgr] {
        if (!dialog)
            blockLayer->SetBlockDialog(manager->IsAnyProcess());
        else if (dialog->isWaitingToAppear)   // not if it was closed meanwhile
            dialog->Appear();
    })));
}

static void Replay(const Ref<UITweener>& tween)
{
    if (tween) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void DialogBase::Appear()
{
    isWaitingToAppear = false;
    SetActive(true);
    soundMgr->PlaySe(DialogDefine::SoundOf(openSe));
    // MoveToLayer runs after startShow, and again after finishShow, so that objects which these
    // steps add below the dialog get its layer too.
    StartRoutine(Timer(Bind(this, [this] {
        startShow();
        MoveToLayer();
    })));

    filter->SetDepth(Depth());
    dialogMgr->PlayForwardBlur(*this, filter->GetDuration());
    // Set before PlayForward, since with a duration of 0 the end may come at once.
    filter->SetFinishCallback(Bind(this, &DialogBase::FinishAppearing));
    Replay(inMainTweenScale);
    Replay(inMainTweenAlpha);
    Replay(curTweenPosition);
    filter->PlayForward();
}

void DialogBase::FinishAppearing()
{
    // The block is lifted before finishShow: if that step opens another dialog, its Show sets the
    // block again, and lifting ours afterwards would undo it.
    SetProcess(false);
    Tell("finishShow", &DialogBase::finishShow);
    if (depthLevel != eDialogDepthLevel::SUPER_FRONT)
        viewMgr->NotifyDialogFinishShow();
    MoveToLayer();
    filter->SetOnClickDelegate(Bind(this, &DialogBase::OnBackKey), isCloseBackKey);
}

// Dialogs over a blurred screen are drawn by a camera of their own, which stays sharp.
void DialogBase::MoveToLayer()
{
    bool isSharp = depthLevel == eDialogDepthLevel::SUPER_FRONT || IsBlur();
    int layer = isSharp ? LayerDefine::LAYER_DIALOG : LayerDefine::LAYER_UI;
    sceneObject->ChangeChildObjectLayer(layer);
    if (filter)
        filter->sceneObject->ChangeChildObjectLayer(layer);
}

void DialogBase::Hide()
{
    // isHiding is only set when there is a filter, so a call on a closed dialog leaves no mark,
    // and a second call on the way out does nothing.
    if (!filter || std::exchange(isHiding, true))
        return;   // it is not open, or about to be gone
    callbackCloseStart(this);
    // Appear has not run, so there is no blur or tween to reverse. Clearing the flag also keeps
    // the routine that Show started from opening the dialog afterwards.
    if (std::exchange(isWaitingToAppear, false)) {   // nobody has seen it yet
        Tell("startHide", &DialogBase::startHide);
        DropProcess();
        Vanish();
        return;
    }
    SetProcess(true);
    Tell("startHide", &DialogBase::startHide);

    filter->ClearOnClickDelegate();
    dialogMgr->PlayReverseBlur(*this, filter->GetDuration());
    filter->SetFinishCallback(Bind(this, &DialogBase::FinishHiding));
    Replay(outMainTweenScale);
    Replay(outMainTweenAlpha);
    // The position tween has no separate copy for the way out; the one from Appear runs backwards.
    if (curTweenPosition)
        curTweenPosition->PlayReverse();
    filter->PlayReverse();
}

void DialogBase::FinishHiding()
{
    Action<> vanish = Bind(this, [this] {
        SetProcess(false);
        Vanish();
    });
    // With an animated filter the dialog stays for WINDOW_CLOSE_DURATION more before it goes.
    if (filter->IsAnimation())
        StartRoutine(Timer(WINDOW_CLOSE_DURATION, vanish));
    else
        vanish();
}

void DialogBase::Vanish()
{
    isHiding = false;
    Tell("finishHide", &DialogBase::finishHide);
    callbackCloseFinish();
    if (depthLevel != eDialogDepthLevel::SUPER_FRONT)
        viewMgr->NotifyDialogFinishHide();
    ReleaseFilter();
    isIgnoreDestroyViewChange = false;
    SetActive(false);
}

// One that fails comes and goes like any other, or the screen could never be touched again.
void DialogBase::Tell(const char* name, void (DialogBase::*step)())
{
    // The cast is needed because Guarded takes a step of Component; it is valid since the step is
    // called on this DialogBase.
    Guarded(*this, name, static_cast<void (Component::*)()>(step));
}

void DialogBase::ReleaseFilter()
{
    if (filter)
        filter->SetActive(false);
    filter = nullptr;
}

void DialogBase::Destroy()
{
    if (isProcess)
        DropProcess();
    ReleaseFilter();
    sceneObject->Destroy();
}
