// A line of what a box holds: a heading with how many there are of its kind, or a prize. Whoever holds its picture is told
// what it is.
#pragma once

#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class PartsRizuzuzGachaRemainRewardPlate final : public CustomUIScrollContentObject {
public:
    enum class CountViewType { Now, Max };   // of a prize: what is left of all, or only all

    void InitReward(const BoxRewardItemData& item, CountViewType counts);
    static int GetItemHeight(const BoxRewardItemData& item);

    void Fields(FieldList& list) override;

private:
    struct PartsItemParam {
        void Fields(FieldList& list);

        Ref<SceneObject> Base;
        Ref<CustomUILabel> NameLabel, CountLabel;
        Ref<UITexture> ThumbTexture;
        Ref<UISprite> BottomLineSprite;
        Ref<CustomUIButton> RewardButton;
    };

    void ShowReward(const BoxRewardItemData& item);

    Ref<SceneObject> pickupItemTitleBase, normalItemTitleBase;
    Ref<CustomUILabel> pickupRemainProgressLabel, normalRemainProgressLabel;
    PartsItemParam rewardItemParam;
};

class PartsRizuzuzGachaRemainRewardListController final : public CustomUIScrollContentController {
public:
    void Init(const List<BoxRewardItemData>& items, PartsRizuzuzGachaRemainRewardPlate::CountViewType counts);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<BoxRewardItemData> itemList;
    PartsRizuzuzGachaRemainRewardPlate::CountViewType countViewType{};
};
