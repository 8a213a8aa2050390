#include "ui/effect/ImageEffectManager.h"

#include "ui/effect/VignettingEffect.h"

FIELDS(ImageEffectManager, curVignettingEffect)
