/*
 * Hands its blur data to the battle camera as it begins.
 */
#include "modes/battle/effects/BlurEffect.h"

#include "modes/battle/BattleCameraEffect.h"

FIELDS_ON(SkillEffectCtrl, BlurEffect, Optional(blueEffectData))

void BlurEffect::Begin(BattleCameraEffect& camera) { camera.StartBlurEffect(blueEffectData); }
