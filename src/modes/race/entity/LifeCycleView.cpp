/*
 * Keeps the pairs of entities and views, passes each Render on to the views, and gives a view back
 * to its pool or destroys it when its entity leaves.
 */
#include "modes/race/entity/LifeCycleView.h"

// The address doesn't keep the entity alive, so its pair has to be removed before the entity is
// freed, or a later one at the same place would meet the old key.
static uintptr_t KeyOf(const Shared<IEntityLogic>& logic) { return reinterpret_cast<uintptr_t>(logic.Get()); }

void LifeCycleView::Render(int deltaFrame)
{
    for (const auto& [logic, view] : entities)
        view->UpdateView(deltaFrame);
}

void LifeCycleView::AddEntity(const Shared<IEntityLogic>& logic, Ref<EntityView> view)
{
    if (!view)
        return;   // nobody has drawn it yet
    view->Init(entityFieldView, logic);
    entities.Add(KeyOf(logic), view);
}

void LifeCycleView::RemoveEntity(const Shared<IEntityLogic>& logic)
{
    const Ref<EntityView>* found = entities.TryGet(KeyOf(logic));
    if (!found)
        return;
    // Copied, because the found pointer leads into the dictionary and doesn't outlast the removal.
    Ref<EntityView> view = *found;
    entities.Remove(KeyOf(logic));
    if (view->IsPool())
        view->DeactiveView();
    else
        view->sceneObject->Destroy();
}
