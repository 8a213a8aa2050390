// Follows one finger. While it is down it knows what lies under it, and how it moved in the last frames.
#pragma once

#include "motion/ui/VxInputBase.h"

struct Touch;

class VxTouchInput final : public VxInputBase {
public:
    VxTouchInput(VxUIManager& manager, int finger) : VxInputBase(manager, VxInputTypes::Touch, finger) {}

    Vector3 CurrentScreenPosition() const { return current.screen.position; }   // in pixels
    Vector3 StartScreenPosition() const { return start.screen.position; }
    Vector3 CurrentFixScreenPosition() const { return current.fix.position; }   // the same on every screen
    Vector3 StartFixScreenPosition() const { return start.fix.position; }
    Vector3 FixScreenVectorFromStart() const { return current.fix.position - start.fix.position; }
    float FixScreenDistanceFromStart() const { return FixScreenVectorFromStart().Length(); }

    struct Track {
        Vector3 position;
        Vector3 direction;            // since the frame before
        float speed = 0, accel = 0;   // in real seconds
    };
    struct Measures {
        Track fix, screen;
    };
    const Measures& Current() const { return current; }
    Measures GetAvarage() const;   // of the last frames; its directions have a length of 1, or 0

    // Far enough in this direction, and held over the touch area, if there is one
    bool GetSwipeStart(const Collider* collider, VxUIDirectionTypes directionType) const;
    bool HitCollision(const Collider* collider) const { return VxCollisionManager::IsHit(collider, hitObjectList); }
    bool IsCancelled() const { return isCancelled; }   // the system took the finger away: that presses nothing

private:
    static constexpr int LIST_CAPACITY = 5;

    void UpdateWait() override;
    void UpdateDown() override;
    VxInputRangeTypes RangeOf(const VxUIBase& widget) const override;
    const Touch* FindFinger() const;
    void Measure(Vector3 pixel);

    Measures start, current;
    Measures last[LIST_CAPACITY];
    int lastCount = 0;   // that were ever written
    float currentDownTime = 0;
    bool isCancelled = false;
};
