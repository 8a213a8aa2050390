// A period or a whole battle is over: how the clan has done, and what that brings.
#pragma once

#include "modes/clan_battle/ClanBattleTopInfo.h"
#include "outgame/item/ItemIconRow.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsClanBattleRankingEmblem;
class UITexture;

class ParamDialogClanBattleRankingRelease final : public ParamDialogCommonAbstract {
public:
    // Builds the title from the result as well, so the result must be complete by now.
    explicit ParamDialogClanBattleRankingRelease(const RankResult& result);

    // A copy of its own, so the caller's result may go once the dialog is opened.
    const RankResult RankResultData;
};

class PartsDialogClanBattleRankingRelease final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    // Fills the icons from place 0 on and hides those behind the last reward.
    void ShowRewards(const RankResult& result);

    Ref<CustomUILabel> announcementLabel;
    Ref<SceneObject> rewardIcons;
    Ref<UITexture> bgTexture;
    Ref<PartsClanBattleRankingEmblem> partsClanBattleRankingEmblem;
    // Its icons are placed under rewardIcons, which ShowRewards passes along with each index.
    ItemIconRow icons;
};
