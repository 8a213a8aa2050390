/*
 * Runs a row of buttons of which one is chosen, and remembers the index. A tap selects first and
 * calls the callback afterwards, so Selected already returns the new choice when the caller is
 * told.
 */
#include "ui/setting/PartsToggleSetting.h"

#include "ui/widget/CustomUIButton.h"

FIELDS(PartsToggleSetting, rotationButtons, rotationToggles)

void PartsToggleSetting::InitParam(int index, Action<int> onToggleClicked)
{
    SelectToggle(index);
    for (int i = 0; i < rotationButtons.Count(); i++)
        rotationButtons[i]->onClick = {Bind(this, [this, i, onToggleClicked] {
            SelectToggle(i);
            onToggleClicked(i);
        })};
}

void PartsToggleSetting::SelectToggle(int index)
{
    // An index without a toggle, such as 2 in a row of two, is still remembered, but no toggle is
    // then shown as taken.
    selected = index;
    for (int i = 0; i < rotationToggles.Count(); i++)
        rotationToggles[i]->SetActive(i == index);
}

void PartsToggleSetting::SetButtonEnable(int index, bool isEnable)
{
    if (index >= rotationButtons.Count())
        return;
    rotationButtons[index]->SetEnabled(isEnable);
    rotationButtons[index]->SetCollider(isEnable);
}

void PartsToggleSetting::SetAllButtonEnable(bool isEnable)
{
    for (int i = 0; i < rotationButtons.Count(); i++)
        SetButtonEnable(i, isEnable);
}
