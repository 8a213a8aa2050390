// Up to ten rewards, which appear one after the other.
#pragma once

#include "data/QuestRecords.h"
#include "ui/widget/HorizontallySlidePlate.h"

class Animator;
class ItemIcon;
enum class eResourceId : int;

class PartsQuestResultRewardIcon final : public Component {
public:
    void SetRewardData(const RewardData& reward);
    Ref<Animator> IconAnimator() const { return iconAnimator; }
    void Fields(FieldList& list) override;

private:
    Ref<ItemIcon> rewardIcon;
    Ref<Animator> iconAnimator;
};

class PartsResultRewardList final : public HorizontallySlidePlate {
public:
    static constexpr int DISPLAY_REWARD_NUM = 10;

    void Add(const RewardData& reward, eResourceId look);
    Routine Appear();
    void SkipAnimation();   // all are there

    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> slots;
    List<Ref<PartsQuestResultRewardIcon>> icons;
};
