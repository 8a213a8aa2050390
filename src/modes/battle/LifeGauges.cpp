/*
 * Keeps one gauge for each unit that isn't a boss and passes skill names and state icons on to it.
 * Of finds a unit's gauge or makes it on first use, so units that join late need no extra call.
 * Step sorts the gauges into their layers and then moves them.
 */
#include "modes/battle/LifeGauges.h"

#include "battle/unit/UnitCtrl.h"
#include "modes/battle/LifeGaugeController.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

FIELDS(LifeGauges, inFront)

void LifeGauges::Add(const List<Ref<UnitCtrl>>& side)
{
    for (const Ref<UnitCtrl>& unit : side)
        Of(*unit);
}

// Some come in the middle of a battle.
Ref<LifeGaugeController> LifeGauges::Of(UnitCtrl& unit)
{
    // A boss has no gauge here, so callers have to check for null.
    if (unit.IsBoss)
        return nullptr;
    for (const Entry& entry : gauges)
        if (entry.unit == &unit)
            return entry.gauge;
    auto gauge = ResourceManager::Instance()->InstantiateAndGetComponent<LifeGaugeController>(eResourceId::UNIT_LIFE_GAUGE,
                                                                                              sceneObject);
    gauge->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    gauge->Initialize(unit);
    // Entered only after Initialize, and found again by the unit's address.
    gauges.Add({&unit, gauge});
    return gauge;
}

void LifeGauges::IndicateSkillName(UnitCtrl& unit, const std::string& name)
{
    if (Ref<LifeGaugeController> gauge = Of(unit))
        gauge->IndicateSkillName(name);
}

void LifeGauges::ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn)
{
    if (Ref<LifeGaugeController> gauge = Of(unit))
        isOn ? gauge->AddIcon(icon) : gauge->DeleteIcon(icon);
}

void LifeGauges::Step()
{
    // Sorted first, so each gauge is placed under the parent it will be drawn with.
    Sort();
    for (const Entry& entry : gauges)
        entry.gauge->Step();
}

void LifeGauges::Sort()
{
    // A unit that no longer exists counts as not in front.
    for (const Entry& entry : gauges)
        entry.gauge->sceneObject->SetParent(entry.unit && entry.unit->IsFront ? inFront : Ref(sceneObject), false);
}
