/*
 * Ties a view to its entity and lets go of it again: Init binds the two and places the view,
 * DeactiveView hides it and drops both links.
 */
#include "modes/race/entity/EntityView.h"

FIELDS(EntityView, Optional(isPool))

void EntityView::InitView(Ref<SceneObject> parent)
{
    sceneObject->SetParent(parent, false);
    sceneObject->SetLocalScale({1, 1, 1});
}

void EntityView::Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic)
{
    entityFieldView = fieldView;
    entityLogic = logic;
    updatePosition();
}

void EntityView::ActiveView()
{
    SetActive(true);
    isViewActive = true;
}

void EntityView::DeactiveView()
{
    SetActive(false);
    // Otherwise a view waiting in its pool would keep a gone entity alive.
    entityLogic = nullptr;
    isViewActive = false;
    entityFieldView = nullptr;
}

// Needs an entity, so it may be called after Init and before DeactiveView, not outside of that.
void EntityView::updatePosition() { sceneObject->SetLocalPosition(entityLogic->Pos()); }
