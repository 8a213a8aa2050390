// Owns the entities of a scene and moves them on, step by step and always in the order in which they came.
#pragma once

#include "engine/base/List.h"
#include "modes/race/entity/EntityLogic.h"

class LifeCycleView;

// What entities find of the scene in which they are
class EntityFieldLogic {
public:
    virtual ~EntityFieldLogic() = default;
};

class LifeCycleLogic {
public:
    LifeCycleLogic(EntityFieldLogic& fieldLogic, LifeCycleView& view);
    virtual ~LifeCycleLogic() = default;

    virtual void UpdateLifeCycle() = 0;

    void AddEntityToLifeCycle(const Shared<IEntityLogic>& logic, Ref<EntityView> view);
    void RemoveAllEntity();   // with the next step

protected:
    virtual void addEntityToAllList(const Shared<IEntityLogic>& logic) { allUpdatable.Add(logic); }
    virtual void removeEntityToAllList(const Shared<IEntityLogic>& logic) { allUpdatable.Remove(logic); }

    // The parts of a step
    void move();
    void update();
    void remove();
    void periodicUpdate(int interval);   // a call is skipped so many times between two

    List<Shared<IEntityLogic>> allUpdatable;

private:
    EntityFieldLogic& entityFieldLogic;
    LifeCycleView& lifeCycleView;
    List<Shared<IEntityLogic>> willRemoveList;
    int periodicUpdateCount = 0;
};
