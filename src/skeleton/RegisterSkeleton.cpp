#include "skeleton/RegisterSkeleton.h"

#include "resource/BuiltInResources.h"
#include "skeleton/BattleSkeletonController.h"
#include "skeleton/SkeletonManager.h"
#include "skeleton/UiSkeletonController.h"
#include "skeleton/UiSkeletonRenderTexture.h"

void RegisterSkeleton()
{
    REGISTER(BattleSkeletonController);
    REGISTER(SkeletonManager);
    REGISTER(UiSkeletonController);
    REGISTER(UiSkeletonRenderTexture);
}
