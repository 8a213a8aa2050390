/*
 * Starts one animator state on the changed digits in turn; the kind of hit picks the state and the
 * pause between two digits.
 */
#include "modes/battle/boss/PartsBossTotalDamageNumAnimation.h"

#include "engine/animator/Animator.h"

FIELDS(PartsBossTotalDamageNumAnimation, animators)

void PartsBossTotalDamageNumAnimation::PlayNormalAnim(int count) { StartRoutine(Play("total_damage_normal", 0.02f, count)); }

void PartsBossTotalDamageNumAnimation::PlayNormalUBAnim(int count)
{
    StartRoutine(Play("total_damage_normal_ub", 0.03f, count));
}

void PartsBossTotalDamageNumAnimation::PlayComboUBAnim(int count)
{
    StartRoutine(Play("total_damage_combo_ub", 0.03f, count));
}

void PartsBossTotalDamageNumAnimation::PlayLargeUBAnim(int count)
{
    StartRoutine(Play("total_damage_large_ub", 0.05f, count));
}

// The state is kept as a bare pointer over the waits, so it must outlive the routine, as the
// literals above do.
Routine PartsBossTotalDamageNumAnimation::Play(const char* state, float interval, int count)
{
    for (int i = 0; i < std::min(count, animators.Count()); i++) {
        animators[i]->Play(state, 0, 0);
        co_await Seconds(interval);
    }
}
