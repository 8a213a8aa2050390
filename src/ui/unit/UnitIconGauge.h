// A unit's icon over gauges of its HP and TP, for modes in which they stay from one battle to the next.
#pragma once

#include "ui/unit/UnitIcon.h"

class UIProgressBar;

class UnitIconGauge : public UnitIcon {
public:
    void SetGaugeValues(int hp, int maxHp, int energy) override;
    void SetDisplayText(const std::string& text) override;

    void Fields(FieldList& list) override;

private:
    Ref<UIProgressBar> hpGaugeSlider, energyGaugeSlider;
    Ref<CustomUILabel> displayLabel;
};
