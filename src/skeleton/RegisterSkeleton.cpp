#include "skeleton/RegisterSkeleton.h"

#include "resource/BuiltInResources.h"
#include "skeleton/SkeletonManager.h"
#include "skeleton/UiSkeletonController.h"
#include "skeleton/UiSkeletonRenderTexture.h"

void RegisterSkeleton()
{
    REGISTER(SkeletonManager);
    REGISTER(UiSkeletonController);
    REGISTER(UiSkeletonRenderTexture);
}
