/*
 * Takes the required move button as the marker, and gives up without one.
 */
#include "motion/ui/VxSlideBar.h"

void VxSlideBar::InitializeThisData()
{
    VxBarBase::InitializeThisData();
    FindMoveButton();
    if (!MoveButton())
        throw MissingPart("it needs a knob: a Button with the motion btn_move, or ButtonMotion=NAME");
    marker = MoveButton()->Motion()->GameObject();
}
