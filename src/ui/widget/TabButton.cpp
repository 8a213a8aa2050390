/*
 * Switches a tab between its two looks and decides whether it can be touched.
 */
#include "ui/widget/TabButton.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(TabButton, button, unselected, selected, label)

void TabButton::SetSelected(bool isSelected)
{
    selected->SetActive(isSelected);
    unselected->SetActive(!isSelected);
    if (ForceDisable)
        button->SetEnabled(false);
    // A locked tab keeps its collider in either look, because taps must still reach the disabled
    // button to be reported.
    button->SetCollider(ForceDisable || !isSelected);
}
