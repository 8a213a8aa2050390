/*
 * Keeps one button of a row checked. A tap arrives through the button's CheckStart hook, while
 * SetIndex and the direction keys set the index directly; UpdateValueChange then clamps it and
 * brings the buttons into line. During a tap inputFlag stays set until the button's Checked hook,
 * because the tapped button plays its own way and must not be disturbed before it ends.
 */
#include "motion/ui/VxCheckButtonList.h"

#include "engine/base/Format.h"
#include "motion/runtime/VxObject.h"

#include <algorithm>

FIELDS_ON(VxUIBase, VxCheckButtonList, Named("ObjectPrefix", objectPrefix), Named("Count", currentCount),
          Named("Index", currentIndex))

void VxCheckButtonList::InitializeThisData()
{
    // The names are counted from 00 and the first gap ends the row: with 00, 01 and 03 there are
    // two buttons.
    for (int i = 0; i < 100 && !objectPrefix.empty(); i++) {
        std::string name = PathOf(VxCommon::ObjectPrefix, objectPrefix, "") + VxCommon::GetNumberString(i, 2);
        SceneObject* object = VxCommon::FindGameObject(*motion->GameObject(), name);
        Ref<VxCheckButton> button = object ? object->GetComponent<VxCheckButton>() : nullptr;
        if (!button || !button->Exist())
            break;
        button->SetParentUI(this);
        button->Hook(VxUIHooks::CheckStart).vxAction.AddAction(Bind(this, [this, i](const std::any&) {
            OnCheckStart(i);
        }));
        button->Hook(VxUIHooks::Checked).vxAction.AddAction(Bind(this, [this, i](const std::any&) { OnCheckEnd(i); }));
        checkButtonList.Add(button);
    }
    if (checkButtonList.IsEmpty())
        throw MissingPart("it needs ObjectPrefix=NAME, and check buttons NAME00, NAME01 and so on");
}

void VxCheckButtonList::OnCheckStart(int index)
{
    currentIndex = index;
    // inputFlag marks the change as a tap for UpdateCheckButtonState.
    inputFlag = animationFlag = executeValueChangeAction = true;
}

void VxCheckButtonList::OnCheckEnd(int index)
{
    currentIndex = index;
    checkButtonList[index]->SetEnable(false, VxUIEnableTypes::Normal);
    inputFlag = animationFlag = false;
}

void VxCheckButtonList::SetIndex(int index, bool animation, bool executeAction)
{
    currentIndex = index;
    ChangeValue(animation, executeAction);
}

void VxCheckButtonList::SetCount(int count)
{
    currentCount = count;
    Refresh();
}

// A button that was on its way has ended it without a word.
void VxCheckButtonList::Reset()
{
    inputFlag = animationFlag = false;
    VxUIBase::Reset();
}

// The chosen one can't be tapped off: that is said after all were enabled. It doesn't look disabled.
void VxCheckButtonList::SetEnable(bool value, VxUIEnableTypes type)
{
    for (const Ref<VxCheckButton>& button : checkButtonList)
        button->SetEnable(value, type);
    // Forgets the index, so that the next UpdateValueChange runs UpdateCheckButtonState and
    // disables the chosen button again.
    ResetPrevValue();
    VxUIBase::SetEnable(value, type);
}

bool VxCheckButtonList::UpdateUI(VxUIInputDirectionTypes direction)
{
    // A step past either end also returns true; the index is clamped later, in UpdateValueChange.
    int step = GetStep(directionType, direction);
    if (step)
        SetIndex(currentIndex + step, true, true);
    return step;
}

void VxCheckButtonList::UpdateValueChange()
{
    currentCount = std::clamp(currentCount, 0, checkButtonList.Count());
    // With a count of 0 the upper limit would be -1, below the lower one, which std::clamp doesn't
    // allow.
    currentIndex = std::clamp(currentIndex, 0, std::max(currentCount - 1, 0));
    if (std::exchange(prevCount, currentCount) != currentCount)
        UpdateCheckButtonPosition();
    if (std::exchange(prevIndex, currentIndex) != currentIndex)
        UpdateCheckButtonState();
}

void VxCheckButtonList::UpdateCheckButtonPosition()
{
    auto placeOf = [this](int i) { return checkButtonList[i]->Motion()->GameObject(); };
    Vector3 step;
    if (checkButtonList.Count() > 1) {
        step = placeOf(1)->Position() - placeOf(0)->Position();
        directionType = GetDirectionType({}, step);
        Vector3 axis = GetDirectionVector(directionType);
        // Only the part along the main axis is kept, so the row comes out straight. Measuring it
        // again after the buttons were moved gives the same step.
        step = axis * Dot(step, axis);
    }
    for (int i = 0; i < checkButtonList.Count(); i++) {
        checkButtonList[i]->Motion()->SetVisible(i < currentCount);
        // Five buttons stand at -2 to 2 steps, four at -1.5 to 1.5.
        float fromMiddle = static_cast<float>(i) - static_cast<float>(currentCount - 1) * 0.5f;
        placeOf(i)->SetPosition(motion->GameObject()->Position() + step * fromMiddle);
    }
}

void VxCheckButtonList::UpdateCheckButtonState()
{
    bool isTap = inputFlag;
    for (int i = 0; i < currentCount; i++) {
        Ref<VxCheckButton> button = checkButtonList[i];
        bool isChosen = i == currentIndex;
        // The others are unchecked at once and silently. A tapped button already counts as
        // checked, so SetCheck starts nothing, but it must be given true as its last argument:
        // false would silence the Checked hook that OnCheckEnd waits for.
        if (isChosen || button->GetCheck())
            button->SetCheck(isChosen, isChosen && animationFlag, isChosen && isTap);
        // Enabled and chosen being equal means that the button is in the wrong state. A tapped one
        // stays enabled until OnCheckEnd.
        if (button->Enable() == isChosen && !(isChosen && isTap))
            isChosen ? button->SetEnable(false, VxUIEnableTypes::Normal) : button->SetEnable(true);
    }
    if (!isTap)
        animationFlag = false;
}
