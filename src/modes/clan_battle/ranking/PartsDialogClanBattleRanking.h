// How the clans stood in the last battle.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class ClanBattleRankingPanel;

class ParamDialogClanBattleRanking final : public ParamDialogCommonAbstract {
public:
    // Takes the id of the battle that runs now, although the ranking shown is that of the one
    // before.
    explicit ParamDialogClanBattleRanking(int nowClanBattleId);

    // Const, so the dialog keeps to the battle it was opened from.
    const int NowClanBattleId;   // the one after it
};

class PartsDialogClanBattleRanking final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<ClanBattleRankingPanel> rankings;
};
