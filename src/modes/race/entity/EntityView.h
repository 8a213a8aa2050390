// Shows an entity of a simulated scene: it stands where its entity is, and is lent by a pool for as long as that lives.
#pragma once

#include "engine/scene/Component.h"
#include "modes/race/entity/EntityLogic.h"

class EntityFieldView;

class EntityView : public Component {
public:
    virtual void InitView(Ref<SceneObject> parent);   // once, when it is made
    virtual void Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic);
    virtual void UpdateView(int deltaFrame) = 0;   // after so many steps of the scene

    void ActiveView();
    virtual void DeactiveView();
    bool IsViewActive() const { return isViewActive; }
    bool IsPool() const { return isPool; }   // otherwise it is destroyed once its entity has gone

    void Fields(FieldList& list) override;

protected:
    void updatePosition();

    Shared<IEntityLogic> entityLogic;
    Ref<EntityFieldView> entityFieldView;

private:
    bool isPool = true;
    bool isViewActive = false;
};

// All that is seen of such a scene
class EntityFieldView : public Component {
public:
    virtual void Render(int deltaFrame) = 0;
};
