// One of the pieces that go around a unit in a battle, behind it and before it in turn.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class BattleSkeletonOwner;
class DrawnComponent;
class ParticleSystem;

// The circle on which they go; angles in degrees.
struct CircleEffectOrbit {
    float Radius = 0.5f, Roll = 10, Yaw = 0;
};

class CircleEffectChild : public Component {
public:
    virtual void Initialize(const CircleEffectOrbit& orbit, Ref<BattleSkeletonOwner> target);
    virtual void SetSortOder(int order);
    virtual void StartEffect();                      // shows it, with its effect from the beginning
    virtual void EndEffect(Action<> callback);
    virtual void Pause() {}
    virtual void Resume() {}

    // The order is that of the unit.
    void UpdatePosition(float deltaAngle, int order);
    void UpdateSortOrder(int order);
    void SetExecEffectDisable();                     // its first effect is seen no more
    bool IsFront() const { return isFront; }
    bool IsEnding() const { return isEnding; }   // it is still seen, but goes

    float EndTime = 0;   // how many seconds its place is taken after its end has begun

    void Fields(FieldList& list) override;

protected:
    List<Ref<DrawnComponent>> Renderers;
    float StartPitch = 0;                            // where on the circle it begins
    Ref<SceneObject> execEffect;
    bool isEnding = false;

private:
    CircleEffectOrbit orbit;
    float currentPitch = 0;
    bool isFront = false;
    List<Ref<ParticleSystem>> initialExecRenderer;
};
