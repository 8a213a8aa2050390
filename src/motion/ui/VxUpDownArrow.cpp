/*
 * Keeps a number that two buttons raise and lower. A press changes value and sets a flag;
 * UpdateValueChange brings the number into the range and disables the button that leads no
 * further, and FireValueChangeStart reports the direction. A direction key takes the same path, as
 * UpdateUI only presses one of the buttons.
 */
#include "motion/ui/VxUpDownArrow.h"

#include <limits>

FIELDS_ON(VxUIBase, VxUpDownArrow, Named("UpButtonMotion", upButtonMotion), Named("DownButtonMotion", downButtonMotion),
          Named("Min", minValue), Named("Max", maxValue), Named("Value", value))

void VxUpDownArrow::InitializeThisData()
{
    upButton = TakeButton(upButtonMotion, 1);
    downButton = TakeButton(downButtonMotion, -1);
    if (!upButton || !downButton)
        throw MissingPart("it needs UpButtonMotion=NAME and DownButtonMotion=NAME, the motions of two Buttons");
    // Read from the down to the up button, so a key pointing that way raises the value: with the
    // up button on the right, the right key does.
    directionType = GetDirectionType(downButton->sceneObject->Position(), upButton->sceneObject->Position());
    ResetPrevValue();
}

Ref<VxButton> VxUpDownArrow::TakeButton(const std::string& motionName, int step)
{
    Ref<VxButton> button = motionName.empty() ? nullptr : FindWidget<VxButton>(VxCommon::MotionPrefix + motionName);
    if (!button)
        return nullptr;
    button->SetParentUI(this);
    for (VxUIHooks hook : {VxUIHooks::DownInStart, VxUIHooks::DownOutStart})
        button->Hook(hook).vxAction.AddAction(Bind(this, [this, button, step, hook](const std::any&) {
            OnArrowButton(*button, step, hook == VxUIHooks::DownInStart);
        }));
    return button;
}

// A finger counts when it is lifted, wherever it is by then; the program's own press, which a key causes, at once.
void VxUpDownArrow::OnArrowButton(const VxButton& button, int step, bool isBeginning)
{
    const VxInputBase* input = button.LastInput();
    auto* touch = dynamic_cast<const VxTouchInput*>(input);
    // Counts each press once. With an input the beginning returns here and the release goes on;
    // without one the beginning goes on and the release returns.
    if (isBeginning == static_cast<bool>(input) || (touch && touch->IsCancelled()))
        return;
    value += step;
    executeValueChangeAction = true;
}

void VxUpDownArrow::SetValue(int newValue, bool executeAction)
{
    value = newValue;
    ChangeValue(false, executeAction);
}

void VxUpDownArrow::SetRange(int min, int max)
{
    minValue = min;
    maxValue = max;
    Refresh();
}

void VxUpDownArrow::SetEnableLoopValue(bool enable)
{
    enableLoopValue = enable;
    Refresh();
}

bool VxUpDownArrow::UpdateUI(VxUIInputDirectionTypes direction)
{
    int step = GetStep(directionType, direction);
    if (step)
        (step > 0 ? upButton : downButton)->SetDownInToDownOut();
    return step;
}

// The smallest int differs from any usual value, so the next update doesn't take the value for
// unchanged.
void VxUpDownArrow::ResetPrevValue() { prevValue = std::numeric_limits<int>::min(); }

void VxUpDownArrow::UpdateValueChange()
{
    if (value == prevValue)
        return;
    // A minimum above the maximum is pulled down to it: 8 and 5 become 5 and 5.
    minValue = std::min(minValue, maxValue);
    // In a range of 0 to 10, 11 becomes 10, or 0 with looping.
    if (value > maxValue)
        value = enableLoopValue ? minValue : maxValue;
    else if (value < minValue)
        value = enableLoopValue ? maxValue : minValue;
    bool isLooping = enableLoopValue && minValue < maxValue;
    for (auto [button, isFree] : {std::pair(upButton, value < maxValue), {downButton, value > minValue}})
        if (button->Enable() != (isFree || isLooping))
            button->SetEnable(isFree || isLooping, VxUIEnableTypes::WithDisableLabel);
}

void VxUpDownArrow::FireValueChangeStart()
{
    Fire(prevValue < value ? VxUIHooks::ValueChangeUp : VxUIHooks::ValueChangeDown);
    Fire(VxUIHooks::ValueChangeStart);
}
