/*
 * Turns the raw touches of a frame into the state of up to two fingers, and derives taps, flicks,
 * drags and long presses from the first. Update() runs its steps in a fixed order: touches are
 * gathered, a release is judged as tap or flick, the holding time is advanced, and at last a
 * masked touch wipes all of it again. Colliders are marked when a finger comes down on them, and
 * the marks decide on release whose callbacks run. What a release reports lasts for that frame and
 * is cleared in the next one without a touch.
 */
#include "ui/widget/TouchManager.h"

#include "engine/input/BoxCollider.h"
#include "engine/input/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/World.h"

FIELDS(TouchManager, camera)

static constexpr float FLICK_SEC = 0.5f;
static constexpr float PREV_DRAG_FRAMES = 6;
static constexpr float LONG_PRESS_SEC = 0.5f;
static constexpr float MIN_DRAG_LENGTH = 10;
static constexpr float MIN_FLICK_LENGTH = 60;
static constexpr int MIN_FLICK_FRAME_COUNT = 3;
static constexpr float BAN_MOVE_VEC = 30;   // shorter ways count as none

void TouchManager::onInit() { Reset(); }

void TouchManager::AddTouch(Ref<BoxCollider> collider, Action<> callback)
{
    touchList.Add({collider, std::move(callback)});
}

void TouchManager::AddFlick(Ref<BoxCollider> collider, Action<eFlick> callback)
{
    flickList.Add({collider, std::move(callback)});
}

void TouchManager::ResetView()
{
    touchList.Clear();
    flickList.Clear();
}

// Registered colliders and the layer mask outlast this; ResetView() and SetLayerMask() are there
// for those.
void TouchManager::Reset()
{
    InitParam();
    isMasked = false;
    heldSeconds = 0;
    touchCount = oldTouchCount = 0;
}

// Leaves touchCount and heldSeconds as they are. Clearing the marks keeps a forgotten touch from
// ending as a tap.
void TouchManager::InitParam()
{
    gesture = {};
    for (TouchData& touch : touches)
        touch = {};
    firstPosition = NONE_POS;
    MarkTouched(nullptr);
}

void TouchManager::SetActive(bool active)
{
    Reset();
    sceneObject->SetActive(active);
}

void TouchManager::SetMultiTouchOn()
{
    Reset();
    Input::SetMultiTouch(true);
}

void TouchManager::SetMultiTouchOff()
{
    Reset();
    Input::SetMultiTouch(false);
}

void TouchManager::SetLayerMask(int newMask)
{
    // With mask 0 CheckLayerMask() returns at once and could no longer end a masking, so it is
    // ended here.
    mask = newMask;
    if (mask == 0)
        isMasked = false;
}

void TouchManager::Update()
{
    GatherTouches();
    CheckFlickAndTap();
    CheckDrag();
    CheckLayerMask();
}

static eTouch TypeOf(Touch::Phase phase)
{
    // Indexed by the phase, so the entries have to stand in the order of Touch::Phase.
    constexpr eTouch TYPES[] = {eTouch::Down, eTouch::Press, eTouch::Stay, eTouch::Up, eTouch::None};
    return TYPES[phase];
}

// A finger is only taken up when it comes down. One that was down already when the game looked away stays unseen until it
// is lifted.
void TouchManager::GatherTouches()
{
    // Kept before new positions overwrite them: GetTouchVec() and GetTouchLengthEx() compare the
    // two frames.
    oldTouchCount = touchCount;
    for (int i = 0; i < oldTouchCount; i++)
        touches[i].oldPosition = touches[i].position;
    for (TouchData& touch : touches)
        touch.type = eTouch::None;
    touchCount = 0;
    gesture.isPinch = false;

    int lastFinger = -1;
    for (int slot = 0; slot < TOUCH_MAX; slot++) {
        bool isFree = touches[slot].fingerId == -1;
        for (const Touch& touch : Input::Touches()) {
            // A free slot takes a touch that begins in this frame; a used one looks for its own
            // finger.
            bool isWanted = isFree ? touch.phase == Touch::BEGAN : touch.fingerId == touches[touchCount].fingerId;
            // Without lastFinger, a touch just taken by the first slot would also fill the second
            // one, as it still counts as beginning.
            if (!isWanted || touch.fingerId == lastFinger)
                continue;
            lastFinger = touch.fingerId;
            if (isFree)
                BeginTouch(touch);
            touches[touchCount].type = TypeOf(touch.phase);
            touches[touchCount].position = touch.position;
            if (touch.phase == Touch::CANCELLED)
                touches[touchCount].fingerId = -1;   // its end, a frame later, is no tap
            touchCount++;
            break;
        }
    }

    if (touchCount == TOUCH_MAX) {
        gesture.isPinch = true;
        gesture.isNoLongPress = true;
    }
    // The slot is freed but keeps the type Up for this frame, so that IsUp() can still report the
    // release.
    for (TouchData& touch : touches)
        if (touch.type == eTouch::Up)
            touch.fingerId = -1;
    // The finger that is left becomes the primary one. Its type replaces the Up of the lifted
    // finger, whose release then counts neither as tap nor as flick.
    if (touches[0].fingerId == -1 && touches[1].fingerId != -1) {
        touches[0] = touches[1];
        touches[1].fingerId = -1;
    }
}

void TouchManager::BeginTouch(const Touch& touch)
{
    // touchCount is still the index of the slot being filled; GatherTouches() raises it
    // afterwards.
    touches[touchCount].fingerId = touch.fingerId;
    // The way is measured from where the first finger came down, but a second finger marks
    // colliders too.
    if (touchCount == 0)
        firstPosition = touch.position;
    RaycastHit hit;
    if (camera && Physics::Raycast(Physics::RayThrough(*camera, touch.position), hit))
        MarkTouched(hit.collider.Get());
}

// With a collider: those that stand on it and have no touch yet. With none: nobody.
void TouchManager::MarkTouched(Collider* hit)
{
    for (FlickParam& flick : flickList)
        flick.isTouch = hit && (flick.isTouch || flick.collider.Get() == hit);
    for (TouchParam& tap : touchList)
        tap.isTouch = hit && (tap.isTouch || tap.collider.Get() == hit);
}

void TouchManager::CheckFlickAndTap()
{
    gesture.isFlickLeft = gesture.isFlickRight = false;
    if (IsUp()) {
        Vector2 way = GetVec();
        // heldSeconds doesn't contain this frame yet, because CheckDrag() adds it later.
        bool isShort = heldSeconds < FLICK_SEC;
        bool isFar = std::abs(way.x) > MIN_FLICK_LENGTH;
        // The callbacks may lead to another screen, which clears the lists.
        List<FlickParam> flicks = flickList;
        List<TouchParam> taps = touchList;
        // The copies keep their marks for the loops below, while the members are ready for the
        // next touch before any callback runs.
        MarkTouched(nullptr);
        // A way of (61, 0) with three moving frames is a flick, with two it is nothing; (59, 0) is
        // a tap, and (0, 100) is neither.
        if (isShort && isFar && movingFrames >= MIN_FLICK_FRAME_COUNT) {
            gesture.isFlickRight = way.x > 0;
            gesture.isFlickLeft = way.x < 0;
            for (const FlickParam& flick : flicks)
                if (flick.isTouch)
                    flick.callback(way.x > 0 ? eFlick::RIGHT : eFlick::LEFT);
        } else if (isShort && !isFar && std::abs(way.y) <= MIN_FLICK_LENGTH) {
            for (const TouchParam& tap : taps)
                if (tap.isTouch)
                    tap.callback();
        }
    }
    // Counts moving frames in a row. One frame without movement sets it back to 0, so a finger
    // that pauses before it is lifted doesn't flick.
    movingFrames = IsPress() ? movingFrames + 1 : 0;
}

void TouchManager::CheckDrag()
{
    float frameSeconds = World::Current().DeltaTime();
    if (IsNone()) {
        heldSeconds = 0;
        gesture.isDrag = gesture.wasDragged = gesture.wasMoved = false;
        gesture.isLongPress = gesture.isNoLongPress = false;
        return;
    }
    heldSeconds += frameSeconds;
    // True for a finger that is held, whether it has moved or not.
    gesture.isDrag = !IsUp();
    // Below BAN_MOVE_VEC this is 0, so a way of 20 pixels still allows a long press and one of 30
    // rules it out. isNoLongPress then stays until the touch ends, even if the finger returns to
    // its start.
    float length = GetFirstTouchLength();
    if (length >= MIN_DRAG_LENGTH)
        gesture.isNoLongPress = true;
    else if (!gesture.isNoLongPress && heldSeconds > LONG_PRESS_SEC)
        gesture.isLongPress = true;
    if (IsUp() && length > MIN_DRAG_LENGTH) {
        gesture.wasMoved = true;
        // At 60 frames a second this asks for more than 0.1 seconds.
        gesture.wasDragged = heldSeconds > PREV_DRAG_FRAMES * frameSeconds;
    }
}

void TouchManager::CheckLayerMask()
{
    if (mask == 0 || !camera)
        return;
    // Looks at the raw touches, so that a finger counts even if no slot took it up.
    for (const Touch& touch : Input::Touches()) {
        RaycastHit hit;
        if (touch.phase == Touch::BEGAN &&
            Physics::Raycast(Physics::RayThrough(*camera, touch.position), hit, Physics::ANY_DISTANCE, mask)) {
            isMasked = true;
            break;
        }
    }
    if (!isMasked)
        return;
    // InitParam() frees the slots, and a finger that is already down isn't taken up again. The
    // next frame therefore counts 0 touches, unless another finger has come down, and the masking
    // ends.
    isMasked = touchCount != 0;
    InitParam();
}

float TouchManager::GetFirstTouchLength() const
{
    float length = GetVec().Length();
    return IsNone() || length < BAN_MOVE_VEC ? 0 : length;
}

Vector2 TouchManager::GetFirstTouchVec() const { return GetFirstTouchLength() == 0 ? Vector2() : GetVec(); }

Vector2 TouchManager::GetTouchVec() const
{
    // Both frames need exactly one finger; otherwise the difference could span two different
    // fingers.
    return touchCount == 1 && oldTouchCount == 1 ? touches[0].position - touches[0].oldPosition : Vector2();
}

float TouchManager::GetTouchLength() const { return (touches[0].position - touches[1].position).Length(); }

float TouchManager::GetTouchLengthEx() const
{
    // Old positions are only comparable if both fingers were there in the last frame. From 100 to
    // 300 pixels apart gives 200.
    if (touchCount != 2 || oldTouchCount != 2)
        return 0;
    return GetTouchLength() - (touches[0].oldPosition - touches[1].oldPosition).Length();
}

bool TouchManager::GetPinchCenter(Vector3& center) const
{
    if (!IsPinch()) {
        center = {-1, -1, -1};
        return false;
    }
    center = (touches[0].position + touches[1].position) * 0.5f;
    return true;
}
