/*
 * Casts rays through the cameras and sorts the motion objects they meet from front to back. The
 * hit lists it fills are then read from the front: GetFirstHitObject picks the object that counts,
 * and GetUIFromHitObject looks up the widget whose touch area it is. For direction keys a ray runs
 * between the objects instead, and at the places it finds a camera ray decides what is seen there.
 */
#include "motion/ui/VxCollisionManager.h"

#include "engine/input/Physics.h"
#include "engine/render/Camera.h"
#include "motion/runtime/VxObjectBase.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/ui/VxUIBase.h"

#include <algorithm>
#include <tuple>

using VxCollisionManager::HitList;

// Cameras that draw into a texture aren't touched.
static int CameraRankOf(int layer)
{
    // Searched from the end, as a later camera lies in front of an earlier one. The rank is the
    // index in Camera::All().
    const std::vector<Camera*>& cameras = Camera::All();
    for (size_t i = cameras.size(); i-- > 0;)
        if (!cameras[i]->target && cameras[i]->cullingMask >> layer & 1)
            return static_cast<int>(i);
    return -1;
}

Camera* VxCollisionManager::GetTargetCamera(const SceneObject& object)
{
    int rank = object.IsActive() ? CameraRankOf(object.layer) : -1;
    return rank < 0 ? nullptr : Camera::All()[rank];
}

// What lies in front compares less. Of one camera's layers the first one does.
static auto FrontOf(const VxObjectBase& object)
{
    const SceneObject& place = *object.GameObject();
    int sortingLayer = VxRootManager::Instance()->GetSortingLayerIndex(object.SortLayerName());
    // Tuples compare from left to right, so z only decides between objects equal in the rest.
    // Negated values put the greater one first: sort order 10 becomes -10 and comes before -5.
    return std::tuple(-CameraRankOf(place.layer), place.layer, -sortingLayer, -object.SortOrder(), place.Position().z);
}

// The collider stands on the object itself or on the one that carries its offset.
static VxObjectBase* ObjectOf(const Collider& collider)
{
    auto find = [](const SceneObject* object) {
        return VxRootManager::Instance()->GetVxBaseFromGameObject<VxObjectBase>(object).Get();
    };
    VxObjectBase* found = find(collider.sceneObject);
    return found ? found : find(collider.sceneObject->Parent().Get());
}

static void AddHits(const Ray& ray, float farthest, int layerMask, HitList& hits)
{
    Physics::EachHit(ray, farthest, layerMask, [&](Collider& collider, float) {
        if (VxObjectBase* object = ObjectOf(collider)) {
            auto liesBefore = [](const auto& front, const Ref<VxObjectBase>& other) { return front < FrontOf(*other); };
            // Keeps the list sorted while hits of several cameras are merged into it; equal ones
            // stay in the order they were found. An object that two cameras see can be in it
            // twice.
            hits.insert(std::upper_bound(hits.begin(), hits.end(), FrontOf(*object), liesBefore), object);
        }
        return true;
    });
}

template <class PixelOf>
static void AddHitsOfCameras(HitList& hits, PixelOf pixelOf)
{
    hits.clear();
    for (const Camera* camera : Camera::All())
        if (!camera->target)
            AddHits(Physics::RayThrough(*camera, pixelOf(*camera)), camera->farPlane, camera->cullingMask, hits);
}

void VxCollisionManager::GetHitObjectListWithCameraRay(Vector2 pixel, HitList& hits)
{
    AddHitsOfCameras(hits, [&](const Camera&) { return pixel; });
}

void VxCollisionManager::GetHitObjectListWithCameraRay(Vector3 worldPoint, HitList& hits)
{
    // The same point lies at a different pixel for each camera, so it is projected anew.
    AddHitsOfCameras(hits, [&](const Camera& camera) { return camera.WorldToScreen(worldPoint).XY(); });
}

void VxCollisionManager::GetHitObjectListWithCameraRay(const Camera& camera, Vector3 worldPoint, int layerMask,
                                                       HitList& hits)
{
    hits.clear();
    AddHits(Physics::RayThrough(camera, camera.WorldToScreen(worldPoint).XY()), camera.farPlane, layerMask, hits);
}

void VxCollisionManager::GetHitObjectListWithObjectRay(Ray ray, Vector3 side, int layerMask, HitList& hits)
{
    struct Hit {
        float distance;
        Ref<Collider> collider;
    };
    // Both lists are kept between calls to reuse their memory, so this function must not be
    // entered again, from a callback or another thread, while it runs.
    static std::vector<Hit> found;
    static HitList seen;
    found.clear();
    Vector3 middle = ray.origin;
    for (Vector3 offset : {Vector3(), side, -side}) {
        ray.origin = middle + offset;
        Physics::EachHit(ray, Physics::ANY_DISTANCE, layerMask, [&](Collider& collider, float distance) {
            found.push_back({distance, &collider});
            return true;
        });
    }
    // At equal distances the middle ray's hit stays first, since it was cast first. A collider met
    // by more than one of the rays is in the list more than once.
    std::stable_sort(found.begin(), found.end(), [](const Hit& a, const Hit& b) { return a.distance < b.distance; });

    hits.clear();
    for (const Hit& hit : found)
        if (const Camera* camera = GetTargetCamera(*hit.collider->sceneObject)) {
            Vector3 way = hit.collider->sceneObject->Position() - middle;
            // The point on the middle ray level with the object: for a ray from the origin along x
            // and an object at (5, 1, 0) it is (5, 0, 0). What the camera shows there is taken,
            // which may be another object than the one the ray met.
            Vector3 place = middle + VxCommon::GetOrthogonalProjectionVector(ray.direction, way);
            GetHitObjectListWithCameraRay(*camera, place, layerMask, seen);
            if (VxObjectBase* first = GetFirstHitObject(seen, false))
                hits.push_back(first);
        }
}

static bool CanBeHit(const Ref<VxObjectBase>& object)
{
    return object && object->Collider() && object->Collider()->IsTakingPart();
}

VxObjectBase* VxCollisionManager::GetFirstHitObject(const HitList& hits, bool useSubCollider)
{
    // Objects that let touches through are passed over. So is one whose sub collider isn't hit,
    // and the search goes on behind it. Without useSubCollider an entry outside of its window
    // counts, too.
    for (const Ref<VxObjectBase>& object : hits)
        if (CanBeHit(object) && !object->ColliderThrough() &&
            (!useSubCollider || !object->ExistSubCollider() || IsHit(object->SubCollider().Get(), hits)))
            return object.Get();
    return nullptr;
}

bool VxCollisionManager::IsHit(const Collider* collider, const HitList& hits)
{
    if (!collider)
        return false;
    for (const Ref<VxObjectBase>& object : hits) {
        if (!CanBeHit(object))
            continue;
        // Another object in front covers the collider unless it lets touches through or has a sub
        // collider of its own. The sought collider itself may let touches through and still count
        // as hit.
        if (object->Collider().Get() != collider) {
            if (!object->ColliderThrough() && !object->ExistSubCollider())
                return false;
        } else if (!object->ExistSubCollider() || IsHit(object->SubCollider().Get(), hits)) {
            return true;
        }
    }
    return false;
}

Ref<VxUIBase> VxCollisionManager::GetUIFromHitObject(const VxObjectBase* hit)
{
    for (const Ref<VxUIBase>& widget : VxRootManager::Instance()->UIManager().UIBaseList())
        if (hit && widget && widget->HitAreaObject() == hit)
            return widget;
    return nullptr;
}

Ref<VxUIBase> VxCollisionManager::GetFirstUI(const HitList& hits)
{
    // Only the first object that counts is asked. If it belongs to no widget the result is null,
    // even with a widget behind it.
    return GetUIFromHitObject(GetFirstHitObject(hits, true));
}
