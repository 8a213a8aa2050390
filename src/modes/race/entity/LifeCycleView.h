// Which view shows which entity
#pragma once

#include "engine/base/Dictionary.h"
#include "modes/race/entity/EntityView.h"

class LifeCycleView {
public:
    explicit LifeCycleView(Ref<EntityFieldView> fieldView) : entityFieldView(fieldView) {}
    virtual ~LifeCycleView() = default;

    virtual void Render(int deltaFrame);
    virtual void AddEntity(const Shared<IEntityLogic>& logic, Ref<EntityView> view);   // twice is an error
    virtual void RemoveEntity(const Shared<IEntityLogic>& logic);

private:
    Dictionary<uintptr_t, Ref<EntityView>> entities;   // by the places of their entities
    Ref<EntityFieldView> entityFieldView;
};

// For a scene that nobody sees
class EmptyLifeCycleView final : public LifeCycleView {
public:
    EmptyLifeCycleView() : LifeCycleView(nullptr) {}

    void Render(int) override {}
    void AddEntity(const Shared<IEntityLogic>&, Ref<EntityView>) override {}
    void RemoveEntity(const Shared<IEntityLogic>&) override {}
};
