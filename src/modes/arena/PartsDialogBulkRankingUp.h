// The player stands higher in an arena than before: the new rank in large digits, how far he has come, and what a new
// best one brings.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsRankingEmblem;

class ParamDialogBulkRankingUp final : public ParamDialogCommonAbstract {
public:
    ParamDialogBulkRankingUp();

    bool IsNewRecord = false;
    int OldRank = 0, NewRank = 0, HighestRank = 0;
    int Group = 0;
    List<InventoryInfo> Rewards;
    bool ArenaFlag = true;   // not the grand one
};

class PartsDialogBulkRankingUp final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsRankingEmblem> emblem;
    Ref<CustomUILabel> rankUpText, group, reward;
    Ref<SceneObject> rewardObject;
};
