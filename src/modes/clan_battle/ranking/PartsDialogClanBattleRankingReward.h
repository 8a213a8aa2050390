// What the members of a clan get for ranks: for the clan's own in a period or the whole battle, or for theirs against a boss.
#pragma once

#include "data/InventoryInfo.h"
#include "outgame/item/ItemIconRow.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class TabObject;

struct ClanRankReward {
    int RankFrom, RankTo;   // a RankTo below 0: and all below
    List<InventoryInfo> Rewards;
    int RandomCount = 0;    // of further ones, which are drawn
};

class ParamDialogClanBattleRankingReward final : public ParamDialogCommonAbstract {
public:
    ParamDialogClanBattleRankingReward(eResourceId parts, eTextId title, eTextId info);

    const eTextId Info;
    List<List<ClanRankReward>> Tabs;
    int SelectedTab = 0;
};

class PartsClanBattleDamageRankingRewardPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const ClanRankReward& reward);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> rankingRangeLabel;
    Ref<SceneObject> rewardItems;
    ItemIconRow icons;
};

class PartsClanBattleDamageRankingRewardScrollController final : public CustomUIScrollContentController {
public:
    void Show(const List<ClanRankReward>& rows);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<ClanRankReward> rewards;
};

class PartsDialogClanBattleRankingReward final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override { scrollContoller->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    void changeTab(int tab);

    Ref<PartsClanBattleDamageRankingRewardScrollController> scrollContoller;
    Ref<TabObject> tabObject;   // of periods and the whole battle
    Ref<CustomUILabel> topInfomationLabel;

    Shared<ParamDialogClanBattleRankingReward> paramReward;
};
