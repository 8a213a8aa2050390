// Where a boss stands on the map of a story event, or sleeps behind a lock. One that is part of the landscape is always
// there.
#pragma once

#include "modes/rizuzuz/map/EventMapPoint.h"

class CustomUILabel;
namespace Master {
struct RizuzuzBoss;
}

class PartsRizuzuzQuestBossPoint final : public EventMapPoint {
public:
    NAMED_ENUM_IN_CLASS(QuestDungeonIconStatus, NONE, MAIN_QUEST_UNLOCK, MAIN_QUEST_LOCK, MAIN_QUEST_CLEAR)

    // Both handlers get the boss; the second one when he can't be fought.
    void Initialize(const Master::RizuzuzBoss& boss, Action<int> onTap, Action<int> onTapDisabled);
    void InitializeEmpty();   // nobody is here

    Ref<UISprite> LockIcon() const { return commonIconLock; }
    QuestDungeonIconStatus CurIconStatus() const { return status; }
    void SetIconStatus(QuestDungeonIconStatus status);

    void Hide() override;
    void FallAnimation() override;
    void SetStageInfoActive(bool active) override;
    void Fields(FieldList& list) override;

private:
    int Id() const override;
    QuestDungeonIconStatus FindStatus() const;
    void ShowDifficulty();

    Ref<CustomUILabel> bossDiffcultyLabel;
    Ref<SceneObject> newLight;
    List<Ref<UISprite>> atlasReplaceSprites;              // a plate for each difficulty
    List<Ref<CustomUILabel>> atlasReplaceHideLabels;   // what is written there, unless the event has plates of its own
    List<Ref<SceneObject>> lockIconPositions;             // of one in the landscape

    Ref<const Master::RizuzuzBoss> bossData;
    bool isBgBoss = false;
    QuestDungeonIconStatus status = QuestDungeonIconStatus::NONE;
};
