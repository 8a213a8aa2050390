#include "ui/unit/UnitIconGauge.h"

#include "data/UnitDefine.h"
#include "engine/ui/input/UIProgressBar.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(UnitIcon, UnitIconGauge, hpGaugeSlider, energyGaugeSlider, displayLabel)

void UnitIconGauge::SetGaugeValues(int hp, int maxHp, int energy)
{
    displayLabel->SetActive(false);
    hpGaugeSlider->SetActive(true);
    energyGaugeSlider->SetActive(true);
    hpGaugeSlider->SetValue(maxHp > 0 ? static_cast<float>(hp) / static_cast<float>(maxHp) : 0);
    energyGaugeSlider->SetValue(static_cast<float>(energy) / UnitDefine::MAX_ENERGY);
}

void UnitIconGauge::SetDisplayText(const std::string& text)
{
    hpGaugeSlider->SetActive(false);
    energyGaugeSlider->SetActive(false);
    displayLabel->SetActive(true);
    displayLabel->SetText(text);
}
