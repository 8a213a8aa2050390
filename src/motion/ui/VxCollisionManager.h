// Finds the objects of motions under a finger, a pointer or a ray, and in the direction of a key. They need a touch
// area. What is drawn in front comes first.
#pragma once

#include "engine/input/Collider.h"

class Camera;
class VxObjectBase;
class VxUIBase;

namespace VxCollisionManager {

using HitList = std::vector<Ref<VxObjectBase>>;   // whoever asks keeps one, so that asking takes no new memory

void GetHitObjectListWithCameraRay(Vector2 pixel, HitList& hits);
void GetHitObjectListWithCameraRay(const Camera& camera, Vector3 worldPoint, int layerMask, HitList& hits);
void GetHitObjectListWithCameraRay(Vector3 worldPoint, HitList& hits);   // of all cameras, where they see that point

// Along a ray between the objects, nearest first: at each place what its camera shows in front. The ray is three rays,
// the outer ones so far to the side.
void GetHitObjectListWithObjectRay(Ray ray, Vector3 side, int layerMask, HitList& hits);

// The first hit that counts: others behind it are covered. An object with a sub collider counts only where that is hit,
// too: a list's entry inside of the list's window.
VxObjectBase* GetFirstHitObject(const HitList& hits, bool useSubCollider);
bool IsHit(const Collider* collider, const HitList& hits);   // and not covered

Ref<VxUIBase> GetUIFromHitObject(const VxObjectBase* hit);   // whose touch area it is; null: none
Ref<VxUIBase> GetFirstUI(const HitList& hits);

Camera* GetTargetCamera(const SceneObject& object);   // the frontmost one that shows it; null: none

}
