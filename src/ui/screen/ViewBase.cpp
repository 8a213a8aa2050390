/*
 * Does for a screen what is the same for all of them. On waking it finds the managers, takes the
 * header and the footer from the view manager, registers the slides of its groups and runs Init
 * last, so Init may already use all of these. The two callbacks are only stored here; the derived
 * screen has to call them.
 */
#include "ui/screen/ViewBase.h"

#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/screen/ViewManager.h"

FIELDS(ViewBase, headerType, isAutoSlide, isShowFooter, Optional(slideObjLeft), Optional(slideObjRight),
       Optional(fadeOutObj))

void ViewBase::Wake()
{
    FindManagers();
    HeaderAndFooterSetting();
    RegisterSlides();
    Init();
}

void ViewBase::HeaderAndFooterSetting()
{
    headerInstance = viewMgr->Header();
    footerInstance = viewMgr->Footer();
    // The header stands for both: without it the footer is left alone too, and with it a footer
    // has to exist.
    if (!headerInstance)
        return;
    headerInstance->SetStatus(headerType);
    footerInstance->SetActive(isShowFooter, false);
}

void ViewBase::RegisterSlides()
{
    using enum eTweenPattern;
    using enum ViewAnimationManager::eStartTiming;
    auto add = [](const Ref<SceneObject>& group, auto timing, eTweenPattern pattern, bool waitsHidden) {
        // A group may be missing. Each call adds a component of its own, so a left or right group
        // carries two, one for coming and one for going.
        if (group)
            group->AddComponent<TweenPatternSetting>()->CreateAndRegisterTweenParam(timing, pattern, waitsHidden);
    };
    add(fadeOutObj, ON_START_VIEW_SLIDE_OUT, VIEW_FADE_OUT_R, false);
    add(slideObjLeft, ON_START_VIEW_SLIDE_IN, VIEW_SLIDE_IN_L, false);
    add(slideObjLeft, ON_START_VIEW_SLIDE_OUT, VIEW_FADE_OUT_L, true);
    add(slideObjRight, ON_START_VIEW_SLIDE_IN, VIEW_SLIDE_IN_R, false);
    add(slideObjRight, ON_START_VIEW_SLIDE_OUT, VIEW_FADE_OUT_R, true);
}

void ViewBase::SetViewCallBack(Action<> onStarted, Action<> onFinished)
{
    callbackStartView = std::move(onStarted);
    callbackFinishView = std::move(onFinished);
}

void ViewBase::OnBackKey() { viewMgr->ChangeViewReturn(); }
void ViewBase::SetInActiveAll() { SetActive(false); }
void ViewBase::SetChildSlideObjLeft(Ref<SceneObject> child) { child->SetParent(slideObjLeft, false); }
void ViewBase::SetChildSlideObjRight(Ref<SceneObject> child) { child->SetParent(slideObjRight, false); }
