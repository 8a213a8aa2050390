/*
 * Shows the summed rewards of skipped runs: it builds the plates anew from SkipTicketTempData,
 * takes the last one, which is the total even when there is no bonus, and spreads its items,
 * experience and gold over the dialog.
 */
#include "modes/quest/skip/PartsDialogSkipTicketTotalReward.h"

#include "core/text/TextId.h"
#include "modes/quest/skip/SkipPlate.h"
#include "modes/quest/skip/SkipTicketTotalRewardPlateController.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSkipTicketTotalReward, scrollController, totalExp, totalGold)

void PartsDialogSkipTicketTotalReward::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    SkipPlate total = SkipPlate::ListOf(*SkipTicketTempData::Instance()).Last();
    scrollController->Init(total.rewards);
    totalExp->SetText(eTextId::PLUS_NUMBER, total.teamExp);
    totalGold->SetText(eTextId::PLUS_NUMBER, total.gold);
}

void PartsDialogSkipTicketTotalReward::SetDepth(int depth)
{
    scrollController->SetSortOrder(depth + 1);
}
