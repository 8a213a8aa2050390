#include "motion/ui/VxInputBase.h"

#include "motion/runtime/VxRootManager.h"

void VxInputBase::SetEnable(bool value)
{
    enable = value;
    state = StateTypes::Wait;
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
    isFirstFrame = false;
    StateTypes before = state;
    (this->*(state == StateTypes::Wait   ? &VxInputBase::UpdateWait
             : state == StateTypes::Down ? &VxInputBase::UpdateDown
                                         : &VxInputBase::UpdateSelect))();
    if (state == before && !isFirstFrame)
        stateTime += VxRootManager::Instance()->CurrentDeltaTime();
}
