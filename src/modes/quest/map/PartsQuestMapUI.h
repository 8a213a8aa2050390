// What lies over the map of the main quests: also the ways between an area, its world and the other world.
#pragma once

#include "modes/quest/map/PartsQuestMapUIBase.h"

class Animator;
class ParticleSystem;
class PartsQuestMapEventButtonController;
class PartsQuestMapHeaderButton;
class UITexture;
class UITweener;
enum class eResourceId : int;

class PartsQuestMapUI final : public PartsQuestMapUIBase {
public:
    void SetAreaName(int areaId) override;
    void ChangeAreaMapUI() override;
    void ChangeWorldMapUI() override;
    bool IsSelectWorldMap() const;   // all of the world is seen

    void SetOnClickChangeMapButton(Action<> callback);
    void SetOnClickChangeWorldMapButton(Action<> callback);
    Ref<CustomUIButton> ChangeMapButton() const;
    Ref<CustomUIButton> ChangeWorldMapButton() const;
    void SetButtonCollider(bool enabled);   // all but the arrows

    void SetWorldMapButtonLabel(int areaId);
    void PlayContinentNameAnime(int areaId);
    void HideContinentName();
    void PlayEventButtonAnimation();   // of the modes that run for some days

    // What is seen while the map changes. The zooms answer how many seconds they take.
    void PlayChangeAreaEffect() { PlayLines(changeAreaEffect); }
    void StopChangeAreaEffect() { StopLines(changeAreaEffect); }
    void SetAreaEffectAngleZ(float radians);
    void PlayChangeMapEffect() { PlayLines(changeMapEffect); }
    void StopChangeMapEffect() { StopLines(changeMapEffect); }
    float PlayChangeWorldMapZoomIn() { return PlayZoom("ChangeWorldMap_ZoomIn"); }
    float PlayChangeWorldMapZoomOut() { return PlayZoom("ChangeWorldMap_ZoomOut"); }
    void StopChangeWorldMapAnime();

    void Fields(FieldList& list) override;

private:
    void initOriginal() override;
    void OnDestroy() override;

    Ref<ParticleSystem> LoadLines(eResourceId id);
    void PlayLines(Ref<ParticleSystem> lines);
    void StopLines(Ref<ParticleSystem> lines);
    float PlayZoom(const char* state);
    void SetWorldMapNamePlate(int worldMapId);

    Ref<PartsQuestMapHeaderButton> headerButton;
    Ref<UITweener> continentAnime;   // the name of a world appears
    Ref<UITexture> worldNamePlate;
    Ref<PartsQuestMapEventButtonController> eventButtonController;
    int mapId = 0;                   // whose name is loaded

    Ref<ParticleSystem> changeAreaEffect, changeMapEffect;
    Ref<Animator> changeWorldMapAnime;
};
