/*
 * Adds a second, checked state to a button by swapping the label set it plays from. A tap released
 * in range, or an animated SetCheck, plays the label between the states. UpdateState then waits
 * for that label to end, and EnterLoop settles in the new set and tells of the change. The
 * motion's current label decides what counts as checked, not a stored flag.
 */
#include "motion/ui/VxCheckButton.h"

#include <algorithm>

void VxCheckButton::InitializeThisData()
{
    checkLabels[0] = {FindLabels(""), FindLabel("Check2")};
    checkLabels[1] = {FindLabels("2"), FindLabel("Check")};
    for (const CheckLabels& each : checkLabels) {
        AddUILabels(each.labels);
        AddUILabels({each.check});
    }
    // A simple motion lends its press labels: DOWN_IN checks, DOWN_LOOP is the checked loop,
    // DOWN_OUT unchecks. They are taken out of the unchecked set, or a mere press would play
    // DOWN_IN and GetCheck would already say checked.
    if (checkLabels[0].check < 0 || checkLabels[1].check < 0) {
        LabelSet& free = checkLabels[0].labels;
        LabelSet& held = checkLabels[1].labels;
        checkLabels[0].check = std::exchange(free[DOWN_OUT], -1);
        checkLabels[1].check = std::exchange(free[DOWN_IN], -1);
        held[LOOP] = std::exchange(free[DOWN_LOOP], -1);
        held[DOWN_IN] = held[DOWN_LOOP] = held[DOWN_OUT] = -1;
    }
    SetLabels(false);
}

void VxCheckButton::SetLabels(bool isChecked)
{
    checkFlag = isChecked;
    labels = checkLabels[isChecked].labels;
}

bool VxCheckButton::GetCheck() const
{
    int current = motion->CurrentLabelIndex();
    const CheckLabels& checked = checkLabels[1];
    return current == checked.check || std::ranges::find(checked.labels, current) != checked.labels.end();
}

void VxCheckButton::SetCheck(bool value, bool animation, bool executeAction)
{
    if (!Exist())
        return;
    executeCheckAction = executeAction;
    bool isNew = value != GetCheck();
    if (!animation) {
        checkChanged = isNew;
        SetLabels(value);
        EnterLoop();
    } else if (isNew) {
        EnterCheck();
    }
    UpdateForce();
}

void VxCheckButton::SetEnable(bool value, VxUIEnableTypes type)
{
    if (Exist())
        SetLabels(GetCheck());
    VxUIBase::SetEnable(value, type);
}

void VxCheckButton::EnterDownOut()
{
    VxUIBase::EnterDownOut();
    if (inputUpType != VxInputRangeTypes::InRange || state != StateTypes::DownOut)
        return;
    executeCheckAction = true;
    EnterCheck();
}

void VxCheckButton::EnterCheck()
{
    state = StateTypes::None;
    isChecking = true;
    // Has to come before PlayMotion: once the new label plays, GetCheck gives the new state and
    // the flip would go the wrong way.
    SetLabels(!GetCheck());
    PlayMotion(checkLabels[checkFlag].check, true);
    if (executeCheckAction)
        Fire(checkFlag ? VxUIHooks::CheckStart : VxUIHooks::UncheckStart);
}

void VxCheckButton::UpdateState()
{
    bool wasChecking = isChecking;
    VxUIBase::UpdateState();
    if (wasChecking && isChecking)
        UpdateCheck();
}

void VxCheckButton::UpdateCheck()
{
    if (executeCheckAction)
        Fire(checkFlag ? VxUIHooks::CheckLoop : VxUIHooks::UncheckLoop);
    // The hook above may have ended the way itself, for example by a SetCheck without animation.
    if (!isChecking || IsWaitingFor(checkLabels[checkFlag].check))
        return;
    checkChanged = true;
    EnterLoop();
}

void VxCheckButton::EnterLoop()
{
    isChecking = false;
    VxUIBase::EnterLoop();
    PlayMotion(labels[LOOP], false);
    // Both flags are cleared before the hook runs, so that it can call SetCheck again. Without a
    // change, executeCheckAction is left as it is.
    bool isTold = std::exchange(checkChanged, false) && std::exchange(executeCheckAction, false);
    if (isTold)
        Fire(GetCheck() ? VxUIHooks::Checked : VxUIHooks::Unchecked);
}
