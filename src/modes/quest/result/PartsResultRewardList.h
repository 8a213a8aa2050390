// Up to ten rewards, which appear one after the other.
#pragma once

#include "ui/widget/HorizontallySlidePlate.h"

class PartsQuestResultRewardIcon;
struct RewardData;
enum class eResourceId : int;

class PartsResultRewardList final : public HorizontallySlidePlate {
public:
    static constexpr int DISPLAY_REWARD_NUM = 10;

    void Add(const RewardData& reward, eResourceId look);
    Routine Appear();
    void SkipAnimation();   // all are there

    void Fields(FieldList& list) override;

private:
    void Arrange();
    void TellWhenHeld();   // not before all have appeared: until then a tap anywhere skips that

    List<Ref<SceneObject>> slots;
    List<Ref<PartsQuestResultRewardIcon>> icons;
};
