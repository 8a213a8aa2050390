/*
 * Lists the manager's three effect references as its fields.
 */
#include "ui/effect/ImageEffectManager.h"

#include "ui/effect/MotionBlur.h"
#include "ui/effect/UIShake.h"
#include "ui/effect/VignettingEffect.h"

FIELDS(ImageEffectManager, curUIShake, curVignettingEffect, curMotionBlur)
