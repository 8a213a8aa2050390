// What the player has bought in the gold shop today, the latest first. What a purchase brings comes to the list one by
// one.
#pragma once

#include "outgame/store/GoldShopHistory.h"
#include "ui/widget/CustomUIScrollContentController.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class UITexture;

class PartsGoldShopPlate final : public CustomUIScrollContentObject {
public:
    struct RewardItem {
        void Fields(FieldList& list);

        Ref<UITexture> IconTexture;
        Ref<CustomUILabel> NumLabel;
        Ref<CustomUIButton> RewardIconButton;
    };

    void Show(const AlchemyRewardData& purchase);
    Routine PlayAddLineAnimation(float speed);
    void SetAnimationSpeed(float speed);
    void Fields(FieldList& list) override;

private:
    void SetReward(const List<AlchemyInventoryData>& rewards);

    Ref<CustomUILabel> useJewelTypeLabel, useJewelLabel, getGoldTitleLabel, getPaidGoldLabel, getFreeGoldLabel;
    List<RewardItem> rewardItems;   // they fill from the last one on
    Ref<Animator> mainAnim;
};

class PartsGoldShopPlateController final : public CustomUIScrollContentController {
public:
    void Init(const List<AlchemyRewardData>& history);
    // Each makes room, then appears. Nothing to add calls nobody back.
    void AddItems(const List<AlchemyRewardData>& added, Action<> onAddItem, Action<> onEnd);
    void SetAnimationSpeed(float speed);
    bool IsEmpty() const { return itemDataList.IsEmpty(); }

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    Routine AddEach(List<AlchemyRewardData> added, Action<> onAddItem, Action<> onEnd);
    Routine MakeRoom();
    Ref<PartsGoldShopPlate> FirstPlate() const;

    List<AlchemyRewardData> itemDataList;   // the oldest first
    float animationSpeed = 1;
};
