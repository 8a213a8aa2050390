/*
 * Plays a single unlock animation over a queue of locked buttons. The controller moves the
 * animation object to the front item's lock, hides the lock and gives Play a callback that enables
 * the button and starts the next item, so the queue advances only as an animation ends. Touches
 * are blocked from StartAnimation until the queue is empty. Then the animation object is
 * destroyed, so a controller can't be started a second time.
 */
#include "ui/header/UnlockContentsAnimation.h"

#include "core/util/ColorUtil.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/UITweener.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(UnlockContentsAnimation, curPanel, mainAnim, kirakira, animationCurve, duration, burstTime)

void UnlockContentsAnimation::initialize() { kirakira->Clear(); }

void UnlockContentsAnimation::setDepth(int depth)
{
    curPanel->SetSortingOrder(depth);
    // One below the panel, so that the sparkles are drawn behind it.
    kirakira->SetSortingOrder(depth - 1);
}

Routine UnlockContentsAnimation::updateAnimation()
{
    for (Ref<UITweener> tween : mainAnim) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
    co_await Seconds(burstTime);
    kirakira->Play();
    // The tweens go on while the colours change, and the loop below waits for those that take
    // longer. With the default times the colours are done 1.5 seconds after the start.
    co_await ColourButton();
    for (Ref<UITweener> tween : mainAnim)
        while (tween->IsEnabled())
            co_await NextFrame();
    onEndPlay();
}

Routine UnlockContentsAnimation::ColourButton()
{
    Color start = ColorUtil::Color(eColor::BUTTON_DISABLE_COLOR);
    for (float time = 0; ButtonInstance && time < duration; time += World::Current().DeltaTime()) {
        float part = animationCurve.Evaluate(time / duration);
        ButtonInstance->SetButtonColor(Lerp(start, WHITE, part));
        co_await NextFrame();
    }
    // The loop stops before it draws the point at duration, so the full white is set here.
    if (ButtonInstance)
        ButtonInstance->SetButtonColor(WHITE);
}

UnlockContentsAnimationController::UnlockContentsAnimationController(Ref<SceneObject> parent)
{
    FindManagers();
    unlockContentAnimation = resourceMgr->InstantiateAndGetComponent<UnlockContentsAnimation>(
        eResourceId::UI_ANIMATION_UNLOCK_CONTENT, parent);
    unlockContentAnimation->sceneObject->InitTransform();
    unlockContentAnimation->SetActive(false);
}

UnlockContentsAnimationController::~UnlockContentsAnimationController()
{
    if (unlockContentAnimation)
        unlockContentAnimation->sceneObject->Destroy();
}

void UnlockContentsAnimationController::StartAnimation(Action<> onEnd)
{
    onAllEnded = std::move(onEnd);
    // With an empty queue nothing is blocked, and PlayNext goes straight to the end.
    blockLayerMgr->SetBlockContentRelease(!releaseAnimation.empty());
    PlayNext();
}

void UnlockContentsAnimationController::PlayNext()
{
    if (releaseAnimation.empty()) {
        unlockContentAnimation->sceneObject->Destroy();
        blockLayerMgr->SetBlockContentRelease(false);
        onAllEnded();
        return;
    }
    UnlockItem item = releaseAnimation.front();
    releaseAnimation.pop_front();
    // The lock's local position means the same place only under the lock's own parent, so the
    // parent comes first.
    unlockContentAnimation->sceneObject->SetParent(item.LockSprite->sceneObject->Parent(), false);
    unlockContentAnimation->sceneObject->SetLocalPosition(item.LockSprite->sceneObject->LocalPosition());
    item.LockSprite->SetActive(false);
    unlockContentAnimation->ButtonInstance = item.Button;
    unlockContentAnimation->Play(depth + RELEASE_ANIMATION_PLAY_DEPTH,
                                 Bind(this, &UnlockContentsAnimationController::OnItemEnd, item));
}

void UnlockContentsAnimationController::OnItemEnd(UnlockItem item)
{
    item.Button->SetEnabled(true);
    // Runs before the queue is looked at again, so an item that OnEnd adds is still played.
    item.OnEnd();
    PlayNext();
}

void UnlockContentsAnimationController::ChangeLayer(int layer)
{
    unlockContentAnimation->sceneObject->ChangeChildObjectLayer(layer);
}

void UnlockContentsAnimationController::ChangeScale(Vector3 scale)
{
    unlockContentAnimation->sceneObject->SetLocalScale(scale);
}
