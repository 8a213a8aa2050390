/*
 * Makes the asset type and the controller classes of figures known under their names; it has to
 * run before they are looked up by those names.
 */
#include "skeleton/RegisterSkeleton.h"

#include "resource/BuiltInResources.h"
#include "skeleton/BattleSkeletonController.h"
#include "skeleton/SkeletonGroundScale.h"
#include "skeleton/SkeletonController.h"
#include "skeleton/SkeletonManager.h"
#include "skeleton/UiSkeletonController.h"
#include "skeleton/UiSkeletonRenderTexture.h"

FIELDS(SkeletonGroundScale, Scale)

void RegisterSkeleton()
{
    // Two assets of one class: both are read through the same field list, and each carries its own
    // Scale.
    RegisterDataAsset<SkeletonGroundScale>("SkeletonForegroundScale");
    RegisterDataAsset<SkeletonGroundScale>("SkeletonMiddlegroundScale");
    REGISTER(BattleSkeletonController);
    REGISTER(SkeletonController);
    REGISTER(SkeletonManager);
    REGISTER(UiSkeletonController);
    REGISTER(UiSkeletonRenderTexture);
}
