/*
 * Registers the frame's widgets as fields and sets its two alert labels.
 */
#include "ui/dialog/DialogFundationObject.h"

#include "ui/dialog/DialogUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

// Each name must match a member of the class, so a new widget has to be added in both places.
FIELDS(DialogFundationObject, partsParent, titleBlueBack, titleTextBlueBack, oneButtonWhite, oneButtonBlue,
       oneButtonWhiteText, oneButtonBlueText, twoLeftButton, twoRightButton, twoLeftButtonText, twoRightButtonText,
       threeLeftButton, threeCenterButton, threeRightButton, threeLeftButtonText, threeCenterButtonText,
       threeRightButtonText, threeLockIconCenterButton, threeLockIconRightButton, downAlertText, upAlertText)

void DialogFundationObject::UpdateAlert(const std::string& nearButtons, const std::string& above)
{
    // Both labels get the same treatment: the text is written in the alert colour, and an empty
    // text switches its label off, so passing two empty strings removes both alerts.
    for (const auto& [label, text] : {std::pair(downAlertText, nearButtons), std::pair(upAlertText, above)}) {
        DialogUtil::SetDialogTextColor(*label, text, eDialogTextColor::Alert);
        label->SetActive(!text.empty());
    }
}
