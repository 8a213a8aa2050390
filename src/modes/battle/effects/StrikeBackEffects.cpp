/*
 * Keeps one circle of pieces for each unit and type of striking back. Add makes the circle when it
 * is first needed and puts pieces on it, Strike takes one off, and Hide ends all circles of the
 * unit. A circle stays in the list until Hide, even after its last strike.
 */
#include "modes/battle/effects/StrikeBackEffects.h"

#include "battle/unit/UnitCtrl.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/effects/CircleEffectController.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "resource/ResourceId.h"

FIELDS(StrikeBackEffects, effects)

static eResourceId CircleOf(eStrikeBackEffectType type, bool isLeft)
{
    if (type == eStrikeBackEffectType::TOY)
        return eResourceId::FX_TOY_STRIKE_BACK;
    return isLeft ? eResourceId::FX_ZEVED_STRIKE_BACK_LEFT : eResourceId::FX_ZEVED_STRIKE_BACK;
}

StrikeBackEffects::Circle* StrikeBackEffects::Find(const UnitCtrl& unit, eStrikeBackEffectType type)
{
    for (Circle& circle : circles)
        if (circle.unit.Get() == &unit && circle.type == type)
            return &circle;
    // The pointer leads into the list, so it must not be kept across a change of it.
    return nullptr;
}

void StrikeBackEffects::Add(UnitCtrl& unit, eStrikeBackEffectType type, int count)
{
    if (!Find(unit, type)) {
        Ref<SkillEffectCtrl> effect = effects->Play(CircleOf(type, unit.IsLeftDir()), unit, UnitPlaces::Center(unit));
        Ref<CircleEffectController> circle = dynamic_cast<CircleEffectController*>(effect.Get());
        // An effect without a CircleEffectController is not filed, and the count is dropped with
        // it.
        if (!circle)
            return;
        circle->Follow(unit, "Center");
        circle->sceneObject->SetLocalScale(UnitPlaces::ScaleOf(unit));
        circles.Add({&unit, type, circle});
    }
    // Searched again, since the circle may just have been added. Adding 3 and later 2 of a type
    // gives one circle that is told twice.
    Find(unit, type)->effect->AddEffect(count);
}

void StrikeBackEffects::Strike(UnitCtrl& unit, eStrikeBackEffectType type)
{
    if (Circle* circle = Find(unit, type))
        circle->effect->DisableTop(unit.IsLeftDir());
}

void StrikeBackEffects::Hide(UnitCtrl& unit)
{
    circles.RemoveAll([&](const Circle& circle) {
        bool isOver = circle.unit == &unit;
        // The effect must be told before its entry goes, as nothing here could reach it
        // afterwards.
        if (isOver)
            circle.effect->SetTimeToDie();
        return isOver;
    });
}
