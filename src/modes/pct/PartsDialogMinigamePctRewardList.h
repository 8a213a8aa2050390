// What points earn: those of both together first, then those of each.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UITexture;

class ParamDialogMinigamePctReward final : public ParamDialogCommonAbstract {
public:
    ParamDialogMinigamePctReward();
};

// One step of the list: its points as text, and what is given for them, which may be several
// items.
struct MinigamePctRewardData {
    std::string PointText;
    List<InventoryInfo> RewardList;
};

class PartsMinigamePctRewardPlate final : public CustomUIScrollContentObject {
public:
    void SetData(const MinigamePctRewardData& data);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> pointLabel;

    // One each for a reward
    List<Ref<UITexture>> itemTextureList;
    List<Ref<CustomUILabel>> itemLabelList;
    List<Ref<CustomUIButton>> itemIcons;
};

class PartsMinigamePctRewardListController final : public CustomUIScrollContentController {
public:
    void Initialize();

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // Held here because the callback is told no more than an index into the data.
    List<MinigamePctRewardData> rows;
};

class PartsDialogMinigamePctRewardList final : public PartsDialogAbstract {
public:
    // The parameter is ignored, as the list needs nothing from whoever opens it. The controller is
    // used without a check, so the template has to set it.
    void InitializeParam(Shared<ParamDialogCommonAbstract>) override { rewardListController->Initialize(); }
    // One above the dialog itself, so that the rows lie on its background: depth 20 puts the list
    // at 21.
    void SetDepth(int depth) override { rewardListController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsMinigamePctRewardListController> rewardListController;
};
