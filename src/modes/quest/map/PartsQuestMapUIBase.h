// What lies over a map of quests: its title, the kinds of quests, arrows to the areas beside it, and missions.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class MissionData;
class PartsHomeIcon;
class PartsQuestMapDifficultyTab;
class PartsQuestMapSideArrowButton;
class PartsQuestMapTitleAnimation;
class UISprite;
class ViewEffectCamera;

class PartsQuestMapUIBase : public Component, protected ManagerReferences {
public:
    void Init();
    void StartVignettingEffect(bool isClosing, Vector3 position, Action<> finished);   // around a quest, or from it
    virtual void SetAreaName(int areaId) = 0;
    virtual void ChangeAreaMapUI();    // one area is seen
    virtual void ChangeWorldMapUI();   // all of them are

    void SetOnClickNormalButton(Action<> callback);
    void SetOnClickHardButton(Action<> callback);
    void SetOnClickDisabledHardButton(Action<> callback);
    void SetOnClickLeftArrowButton(Action<> callback);
    void SetOnClickRightArrowButton(Action<> callback);
    void SetOnClickMissionIconButton(Action<> callback) { onClickMissionIconButtonCallback = std::move(callback); }

    void SetArrowButtonCollider(bool left, bool right);   // one that can't be touched isn't seen either
    void ChangeDifficultyTabNormal(bool isHardReleased);
    void ChangeDifficultyTabHard();
    void HideAreaTitle();
    void PlayAreaTitleAnime();
    void StartVortex(Action<> finished);
    void NotifyChangeUserGameCurrency() { updateMissonIcon(); }
    void NotifyChangeMissionInfo() { updateMissonIcon(); }

    Ref<SceneObject> NextArrowIcon() const { return nextArrowIcon; }
    Ref<CustomUIButton> MissonIconButton() const;
    Ref<CustomUIButton> HardButton() const;
    Ref<UISprite> HardButtonLockIsonSprite() const;

    void Fields(FieldList& list) override;

protected:
    virtual void initOriginal() {}
    virtual const MissionData& Missions() const;   // that the icon tells of
    void updateMissonIcon();

    Ref<PartsQuestMapTitleAnimation> titleAnimation;
    Ref<ViewEffectCamera> viewEffectCamera;
    Ref<PartsHomeIcon> missionIcon;
    Ref<PartsQuestMapDifficultyTab> difficultyTab;
    Ref<PartsQuestMapSideArrowButton> sideArrowButton;
    Ref<SceneObject> nextArrowIcon;   // over the quest that comes next; the map places it
    Action<> onClickMissionIconButtonCallback;

private:
    Routine Vignette(bool isClosing, Vector3 center, Action<> finished);
};
