/*
 * Runs one device through Wait, Down and Select. While it is enabled, Update samples the device
 * and then calls the handler of the current state. A handler moves on through Enter, whose mark on
 * the first frame is what GetDown and GetUp look for.
 */
#include "motion/ui/VxInputBase.h"

#include "motion/runtime/VxObjectBase.h"
#include "motion/runtime/VxRootManager.h"
#include "ui/screen/BlockLayerManager.h"

#include <algorithm>

void VxInputBase::SetEnable(bool value)
{
    enable = value;
    state = StateTypes::Wait;
    // Without a first frame in Wait, GetUp stays silent, so a dropped press is not taken for a
    // release.
    isFirstFrame = false;
}

void VxInputBase::Enter(StateTypes newState)
{
    state = newState;
    isFirstFrame = true;
    stateTime = 0;
}

void VxInputBase::Update()
{
    if (!enable)
        return;
    Sample();
    // Cleared after Sample and before the handler, so that an Enter made by the handler is still
    // marked when the widgets ask.
    isFirstFrame = false;
    StateTypes before = state;
    (this->*(state == StateTypes::Wait   ? &VxInputBase::UpdateWait
             : state == StateTypes::Down ? &VxInputBase::UpdateDown
                                         : &VxInputBase::UpdateSelect))();
    if (state == before && !isFirstFrame)
        stateTime += VxRootManager::Instance()->CurrentDeltaTime();
}

// What the user interface shows above all of them keeps the finger away: a dialog, or a cover that nobody sees.
void VxInputBase::FindHits(Vector2 pixel, Ref<SceneObject> front)
{
    VxCollisionManager::GetHitObjectListWithCameraRay(pixel, hitObjectList);
    auto isFront = [&](const Ref<VxObjectBase>& hit) { return hit->Collider()->sceneObject == front.Get(); };
    Ref<BlockLayerManager> blocks = BlockLayerManager::Instance();
    if ((front.IsSet() && std::ranges::none_of(hitObjectList, isFront)) || (blocks && blocks->IsOverDialogs()))
        hitObjectList.clear();
}
