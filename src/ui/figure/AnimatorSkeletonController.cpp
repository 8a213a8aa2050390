/*
 * Passes the animated colour on to the figure in LateUpdate.
 */
#include "ui/figure/AnimatorSkeletonController.h"

#include "skeleton/SkeletonController.h"

FIELDS(AnimatorSkeletonController, color)

void AnimatorSkeletonController::LateUpdate()
{
    if (skeleton)
        skeleton->SetCurColor(color);
}
