/*
 * Shows a floor's number with an animation that can be waited for or asked whether it still runs.
 */
#include "modes/tower/top/FloorArrivedAnimController.h"

#include "engine/animator/Animator.h"
#include "engine/ui/UIPanel.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(FloorArrivedAnimController, curPanel, floorArrivedAnim, animName, numLabel)

void FloorArrivedAnimController::Setup(int floorNum) { numLabel->SetTextNum(floorNum); }
bool FloorArrivedAnimController::IsPlaying() const { return floorArrivedAnim->NormalizedTime() < 1; }
void FloorArrivedAnimController::setDepth(int depth) { curPanel->SetSortingOrder(depth); }

Routine FloorArrivedAnimController::updateAnimation()
{
    // Starts at normalized time 0, so showing it again begins anew instead of staying at the end.
    floorArrivedAnim->Play(animName, 0, 0);
    co_await Animator::EndOf(floorArrivedAnim);
}
