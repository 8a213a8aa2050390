/*
 * Copies text and shown count to the second label after the frame's updates, as long as that label
 * takes part.
 */
#include "story/scene/StoryDoubleLabel.h"

#include "ui/widget/CustomUILabel.h"

FIELDS(StoryDoubleLabel, baseTextLabel, doubleLabel)

void StoryDoubleLabel::LateUpdate()
{
    if (!doubleLabel->IsTakingPart())
        return;
    if (doubleLabel->Text() != baseTextLabel->Text())
        doubleLabel->SetText(baseTextLabel->Text());
    doubleLabel->SetShownCount(baseTextLabel->ShownCount());   // typed out with it
}
