/*
 * Shows HP and energy as two sliders, or a text in their place, and can fade them in turn with the
 * time of rest. SetGaugeValues and SetDisplayText each switch off what the other shows, so the
 * later call wins. PlayGaugeCrossFade only raises a flag, which Update reads; the phase comes from
 * one shared StartTiming and not from the moment of the call.
 */
#include "ui/unit/UnitIconGauge.h"

#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/UnitDefine.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/input/UIProgressBar.h"
#include "ui/util/FadeUtil.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsCrossFadeLabel.h"

FIELDS_ON(UnitIcon, UnitIconGauge, gauges, recovery, hpGaugeSlider, energyGaugeSlider, recoveryTimeLabel, displayLabel)

static constexpr float FADE_SECONDS = 0.24f, HOLD_SECONDS = 1;

void UnitIconGauge::Wake() { StopGaugeCrossFade(); }

void UnitIconGauge::SetGaugeValues(int hp, int maxHp, int energy)
{
    displayLabel->SetActive(false);
    gauges->SetActive(true);
    // A maximum of 0 gives an empty bar instead of a division by zero; 250 of 1000 gives 0.25.
    hpGaugeSlider->SetValue(maxHp > 0 ? static_cast<float>(hp) / static_cast<float>(maxHp) : 0);
    energyGaugeSlider->SetValue(static_cast<float>(energy) / UnitDefine::MAX_ENERGY);
}

void UnitIconGauge::SetDisplayText(const std::string& text)
{
    gauges->SetActive(false);
    displayLabel->SetActive(true);
    displayLabel->SetText(text);
}

void UnitIconGauge::SetRecoveryTime(const TimeUtil::TimeLeftParam& left)
{
    recoveryTimeLabel->SetText(eTextId::INTERVAL_TIMER_HMS, left.hour, left.minute, left.second);
}

void UnitIconGauge::PlayGaugeCrossFade()
{
    isCrossFade = true;
    recovery->SetActive(true);
    // Sets both alphas now, so that the two don't stand over each other until the next update.
    Update();
}

void UnitIconGauge::StopGaugeCrossFade()
{
    isCrossFade = false;
    recovery->SetActive(false);
    // The fade may be cut off halfway, so the gauges get their full alpha back.
    gauges->SetAlpha(1);
}

void UnitIconGauge::Update()
{
    if (!isCrossFade)
        return;
    float alpha = FadeUtil::CalcCrossFadeAlpha(1, 0, FADE_SECONDS, HOLD_SECONDS, PartsCrossFadeLabel::StartTiming);
    gauges->SetAlpha(alpha);
    recovery->SetAlpha(1 - alpha);
}
