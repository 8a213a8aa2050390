/*
 * Registers the picture effects and their manager by type, which the tests rely on when a template
 * names an effect.
 */
#include "ui/effect/RegisterEffects.h"

#include "ui/effect/BlurOptimized.h"
#include "ui/effect/ImageEffectManager.h"
#include "ui/effect/MotionBlur.h"
#include "ui/effect/TiltShift.h"
#include "ui/effect/UIShake.h"
#include "ui/effect/VignettingEffect.h"

void RegisterEffects()
{
    REGISTER(BlurOptimized);
    REGISTER(ImageEffectManager);
    REGISTER(MotionBlur);
    REGISTER(TiltShift);
    REGISTER(UIShake);
    REGISTER(VignettingEffect);
}
