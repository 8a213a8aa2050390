// What ranks in the arenas earn: each day, once for the best rank, for defences that held. Each kind has a tab.
#pragma once

#include "data/master/arena/ArenaReward.h"
#include "outgame/item/ItemIconRow.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class TabObject;

namespace RewardDefine {

// MAX is a kind of its own in second place and no count at the end: four more kinds follow it, so
// a loop that ran up to MAX would reach DAILY alone.
NAMED_ENUM(eRewardTypes, DAILY, MAX, DEFENSE, SEASON_MAX, SPEED, CONTRIBUTION)
NAMED_ENUM(eRewardDialogType, INVALID = -1, ARENA_RANKING, GRAND_ARENA_RANKING, CLAN_BATTLE_RANKING)

}

class ParamDialogRankingReward final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogRankingReward(RewardDefine::eRewardDialogType type);

    // A description comes first, if there is anything. The first list of a kind stays.
    void SetRankingRewrdList(List<RankingRewardData> rows, RewardDefine::eRewardTypes kind);

    const RewardDefine::eRewardDialogType dialogType;
    Dictionary<RewardDefine::eRewardTypes, List<RankingRewardData>> rankingRewardDataDic;
};

class PartsRankingRewardList final : public CustomUIScrollContentObject {
public:
    void Initialize(RewardDefine::eRewardTypes kind, const RankingRewardData& row);
    void Fields(FieldList& list) override;

private:
    void ShowDescription(RewardDefine::eRewardTypes kind, const RankingRewardData& row);

    Ref<CustomUILabel> descLabel;
    Ref<SceneObject> LabelObj;   // a description under a title
    Ref<CustomUILabel> LabelTitle, LabelText;
    Ref<SceneObject> rewardPlate;
    Ref<CustomUILabel> rankingLabel;
    Ref<SceneObject> itemIcons;
    ItemIconRow icons;
};

class PartsRankingRewardListController final : public CustomUIScrollContentController {
public:
    void Show(RewardDefine::eRewardTypes kind, List<RankingRewardData> rows);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // The braces make this DAILY, the first value, as long as nothing else has been set.
    RewardDefine::eRewardTypes rankingType{};
    List<RankingRewardData> rankingRewardList;
};

class PartsDialogRankingReward final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // The list takes the depth of the dialog itself, without an offset: 100 stays 100. The
    // controller is used unchecked, so it has to be bound before the depth is set.
    void SetDepth(int depth) override { rankingRewardListController->SetSortOrder(depth); }
    void Fields(FieldList& list) override;

private:
    void ShowKind(int tab);

    Ref<PartsRankingRewardListController> rankingRewardListController;
    Ref<TabObject> twoTabs, threeTabs;

    // Shared, so the lists stay alive while the dialog holds them, even if the opener lets go of
    // its own reference.
    Shared<ParamDialogRankingReward> parameter;
    // A tab number is a position in this list, not a value of the enum: with DAILY and DEFENSE in
    // it, tab 1 is DEFENSE, though 1 as a value is MAX.
    List<RewardDefine::eRewardTypes> kinds;   // by tab
};
