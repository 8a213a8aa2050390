#include "battle/CoroutineData.h"

#include "engine/scene/Component.h"

void CoroutineDataBase::UpdateList()
{
    for (int i = CoroutineList.Count() - 1; i >= 0; i--) {
        Routine routine = CoroutineList[i];
        if (!routine.Step())
            CoroutineList.Remove(routine);
        i = std::min(i, CoroutineList.Count());   // the step may have emptied the list
    }
}

CoroutineDataBase* CoroutineData::Find(const Ref<Component>& unit)
{
    for (const UnitRoutines& it : units)
        if (it.unit == unit)
            return it.routines.Get();
    return nullptr;
}

void CoroutineData::Add(Ref<Component> unit, Routine routine)
{
    if (!Find(unit))
        units.Add({unit, MakeShared<CoroutineDataBase>()});
    Find(unit)->CoroutineList.Add(std::move(routine));
}

void CoroutineData::Remove(Ref<Component> unit)
{
    for (UnitRoutines& it : units)
        if (it.unit == unit) {
            it.unit = nullptr;   // its place goes with the next step: this one may still be under way
            it.routines->Destroy();
        }
}

void CoroutineData::Update()
{
    if (!blackOutUnitList->IsEmpty()) {
        for (int i = blackOutUnitList->Count() - 1; i >= 0; i--)
            if (i < blackOutUnitList->Count())
                if (CoroutineDataBase* routines = Find((*blackOutUnitList)[i]))
                    routines->UpdateList();
        return;
    }
    UpdateList();
    int count = units.Count();   // a unit that comes meanwhile begins with the next step
    for (int i = 0; i < count; i++)
        if (UnitRoutines it = units[i]; it.unit)
            it.routines->UpdateList();
    units.RemoveAll([](const UnitRoutines& it) { return !it.unit; });
}
