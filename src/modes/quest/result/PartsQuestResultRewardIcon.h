// A reward of a battle. A rare one announces itself: its light is there before its picture, and stays.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class ItemIcon;
class ParticleSystem;
class UIPanel;
enum class eInventoryType : int;
struct RewardData;

class PartsQuestResultRewardIcon : public Component {
public:
    virtual void SetRewardData(const RewardData& reward);
    void TellWhenHeld();   // from now on
    void SetPageEnd(float x) { pageEnd = x; }   // from its middle
    Ref<Animator> IconAnimator() const { return iconAnimator; }
    float UntilNext() const { return untilNext; }   // seconds from its appearance to the next one's
    void Fields(FieldList& list) override;

protected:
    float pageEnd = 370;

private:
    Ref<ItemIcon> rewardIcon;
    Ref<Animator> iconAnimator;
    float untilNext = 0.12f;

    eInventoryType rewardType{};
};

class PartsQuestResultRewardIconRare final : public PartsQuestResultRewardIcon {
public:
    void SetRewardData(const RewardData& reward) override;
    void Fields(FieldList& list) override;

private:
    void OnEnable() override;
    void Update() override;

    Ref<UIPanel> uiPanel;
    Ref<ParticleSystem> loopEffect;   // only while its page is there: light can't be cut off at the page's edge
};
