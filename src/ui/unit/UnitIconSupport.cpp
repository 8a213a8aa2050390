/*
 * Adds a lent unit's owner, price and remaining uses to the icon with gauges. The count stands
 * where the gauges would, so SetRental and SetGaugeValues each clear away what the other has
 * shown.
 */
#include "ui/unit/UnitIconSupport.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(UnitIconGauge, UnitIconSupport, supportUseCountLabel, userNameLabel, goldNumLabel, userNameTween, goldTween)

void UnitIconSupport::SetGaugeValues(int hp, int maxHp, int energy)
{
    supportUseCountLabel->SetActive(false);
    UnitIconGauge::SetGaugeValues(hp, maxHp, energy);
}

void UnitIconSupport::SetRental(const Rental& rental)
{
    // Below 0 the uses aren't counted, and no count is shown; 0 left still is.
    bool isCounted = rental.timesLeft >= 0;
    supportUseCountLabel->SetActive(isCounted);
    if (isCounted) {
        SetDisplayText("");
        supportUseCountLabel->SetText(eTextId::GACHA_NORMAL_FREE_CHANCE, rental.timesLeft, rental.maxTimes);
    }
    userNameLabel->SetText(rental.ownerName);
    goldNumLabel->SetTextCurrency(rental.gold);
    // Both start again together, so that name and price keep taking turns when the icon is used
    // again.
    for (const auto& tween : {goldTween, userNameTween}) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}
