// How far a player has come: the second page of his profile.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class ProfileDataForView;
class SceneObject;

class PartsPlayerProfileAchievement final : public Component {
public:
    void Initialize(const ProfileDataForView& profile);

    void Fields(FieldList& list) override;

private:
    static void SetArena(Ref<CustomUILabel> groupLabel, Ref<CustomUILabel> rankingLabel, int group, int64_t time,
                         int rank);
    void SetTower(int clearedFloor, int clearedExQuests);

    Ref<CustomUILabel> normalQuestLabel, hardQuestLabel, unitNumLabel, storyUnlockLabel;
    Ref<CustomUILabel> joinArenaGroupInfomationLabel, joinArenaGroupLabel, normalArenaRankingLabel;
    Ref<CustomUILabel> joinGrandArenaGroupInfomationLabel, joinGrandArenaGroupLabel, grandArenaRankingLabel;
    Ref<SceneObject> tower;   // not there before the player can know of it
    Ref<CustomUILabel> towerFloorLabel, towerExQuestLabel;
};
