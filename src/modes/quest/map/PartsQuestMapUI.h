// The same of the main quests, with the ways between an area, its world and the other world.
#pragma once

#include "modes/quest/map/PartsQuestMapUIBase.h"

class PartsQuestMapEventButtonController;
class PartsQuestMapHeaderButton;

class PartsQuestMapUI final : public PartsQuestMapUIBase {
public:
    void StartVignettingEffect(bool isClosing, Vector3 position, Action<> finished) override;
    void SetAreaName(int areaId) override;
    void ChangeAreaMapUI() override;
    void ChangeWorldMapUI() override;
    bool IsSelectWorldMap() const;   // all of the world is seen

    void SetOnClickChangeMapButton(Action<> callback);
    void SetOnClickChangeWorldMapButton(Action<> callback);
    Ref<CustomUIButton> ChangeMapButton() const;
    Ref<CustomUIButton> ChangeWorldMapButton() const;
    void SetButtonCollider(bool enabled);

    void SetWorldMapButtonLabel(int areaId);
    void PlayContinentNameAnime(int areaId);
    void HideContinentName();
    void PlayEventButtonAnimation();

    // What is seen while the map changes. The zooms answer how many seconds they take.
    void PlayChangeAreaEffect();
    void StopChangeAreaEffect();
    void SetAreaEffectAngleZ(float radians);
    void PlayChangeMapEffect();
    void StopChangeMapEffect();
    float PlayChangeWorldMapZoomIn();
    float PlayChangeWorldMapZoomOut();
    void StopChangeWorldMapAnime();

    void Fields(FieldList& list) override;

private:
    void initOriginal() override;

    Ref<PartsQuestMapEventButtonController> eventButtonController;
    Ref<PartsQuestMapHeaderButton> headerButton;
};
