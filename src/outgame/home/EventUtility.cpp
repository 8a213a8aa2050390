/*
 * Tells whether event content is open, and centres a row of labels.
 */
#include "outgame/home/EventUtility.h"

#include "modes/rizuzuz/RizuzuzUtility.h"
#include "ui/widget/CustomUILabel.h"

bool EventUtility::IsReleasedEventContent(eSystemId systemId, bool& isEventSystemId)
{
    isEventSystemId = RizuzuzUtility::IsEventSystemId(systemId);
    return isEventSystemId && RizuzuzUtility::IsReleasedContent(systemId);
}

void EventUtility::BannerLabelsAlignment(const List<Ref<CustomUILabel>>& labels, const List<std::string>& texts)
{
    // Widths are measured after the texts are set. For 40 and 60 the row starts at -50 and the
    // second label at -10; the left pivot makes x the left edge.
    float width = 0;
    for (int i = 0; i < labels.Count(); i++) {
        labels[i]->SetPivot(Pivot::LEFT);
        labels[i]->SetText(i < texts.Count() ? texts[i] : "");
        width += labels[i]->PrintedSize().x;
    }
    float x = -width / 2;
    for (Ref<CustomUILabel> label : labels) {
        label->sceneObject->SetLocalPosX(x);
        x += label->PrintedSize().x;
    }
}
