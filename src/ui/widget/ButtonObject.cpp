/*
 * Passes text, enabled state and visibility on to the two widgets, which must both be set before
 * Show.
 */
#include "ui/widget/ButtonObject.h"

#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ButtonObject, Button, Label)

void ButtonObject::Show(eTextId text, bool isEnabled)
{
    Label->SetText(text);
    Button->SetEnabled(isEnabled);
}

void ButtonObject::SetActive(bool isActive) { Button->SetActive(isActive); }
