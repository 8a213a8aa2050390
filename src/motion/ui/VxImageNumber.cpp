/*
 * Shows an int by setting one motion per decimal digit to the frame of that digit. A change starts
 * a blend in InitializeValueChange; UpdateValueChange then feeds it the time and redraws the
 * digits while it counts, or once if it doesn't. Digits are stored from the last one upwards,
 * which the splitting by ten, the alignment and the custom frames rely on. Motions with the three
 * labels are also started one by one, by the time since the last change.
 */
#include "motion/ui/VxImageNumber.h"

#include "motion/runtime/VxObject.h"

#include <algorithm>

FIELDS_ON(VxUIBase, VxImageNumber, Named("ObjectPrefix", objectPrefix), Named("Value", value), Named("Align", align),
          Named("Time", blendTime), Named("Digit", digit), Named("InDelayTime", inDelayTime),
          Named("OutStartTime", outStartTime), Named("OutDelayTime", outDelayTime),
          Named("FromLower", animationFromLower))

static constexpr int MOST_DIGITS = 20;
static constexpr char LABEL_IN[] = "In", LABEL_LOOP[] = "Loop", LABEL_OUT[] = "Out";

void VxImageNumber::InitializeThisData()
{
    std::string prefix = PathOf(VxCommon::ObjectPrefix, objectPrefix, "typ_num00_");
    for (int i = 0; i < MOST_DIGITS; i++) {
        SceneObject* place = VxCommon::FindGameObject(*motion->GameObject(), prefix + VxCommon::GetNumberString(i, 2));
        Ref<VxMotion> found = place ? root->Find<VxMotion>(*place, VxCommon::MotionPrefix) : nullptr;
        if (!found)
            break;
        digits.push_back({place, found.Get(), found.Get()});
    }
    if (digits.empty())
        throw MissingPart("there is no '" + prefix + "00' with a motion below it");

    const VxMotionParameter& first = digits[0].motion->Parameter();
    // The first digit's labels decide for the whole number.
    isAnimationNumber = first.ExistLabel(LABEL_IN) && first.ExistLabel(LABEL_LOOP) && first.ExistLabel(LABEL_OUT);
    for (Digit& each : digits) {
        auto* carrier = isAnimationNumber && !each.motion->ObjectList().empty()
                            ? dynamic_cast<VxObject*>(each.motion->ObjectList()[0])
                            : nullptr;
        // The digit's own motion comes and goes, while the child motion in its first object shows
        // the figure. Without such a child one motion does both.
        each.frames = carrier && carrier->ChildMotion() ? carrier->ChildMotion() : each.motion;
        HoldStill(*each.motion);
        HoldStill(*each.frames);
    }
    alignType = ParseEnum(align, VxUIAlignTypes::Center);
    InitializeValueChange();
}

void VxImageNumber::SetValue(int newValue, bool animation, bool executeAction)
{
    value = newValue;
    ChangeValue(animation, executeAction);
}

void VxImageNumber::SetAlignType(VxUIAlignTypes type)
{
    alignType = type;
    Refresh();
}

void VxImageNumber::SetDigit(int count)
{
    digit = count;
    Refresh();
}

void VxImageNumber::SetCustomFrame(const List<CustomFrame>& frames)
{
    // Lets go of all digits first, so that one missing from the new list is drawn as part of the
    // number again.
    for (Digit& each : digits)
        each.isCustom = false;
    for (const CustomFrame& custom : frames)
        if (custom.digit >= 0 && custom.digit < MaxDigit()) {
            digits[custom.digit].isCustom = true;
            digits[custom.digit].motion->SetVisible(true);
            digits[custom.digit].frames->SetMotionPause(custom.frame);
        }
    Refresh();
}

void VxImageNumber::InitializeValueChange()
{
    // A change during a count goes on from the value then shown, instead of jumping back to the
    // old one.
    blendValue.SetBlend(animationFlag ? blendValue.CurrentValue() : value, value, blendTime);
    ResetPrevValue();
    currentTime = 0;
    if (isAnimationNumber)
        for (Digit& each : digits)
            each.motion->SetMotionPause(0);   // before it comes
}

void VxImageNumber::UpdateValueChange()
{
    if (animationFlag)
        blendValue.Update(DeltaTime());
    if (animationFlag || !isShown)
        UpdateNumberMotionList(animationFlag ? blendValue.CurrentValue() : value);
    // Cleared only after the drawing above: once the blend is over its value is the end, so the
    // last figure drawn is the wanted one.
    animationFlag &= !blendValue.IsOver();
    isShown = true;
    if (isAnimationNumber)
        UpdateAnimation();
    currentTime += DeltaTime();
}

// A number that doesn't fit shows nines.
void VxImageNumber::UpdateNumberMotionList(int number)
{
    int needed = VxCommon::GetDigit(number);
    digit = std::clamp(digit, 0, MaxDigit());
    shownDigits = digit > 0 ? digit : std::min(needed, MaxDigit());
    // The division stands in the loop's head, so that a custom digit, which is skipped, still uses
    // up its place of the number.
    for (int i = 0; i < MaxDigit(); i++, number /= 10) {
        Digit& each = digits[i];
        if (each.isCustom)
            continue;
        each.motion->SetVisible(i < shownDigits);
        // 305 with two digits shows 99, and 42 with four shows 0042. The remainder of a negative
        // number is negative, -37 % 10 being -7, so its sign is dropped.
        each.frames->SetMotionPause(needed > shownDigits ? 9 : std::abs(number % 10));
    }
    UpdateAlign(shownDigits);
}

void VxImageNumber::UpdateAlign(int shown)
{
    static constexpr float PARTS[] = {0, 0.5f, 1};
    // One step leads from the last digit to the one before it. With five places, three digits and
    // Center, the number moves by 2 * 0.5 = 1 step. The motions are moved and not their places, so
    // the step measured here stays the same.
    Vector3 step = MaxDigit() > 1 ? digits[1].place->LocalPosition() - digits[0].place->LocalPosition() : Vector3();
    float free = static_cast<float>(MaxDigit() - shown) * PARTS[static_cast<int>(alignType)];
    for (Digit& each : digits)
        each.motion->GameObject()->SetLocalPosition({step.x * free, 0, 0});
}

void VxImageNumber::UpdateAnimation()
{
    for (int i = 0; i < shownDigits; i++) {
        VxMotion& shown = *digits[animationFromLower ? i : shownDigits - 1 - i].motion;
        // Each digit waits one delay longer than the one before: at 0.05 the third starts after
        // 0.1 seconds, and with outStartTime 1 it may leave after 1.1.
        auto isDue = [&](float start, float delay) { return currentTime - start > static_cast<float>(i) * delay; };
        const std::string& label = shown.CurrentLabelName();
        // Held on the first frame of In means still waiting; a digit that is already coming must
        // not be started again.
        bool isHeld = shown.CurrentState() == VxMotion::StateTypes::Pause;
        if (label == LABEL_IN && inDelayTime < 0)
            shown.SetMotionPlay(LABEL_LOOP);
        else if (label == LABEL_IN && isHeld && shown.CurrentLabelFrame() == 0 && isDue(0, inDelayTime))
            shown.SetMotionPlay(LABEL_IN);
        else if (label == LABEL_LOOP && outDelayTime >= 0 && isDue(outStartTime, outDelayTime))
            shown.SetMotionPlay(LABEL_OUT);
    }
}
