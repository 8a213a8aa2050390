/*
 * Makes the figure components and the data asset LipSyncOthersData known to the engine. The asset
 * is registered under a name that is spelled out, the components by their class alone. A new
 * component here needs a line of its own.
 */
#include "ui/figure/RegisterFigures.h"

#include "resource/BuiltInResources.h"
#include "skeleton/UnitSkeletonController.h"
#include "skeleton/UnitSkeletonTweenColorOffset.h"
#include "ui/figure/AnimatorSkeletonController.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/figure/PartsNaviCharacter.h"
#include "ui/figure/PartsNaviCharacterCommentPanel.h"
#include "ui/figure/PartsUnitSkeleton.h"

void RegisterFigures()
{
    RegisterDataAsset<LipSyncOthersData>("LipSyncOthersData");
    REGISTER(AnimatorSkeletonController);
    REGISTER(FacialCharacter);
    REGISTER(PartsNaviCharacter);
    REGISTER(PartsNaviCharacterCommentPanel);
    REGISTER(PartsUnitSkeleton);
    REGISTER(UnitSkeletonController);
    REGISTER(UnitSkeletonTweenColorOffset);
}
