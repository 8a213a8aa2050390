/*
 * Moves an object between the middle and a place beside the screen with a single tween, forward
 * for the way in and backward for the way out.
 */
#include "ui/util/SlidePosition.h"

#include "engine/ui/UIRoot.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/Tweens.h"

constexpr float TWEEN_DURATION = 0.2f;

// For a width of 1000 this is x = -1500 or 1500.
static Vector3 OutPos(eSlide side) { return {UIRoot::ActiveWidth() * (side == eSlide::LEFT ? -1.5f : 1.5f), 0}; }

SlidePosition::SlidePosition(Ref<SceneObject> object, eSlide slideType) : transform(object), slideType(slideType)
{
    // Without an object there is no tween either, and the other methods must not be called.
    if (!object)
        return;
    tweenPosition = object->AddComponent<SyncTweenPosition>();
    tweenPosition->from = OutPos(slideType);
    tweenPosition->to = {};
    tweenPosition->duration = TWEEN_DURATION;
    // Otherwise it could start before SlideIn is called.
    tweenPosition->SetEnabled(false);
    SetOutPos();
}

void SlidePosition::SlideIn(Action<> finished)
{
    SetFinished(std::move(finished));
    tweenPosition->SyncPlayForward();
}

void SlidePosition::SlideOut(Action<> finished)
{
    SetFinished(std::move(finished));
    tweenPosition->PlayReverse();
}

void SlidePosition::SetFinished(Action<> finished)
{
    // The action of the previous slide must not run again at the end of this one.
    tweenPosition->onFinished.Clear();
    if (finished)
        tweenPosition->SetOnFinished(Bind(
            tweenPosition, [tween = tweenPosition, finished] { tween->StartRoutine(WaitNormalProcess(finished)); }));
}

void SlidePosition::SetInPos() { transform->SetLocalPosition({}); }
void SlidePosition::SetOutPos() { transform->SetLocalPosition(OutPos(slideType)); }
// The exact comparison works because the way in ends at exactly 0.
bool SlidePosition::IsInPos() const { return transform->LocalPosition().x == 0; }
void SlidePosition::SetChildObj(SceneObject& child) { child.SetParent(transform, false); }
