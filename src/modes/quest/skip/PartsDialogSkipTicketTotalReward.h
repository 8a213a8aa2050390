// All that skipped runs have brought, where a plate of their results has no room for it.
#pragma once

#include "resource/ResourceId.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class SkipTicketTotalRewardPlateController;

class ParamDialogSkipTicketTotalReward final : public ParamDialogCommonAbstract {
public:
    ParamDialogSkipTicketTotalReward() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SKIP_TICKET_TOTAL_REWARD) {}
};

class PartsDialogSkipTicketTotalReward final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<SkipTicketTotalRewardPlateController> scrollController;
    Ref<CustomUILabel> totalExp, totalGold;
};
