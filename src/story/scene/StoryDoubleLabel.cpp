#include "story/scene/StoryDoubleLabel.h"

#include "ui/widget/CustomUILabel.h"

FIELDS(StoryDoubleLabel, baseTextLabel, doubleLabel)

void StoryDoubleLabel::LateUpdate()
{
    if (doubleLabel->IsTakingPart() && doubleLabel->Text() != baseTextLabel->Text())
        doubleLabel->SetText(baseTextLabel->Text());
}
