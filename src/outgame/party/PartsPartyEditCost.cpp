/*
 * Sets a price against the gold that was given to Init and writes both labels anew.
 */
#include "outgame/party/PartsPartyEditCost.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPartyEditCost, beforeGoldLabel, afterGoldLabel)

void PartsPartyEditCost::Init(int64_t gold)
{
    beforeGold = gold;
    SetUseGold(0);
}

void PartsPartyEditCost::SetUseGold(int gold)
{
    bool isEnough = gold <= beforeGold;
    beforeGoldLabel->ResetColor();
    beforeGoldLabel->SetTextCurrency(beforeGold, isEnough ? eColorGradation::NONE : eColorGradation::Alert);
    // With 1000 gold a price of 300 leaves 700. A price of 0 or 1200 gives a hyphen, and 1200 also
    // shows the 1000 in the Alert colour.
    if (isEnough && gold)
        afterGoldLabel->SetTextCurrency(beforeGold - gold);
    else
        afterGoldLabel->SetText(eTextId::HYPHEN);
}
