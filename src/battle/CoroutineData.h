// The routines of a battle, which are stepped by its own frames instead of the game's, so that they stand still with it.
// Their order decides over the course of a battle: first those of nobody in particular, then unit by unit as they came.
// While some units act in a blackout, only their routines go on.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Routine.h"

class Component;

class CoroutineDataBase {
public:
    List<Routine> CoroutineList;

    void UpdateList();   // a step for each, from the last to the first; those that have ended go
    void Destroy() { CoroutineList.Clear(); }
};

class CoroutineData : public CoroutineDataBase {
public:
    using Units = List<Ref<Component>>;

    void Init(Shared<Units> newBlackOutUnitList) { blackOutUnitList = newBlackOutUnitList; }
    void Add(Ref<Component> unit, Routine routine);
    void Remove(Ref<Component> unit);   // with all that it had begun
    void Update();

private:
    struct UnitRoutines {
        Ref<Component> unit;
        Shared<CoroutineDataBase> routines;
    };
    CoroutineDataBase* Find(const Ref<Component>& unit);

    List<UnitRoutines> units;
    Shared<Units> blackOutUnitList = MakeShared<Units>();   // the battle's own
};
