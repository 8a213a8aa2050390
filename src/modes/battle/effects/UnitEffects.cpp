#include "modes/battle/effects/UnitEffects.h"

#include "modes/battle/effects/UnitPlaces.h"

FIELDS(PrefabWithTime, Optional(Time), Optional(TargetBoneName), Optional(PrefabLeft))
FIELDS(UnitEffects, Optional(idleEffects), Optional(damageEffects), Optional(dieEffects), Optional(gameStartEffects),
       Optional(auraEffects), Optional(DisableFlash))

int Succession::Next(double now)
{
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
    if (effects->centerHeight < 0)
        effects->centerHeight = std::max(0.0f, UnitPlaces::Center(unit).y - UnitPlaces::Feet(unit).y);
    return *effects;
}
