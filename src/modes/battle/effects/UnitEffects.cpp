/*
 * Keeps what belongs to one unit's looks, made on first demand by Of, and counts events in quick
 * succession.
 */
#include "modes/battle/effects/UnitEffects.h"

#include "modes/battle/effects/SkillEffectCtrl.h"
#include "modes/battle/effects/UnitPlaces.h"

FIELDS(PrefabWithTime, Optional(Time), Optional(TargetBoneName), Optional(PrefabLeft), Optional(SummonSkillIndex))
FIELDS(UnitEffects, Optional(idleEffects), Optional(damageEffects), Optional(dieEffects), Optional(gameStartEffects),
       Optional(auraEffects), Optional(SummonEffects), Optional(DisableFlash))

int Succession::Next(double now)
{
    // The pause is measured from the last event, not the first. With 0.45 allowed, events at 1.0,
    // 1.3, 1.6 and 2.2 give 0, 1, 2 and 0.
    bool isSoon = last >= 0 && now - last <= longestPause;
    last = now;
    return count = isSoon ? count + 1 : 0;
}

// First asked when the unit comes onto the field, and stands as it was drawn.
UnitEffects& UnitEffects::Of(UnitCtrl& unit)
{
    Ref<UnitEffects> effects = unit.sceneObject->GetComponent<UnitEffects>();
    if (!effects)
        effects = unit.sceneObject->AddComponent<UnitEffects>();
    // Below zero means not yet measured. The result is never negative, so it is taken only once.
    if (effects->centerHeight < 0)
        effects->centerHeight = std::max(0.0f, UnitPlaces::Center(unit).y - UnitPlaces::Feet(unit).y);
    return *effects;
}

void UnitEffects::SetVisible(bool value)
{
    for (const Ref<SkillEffectCtrl>& aura : auras)
        if (aura)
            aura->SetVisible(value);
    for (const StateEffect& state : states)
        state.effect->SetVisible(value);
}
