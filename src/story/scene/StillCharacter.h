// A figure that stands in a still.
#pragma once

#include "engine/base/Object.h"

class UiSkeletonController;

class StillCharacter {
public:
    void Destroy();

    Ref<UiSkeletonController> StillUnitController;
    bool IsEyeClose = false;
};
