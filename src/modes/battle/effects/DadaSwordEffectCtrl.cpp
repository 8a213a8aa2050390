/*
 * Ends the effect once its source plays the named motion, asked before the base step that carries
 * it out.
 */
#include "modes/battle/effects/DadaSwordEffectCtrl.h"

#include "battle/unit/UnitCtrl.h"

FIELDS_ON(SkillEffectCtrl, DadaSwordEffectCtrl, stopAnimationName)

bool DadaSwordEffectCtrl::_Update()
{
    if (source && source->GetCurrentSkeletonCtrl()->AnimationName() == stopAnimationName)
        SetTimeToDie();
    return SkillEffectCtrl::_Update();
}
