/*
 * Builds the running tree of motions and objects that an asset describes, and drives it frame by
 * frame. Wake lays the top object straight at the origin, makes the hierarchy through CreateMotion
 * and CreateObject, which enter their parts with Add, and ends with FixData and its first update.
 * From then on UpdateRoot updates the root motion when currentUpdateState is 0, and UpdateEnd
 * gathers the time for the next update. The setters for sort, stencil and collider defaults go
 * through rootMotion, so they need a root that has been built.
 */
#include "motion/runtime/VxRoot.h"

#include "engine/scene/World.h"
#include "motion/runtime/VxAsset.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRootManager.h"
#include "ui/screen/ScreenWrapper.h"

#include <algorithm>

FIELDS(VxRoot, asset)

VxRoot::VxRoot() = default;
VxRoot::~VxRoot() = default;

void VxRoot::Wake()
{
    if (!asset)
        return;
    // Anchored parts look for their places in the world, so that the asset is built in its middle.
    SceneObject* top = TopObject() ? TopObject() : sceneObject;
    Vector3 position = top->Position(), scale = top->LocalScale();
    Quaternion rotation = top->Rotation();
    top->SetPosition({});
    // The inverse cancels the parent's rotation, so that the top object stands unrotated in the
    // world.
    top->SetLocalRotation((top->Parent() ? top->Parent()->Rotation() : Quaternion()).Inverse());
    top->SetLocalScale({1, 1, 1});

    VxRootManager::Instance()->AddRoot(*this);
    parameter = asset->rootParameter;
    meshParameterGroup = std::make_unique<VxMeshParameterGroup>(asset->meshParameter);
    visible = initializeFlag = true;
    // Written straight to the fields, as the setters would call rootMotion, which isn't there yet.
    defaultSortOffset = parameter->sortOffset;
    defaultStencilRefOffset = parameter->stencilRefOffset;
    defaultColliderThickness = parameter->colliderThickness;
    drawTextLater = parameter->drawTextLater;
    CalculateScreenPosition();
    CreateHierarchy();
    if (rootMotion)
        FixData();

    top->SetPosition(position);
    top->SetLocalRotation((top->Parent() ? top->Parent()->Rotation() : Quaternion()).Inverse() * rotation);
    top->SetLocalScale(scale);
}

void VxRoot::OnDestroy()
{
    // The manager may be gone before the root when everything is taken down.
    if (VxRootManager::Exists())
        VxRootManager::Instance()->RemoveRoot(*this);
}

// dataList owns the part, while dataTable and the callers hold plain pointers. These stay good
// when the list grows, since the part itself doesn't move.
template <class T>
T* VxRoot::Add(std::unique_ptr<T> part)
{
    T* added = part.get();
    dataTable[added->GameObject()] = added;
    dataList.push_back(std::move(part));
    return added;
}

void VxRoot::CreateHierarchy()
{
    // The child has to go at once: the loop ends when ChildCount reaches 0.
    while (sceneObject->ChildCount())
        sceneObject->Child(0)->DestroyImmediate();
    rootMotion = CreateMotion(parameter->rootMotionID, *sceneObject, nullptr);
    if (!rootMotion)
        return;
    (TopObject() ? TopObject() : sceneObject)->ChangeChildObjectLayer(parameter->LayerIndex());
    // Waits until the whole tree stands, then goes in the order of making, a motion before its
    // contents.
    for (size_t i = 0; i < dataList.size(); i++)
        dataList[i]->CreateData();
}

VxMotion* VxRoot::CreateMotion(const std::string& id, SceneObject& object, VxObject* parentObject)
{
    const VxMotionParameter* motion = parameter->motionParameterGroup.GetMotionParameter(id);
    if (!motion)
        return nullptr;
    VxMotion* created = Add(std::make_unique<VxMotion>(*this, object, *motion, parentObject));
    if (parentObject)
        parentObject->SetChildMotion(created);
    created->CreateHierarchy();
    return created;
}

VxObjectBase* VxRoot::CreateObject(const VxObjectParameterBase& object, VxMotion& motion)
{
    Ref<SceneObject> place = SceneObject::Create(object.Prefix() + object.objectName, motion.GameObject());
    place->SetLocalPosition(object.position);
    place->SetLocalRotation(Quaternion::Euler(object.rotate));
    place->SetLocalScale(object.scale);
    Ref<SceneObject> inside = place;
    // The offset gets an object of its own, also when it is zero now but has keys. Collisions and
    // a child motion hang under it, while the part itself stays on the outer one.
    if (object.positionOffset != Vector3() || object.positionOffsetKeys.exists) {
        inside = SceneObject::Create(VxCommon::ObjectOffsetName, place);
        inside->SetLocalPosition(object.positionOffset);
    }
    for (const VxCollisionParameter& collision : object.collisionParamList)
        collision.CreateHierarchy(*parameter, *inside);

    std::unique_ptr<VxObjectBase> part = object.CreateObject(motion, *place);
    if (!part)
        return nullptr;
    VxObjectBase* created = Add(std::move(part));
    if (auto* carrier = dynamic_cast<VxObject*>(created)) {
        const std::string& id = carrier->ObjectParameter().childMotionID;
        if (!id.empty())
            CreateMotion(id, *SceneObject::Create(VxCommon::MotionPrefix + id, inside), carrier);
    }
    return created;
}

void VxRoot::FixData()
{
    for (const auto& part : dataList)
        if (auto* motion = dynamic_cast<VxMotion*>(part.get()))
            motion->FixData();
    deltaTime = parameter->OneFrameTime();
    // initializeFlag is still set, so even a hidden root counts as visible here, and the update
    // gets one frame's time.
    UpdateRoot();
    initializeFlag = false;
    rootMotion->SetMotionReset();
    ResetUpdateInterval();
    for (size_t i = finalizeTargetDataList.size(); i-- > 0;)
        finalizeTargetDataList[i]->FinalizeData();
    SetDefaultDepthOffset(parameter->depthOffset);
    SetDefaultScaleOffset(parameter->scaleOffset);
    SetDefaultColliderThickness(parameter->colliderThickness);
    SetDefaultStencilRefOffset(parameter->stencilRefOffset);
    stencilRefCount = std::max(stencilRefCount, 0);
}

// A narrower screen makes everything smaller, so that nothing is cut off. The corners are those from which anchored
// parts keep their distance.
void VxRoot::CalculateScreenPosition()
{
    Ref<VxRootManager> manager = VxRootManager::Instance();
    Vector2 base = parameter->baseScreenSize;
    // With a base of 2000 by 1000, a camera of 5 and a screen of 1500 by 1000, the aspect 1.5
    // against 2 gives a fit of 0.75, a screenScale of 5 / 500 = 0.01 and a currentScreenScale of
    // 0.0075. A wider screen keeps a fit of 1, unless fitScreenAfterV150 lets it grow.
    float aspect = manager->ScreenWidth() / manager->ScreenHeight(), baseAspect = base.x / base.y;
    float camera = parameter->baseCameraSize, fit = 1;
    if ((aspect < baseAspect || parameter->fitScreenAfterV150) && !parameter->isNoFitForAspect)
        fit = aspect / baseAspect;
    screenScale = camera / (base.y * 0.5f);
    currentScreenScale = fit * screenScale;
    sceneObject->SetLocalScale(Vector3(1, 1, 1) * currentScreenScale);
    screenRightWorldPosition = Vector2(camera * baseAspect, camera) * fit;

    Rect safe = ScreenWrapper::GetGameSafeArea();
    float halfWidth = manager->ScreenWidth() * 0.5f, halfHeight = manager->ScreenHeight() * 0.5f;
    currentScreenRightWorldPosition = {camera * aspect * (safe.x + safe.width - halfWidth) / halfWidth,
                                       camera * (safe.y + safe.height - halfHeight) / halfHeight};
    // On a screen of 1500 by 1000 with a camera of 5, a safe area from x 150 puts the left edge at
    // 7.5 * (150 - 750) / 750 = -6, not -7.5.
    currentScreenLeftWorldPosition = {camera * aspect * (safe.x - halfWidth) / halfWidth,
                                      camera * (safe.y - halfHeight) / halfHeight};
}

VxBase* VxRoot::DataOf(const SceneObject* object) const
{
    // Objects that Add didn't enter, such as those made for an offset, give nullptr.
    auto found = dataTable.find(object);
    return found == dataTable.end() ? nullptr : found->second;
}

void VxRoot::SetVisible(bool value)
{
    visible = value;
    UpdateRoot();
}

void VxRoot::UpdateRoot()
{
    if (!rootMotion)
        return;
    visibleInHierarchy = (visible && sceneObject->IsActive()) || initializeFlag;
    if (currentUpdateState == 0)
        rootMotion->Update();
    UpdateEnd();
}

// What passes in this frame is what the motions take at their next update.
void VxRoot::UpdateEnd()
{
    Ref<VxRootManager> manager = VxRootManager::Instance();
    // The update has used up its time, so the sum starts anew. With an updateInterval of 2 and
    // frames of 0.01 seconds, three frames make 0.03 for the next one.
    if (currentUpdateState == 0)
        deltaTime = 0;
    currentUpdateState = (World::Current().FrameCount() + updateGroup) % (updateInterval + 1);
    deltaTime += useCustomDeltaTime && customDeltaTime >= 0 ? customDeltaTime : manager->CurrentDeltaTime();
    if (!useCustomSyncTime)
        syncTime = static_cast<float>(World::Current().Time());
    else
        syncTime = customSyncTime < 0 ? manager->CurrentTime() : customSyncTime;
}

void VxRoot::SetCustomDeltaTime(bool enable, float delta)
{
    // A negative delta leaves the manager's time in use even when enabled.
    useCustomDeltaTime = enable;
    customDeltaTime = delta;
}

void VxRoot::SetCustomSyncTime(bool enable, float time)
{
    // A negative time takes the manager's clock, not the world's.
    useCustomSyncTime = enable;
    customSyncTime = time;
}

void VxRoot::SetUpdateInterval(int interval)
{
    // Held at 0 or more, which also keeps the divisor updateInterval + 1 above 0.
    updateInterval = std::max(interval, 0);
    updateGroup = VxRootManager::Instance()->GetUpdateGroup(updateInterval);
    ResetUpdateInterval();
}

void VxRoot::ResetUpdateInterval()
{
    currentUpdateState = updateGroup % (updateInterval + 1);
    deltaTime = 0;
}

void VxRoot::CountUpStencilRef()
{
    // A negative count stands for none yet: with an interval of 2 it goes on to 0, 2 and 4.
    stencilRefCount =
        stencilRefCount < 0 ? 0 : stencilRefCount + VxRootManager::Instance()->Settings().stencilMaskInterval;
}

void VxRoot::SetDefaultSortOffset(int value)
{
    defaultSortOffset = value;
    // The motion gets its own offset again, so that the new default is taken in.
    rootMotion->SetSortOffset(rootMotion->SortOffset());
}

void VxRoot::SetDrawTextLater(bool value)
{
    drawTextLater = value;
    rootMotion->SetSortOffset(rootMotion->SortOffset());
}

void VxRoot::SetDefaultStencilRefOffset(int value)
{
    defaultStencilRefOffset = value;
    rootMotion->UpdateStencilRef(true);
}

void VxRoot::SetDefaultColliderThickness(float value)
{
    defaultColliderThickness = value;
    rootMotion->UpdateColliderThickness(true);
}

void VxRoot::SetDefaultDepthOffset(float z)
{
    defaultDepthOffset = z;
    Vector3 position = sceneObject->Position();
    sceneObject->SetPosition({position.x, position.y, z});
}

void VxRoot::SetDefaultScaleOffset(float scale)
{
    // The offset is measured without the fit: with 0.0075 fitted and 0.01 unfitted, 0.5 gives
    // 0.0125.
    sceneObject->SetLocalScale(Vector3(1, 1, 1) * (currentScreenScale + scale * screenScale));
}
