/*
 * Runs the parts of a step over the list of entities and keeps the views in line with it. A
 * derived class puts move, update, remove and periodicUpdate together in its UpdateLifeCycle.
 * Entities that join are bound to their views at once, but leaving and changing views are only
 * marked and carried out at fixed points of the step, so the loops aren't disturbed.
 */
#include "modes/race/entity/LifeCycleLogic.h"

#include "modes/race/entity/LifeCycleView.h"

void IEntityLogic::Init(EntityFieldLogic&, Ref<EntityView> view) { SetView(view); }

void IEntityLogic::ChangeView(Ref<EntityView> view)
{
    willChangeView = view;
    isWillChangeView = true;
}

LifeCycleLogic::LifeCycleLogic(EntityFieldLogic& fieldLogic, LifeCycleView& view)
    : entityFieldLogic(fieldLogic), lifeCycleView(view)
{
}

void LifeCycleLogic::AddEntityToLifeCycle(const Shared<IEntityLogic>& logic, Ref<EntityView> view)
{
    logic->Init(entityFieldLogic, view);
    addEntityToAllList(logic);
    lifeCycleView.AddEntity(logic, view);
    // Comes last, so that an entity finds itself in the list and its view bound when it starts.
    logic->Start();
}

void LifeCycleLogic::RemoveAllEntity()
{
    for (const Shared<IEntityLogic>& entity : allUpdatable)
        entity->ForceRemove();
}

void LifeCycleLogic::move()
{
    for (int i = 0, count = allUpdatable.Count(); i < count; i++)
        allUpdatable[i]->Move();
}

void LifeCycleLogic::update()
{
    // The count is taken beforehand: who joins during the loop waits for the next pass. Access by
    // index still holds when the list grows meanwhile.
    for (int i = 0, count = allUpdatable.Count(); i < count; i++) {
        IEntityLogic& entity = *allUpdatable[i];
        entity.UpdateChangeState();
        entity.Update();
        if (!entity.isWillChangeView)
            continue;
        // The old view has to go first, since an entity can't have two. A null view is fine here:
        // the entity then goes on unseen.
        lifeCycleView.RemoveEntity(allUpdatable[i]);
        entity.SetView(entity.willChangeView);
        lifeCycleView.AddEntity(allUpdatable[i], entity.willChangeView);
        entity.isWillChangeView = false;
    }
}

void LifeCycleLogic::remove()
{
    for (const Shared<IEntityLogic>& entity : allUpdatable)
        if (entity->IsWillRemove())
            willRemoveList.Add(entity);
    // Gathered first, because taking entities out of the list while walking through it would upset
    // the walk. This second list also keeps them alive until their views are released.
    for (const Shared<IEntityLogic>& entity : willRemoveList) {
        removeEntityToAllList(entity);
        lifeCycleView.RemoveEntity(entity);
    }
    willRemoveList.Clear();
}

void LifeCycleLogic::periodicUpdate(int interval)
{
    // With an interval of 2 the count goes 1, 2, 3, and the third call gets through. An interval
    // of 0 lets every call through.
    if (++periodicUpdateCount <= interval)
        return;
    periodicUpdateCount = 0;
    for (int i = 0, count = allUpdatable.Count(); i < count; i++)
        allUpdatable[i]->PeriodicUpdate();
}
