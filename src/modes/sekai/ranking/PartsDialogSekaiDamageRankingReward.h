// What a world raid gives: for what all players do together, or for the rank of each.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsRankingRewardListController;

class ParamDialogGlobalRaidDamageRankingReward final : public ParamDialogCommonAbstract {
public:
    ParamDialogGlobalRaidDamageRankingReward();

    int DamageRankingId = 0;   // with FixReward the raid's id
    bool FixReward = false;    // for all together
};

class PartsDialogSekaiDamageRankingReward final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsRankingRewardListController> scrollContoller;
    Ref<CustomUILabel> topInfoLabel;
};

namespace Dialogs {

void OpenGlobalRaidDamageRankingReward(int damageRankingId);
void OpenGlobalRaidFixReward(int sekaiId);

}
