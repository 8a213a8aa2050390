/*
 * Shows a value as the place of a knob, and the range that is seen as the knob's length.
 */
#include "motion/ui/VxScrollBar.h"

#include "motion/runtime/VxObject.h"

FIELDS_ON(VxBarBase, VxScrollBar, Named("MoveMotion", moveMotionName), Named("Range", rangeValue))

void VxScrollBar::InitializeThisData()
{
    VxBarBase::InitializeThisData();
    moveMotion = Need<VxMotion>(*barMotion->GameObject(), PathOf(VxCommon::MotionPrefix, moveMotionName, "frm_move"));
    HoldStill(*moveMotion);
    marker = moveMotion->ParentObject()->GameObject();
    FindMoveButton();
}

void VxScrollBar::SetRange(float min, float max, float range)
{
    rangeValue = range;
    // The range is stored first, so SeenPart is already right for whatever the base works out.
    VxBarBase::SetRange(min, max);
}

void VxScrollBar::Show(float part)
{
    VxBarBase::Show(part);
    // A range of 25 in 0 to 100 shows a quarter.
    ShowPart(*moveMotion, SeenPart());
}
