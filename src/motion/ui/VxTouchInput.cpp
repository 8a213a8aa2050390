/*
 * Turns the touches of one finger id into a press with measured movement. Wait starts a press when
 * the finger begins, and Down measures it and looks up what lies under it until it ends, is
 * cancelled or vanishes. The last few measures are kept in a ring, from which GetAvarage gives a
 * steadier speed than a single frame has.
 */
#include "motion/ui/VxTouchInput.h"

#include "engine/input/Input.h"
#include "engine/ui/input/UIDispatcher.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/ui/VxUIBase.h"

#include <algorithm>

const Touch* VxTouchInput::FindFinger() const
{
    for (const Touch& touch : Input::Touches())
        if (touch.fingerId == InputIndex())
            return &touch;
    return nullptr;
}

void VxTouchInput::UpdateWait()
{
    const Touch* finger = FindFinger();
    // A finger that is already down is not picked up halfway.
    if (!finger || finger->phase != Touch::BEGAN)
        return;
    current = {};
    current.screen.position = finger->position;
    current.fix.position = VxCommon::GetFixScreenPosition(finger->position);
    start = current;
    // The ring counts as empty again, so measures of the former press don't enter the mean.
    lastCount = 0;
    currentDownTime = VxRootManager::Instance()->CurrentTime();
    isCancelled = false;
    FindHits(current.screen.position.XY(), UIDispatcher::Touched(InputIndex()));
    Enter(StateTypes::Down);
}

void VxTouchInput::UpdateDown()
{
    const Touch* finger = FindFinger();
    isCancelled = !finger || finger->phase == Touch::CANCELLED;
    // A finger that vanished is measured where it was last.
    Measure(finger ? Vector3(finger->position) : current.screen.position);
    FindHits(current.screen.position.XY(), UIDispatcher::Touched(InputIndex()));
    // A missing finger counts as cancelled, so the pointer is read only when there is one.
    if (isCancelled || finger->phase == Touch::ENDED)
        Enter(StateTypes::Wait);
}

static void Advance(VxTouchInput::Track& track, Vector3 position, float seconds)
{
    track.direction = position - track.position;
    track.position = position;
    // Without elapsed time the last speed stays, as there is nothing to divide by.
    if (seconds <= 0)
        return;
    // Moving 30 in 0.1 seconds is a speed of 300; after 200 the acceleration is 1000.
    float speed = track.direction.Length() / seconds;
    track.accel = (speed - track.speed) / seconds;
    track.speed = speed;
}

void VxTouchInput::Measure(Vector3 pixel)
{
    float now = VxRootManager::Instance()->CurrentTime();
    float seconds = now - std::exchange(currentDownTime, now);
    Advance(current.screen, pixel, seconds);
    Advance(current.fix, VxCommon::GetFixScreenPosition(pixel), seconds);
    // The sixth measure overwrites the first.
    last[lastCount++ % LIST_CAPACITY] = current;
}

VxTouchInput::Measures VxTouchInput::GetAvarage() const
{
    Measures avarage;
    int count = std::min(lastCount, LIST_CAPACITY);
    for (Track Measures::*unit : {&Measures::fix, &Measures::screen}) {
        Track& sum = avarage.*unit;
        for (int i = 0; i < count; i++) {
            const Track& track = last[i].*unit;
            sum.position = sum.position + track.position * (1.0f / static_cast<float>(count));
            sum.direction = sum.direction + track.direction;
            sum.speed += track.speed / static_cast<float>(count);
            sum.accel += track.accel / static_cast<float>(count);
        }
        // Steps are summed before the length is made 1, so movements to and fro cancel out.
        // Without measures everything stays 0.
        float length = sum.direction.Length();
        sum.direction = length < 0.00001f ? Vector3() : sum.direction * (1 / length);
    }
    return avarage;
}

VxInputRangeTypes VxTouchInput::RangeOf(const VxUIBase& widget) const
{
    // A widget without a collider is in range everywhere, until the touch is cancelled.
    bool isInRange = !isCancelled && (!widget.Collider() || HitCollision(widget.Collider().Get()));
    return isInRange ? VxInputRangeTypes::InRange : VxInputRangeTypes::OutRange;
}

bool VxTouchInput::GetSwipeStart(const Collider* collider, VxUIDirectionTypes directionType) const
{
    if (collider && !HitCollision(collider))
        return false;
    Vector3 way = FixScreenVectorFromStart(), axis = GetDirectionVector(directionType);
    // Without an axis, movement in any direction counts.
    float distance = axis == Vector3() ? way.Length() : std::abs(Dot(way, axis));
    return distance >= VxRootManager::Instance()->Settings().scrollStartPixel;
}
