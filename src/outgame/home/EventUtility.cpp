#include "outgame/home/EventUtility.h"

#include "ui/widget/CustomUILabel.h"

void EventUtility::BannerLabelsAlignment(const List<Ref<CustomUILabel>>& labels, const List<std::string>& texts)
{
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
