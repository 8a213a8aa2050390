// All that a victory has brought, ten at a time: first what comes once, then what the enemies dropped.
#pragma once

#include "engine/scene/Component.h"
#include "data/QuestRecords.h"

class CustomUIButton;
class PartsResultRewardList;
class UIPanel;

class PartsResultRewardController final : public Component {
public:
    struct Rewards {
        // Of the first clear, of any, of three stars, from the enemies, and what quests of events drop besides
        List<RewardData> first, win, rank, drops, special = {};
    };
    void Initialize(const Rewards& rewards);
    void SetDepth(int depth);   // of the page that they lie on
    Routine Show();
    void SkipAllAnimation();

    void Fields(FieldList& list) override;

private:
    void Turn(int step);
    void ShowArrows(bool isShown);

    Ref<UIPanel> pageParent;   // cuts off what slides out
    Ref<SceneObject> rewardEmptyAlert;
    Ref<CustomUIButton> leftArrow, rightArrow;
    List<Ref<PartsResultRewardList>> partsRewardLists;
    int count = 0;   // of all rewards
    int currentIndex = 0;
};
