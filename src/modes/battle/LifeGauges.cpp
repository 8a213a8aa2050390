#include "modes/battle/LifeGauges.h"

#include "battle/unit/UnitCtrl.h"
#include "modes/battle/LifeGaugeController.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

void LifeGauges::Add(const List<Ref<UnitCtrl>>& side)
{
    for (const Ref<UnitCtrl>& unit : side) {
        if (unit->IsBoss)
            continue;
        auto gauge = ResourceManager::Instance()->InstantiateAndGetComponent<LifeGaugeController>(eResourceId::UNIT_LIFE_GAUGE,
                                                                                                  sceneObject);
        gauge->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
        gauge->Initialize(*unit);
        gauges.Add({unit, gauge});
    }
}

void LifeGauges::IndicateSkillName(UnitCtrl& unit, const std::string& name)
{
    for (const Entry& entry : gauges)
        if (entry.unit == &unit)
            entry.gauge->IndicateSkillName(name);
}

void LifeGauges::Step()
{
    for (const Entry& entry : gauges)
        entry.gauge->Step();
}
