/*
 * Places and shows a popup that hides itself in the next frame unless StartDraw() is called again.
 * The derived popup adds three texts, which SetData() fills independently of the showing.
 */
#include "ui/widget/PartsTouchPopupInformation.h"

#include "engine/ui/UIRoot.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/CustomUIRepositionPanel.h"

FIELDS(PartsTouchPopupInformation, Optional(curUIRepositionPanel))
FIELDS_ON(PartsTouchPopupInformation, PartsTouchPopupText, titleUILabel, detailUILabel, cautionUILabel,
          cautionUIBgSprite)

void PartsTouchPopupInformation::StartDraw(Vector2 place)
{
    if (curUIRepositionPanel) {
        curUIRepositionPanel->Init(UIRoot::Above(*sceneObject));
        curUIRepositionPanel->SetPosition(place);
    } else {
        sceneObject->SetLocalPosition({place.x, place.y, 0});
    }
    SetActive(true);
    // The routine of the last call would otherwise hide the popup although it has just been asked
    // for again.
    StopRoutine(drawIE);
    drawIE = StartRoutine(HideSoon());
}

Routine PartsTouchPopupInformation::HideSoon()
{
    co_await NextFrame();
    SetActive(false);
}

void PartsTouchPopupText::SetData(const std::string& title, const std::string& detail, const std::string& caution)
{
    titleUILabel->SetText(title);
    detailUILabel->SetText(detail);
    cautionUILabel->SetText(caution);
    // Without a caution its background would remain as an empty box.
    cautionUIBgSprite->SetActive(!caution.empty());
}
