/*
 * Shows and hides a point on the map and passes its taps on with its id. The methods share
 * viewState: while it is HideLock, Show, ShowPoint and both fall methods leave the point unseen,
 * and Hide keeps the lock. AppearAnimation lifts it.
 */
#include "modes/rizuzuz/map/EventMapPoint.h"

#include "data/QuestDefine.h"
#include "engine/animator/Animator.h"
#include "engine/ui/UIWidget.h"
#include "ui/widget/CustomUIButton.h"

void EventMapPoint::Wake()
{
    // Id and onTap are read at the tap, so onTap may be set after Wake.
    questPointButton->onClick = {Bind(this, [this] { onTap(Id()); })};
    questPointButton->onDisabledClick = {Bind(this, [this] { onTapDisabled(Id()); })};
}

void EventMapPoint::Show()
{
    pointWidget->SetAlpha(IsHeldBack() ? 0 : 1);
    if (!IsHeldBack())
        viewState = ViewState::Show;
}

void EventMapPoint::Hide()
{
    PartsMapPoint::Hide();
    if (!IsHeldBack())
        viewState = ViewState::Hide;
}

void EventMapPoint::SetHideLock()
{
    viewState = ViewState::HideLock;
    PartsMapPoint::Hide();
}

void EventMapPoint::ShowPoint()
{
    if (IsHeldBack())
        return;
    PartsMapPoint::ShowPoint();
    viewState = ViewState::Show;
}

void EventMapPoint::AppearAnimation(const std::string& name)
{
    PartsMapPoint::Hide();
    SetActive(true);
    // The last argument is where the animation begins: 0 plays it from the start, while
    // FallAnimationEnd passes 1 for its end.
    fallAnimator->Play(name.empty() ? QuestDefine::QUEST_POINT_APPEAR_ANIMATION : name, 0, 0);
    viewState = ViewState::Show;
}

void EventMapPoint::FallAnimation()
{
    if (!IsHeldBack())
        AppearAnimation(QuestDefine::QUEST_POINT_START_SOUND_ANIMATION);
}

void EventMapPoint::FallAnimationEnd()
{
    if (IsHeldBack())
        return;
    SetActive(true);
    fallAnimator->Play(QuestDefine::QUEST_POINT_START_SOUND_ANIMATION, 0, 1);
    Show();
}

void EventMapPoint::SetButtonEnable(bool enabled) { questPointButton->SetEnabled(enabled); }
void EventMapPoint::SetButtonColliderActive(bool active) { questPointButton->SetCollider(active); }
