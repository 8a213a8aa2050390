// What lies over the map of a story event: also its tickets, and the way to its box.
#pragma once

#include "modes/quest/map/PartsQuestMapUIBase.h"

class CustomUILabel;
class UIPanel;

class PartsRizuzuzMapUI final : public PartsQuestMapUIBase {
public:
    void SetAreaName(int areaId) override;
    void SetOnClickGachaButton(Action<> callback);
    void UpdateTickets();
    void SetVisible(bool visible);   // a scene has the screen to itself
    void FadeIn();                   // after it

    Ref<ViewEffectCamera> EffectCamera() const { return viewEffectCamera; }
    Ref<ViewEffectCamera> EffectWorldCamera() const { return effectWorldCamera; }

    void Fields(FieldList& list) override;

private:
    const MissionData& Missions() const override;

    Ref<ViewEffectCamera> effectWorldCamera;
    Ref<PartsHomeIcon> gachaIcon;
    Ref<CustomUILabel> bossTicketCountLabel, gachaTicketCountLabel;
    Ref<UIPanel> uiParentPanel;   // of all but the title
};
