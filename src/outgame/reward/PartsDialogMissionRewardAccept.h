// What was received: by missions, presents and all else that hands out rewards. Rewards may stand under titles, and
// below them what happened to those that didn't fit.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITable;
class UITexture;

// Where rewards come from
NAMED_ENUM(eAcceptType, INVALID_VALUE = -1, MISSION, PRESENT, COOP, DUNGEON, STORY, ROOM, CLAN, CLAN_BATTLE,
           MINIGAME_PCT, RIZUZUZ_QUIZ)

class ParamDialogMissionRewardAccept final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogMissionRewardAccept(eAcceptType type);

    const eAcceptType AcceptType;
    std::string InfoText, BottomText;
    List<InventoryInfo> RewardList;
    int FirstRewardCount = 0;              // so many are for clearing something for the first time
    List<int> RoomItemLvUpMissionIdList;   // these missions let furniture rise in level

    List<std::string> CategoryTitleList;   // the rewards below each are in the other list, or there is one for each
    List<List<InventoryInfo>> CategoryRewardList;

    bool IsSendToPresent = false, IsExchangeWithDungeonCoin = false;
    bool IsPresentOverLimit = false, IsPresentExpiration = false;
};

class PartsMissionRewardList final : public CustomUIScrollContentObject {
public:
    void InitReward(const InventoryInfo& reward, bool isFirstClear);
    void InitRoomItemLvUpReward(int missionId, int index);
    void InitTitle(const std::string& title);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> rewardObj, titleObj, firstClearSprite;
    Ref<UITexture> rewardTexture;
    Ref<CustomUIButton> iconButton;
    Ref<CustomUILabel> rewardLabel, titleLabel;
};

class PartsMissionRewardListController final : public CustomUIScrollContentController {
public:
    void Init(const ParamDialogMissionRewardAccept& param);

private:
    struct Row {
        std::string title;
        InventoryInfo reward;
        bool isFirstClear = false;
        int missionId = 0, levelIndex = 0;   // furniture that may rise in level
    };

    void AddRewards(const List<InventoryInfo>& rewards, int firstRewardCount = 0);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Row> rows;
};

class PartsDialogMissionRewardAccept final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void FinishShow() override;
    void SetDepth(int depth) override { partsMissionRewardListController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsMissionRewardListController> partsMissionRewardListController;
    Ref<CustomUILabel> infoLabel, bottomLabel;
    Ref<UITable> alertTable;
    List<Ref<CustomUILabel>> alertLabels;
};
