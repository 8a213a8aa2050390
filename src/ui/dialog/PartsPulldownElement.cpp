/*
 * Shows one entry of a pull-down list, hands its key to the given action on a click, and marks
 * itself as chosen with a text color and the cursor.
 */
#include "ui/dialog/PartsPulldownElement.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPulldownElement, myButton, label, defaultColor, selectedColor)

void PartsPulldownElement::SetAction(int key, const std::string& text, Action<int> onClick)
{
    myself = key;
    label->SetText(text);
    myButton->onClick = {Bind(this, [this, onClick] { onClick(myself); })};
}

void PartsPulldownElement::SetSelected(bool isSelected)
{
    label->SetTextColor(isSelected ? selectedColor : defaultColor);
    if (isSelected) {
        cursor->SetParent(sceneObject, false);
        cursor->InitTransform();
        cursor->SetActive(true);
    } else if (cursor->Parent() == sceneObject) {
        // Only the entry that holds the cursor hides it, as another may have taken it over
        // already.
        cursor->SetActive(false);
    }
}
