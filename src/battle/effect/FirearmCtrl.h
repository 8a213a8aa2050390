// A projectile on its way. What it does to its target begins with its hit, so it flies in the steps of the battle,
// whether somebody looks or not.
#pragma once

#include "battle/effect/Firearm.h"
#include "core/util/CustomEasing.h"
#include "engine/base/Callback.h"

class UnitCtrl;

class FirearmCtrl final : public Object {
public:
    struct Shot {
        Vector3 from{}, to{};
        float height = 0;   // of its arc
        Ref<UnitCtrl> target{};
        bool isAbsolute = false;   // flies past everybody to its goal, where only an arc hits
    };

    FirearmCtrl(Firearm& kind, const Shot& shot);
    ~FirearmCtrl() override;

    bool Step();   // false when it is over
    bool IsOver() const { return isOver; }
    bool HasHit() const { return hasHit; }
    Action<> OnHitAction;

    eMoveTypes MoveType() const { return kind->MoveType; }
    Vector3 Position() const { return position; }
    Vector3 Speed() const { return speed; }   // 0 on an arc
    float Tilt() const;                       // in degrees, of one that turns on its way

private:
    bool IsArc() const;
    void Move();
    bool IsTouching() const;
    void End();

    Ref<Firearm> kind;
    Ref<UnitCtrl> target;
    bool isAbsolute;
    Vector3 start, position, speed;
    float range;   // a straight one that has missed goes no farther
    CustomEasing easingX, easingUpY, easingDownY;
    float time = 0, hitTimer = 0;
    bool hitFlag = false, isOver = false, hasHit = false;
};
