/*
 * Names the components of this folder to REGISTER, in alphabetical order. The classes must be
 * known here, hence the headers above; several tweens share Tweens.h. A new component needs its
 * own line, and its header if that isn't included yet.
 */
#include "ui/util/RegisterUtil.h"

#include "ui/util/CompleteAnimation.h"
#include "ui/util/DebugMenu.h"
#include "ui/util/ImagesController.h"
#include "ui/util/MemoryCalculation.h"
#include "ui/util/PositionQuadraticBezierCurveAnimation.h"
#include "ui/util/Tweens.h"
#include "ui/util/WaitComponent.h"

void RegisterUtil()
{
    REGISTER(CompleteAnimation);
    REGISTER(CompleteSmallAnimation);
    REGISTER(DebugMenu);
    REGISTER(ExtendedTweenAlpha);
    REGISTER(ExtendedTweenScale);
    REGISTER(ImagesController);
    REGISTER(MemoryCalculation);
    REGISTER(PositionQuadraticBezierCurveAnimation);
    REGISTER(RegularlyTween);
    REGISTER(SyncTweenPosition);
    REGISTER(WaitComponent);
}
