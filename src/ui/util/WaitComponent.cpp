/*
 * Update counts frames up to the limit that Wait stored, then hands the callback to a routine.
 */
#include "ui/util/WaitComponent.h"

#include "ui/util/ExtensionMethods.h"

#include <algorithm>
#include <utility>

void WaitComponent::Wait(const Ref<SceneObject>& object, int frames, Action<> onComplete)
{
    Ref<WaitComponent> wait = object->GetComponent<WaitComponent>();
    if (!wait)
        wait = object->AddComponent<WaitComponent>();
    wait->TimeCount = 0;
    wait->MaxTimeCount = std::max(frames, 1);   // 0 would never end
    wait->WaitComplete = std::move(onComplete);
}

void WaitComponent::Update()
{
    // With 2 frames, the first two updates return here and the third goes on.
    if (MaxTimeCount == 0 || ++TimeCount <= MaxTimeCount)
        return;
    // Cleared before the routine starts, so a wait begun later is not wiped.
    MaxTimeCount = 0;
    if (WaitComplete)
        StartRoutine(Timer(std::exchange(WaitComplete, nullptr)));
}
