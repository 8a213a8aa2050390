/*
 * Keeps a value within a range and shows it as a point in time of a motion that stands still.
 * UpdateValueChange ties it together: it takes touches through Follow, moves an animation on, fits
 * the value with FixValue and hands its part of the range to Show. SetValue and SetRange store
 * what they get as it is; the fitting comes with the update. Touches become values by the marker's
 * places at both ends of the motion.
 */
#include "motion/ui/VxBarBase.h"

#include <algorithm>

FIELDS_ON(VxUIBase, VxBarBase, Named("BarMotion", barMotionName), Named("ButtonMotion", buttonMotionName),
          Named("Min", minValue), Named("Max", maxValue), Named("Value", value), Named("Step", stepCount),
          Named("Time", blendTime))

void VxBarBase::InitializeThisData()
{
    Ref<VxMotion> found =
        root->Find<VxMotion>(*motion->GameObject(), PathOf(VxCommon::MotionPrefix, barMotionName, "frm_bar"));
    barMotion = found ? found.Get() : motion;
    HoldStill(*barMotion);
    InitializeValueChange();
}

void VxBarBase::FindMoveButton()
{
    // Without a knob UpdateValueChange looks for no touch, not even on the track.
    moveButton = FindWidget<VxButton>(PathOf(VxCommon::MotionPrefix, buttonMotionName, "btn_move"));
    if (!moveButton)
        return;
    moveButton->SetParentUI(this);
    moveButton->SetEnableLoopMotionInDownLoop(false);
    moveButton->Switches(VxInputTypes::Touch).continuous = true;
    for (VxInputTypes type : {VxInputTypes::Touch, VxInputTypes::Key, VxInputTypes::Ray})
        moveButton->Switches(type).select = false;
}

void VxBarBase::SetValue(float newValue, bool animation, bool executeAction)
{
    value = newValue;
    ChangeValue(animation, executeAction);
}

void VxBarBase::SetRange(float min, float max)
{
    minValue = min;
    maxValue = max;
    Refresh();
}

void VxBarBase::SetStepCount(int count)
{
    stepCount = count;
    Refresh();
}

void VxBarBase::SetEnable(bool enable, VxUIEnableTypes type)
{
    VxUIBase::SetEnable(enable, type);
    if (moveButton)
        moveButton->SetEnable(enable, type);
}

void VxBarBase::SetParentUI(Ref<VxUIBase> parent)
{
    VxUIBase::SetParentUI(parent);
    if (moveButton)
        moveButton->SetParentUI(parent);
}

bool VxBarBase::UpdateUI(VxUIInputDirectionTypes direction)
{
    int step = GetStep(directionType, direction);
    if (step)
        SetValue(value + static_cast<float>(step) * KeyStep());
    return step;
}

void VxBarBase::Reset()
{
    VxUIBase::Reset();
    // The next touch counts as a new one and takes hold afresh in Follow.
    inputFlag = false;
    if (marker)
        UpdateRangePosition();
}

void VxBarBase::InitializeValueChange()
{
    // A running animation goes on from what it has reached, so a new target makes no jump.
    blendValue.SetBlend(animationFlag ? blendValue.CurrentValue() : value, value, blendTime);
    ResetPrevValue();
}

// Where a finger is lifted counts, too.
static const VxTouchInput* TouchOn(const VxUIBase& widget)
{
    // The cast gives null for input of another kind; the current touch is used then, which may be
    // null as well.
    auto* last = dynamic_cast<const VxTouchInput*>(widget.LastInput());
    bool isLifted = last && last->GetUp(widget) != VxInputRangeTypes::None;
    return isLifted ? last : widget.CurrentTouchInput();
}

void VxBarBase::UpdateValueChange()
{
    // Ends in the wrong order leave an empty range: 5 and 3 become 3 and 3.
    minValue = std::min(minValue, maxValue);
    const VxTouchInput* onKnob = moveButton ? TouchOn(*moveButton) : nullptr;
    const VxTouchInput* onTrack = moveButton ? TouchOn(*this) : nullptr;
    if (onKnob || onTrack)
        Follow(onKnob ? *onKnob : *onTrack, onKnob);
    // Set after Follow, which tells a new touch by the flag of the update before.
    inputFlag = onKnob || onTrack;

    if (isShown && !animationFlag)
        return;
    if (animationFlag)
        blendValue.Update(DeltaTime());
    float part = 0, fixed = FixValue(animationFlag ? blendValue.CurrentValue() : value, part);
    Show(part);
    isShown = true;
    // Until the animation is over value stays the target, and just the shown part moves.
    if (!animationFlag || blendValue.IsOver())
        value = fixed;
    animationFlag &= !blendValue.IsOver();
}

// A touch of the track brings the value there, and the knob under the finger.
void VxBarBase::Follow(const VxTouchInput& touch, bool isOnKnob)
{
    float part = GetPercentValueFromPosition(GetWorldPosition(touch.CurrentScreenPosition()));
    float touched = minValue + (maxValue - minValue) * part;
    if (!inputFlag) {
        executeValueChangeAction = true;
        animationFlag = false;
        // Keeps the distance between finger and value: a knob at 50 touched at 54 gives -4, so a
        // finger at 64 means 60. On the track there is none.
        grabbed = isOnKnob ? value - touched : 0;
    }
    moveButton->SetEnableDownLoopSelection(!isOnKnob);
    value = touched + grabbed;
    isShown = false;
}

// The value that can be taken, and its part of the range. The middle between two steps falls to the lower one.
float VxBarBase::FixValue(float wanted, float& part) const
{
    float range = maxValue - minValue;
    part = range > 0 ? Clamp01((wanted - minValue) / range) : 0;
    // With 4 steps 0.65 gives ceil(2.6 - 0.5) = 3 and so 0.75, while 0.625 gives 2 and so 0.5.
    if (stepCount > 0)
        part = std::ceil(part * static_cast<float>(stepCount) - 0.5f) / static_cast<float>(stepCount);
    // Comes after the steps, as rounding up can pass the last part.
    part = std::clamp(part, 0.0f, LastPart());
    return minValue + range * part;
}

void VxBarBase::ShowPart(VxMotion& shown, float part) const
{
    // One frame is taken off so that part 1 is still within the label: of 101 frames, 0.3 stands
    // at frame 30.
    shown.SetMotionPause((shown.CurrentLabelTimeLength() - root->Parameter()->OneFrameTime()) * part);
}

void VxBarBase::UpdateRangePosition()
{
    // The bar is moved to both ends to read the marker there, then back to its time. The marker
    // has to be set.
    float time = barMotion->CurrentLabelTime();
    ShowPart(*barMotion, 0);
    startPosition = marker->Position();
    ShowPart(*barMotion, 1);
    endPosition = marker->Position();
    barMotion->SetMotionPause(time);
    directionType = GetDirectionType(startPosition, endPosition);
}

float VxBarBase::GetPercentValueFromPosition(Vector3 world)
{
    UpdateRangePosition();
    Vector3 axis = GetDirectionVector(directionType);
    // Only the way along the bar counts: with ends 200 apart, 150 from the start is 0.75, however
    // far beside the bar.
    float length = Dot(endPosition - startPosition, axis);
    return length > 0 ? Clamp01(Dot(world - startPosition, axis) / length) : 0;
}
