// What reading a story for the first time has brought: one reward, also with what it adds to a character's values, or a
// list of several.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UITexture;
enum class eParamType : int;

class ParamDialogStoryRewardResult final : public ParamDialogCommonAbstract {
public:
    struct Statusup {
        eParamType Key;
        int Value;
    };

    ParamDialogStoryRewardResult();

    List<InventoryInfo> RewardList;
    std::string CharaName;              // whose values rise
    List<Statusup> CharaStatusupList;   // with one reward only
    bool IsOverLimit = false;           // not all of it could be taken
};

class PartsStoryRewardPlate final : public CustomUIScrollContentObject {
public:
    static constexpr int TITLE_ITEM_HEIGHT = 36, REWARD_ITEM_HEIGHT = 122;

    void SetTitle();
    void SetReward(const InventoryInfo& reward);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> titleRoot, rewardRoot;
    Ref<UITexture> rewardIcon;
    Ref<CustomUILabel> rewardLabel;
};

class PartsStoryRewardListController final : public CustomUIScrollContentController {
public:
    void Init(const List<InventoryInfo>& rewards);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<InventoryInfo> rewardList;
};

class PartsStoryRewardStatusUpPlate final : public CustomUIScrollContentObject {
public:
    void Init(const ParamDialogStoryRewardResult::Statusup& status);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> keyLabel, valueLabel;
};

class PartsStoryRewardStatusUpListController final : public CustomUIScrollContentController {
public:
    void SetData(const List<ParamDialogStoryRewardResult::Statusup>& statuses);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<ParamDialogStoryRewardResult::Statusup> characterStatusList;
};

class PartsDialogStoryRewardResult final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> singleReward;   // the picture and name of one
    Ref<UITexture> rewardIcon;
    Ref<CustomUILabel> rewardLabel;

    Ref<SceneObject> statusupParts;   // below it
    Ref<CustomUILabel> statusupTitleLabel;
    Ref<PartsStoryRewardStatusUpListController> statusupScrollViewController;

    Ref<PartsStoryRewardListController> rewardListController;
    Ref<SceneObject> alertObject;
};
