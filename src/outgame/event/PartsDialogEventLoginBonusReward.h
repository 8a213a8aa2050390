// What an event gives its players for coming back today.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;

// Carries the content from the opening call to InitializeParam. Both members are const copies, so
// nothing changes once the param is made.
class ParamDialogEventLoginBonusReward final : public ParamDialogCommonAbstract {
public:
    ParamDialogEventLoginBonusReward(const List<InventoryInfo>& rewards, const std::string& message);

    const List<InventoryInfo> RewardList;
    const std::string MessageText;
};

// The scrolling rewards of one layout. A further Init replaces the earlier rewards.
class EventLoginBonusRewardListController final : public CustomUIScrollContentController {
public:
    void Init(const List<InventoryInfo>& rewards);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // A copy, because the rows are filled by callback and not from Init's argument.
    List<InventoryInfo> rewardList;
};

class PartsDialogEventLoginBonusReward final : public PartsDialogAbstract {
public:
    // One arrangement of the dialog. All are present in it, but InitializeParam leaves just one
    // active.
    struct Layout {
        void Fields(FieldList& list);

        Ref<SceneObject> RootObject;
        Ref<CustomUILabel> MessageLabel;
        Ref<EventLoginBonusRewardListController> RewardList;
    };

    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    // The order matters: the index is the number of rewards minus one, held within the list.
    List<Layout> layouts;   // for one reward, two, and more
};
