/*
 * Follows one finger frame by frame and plays effects where it is. Update compares the press of
 * this frame with that of the last one: a new press plays a tap effect and starts the trail, a
 * release ends the trail's loop. FollowTouch must run first, because it sets the positions that
 * Play and IsButtonTouched use.
 */
#include "ui/screen/TapEffectController.h"

#include "engine/input/Input.h"
#include "engine/input/Physics.h"
#include "engine/render/Camera.h"
#include "resource/EffectManager.h"
#include "ui/screen/LayerDefine.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TouchObject.h"

FIELDS(TapEffectController, tapEffectCamera)

static constexpr int SORT_ORDER = 30000;

void TapEffectController::Disable()
{
    SetEnabled(false);
    EffectManager::Instance()->StopAll();
}

void TapEffectController::Update()
{
    // Keeps the old value while the new one is stored; without it neither the beginning nor the
    // end of a press could be told.
    bool wasPress = std::exchange(isPress, FollowTouch());
    if (wasPress && !isPress && trailEfffectObj)
        trailEfffectObj->LoopStop();
    if (wasPress || !isPress)
        return;
    Play(IsButtonTouched() ? eEffectId::TAP_BUTTON : eEffectId::TAP_NORMAL);
    // The trail is made at the first press and used again for later ones. If none could be made,
    // the next press tries again.
    if (trailEfffectObj)
        trailEfffectObj->Play(effectPos);
    else
        trailEfffectObj = Play(eEffectId::TAP_TRAIL);
}

Ref<EffectObject> TapEffectController::Play(eEffectId id)
{
    Ref<EffectObject> effect = EffectManager::Instance()->Play(id, effectPos, SORT_ORDER);
    if (effect)
        effect->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_DIALOG);   // over dialogs, too
    return effect;
}

// Follows one finger from its beginning to its end; others that come meanwhile don't count.
bool TapEffectController::FollowTouch()
{
    for (const Touch& touch : Input::Touches()) {
        // With finger 0 held, finger 1 is passed over. When 0 is lifted, 1 isn't taken up either,
        // since its BEGAN is over; it has to touch anew.
        bool isFollowed = lastTouchFingerId == INVALID_VALUE
                              ? touch.phase == Touch::BEGAN
                              : touch.fingerId == lastTouchFingerId &&
                                    (touch.phase == Touch::MOVED || touch.phase == Touch::STATIONARY);
        if (!isFollowed)
            continue;
        lastTouchFingerId = touch.fingerId;
        touchPos = touch.position;
        effectPos = tapEffectCamera->ScreenToWorld({touchPos.x, touchPos.y, 0});
        if (trailEfffectObj)
            trailEfffectObj->sceneObject->SetPosition(effectPos);
        return true;
    }
    // Reached when the followed finger has ended or is gone, which frees the place for the next
    // BEGAN.
    lastTouchFingerId = INVALID_VALUE;
    return false;
}

bool TapEffectController::IsButtonTouched() const
{
    RaycastHit hit;
    if (!Physics::Raycast(Physics::RayThrough(*tapEffectCamera, touchPos), hit))
        return false;
    Ref<TouchObject> object = hit.collider->GetComponent<TouchObject>();
    // A TouchObject counts as a button only if its flag says so; a touch that hits no collider is
    // a normal tap.
    return hit.collider->GetComponent<CustomUIButton>() || (object && object->TouchEffectFlag());
}
