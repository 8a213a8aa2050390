// A unit's icon over gauges of its HP and TP, for modes in which they stay from one battle to the next.
#pragma once

#include "ui/unit/UnitIcon.h"

class UIProgressBar;
class UIWidget;
namespace TimeUtil {
struct TimeLeftParam;
}

class UnitIconGauge : public UnitIcon {
public:
    void SetGaugeValues(int hp, int maxHp, int energy) override;
    void SetDisplayText(const std::string& text) override;

    // How long he still rests. That and the gauges can take turns, on all icons in step.
    void SetRecoveryTime(const TimeUtil::TimeLeftParam& left);
    void PlayGaugeCrossFade();
    void StopGaugeCrossFade();

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;

    Ref<UIWidget> gauges, recovery;
    Ref<UIProgressBar> hpGaugeSlider, energyGaugeSlider;
    Ref<CustomUILabel> recoveryTimeLabel, displayLabel;
    bool isCrossFade = false;
};
