#include "ui/util/RegisterUtil.h"

#include "ui/util/DebugMenu.h"
#include "ui/util/MemoryCalculation.h"
#include "ui/util/PositionQuadraticBezierCurveAnimation.h"
#include "ui/util/Tweens.h"
#include "ui/util/WaitComponent.h"

void RegisterUtil()
{
    REGISTER(DebugMenu);
    REGISTER(ExtendedTweenAlpha);
    REGISTER(ExtendedTweenScale);
    REGISTER(MemoryCalculation);
    REGISTER(PositionQuadraticBezierCurveAnimation);
    REGISTER(SyncTweenPosition);
    REGISTER(WaitComponent);
}
