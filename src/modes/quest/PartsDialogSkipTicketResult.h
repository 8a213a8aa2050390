// The player's favourite fights the runs that were skipped, blow by blow, and then shows what they brought.
#pragma once

#include "modes/quest/SkipRequests.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Names are enough here, because the members hold these classes through Ref.
class CustomUILabel;
class SkipTicketTotalRewardPlateController;
class UIPanel;
class UITexture;
class UiSkeletonController;

// Everything the dialog needs, fixed when it is made: the members are const, so showing it can't
// change the result.
class ParamDialogSkipTicketResult final : public ParamDialogCommonAbstract {
public:
    ParamDialogSkipTicketResult(int questId, const SkipResult& result, int levelUpgrade);

    const int QuestID;
    // A copy, so it outlasts the answer to the request from which it was made.
    const SkipResult Result;
    const int LevelUpgrade;   // levels that the player has risen
};

class PartsDialogSkipTicketResult final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    // May give back null; callers test before they use the figure.
    Ref<UiSkeletonController> LoadFigure(int unitId, int rarity, Ref<SceneObject> parent) const;
    // Runs over many frames and calls ShowRewards at its end.
    Routine Fight();
    void ShowRewards();

    Ref<UIPanel> stage;
    Ref<UITexture> background;
    Ref<SceneObject> charaPosition, monsterPosition;
    Ref<SkipTicketTotalRewardPlateController> rewardList;
    Ref<CustomUILabel> runLabel, expLabel, goldLabel, levelUpLabel;

    // Set by InitializeParam, which must come before the fight reads the runs from it.
    Shared<ParamDialogSkipTicketResult> param;
    // Null until loaded, and also when there is no figure to show.
    Ref<UiSkeletonController> player, monster;
    Routine fight;
};
