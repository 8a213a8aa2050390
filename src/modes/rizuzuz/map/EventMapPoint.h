// What stands on the map of a story event. It falls into its place, and a scene may hold it back until its own moment.
#pragma once

#include "data/RizuzuzDefine.h"
#include "modes/quest/map/PartsMapPoint.h"

class EventMapPoint : public PartsMapPoint {
public:
    using ViewState = RizuzuzDefine::eQuestPointViewState;

    ViewState CurViewState() const { return viewState; }
    void SetViewState(ViewState state) { viewState = state; }
    bool IsHeldBack() const { return viewState == ViewState::HideLock; }

    void Show();   // unless it is held back, as the next ones do, too
    void Hide() override;
    void ShowPoint() override;
    void FallAnimation() override;
    void FallAnimationEnd();                             // there at once, as after the fall
    void AppearAnimation(const std::string& name = "");   // also when it was held back until now
    void SetHideLock();

    virtual void SetStageInfoActive(bool) {}   // what is written and drawn around it
    void SetButtonEnable(bool enabled);
    virtual void SetButtonColliderActive(bool active);

protected:
    void Wake() override;
    virtual int Id() const = 0;   // that a tap tells

    Action<int> onTap, onTapDisabled;

private:
    ViewState viewState = ViewState::None;
};
