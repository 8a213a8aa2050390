// What every screen is. The view manager brings it in and takes it away:
//
//     Init, StartView ... callbackStartView() -> StartFadeIn -> (slides in) -> FinishFadeIn
//     -> the player leaves: NotifyChangeView -> (slides out) -> FinishView ... callbackFinishView() -> it is destroyed
//
// StartView prepares what the screen shows, over as many frames as that takes, and calls callbackStartView() when it is
// ready; until then the old screen or the loading cover stays. FinishView ends what still moves or speaks, and calls
// callbackFinishView(). Nothing goes on without these two calls.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class FooterController;
class HeaderController;
enum class eHeaderType : int;

class ViewBase : public Component, protected ManagerReferences {
public:
    virtual void StartView() = 0;
    virtual void FinishView() = 0;   // not called when an error forces another screen
    virtual void StartFadeIn() {}    // it begins to show
    virtual void FinishFadeIn() {}   // it is there, and the player may touch it

    virtual void OnBackKey();         // to the screen before
    virtual void OnTouchScreen() {}   // a tap beside everything else

    virtual void NotifyChangeUserGameCurrency() {}
    virtual void NotifyChangeTeamLevel() {}
    virtual void NotifyChangeStamina() {}
    virtual void NotifyChangeJewel() {}
    virtual void NotifyChangeMissionInfo() {}
    virtual void NotifyChangePresentCount() {}
    virtual void NotifyChangeView() {}
    virtual void NotifyDialogOpen(int /*countVisibleDialog*/) {}
    virtual void NotifyDialogClose(int /*countVisibleDialog*/) {}
    virtual void NotifyDialogFinishShow() {}
    virtual void NotifyDialogStartHide(int /*countVisibleDialog*/) {}
    virtual void NotifyDialogFinishHide() {}

    virtual void SetInActiveAll();

    // So that it slides in and out with the groups of this screen
    void SetChildSlideObjLeft(Ref<SceneObject> child);
    void SetChildSlideObjRight(Ref<SceneObject> child);

    // For the view manager
    void SetViewCallBack(Action<> onStarted, Action<> onFinished);
    void HeaderAndFooterSetting();
    void StartSlideIn() { startSlideIn(); }
    void StartSlideOut() { startSlideOut(); }
    bool IsAutoSlide() const { return isAutoSlide; }

    void Fields(FieldList& list) override;   // a screen with fields of its own: FIELDS_ON(ViewBase, ViewShop, ...)

protected:
    static constexpr float AUTO_VOICE_CALL_TIME = 0.5f;   // a greeting comes this long after the screen

    virtual void Init() {}   // once, when it is made
    virtual void startSlideIn() {}
    virtual void startSlideOut() {}

    Action<> callbackStartView, callbackFinishView;
    Ref<HeaderController> headerInstance;   // null on the first screens
    Ref<FooterController> footerInstance;

private:
    void Wake() final;
    void RegisterSlides();

    eHeaderType headerType{};
    bool isAutoSlide = true;
    bool isShowFooter = true;
    Ref<SceneObject> slideObjLeft, slideObjRight;   // come in from their side, and go there
    Ref<SceneObject> fadeOutObj;                    // only goes
};
