// The icon of a unit that another player lends: whose it is and what it costs take turns below it.
#pragma once

#include "ui/unit/UnitIconGauge.h"

class TweenAlpha;

class UnitIconSupport final : public UnitIconGauge {
public:
    void SetGaugeValues(int hp, int maxHp, int energy) override;
    void SetRental(const Rental& rental) override;

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> supportUseCountLabel;   // in the place of the gauges
    Ref<CustomUILabel> userNameLabel, goldNumLabel;
    Ref<TweenAlpha> userNameTween, goldTween;
};
