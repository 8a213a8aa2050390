// A value on its way from `begin` to `end` along an easing curve, for code that moves a number by hand each frame:
//     scale = zoom.GetCurVal(deltaTime);
#pragma once

#include "engine/base/Fields.h"

class CustomEasing {
public:
    NAMED_ENUM_IN_CLASS(eType,
        linear,
        inQuad, outQuad, inOutQuad,
        inCubic, outCubic, inOutCubic,
        inQuart, outQuart, inOutQuart,
        inSine, outSine, inOutSine,
        inExpo, outExpo, inOutExpo,
        inCirc, outCirc, inOutCirc,
        inElastic, outElastic, inOutElastic,
        inBack, outBack, inOutBack,
        inBounce, outBounce, inOutBounce
    )

    CustomEasing() = default;   // does not move
    CustomEasing(eType type, float begin, float end, float duration)
        : type(type), beginVal(begin), endVal(end), duration(duration), isMoving(true)
    {
    }

    // The value `delta` seconds later. At the end it is `end` exactly, unless it can go over: then it follows the curve.
    float GetCurVal(float delta, bool canOver = false);
    bool IsMoving() const { return isMoving; }
    void SetIsMoving(bool moving) { isMoving = moving; }

private:
    eType type = eType::linear;
    float beginVal = 0, endVal = 0, duration = 0, curTime = 0;
    bool isMoving = false;
};
