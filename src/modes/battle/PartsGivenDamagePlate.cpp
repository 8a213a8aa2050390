/*
 * Shows a damage number at once and lets its bar grow frame by frame to its share of the highest
 * damage; the crown waits until a growing bar stands full.
 */
#include "modes/battle/PartsGivenDamagePlate.h"

#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsGivenDamagePlate, crownSprite, numLabel, damageGauge)

void PartsGivenDamagePlate::Initialize(int unitId, int damage, int maxDamage, bool isGrowing)
{
    SetActive(unitId != 0);
    if (unitId == 0)
        return;
    numLabel->SetTextCurrency(damage);
    // 300 of 1200 gives 0.25, and so a quarter of a second of growing; a highest damage of 0 gives
    // an empty bar instead of a division by zero.
    share = maxDamage > 0 ? static_cast<float>(damage) / static_cast<float>(maxDamage) : 0;
    damageGauge->SetValue(isGrowing ? 0 : share);
    crownSprite->SetActive(!isGrowing && share == 1);
    // A growth left from an earlier call would go on setting the gauge over the new value.
    StopRoutine(growth);
    if (isGrowing)
        growth = StartRoutine(Grow());
}

// One full bar takes a second.
Routine PartsGivenDamagePlate::Grow()
{
    for (float shown = 0; shown < share; shown += World::Current().DeltaTime()) {
        damageGauge->SetValue(shown);
        co_await NextFrame();
    }
    damageGauge->SetValue(share);
    crownSprite->SetActive(share == 1);
}
