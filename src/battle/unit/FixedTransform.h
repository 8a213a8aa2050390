// Where a unit stands in the battle: in hundredths of a unit of length, so that every device measures the same distance.
// The scene object only mirrors it, and nothing is read back from there.
#pragma once

#include "engine/scene/SceneObject.h"

class FixedTransform {
public:
    // Stands at 0,0 of its parent until it is placed, wherever the object is.
    explicit FixedTransform(Ref<SceneObject> target) : target(target) {}

    Vector3 LocalPosition() const { return {positionX / DIGID, positionY / DIGID, 0}; }
    void SetLocalPosition(Vector3 place);   // its z counts for nothing, here and below
    void SetLocalPosX(float x);
    void SetLocalPosY(float y);

    Vector3 Position() const;   // in the world
    void SetPosition(Vector3 world);

    const Ref<SceneObject>& TargetTransform() const { return target; }   // for its parent and its size

private:
    static constexpr float DIGID = 100;

    Ref<SceneObject> target;
    int positionX = 0, positionY = 0;
};
